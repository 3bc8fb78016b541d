/*
 * Renders the sheet on which a worker picks the start, the end and the breaks of a shift, and
 * checks both its text and what it hands back. A shared helper sets the inputs, presses buttons by
 * the name of their group and their text, and reads the argument of the latest dismissal. Times
 * are decimal hours of one fixed day in one zone, so expectations hold to the second.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { HOUR, MINUTE, timeAt } from '@app/core/time/time';
import type { TrackerBreak, WishToGo } from '@app/records/shifts/shift';
import { ChooseTimeModalComponent } from './choose-time-modal-component';
import { type ChosenTimeRange, isSameHours } from './choose-time-rules';
import { inModal } from '@testing/in-modal';
import { VANCOUVER } from '@testing/zones';

const ZONE = VANCOUVER;
/**
 * Hours may be fractions or run past midnight: at(9.25, 42) is 9:15:42 am, at(30) is 6 am on the
 * next day. Rounding keeps the sum in whole seconds.
 */
const at = (hours: number, seconds = 0) =>
  timeAt({ year: 2027, month: 6, day: 8 }, ZONE) + Math.round(hours * HOUR) + seconds;

async function openSheet(floor: number, ceil: number, breaks: TrackerBreak[] = [], earlier?: WishToGo) {
  const fixture = TestBed.createComponent(ChooseTimeModalComponent);
  // Ten minutes after the end it is now.
  fixture.componentRef.setInput('slider', { floor, ceil, min: at(0), max: ceil + 10 * MINUTE });
  fixture.componentRef.setInput('breaks', breaks);
  fixture.componentRef.setInput('earlier', earlier);
  fixture.componentRef.setInput('zone', ZONE);
  await fixture.whenStable();
  const sheet = fixture.nativeElement as HTMLElement;
  const dismiss = inModal<ChosenTimeRange>(sheet);
  return {
    read: () => sheet.innerText.replaceAll(/\s+/g, ' '),
    press: async (end: string, label: string) => {
      const buttons = sheet.querySelectorAll<HTMLElement>(`[aria-label="${end}"] button`);
      [...buttons].find(({ innerText }) => innerText.trim() === label)!.click();
      await fixture.whenStable();
    },
    submit: () => {
      sheet.querySelector<HTMLElement>('ion-button:last-of-type')!.click();
      // The sheet stays rendered after a submit, so a test can submit repeatedly; the last call
      // counts, and without a call this is undefined.
      return dismiss.mock.lastCall?.[0];
    },
  };
}

it('moves one end by quarter hours, never past now, and leaves the other to the second', async () => {
  const sheet = await openSheet(at(9, 42), at(17, 7));
  await sheet.press('Start', '+ 15 min');
  expect(sheet.submit()).toEqual({ startTime: at(9.25, 42), endTime: at(17, 7), breaks: [] });
  // The end may go no further than ten minutes past 17:00:07. The first press stops there instead
  // of at 17:15:07 and the second changes nothing, so 9:15:42 to 17:10:07 reads 7:54.
  await sheet.press('End', '+ 15 min');
  await sheet.press('End', '+ 15 min');
  expect(sheet.submit()).toEqual({ startTime: at(9.25, 42), endTime: at(17, 7) + 10 * MINUTE, breaks: [] });
  expect(sheet.read()).toContain('7:54 hours');
});

it('moves the end of every break, up to the next one: "Resume" may have been forgotten', async () => {
  const breaks = [
    { start: at(10), end: at(12) },
    { start: at(12.25), end: 0 },
  ];
  const shown = { start: at(9), end: at(13), breaks };
  const sheet = await openSheet(shown.start, shown.end, breaks);
  const [first, second] = ['Break from 10:00 am until', 'Break from 12:15 pm until'];
  expect(sheet.read()).toMatch(new RegExp(`${first} 12:00 pm .*${second} 1:00 pm .*1:15 hours`));
  // The running break already reaches the end of the shift at 1 pm, so this press has nowhere to
  // go and the hours still count as the same.
  await sheet.press(second, '+ 15 min');
  const untouched = sheet.submit()!;
  expect(isSameHours({ ...shown, breaks: untouched.breaks }, shown)).toBe(true);
  await sheet.press(first, '+ 15 min');
  await sheet.press(first, '+ 15 min');
  expect(sheet.submit()?.breaks[0].end).toBe(at(12.25));
  // From 12:15 pm nine presses reach the break's start at 10:00 am; the tenth must not take its
  // end before that.
  for (let press = 0; press < 10; press++) await sheet.press(first, '− 15 min');
  await sheet.press(second, '− 15 min');
  expect(sheet.submit()?.breaks).toEqual([
    { start: at(10), end: at(10) },
    { start: at(12.25), end: at(12.75) },
  ]);
  // Four hours from 9 am to 1 pm, less a break of no length and one of 30 minutes.
  expect(sheet.read()).toContain('3:30 hours');
});

it('offers an earlier press as the end, to the second', async () => {
  const sheet = await openSheet(at(9), at(17), [], { at: at(12, 42), button: 'Clock-out' });
  await sheet.press('End', '12:00 PM, when you pressed Clock-out');
  expect(sheet.submit()?.endTime).toBe(at(12, 42));
});

it('names the days of a night shift alone', async () => {
  expect((await openSheet(at(9), at(17))).read()).not.toContain('Jun');
  expect((await openSheet(at(22), at(30))).read()).toMatch(/Start, Tue, Jun 8 10:00 pm .*End, Wed, Jun 9 6:00 am/);
});
