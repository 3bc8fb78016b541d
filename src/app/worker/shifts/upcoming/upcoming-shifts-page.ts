/*
 * Switches between the shifts ahead and the past ones, and carries out what the cards ask for.
 * Cards, load state and refreshing all work on the one `booked` object, whereas the past shifts
 * are loaded and held by their own child component. Pulling down therefore has to find out first
 * which of the two is on show. Until there is a signed-in user only the frame is drawn.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { bookedShifts } from '@app/shifts/booked/booked-shifts';
import type { Shift } from '@app/records/shifts/shift';
import { SignedInUser } from '@app/session/signed-in-user';
import { ShiftConfirmation } from '@app/shifts/booked/shift-confirmation';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { SharedToggleBarComponent } from '@app/ui/pickers/shared-toggle-bar-component';
import { TalentShiftStartService } from '../../attendance/clock-in/talent-shift-start-service';
import { WorkerFrameComponent } from '../../worker-frame-component';
import { leadingToShifts } from '../no-shifts';
import { PastShiftsComponent } from './past-shifts-component';
import { UpcomingShiftCardComponent } from './upcoming-shift-card-component';

/** "Your Shifts": those ahead, to confirm and to start, and those that are done. */
@Component({
  selector: 'app-upcoming-shifts',
  imports: [
    LoadStateComponent,
    NoContextFoundComponent,
    PastShiftsComponent,
    SharedToggleBarComponent,
    UpcomingShiftCardComponent,
    WorkerFrameComponent,
  ],
  template: `
    <app-worker-frame
      subTitle="Your Shifts"
      tab="upcoming-shifts"
      [showImg]="true"
      [showUpcomingCount]="true"
      [isWide]="true"
      [refresh]="doRefresh"
    >
      @if (userData(); as user) {
        <app-shared-toggle-bar [data]="toggleTexts" (toggleBar)="showUpcoming.set(!$event)" />
        @if (showUpcoming()) {
          <div class="card-grid">
            @for (shift of booked.all(); track shift._id) {
              <app-upcoming-shift-card
                [jobItem]="shift"
                [userData]="user"
                [reload]="reload"
                (shiftConfirmed)="shiftConfirmed(shift)"
                (startTheShiftOffline)="clock.handleShiftStart(shift)"
                (endTheTimer)="endTheTimer()"
              />
            }
          </div>
          <app-load-state
            failed="Shifts further ahead couldn't be loaded."
            [of]="booked.further"
            [isEmpty]="!booked.all().length"
            [shapes]="1"
          >
            <app-no-context-found [noShiftsData]="noShifts" />
          </app-load-state>
        } @else {
          <app-past-shifts [user]="user" />
        }
      }
    </app-worker-frame>
  `,
  styles: `
    app-shared-toggle-bar {
      display: block;
      margin-bottom: 16px;
    }
    .card-grid {
      margin-bottom: 12px;
    }
  `,
})
export class UpcomingShiftsPage {
  private readonly confirmation = inject(ShiftConfirmation);
  private readonly nav = inject(NavController);
  private readonly past = viewChild(PastShiftsComponent);

  /**
   * The template calls it directly: a card's start event leads to handleShiftStart with the shift
   * of the loop.
   */
  protected readonly clock = inject(TalentShiftStartService);
  protected readonly userData = inject(SignedInUser).user;
  protected readonly toggleTexts = { leftText: 'Upcoming shifts', rightText: 'Past shifts' };
  /**
   * The page opens on the shifts ahead. The toggle bar's event means the opposite, true for the
   * past shifts, so the template negates it.
   */
  protected readonly showUpcoming = signal(true);
  protected readonly noShifts = leadingToShifts('You have no upcoming shifts');

  protected readonly booked = bookedShifts();
  /**
   * An arrow function, because it is handed on without its `this`, to the cards for a decline and
   * to the confirmation. It loads only `further` again, unlike the refresh() of a pull down.
   */
  protected readonly reload = () => this.booked.further.reload();

  protected shiftConfirmed(shift: Shift): Promise<boolean> {
    return this.confirmation.confirm(shift, { waiverGate: true, reload: this.reload });
  }

  protected endTheTimer(): Promise<boolean> {
    // Only leads to the active shifts; nothing is clocked out by this call.
    return this.nav.navigateForward('talent-dashboard/active-shifts');
  }

  /**
   * Kept as a field with an arrow function, since the frame passes it on and it is called without
   * this page as its `this`.
   */
  protected readonly doRefresh = async (): Promise<void> => {
    const past = this.past();
    // With the past shifts on show only their history is loaded again, and the booked shifts stay
    // as they were.
    if (past) return past.history.reload();
    await this.booked.refresh();
  };
}
