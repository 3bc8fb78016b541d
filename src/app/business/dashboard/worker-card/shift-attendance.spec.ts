/*
 * Pins down the wording and the limits of attendanceOn with a fixed start time and a time of
 * asking that is passed in, so no real clock is involved. The cases cover a worker without a
 * tracker, one who came and went, and a tracker that belongs to another shift of a group.
 */
import { describe, expect, it } from 'vitest';
import type { ShiftTracker } from '@app/records/shifts/shift';
import { DAY, HOUR, MINUTE } from '@app/core/time/time';
import { attendanceOn, type AttendedShift } from './shift-attendance';

/** 23:30 in Toronto. */
const START = Date.UTC(2027, 4, 4, 3, 30) / 1000;
const shift = { _id: 's1', shiftStartTime: START, timeZone: 'America/Toronto' } as AttendedShift;
const withTracker = (tracker: Partial<ShiftTracker>, more: Partial<AttendedShift> = {}) =>
  ({ ...shift, hiredStaffers: [{ _id: 'w1', tracker }], ...more }) as AttendedShift;

describe('the attendance of a worker', () => {
  // The limits matter: a day and a minute is 1441 minutes, more than 1440, and counts in days,
  // while exactly a day still reads 24 hours. Thirty seconds past the start truncates to 0 minutes
  // and isn't late yet.
  it.each([
    [DAY + MINUTE, 'Shift will start in 1 day'],
    [DAY, 'Shift will start in 24 hours'],
    [HOUR, 'Shift will start in 1 hour'],
    [59 * MINUTE, 'Shift will start in 59 minutes'],
    [-30, 'Shift will start in 0 minutes'],
    [-90, '1 minute late'],
    [-3 * HOUR, '180 minutes late'],
  ])('%i s before the start without a clock-in: %s', (span, shiftTimingDescription) => {
    const isShiftLate = shiftTimingDescription.endsWith('late');
    expect(attendanceOn(shift, 'w1', START - span)).toEqual({ isShiftLate, shiftTimingDescription });
  });

  // 15 minutes and 59 seconds truncate to 15, which is not more than 15, so that clock-in is on
  // time.
  it.each([
    [{ start: START - 60 }, { clockInTime: '11:29 pm', isShiftLate: false }],
    [{ start: START + 15 * MINUTE + 59 }, { clockInTime: '11:45 pm', isShiftLate: false }],
    [
      { start: START + 40 * MINUTE, end: START + 4 * HOUR },
      { clockOutTime: '03:30 am', isShiftLate: true },
    ],
  ])('says when somebody came and went, also after midnight: %o', (tracker, expected) => {
    expect(attendanceOn(withTracker(tracker), 'w1', START + DAY)).toMatchObject(expected);
  });

  // The tracker names job s0. Shift s1 in group g1 must ignore it, but the group's own line, whose
  // id is g1, takes it.
  it('does not take the hours of another shift of the group for those of this one', () => {
    const group = { recurringShift: { isTrue: true, groupJobId: 'g1' } };
    const tracker = { start: START - DAY, job: 's0' };
    expect(attendanceOn(withTracker(tracker, group), 'w1', START - HOUR).clockInTime).toBeUndefined();
    expect(attendanceOn(withTracker(tracker, { ...group, _id: 'g1' }), 'w1', START).clockInTime).toBe('11:30 pm');
  });
});
