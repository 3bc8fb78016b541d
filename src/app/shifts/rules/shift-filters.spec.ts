/*
 * Checks the query strings made from filter switches, for the calendar and for the request lists.
 * The two word a switch that is off in opposite ways: the calendar sends `regular=false`, the
 * lists send `regular=true`.
 */
import { expect, it } from 'vitest';
import { applyCalendarFilters, applyShiftFilters, type CalendarShiftFilter } from './shift-filters';

const all = { recurring: true, regular: true, open: true, partial: true, filled: true, completed: true };

// A row names just what differs from `all`. In the last one open, partial and filled are off
// together, which adds nothing about them.
it.each<[CalendarShiftFilter, string | undefined]>([
  [{}, undefined],
  [{ ongoing: true, open: false }, '&ongoing=true'],
  [{ completed: false }, '&completed=false'],
  [{ recurring: false, regular: false }, '&recurring=false&regular=false'],
  [{ partial: false }, '&partial=-1'],
  [{ filled: false }, '&isFilled=false'],
  [{ partial: false, filled: false }, '&isFilled=false&partial=0'],
  [{ open: false, filled: false }, '&isFilled=false&partial=1'],
  [{ open: false }, '&partial=1'],
  [{ open: false, partial: false }, '&isFilled=true'],
  [{ open: false, partial: false, filled: false, regular: false }, '&regular=false'],
])('asks the calendar for %j by "%s"', (switches, query) => {
  expect(applyCalendarFilters({ ...all, ...switches })).toBe(query);
});

it('names the switches that are off to the request lists', () => {
  expect(applyShiftFilters({ regular: false, recurring: true })).toBe('&regular=true');
  // An undefined switch doesn't count as off.
  expect(applyShiftFilters({ regular: true, recurring: undefined })).toBe('');
});
