/*
 * Checks how the dates and times of a card change together, in Toronto's zone, where clocks change
 * on 03/14/2027 and 11/07/2027. The first tests cover the lists to choose from and the rule that
 * picks a break. The later ones pass a test card to the functions that return card changes, and
 * compare those changes with times built by `timeOption`. An expected time holds its moment as
 * well as its text, so a shift that lands on the wrong day fails even when its clock reading is
 * right.
 */
import { describe, expect, it } from 'vitest';
import type { BroadcastCardState, CardChanges } from '../../broadcast-card-state';
import { dayTiming, testCard, timeOption } from '@testing/cards';
import { getDates, monthAfter } from './month-days';
import * as dates from './shift-dates';
import { defaultTimes, populateEndTimeList, endTimesOf, setUnpaidBreakDropdown } from './shift-times';
import { TORONTO } from '@testing/zones';

/**
 * Shortest first: the last rule that fits wins, so the order is part of the meaning.
 */
const breaks = [
  { shiftTimeInMinutes: 300, breakTime: '30 minutes' },
  { shiftTimeInMinutes: 600, breakTime: '1 hour' },
];
const rules = { zone: TORONTO, breaks };
/**
 * Two dates with one between them, so that a date can join before, between or after them.
 */
const several: Partial<BroadcastCardState> = {
  eventType: 'multiple',
  selectedMultipleDates: ['03/10/2027', '03/12/2027'],
};
/**
 * Ends on the day after its start, which is the case that moving to another date can break.
 */
const night = {
  singleDayStartTime: timeOption('03/10/2027 10:00 PM'),
  singleDayEndTime: timeOption('03/11/2027 06:00 AM'),
};
const common = (card: CardChanges) => [card.singleDayStartTime, card.singleDayEndTime];
/**
 * Leaves out the lists of options, so that a failing comparison shows just the date, the times and
 * the break.
 */
const rows = (changes: CardChanges) =>
  changes.multipleTimingsValues?.map(({ date, startTime, endTime, unpaidBreak }) => [
    date,
    startTime,
    endTime,
    unpaidBreak,
  ]);

describe('times to choose from', () => {
  // Each case has the start, the first end offered and the last. On 03/14/2027 a quarter of an
  // hour after 1:45 AM is 3:00 AM, and the last case runs into the day on which clocks go back.
  it.each([
    ['03/10/2027 07:00 AM', '03/10/2027 07:15 AM', '03/11/2027 11:00 AM'],
    ['03/10/2027 11:45 PM', '03/11/2027 12:00 AM', '03/12/2027 11:00 AM'],
    // Clocks go forward from 2:00 to 3:00.
    ['03/14/2027 01:45 AM', '03/14/2027 03:00 AM', '03/15/2027 11:00 AM'],
    ['11/06/2027 11:30 PM', '11/06/2027 11:45 PM', '11/07/2027 11:00 AM'],
  ])('a shift from %s may end from %s to %s', (start, first, last) => {
    const times = populateEndTimeList(timeOption(start).value, TORONTO);
    expect([times[0], times.at(-1)]).toEqual([timeOption(first), timeOption(last)]);
    // The entry without a value is the line between the two days, and there has to be exactly one.
    expect(times.filter(({ value }) => value === undefined)).toEqual([{ formatted: 'Next Day' }]);
  });

  // An ordinary day and both days of a clock change: 7:00 AM has to be the reading on the clock,
  // not seven hours after midnight.
  it.each(['03/10/2027', '03/14/2027', '11/07/2027'])('start with 7 to 3 on %s', (date) => {
    expect(common(defaultTimes(date, TORONTO))).toEqual([
      timeOption(`${date} 07:00 AM`),
      timeOption(`${date} 03:00 PM`),
    ]);
    // 96 quarters of the date, 45 from midnight to 11:00 AM of the next day and the line between
    // them make 142. The days of a clock change have to give the same count.
    expect(endTimesOf(date, TORONTO)).toHaveLength(142);
  });

  it('offers the days from today on', () => {
    // Late in the evening, because today has to stay open until it is over.
    const now = timeOption('12/10/2027 11:30 PM').value;
    expect(getDates(monthAfter(now, 0, TORONTO), now, TORONTO).filter((day) => !day.isDisabled)[0].date).toBe(
      '12/10/2027',
    );
    // Two months on from December crosses into a leap year, hence 29 days. None of them lies
    // before today, so the first is enabled.
    const february = getDates(monthAfter(now, 2, TORONTO), now, TORONTO);
    expect([february.length, february[28].date, february[0].isDisabled]).toEqual([29, '02/29/2028', false]);
  });
});

// 7 to 11 is 240 minutes, too short for either rule; 7 to 12 is exactly 300, which is enough. 7 to
// 5 is 600 and fits both rules, so reversing them changes the answer to 30 minutes.
it.each([
  ['11:00 AM', breaks, ''],
  ['12:00 PM', breaks, '30 minutes'],
  ['05:00 PM', breaks, '1 hour'],
  ['05:00 PM', breaks.toReversed(), '30 minutes'],
  ['05:00 PM', [], ''],
])('a shift from 7 to %s has the break of the last rule it is long enough for', (end, order, expected) => {
  const [start, stop] = [timeOption('03/10/2027 07:00 AM'), timeOption(`03/10/2027 ${end}`)];
  // The end comes before the start in this call.
  expect(setUnpaidBreakDropdown(stop, start, order)).toBe(expected);
});

describe('the dates of a card', () => {
  it('take the clock times along, over a clock change too', () => {
    // The test card's shift is 5:00 PM to 11:30 PM, and the clocks go forward between its date and
    // this one. Adding whole days of 24 hours would give 6:00 PM.
    const changes = dates.withPressedDate(testCard(), '03/15/2027', rules);
    expect(changes.selectedSingleDate).toBe('03/15/2027');
    expect(common(changes)).toEqual([timeOption('03/15/2027 05:00 PM'), timeOption('03/15/2027 11:30 PM')]);
    // An end after midnight has to be picked again.
    const moved = dates.withPressedDate(testCard(night), '03/15/2027', rules);
    expect(common(moved)).toEqual([timeOption('03/15/2027 10:00 PM'), timeOption('03/15/2027 06:00 AM')]);
    // Clocks show no 2:30 on that day.
    const early = testCard({ singleDayStartTime: timeOption('03/10/2027 02:30 AM') });
    const skipped = dates.withPressedDate(early, '03/14/2027', rules);
    expect(common(skipped)).toEqual([timeOption('03/14/2027 03:30 AM'), timeOption('03/14/2027 11:30 PM')]);
  });

  it('come in order, over the end of a year too, and go when pressed again', () => {
    const december = { ...several, selectedMultipleDates: ['12/30/2027'] };
    // As plain text 01/02/2028 would sort before 12/30/2027.
    const more = dates.withPressedDate(testCard(december), '01/02/2028', rules);
    expect(more.selectedMultipleDates).toEqual(['12/30/2027', '01/02/2028']);
    // The new date comes first, so the common times move to it.
    const earlier = dates.withPressedDate(testCard({ ...several, ...night }), '03/09/2027', rules);
    expect(earlier.singleDayStartTime).toEqual(timeOption('03/09/2027 10:00 PM'));
    // Without a date left there is nothing to move the times to, so the changes hold none.
    const none = dates.withPressedDate(testCard({ ...december, setDifferentTime: true }), '12/30/2027', rules);
    expect(none).toEqual({ selectedMultipleDates: [], setDifferentTime: false });
  });

  it('leave a night shift alone when another date joins', () => {
    // The first date stays 03/10, so the times aren't moved and the end keeps lying on 03/11.
    expect(common(dates.withPressedDate(testCard({ ...several, ...night }), '03/20/2027', rules))).toEqual(
      common(night),
    );
  });

  it('bring the times back to the single date when the card goes back to one day', () => {
    // The single date differs from both of the several, which shows which one the times follow.
    const chosen = testCard({ ...several, selectedSingleDate: '03/08/2027', setDifferentTime: true });
    const changes = dates.withDayType(chosen, 'single', TORONTO);
    expect(changes).toMatchObject({ eventType: 'single', setDifferentTime: false, selectedMultipleDates: [] });
    expect(common(changes)).toEqual([timeOption('03/08/2027 05:00 PM'), timeOption('03/08/2027 11:30 PM')]);
  });
});

it('keep a chosen break at other times where no rule gives one, but not one that a rule gave', () => {
  const noRules = { ...rules, breaks: [] };
  // No rule gives 45 minutes, so it counts as the business's own choice.
  const card = testCard({ ...several, unpaidBreak: '45 minutes' });
  const later = timeOption('03/10/2027 06:00 PM');
  expect(dates.withStart(card, later, noRules).unpaidBreak).toBe('45 minutes');
  expect(rows(dates.setDifferentTimings(card, noRules))?.map((row) => row[3])).toEqual(['45 minutes', '45 minutes']);
  // The 30 minutes match what the rules give for the card's 390 minutes. At the new start the
  // shift is a quarter of an hour long, and the break goes.
  expect(dates.withStart(testCard({ unpaidBreak: '30 minutes' }), later, rules).unpaidBreak).toBe('');
  // One date has a row already and the other gets a new one; the break chosen for all has to reach
  // both.
  const again = testCard({
    ...several,
    unpaidBreak: '1 hour',
    multipleTimingsValues: [dayTiming('03/10/2027 06:00 PM', '03/10/2027 08:00 PM')],
  });
  expect(rows(dates.setDifferentTimings(again, noRules))?.map((row) => row[3])).toEqual(['1 hour', '1 hour']);
});

describe('own times for each date', () => {
  it('start as the common ones, through the night too', () => {
    expect(rows(dates.setDifferentTimings(testCard(several), rules))).toEqual([
      ['03/10/2027', timeOption('03/10/2027 05:00 PM'), timeOption('03/10/2027 11:30 PM'), '30 minutes'],
      ['03/12/2027', timeOption('03/12/2027 05:00 PM'), timeOption('03/12/2027 11:30 PM'), '30 minutes'],
    ]);
    expect(rows(dates.setDifferentTimings(testCard({ ...several, ...night }), rules))?.[1]).toEqual([
      '03/12/2027',
      timeOption('03/12/2027 10:00 PM'),
      timeOption('03/13/2027 06:00 AM'),
      '30 minutes',
    ]);
    // The night after 03/13 is the one in which clocks skip 2:30, so that row has to end at 3:30.
    const late = { ...night, singleDayEndTime: timeOption('03/11/2027 02:30 AM') };
    const weekend = { ...several, selectedMultipleDates: ['03/10/2027', '03/13/2027'] };
    expect(rows(dates.setDifferentTimings(testCard({ ...weekend, ...late }), rules))?.[1][2]).toEqual(
      timeOption('03/14/2027 03:30 AM'),
    );
  });

  it('stay when dates come and go; every break follows the rule again', () => {
    // Eleven hours, long enough for the rule of 600 minutes.
    const kept = dayTiming('03/12/2027 06:00 AM', '03/12/2027 05:00 PM');
    const card = testCard({ ...several, setDifferentTime: true, multipleTimingsValues: [kept] });
    expect(rows(dates.withPressedDate(card, '03/09/2027', rules))).toEqual([
      ['03/09/2027', timeOption('03/09/2027 05:00 PM'), timeOption('03/09/2027 11:30 PM'), '30 minutes'],
      ['03/10/2027', timeOption('03/10/2027 05:00 PM'), timeOption('03/10/2027 11:30 PM'), '30 minutes'],
      ['03/12/2027', kept.startTime, kept.endTime, '1 hour'],
    ]);
    // Pressing a chosen date removes its row along with it.
    expect(rows(dates.withPressedDate(card, '03/10/2027', rules))).toHaveLength(1);
  });

  it('keep the common times, which are posted unseen, in order when an earlier night joins', () => {
    const card = testCard({ ...several, ...night, setDifferentTime: true });
    // The end has to move to the night after the new first date, not to the morning before the
    // start.
    expect(common(dates.withPressedDate(card, '03/08/2027', rules))).toEqual([
      timeOption('03/08/2027 10:00 PM'),
      timeOption('03/09/2027 06:00 AM'),
    ]);
  });

  it('end a quarter of an hour after a new start', () => {
    // The hour is what the rule gives for these eleven hours, so it must not survive the cut to 15
    // minutes.
    const row = dayTiming('03/12/2027 06:00 AM', '03/12/2027 05:00 PM', '1 hour');
    const changed = dates.timingWithStart(row, timeOption('03/12/2027 11:45 PM'), rules);
    expect(changed).toMatchObject({ endTime: timeOption('03/13/2027 12:00 AM'), unpaidBreak: '' });
    // Compared by identity: the end has to be an entry of the rebuilt list itself.
    expect(changed.endTimeValues).toContain(changed.endTime);
  });
});
