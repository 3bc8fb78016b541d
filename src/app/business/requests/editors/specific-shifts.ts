/*
 * Turns shifts into the rows that the editor of specific shifts works on, and finds the rows that
 * were edited. The day from clockDay goes into rowOf for every row that is to be compared.
 */
import { DAY, type Seconds, addDays, formatTime, isSameDay, type Zone } from '@app/core/time/time';
import { shiftClock } from '@app/core/places/clocks';
import type { RecurringShiftsBulkEdit } from '@app/records/requests/posting-requests';
import type { Shift } from '@app/records/shifts/shift';
import { UnpaidBreak } from '@app/records/shifts/shift-options';
import { dateAt, sameClockOn } from '../../posting/card-dates';

export type SpecificShiftForm = RecurringShiftsBulkEdit['jobs'][number];

export const ROW_DATE = 'DD MMM,YY';

/** The server reads only the clock from a row's times. They lie on today, unless a clock change would bend them. */
export function clockDay(now: Seconds, zone: Zone): Seconds {
  // From yesterday to the day after tomorrow is three full days, unless the clocks change: then it
  // is 71 or 73 hours, say, and the rows move a week ahead.
  const isSteady = addDays(now, 2, zone) - addDays(now, -1, zone) === 3 * DAY;
  return isSteady ? now : addDays(now, 7, zone);
}

export function rowOf(shift: Shift, day: Seconds): SpecificShiftForm {
  const { _id, shiftStartTime: start, shiftEndTime: end } = shift;
  const { zone } = shiftClock(shift);
  const date = dateAt(day, zone);
  // An overnight shift from 22:00 to 06:00 gets its end on the following day, so the end stays
  // after the start.
  return {
    shiftDate: formatTime(start, ROW_DATE, zone),
    _id,
    shiftStartTime: sameClockOn(date, start, zone),
    shiftEndTime: sameClockOn(date, end, zone, isSameDay(start, end, zone) ? 0 : 1),
    unpaidBreak: shift.break?.unpaid || UnpaidBreak.NO_BREAK,
    transitAllowance: String(shift.travelTime || 0),
  };
}

export function trackShiftPropertyChanges(
  saved: readonly SpecificShiftForm[],
  rows: readonly SpecificShiftForm[],
): SpecificShiftForm[] {
  // Comparing as JSON needs the same key order on both sides; copies of a row keep it.
  return rows.filter((row, index) => JSON.stringify(row) !== JSON.stringify(saved[index]));
}
