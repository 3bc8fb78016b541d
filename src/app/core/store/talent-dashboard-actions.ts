import { createAction, props } from '@ngrx/store';
import type { Shift } from '@app/records/shifts/shift';

// The type strings are compared letter for letter; some lack their closing bracket.

export const setTalentDashboardStoreAction = createAction(
  '[Talent Dashboard]  Set Store Action',
  props<{ upcomingShifts: Shift[] }>(),
);
export const setFutureShiftsCountAction = createAction(
  '[Talent Dashboard]  Set FutureShiftsCount Action',
  props<{ futureUpcomingShiftsCount: number }>(),
);
export const resetTalentDashboardStoreAction = createAction('[Talent Dashboard]  Reset Store Action ');

/** These two share one type; their fields tell them apart. */
export const rejectDirectHireAction = createAction(
  '[Talent Dashboard  reject direct hire action',
  props<{ jobId: string; stafferId: string }>(),
);
export const rejectRecurringDirectHireAction = createAction(
  '[Talent Dashboard  reject direct hire action',
  props<{ groupJobId: string; stafferId: string }>(),
);
