/*
 * Opens pages at twice the size of text and measures in the browser what can no longer be read.
 * `slivers` finds words broken into tiny pieces, `hidden` finds texts that are covered or cut off,
 * and `cut` finds those too wide for their box. Each returns the offending texts, so an empty list
 * is the goal and a failure names what is wrong. These functions are sent to the page by
 * `evaluate`, so they can use nothing from outside their own bodies. The enlargement is installed
 * before each test opens its page.
 */
import type { Page } from '@playwright/test';
import { Inspector } from './inspector.ts';
import { open } from './people.ts';
import { expect, test } from './road.ts';
import { arrived } from './screen.ts';

/** What a phone's own setting for the size of texts does to a page: the boxes stay as they are. */
function doubleType(): void {
  const style = document.createElement('style');
  style.textContent = 'html, html * { text-size-adjust: 200% !important }';
  // An init script runs before the document is parsed, so the head to which the style belongs may
  // not exist yet.
  document.addEventListener('DOMContentLoaded', () => document.head.append(style));
}

/** Words of which a line holds only a letter or two. */
function slivers(): string[] {
  const texts = document.createTreeWalker(document.querySelector('ion-app')!, NodeFilter.SHOW_TEXT);
  const found: string[] = [];
  const range = document.createRange();
  while (texts.nextNode()) {
    const text = texts.currentNode as Text;
    for (const { 0: word, index } of text.data.matchAll(/\S+/g)) {
      range.setStart(text, index);
      range.setEnd(text, index + word.length);
      // A range gives a rectangle for each piece of the word, and pieces with the same rounded top
      // lie on one line.
      const lines = new Set([...range.getClientRects()].map(({ top }) => Math.round(top))).size;
      // Fewer than three letters a line on average: "bartender" over four lines has 2.25 and is
      // reported, over three lines it has 3 and passes.
      if (lines > 1 && word.length / lines < 3) found.push(word);
    }
  }
  return found;
}

/** Texts of the popup on top, or of the page, that are cut off or lie under something else. */
function hidden(): string[] {
  // Matches come in document order, so the last one is an open popup if it stands after the page.
  const page = [
    ...document.querySelectorAll('ion-modal.show-modal > .ion-page, ion-router-outlet > :not(.ion-page-hidden)'),
  ].at(-1)!;
  const texts = document.createTreeWalker(page, NodeFilter.SHOW_TEXT);
  const found: string[] = [];
  const range = document.createRange();
  while (texts.nextNode()) {
    const element = texts.currentNode.parentElement!;
    // Blank text, texts meant for screen readers alone and the options of a closed list have no
    // place on the screen where they could be seen.
    if (!texts.currentNode.textContent!.trim() || element.closest('.visually-hidden, option, [hidden]')) continue;
    // `elementFromPoint` finds nothing outside the window, so each text is brought into view
    // before it is probed.
    element.scrollIntoView({ block: 'center' });
    range.selectNodeContents(texts.currentNode);
    // A text longer than the popup is scrolled to its middle.
    const lines = [...range.getClientRects()];
    if (!lines.length) continue;
    // The middle line is probed, as it is the one that centring brings into view: of five lines
    // the one with index 2.
    const { left, right, top, height } = lines[Math.floor(lines.length / 2)];
    // Two pixels inside either end of the line, so a text that is covered or cut on one side only
    // is found too.
    const isSeen = [left + 2, right - 2].every((x) => {
      const hit = document.elementFromPoint(x, top + height / 2);
      // What is hit may be the element itself, something within it or a box around it. A neighbour
      // lying on top is none of these, and a hit outside the page doesn't count.
      return hit && page.contains(hit) && (hit.contains(element) || element.contains(hit));
    });
    if (!isSeen) found.push(texts.currentNode.textContent!.trim());
  }
  return found;
}

/** Texts and hints of fields that are wider than these, and what shows only when it is pushed sideways. */
function cut(): string[] {
  const page = [
    ...document.querySelectorAll('ion-modal.show-modal > .ion-page, ion-router-outlet > :not(.ion-page-hidden)'),
  ].at(-1)!;
  // This canvas is never shown; it serves to measure text in a field's own font.
  const pen = document.createElement('canvas').getContext('2d')!;
  const isCut = (element: HTMLElement) => {
    const { fontFamily, fontSize, fontWeight, overflowX, paddingLeft, paddingRight } = getComputedStyle(element);
    // For a field, the width of its text is measured apart and held against its room. Other
    // elements count only if they scroll sideways by themselves, with one pixel allowed for
    // rounding.
    if (!element.matches('select, input[type="text"]')) {
      return overflowX === 'auto' && element.scrollWidth > element.clientWidth + 1;
    }
    pen.font = `${fontWeight} ${fontSize} ${fontFamily}`;
    // `clientWidth` includes the padding: 120 px with 12 px on either side leaves 96 px for the
    // text.
    const room = element.clientWidth - parseFloat(paddingLeft) - parseFloat(paddingRight);
    return pen.measureText(textOf(element)).width > room;
  };
  const textOf = (element: HTMLElement) => {
    if (element instanceof HTMLSelectElement) return element.selectedOptions[0]?.text ?? '';
    return element instanceof HTMLInputElement ? element.value || element.placeholder : element.innerText;
  };
  // Elements without a width of their own, such as hidden or inline ones, are left out before
  // anything is measured.
  return [...page.querySelectorAll<HTMLElement>('*')].filter((each) => each.clientWidth && isCut(each)).map(textOf);
}

test.beforeEach(async ({ page, isMobile }) => {
  test.skip(!isMobile, 'A desktop enlarges the whole page');
  // An init script takes effect at the next load, so this has to come before a test opens its
  // page.
  await page.addInitScript(doubleType);
});

test('with texts twice as large a shift can be posted for any day', async ({ page }) => {
  await open(page, 'business', 'company-dashboard/broadcast-request');
  const lastDay = page
    .getByRole('group', { name: /^\w+ - \d{4}$/ })
    .getByRole('button')
    .last();
  // The last day is the one at the far end of the calendar, where a grid grown too large would
  // lose it first. The press has to reach it.
  await lastDay.click();
  await expect(lastDay).toHaveAttribute('aria-pressed', 'true');
  expect(await page.evaluate(hidden)).toEqual([]);
  expect(await page.evaluate(slivers)).toEqual([]);
});

for (const [name, address, heading] of [
  ['business', 'company-dashboard/shift-requests/open/all', 'Dishwasher'],
  ['worker', 'talent-dashboard/wallet', 'Transactions'],
  ['worker', 'talent-dashboard/set-skills-rate', 'bartender'],
]) {
  test(`with texts twice as large no column of ${address} is a letter wide`, async ({ page }) => {
    await open(page, name, address);
    await expect(page.getByRole('heading', { name: heading }).first()).toBeVisible();
    expect(await page.evaluate(cut)).toEqual([]);
    expect(await page.evaluate(slivers)).toEqual([]);
  });
}

test('with texts twice as large a question can be read on a phone on its side', async ({ page }) => {
  await page.setViewportSize({ width: 683, height: 325 });
  await open(page, 'worker', 'talent-dashboard/rostly-pay');
  await page.getByRole('switch').click();
  // As many lines at once as the popup holds, instead of a slot between its heading and its buttons.
  await expect(page.getByText('The fee will be')).toBeInViewport({ ratio: 0.3 });
  await page.getByRole('button', { name: 'Confirm' }).click();
  await expect(page.getByRole('switch')).toBeChecked();
});

test('with texts twice as large the stars of a rating stand apart', async ({ page }) => {
  await open(page, 'business', 'company-dashboard/old-home');
  // `evaluateAll` doesn't wait for matches and would count 0 on an empty page, hence the wait for
  // the first star.
  const places = page.locator('app-star-rating label');
  await expect(places.first()).toBeVisible();
  const outgrown = await places.evaluateAll(
    (all) => all.filter((place) => place.scrollWidth > place.clientWidth).length,
  );
  expect(outgrown).toBe(0);
});

/** Returns once the last entry of a list is the last for good. */
async function openWhole(page: Page, name: string, address: string): Promise<void> {
  // The inspector comes before the opening, since its listeners have to see the requests from the
  // start to know when the page has settled.
  const inspector = await Inspector.of(page);
  await open(page, name, address);
  await inspector.settled();
}

/**
 * Each row names who signs in, the address, the text that opens the popup and a text that shows it
 * is there. The tests press the last match, which is why `openWhole` waits until the list has
 * stopped growing.
 */
const REQUESTS = 'company-dashboard/shift-requests/open/all';
for (const [name, address, opener, popup] of [
  ['business', REQUESTS, 'CHANGE RATE', 'Update'],
  ['business', REQUESTS, 'Multiple Schedules', 'Timings'],
  ['hotel', REQUESTS, 'DELETE RECURRENCE TEMPLATE', 'Delete'],
  ['hotel', REQUESTS, 'DELETE SHIFT', 'Cancel Shifts'],
  ['hotel', REQUESTS, 'EDIT SHIFT', 'Edit recurrence'],
  ['homecare', 'company-dashboard/shift-requests/filled/all', 'EDIT TASK', 'Edit Shift Task'],
  ['business', 'company-dashboard/teams', 'Summer terrace', 'Share Code'],
]) {
  test(`with texts twice as large all of "${popup}" can be read`, async ({ page }) => {
    await openWhole(page, name, address);
    await page.getByText(opener).last().click();
    await expect(page.getByText(popup, { exact: true })).toBeVisible();
    // One of them is a page, and slides in.
    await arrived(page);
    // Takes the second entry of each list, so that a chosen value is measured as well as what the
    // lists show at first.
    for (const list of await page.locator('ion-modal select').all()) await list.selectOption({ index: 1 });
    expect(await page.evaluate(hidden)).toEqual([]);
    expect(await page.evaluate(cut)).toEqual([]);
    expect(await page.evaluate(slivers)).toEqual([]);
  });
}

test('with texts twice as large a business reads the hours that it changes', async ({ page }) => {
  await openWhole(page, 'hotel', REQUESTS);
  await page.getByRole('button', { name: 'EDIT SHIFT' }).last().click();
  await page.getByRole('button', { name: 'Change specific shifts' }).click();
  await page.getByRole('combobox', { name: 'Start Time' }).first().selectOption('02:15 PM');
  // Measured twice: here with the changed time in its field, and below with the question that
  // saving brings up.
  expect(await page.evaluate(cut)).toEqual([]);
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('button', { name: 'Yes, proceed' })).toBeVisible();
  expect(await page.evaluate(cut)).toEqual([]);
});

test('with texts twice as large the wheels of a date show its year', async ({ page }) => {
  await open(page, 'worker', 'talent-dashboard/upload-file/Food%20Handler%20Certified');
  await page.getByRole('button', { name: 'Retake photo' }).click();
  // The wait starts before the press and is awaited after it, or the chooser could open unnoticed.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Upload file' }).click();
  await (await chooser).setFiles('src/assets/images/profile.png');
  // A ratio of 1 asks for the whole year: a wheel pushed even partly off the screen fails.
  await expect(page.locator('.year-column .option-active')).toBeInViewport({ ratio: 1 });
});
