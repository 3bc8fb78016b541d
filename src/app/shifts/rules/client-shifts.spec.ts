/*
 * Checks how a business's shifts are split into today, the rest of the week and later, and how a
 * group is unfolded into single entries. Times are built as Vancouver wall-clock times in March
 * 2025, so the expected days hold across the clock change.
 */
import { expect, it } from 'vitest';
import { HOUR, timeAt } from '@app/core/time/time';
import { groupClientShiftsByDuration } from './client-shifts';
import { VANCOUVER } from '@testing/zones';
import type { Shift, ShiftRequestItem } from '@app/records/shifts/shift';

const at = (day: number, hour: number, minute = 0): number =>
  timeAt({ year: 2025, month: 3, day, hour, minute }, VANCOUVER);
const item = (shiftStartTime: number, fields: Partial<ShiftRequestItem> = {}): ShiftRequestItem =>
  ({
    shiftStartTime,
    shiftEndTime: shiftStartTime + 8 * HOUR,
    timeZone: 'America/Vancouver',
    rate: 20,
    recurringShift: { isTrue: false },
    ...fields,
  }) as ShiftRequestItem;

/** March 8 is a Saturday; the clocks change in the night after it. */
it.each([
  [
    at(6, 10),
    [[6, 23.5]],
    [[8, 20]],
    [
      [9, 0],
      [31, 9],
    ],
  ],
  [
    at(8, 10),
    [[8, 20]],
    [],
    [
      [9, 0],
      [31, 9],
    ],
  ],
])("sorts a business's shifts by today, this week and later: %#", (now, today, inWeek, inMonth) => {
  // Deliberately out of order, so the expectations cover sorting too. The start at 23:59 on March
  // 5 lies before both values of now and must appear in no list.
  const shifts = [item(at(31, 9)), item(at(9, 0)), item(at(5, 23, 59)), item(at(8, 20)), item(at(6, 23, 30))];
  const groups = groupClientShiftsByDuration(shifts, now);
  // Expected hours may carry a fraction: 23.5 becomes hour 23 and minute 30.
  const starts = (list: readonly number[][]) => list.map(([day, hour]) => at(day, Math.floor(hour), (hour % 1) * 60));
  expect(groups.today.map((shift) => shift.shiftStartTime)).toEqual(starts(today));
  expect(groups.inWeek.map((shift) => shift.shiftStartTime)).toEqual(starts(inWeek));
  expect(groups.inMonth.map((shift) => shift.shiftStartTime)).toEqual(starts(inMonth));
});

it('lists the shifts of a group one by one with the status and rate of the group', () => {
  // The later job stands first, yet the result must begin with March 6.
  const jobs = [item(at(8, 9)), item(at(6, 9))] as unknown as Shift[];
  const group = item(at(6, 9), {
    recurringShift: { isTrue: true },
    initialRate: 18,
    jobs,
    hiredStaffers: [{ _id: 'w' } as never],
  });
  // At 10:00 the 9:00 job of March 6 has begun and is disabled, while that of March 8 is not. Both
  // are partial because someone is hired and isFilled is unset.
  const { today, inWeek } = groupClientShiftsByDuration([group], at(6, 10));
  const shown = [...today, ...inWeek].map(({ className, formattedRate, dateRange }) => [
    className,
    formattedRate,
    dateRange,
  ]);
  expect(shown).toEqual([
    ['partial-shift-event disabled', 20, 'Mar 6 & 8'],
    ['partial-shift-event', 20, 'Mar 6 & 8'],
  ]);
});
