/*
 * Builds what a worker's card shows of an available shift by layering objects over the shift
 * itself. formatAvailableShift spreads the record first, then the distance from locateShift, then
 * the values common to both kinds, and last the output of either groupFields or singleFields.
 * Later spreads win, so the last layer may replace fields of the record such as unitNumber.
 * Nothing is stored between calls, and the current time comes in as an argument.
 */
import type { UserRecord } from '@app/records/users/user-record';
import { calculateDistanceFromShift, evaluateClosestShiftLocation } from '@app/core/places/distances';
import { isSet } from '@app/records/flags';
import { getProfilePic } from '@app/records/users/profile-picture';
import { rateFor } from '@app/records/shifts/rates';
import { isStatPayAvailable } from '@app/records/shifts/shift-lists';
import { pluralizeText } from '@app/core/text/texts';
import type { Seconds } from '@app/core/time/time';
import { shiftClock } from '@app/core/places/clocks';
import { checkSimilarTimings, getDateRange } from './recurring-dates';
import type { Shift } from '@app/records/shifts/shift';
import { evaluatePotentialEarning, getcalculatedPotentialEarning } from './shift-earnings';
import { getJobDuration, getJobPostedDuration, optimizeTime } from './shift-texts';

type Viewer = Pick<UserRecord, 'address'> | null | undefined;

export interface Located {
  /** Kilometres; a number for shifts at several addresses, infinite when none of them is known. */
  readonly proximity: string | number;
  /** The nearest patient's address line, for shifts at several addresses. */
  readonly closestPostalCode?: string;
}

/** A shift with all that the worker's cards show of it. */
export interface FormattedShift extends Shift, Located {
  readonly shiftStartTimeFormatted: string;
  readonly profilePicture: string;
  /** Dollars; a text with two decimals for groups. */
  readonly potentialEarning: number | string;
  readonly startTime: string;
  readonly endTime: string;
  readonly similarTimings?: boolean;
  readonly similarUnitNumbers?: boolean;
  readonly dateRange?: string;
  readonly formattedRate: number;
  readonly durationRequired: string;
  readonly jobPostedDuration: string;
  readonly jobPostedDurationInDays: number;
  readonly unpaidBreak?: string;
}

/** How far the worker has to go. */
export function locateShift(
  shift: Pick<Shift, 'isMultiAddressShift' | 'companyAddress' | 'homecareShift'>,
  worker: Viewer,
): Located {
  // Only the first branch can bring closestPostalCode; with one address the result holds the
  // proximity alone. The worker may be missing, in which case the address passed on is undefined.
  return shift.isMultiAddressShift
    ? evaluateClosestShiftLocation(shift, worker?.address)
    : { proximity: calculateDistanceFromShift(shift.companyAddress, worker?.address) };
}

/**
 * True for an empty or missing list, since every() then runs no check and jobs[0] is not read.
 * Jobs that all lack a number also count as similar.
 */
function similarUnitNumbers({ jobs = [] }: { readonly jobs?: readonly Pick<Shift, 'unitNumber'>[] }): boolean {
  return jobs.every(({ unitNumber }) => unitNumber === jobs[0].unitNumber);
}

function groupFields(group: Shift) {
  const jobs = group.jobs ?? [];
  // The end time comes from the last entry in list order, without sorting, or from the group
  // itself when it has no jobs.
  const last = jobs.at(-1) ?? group;
  // With units 4B, 4B the group shows 4B; with 4B, 5A, or a first job without a number, it keeps
  // its own unitNumber.
  const hasOneUnit = similarUnitNumbers(group);
  return {
    potentialEarning: evaluatePotentialEarning(group),
    endTime: optimizeTime(last.shiftEndTime, shiftClock(last).zone),
    unitNumber: (hasOneUnit && jobs[0]?.unitNumber) || group.unitNumber,
    similarTimings: checkSimilarTimings(group),
    similarUnitNumbers: hasOneUnit,
    dateRange: getDateRange(group),
    isStatPay: isStatPayAvailable(jobs),
    durationRequired: pluralizeText(jobs.length, 'shift'),
  };
}

function singleFields(shift: Shift) {
  return {
    potentialEarning: getcalculatedPotentialEarning(shift),
    endTime: optimizeTime(shift.shiftEndTime, shiftClock(shift).zone),
    similarTimings: true,
    durationRequired: getJobDuration(shift.shiftStartTime, shift.shiftEndTime),
  };
}

export function formatAvailableShift<S extends Shift>(shift: S, worker: Viewer, now: Seconds): S & FormattedShift {
  const isGroup = isSet(shift.recurringShift.isTrue);
  const posted = getJobPostedDuration(shift, now);
  const clock = shiftClock(shift);
  // A group's break is read from its first job. Without a break record the unpaidBreak key is left
  // out altogether, while a record with an empty unpaid value gives "No".
  const unpaid = (isGroup ? shift.jobs?.[0] : shift)?.break;
  // The order of the spreads matters: moving ...shift down would put the raw fields back over the
  // formatted ones.
  return {
    ...shift,
    ...locateShift(shift, worker),
    shiftStartTimeFormatted: clock.start('MMM DD,YYYY'),
    profilePicture: getProfilePic(shift.entity.creator?.profileUrl, 'w_300'),
    startTime: optimizeTime(shift.shiftStartTime, clock.zone),
    formattedRate: rateFor('staffer', shift),
    jobPostedDuration: posted.duration,
    jobPostedDurationInDays: posted.durationInDays,
    ...(unpaid && { unpaidBreak: unpaid.unpaid || 'No' }),
    ...(isGroup ? groupFields(shift) : singleFields(shift)),
  };
}
