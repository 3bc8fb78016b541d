import { computed, inject } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import { thisMinute } from '@app/core/time/this-minute';
import type { Shift } from '@app/records/shifts/shift';
import { SignedInUser } from '@app/session/signed-in-user';
import { Load } from '@app/ui/page/load';
import { whileShown } from '@app/ui/page/while-shown';
import { filterUserUpcomingJobs } from '../rules/worker-shifts';
import { TalentDashboardUtilService } from './talent-dashboard-util-service';
import { TalentSyncService } from './talent-sync-service';

/** Near shifts lie on the device, further ones only at the server. One that has come near meanwhile stands in both. */
export function nearAndFurther(near: readonly Shift[], further: readonly Shift[]): Shift[] {
  const all = [...near, ...further.filter(({ _id }) => !near.some((shift) => shift._id === _id))];
  return all.filter(({ isDeleted }) => !isDeleted).sort((one, other) => one.shiftStartTime - other.shiftStartTime);
}

/** What the signed-in worker has booked, for the page that is being constructed. */
export function bookedShifts() {
  const me = inject(SignedInUser);
  const sync = inject(TalentSyncService);
  const stored = inject(TalentDashboardUtilService).shown;
  const further = new Load(async () => {
    const worker = me.user();
    return worker ? sync.getFurtherShifts(worker) : [];
  });
  whileShown(() => sync.syncSoon());

  return {
    all: computed(() => {
      const near = filterUserUpcomingJobs(stored(), me.user()?._id ?? '', thisMinute());
      return nearAndFurther(near, further.value() ?? []);
    }),
    further,
    refresh: async (): Promise<void> => {
      await Promise.all([me.reload().catch(logError), sync.sync().catch(logError)]);
      await further.reload();
    },
  };
}
