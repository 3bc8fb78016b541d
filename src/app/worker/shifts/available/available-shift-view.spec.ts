/*
 * Checks what a worker reads on an available shift, and which bulletins concern a job. Shifts are
 * built from clock times in Vancouver and passed through `viewOf`, so the expected texts hold
 * whatever zone the tests run in. The bulletins are tested apart from that, with plain objects
 * given to `filterOutJobBulletins`.
 */
import { describe, expect, it } from 'vitest';
import type { Bulletin } from '@app/records/users/user-record';
import type { Shift } from '@app/records/shifts/shift';
import type { OfferedShift } from '@app/records/requests/shift-requests';
import { timeAt } from '@app/core/time/time';
import { viewOf } from './available-shift-view';
import { filterOutJobBulletins } from '../details/shift-bulletins';
import { shiftOf } from '@testing/shifts';
import { VANCOUVER } from '@testing/zones';

const at = (day: number, hour: number, minute = 0) => timeAt({ year: 2027, month: 11, day, hour, minute }, VANCOUVER);

const shift = (start: number, end: number, fields: Partial<Shift> = {}): OfferedShift =>
  shiftOf({
    _id: 's',
    shiftStartTime: start,
    shiftEndTime: end,
    timeZone: VANCOUVER,
    rate: 20,
    entity: { _id: 'e', name: 'Inn' },
    recurringShift: { isTrue: false },
    ...fields,
  });

const worker = { _id: 'w', address: { street: '', latitude: 0, longitude: 0 } };
/**
 * The clocks go back in the night between these two evenings, so they start 25 hours apart
 * although both clocks say 6 pm. `similarTimings` must still be true for the group.
 */
const evenings = [6, 7].map((day) => shift(at(day, 18), at(day, 23, 30)));

describe('an available shift', () => {
  it.each([
    ['over midnight', shift(at(3, 22), at(4, 5, 30)), 'Nov 03, 2027', '10:00 pm', '05:30 am'],
    ['over the night in which the clocks go back', shift(at(6, 23), at(7, 7)), 'Nov 06, 2027', '11:00 pm', '7:00 am'],
    [
      'in a group over that night',
      shift(at(6, 18), at(6, 23, 30), { recurringShift: { isTrue: true }, jobs: evenings }),
      'Nov 06, 2027',
      '6:00 pm',
      '11:30 pm',
    ],
  ])('%s shows the clocks where it is', (_case, item, startDate, startTime, endTime) => {
    const shown = { startDate, startTime, endTime, similarTimings: true };
    expect(viewOf(item, undefined, at(1, 0))).toMatchObject(shown);
  });

  // A shift in several places has no single distance, so it stays undefined, and "No break" is cut
  // to "No". In the other row the shift lies one degree of longitude from the worker on the
  // equator, about 111 kilometres.
  it.each([
    [{ isMultiAddressShift: true, break: { unpaid: 'No break' } }, undefined, 'No'],
    [
      { companyAddress: { street: '', latitude: 0, longitude: 1 }, break: { unpaid: '30 minutes' } },
      '111.23',
      '30 minutes',
    ],
  ])('shows %o without nonsense', (fields, distance, unpaidBreak) => {
    expect(viewOf(shift(at(3, 9), at(3, 17), fields), worker, at(1, 0))).toMatchObject({ distance, unpaidBreak });
  });
});

// A list that is missing or empty sets no condition, and one that is filled must match. Both
// conditions hold together: host with bar fails on the sub-skill, cook with wine on the skill. One
// common sub-skill is enough, as wine is in "wine, bar".
it.each([
  [{ skills: ['host'], subSkills: ['wine'] }, true],
  [{ skills: ['host'], subSkills: ['bar'] }, false],
  [{ skills: ['cook'], subSkills: ['wine'] }, false],
  [{ skills: ['host'] }, true],
  [{ skills: ['cook'], subSkills: [] }, false],
  [{ subSkills: ['wine', 'bar'] }, true],
  [{ subSkills: ['bar'] }, false],
  [{ skills: [] }, true],
])('a bulletin for %o concerns a host who needs wine: %s', (targets, isShown) => {
  const bulletins = [{ _id: 'b', name: '', type: 'pdf', ...targets }] as Bulletin[];
  const found = filterOutJobBulletins({
    entity: { _id: 'e', name: '', bulletins },
    skill: 'host',
    subSkills: ['wine'],
  });
  expect(found).toHaveLength(isShown ? 1 : 0);
});
