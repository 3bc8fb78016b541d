import { createAction, props } from '@ngrx/store';
import type { Shift } from '@app/records/shifts/shift';

interface TaskOfPatient {
  jobId: string;
  taskId: string;
  patientId: string;
}

interface CareNotesOfPatient {
  jobId: string;
  careNotes: string;
  patientId: string;
}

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

export const completeTaskAction = createAction('[Talent Dashboard]  complete task', props<TaskOfPatient>());
export const completeTaskSuccessAction = createAction(
  '[Talent Dashboard]  complete task success',
  props<TaskOfPatient>(),
);
export const completeTaskFailedAction = createAction(
  '[Talent Dashboard  complete task failed',
  props<{ error: unknown }>(),
);

export const saveCareNotesAction = createAction('[Talent Dashboard]  save care notes', props<CareNotesOfPatient>());
export const saveCareNotesSuccessAction = createAction(
  '[Talent Dashboard]  save care notes success',
  props<CareNotesOfPatient>(),
);
export const saveCareNotesFailedAction = createAction(
  '[Talent Dashboard  save care notes failed',
  props<{ error: unknown }>(),
);

/** These two share one type; their fields tell them apart. */
export const rejectDirectHireAction = createAction(
  '[Talent Dashboard  reject direct hire action',
  props<{ jobId: string; stafferId: string }>(),
);
export const rejectRecurringDirectHireAction = createAction(
  '[Talent Dashboard  reject direct hire action',
  props<{ groupJobId: string; stafferId: string }>(),
);
