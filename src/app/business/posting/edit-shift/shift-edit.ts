import type { ShiftEditRequest } from '@app/records/requests/posting-requests';
import type { ShiftTask } from '@app/records/shifts/home-care';
import type { Shift, ShiftRequestItem } from '@app/records/shifts/shift';
import type { Address } from '@app/records/users/user-record';
import { groupIdOf } from '@app/shifts/rules/recurring-shifts';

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

export function editOf(item: EditedShift | undefined): ShiftEdit {
  return {
    rate: item?.rate ?? 0,
    vacancies: item?.isABroadcastRequest?.vacancies ?? 1,
    travelTime: String(item?.travelTime || 0),
    shiftNotes: item?.shiftNotes ?? '',
    tasks: (item?.homecareShift?.isTrue && item.homecareShift.patients?.[0]?.tasks) || [],
  };
}

/** The shift as the server has it once the edit is saved. */
export function withEdit(item: EditedShift, request: ShiftEditRequest, companyAddress: Address): EditedShift {
  const { rate, vacancies, travelTime, shiftNotes, homecareShift } = request;
  return {
    ...item,
    rate,
    travelTime,
    shiftNotes,
    companyAddress,
    isABroadcastRequest: { ...item.isABroadcastRequest, vacancies },
    homecareShift: { ...item.homecareShift, ...homecareShift },
    jobs: item.jobs?.map((job) => ({ ...job, rate })),
  };
}

export const lowestRate = (item: EditedShift): number => (groupIdOf(item) && item.jobs?.[0]?.rate) || item.rate;

export function shiftEditRequest(
  item: EditedShift,
  edit: ShiftEdit,
  address: Address,
  isHomeCareClient: boolean,
): ShiftEditRequest {
  const { rate, vacancies, travelTime, shiftNotes, tasks } = edit;
  const { code: postalCode, street, city, latitude, longitude } = address;
  const patients = (isHomeCareClient && item.homecareShift?.isTrue && item.homecareShift.patients) || [];
  return {
    stafferRate: rate,
    rate,
    vacancies,
    travelTime: travelTime === editOf(item).travelTime ? (item.travelTime ?? null) : travelTime,
    shiftNotes,
    postalCode,
    address: street,
    city,
    latitude,
    longitude,
    ...(patients.length ? { homecareShift: { patients: patients.with(0, { ...patients[0], tasks }) } } : {}),
    ...(groupIdOf(item) ? {} : { shiftStartTime: item.shiftStartTime, shiftEndTime: item.shiftEndTime }),
  };
}
