import type { ShiftPatient, ShiftTask } from '@app/records/shifts/home-care';
import type { Shift } from '@app/records/shifts/shift';

export function patientsOf({ homecareShift }: Shift): ShiftPatient[] {
  return (homecareShift?.isTrue && homecareShift.patients) || [];
}

export function tasksOf({ tasks }: ShiftPatient): ShiftTask[] {
  return tasks ?? [];
}

/** False while the business asks for care notes and a patient has none. */
export function checkCareNotesExistIfRequired({ entity, homecareShift }: Shift): boolean {
  const client = entity?.homecareClient;
  const isRequired = client?.isTrue && client.careNotes?.isRequired;
  return !isRequired || (homecareShift?.patients ?? []).every(({ careNotes }) => careNotes);
}

export function minCareNoteLengthRequired({ entity }: Shift): number {
  return entity?.homecareClient?.careNotes?.noteLength || 50;
}

export function withPatient(shift: Shift, patientId: string, change: (patient: ShiftPatient) => ShiftPatient): Shift {
  const patients = shift.homecareShift.patients?.map((patient) =>
    patient.id === patientId ? change(patient) : patient,
  );
  return { ...shift, homecareShift: { ...shift.homecareShift, patients } };
}
