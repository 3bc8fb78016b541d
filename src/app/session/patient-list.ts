/*
 * Makes changed copies of a user record with one patient added, swapped or dropped; the record
 * passed in stays as it was, so a caller has to keep the returned one.
 */
import type { Patient, UserRecord } from '@app/records/users/user-record';

type Change = (patients: Patient[], patient: Patient) => Patient[];

/** The user with a changed patient list; unchanged when the user's business keeps no patients. */
function changePatients(user: UserRecord, patient: Patient, change: Change): UserRecord {
  const client = user.entityId?.homecareClient;
  if (!user.entityId || !client?.isTrue) return user;
  // A business with no list yet starts from an empty one, so its first patient gives a list of
  // one.
  const homecareClient = { ...client, patients: change(client.patients ?? [], patient) };
  return { ...user, entityId: { ...user.entityId, homecareClient } };
}

export function addPatient(user: UserRecord, patient: Patient): UserRecord {
  return changePatients(user, patient, (patients) => [...patients, patient]);
}

export function replacePatient(user: UserRecord, patient: Patient): UserRecord {
  // When no _id matches, the list keeps its entries and the patient is not appended.
  return changePatients(user, patient, (patients) => patients.map((old) => (old._id === patient._id ? patient : old)));
}

export function removePatient(user: UserRecord, patient: Patient): UserRecord {
  return changePatients(user, patient, (patients) => patients.filter(({ _id }) => _id !== patient._id));
}
