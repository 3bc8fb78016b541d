/*
 * Walks through pages of a business and a worker with keys alone, and checks where the focus lands
 * after each popup, removal or return. `focused` turns the focus into text, `expectFocus` waits
 * for a text, and `tabTo` presses a key until one is reached. The last test looks at the
 * description that a focused entry gives to a screen reader.
 */
import type { Page } from '@playwright/test';
import { unfinished } from './inspector.ts';
import { enter, open, withoutReminders } from './people.ts';
import { expect, test } from './road.ts';
import { answer, arrived, button, go, modal } from './screen.ts';
import { composeShift } from './shifts.ts';

/** The text of what has the focus; none for the page as a whole, or for something out of sight. */
const focused = (page: Page): Promise<string> =>
  page.evaluate(() => {
    const holder = document.activeElement as HTMLElement;
    const { width, height, top, bottom } = holder.getBoundingClientRect();
    // Something above or below the window doesn't count as seen: with a window 600 high, a top of
    // 620 fails, while a top of 590 still passes.
    const isSeen = width > 0 && height > 0 && bottom > 0 && top < innerHeight;
    if (!isSeen || holder.matches('body, ion-router-outlet > *')) return '';
    // Without an aria-label the joined text starts with a space, because `join` turns null into
    // nothing. That is why patterns such as `/^ Hire /` begin with one: they match a control by
    // its shown text.
    return [holder.ariaLabel, holder.innerText].join(' ').replace(/\s+/g, ' ');
  });

const expectFocus = (page: Page, text: RegExp): Promise<void> => expect.poll(() => focused(page)).toMatch(text);

/** Goes on until the control has the focus, which is never lost on the way. */
async function tabTo(page: Page, name: RegExp, key = 'Tab'): Promise<void> {
  // Presses before it looks, so a control that already has the focus isn't found until the focus
  // moves on and comes back. It gives up after 199 presses.
  for (let presses = 1; presses < 200; presses++) {
    await page.keyboard.press(key);
    // However slow, a list draws what comes next before the next press.
    await expect.poll(() => page.evaluate(unfinished), { intervals: [20] }).toBe('');
    // Checked after every press and not just at the goal: a single stop where nothing visible has
    // the focus fails the test.
    await expect.poll(() => focused(page), `the focus on the way to ${name}, press ${presses}`).not.toBe('');
    if (name.test(await focused(page))) return;
  }
  throw new Error(`There is no way to ${name}`);
}

test('a business hires, edits a shift and looks through its invoices by keyboard alone', async ({ page }) => {
  await open(page, 'business', 'company-dashboard/shift-requests/open/false');
  await expect(button(page, /^Hire/).first()).toBeVisible();
  await tabTo(page, /^ Hire /);
  await page.keyboard.press('Enter');
  await expectFocus(page, /REQUEST APPROVED/);
  await page.keyboard.press('Escape');
  await expect(modal(page, 'REQUEST APPROVED')).toHaveCount(0);
  // The next applicant for the same shift.
  await expectFocus(page, /^ Ben Stone.*Reject.*Hire Ben Stone$/);

  await tabTo(page, /EDIT SHIFT/);
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/edit/);
  // Going back before the edit page has arrived would test an interrupted change of pages instead
  // of a finished one.
  await arrived(page);
  await page.goBack();
  await arrived(page);
  await expectFocus(page, /EDIT SHIFT/);

  await go(page, 'company-dashboard/invoices');
  const invoices = page.locator('shared-client-invoice-card > .card');
  // Exactly ten, so that `nth(10)` below, counted from zero, is the first invoice that "Load More"
  // adds.
  await expect(invoices).toHaveCount(10);
  await tabTo(page, /Load More/);
  await page.keyboard.press('Enter');
  await expect(invoices.nth(10)).toBeFocused();
});

test('a worker answers offers, opens the menu and clears notifications by keyboard alone', async ({ page }) => {
  await withoutReminders(page);
  await enter(page, 'worker');
  const offers = page.locator('app-available-shift-card').getByRole('article');
  await expect(offers.nth(1)).toBeVisible();
  await tabTo(page, /Filter By/);
  await page.keyboard.press('Enter');
  await expect(button(page, 'Single')).toBeVisible();
  await tabTo(page, /Single/);
  // Tabbing on past the filter's choices has to close them, without a press of Escape.
  await tabTo(page, /Search by/);
  await expect(button(page, 'Single')).toHaveCount(0);

  await tabTo(page, /Decline/);
  await page.keyboard.press('Enter');
  // The declined offer had the focus inside it. Once it is gone, the focus has to move to the
  // offer that now comes first instead of falling back to the page.
  await expect(offers.first()).toBeFocused();
  await tabTo(page, /Apply for/);
  await page.keyboard.press('Enter');
  await expectFocus(page, /Apply to this shift/);
  await page.keyboard.press('Escape');
  await expectFocus(page, /^ Apply for/);

  // The menu's button lies before the offers, so the way to it goes backwards.
  await tabTo(page, /Open menu/, 'Shift+Tab');
  await page.keyboard.press('Enter');
  await expectFocus(page, /Logout/);
  await page.keyboard.press('Escape');
  await expectFocus(page, /Open menu/);

  await go(page, 'talent-dashboard/notifications');
  await expect(button(page, /^See details/).first()).toBeVisible();
  await tabTo(page, /Clear Previous Notifications/);
  await expect(page.locator('app-list-end')).toHaveCount(0);
});

test('a screen reader hears what an entry of a list says now, and of its own lists only what is chosen', async ({
  page,
}) => {
  await open(page, 'business', 'company-dashboard/shift-requests/open/false');
  await button(page, /^Hire/).first().click();
  await answer(page, 'REQUEST APPROVED');
  // A locator is looked up at each use, so this one stands for an applicant now and for a shift's
  // form further down.
  const entry = page.locator(':is(article, .card):focus');
  await expect(entry).toHaveAccessibleDescription(/Ben Stone.*Reject.*Hire/);

  await composeShift(page, { rate: '$22.00', start: '10:00 AM', end: '04:00 PM' });
  await button(page, 'ADD ANOTHER SHIFT').click();
  // `\S+` takes a single word, such as `22.00`, right before the next label. If all the rates of
  // the list were read out, the spaces between them would break the match.
  await expect(entry).toHaveAccessibleDescription(/Hourly Rate \$\S+ No. of Vacancies/);
});
