/*
 * Pins the time functions to known instants: writing and reading by pattern, ISO texts, steps of
 * days and months, and spans in words or figures. Times are in seconds, spans in milliseconds.
 * Expected instants are given in UTC and mostly read in Toronto, where the clocks went ahead on
 * March 9th and back on November 2nd, 2025.
 */
import { describe, expect, it } from 'vitest';
import {
  addDays,
  addMonths,
  DAY,
  endOfDay,
  formatSpan,
  formatIso,
  formatTime,
  HOUR,
  humanizeFromNow,
  humanizeSpan,
  parseIso,
  parseTime,
  startOfDay,
  timeAt,
  wholeDaysBetween,
  zoneNamed,
} from './time';
import { TORONTO } from '@testing/zones';

/**
 * `Date.parse` gives milliseconds. The texts passed in end in Z, so the device's zone plays no
 * part.
 */
const at = (iso: string): number => Date.parse(iso) / 1000;

describe('time', () => {
  // Hours 0 and 12 are both written as 12, and letters in brackets are copied as they are. The
  // last four rows pass a clock change within one second: 01:59:59 is followed by 03:00:00 in
  // March and by 01:00:00 in November.
  it.each([
    ['2025-01-05T14:00:00Z', 'dddd MMMM Do YYYY hh:mm A', 'Sunday January 5th 2025 09:00 AM'],
    ['2025-01-05T05:30:00Z', 'ddd, MMM DD h:mma', 'Sun, Jan 05 12:30am'],
    ['2025-01-05T17:00:00Z', 'MM/DD/YY HH:mm:ss hh:mm a', '01/05/25 12:00:00 12:00 pm'],
    ['2025-07-12T03:59:00Z', 'Do MMM, YYYY [at] H.m', '11th Jul, 2025 at 23.59'],
    ['2025-03-09T06:59:59Z', 'hh:mm:ss', '01:59:59'],
    ['2025-03-09T07:00:00Z', 'hh:mm:ss', '03:00:00'],
    ['2025-11-02T05:59:59Z', 'hh:mm:ss', '01:59:59'],
    ['2025-11-02T06:00:00Z', 'hh:mm:ss', '01:00:00'],
  ])('writes %s as %s', (iso, pattern, text) => {
    expect(formatTime(at(iso), pattern, TORONTO)).toBe(text);
  });

  it.each([
    ['America/Vancouver', -7],
    ['America/Edmonton', -6],
    ['America/Winnipeg', -5],
    ['America/Regina', -6],
    ['America/Toronto', -5],
  ])('knows that %s is %i hours from UTC in the winter of 2026, whatever the device has heard', (name, hours) => {
    // At noon UTC the zone's hour is simply 12 plus its offset. Zone data that still puts
    // Vancouver 8 hours behind in winter would give 4 here, not 5.
    expect(formatTime(at('2026-12-27T12:00:00Z'), 'H', zoneNamed(name)!)).toBe(String(12 + hours));
  });

  // Strict means that nothing is guessed: "3th" has the wrong ending, February 30th doesn't exist,
  // "7" doesn't fill `MM`, and text left over isn't ignored. A date without a time is midnight in
  // the zone, 04:00 UTC in July.
  it.each([
    ['July 3rd 2025', 'MMMM Do YYYY', '2025-07-03T04:00:00Z'],
    ['07/03/2025 09:05 pm', 'MM/DD/YYYY hh:mm A', '2025-07-04T01:05:00Z'],
    ['2025-07-03T09:05:07', 'YYYY-MM-DDTHH:mm:ss', '2025-07-03T13:05:07Z'],
    ['July 3th 2025', 'MMMM Do YYYY', null],
    ['02/30/2025', 'MM/DD/YYYY', null],
    ['7/3/2025', 'MM/DD/YYYY', null],
    ['07/03/2025 and more', 'MM/DD/YYYY', null],
    ['', 'MM/DD/YYYY', null],
  ])('reads "%s" by %s strictly', (text, pattern, iso) => {
    expect(parseTime(text, pattern, TORONTO)).toBe(iso && at(iso));
  });

  it('reads ISO texts, in the zone only when they name no offset', () => {
    expect(parseIso('2025-07-03T09:00:00.000Z', TORONTO)).toBe(at('2025-07-03T09:00:00Z'));
    expect(parseIso('2025-07-03T09:00:00-07:00', TORONTO)).toBe(at('2025-07-03T16:00:00Z'));
    // Without an offset 9:00 is Toronto's, four hours behind UTC in July.
    expect(parseIso('2025-07-03T09:00', TORONTO)).toBe(at('2025-07-03T13:00:00Z'));
    expect(parseIso('2025-07-03', TORONTO)).toBe(at('2025-07-03T04:00:00Z'));
    expect(parseIso('soon', TORONTO)).toBeNull();
  });

  it('keeps the clock reading over days of 23 and 25 hours', () => {
    const spring = at('2025-03-08T14:00:00Z');
    const autumn = at('2025-11-01T13:00:00Z');
    expect(addDays(spring, 1, TORONTO) - spring).toBe(23 * HOUR);
    expect(addDays(autumn, 1, TORONTO) - autumn).toBe(25 * HOUR);
    // The end of a day is its last second, so one more is needed for the full length.
    expect(endOfDay(at('2025-11-02T12:00:00Z'), TORONTO) + 1 - startOfDay(at('2025-11-02T12:00:00Z'), TORONTO)).toBe(
      25 * HOUR,
    );
    expect(wholeDaysBetween(spring, addDays(spring, 1, TORONTO), TORONTO)).toBe(1);
    // These 22 hours lead from 9:00 only to 8:00 the next day, as the night lost an hour: not yet
    // a whole day.
    expect(wholeDaysBetween(spring, spring + DAY - 2 * HOUR, TORONTO)).toBe(0);
    // February has no 31st, so the day falls back to the month's last.
    expect(formatTime(addMonths(at('2025-01-31T14:00:00Z'), 1, TORONTO), 'MMM D HH:mm', TORONTO)).toBe('Feb 28 09:00');
  });

  // 2:30 on March 9th is skipped and is taken with the offset before the change, as 07:30 UTC.
  // 1:30 on November 2nd comes twice, and the first one counts. Fields beyond their range carry
  // over: December 32nd at hour 24 is midnight at the start of January 2nd.
  it('finds the time of readings that a clock change skips or repeats', () => {
    expect(timeAt({ year: 2025, month: 3, day: 9, hour: 2, minute: 30 }, TORONTO)).toBe(at('2025-03-09T07:30:00Z'));
    expect(timeAt({ year: 2025, month: 11, day: 2, hour: 1, minute: 30 }, TORONTO)).toBe(at('2025-11-02T05:30:00Z'));
    expect(timeAt({ year: 2025, month: 11, day: 2, hour: 2 }, TORONTO)).toBe(at('2025-11-02T07:00:00Z'));
    expect(timeAt({ year: 2024, month: 12, day: 32, hour: 24 }, TORONTO)).toBe(at('2025-01-02T05:00:00Z'));
  });

  // Amounts are rounded, not cut: 100 seconds are 1.67 minutes and so "2 minutes", and 23 hours
  // already make "a day".
  it.each([
    [44, 'a few seconds'],
    [45, 'a minute'],
    [100, '2 minutes'],
    [50 * 60, 'an hour'],
    [2 * HOUR, '2 hours'],
    [23 * HOUR, 'a day'],
    [25 * DAY, '25 days'],
    [26 * DAY, 'a month'],
    [92 * DAY, '3 months'],
    [330 * DAY, 'a year'],
    [800 * DAY, '2 years'],
  ])('calls %i seconds "%s"', (seconds, text) => {
    expect(humanizeSpan(seconds * 1000)).toBe(text);
    expect(humanizeFromNow(seconds * 1000)).toBe(`in ${text}`);
    expect(humanizeFromNow(-seconds * 1000)).toBe(`${text} ago`);
  });

  // 59 and a half minutes round to 60, which must carry over to "1:00" and not stay "0:60".
  it('writes lengths of more than a day in hours and rounds the last unit', () => {
    expect([5 * 60, 27.5 * HOUR, 0, HOUR - 30, -90 * 60].map((seconds) => formatSpan(seconds * 1000))).toEqual([
      '0:05',
      '27:30',
      '0:00',
      '1:00',
      '-1:30',
    ]);
    expect(formatSpan(3_661_400, 'hh:mm:ss')).toBe('01:01:01');
    expect(formatSpan(undefined, 'hh:mm')).toBe('00:00');
  });

  // The offset belongs to the time, not just to the zone: Toronto has -04:00 in mid-March, after
  // the change. Kolkata's shows that the minutes of an offset are kept.
  it('writes ISO texts with the offset of the zone at that time', () => {
    expect(formatIso(at('2025-03-14T13:00:00Z'), TORONTO)).toBe('2025-03-14T09:00:00-04:00');
    expect(formatIso(at('2025-01-14T13:00:00Z'), zoneNamed('Asia/Kolkata')!)).toBe('2025-01-14T18:30:00+05:30');
  });
});
