import type { UserRecord } from '@app/records/users/user-record';
import { removeRejectedStaffers, updateContractorCountForShift } from '@app/shifts/rules/posting-rules';
import { dayOf, formatIndividualShiftProperties, groupIdOf } from '@app/shifts/rules/recurring-shifts';
import { workerId } from '@app/shifts/rules/worker-shifts';
import type { Shift, ShiftRequestItem } from '@app/records/shifts/shift';
import { isSet } from '@app/records/flags';
import type { Seconds } from '@app/core/time/time';
import { isShiftOngoing } from '@app/core/time/time-checks';
import type { ListedShiftRequest } from './requests-contract';

/** The server's request list as the page shows it, earliest start first. */
export function formatJobs(items: readonly ShiftRequestItem[], now: Seconds): ListedShiftRequest[] {
  const listed = items
    .filter((item) => !isWorkedWithoutConfirmation(item))
    .toSorted((one, other) => one.shiftStartTime - other.shiftStartTime)
    .map((item) => ({ ...item, isOngoingShift: isShiftOngoing(item.shiftStartTime, item.shiftEndTime, now) }));
  return formatIndividualShiftProperties(listed).map(({ recurrentShiftTemplateId: template, ...item }) => {
    const request: ShiftRequestItem = { ...item, ...(template && { recurrentShiftTemplateId: template }) };
    const counted = removeRejectedStaffers(updateContractorCountForShift(request));
    return item.recurringShift.isTrue ? withGroupFields(counted) : counted;
  });
}

function isWorkedWithoutConfirmation({ isABroadcastRequest, staffersAndShifts }: ShiftRequestItem): boolean {
  const first = staffersAndShifts[0];
  return !isABroadcastRequest.isTrue && first?.state === 'complete' && !first.isConfirmedShift;
}

/** Shown on its own date, a shift of a group keeps the group's applicants and template. */
function withGroupFields(group: ListedShiftRequest): ListedShiftRequest {
  const { recurringShift, isABroadcastRequest } = group;
  return {
    ...group,
    jobs: group.jobs?.map((job) => ({
      ...job,
      recurringShift,
      isABroadcastRequest,
      isStatPay: isSet(job.isStatPay),
    })),
  };
}

export function withoutApplicant(item: ListedShiftRequest, applicant: string): ListedShiftRequest {
  const broadcastedTo = item.isABroadcastRequest.broadcastedTo.filter((entry) => workerId(entry) !== applicant);
  const isABroadcastRequest = { ...item.isABroadcastRequest, broadcastedTo };
  const jobs = item.jobs?.map((job) => ({ ...job, isABroadcastRequest }));
  return updateContractorCountForShift({ ...item, isABroadcastRequest, jobs });
}

/** Tells the cards of a list apart: a group's entry goes by the group's id, its shifts on their own dates by theirs. */
export function keyOf({ _id }: Pick<ShiftRequestItem, '_id'>): string {
  return typeof _id === 'string' ? _id : _id.groupJobId;
}

/** What the server knows a request by: its own id, or that of its group, also on the card of a single date. */
export function requestId(item: Pick<ShiftRequestItem, '_id' | 'recurringShift'>): string {
  return groupIdOf(item) ?? keyOf(item);
}

/** The chosen date if it still has shifts, else the next one, else the last; null when there is none. */
export function nextAvailableDate(dates: readonly string[], chosen: string): string | null {
  return dates.find((date) => dayOf(date) >= dayOf(chosen)) ?? dates.at(-1) ?? null;
}

const nameOf = (worker: UserRecord | string): string =>
  typeof worker === 'object' && worker.firstName && worker.lastName ? `${worker.firstName} ${worker.lastName}` : '';

/** Names of everybody who is hired for the request, was asked or applied. */
export function workersOf({ staffersAndShifts, isABroadcastRequest, hiredStaffers }: ShiftRequestItem): string[] {
  const workers = [
    ...staffersAndShifts.map(({ staffer }) => staffer),
    ...(isABroadcastRequest.broadcastedStaffer ?? []),
    ...(hiredStaffers ?? []),
  ];
  return workers.map(nameOf).filter(Boolean);
}

export function patientIdsOf({ homecareShift }: Pick<Shift, 'homecareShift'>): string[] {
  return (homecareShift.patients ?? []).map(({ id }) => id).filter(Boolean);
}

/** For what opens on both sides and takes a group like a shift. */
export function asShift(item: ShiftRequestItem): Shift {
  return { ...item, _id: keyOf(item) };
}
