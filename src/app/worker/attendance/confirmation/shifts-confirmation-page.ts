import { Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { skip } from 'rxjs';
import { logError } from '@app/core/errors/log-error';
import { userInfoWithoutLoaderAction } from '@app/core/store/auth-actions';
import { selectUser } from '@app/core/store/auth-selectors';
import { selectUpcomingShifts } from '@app/core/store/talent-dashboard-store';
import { thisMinute } from '@app/core/time/this-minute';
import type { Shift } from '@app/records/shifts/shift';
import { ShiftConfirmation } from '@app/shifts/booked/shift-confirmation';
import { ShiftDecline } from '@app/shifts/booked/shift-decline';
import { TalentSyncService } from '@app/shifts/booked/talent-sync-service';
import {
  filterUserUpcomingJobs,
  hasStafferStartedAJob,
  isStafferConfirmedShift,
} from '@app/shifts/rules/worker-shifts';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { type EmptyStateContent, NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { whileShown } from '@app/ui/page/while-shown';
import { WorkerFrameComponent } from '../../worker-frame-component';
import { TO_AVAILABLE_SHIFTS, inStartOrder } from '../listed-shifts';
import { ShiftConfirmationCardComponent } from './shift-confirmation-card-component';

/** "Confirm Your Shifts": those on the device first, then the further ones that only the server holds. */
@Component({
  selector: 'app-shifts-confirmation',
  imports: [WorkerFrameComponent, LoadStateComponent, NoContextFoundComponent, ShiftConfirmationCardComponent],
  template: `
    <app-worker-frame subTitle="Confirm Your Shifts" tab="" [showImg]="true" [refresh]="doRefresh">
      @if (user(); as worker) {
        @for (shift of shifts(); track shift._id) {
          <app-shift-confirmation-card
            [jobItem]="shift"
            [userData]="worker"
            (shiftConfirmed)="confirmation.confirm(shift, { reload: fetchShiftsFromServer })"
            (shiftReject)="declining.decline(shift, { reload: fetchShiftsFromServer })"
          />
        }
      }
      <app-load-state [of]="upcomingShiftsFromServer" [isEmpty]="!shifts().length" [shapes]="1">
        <app-no-context-found [noShiftsData]="noShifts" />
      </app-load-state>
    </app-worker-frame>
  `,
})
export class ShiftsConfirmationPage {
  protected readonly confirmation = inject(ShiftConfirmation);
  protected readonly declining = inject(ShiftDecline);
  private readonly talentSync = inject(TalentSyncService);
  private readonly store = inject(Store);

  protected readonly user = this.store.selectSignal(selectUser);
  private readonly stored = this.store.selectSignal(selectUpcomingShifts);
  protected readonly upcomingShiftsFromServer = new Load(async () => {
    const worker = this.user();
    return worker ? this.talentSync.getFurtherShifts(worker) : [];
  });

  protected readonly shifts = computed(() => {
    const stored = filterUserUpcomingJobs(this.stored(), this.user()?._id ?? '', thisMinute());
    // A shift that has come near since the further ones were fetched stands in both.
    const further = this.upcomingShiftsFromServer
      .value()
      ?.filter(({ _id }) => !stored.some((near) => near._id === _id));
    return [...this.unanswered(stored), ...this.unanswered(further ?? [])];
  });

  protected readonly noShifts: EmptyStateContent = {
    ...TO_AVAILABLE_SHIFTS,
    text: 'You have no pending confirmation shifts',
  };

  constructor() {
    whileShown(() => {
      this.talentSync.syncSoon();
      const changes = this.store.select(selectUpcomingShifts).pipe(skip(1));
      return changes.subscribe(() => void this.fetchShiftsFromServer());
    });
  }

  protected readonly fetchShiftsFromServer = (): Promise<void> => this.upcomingShiftsFromServer.reload();

  protected readonly doRefresh = async (): Promise<void> => {
    this.store.dispatch(userInfoWithoutLoaderAction());
    await this.talentSync.sync().catch(logError);
    await this.fetchShiftsFromServer();
  };

  private unanswered(shifts: readonly Shift[]): Shift[] {
    const worker = this.user();
    return inStartOrder(shifts).filter(
      (shift) =>
        worker &&
        !isStafferConfirmedShift(shift, worker) &&
        !hasStafferStartedAJob(worker._id, shift.staffersAndShifts),
    );
  }
}
