import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { HOUR, MINUTE, timeAt } from '@app/core/time/time';
import type { TrackerBreak } from '@app/records/shifts/shift';
import { ChooseTimeModalComponent } from './choose-time-modal-component';
import type { ChosenTimeRange } from './choose-time-rules';
import { inModal } from '@testing/in-modal';
import { VANCOUVER } from '@testing/zones';

const ZONE = VANCOUVER;
const at = (hours: number, seconds = 0) =>
  timeAt({ year: 2027, month: 6, day: 8 }, ZONE) + Math.round(hours * HOUR) + seconds;

async function openSheet(floor: number, ceil: number, breaks: TrackerBreak[] = []) {
  const fixture = TestBed.createComponent(ChooseTimeModalComponent);
  // Ten minutes after the end it is now.
  fixture.componentRef.setInput('slider', { floor, ceil, min: at(0), max: ceil + 10 * MINUTE });
  fixture.componentRef.setInput('breaks', breaks);
  fixture.componentRef.setInput('zone', ZONE);
  await fixture.whenStable();
  const sheet = fixture.nativeElement as HTMLElement;
  const dismiss = inModal<ChosenTimeRange>(sheet);
  return {
    read: () => sheet.innerText.replaceAll(/\s+/g, ' '),
    press: async (end: 'Start' | 'End' | 'End of the break', label: string) => {
      const buttons = sheet.querySelectorAll<HTMLElement>(`[aria-label="${end}"] button`);
      [...buttons].find(({ innerText }) => innerText.trim() === label)!.click();
      await fixture.whenStable();
    },
    submit: () => {
      sheet.querySelector<HTMLElement>('ion-button:last-of-type')!.click();
      return dismiss.mock.lastCall?.[0];
    },
  };
}

it('moves one end by quarter hours, never past now, and leaves the other to the second', async () => {
  const sheet = await openSheet(at(9, 42), at(17, 7));
  await sheet.press('Start', '+ 15 min');
  expect(sheet.submit()).toEqual({ startTime: at(9.25, 42), endTime: at(17, 7) });
  await sheet.press('End', '+ 15 min');
  await sheet.press('End', '+ 15 min');
  expect(sheet.submit()).toEqual({ startTime: at(9.25, 42), endTime: at(17, 7) + 10 * MINUTE });
  expect(sheet.read()).toContain('7:54 hours');
});

it('shows the breaks, and moves the end of the last one, which may run on for want of a "Resume"', async () => {
  const breaks = [
    { start: at(10), end: at(10.25) },
    { start: at(12), end: 0 },
  ];
  const sheet = await openSheet(at(9), at(13), breaks);
  expect(sheet.read()).toMatch(/Break from 12:00 pm until 1:00 pm .*Break from 10:00 am until 10:15 am .*2:45 hours/);
  await sheet.press('End of the break', '+ 15 min');
  expect(sheet.submit()).toEqual({ startTime: at(9), endTime: at(13) });
  await sheet.press('End of the break', '− 15 min');
  await sheet.press('End of the break', '− 15 min');
  expect(sheet.read()).toContain('3:15 hours');
  expect(sheet.submit()?.breaks).toEqual([breaks[0], { start: at(12), end: at(12.5) }]);
});

it('names the days of a night shift alone', async () => {
  expect((await openSheet(at(9), at(17))).read()).not.toContain('Jun');
  expect((await openSheet(at(22), at(30))).read()).toMatch(/Start, Tue, Jun 8 10:00 pm .*End, Wed, Jun 9 6:00 am/);
});
