/*
 * Checks a card in a fixed order and returns the first fault only, so the order decides which
 * message is shown: dates, vacancy, team, times, then address. Times go through timesFault one
 * pair at a time, and findCardFault adds the row afterwards, because that helper does not know
 * which day it was given.
 */
import type { TimeOption } from '@app/records/shifts/shift-options';
import { HOUR, type Seconds } from '@app/core/time/time';
import { VISIT_WITHOUT_PATIENT, isWithoutPatient } from '../requests/home-care/visits';
import type { BroadcastCardState } from './broadcast-card-state';

export interface CardFault {
  message: string;
  imgURL: string;
  field: 'dates' | 'vacancy' | 'team' | 'startTime' | 'endTime' | 'address';
  /** For a time: which day's, where each has times of its own. */
  row?: number;
}

type Times = Record<'startTime' | 'endTime', TimeOption>;

/** The first thing that keeps a card from being posted. `minimumShiftHours`: the business's own, 0 or missing for none. */
export function findCardFault(
  card: BroadcastCardState,
  now: Seconds,
  minimumShiftHours: number | undefined,
): CardFault | null {
  const isMultiple = card.eventType === 'multiple';
  // Null stands for one shared pair of times, also for several dates. An empty list means times
  // per day without any entry, which the next check refuses.
  const ownTimes = isMultiple && card.setDifferentTime ? (card.multipleTimingsValues ?? []) : null;
  const dates = ownTimes ?? card.selectedMultipleDates ?? [];
  // With times per day both lists need two entries: three timings beside one date give min(3, 1) =
  // 1.
  if (isMultiple && Math.min(dates.length, card.selectedMultipleDates?.length ?? 0) < 2) {
    return { message: 'Select multiple dates', imgURL: 'assets/images/incomplete.png', field: 'dates' };
  }
  const timings: readonly Times[] = ownTimes ?? [
    { startTime: card.singleDayStartTime, endTime: card.singleDayEndTime },
  ];
  // Negated so that NaN fails too.
  if (!(card.noOfVacancy >= 1)) return faultAt('vacancy', 'Vacancy is not valid');
  if (card.broadCastToTeam && !card.selectedTeam) return faultAt('team', 'Please select team');
  for (const [row, times] of timings.entries()) {
    const fault = timesFault(times, now, minimumShiftHours);
    if (fault) return { ...fault, row };
  }
  if (card.visits?.some(isWithoutPatient)) return faultAt('address', VISIT_WITHOUT_PATIENT);
  if (card.unsavedAddress?.trim()) return faultAt('address', 'Save the new address, or clear its field');
  if (!card.selectedCompanyAddress) return faultAt('address', 'Select an address');
  return null;
}

function timesFault({ startTime, endTime }: Times, now: Seconds, minimumShiftHours = 0): CardFault | null {
  const start = startTime.value;
  const end = endTime.value;
  if (start !== undefined && start <= now) return faultAt('startTime', 'Start time cannot be before the current time');
  if (start === undefined || end === undefined || end <= start) {
    // A missing start is reported first, even if the end is missing as well.
    return faultAt(start === undefined ? 'startTime' : 'endTime', 'Start time & End time is not valid');
  }
  // Exactly the minimum passes: with 4 hours, 07:00 to 11:00 is accepted, 07:00 to 10:45 is not.
  return end - start < minimumShiftHours * HOUR
    ? faultAt('endTime', `The minimum duration for each shift must be at least ${minimumShiftHours} hours.`)
    : null;
}

function faultAt(field: CardFault['field'], message: string): CardFault {
  return { message, imgURL: 'assets/images/profile.png', field };
}
