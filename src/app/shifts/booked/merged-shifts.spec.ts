/*
 * Checks `mergeServerShifts` on small hand-made shifts: which ones stay, whose fields win and
 * which changes remain unsent. Steps such as `clockedIn` and `paused` make local entries with
 * something unsent, while `running` builds one without, like a record from the server. Times are
 * small bare numbers, so that the expected breaks can be read off the case.
 */
import { describe, expect, it } from 'vitest';
import type { Shift, ShiftAssignment, ShiftTracker } from '@app/records/shifts/shift';
import { mergeServerShifts } from './merged-shifts';
import { clockedIn, clockedOut, paused, resumed } from './tracker-changes';

const entry = (fields: Partial<ShiftAssignment> = {}): ShiftAssignment => ({
  staffer: 'me',
  state: 'accepted',
  active: true,
  ...fields,
});
/**
 * Another staffer's entry comes first, so the worker's own is at index 1, where the tests read it.
 * A merge that took the first entry would fail.
 */
const shift = (_id: string, own = entry(), fields: object = {}) =>
  ({ _id, staffersAndShifts: [{ staffer: 'other' }, own], ...fields }) as unknown as Shift;
const breaks = (...spans: [number, number][]) => spans.map(([start, end]) => ({ start, end }));
/**
 * An end of 0 marks a break that still runs: `running(10, [20, 0])` is paused, `running(10, [20,
 * 30])` plays again.
 */
const running = (start: number, ...spans: [number, number][]) => {
  const state = spans.at(-1)?.[1] === 0 ? 'paused' : 'played';
  return entry({ isShiftStarted: true, tracker: { _id: 't', start, breaks: breaks(...spans), state } });
};
const merge = (stored: Shift[], server: Shift[], before?: Shift[]) => mergeServerShifts(stored, server, 'me', before);
const merged = (local: ShiftAssignment, server: ShiftAssignment) =>
  merge([shift('a', local)], [shift('a', server)])[0].staffersAndShifts[1];

describe('the shifts on the device after a look at the server', () => {
  it('lose what the server dropped, but never hours that it has not got', () => {
    const stored = [
      shift('dropped'),
      shift('kept'),
      shift('stopped elsewhere', running(10, [20, 30])),
      shift('clocked here', clockedIn(entry(), 100)),
      shift('paused here', paused(running(10), 20)),
    ];
    // 'stopped elsewhere' has a tracker but nothing unsent, so it goes like 'dropped'. The
    // device's order is kept, with the server's new shift last.
    const ids = merge(stored, [shift('new'), shift('kept')]).map(({ _id }) => _id);
    expect(ids).toEqual(['kept', 'clocked here', 'paused here', 'new']);
  });

  it('keep the breaks, and need no end, of a clock that was stopped elsewhere', () => {
    const local = clockedOut(paused(running(10), 20), { end: 90 });
    // The server's empty list shows that the clock no longer runs, so the end at 90 isn't due any
    // more, but the break from 20 still is.
    const [left] = merge([shift('a', local), shift('b', clockedOut(running(10), { end: 90 }))], []);
    expect(left.staffersAndShifts[1]).toMatchObject({ state: 'complete', unsent: { breaks: breaks([20, 0]) } });
    expect(left.staffersAndShifts[1].unsent?.end).toBeUndefined();
  });

  it("are the server's record where nothing is unsent", () => {
    const server = shift('a', { ...running(10, [20, 0]), covidAssessment: true }, { rate: 22, unitNumber: '7' });
    expect(merge([shift('a', running(10), { rate: 20 })], [server])).toEqual([server]);
  });

  // Each row gives the device's entry, the server's entry, the tracker fields to show and what is
  // still to be sent. An own break counts as arrived when a server break covers it: [20, 30]
  // covers a pause open since 20, but not one open since 50, nor [25, 40], which ends later.
  it.each<[string, ShiftAssignment, ShiftAssignment, Partial<ShiftTracker>, ShiftAssignment['unsent']]>([
    ['a start that the server lacks', clockedIn(entry(), 70), entry(), { start: 70, state: 'played' }, { start: 70 }],
    ['a start that arrived', clockedIn(entry(), 80), running(80), { _id: 't', state: 'played' }, undefined],
    ["the business's earlier start", clockedIn(entry(), 90), running(80), { _id: 't', start: 80 }, undefined],
    ["the device's earlier start", clockedIn(entry(), 70), running(80), { _id: 't', start: 70 }, { start: 70 }],
    ['a pause that arrived', paused(running(10), 20), running(10, [20, 0]), { state: 'paused' }, undefined],
    [
      "a pause beside another device's break",
      paused(running(10), 50),
      running(10, [20, 30]),
      { state: 'paused', breaks: breaks([20, 30], [50, 0]) },
      { breaks: breaks([50, 0]) },
    ],
    [
      'a resume',
      resumed(running(10, [20, 0]), 30),
      running(10, [20, 0]),
      { state: 'played', breaks: breaks([20, 30]) },
      { breaks: breaks([20, 30]) },
    ],
    [
      'a pause that another device has ended',
      paused(running(10), 20),
      running(10, [20, 30]),
      { state: 'played', breaks: breaks([20, 30]) },
      undefined,
    ],
    [
      'a pause that the server carried out after its resume',
      running(10, [20, 30]),
      running(10, [20, 0]),
      { state: 'played', breaks: breaks([20, 30]) },
      { breaks: breaks([20, 30]) },
    ],
    [
      "a break that another device's older list has wiped out",
      running(10, [20, 30], [50, 60]),
      running(10, [50, 60]),
      { state: 'played', breaks: breaks([20, 30], [50, 60]) },
      { breaks: breaks([20, 30]) },
    ],
    [
      'breaks that overlap',
      resumed(paused(running(10), 25), 40),
      running(10, [20, 30]),
      { state: 'played', breaks: breaks([20, 40]) },
      { breaks: breaks([25, 40]) },
    ],
  ])('hold only what is unsent on top: %s', (_case, local, server, tracker, unsent) => {
    expect(merged(local, server).tracker).toMatchObject(tracker);
    expect(merged(local, server).unsent).toEqual(unsent);
  });

  it('can be resumed when two devices have paused', () => {
    const server = running(10, [20, 0]);
    // The first merge leaves the pause from 25 unsent beside the server's from 20. The resume at
    // 40 has to end the server's open break too, or the clock would stay paused.
    const local = resumed(merged(paused(running(10), 25), server), 40);
    expect(merged(local, server).tracker).toMatchObject({ state: 'played', breaks: breaks([20, 40]) });
  });

  it('are not undone by a list that was asked for before a change was acknowledged', () => {
    const before = [shift('paused', running(10)), shift('declined')];
    const stored = [shift('paused', { ...running(10, [20, 0]), acknowledged: 1 })];
    // The list equals `before`. `acknowledged` has gone from nothing to 1 since, so the stored
    // pause stays, and 'declined', held before but gone now, isn't brought back.
    expect(merge(stored, before, before)).toEqual(stored);
    // Without `before` the stored shifts stand in for it, so `acknowledged` is equal on both sides
    // and the server's ended break is taken.
    const resumedElsewhere = merge(stored, [shift('paused', running(10, [20, 30]))]);
    expect(resumedElsewhere[0].staffersAndShifts[1].tracker?.state).toBe('played');
  });
});
