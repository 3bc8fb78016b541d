/*
 * Holds the rules behind posting and managing requests: training skills, minimum rates, list
 * addresses, staffer counts and edits to unit numbers. The functions are independent of one
 * another and keep no state. Those that change a request return a copy, or the same object where
 * there is nothing to do, so callers must use the return value.
 */
import { filterInterestedStaffers, isStaffersConfirmedShifts } from '@app/records/shifts/shift-lists';
import { isHCNursingSkill } from '@app/core/skills/skill-rules';
import { HOUR, type Seconds } from '@app/core/time/time';
import type { ShiftRequestItem } from '@app/records/shifts/shift';
import { applyShiftFilters } from './shift-filters';
import type { UnitNumberChange } from '@app/records/requests/shift-requests';

/** The chosen sub-skills with those that a business trains its nurses in; none for other skills. */
export function withRequiredTraining(
  required: readonly string[] | null | undefined,
  skill: string,
  chosen: readonly string[],
): string[] {
  // The Set drops duplicates and keeps first places, so chosen skills precede the added ones. When
  // the business requires nothing or the skill is not a nursing one, the chosen sub-skills are
  // dropped too.
  return required && isHCNursingSkill(skill) ? [...new Set([...chosen, ...required])] : [];
}

const MINIMUM_RATES = new Map<string, number>(Object.entries({ Ontario: 14, British_Columbia: 11.5, New_York: 13 }));

/** Dollars per hour. */
export function getMinimumRateByProvince(province: string | null | undefined): number {
  // The name must match a key exactly, underscore included; any other name, null or undefined gets
  // 11.5.
  return MINIMUM_RATES.get(province ?? '') ?? 11.5;
}

export interface RequestFilters {
  showRegularShifts?: boolean;
  showRecurringShifts?: boolean;
}

/** Address of a business's list of requests: "open", "filled" or "ongoing". */
export function requestListUrl(kind: string, filters: RequestFilters, now: Seconds): string {
  const address = '/api/v2/jobs/client-shifts?preset=clientShift';
  // Ongoing requests take neither the filters nor a time bound, and an unknown kind gets the bare
  // address.
  if (kind === 'ongoing') return `${address}&ongoing=true`;
  if (kind !== 'filled' && kind !== 'open') return address;
  const kinds = applyShiftFilters({ regular: filters.showRegularShifts, recurring: filters.showRecurringShifts });
  // The bound lies two hours back, so shifts that ended within that time are still asked for.
  return `${address}&isFilled=${kind === 'filled'}${kinds}&shiftEndTime=gte:${now - 2 * HOUR}`;
}

export interface ContractorCounts {
  confirmedStaffers: number;
  pendingStaffers: number;
  interestedStaffers: number;
}

type Recruiting = Pick<ShiftRequestItem, 'staffersAndShifts' | 'isABroadcastRequest'>;

/**
 * Confirmed and pending are counted from staffersAndShifts, interested from the broadcast list, so
 * the three need not add up to one total.
 */
export function updateContractorCountForShift<Item extends Recruiting>(shift: Item): Item & ContractorCounts {
  return {
    ...shift,
    confirmedStaffers: isStaffersConfirmedShifts(shift.staffersAndShifts, true).length,
    pendingStaffers: isStaffersConfirmedShifts(shift.staffersAndShifts, false).length,
    interestedStaffers: filterInterestedStaffers(shift.isABroadcastRequest.broadcastedTo).length,
  };
}

export function removeRejectedStaffers<Item extends Recruiting>(shift: Item): Item {
  const { isABroadcastRequest: broadcast } = shift;
  if (!broadcast.broadcastedTo.length) return shift;
  // Only the broadcast part is copied and filtered; the request passed in keeps its full list.
  const broadcastedTo = broadcast.broadcastedTo.filter(({ status }) => status !== 'rejected');
  return { ...shift, isABroadcastRequest: { ...broadcast, broadcastedTo } };
}

/** What the unit-number editor saved. */
export interface SavedUnitNumbers {
  payload: readonly Pick<UnitNumberChange, 'jobId' | 'unitNumber'>[];
}

type WithUnits = Pick<ShiftRequestItem, 'jobs' | 'unitNumber' | 'recurringShift'>;

export function onSavedUnitNumber<Item extends WithUnits>({ payload }: SavedUnitNumbers, shift: Item): Item {
  if (!payload.length) return shift;
  if (!shift.recurringShift.isTrue) {
    const [{ unitNumber }] = payload;
    // For a single shift the first saved entry counts and its jobId is not compared. The number
    // goes to the shift and to its first job, keeping the two alike.
    return { ...shift, unitNumber, jobs: shift.jobs?.map((job, index) => (index ? job : { ...job, unitNumber })) };
  }
  // If a job was saved twice, the later entry wins.
  const units = new Map(payload.map(({ jobId, unitNumber }) => [jobId, unitNumber]));
  // Asks has() rather than testing the value, so a number that was cleared is applied too. Jobs
  // not in the payload stay the same objects.
  const jobs = shift.jobs?.map((job) => (units.has(job._id) ? { ...job, unitNumber: units.get(job._id) } : job));
  return { ...shift, jobs };
}
