/*
 * Checks which message findCardFault gives for a card that can't be posted, and that it gives none
 * for a sound one. Each row changes a few fields of a test card and is judged at a fixed moment.
 */
import { expect, it } from 'vitest';
import type { BroadcastCardState } from './broadcast-card-state';
import { findCardFault } from './broadcast-card-check';
import { dayTiming, testCard, timeOption } from '@testing/cards';

/**
 * Noon on the day of most cards. A start at exactly this time is already refused.
 */
const now = timeOption('03/10/2027 12:00 PM').value;
const START = 'Start time cannot be before the current time';
const TIMES = 'Start time & End time is not valid';
const FOUR_HOURS = 'The minimum duration for each shift must be at least 4 hours.';

const times = (start: string, end: string): Partial<BroadcastCardState> => ({
  singleDayStartTime: timeOption(`03/10/2027 ${start}`),
  singleDayEndTime: timeOption(`03/10/2027 ${end}`),
});
const dates = { eventType: 'multiple', selectedMultipleDates: ['03/10/2027', '03/12/2027'] } as const;
const late = dayTiming('03/10/2027 05:00 PM', '03/10/2027 11:00 PM');
/**
 * Starts and ends at the same moment, so it serves as the invalid time on the second date.
 */
const early = dayTiming('03/12/2027 05:00 PM', '03/12/2027 05:00 PM');

// Some rows fix the order of the checks: one date and no vacancies together report the dates. With
// two dates a single timing isn't enough. For the minimum, 5:00 to 8:45 PM is 3.75 hours and fails
// against 4, 9:00 PM just passes, and a minimum of 0 demands nothing.
it.each<[Partial<BroadcastCardState>, string | undefined, minimumShiftHours?: number]>([
  [{}, undefined],
  [{ eventType: 'multiple', selectedMultipleDates: ['03/10/2027'], noOfVacancy: 0 }, 'Select multiple dates'],
  [{ eventType: 'multiple' }, 'Select multiple dates'],
  [{ ...dates, setDifferentTime: true, multipleTimingsValues: [late] }, 'Select multiple dates'],
  [{ noOfVacancy: 0 }, 'Vacancy is not valid'],
  [{ noOfVacancy: NaN }, 'Vacancy is not valid'],
  [{ broadCastToTeam: true }, 'Please select team'],
  [times('12:00 PM', '05:00 PM'), START],
  [times('05:00 PM', '05:00 PM'), TIMES],
  [{ singleDayStartTime: { formatted: 'Next Day' } }, TIMES],
  [times('05:00 PM', '08:45 PM'), FOUR_HOURS, 4],
  [times('05:00 PM', '09:00 PM'), undefined, 4],
  [times('05:00 PM', '08:45 PM'), undefined, 0],
  // The times of the dates count, not those that the card had in common before.
  [
    { ...times('09:00 AM', '10:00 AM'), ...dates, setDifferentTime: true, multipleTimingsValues: [late, late] },
    undefined,
  ],
  [{ ...dates, setDifferentTime: true, multipleTimingsValues: [late, early] }, TIMES],
  [{ selectedCompanyAddress: undefined }, 'Select an address'],
])('finds what keeps a card from being posted: %j', (changes, message, minimumShiftHours) => {
  expect(findCardFault(testCard(changes), now, minimumShiftHours)?.message).toBe(message);
});
