import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { logError } from '@app/core/errors/log-error';
import { thisMinute } from '@app/core/time/this-minute';
import type { Shift } from '@app/records/shifts/shift';
import { SignedInUser } from '@app/session/signed-in-user';
import { ShiftConfirmation } from '@app/shifts/booked/shift-confirmation';
import { TalentDashboardUtilService } from '@app/shifts/booked/talent-dashboard-util-service';
import { TalentSyncService } from '@app/shifts/booked/talent-sync-service';
import { filterUserUpcomingJobs } from '@app/shifts/rules/worker-shifts';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { whileShown } from '@app/ui/page/while-shown';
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
            @for (shift of upcoming(); track shift._id) {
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
            [of]="upcomingShiftsFromServer"
            [isEmpty]="!upcoming().length"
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
  private readonly me = inject(SignedInUser);
  private readonly talentSync = inject(TalentSyncService);
  private readonly confirmation = inject(ShiftConfirmation);
  private readonly nav = inject(NavController);
  private readonly stored = inject(TalentDashboardUtilService).shown;
  private readonly past = viewChild(PastShiftsComponent);

  protected readonly clock = inject(TalentShiftStartService);
  protected readonly userData = this.me.user;
  protected readonly toggleTexts = { leftText: 'Upcoming shifts', rightText: 'Past shifts' };
  protected readonly showUpcoming = signal(true);
  protected readonly noShifts = leadingToShifts('You have no upcoming shifts');

  /** Those further ahead than the device keeps. */
  protected readonly upcomingShiftsFromServer = new Load(async () => {
    const user = this.userData();
    return user ? this.talentSync.getFurtherShifts(user) : [];
  });
  protected readonly reload = () => this.upcomingShiftsFromServer.reload();
  protected readonly upcoming = computed(() => {
    const kept = filterUserUpcomingJobs(this.stored() ?? [], this.userData()?._id ?? '', thisMinute())
      .filter(({ isDeleted }) => !isDeleted)
      .sort((one, other) => one.shiftStartTime - other.shiftStartTime);
    const further = this.upcomingShiftsFromServer.value() ?? [];
    return [...kept, ...further.filter(({ _id }) => !kept.some((shift) => shift._id === _id))];
  });

  constructor() {
    whileShown(() => this.talentSync.syncSoon());
  }

  protected shiftConfirmed(shift: Shift): Promise<boolean> {
    return this.confirmation.confirm(shift, { waiverGate: true, reload: this.reload });
  }

  protected endTheTimer(): Promise<boolean> {
    return this.nav.navigateForward('talent-dashboard/active-shifts');
  }

  protected readonly doRefresh = async (): Promise<void> => {
    const past = this.past();
    if (past) return past.history.reload();
    await Promise.all([this.me.reload().catch(logError), this.talentSync.sync().catch(logError)]);
    await this.upcomingShiftsFromServer.reload();
  };
}
