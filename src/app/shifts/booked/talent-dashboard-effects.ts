import { Service, inject } from '@angular/core';
import { react } from '@app/core/store/react';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { StorageKeys } from '@app/core/storage/storage-keys';
import { AppliedShifts } from '../applying/applied-shifts';
import * as dashboard from '@app/core/store/talent-dashboard-actions';

/** Keeps the count of the worker's shifts on the device. */
@Service({ autoProvided: false })
export class TalentDashboardEffects {
  private readonly storage = inject(LocalStorageService);
  private readonly applied = inject(AppliedShifts);

  readonly setFutureShiftsCountStoreAction$ = react(
    dashboard.setFutureShiftsCountAction,
    ({ futureUpcomingShiftsCount }) =>
      this.storage.setSingleKey(StorageKeys.FUTURE_UPCOMING_SHIFTS_COUNT, futureUpcomingShiftsCount),
  );

  /** The next worker on this device has applied for other shifts. */
  readonly resetTalentDashboardStoreAction$ = react(dashboard.resetTalentDashboardStoreAction, () =>
    this.applied.forget(),
  );
}
