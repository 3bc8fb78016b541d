import type { HomecareShift, ShiftPatient } from '@app/records/shifts/home-care';
import type { Address } from '@app/records/users/user-record';
import type { CardChanges } from './broadcast-card-state';
import { getDefaultCompanyAddress } from './company-addresses';

/** The patients as they are being chosen. The shift takes place at the first one's, without any at the business's own. */
export function withVisits(
  visits: readonly ShiftPatient[],
  homecareShift: HomecareShift,
  addresses: readonly Address[],
): CardChanges {
  const chosen = visits.filter(({ id }, index) => id && visits.findIndex((row) => row.id === id) === index);
  // The pickers know nothing of the tasks.
  const patients = chosen.map((patient) => {
    const tasks = homecareShift.patients?.find(({ id }) => id === patient.id)?.tasks;
    return tasks ? { ...patient, tasks } : patient;
  });
  const selectedCompanyAddress = patients.length ? patients[0].address : getDefaultCompanyAddress(addresses);
  return { visits, selectedCompanyAddress, homecareShift: { ...homecareShift, patients } };
}
