/*
 * Reads and changes the home-care part of a shift without side effects. Two functions tell what
 * the business asks of care notes. The with-functions return a copy with one patient or task
 * changed and leave the shift they were given as it was.
 */
import type { ShiftPatient, ShiftTask } from '@app/records/shifts/home-care';
import type { Shift } from '@app/records/shifts/shift';

export function tasksOf({ tasks }: ShiftPatient): ShiftTask[] {
  return tasks ?? [];
}

/** False while the business asks for care notes and a patient has none. */
export function checkCareNotesExistIfRequired({ entity, homecareShift }: Shift): boolean {
  const client = entity.homecareClient;
  const isRequired = client?.isTrue && client.careNotes?.isRequired;
  // A shift without patients passes, and an empty note counts as none.
  return !isRequired || (homecareShift.patients ?? []).every(({ careNotes }) => careNotes);
}

export function minCareNoteLengthRequired({ entity }: Shift): number {
  // A length of 0 gives 50 too, since || passes over every falsy value.
  return entity.homecareClient?.careNotes?.noteLength || 50;
}

export function withPatient(shift: Shift, patientId: string, change: (patient: ShiftPatient) => ShiftPatient): Shift {
  const patients = shift.homecareShift.patients?.map((patient) =>
    patient.id === patientId ? change(patient) : patient,
  );
  return { ...shift, homecareShift: { ...shift.homecareShift, patients } };
}

/** The task stands in the patient's list or in the shift's own. */
export function withTaskDone(shift: Shift, patientId: string, taskId: string | undefined): Shift {
  const tick = <T extends ShiftTask>(task: T): T => (task.id === taskId ? { ...task, isCompleted: true } : task);
  const { homecareShift } = withPatient(shift, patientId, (patient) => ({
    ...patient,
    tasks: patient.tasks?.map(tick),
  }));
  // Spreads the copy from withPatient, not the old homecareShift, or the tick in the patient's
  // list would be lost.
  return { ...shift, homecareShift: { ...homecareShift, tasks: homecareShift.tasks?.map(tick) } };
}
