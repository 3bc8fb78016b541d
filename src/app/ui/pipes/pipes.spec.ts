/*
 * Checks how the pipes write times, what is left of markup after sanitizing, and which addresses
 * the office viewer accepts. The time pipes inject nothing and are built with `new`; the
 * sanitizing pipe calls `inject` in a field, so it has to be created inside an injection context.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { officeViewerAddress } from '../documents/embedded-document';
import { MomentPipe } from './moment-pipe';
import { MomentPipeUnixPipe } from './moment-pipe-unix-pipe';
import { SanitizeHtmlPipe } from './sanitize-html-pipe';
import { TORONTO, VANCOUVER } from '@testing/zones';

it('writes times in the given zone', () => {
  const unix = new MomentPipeUnixPipe();
  // 1609477200 is 05:00 UTC on 1 January 2021: midnight in Toronto, five hours behind, and 9 PM of
  // the day before in Vancouver, eight behind.
  expect(unix.transform(1609477200, 'hh:mm A', TORONTO)).toBe('12:00 AM');
  expect(unix.transform('1609477200', 'hh:mm A', VANCOUVER)).toBe('09:00 PM');
  // 'soon' turns into NaN, which has to format as an empty text for the pipe's fallback to show.
  expect(unix.transform('soon', 'hh:mm A', VANCOUVER)).toBe('Invalid date');
  expect(new MomentPipe().transform('2021-01-01T05:00:00.000Z', 'Do MMM, YYYY', TORONTO)).toBe('1st Jan, 2021');
});

it('takes out of markup what could run or wear the look of the app', () => {
  const pipe = TestBed.runInInjectionContext(() => new SanitizeHtmlPipe());
  const notes =
    '<ul class="ion-page" id="menu"><li onclick="go()">Bring <b>shoes</b></li></ul><script>go()</script><iframe src="/"></iframe>';
  expect(pipe.transform(notes)).toBe('<ul><li>Bring <b>shoes</b></li></ul>');
});

// A link keeps its address, since it calls a host only when clicked; an image or a background
// would do so on display.
it.each([
  ['<p>Door<img src="https://spy.example/a.png"></p>', '<p>Door</p>'],
  ['<picture><source srcset="https://spy.example/a.png"></picture>Door', 'Door'],
  [
    '<video poster="//spy.example/a.png"><track src="//spy.example/a"></video><audio src="//spy.example/a"></audio>',
    '',
  ],
  ['<table background="https://spy.example/a.png"></table>', '<table></table>'],
  ['<p style="background: url(https://spy.example/a.png)">Door</p>', '<p>Door</p>'],
  [
    '<a href="https://maps.example/door">Door</a>',
    '<a href="https://maps.example/door" target="_blank" rel="noopener">Door</a>',
  ],
])('lets nothing in %s call a host by itself', (notes, shown) => {
  expect(TestBed.runInInjectionContext(() => new SanitizeHtmlPipe()).transform(notes)).toBe(shown);
});

it('shows office documents only from addresses that may be framed', () => {
  // The document's own `&` has to arrive as %26, or the viewer would take `b=2` for a parameter of
  // its own.
  expect(officeViewerAddress('https://files.example/rules.docx?a=1&b=2')).toMatch(
    /\?src=https%3A%2F%2Ffiles[^&]*%26b%3D2&embedded=true$/,
  );
  expect(officeViewerAddress('javascript:alert(1)')).toBeNull();
});
