import { describe, expect, it } from 'vitest';
import type { Shift, ShiftAssignment, ShiftTracker } from '@app/records/shifts/shift';
import { mergeServerShifts } from './merged-shifts';

const shift = (_id: string, own: Partial<ShiftAssignment> = {}, fields: object = {}) =>
  ({
    _id,
    entity: { _id: 'e1', name: 'Copper Kettle' },
    staffersAndShifts: [{ staffer: 'other' }, { staffer: 'me', state: 'accepted', ...own }],
    ...fields,
  }) as unknown as Shift;
const tracker = (start: number, fields: Partial<ShiftTracker> = {}): ShiftTracker => ({
  start,
  breaks: [],
  state: 'played',
  ...fields,
});
const merge = (stored: Shift[], server: Shift[]) => mergeServerShifts(stored, server, 'me');
const ownEntry = ({ staffersAndShifts }: Shift) => staffersAndShifts[1];

describe('the shifts on the device after a look at the server', () => {
  it('lose what the server dropped, but never hours that it has not got', () => {
    const stored = [
      shift('dropped'),
      shift('kept'),
      shift('clocked here', { tracker: tracker(100) }),
      shift('ended here', { tracker: tracker(100, { _id: 't1', end: 200 }) }),
    ];
    const merged = merge(stored, [shift('new'), shift('kept')]);
    expect(merged.map(({ _id }) => _id)).toEqual(['kept', 'clocked here', 'ended here', 'new']);
    expect(merged[1]).toBe(stored[2]);
  });

  it("take over the business's changes and keep the rest", () => {
    const broadcast = { isTrue: true, vacancies: 1 };
    const local = shift('a', {}, { rate: 20, shiftEndTime: 10, isABroadcastRequest: broadcast, skill: 'bartender' });
    const changes = { rate: 22, shiftEndTime: 12, isABroadcastRequest: { isTrue: true, vacancies: 3 } };
    const server = shift('a', {}, { ...changes, entity: { _id: 'e1', switchOffLocationTracking: true } });
    const [merged] = merge([local], [server]);
    expect(merged).toMatchObject({ ...changes, skill: 'bartender' });
    expect(merged.entity).toMatchObject({ name: 'Copper Kettle', switchOffLocationTracking: true });
  });

  it.each([
    ['the business clocked the worker in', {}, { tracker: tracker(50, { _id: 't' }) }, { start: 50, _id: 't' }],
    [
      'the server knows an earlier start',
      { tracker: tracker(90) },
      { tracker: tracker(80, { _id: 't' }) },
      { start: 80, _id: 't' },
    ],
    [
      'the device knows an earlier start',
      { tracker: tracker(70) },
      { tracker: tracker(80, { _id: 't' }) },
      { start: 70 },
    ],
  ])('count the earlier clock-in: %s', (_case, local, server, expected) => {
    const [merged] = merge([shift('a', local)], [shift('a', server)]);
    expect(ownEntry(merged).tracker).toMatchObject(expected);
  });

  it.each([
    [true, false],
    [false, true],
  ])('are confirmed once either side says so (device %s, server %s)', (local, server) => {
    const [merged] = merge([shift('a', { isConfirmedShift: local })], [shift('a', { isConfirmedShift: server })]);
    expect(ownEntry(merged).isConfirmedShift).toBe(true);
  });
});
