import type { ShiftPatient } from '@app/records/shifts/home-care';
import type { Shift } from '@app/records/shifts/shift';

/**
 * The patients of a visit. The tasks of the shift as a whole stand with those of the first one; where it names no
 * patient, they stand alone under an empty `id`.
 */
export function patientsOf({
  homecareShift,
  companyAddress,
}: Pick<Shift, 'homecareShift' | 'companyAddress'>): ShiftPatient[] {
  const { isTrue, patients = [], tasks = [] } = homecareShift;
  if (!isTrue || !tasks.length) return isTrue ? patients : [];
  const [first = { id: '', address: companyAddress }, ...others] = patients;
  const isNew = ({ _id }: { _id?: string }): boolean => !_id || !first.tasks?.some((task) => task._id === _id);
  return [{ ...first, tasks: [...(first.tasks ?? []), ...tasks.filter(isNew)] }, ...others];
}
