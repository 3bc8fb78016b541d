/*
 * Checks what a worker is shown of a single shift and of a group, and how the distance to a shift
 * is measured. Times are built in Halifax's zone around a fixed present, so the results don't hang
 * on the machine's clock or zone. The tests share `single` as their base and spread it into new
 * objects instead of changing it.
 */
import { describe, expect, it } from 'vitest';
import { formatIso, HOUR, timeAt } from '@app/core/time/time';
import { formatAvailableShift, locateShift } from './available-shifts';
import { HALIFAX } from '@testing/zones';
import type { Shift } from '@app/records/shifts/shift';

const start = (day: number, hour: number): number => timeAt({ year: 2025, month: 6, day, hour }, HALIFAX);
const now = start(1, 12);
const worker = { address: { street: '', latitude: 0, longitude: 0 } };

const single = {
  _id: 's',
  created: formatIso(now - 50 * HOUR, HALIFAX),
  shiftStartTime: start(3, 22),
  shiftEndTime: start(4, 5),
  timeZone: HALIFAX,
  rate: 25,
  stafferRate: 20,
  initialRate: 19,
  initialStafferRate: 15,
  break: { unpaid: '' },
  companyAddress: { street: 'Pier 1', latitude: 0, longitude: 1 },
  entity: { _id: 'e', name: 'Inn' },
  recurringShift: { isTrue: false },
} as unknown as Shift;

/**
 * The end is counted from the start, so `job(3, 9, 8)` runs from 9 am to 5 pm on June 3.
 */
const job = (day: number, hour: number, hours: number, fields: Partial<Shift> = {}): Shift =>
  ({
    _id: String(day),
    shiftStartTime: start(day, hour),
    shiftEndTime: start(day, hour) + hours * HOUR,
    timeZone: HALIFAX,
    unitNumber: '4B',
    ...fields,
  }) as Shift;

const group = (...jobs: Shift[]): Shift => ({ ...single, recurringShift: { isTrue: true }, jobs });

describe('available shifts', () => {
  // The shift runs 7 hours across midnight, and 7 × 20 gives the 140. It was created 50 hours
  // before the present, which is two whole days.
  it('shows a single shift: its date and its times where it is', () => {
    expect(formatAvailableShift(single, worker, now)).toMatchObject({
      shiftStartTimeFormatted: 'Jun 03,2025',
      startTime: '10:00 pm',
      endTime: '5:00 am',
      potentialEarning: 140,
      proximity: '111.23',
      similarTimings: true,
      formattedRate: 20,
      durationRequired: '7.0 hour shift',
      jobPostedDuration: '2 days ago',
      jobPostedDurationInDays: 2,
      unpaidBreak: 'No',
      profilePicture: 'assets/images/rostly-gray.png',
    });
  });

  // The 460 adds up as 9 × 20 for the first day with the group's hour of travel, 4 × 20 × 1.5 for
  // the second with an hour of travel and an hour of break, and 8 × 20 for the third, whose travel
  // time is null.
  it('shows a group on its own terms and leaves its records as they were', () => {
    const item = {
      ...group(
        job(3, 9, 8),
        job(4, 9, 4, { isStatPay: true, break: { unpaid: '1 hour' } }),
        job(6, 9, 8, { travelTime: null }),
      ),
      unitNumber: undefined,
      travelTime: 1,
    };
    // A deep copy, because a shallow one would share the jobs and hide a change made to them.
    const copy = structuredClone(item);
    expect(formatAvailableShift(item, worker, now)).toMatchObject({
      formattedRate: 20,
      potentialEarning: '460.00',
      endTime: '5:00 pm',
      unitNumber: '4B',
      similarUnitNumbers: true,
      similarTimings: false,
      dateRange: 'Jun 3-4 & 6',
      isStatPay: true,
      durationRequired: '3 shifts',
    });
    expect(item).toEqual(copy);
  });

  it('sees differing timings as soon as one start or end differs', () => {
    const similar = (...jobs: Shift[]) => formatAvailableShift(group(...jobs), worker, now).similarTimings;
    expect(similar(job(3, 9, 8), job(4, 9, 8))).toBe(true);
    expect(similar(job(3, 9, 8), job(4, 9, 6))).toBe(false);
    // Starts an hour later but ends at 5 pm like the first, so only the start differs.
    expect(similar(job(3, 9, 8), job(4, 10, 7))).toBe(false);
    const odd = formatAvailableShift(group(job(3, 9, 8, { unitNumber: '1' }), job(4, 9, 8)), worker, now);
    expect([odd.similarUnitNumbers, odd.durationRequired]).toEqual([false, '2 shifts']);
  });

  it('measures the way to the nearest patient for shifts at several addresses', () => {
    // The farther patient comes first, so merely taking the first would fail. Two degrees of
    // latitude make 222.46, twice the 111.23 of the single shift's one degree.
    const patients = [3, 2].map((latitude) => ({
      id: '1',
      address: { street: `B${latitude}`, latitude, longitude: 0 },
    }));
    const visits = { ...single, isMultiAddressShift: true, homecareShift: { isTrue: true, patients } };
    expect(locateShift(visits, worker)).toEqual({ proximity: 222.46, closestPostalCode: 'B2' });
  });
});
