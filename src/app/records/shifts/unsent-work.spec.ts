/*
 * Checks that hours known only to the device outlast a sign-out: they are filed under the worker's
 * id, then laid over a newly fetched list of shifts. The fixtures in `stored` cover both what must
 * be kept and what must be left out.
 */
import { describe, expect, it } from 'vitest';
import type { Shift, ShiftTracker, UnsentChanges } from './shift';
import { restoreUnsentWork, setUnsentWorkAside } from './unsent-work';

const worker = { _id: 'w1' };
/**
 * A tracker without an `_id` gets an `unsent` start, as if begun on the device; otherwise `unsent`
 * stays undefined, which counts as nothing to keep.
 */
const shift = (_id: string, tracker?: Partial<ShiftTracker>, staffer: string | { _id: string } = worker._id) =>
  ({
    _id,
    staffersAndShifts: [{ staffer, tracker, unsent: tracker && !tracker._id ? { start: tracker.start } : undefined }],
  }) as unknown as Shift;
const changed = (_id: string, tracker: Partial<ShiftTracker>, unsent: UnsentChanges) =>
  ({ _id, staffersAndShifts: [{ staffer: worker._id, tracker, unsent }] }) as unknown as Shift;

describe('hours that the server has not got', () => {
  const stored = [
    shift('not started'),
    shift('started at the server', { _id: 't1', start: 100, breaks: [] }),
    shift('started here', { start: 100, breaks: [] }),
    changed('ended here', { _id: 't2', start: 100, end: 200, breaks: [] }, { end: { end: 200 } }),
    shift('break and end sent', { _id: 't4', start: 100, end: 200, breaks: [{ start: 120, end: 130 }] }),
    shift('with the whole record', { start: 100, breaks: [] }, worker),
    changed('break taken', { _id: 't3', start: 100 }, { breaks: [{ start: 120, end: 0 }] }),
    { _id: 'wanted to go', staffersAndShifts: [{ staffer: worker._id, wishToGo: { at: 200 } }] } as unknown as Shift,
    shift("a colleague's", { start: 100 }, 'w2'),
  ];
  // In the order of `stored`, since filtering keeps it. The last has no `unsent` at all and is
  // kept for its `wishToGo` alone.
  const unsent = ['started here', 'ended here', 'with the whole record', 'break taken', 'wanted to go'];

  it('are set aside for their worker alone and come back only to that worker', () => {
    const aside = setUnsentWorkAside({ other: [shift('x', { start: 1 }, 'other')] }, worker, stored);
    expect(aside['w1'].map(({ _id }) => _id)).toEqual(unsent);

    const server = [shift('new'), shift('ended here', { _id: 't2', start: 100 })];
    const { shifts, rest } = restoreUnsentWork(aside, 'w1', server);
    // The server's copy of "ended here" is dropped and all five set-aside shifts follow what
    // remains, so "new" comes first.
    expect(shifts.map(({ _id }) => _id)).toEqual(['new', ...unsent]);
    expect(shifts.find(({ _id }) => _id === 'ended here')?.staffersAndShifts?.[0].tracker?.end).toBe(200);
    expect(Object.keys(rest)).toEqual(['other']);
  });

  it('add to those that an earlier sign-out set aside', () => {
    const first = setUnsentWorkAside(null, worker, [shift('a', { start: 1 }), shift('b', { start: 1 })]);
    const second = setUnsentWorkAside(first, worker, [shift('b', { start: 1, end: 2 }), shift('c', { start: 1 })]);
    // The later `b` replaces the earlier one, while `a` survives although the second sign-out
    // didn't list it.
    expect(second['w1']).toEqual([
      shift('a', { start: 1 }),
      shift('b', { start: 1, end: 2 }),
      shift('c', { start: 1 }),
    ]);
  });

  it('leave nothing behind when there are none', () => {
    expect(setUnsentWorkAside(null, worker, [stored[0]])).toEqual({});
    // Without a user there is no id to file the hours under, so even unsent ones are passed over.
    expect(setUnsentWorkAside(null, null, stored)).toEqual({});
  });
});
