/*
 * Renders whole gallery pages in a real browser and has axe-core look for accessibility violations
 * in them. The show function sets up the providers for one user type and returns the host's
 * element; expectNoBarriers then waits until that element is drawn and repeats the axe run until
 * it reports nothing. The table covers pages as they first appear, while the later tests open a
 * list, an address search or a calendar first and check just that part.
 */
import { provideHttpClient } from '@angular/common/http';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import axe from 'axe-core';
import { of } from 'rxjs';
import { afterEach, expect, it, vi } from 'vitest';
import { page as browser } from 'vitest/browser';
import type { UserType } from '@app/records/users/user-record';
import { LoadingService } from './popups/loading-service';
import { JobService } from '@app/shifts/calls/job-service';
import { until, untilThere } from '@testing/waiting';
import { Addresses, Form, Headers, Lists, Pickers, Pictures, Pieces, Popup, Popups } from '@testing/gallery';
import { uiTestProviders } from '@testing/providers';

// Puts back the getUserMedia that show replaces, so the spy of one test doesn't stay for the next.
afterEach(() => vi.restoreAllMocks());

/**
 * Has to run before a test touches the page, as it configures the TestBed and creates the host. It
 * resolves once the fixture is stable, which is not yet the point where the Ionic controls have
 * drawn themselves; isDrawn covers that.
 */
async function show(host: Type<unknown>, type: UserType): Promise<HTMLElement> {
  // A refused camera gives the same page on machines with and without one, and no permission
  // prompt waits for an answer.
  vi.spyOn(navigator.mediaDevices, 'getUserMedia').mockRejectedValue(new Error('refused'));
  // The times are Unix seconds: 1,800,028,800 less 1,800,000,000 is 28,800, a shift of eight hours
  // from 08:00 to 16:00 UTC on the date given.
  const data = [{ shiftStartTime: 1_800_000_000, shiftEndTime: 1_800_028_800, shiftDate: '2027-01-15' }];
  TestBed.configureTestingModule({
    providers: [
      ...uiTestProviders({ type }),
      provideHttpClient(),
      { provide: ActivatedRoute, useValue: { data: of({ showNotification: true }) } },
      { provide: JobService, useValue: { getRecurringShiftsV2: () => Promise.resolve({ data }) } },
      { provide: LoadingService, useValue: { during: (work: () => unknown) => work() } },
    ],
  });
  const fixture = TestBed.createComponent(host);
  await fixture.whenStable();
  return fixture.nativeElement as HTMLElement;
}

/** Maps and the framework's controls draw themselves a little later; before that there is nothing to find. */
function isDrawn(area: Element): boolean {
  // One unfinished element is enough to keep the whole area waiting; an area without descendants
  // counts as drawn.
  return [...area.querySelectorAll('*')].every((element) => {
    // A map counts as drawn as soon as it contains a button.
    if (element.matches('app-map-view')) return element.querySelector('button') !== null;
    // Ionic adds the mode class "md" when a control has set itself up. Options and popovers are
    // let through without it, and so is every element whose name doesn't start with "ion-".
    return !element.localName.startsWith('ion-') || element.matches('.md, ion-select-option, ion-popover');
  });
}

async function expectNoBarriers(area: Element, exclude: axe.SelectorList = []): Promise<void> {
  // Without this wait axe could pass a page simply because its controls aren't there yet.
  await untilThere(() => isDrawn(area));
  // Colours may still be fading in.
  await until(async () => {
    const { violations } = await axe.run({ include: area, exclude });
    // Flattened to one "rule: html" text for each offending node, so that a failed comparison
    // names the elements at fault.
    expect(violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))).toEqual([]);
  });
}

it.each<[string, Type<unknown>, UserType]>([
  ['headers', Headers, 'staffer'],
  ['pieces', Pieces, 'staffer'],
  ['lists', Lists, 'employer'],
  ['form', Form, 'employer'],
  ['pickers', Pickers, 'employer'],
  ['address fields and maps', Addresses, 'employer'],
  ['pictures and documents', Pictures, 'staffer'],
  ['popup for a worker', Popup, 'staffer'],
  ['popup for a business', Popup, 'employer'],
  ['small popups', Popups, 'staffer'],
])('%s can be used by everybody', async (_name, host, type) => {
  await expectNoBarriers(await show(host, type));
});

it('so can the open list of a search', async () => {
  const page = await show(Pickers, 'employer');
  await browser.getByRole('button', { name: 'All entries' }).click();
  await expect.element(browser.getByRole('button', { name: 'P-104' })).toBeVisible();
  await expectNoBarriers(page.querySelector('app-autocomplete-search')!);
});

it('so can an address that is being corrected', async () => {
  const page = await show(Addresses, 'employer');
  await browser.getByRole('button', { name: /Kettle Street/u }).click();
  await browser.getByLabelText('Address:').fill('Toronto');
  await expect.element(browser.getByRole('listbox')).toBeVisible();
  await expectNoBarriers(page.querySelector('shared-address-map')!);
});

it('so can the open calendar', async () => {
  await show(Form, 'employer');
  await browser.getByRole('button', { name: /Start date/u }).click();
  await expect.element(browser.getByText('March 2027')).toBeVisible();
  // Searched for in the whole document, because Ionic presents a popover outside the component
  // that opens it.
  const calendar = document.querySelector<HTMLIonPopoverElement>('ion-popover:has(ion-datetime)')!;
  // Out of our reach, inside Ionic's calendar: the chosen day is `aria-selected`, the month is named by its action.
  const ionics = ['.calendar-day-active', '.calendar-month-year-toggle'];
  // Each exclusion is a path for axe: first the host ion-datetime, then the part within its shadow
  // root, which a plain selector wouldn't reach.
  await expectNoBarriers(
    calendar,
    ionics.map((part) => ({ fromShadowDom: ['ion-datetime', part] })),
  );
  // The popover lives outside the fixture, so it is closed here rather than left over the page.
  await calendar.dismiss();
});
