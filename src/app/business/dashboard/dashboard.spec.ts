/*
 * Checks the calculations behind the dashboard: analytics figures, calendar events, popup
 * positions, ratings and export rows. Most cases call plain functions; the picture row alone is
 * rendered as a component. Small helpers build workers and shifts, with times given as hours from
 * one fixed noon, so that expected values can be worked out by hand.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { HOUR, parseIso } from '@app/core/time/time';
import type { ClientShiftsSummary } from '@app/records/app-settings';
import type { Shift, ShiftRequestItem } from '@app/records/shifts/shift';
import { sheetOf } from './export/excel-service';
import { description, exportRow, stafferShifts, summaryEvents, workerEvents } from './export/staffer-shift-events';
import { analyticsCards } from './home/analytics-cards';
import { makeSeparateJobObjectsForEachStaffer } from './ratings/rating-entries';
import { calendarEvents, namesLine } from './upcoming/calendar-events';
import { ContractorImageCardComponent } from './upcoming/contractor-image-card-component';
import { popupPlace } from './upcoming/popup-place';
import { shiftOf } from '@testing/shifts';
import { TORONTO } from '@testing/zones';

const NOON = parseIso('2025-03-05T12:00', TORONTO)!;
/**
 * The names are nine single letters, so a count above nine would give workers without a first
 * name.
 */
const workers = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ _id: `${index}`, firstName: 'ABCDEFGHI'[index], profileUrl: null }));
/**
 * The id repeats the two offsets, which lets a test name the shift it expects, as in '3-4'. Extra
 * fields are spread last and may replace the defaults, such as the skill.
 */
const shift = (from: number, to: number, more: object = {}) =>
  shiftOf({
    _id: `${from}-${to}`,
    skill: 'chef',
    rate: 50,
    shiftStartTime: NOON + from * HOUR,
    shiftEndTime: NOON + to * HOUR,
    ...more,
  }) as Shift & ShiftRequestItem;
const worked = (staffer: object | null, state = 'complete') => ({ staffersAndShifts: [{ state, staffer }] });

it('adds up the four named counts, and reads missing periods as 0', () => {
  // The second card is skipped by the gap in the pattern.
  const [open, , completed, total] = analyticsCards({
    upcomingShiftsSummary: [{ openRequestWithApplicants: 1 }, { openRequestWithApplicants: 2 }],
    completedShiftsSummary: [{ _id: 'x', totalOpenVacancies: 2, totalCompletedShifts: 4, totalMinutesWorked: 90 }],
  } as unknown as ClientShiftsSummary);
  // The open count of 3 is the sum of 1 and 2 from the two periods given.
  expect([open.totalShifts, completed.totalShifts, total.totalShifts]).toEqual([3, 4, 6]);
  expect(open.analyticsData[0].subAnalytics).toEqual([
    { text: '1 Scheduled for today, 2 tomorrow, 0 this week, and 0 this month.' },
  ]);
  // 90 minutes are shown as hours with two decimals.
  expect(completed.analyticsData[0].text).toBe('1.50 Hours worked');
});

// Seven names still fit; from the eighth on, the rest is given as a number.
it.each([
  [1, 'A'],
  [3, 'A,B & C'],
  [7, 'A,B,C,D,E,F,G'],
  [8, 'A,B,C,D,E,F,G and 1 more'],
])('names %i workers as "%s"', (count, line) => {
  expect(namesLine(workers(count))).toBe(line);
});

// A filled shift shows seven circles and counts the others: 9 workers give '+2', and exactly 7
// still give '+0'.
it.each([
  ['open', 2, 1, '', false],
  ['partial', 3, 4, '', false],
  ['partial', 3, 1, '', true],
  ['filled', 7, 7, '+0', false],
  ['filled', 9, 7, '+2', false],
  ['completed', 0, 0, '', false],
])(
  'the picture row of a shift that is %s with %i workers has %i circles and "%s", with pictures alone: %s',
  async (status, count, circles, text, onlyPictures) => {
    const row = TestBed.createComponent(ContractorImageCardComponent);
    row.componentRef.setInput('jobStatus', status);
    row.componentRef.setInput('contractorInfo', workers(count));
    row.componentRef.setInput('onlyPictures', onlyPictures);
    // The inputs reach the DOM only once the component has rendered, so the query has to wait.
    await row.whenStable();
    const element = row.nativeElement as HTMLElement;
    expect([element.querySelectorAll('.circle').length, element.textContent]).toEqual([circles, text]);
  },
);

it.each([
  ['month', [3, 3, 3, 1], '2:00am'],
  ['week', [2, 2, 1, 1], ''],
  ['day', [1, 1, 1, 1], '2:00am'],
] as const)(
  'counts the events that share a slot in the %s, and tells a night from its morning',
  (view, counts, until) => {
    // Two shifts run from noon to 4 pm and one from 10 pm to 2 am. The night shift becomes two
    // events, hence four counts. In the month, the three events of 5 March share a slot and the
    // morning of 6 March stands alone; in the week, only the two noon shifts share one.
    const events = calendarEvents([shift(0, 4), shift(0, 4), shift(10, 14)], view, NOON);
    expect(events.map(({ count }) => count)).toEqual(counts);
    expect(events.at(-1)?.until).toBe(until);
  },
);

it.each([
  ['below', { left: 300, top: 100 }, { left: 250, top: 148, direction: 'below' }],
  ['above', { left: 300, top: 500 }, { left: 250, top: 292, direction: 'above' }],
  ['at the right edge', { left: 700, top: 100 }, { left: 592 }],
  ['scrolled out', { left: -400, top: 100 }, { left: 8 }],
])('keeps the popup inside the calendar: %s', (_, event, place) => {
  // The event's centre is at 300 + 50, so a popup 200 wide begins at 250. Below, its top is 100 +
  // 40 + 8 = 148; above, 500 - 200 - 8 = 292. At the right edge it stops at 800 - 200 - 8 = 592,
  // and at the left at 8.
  const calendar = { left: 0, top: 0, width: 800, height: 600 };
  expect(popupPlace(calendar, { ...event, width: 100, height: 40 }, { width: 200, height: 200 })).toMatchObject(place);
});

// Ada's two chef shifts leave one entry, the later, and her host shift a second. The rejected
// assignment, the deactivated account and the missing staffer yield none.
it('asks for one rating for each worker and skill, by the latest completed shift', () => {
  const entries = makeSeparateJobObjectsForEachStaffer([
    shift(1, 2, worked({ _id: 'ada' })),
    shift(5, 6, worked({ _id: 'ada' })),
    shift(3, 4, { ...worked({ _id: 'ada' }), skill: 'host' }),
    shift(7, 8, worked({ _id: 'ada' }, 'rejected')),
    shift(7, 8, worked({ _id: 'ben', account: { deactivate: true } })),
    shift(7, 8, worked(null)),
  ]);
  expect(entries.map(({ jobId }) => jobId)).toEqual(['3-4', '5-6']);
});

it('shows a night shift on both days and exports it once, with a unit column only where there are units', () => {
  const ada = worked({ _id: 'ada', firstName: '=Ada', lastName: 'Brook' });
  // The offsets give a night shift from 10 pm to 2 am and one from 2 to 3 pm. The name starting
  // with an equals sign and the unit containing angle brackets test that the first passes
  // unchanged and the second is escaped in markup.
  const [night, inUnit] = stafferShifts({ day: [shift(10, 14, ada), shift(2, 3, { ...ada, unitNumber: '<b>4' })] });
  const columns = ['Date', 'Name', 'Start', 'End', 'Skill', 'Rate'];

  expect(workerEvents([night], 'upcoming').map(({ title }) => title)).toEqual([
    '=Ada Brook (chef)',
    '=Ada Brook (chef)',
  ]);
  expect(sheetOf([exportRow(night)])).toEqual([
    columns,
    ['2025-03-05', '=Ada Brook', '10:00pm', '02:00am', 'chef', 50],
  ]);
  // One row with a unit is enough to add the column; the row without one holds undefined there.
  expect(sheetOf([night, inUnit].map(exportRow)).map((row) => row[6])).toEqual(['UnitNumber', undefined, '<b>4']);
  expect(sheetOf([])).toEqual([]);
  expect(String(description(inUnit))).toBe(
    'chef @ $50.00/hr from  02:00 pm -  03:00 pm.<br> Unit Number: &#60;b&#62;4',
  );
});

it("sums up a day by its skills' initials", () => {
  const entries = ['registered nurse', 'chef'].map((skill) => ({
    date: '2025-03-05',
    skill,
    confirmed: 2,
    totalVacancies: 3,
  }));
  // Two skills on the same date share one event, with a line for each.
  expect(summaryEvents(entries).map(({ title }) => title)).toEqual(['Summary : \nRN 2/3 \nC 2/3 \n']);
});
