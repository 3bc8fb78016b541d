/*
 * Checks two formatting pipes and isHtml by calling them directly, without TestBed.
 */
import { expect, it } from 'vitest';
import { FormatTimeTrackedPipe } from './format-time-tracked-pipe';
import { FormatTotalEarningsPipe } from './format-total-earnings-pipe';
import { isHtml } from './is-html-pipe';

// 7,180,000 ms are about 119.67 minutes, which round to 120 and give 2:00.
it.each([
  [5_400_000, '1:30'],
  [25 * 3_600_000 + 300_000, '25:05'],
  // The minutes are rounded before they are split from the hours.
  [7_180_000, '2:00'],
  [0, ''],
])('shows %i tracked milliseconds as "%s"', (duration, text) => {
  expect(new FormatTimeTrackedPipe().transform(duration)).toBe(text);
});

// Zero comes back as the number it was, unformatted. The expected texts need an English number
// format in the runtime.
it.each([
  [1234, '1,234.00'],
  ['12.5', '12.50'],
  [12.345, '12.345'],
  [0, 0],
])('shows earnings of %s as %s', (amount, text) => {
  expect(new FormatTotalEarningsPipe().transform(amount)).toBe(text);
});

it('tells markup from comparisons', () => {
  expect([isHtml('wear <b>black</b> shoes'), isHtml('3 <4 and 4> 2'), isHtml(null)]).toEqual([true, false, false]);
});
