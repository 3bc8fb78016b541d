import type { UserRecord } from '@app/records/users/user-record';
import type { OfferedShift } from '@app/records/requests/shift-requests';
import { HOME_ZONE } from '@app/core/places/clocks';
import { zoneNamed } from '@app/core/time/time';
import { viewOf } from '@app/worker/shifts/available/available-shift-view';
import { SORT_KEYS, SORT_OPTIONS } from '@app/worker/shifts/available/shift-choices';
import { sortShifts } from '@app/worker/shifts/available/shift-order';

/** Milliseconds from a list's answer to its dearest order and the first cards. `npm run bench` calls it in a page. */
export function timeShiftRules(shifts: OfferedShift[], worker: UserRecord): number {
  // The browser's first look at any time zone is not the rules' doing.
  zoneNamed(HOME_ZONE);
  const start = performance.now();
  const byDistance = SORT_OPTIONS.find(({ degree }) => SORT_KEYS[degree] === 'proximity')!;
  for (const shift of sortShifts(shifts, byDistance, worker).slice(0, 6)) viewOf(shift, worker, Date.now() / 1000);
  return performance.now() - start;
}

Object.assign(window, { timeShiftRules });
