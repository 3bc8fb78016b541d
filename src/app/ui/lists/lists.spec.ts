/*
 * Drives the pager, the date strip and the autocomplete search through their DOM elements, and
 * compares what is rendered with what the outputs report. The tests mount their component through
 * `create`, directly or by way of `createStrip`, and collect the emitted values in an array. Its
 * `set` and `click` wait until the fixture is stable, so an expectation can follow them directly.
 * The strip tests also set the window width first, because the number of dates on show depends on
 * it.
 */
import { type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, describe, expect, it } from 'vitest';
import { resizeWindow } from '@testing/window';
import { until } from '@testing/waiting';
import { AutocompleteSearchComponent } from '../pickers/autocomplete-search-component';
import { type PageRange, PaginationComponent } from './pagination-component';
import { SliderComponent } from './slider-component';
import { uiTestProviders } from '@testing/providers';

async function create<T>(component: Type<T>, inputs: Record<string, unknown>, listen: (component: T) => void) {
  TestBed.configureTestingModule({ providers: uiTestProviders() });
  const fixture = TestBed.createComponent(component);
  // All values are set before the one wait, so inputs that belong together, such as a shorter list
  // and a new index, reach the component in the same update.
  const set = async (values: Record<string, unknown>) => {
    for (const [name, value] of Object.entries(values)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
  };
  // Listening starts before the first inputs: the pager reports `0-2` as soon as its total
  // arrives, and an output doesn't repeat a value for a late subscriber.
  listen(fixture.componentInstance);
  await set(inputs);
  const page = fixture.nativeElement as HTMLElement;
  // An `aria-label` wins over the text, so a page number is found as "Page 2" and not as "2". For
  // an unknown name this gives undefined, and the click on it throws.
  const button = (name: string) =>
    [...page.querySelectorAll('button')].find(
      (each) => (each.getAttribute('aria-label') ?? each.textContent?.trim()) === name,
    )!;
  const click = async (name: string) => {
    button(name).click();
    await fixture.whenStable();
  };
  return { fixture, page, set, button, click };
}

it('pages through a list', async () => {
  const ranges: PageRange[] = [];
  const { page, click, button, set } = await create(PaginationComponent, { totalRecords: 10 }, (pager) =>
    pager.onPageChange.subscribe((range) => ranges.push(range)),
  );
  const numbers = () => [...page.querySelectorAll('.page-number')].map((each) => Number(each.textContent));
  // Ten records at two a page make five pages, of which at most three numbers show.
  expect(numbers()).toEqual([1, 2, 3]);
  // Four steps lead from page 1 to page 5. The numbers start one before the current page and end
  // with the last, which leaves 4 and 5.
  for (let step = 0; step < 4; step++) await click('Next page');
  expect(numbers()).toEqual([4, 5]);
  expect(button('Next page').disabled).toBe(true);
  // The list shrinks from under the last page, then grows on the page that is shown.
  await set({ totalRecords: 5 });
  // Five records make three pages, so page 5 became page 3 and reported `4-5`. The sixth record
  // fills that same page: `4-6`.
  await set({ totalRecords: 6 });
  // Setting the value fires no event, hence the dispatch below. Six records fit on one page of
  // eight, so the range is `0-6`.
  page.querySelector('select')!.value = '8';
  page.querySelector('select')!.dispatchEvent(new Event('change'));
  expect(ranges.map(({ startIndex, endIndex }) => `${startIndex}-${endIndex}`)).toEqual([
    '0-2',
    '2-4',
    '4-6',
    '6-8',
    '8-10',
    '4-5',
    '4-6',
    '0-6',
  ]);
});

describe('the date strip', () => {
  const dates = Array.from({ length: 12 }, (_, index) => `${index + 1} May`);

  async function createStrip(width: number) {
    // The width comes before the component, so that the first rendering already has the right
    // number of dates: five at 1280, one at 390.
    await resizeWindow(width);
    const heard: unknown[] = [];
    const strip = await create(SliderComponent, { sliderItems: dates }, (slider) =>
      slider.onSelect.subscribe(({ selectedItem }) => heard.push(selectedItem)),
    );
    const textsOf = (selector: string) =>
      [...strip.page.querySelectorAll(selector)].map((each) => each.textContent?.trim());
    // "All Dates" is a `.date` too but stands outside `.dates`, so `shown` leaves it out while
    // `chosen` can find it.
    return { ...strip, heard, shown: () => textsOf('.dates .date'), chosen: () => textsOf('[aria-pressed="true"]') };
  }

  // Later tests get the same width, whichever strip test ran last.
  afterEach(() => resizeWindow(390));

  it('moves by the window and chooses its first date', async () => {
    const { click, button, heard, shown, chosen } = await createStrip(1280);
    expect([shown(), chosen(), button('Earlier dates').disabled]).toEqual([dates.slice(0, 5), ['All Dates'], true]);
    await click('Later dates');
    await click('Later dates');
    // Twelve dates in fives start at 0, 5 and 10, so two moves end at a short window of two.
    expect([shown(), chosen(), button('Later dates').disabled]).toEqual([['11 May', '12 May'], ['11 May'], true]);
    await click('Earlier dates');
    await click('8 May');
    await click('All Dates');
    // A move reports the first date of its window; "All Dates" reports an object without
    // `selectedItem`, heard as undefined.
    expect(heard).toEqual(['6 May', '11 May', '6 May', '8 May', undefined]);
    expect([shown(), chosen()]).toEqual([dates.slice(0, 5), ['All Dates']]);
    // The stored start is still 5 here, but the strip shows 0. Choosing a date stores the start on
    // show, so the strip stays where it is.
    await click('2 May');
    expect([shown(), chosen()]).toEqual([dates.slice(0, 5), ['2 May']]);
  });

  it('follows its host without reporting anything', async () => {
    const { set, heard, shown, chosen, click } = await createStrip(1280);
    // Index 0 is a date like the others; only null or undefined means all dates.
    await set({ lastSelectedDateIndex: 0 });
    expect(chosen()).toEqual(['1 May']);
    await click('Later dates');
    await click('Later dates');
    // The strip stood at 10. Seven dates have their last window at 5, so 6 and 7 May remain on
    // show.
    await set({ sliderItems: dates.slice(0, 7), lastSelectedDateIndex: 6 });
    expect([shown(), chosen()]).toEqual([['6 May', '7 May'], ['7 May']]);
    await set({ lastSelectedDateIndex: null });
    expect([shown(), chosen()]).toEqual([dates.slice(0, 5), ['All Dates']]);
    // An empty list must neither throw nor report: only the two taps on the arrow were heard.
    await set({ sliderItems: [] });
    expect(heard).toEqual(['6 May', '11 May']);
  });

  it('shows one date at a time on a phone', async () => {
    const { click, heard, shown } = await createStrip(390);
    expect(shown()).toEqual(['1 May']);
    await click('Later dates');
    expect([shown(), heard]).toEqual([['2 May'], ['2 May']]);
  });
});

it('offers what contains the typed text and chooses only by a tap', async () => {
  const heard: string[] = [];
  const { fixture, page, click, set } = await create(
    AutocompleteSearchComponent,
    { options: ['Line Cook', 'Host', 'Prep Cook'], searchQuery: '' },
    (search) => search.selected.subscribe((text) => heard.push(text)),
  );
  // Assigning `value` fires no event, so the `input` event that typing would cause is sent by
  // hand.
  const type = async (text: string) => {
    const box = page.querySelector('input')!;
    box.value = text;
    box.dispatchEvent(new Event('input'));
    await fixture.whenStable();
  };
  const entries = () => [...page.querySelectorAll('li')].map((each) => each.textContent?.trim());
  await type('h');
  // Typed over the "h" without waiting for its entries: the list must end up matching the last
  // text.
  await type('cook');
  await until(() => expect(entries()).toEqual(['Line Cook', 'Prep Cook']));
  expect(heard).toEqual([]);
  await click('Prep Cook');
  // A choice takes the place of the box and closes the list; a button to remove it appears
  // instead.
  expect([heard, page.querySelector('input'), entries()]).toEqual([['Prep Cook'], null, []]);
  await click('Remove Prep Cook');
  expect([heard.at(-1), page.querySelector('input')?.value]).toEqual(['', '']);

  await type('nurse');
  await until(() => expect(entries()).toEqual(['No data found']));
  document.body.click();
  await fixture.whenStable();
  expect(entries()).toEqual([]);
  await click('All entries');
  // A native `focusout` bubbles, but a constructed event does so only when told.
  page
    .querySelector('input')!
    .dispatchEvent(new FocusEvent('focusout', { bubbles: true, relatedTarget: document.body }));
  await fixture.whenStable();
  expect(entries()).toEqual([]);
  await click('All entries');
  await click('Host');
  // An input ignores a value equal to its present one, so the query is first set to "Host" to make
  // the reset a real change.
  await set({ searchQuery: 'Host' });
  await set({ searchQuery: '' });
  expect(page.querySelector('input')).not.toBeNull();
});
