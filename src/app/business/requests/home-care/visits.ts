import type { Address, Patient } from '@app/records/users/user-record';

/** As it is being chosen: the patient's number, the address or both may be missing. */
interface Visit {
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
