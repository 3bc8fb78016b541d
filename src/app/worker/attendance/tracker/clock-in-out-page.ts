/*
 * Lists the worker's clocks and, while no shift is running, cards for confirmed shifts. Both lists
 * are computed from the upcoming shifts in the store, so a sync or a clock-out shows up here
 * through the store and not through a return value. `lastEnded`, a signal shared with `ShiftStop`,
 * adds the shift that has just ended. `pass` is the sync with the server: the load state and the
 * empty text follow it, and a pull on the page runs it again.
 */
import { Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { onResume } from '@app/core/device/platform';
import { userInfoWithoutLoaderAction } from '@app/core/store/auth-actions';
import { selectUser } from '@app/core/store/auth-selectors';
import { selectUpcomingShifts } from '@app/core/store/talent-dashboard-store';
import { thisMinute } from '@app/core/time/this-minute';
import { isClockedIn } from '@app/records/shifts/unsent-work';
import { ShiftConfirmation } from '@app/shifts/booked/shift-confirmation';
import { ShiftStop } from '@app/shifts/booked/shift-stop';
import { TalentSyncService } from '@app/shifts/booked/talent-sync-service';
import { filterUserUpcomingJobs } from '@app/shifts/rules/worker-shifts';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { type EmptyStateContent, NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { whileShown } from '@app/ui/page/while-shown';
import { WorkerFrameComponent } from '../../worker-frame-component';
import { UpcomingShiftCardComponent } from '../../shifts/upcoming/upcoming-shift-card-component';
import { TalentShiftStartService } from '../clock-in/talent-shift-start-service';
import { TO_AVAILABLE_SHIFTS, inStartOrder } from '../listed-shifts';
import { ClockInOutCardComponent } from './clock-in-out-card-component';

/** "Time Tracker": the shifts that run, else those that can be started within a day. It works without a network. */
@Component({
  selector: 'app-clock-in-out',
  imports: [
    ClockInOutCardComponent,
    WorkerFrameComponent,
    LoadStateComponent,
    NoContextFoundComponent,
    UpcomingShiftCardComponent,
  ],
  template: `
    <app-worker-frame subTitle="Time Tracker" tab="active-shifts" [showImg]="true" [refresh]="doRefresh">
      @if (user(); as worker) {
        @for (shift of clocks(); track shift._id) {
          <app-clock-in-out-card [jobItem]="shift" [userData]="worker" />
        }
        @if (!running().length) {
          @for (shift of confirmedShift(); track shift._id) {
            <app-upcoming-shift-card
              [jobItem]="shift"
              [userData]="worker"
              (shiftConfirmed)="confirmation.confirm(shift, { waiverGate: true })"
              (startTheShiftOffline)="clockIn.handleShiftStart(shift)"
              (endTheTimer)="pass.reload()"
            />
          } @empty {
            <app-load-state [of]="pass" [isEmpty]="true" [shapes]="1">
              <app-no-context-found [noShiftsData]="noShifts" />
            </app-load-state>
          }
        }
      }
    </app-worker-frame>
  `,
})
export class ClockInOutPage {
  protected readonly clockIn = inject(TalentShiftStartService);
  protected readonly confirmation = inject(ShiftConfirmation);
  /**
   * Owned by `ShiftStop` and not by this page, so a value left here would outlive the page. That
   * is why it is cleared on showing, on leaving and on a pull.
   */
  private readonly lastEnded = inject(ShiftStop).lastEnded;
  private readonly talentSync = inject(TalentSyncService);
  private readonly store = inject(Store);

  protected readonly user = this.store.selectSignal(selectUser);
  private readonly stored = this.store.selectSignal(selectUpcomingShifts);
  /** Also sends what a closed app has left unsent. */
  protected readonly pass = new Load(() => this.talentSync.sync().then(() => true));

  /**
   * The template asks this list, not `clocks`, whether to offer other shifts. After the last
   * running shift ends, its finished clock and the cards of the confirmed shifts are therefore on
   * show together.
   */
  protected readonly running = computed(() =>
    this.listed(false).filter((shift) => isClockedIn(shift, this.user()?._id ?? '')),
  );
  protected readonly confirmedShift = computed(() => this.listed(true));
  /** A shift that has just ended keeps its clock until the page is left or pulled. */
  protected readonly clocks = computed(() => {
    const ended = this.lastEnded();
    // The ended shift may still be among the running ones until the store catches up. Its stored
    // copy is dropped first, so that each `_id` occurs once, as `track shift._id` needs. With A
    // and B running and B just ended, the result is A and the ended B, in start order.
    return ended ? inStartOrder([...this.running().filter(({ _id }) => _id !== ended._id), ended]) : this.running();
  });

  protected readonly noShifts: EmptyStateContent = {
    ...TO_AVAILABLE_SHIFTS,
    text: 'You have no up-coming shifts to be tracked',
    subText: 'Apply for a shift to start',
  };

  constructor() {
    // On another phone a break may have ended meanwhile.
    whileShown(() => onResume(() => this.talentSync.syncSoon()));
    // Cleared on showing as well as on leaving, because a shift may be ended while this page is
    // not the one on show.
    whileShown(() => {
      this.lastEnded.set(undefined);
      return () => this.lastEnded.set(undefined);
    });
  }

  /**
   * An arrow function in a field, since the template hands it to the frame as a value and `this`
   * must still be the page. The promise returned is that of the sync alone; the reload of the user
   * is only dispatched.
   */
  protected readonly doRefresh = (): Promise<void> => {
    this.lastEnded.set(undefined);
    this.store.dispatch(userInfoWithoutLoaderAction());
    return this.pass.reload();
  };

  /**
   * Reads the user, the stored shifts and `thisMinute()` inside the computed signals that call it,
   * so the lists also follow the time without any new data.
   */
  private listed(isConfirmedWithinDay: boolean) {
    const worker = this.user()?._id ?? '';
    return inStartOrder(filterUserUpcomingJobs(this.stored(), worker, thisMinute(), isConfirmedWithinDay));
  }
}
