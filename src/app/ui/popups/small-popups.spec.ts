/*
 * Renders several small popups and the picture chooser in a real browser and checks what they show
 * and hand over. Most tests go through show(), which creates a component, sets its inputs and
 * returns the page with a setter for later changes. The long list is opened through PopupService
 * instead, because its scrolling and its result need the whole modal. Clipboard, camera and
 * console are replaced by spies where a test would otherwise depend on the browser's permissions
 * or fill the log.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { afterEach, expect, it, vi } from 'vitest';
import { page as browser } from 'vitest/browser';
import { PopupService } from './popup-service';
import type { StatPayShift } from '@app/records/shifts/shift-lists';
import { until } from '@testing/waiting';
import { ChoosePictureComponent } from '../pictures/choose-picture-component';
import { CopyPopoverComponent } from './copy-popover-component';
import { DetailPopupComponent } from './detail-popup-component';
import { inModal } from '@testing/in-modal';
import { StatPayComponent } from '@app/shifts/views/stat-pay-component';
import { uiTestProviders } from '@testing/providers';

// The spies sit on objects that outlive a test, such as navigator.clipboard and console, so they
// have to be taken off again.
afterEach(() => vi.restoreAllMocks());

/**
 * Inputs are set by name from a plain record, so their names and types are not checked by the
 * compiler.
 */
async function show<T>(component: Type<T>, inputs: Record<string, unknown>) {
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  const fixture = TestBed.createComponent(component);
  // Waiting for the fixture to become stable lets a test read the page right after `await
  // set(...)`.
  const set = async (changes: Record<string, unknown>) => {
    for (const [name, value] of Object.entries(changes)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
  };
  await set(inputs);
  return { fixture, set, page: fixture.nativeElement as HTMLElement };
}

// The holiday rate is one and a half times the hourly rate. An employer sees it from `rate`: 18 ×
// 1.5 = 27.00, whatever the other rates say. A staffer sees it from `stafferRate`: 16.55 × 1.5 =
// 24.825, shown as 24.83; without one it comes from `rate` again.
it.each<[Partial<StatPayShift>, string]>([
  [{ type: 'employer', rate: 18, stafferRate: 15, initialRate: 17 }, '$27.00/hr'],
  [{ type: 'staffer', rate: 18, stafferRate: 16.55, initialStafferRate: 15 }, '$24.83/hr'],
  [{ type: 'staffer', rate: 18 }, '$27.00/hr'],
])('states the holiday pay of %o', async (shift, rate) => {
  // Shortly after midnight in Toronto, still the day before in Vancouver.
  const shiftStartTime = Date.UTC(2026, 11, 25, 6) / 1000;
  // Both jobs start at the same instant, 06:00 UTC on December 25: 01:00 that day in Toronto,
  // 22:00 on the 24th in Vancouver. Each date must therefore follow the zone of its own job.
  const jobs = ['America/Toronto', 'America/Vancouver'].map((timeZone) => ({ ...shift, shiftStartTime, timeZone }));
  const { page } = await show(StatPayComponent, { statPayJobs: { jobs: [{ ...jobs[0], isStatPay: 1 }, jobs[1]] } });
  expect(page.querySelector('p')?.textContent).toContain(`Holiday Pay Rate: ${rate}`);
  expect([...page.querySelectorAll('time')].map((day) => day.textContent)).toEqual(['Dec 25, 2026', 'Dec 24, 2026']);
  // Two jobs are listed but only the first has `isStatPay`, and one image is expected.
  expect(page.querySelectorAll('img')).toHaveLength(1);
});

it('copies a contact detail, and says so only when it did', async () => {
  const write = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue();
  const { page, set } = await show(CopyPopoverComponent, { text: 'Maya@example.com', copiedToClipBoard: true });
  // With `copiedToClipBoard` set, the text is written on rendering, without a click, and nothing
  // is shown while the popover is closed.
  expect([write.mock.lastCall, page.textContent?.trim()]).toEqual([['Maya@example.com'], '']);
  const text = () => page.querySelector('span')?.textContent;
  await set({ showPopover: true });
  expect(text()).toBe('Copied!');
  // Closing and reopening must bring back the detail itself, so "Copied!" does not stick from the
  // first time.
  await set({ showPopover: false });
  await set({ showPopover: true });
  expect(text()).toBe('Maya@example.com');

  vi.spyOn(console, 'warn').mockReturnValue();
  write.mockRejectedValue(new Error('refused'));
  page.querySelector('button')?.click();
  // The count of 2 is the write on rendering plus the refused one from the click. Waiting for it
  // makes sure that the click has been handled before the unchanged text is judged.
  await until(() => expect([write.mock.calls.length, text()]).toEqual([2, 'Maya@example.com']));
});

it('shows of a help text only what there is', async () => {
  const { page } = await show(DetailPopupComponent, {
    data: {
      heading: 'Photo',
      listHead: 'Points',
      listPoints: [{ head: 'Front', subHead: 'and back' }, { head: 'Dry' }],
    },
  });
  // Taken before the click, so that the dismissal it causes is recorded.
  const dismiss = inModal(page);
  expect(page.querySelector('p')).toBeNull();
  // The line break belongs to the second line of a point: "Front" has a `subHead` and gets one,
  // "Dry" has none and gets none.
  expect([...page.querySelectorAll('li')].map((point) => point.querySelectorAll('br').length)).toEqual([1, 0]);
  page.querySelector('ion-button')?.click();
  expect(dismiss).toHaveBeenCalledExactlyOnceWith();
});

it('opens a long list at its current entry, and hands over the entry tapped last', async () => {
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  // 37 entries are too many to fit on the screen at once, so entry 30 is in view only if the list
  // has scrolled to it by itself.
  const list = Array.from({ length: 37 }, (_, index) => ({ name: index + 1, value: `${index + 1} months` }));
  const chosen = vi.fn();
  const closed = TestBed.inject(PopupService).showExperienceModal(
    { heading: 'Service', list, activated: '30' },
    chosen,
  );
  const button = (name: string) => browser.getByRole('button', { name });
  await expect.element(button('30 months')).toBeInViewport();
  await button('29 months').click();
  await button('31 months').click();
  await button('Select').click();
  // The callback is judged only after the modal has closed. Entry 31, tapped after 29, is
  // `list[30]`, as the index starts at 0.
  await closed;
  expect(chosen.mock.lastCall).toMatchObject([{ data: list[30] }]);
});

it('hands over each picture chosen in a browser under its own name', async () => {
  // The camera is refused, which leaves the file input as the way to a picture.
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockRejectedValue(new Error('refused'));
  const { page, fixture } = await show(ChoosePictureComponent, { user: { type: 'employer' } });
  const names: string[] = [];
  fixture.componentInstance.formSubmitted.subscribe((form) => names.push((form.get('images') as File).name));
  const chooser = page.querySelector('input')!;
  // The same name comes twice in a row on purpose: choosing a file again must hand it over again.
  for (const name of ['one.png', 'one.png', 'two.jpg']) {
    // An input takes its files only as a FileList, and a DataTransfer is the way to build one in a
    // script.
    const chosen = new DataTransfer();
    chosen.items.add(new File(['x'], name));
    chooser.files = chosen.files;
    chooser.dispatchEvent(new Event('change'));
  }
  // A further change event without a new choice must not add a fourth name.
  chooser.dispatchEvent(new Event('change'));
  expect(names).toEqual(['one.png', 'one.png', 'two.jpg']);
});

it.each([
  ['employer', '[OnBoarding Company] Choose Image From Mobile Action'],
  ['staffer', '[OnBoarding Staffer] Choose Image From Mobile Action'],
])('leaves the picture of a %s to the sign-up in the phone app', async (type, action) => {
  const { fixture } = await show(ChoosePictureComponent, { user: { type } });
  // The spy comes after rendering, so only what `takePhoto` dispatches is counted: one action,
  // whose type depends on the kind of user.
  const dispatch = vi.spyOn(TestBed.inject(Store), 'dispatch');
  await fixture.componentInstance.takePhoto('GALLERY');
  expect(dispatch.mock.calls).toEqual([[{ type: action, sourceType: 'GALLERY' }]]);
});
