/*
 * Checks how groups of shifts are unfolded by day, described in words, traced to their template
 * and prepared for the business's lists, and how the local job search matches names. Small
 * builders fill in only the fields a test needs and cast the rest. All starts are Vancouver times
 * in 2025, since the day a shift is filed under depends on its zone.
 */
import { describe, expect, it } from 'vitest';
import { timeAt } from '@app/core/time/time';
import { JobSearchService } from '../applying/job-search-service';
import {
  convertDaysToShortFormat,
  formatIndividualShiftProperties,
  formatShiftInterval,
  groupJobsByDate,
  shiftInformation,
  templateOf,
  unitNumberByShift,
} from './recurring-shifts';
import { shiftOf } from '@testing/shifts';
import { VANCOUVER } from '@testing/zones';
import type { Shift, ShiftRequestItem } from '@app/records/shifts/shift';

const zone: string = VANCOUVER;
const start = (day: number, hour: number, month = 1): number => timeAt({ year: 2025, month, day, hour }, VANCOUVER);
/**
 * The given fields are spread last, so a test can turn the single shift into a group.
 */
const shift = (fields: Partial<Shift>): Shift =>
  ({ timeZone: zone, recurringShift: { isTrue: false }, ...fields }) as Shift;
const weekly = { intervalType: 'Weekly', interval: '2' } as const;

describe('recurring shifts', () => {
  // Job "b" comes first in the input but starts on February 1, so its day must move behind January
  // 9. The jobs have no skill of their own and must show the group's "host".
  it('files every shift under its own day, in the order of the days', () => {
    const group = shift({
      _id: 'group',
      skill: 'host',
      recurringShift: { isTrue: true },
      shiftStartTime: start(9, 9),
      jobs: [
        { _id: 'b', shiftStartTime: start(1, 23, 2), timeZone: zone } as Shift,
        { _id: 'a', shiftStartTime: start(9, 23), timeZone: zone } as Shift,
      ],
    });
    const single = shift({ _id: 'c', skill: 'busser', shiftStartTime: start(9, 1) });
    const days = Object.entries(groupJobsByDate([group, single]));
    expect(days.map(([day, shifts]) => [day, ...shifts.map(({ _id, skill }) => `${_id} ${skill}`)])).toEqual([
      ['9 January 2025', 'a host', 'c busser'],
      ['1 February 2025', 'b host'],
    ]);
  });

  it('describes intervals, days and renewals', () => {
    // The blank at the end belongs to the result.
    expect(formatShiftInterval(weekly)).toBe('Every 2nd week ');
    expect(formatShiftInterval({ intervalType: 'Daily', interval: 3 })).toBe('Daily');
    const days = ['Monday', 'Wednesday', 'Friday'];
    expect([undefined, days.slice(0, 1), days.slice(0, 2), days].map(convertDaysToShortFormat)).toEqual([
      undefined,
      'Mondays',
      'Mon & Wed',
      'Mon, Wed & Fri',
    ]);
    const jobs = [shift({}), shift({}), shift({})];
    const item = { jobs, recurrentShiftTemplateId: weekly } as unknown as ShiftRequestItem;
    // With a weekly template all three jobs are counted; without one the count is one less, 3 - 1
    // = 2.
    expect(shiftInformation(item)).toMatch(/^2 Weeks, 3 days before it ends/u);
    expect(shiftInformation({ jobs })).toMatch(/^2 days before it ends/u);
  });

  // The template may be a plain record or sit in a list, under any of three fields. An empty list
  // must not end the search, and a null template must come out as undefined.
  it.each<[string, object, object | undefined]>([
    ["a business's list", { groupShift: { recurrentShiftTemplateId: [weekly] } }, weekly],
    ["a worker's list", { groupShift: { recurrentShiftTemplateId: weekly } }, weekly],
    [
      'beside an empty list',
      { groupShift: { recurrentShiftTemplateId: [] }, recurrentShiftTemplate: [weekly] },
      weekly,
    ],
    ['the record of the group', { groupJobId: { _id: 'g', recurrentShiftTemplateId: weekly } }, weekly],
    ['a group made without one', { groupJobId: { _id: 'g', recurrentShiftTemplateId: null } }, undefined],
  ])('looks for the template: %s', (_case, fields, template) => {
    // Uses toBe, so the very same template object is expected, not a copy.
    expect(templateOf({ recurringShift: { isTrue: true, ...fields } })).toBe(template);
  });

  it('prepares list items without touching them', () => {
    const item = {
      isOngoingShift: true,
      jobs: [shift({ _id: '1' }), shift({ _id: '2', unitNumber: '4B' })],
      recurringShift: { isTrue: true, groupShift: { recurrentShiftTemplateId: [weekly] } },
    } as unknown as ShiftRequestItem;
    const [listed, plain] = formatIndividualShiftProperties([item, shift({}) as unknown as ShiftRequestItem]);
    // Only the first job takes over the ongoing flag of its item, and a missing unit number
    // becomes an empty text.
    expect(listed.jobs?.map((job) => [job.unitNumber, job.isOngoingShift])).toEqual([
      ['', true],
      ['4B', false],
    ]);
    // An item without a template gets null here, although templateOf itself gives undefined.
    expect([listed.recurrentShiftTemplateId, plain.recurrentShiftTemplateId]).toEqual([weekly, null]);
    // The added unitNumber must land on a copy of the job, not on the input.
    expect(item.jobs?.[0]).not.toHaveProperty('unitNumber');
    // For a group the first job that has a number supplies it, here the second one.
    expect([unitNumberByShift(item), unitNumberByShift(shift({}))]).toEqual(['4B', '']);
  });
});

it('searches business names literally and in any case', () => {
  const results = ['The Inn (North)', 'Café'].map((name) => shiftOf({ entity: { name } }));
  const found = (text: string) =>
    new JobSearchService().doLocalSearch({ results }, text).map(({ entity }) => entity.name);
  // An open bracket must be matched as text and not break the search, and ".*" finds nothing
  // because no name contains those characters.
  expect([found('inn ('), found('CAFÉ'), found('.*')]).toEqual([['The Inn (North)'], ['Café'], []]);
  // Results that are still undefined count as an empty list.
  expect(new JobSearchService().doLocalSearch(undefined, 'x')).toEqual([]);
});
