/*
 * Tests the time worked by the tracker and the rules that pick, compare and store a worker's
 * shifts. The helpers build records with just the fields the rules read, and times are offsets
 * from a fixed `now`. The worker in question is "me". Lists of shifts are compared as a string of
 * their one-letter ids, which checks both choice and order.
 */
import { describe, expect, it } from 'vitest';
import { DAY, HOUR } from '@app/core/time/time';
import type { Shift, ShiftAssignment, ShiftTracker } from '@app/records/shifts/shift';
import { checkForShiftsInProgress } from '@app/records/shifts/unsent-work';
import { totalTimeWorked } from './worked-time';
import {
  filterUserConfirmedJobs,
  filterUserUpcomingJobs,
  getMissingSubSkills,
  hasRequiredSubSkills,
  isStafferConfirmedShift,
  putShift,
  storedShiftKey,
  unapprovedStafferFromPreviousApp,
} from './worker-shifts';

const now = 1_750_000_000;
/**
 * An accepted assignment of "me", not confirmed and not clocked in unless `fields` say so.
 */
const own = (fields: Partial<ShiftAssignment> = {}): ShiftAssignment => ({
  staffer: 'me',
  state: 'accepted',
  active: true,
  ...fields,
});
const shift = (_id: string, shiftEndTime: number, ...staffersAndShifts: ShiftAssignment[]): Shift =>
  ({ _id, shiftEndTime, staffersAndShifts }) as Shift;
const ids = (shifts: Shift[]) => shifts.map(({ _id }) => _id).join('');

describe('worked time', () => {
  // Minutes after the clock-in at `now`; the tests look at the tracker at minute 100.
  const at = (minutes: number) => now + minutes * 60;
  // An end of 0 is passed on as 0 and stands for a break that still runs.
  const breaks = (...spans: [number, number][]) =>
    spans.map(([start, end]) => ({ start: at(start), end: end && at(end) }));

  // The row that ended during a break: the tracker stops at 60, with breaks from 10 to 20 and from
  // 45 on. That leaves 10 minutes before the first and 25 between the two, so 35. With a break
  // across the start, from 5 to 25 against a start at 15, work counts from 25 to 100, so 75.
  it.each<[string, Partial<ShiftTracker>, number]>([
    ['runs without breaks', { state: 'played' }, 100],
    ['has ended', { state: 'stopped', end: at(60) }, 60],
    ['is on a break', { state: 'paused', breaks: breaks([30, 0]) }, 30],
    ['runs on after a break', { state: 'played', breaks: breaks([30, 40]) }, 90],
    ['has had two breaks', { state: 'played', breaks: breaks([10, 20], [30, 50]) }, 70],
    ['ended during a break', { state: 'stopped', end: at(60), breaks: breaks([10, 20], [45, 0]) }, 35],
    ['has a start that is still ahead', { state: 'played', start: at(110) }, 0],
    ['had a break before its start', { state: 'played', start: at(15), breaks: breaks([5, 10]) }, 85],
    ['had a break across its start', { state: 'played', start: at(15), breaks: breaks([5, 25]) }, 75],
    ['ended after a break', { state: 'stopped', end: at(60), breaks: breaks([10, 20]) }, 50],
  ])('counts while the tracker %s', (_, tracker, minutes) => {
    const assignment = own({ tracker: { start: now, breaks: [], state: 'played', ...tracker } });
    expect(totalTimeWorked(assignment, at(100))).toBe(minutes * 60_000);
    // An assignment without a tracker has no time worked.
    expect(totalTimeWorked(own(), at(100))).toBe(0);
  });
});

describe("a worker's shifts", () => {
  it('keeps what lies ahead, and what has ended while the worker is clocked in', () => {
    const shifts = [
      shift('a', now + HOUR, own()),
      shift('b', now + HOUR, own({ state: 'rejected' })),
      shift('c', now + HOUR, own({ staffer: 'other' })),
      shift('d', now - HOUR, own()),
      shift('e', now - HOUR, own({ isShiftStarted: true, isConfirmedShift: true })),
      shift('f', now + 2 * DAY, own({ state: 'offer', isConfirmedShift: true })),
      shift('g', now + HOUR, own({ isConfirmedShift: true, covidAssessment: false })),
      shift('h', now + HOUR, own({ isConfirmedShift: true, covidAssessment: true })),
    ];
    // Left out are b, which was rejected, c, which is another worker's, and d, which has ended
    // without a clock-in. Although e has ended too, its worker is clocked in.
    expect(ids(filterUserUpcomingJobs(shifts, 'me', now))).toBe('aefgh');
    // Without a confirmation a drops out, and f ends two days ahead. The limit of a day doesn't
    // touch e, whose end has passed.
    expect(ids(filterUserUpcomingJobs(shifts, 'me', now, true))).toBe('egh');
    // Only g has its health questions marked as open with an explicit false. In e they are
    // undefined, which must not count as open.
    expect(ids(filterUserConfirmedJobs(shifts, 'me', now))).toBe('g');
    expect(filterUserUpcomingJobs(undefined, 'me', now)).toEqual([]);
  });

  it('knows a shift in progress in lists and groups, by id or by record', () => {
    const tracker: ShiftTracker = { start: now, breaks: [], state: 'paused' };
    // Here the worker is a whole record instead of an id; both forms have to match.
    const running = shift('a', now, own({ isShiftStarted: true, tracker, staffer: { _id: 'me' } as never }));
    const stopped = shift('b', now, own({ isShiftStarted: true, tracker: { ...tracker, state: 'stopped' } }));
    // A paused tracker is still in progress, a stopped one isn't.
    expect(checkForShiftsInProgress('me', [stopped, running])).toBe(true);
    expect(checkForShiftsInProgress('me', [stopped])).toBe(false);
    expect(checkForShiftsInProgress('other', [running])).toBe(false);
    expect(isStafferConfirmedShift(running, { _id: 'me' })).toBe(false);
    // With nobody assigned the answer is undefined, not false.
    expect(isStafferConfirmedShift(shift('c', now), { _id: 'me' })).toBeUndefined();
  });

  it('replaces a stored shift in its place and finds a group by its id or record', () => {
    const stored = [shift('a', 1), shift('b', 1)];
    // The new version takes the first place, where the old one was; an unknown id goes to the end.
    expect(putShift(stored, shift('a', 2)).map(({ shiftEndTime }) => shiftEndTime)).toEqual([2, 1]);
    expect(ids(putShift(stored, shift('c', 2)))).toBe('abc');
    const grouped = (groupJobId: string | { _id: string }, isTrue = true) =>
      storedShiftKey({ _id: 'x', recurringShift: { isTrue, groupJobId } });
    // A group id counts only while `isTrue` is set; otherwise the shift goes by its own id.
    expect([grouped('g'), grouped({ _id: 'g' }), grouped('g', false)]).toEqual(['g', 'g', 'x']);
  });

  it('compares sub-skills and finds workers whose sign-up is not through', () => {
    const worker = { subSkills: ['wine'] };
    expect(getMissingSubSkills(worker, { subSkills: ['latte art', 'wine', 'banquets'] })).toEqual([
      'latte art',
      'banquets',
    ]);
    // A missing worker has no sub-skills, which is enough for a shift that asks for none.
    expect([hasRequiredSubSkills(undefined, {}), hasRequiredSubSkills(undefined, { subSkills: ['wine'] })]).toEqual([
      true,
      false,
    ]);
    // This user doesn't say whether the sign-up is complete, and passes. Only an explicit false,
    // or a profile that isn't approved, holds a worker back.
    const user = { type: 'staffer', profile_approved: 1 } as const;
    expect(
      [user, { ...user, isSignupProcessComplete: false }, { ...user, profile_approved: 0 }, undefined].map((one) =>
        unapprovedStafferFromPreviousApp(one),
      ),
    ).toEqual([false, true, true, false]);
  });
});
