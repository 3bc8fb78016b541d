import type { ShiftEditRequest } from '@app/records/requests/posting-requests';
import type { ShiftPatient, ShiftTask } from '@app/records/shifts/home-care';
import type { Shift, ShiftRequestItem } from '@app/records/shifts/shift';
import type { Address } from '@app/records/users/user-record';
import { groupIdOf } from '@app/shifts/rules/recurring-shifts';
import { isSame, merged } from '@app/core/server/merged';

export type EditedShift = Shift | ShiftRequestItem;

/** What the edit page holds. */
export interface ShiftEdit {
  rate: number;
  vacancies: number;
  travelTime: string;
  shiftNotes: string;
  /** Those of the first patient. */
  tasks: ShiftTask[];
}

/** Whose tasks the page shows: they belong to a patient. */
export const patientOf = (item: EditedShift | undefined): ShiftPatient | undefined =>
  item?.homecareShift.isTrue ? item.homecareShift.patients?.[0] : undefined;

export function editOf(item: EditedShift | undefined): ShiftEdit {
  return {
    rate: item?.rate ?? 0,
    vacancies: item?.isABroadcastRequest.vacancies ?? 1,
    travelTime: String(item?.travelTime || 0),
    shiftNotes: item?.shiftNotes ?? '',
    tasks: patientOf(item)?.tasks ?? [],
  };
}

/** The shift once the edit is saved. */
export function withEdit(item: EditedShift, edit: ShiftEdit, companyAddress: Address): EditedShift {
  const { rate, vacancies, travelTime, shiftNotes, tasks } = edit;
  const [first, ...others] = item.homecareShift.patients ?? [];
  return {
    ...item,
    rate,
    travelTime,
    shiftNotes,
    companyAddress,
    isABroadcastRequest: { ...item.isABroadcastRequest, vacancies },
    homecareShift: { ...item.homecareShift, ...(first && { patients: [{ ...first, tasks }, ...others] }) },
    jobs: item.jobs?.map((job) => ({ ...job, rate })),
  };
}

export const lowestRate = (item: EditedShift): number => (groupIdOf(item) && item.jobs?.[0]?.rate) || item.rate;

/** Only what was changed: the rest stays as the server has it, perhaps from a colleague. */
export function shiftEditRequest(item: EditedShift, edit: ShiftEdit, address: Address): Partial<ShiftEditRequest> {
  const saved = editOf(item);
  const { rate, vacancies, travelTime, shiftNotes } = edit;
  const { code: postalCode, street, city, latitude, longitude } = address;
  return {
    ...(rate !== saved.rate && { stafferRate: rate, rate }),
    ...(vacancies !== saved.vacancies && { vacancies }),
    ...(travelTime !== saved.travelTime && { travelTime }),
    ...(shiftNotes !== saved.shiftNotes && { shiftNotes }),
    ...(!isSame(address, item.companyAddress) && { postalCode, address: street, city, latitude, longitude }),
  };
}

/** The tasks travel with all patients of the visit, as they are by now: a worker may have ticked some. */
export function tasksRequest(item: EditedShift, { tasks }: ShiftEdit, now: EditedShift): Partial<ShiftEditRequest> {
  const [first, ...others] = now.homecareShift.patients ?? [];
  if (!first) return {};
  const changed = merged(editOf(item).tasks, tasks, first.tasks ?? []);
  return { homecareShift: { patients: [{ ...first, tasks: changed }, ...others] } };
}
