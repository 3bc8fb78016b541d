import type { ShiftTask } from '@app/records/shifts/home-care';
import type { Address, CompanyTask, Patient } from '@app/records/users/user-record';

type Task = ShiftTask | CompanyTask;

/** As it is being chosen: the patient's number, the address or both may be missing. */
interface Visit {
  /** The patient's, while the visit is at the patient's own address. */
  _id?: string;
  id: string | null;
  address: Address | null;
}

export const VISIT_WITHOUT_PATIENT = 'Choose the patient who is visited here, or clear the address';

export const isWithoutPatient = (visit: Visit | null): boolean => Boolean(!visit?.id && visit?.address?.street.trim());

/** A place that was picked before its patient is where this visit goes; a text that was only typed has no position. */
export function addressOfVisit(before: Visit | undefined, patient: Patient): Address {
  const picked = before?.id ? null : before?.address;
  return picked?.street && picked.latitude !== undefined ? picked : patient.address;
}

/**
 * A visit that was chosen earlier, by the patients as they are now. An address that was changed by hand stays. That of a
 * patient who is gone is a mere text: the next one to be chosen brings an own address.
 */
export function visitNow<V extends Visit>(visit: V, patients: readonly Patient[]): V | Patient {
  const { _id, id, address } = visit;
  if (!id) return visit;
  const patient = patients.find((each) => (_id ? each._id === _id : each.id === id));
  if (!patient) return { ...visit, _id: undefined, id: '', address: { street: address?.street ?? '' } };
  return _id ? patient : visit;
}

/** Chosen tasks as the business words them now; one that it has deleted stays. */
export function tasksNow(chosen: readonly Task[], offered: readonly CompanyTask[]): Task[] {
  return chosen.map((task) => offered.find(({ _id }) => _id === task._id) ?? task);
}
