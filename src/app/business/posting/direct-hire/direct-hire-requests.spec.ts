/*
 * Checks that an offer for several dates keeps the card's details and gets its dates and timings
 * in the right form. As on the page, the job is built first and then wrapped for the recurring
 * request.
 */
import { expect, it } from 'vitest';
import { HOUR, timeAt } from '@app/core/time/time';
import type { BusinessEntity, UserRecord } from '@app/records/users/user-record';
import type { BroadcastCardState } from '../broadcast-card-state';
import { directHireShiftRequest, recurringHireRequest } from './direct-hire-requests';
import type { FoundWorker } from './found-workers';
import { TORONTO } from '@testing/zones';

const tz = TORONTO;
const entity = { _id: 'own', address: { city: 'Ottawa' } } as BusinessEntity;
const user = { entityId: entity } as UserRecord;
const worker = { _id: 'cleo', targetted_skill: { name: 'bartender', rate: 22 } } as FoundWorker;

/**
 * A shift of six hours on a January day in Toronto. One that starts at 23 ends at 5 the next
 * morning, yet has to count for the day it starts on.
 */
function timing(day: number, hour: number, unpaidBreak: string) {
  const start = timeAt({ year: 2027, month: 1, day, hour }, tz);
  return { startTime: { value: start }, endTime: { value: start + 6 * HOUR }, unpaidBreak };
}

it('offers several dates with all that the card was given', () => {
  const card = {
    selectedSkill: 'bartender',
    rate: { id: 18 },
    homecareShift: { isTrue: false },
    unitNumber: 'patio',
    disclaimer: 'Black shirt',
    isTrainingShift: true,
    selectedMultipleDates: ['01/20/2027', '01/18/2027'],
    singleDayStartTime: timing(18, 23, '').startTime,
    singleDayEndTime: timing(18, 23, '').endTime,
    setDifferentTime: true,
    multipleTimingsValues: [timing(18, 23, '45 minutes'), timing(20, 9, '')],
  } as unknown as BroadcastCardState;

  // The dates go in unsorted and must come out in order. The worker's 22 beats the card's 18 in
  // the job, while the timings keep 18. An empty break must become undefined.
  const job = directHireShiftRequest(card, worker, user, entity);
  expect(recurringHireRequest(job, card, worker._id, user)).toMatchObject({
    job: { rate: 22, timeZone: tz, unitNumber: 'patio', disclaimer: 'Black shirt', isTrainingShift: true },
    jobDates: ['01/18/2027', '01/20/2027'],
    distinctTimingShifts: [
      { shiftDay: 'Monday', employerSpecifiedRate: 18, unpaidBreak: '45 minutes' },
      { shiftDay: 'Wednesday', employerSpecifiedRate: 18, unpaidBreak: undefined },
    ],
  });
});
