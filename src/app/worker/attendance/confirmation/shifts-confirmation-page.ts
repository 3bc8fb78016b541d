/*
 * Lists the booked shifts that the worker has neither confirmed nor started, each on a card with
 * both answers. A card's event goes to the confirming or declining service together with a way to
 * reload the list. The page also reloads when the upcoming shifts in the store change, so an
 * answer shows up by either path.
 */
import { Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { skip } from 'rxjs';
import { selectUser } from '@app/core/store/auth-selectors';
import { selectUpcomingShifts } from '@app/core/store/talent-dashboard-store';
import { bookedShifts } from '@app/shifts/booked/booked-shifts';
import { ShiftConfirmation } from '@app/shifts/booked/shift-confirmation';
import { ShiftDecline } from '@app/shifts/booked/shift-decline';
import { hasStafferStartedAJob, isStafferConfirmedShift } from '@app/shifts/rules/worker-shifts';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { type EmptyStateContent, NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { whileShown } from '@app/ui/page/while-shown';
import { WorkerFrameComponent } from '../../worker-frame-component';
import { TO_AVAILABLE_SHIFTS } from '../listed-shifts';
import { ShiftConfirmationCardComponent } from './shift-confirmation-card-component';

/** "Confirm Your Shifts": those that wait for the worker's yes. */
@Component({
  selector: 'app-shifts-confirmation',
  imports: [WorkerFrameComponent, LoadStateComponent, NoContextFoundComponent, ShiftConfirmationCardComponent],
  template: `
    <app-worker-frame subTitle="Confirm Your Shifts" tab="" [showImg]="true" [refresh]="booked.refresh">
      @if (user(); as worker) {
        @for (shift of shifts(); track shift._id) {
          <app-shift-confirmation-card
            [jobItem]="shift"
            [userData]="worker"
            (shiftConfirmed)="confirmation.confirm(shift, { reload: reload })"
            (shiftReject)="declining.decline(shift, { reload: reload })"
          />
        }
      }
      <app-load-state [of]="booked.further" [isEmpty]="!shifts().length" [shapes]="1">
        <app-no-context-found [noShiftsData]="noShifts" />
      </app-load-state>
    </app-worker-frame>
  `,
})
export class ShiftsConfirmationPage {
  protected readonly confirmation = inject(ShiftConfirmation);
  protected readonly declining = inject(ShiftDecline);
  private readonly store = inject(Store);

  protected readonly user = this.store.selectSignal(selectUser);
  protected readonly booked = bookedShifts();
  /**
   * An arrow function, because the template passes it on as a value and it has to keep its `this`.
   */
  protected readonly reload = () => this.booked.further.reload();
  /**
   * Empty as long as no user is known. A shift that has been started is left out even if it was
   * never confirmed, since there is nothing left to answer.
   */
  protected readonly shifts = computed(() => {
    const worker = this.user();
    return this.booked
      .all()
      .filter(
        (shift) =>
          worker &&
          !isStafferConfirmedShift(shift, worker) &&
          !hasStafferStartedAJob(worker._id, shift.staffersAndShifts),
      );
  });

  /**
   * Takes the rest of its content from what other lists share and replaces just the text.
   */
  protected readonly noShifts: EmptyStateContent = {
    ...TO_AVAILABLE_SHIFTS,
    text: 'You have no pending confirmation shifts',
  };

  /**
   * The store gives its present value on subscribing, which is no change; skip(1) drops it, so
   * that entering the page doesn't cause a reload by itself. The subscription is returned to
   * whileShown, which needs it to end the listening.
   */
  constructor() {
    // An answer may concern further shifts too.
    whileShown(() =>
      this.store
        .select(selectUpcomingShifts)
        .pipe(skip(1))
        .subscribe(() => void this.reload()),
    );
  }
}
