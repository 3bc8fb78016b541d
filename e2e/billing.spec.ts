/*
 * Follows a business's money through the browser: paying invoices singly or together, cards,
 * disputes, vouchers and receipts. The tests share small helpers that find the pay button, the
 * tick boxes and the figures of the statement. Faults are armed in the marketplace right before
 * the step that should meet them, and listeners for requests or downloads are set up before the
 * click that causes them. Amounts are compared across pages, so that what was charged, receipted
 * and still owed must agree.
 */
import type { Locator, Page } from '@playwright/test';
import { open } from './people.ts';
import { expect, test } from './road.ts';
import { answer, arrived, button, callsTo, dollars, go, look } from './screen.ts';

/**
 * The dollar sign tells this button, which carries a sum, from others that merely begin with Pay
 * Now.
 */
const payNow = (page: Page): Locator => page.locator('ion-button').filter({ hasText: 'Pay Now $' });
const boxes = (page: Page): Locator => page.getByRole('checkbox', { name: 'SELECT INVOICE' });
/**
 * Finds the total by its heading and gives the cell with the amount. `first()` keeps the locator
 * to one element if the heading's words occur in several totals.
 */
const figure = (page: Page, heading: string): Locator =>
  page.locator('app-account-statement .totals > div').filter({ hasText: heading }).first().locator('dd');

/** However short the absence and new the list on show, it is fetched again. */
async function returnToApp(page: Page): Promise<void> {
  // The wait begins before the app is left and seen again; begun afterwards, it could miss a quick
  // response.
  const reloaded = page.waitForResponse(/filterByStatus/);
  // First out of sight, then back in view.
  for (const isSeen of [false, true]) await look(page, isSeen);
  await reloaded;
}

async function enterCard(page: Page, card: string): Promise<void> {
  await page.getByRole('radio', { name: card }).click();
  await button(page, 'Authorize').click();
}

/** Unticks the first invoice; gives its number and what is due on it. */
async function untickFirst(page: Page): Promise<{ name: string; due: number }> {
  // The amount is read after the tick is gone, so the card must still show what is due. The box's
  // label serves as the invoice's name, by which later steps recognise it once the list has
  // changed.
  const card = page.locator('app-client-checkbox-invoice').first();
  await boxes(page).first().uncheck();
  return {
    name: (await boxes(page).first().getAttribute('aria-label'))!,
    due: await dollars(card.locator('app-amount-row.total b')),
  };
}

test('a business unticks, pays, reads the receipt and sees its balance fall', async ({ page }) => {
  // Counting starts before anything is paid; the length is read at the end, when a double click
  // has had its chance to send two payments.
  const payments = callsTo(page, 'POST', /pay\/allUnpaidInvoices/);
  await open(page, 'business', 'company-dashboard/account-statement');
  const before = await dollars(figure(page, 'Amount Balance'));
  await button(page, 'PAY UNPAID INVOICES').click();
  await expect(payNow(page)).toHaveText('Pay Now $913.64');

  const kept = await untickFirst(page);
  // Subtracting decimals can leave a tail of tiny fractions, so the result is rounded to cents. If
  // 100.10 were due on the kept invoice, 813.54 would be paid.
  const paid = Number((913.64 - kept.due).toFixed(2));
  await expect(payNow(page)).toHaveText(`Pay Now $${paid}`);
  // Kept until the receipt is open: the ids in this request tell how many invoices the receipt
  // must list.
  const sent = page.waitForRequest(/allUnpaidInvoices/);
  await payNow(page).dblclick();
  await answer(page, 'Payment Successful!');
  // After a payment that went through, the kept invoice counts again, so the button asks for its
  // sum.
  await expect(payNow(page)).toHaveText(`Pay Now $${kept.due}`);
  // This check needs exactly one box, so it also proves that the paid invoices have left the list.
  await expect(boxes(page)).toHaveAccessibleName(kept.name);
  expect(payments).toHaveLength(1);

  await go(page, 'company-dashboard/payment-history');
  const receipt = page.locator('app-payment-history-card').first();
  await expect(receipt).toContainText(`Paid $${paid.toFixed(2)}`);
  await button(receipt, 'View Details').click();
  const { invoices } = (await sent).postDataJSON() as { invoices: string[] };
  await expect(page.locator('app-receipt-invoice')).toHaveCount(invoices.length);
  const charged = await page.locator('app-receipt-invoice app-amount-row').allInnerTexts();
  // Takes 120.00 from a row such as "Amount 120.00 CAD" or "Amount Paid 120.00 CAD". Other rows
  // give an empty list, which `flatMap` drops, so taxes or totals are not added twice.
  const amounts = charged.flatMap((row) => /^Amount(?: Paid)?\s+([\d.]+) CAD/.exec(row)?.[1] ?? []);
  expect(amounts.reduce((sum, amount) => sum + Number(amount), 0)).toBeCloseTo(paid);

  await go(page, 'company-dashboard/account-statement');
  // `dollars` gives a plain number that does not wait for the page, so the reading is repeated
  // until the new balance is there.
  await expect.poll(() => dollars(figure(page, 'Amount Balance'))).toBeLessThan(before);
});

test('a second tap pays nothing, and what a colleague has paid goes', async ({ page, anotherPage }) => {
  const colleague = await anotherPage();
  for (const each of [page, colleague]) await open(each, 'business', 'company-dashboard/invoices');
  // Measured while the button still exists. The second tap goes to the same spot on the next page,
  // where something else may lie by then.
  const { x, y } = (await button(page, 'PAY UNPAID INVOICES').boundingBox())!;
  await button(page, 'PAY UNPAID INVOICES').click();
  await arrived(page);
  await expect(payNow(page)).toHaveText('Pay Now $913.64');
  // The box gives the top left corner; the offsets move the tap inside the button's old area.
  await page.mouse.click(x + 100, y + 24);

  // The colleague pays one invoice while the other page still lists it. That page's payment of
  // everything is then refused, its total is renewed, and the second try pays the rest. In the end
  // the colleague's list is the stale one.
  await button(colleague, /^Pay Now/)
    .first()
    .click();
  await answer(colleague, 'PAYMENT SUCCESSFULL!');
  await payNow(page).click();
  await answer(page, 'This invoice is already paid');
  await expect(payNow(page)).not.toHaveText('Pay Now $913.64');
  await payNow(page).click();
  await answer(page, 'Payment Successful!');
  await button(colleague, /^Pay Now/)
    .first()
    .click();
  await answer(colleague, 'INVOICE ALREADY PAID!');
  await expect(button(colleague, /^Pay Now/)).toHaveCount(0);
});

test('what was unticked stays so through a reload and a payment without an answer', async ({ page, marketplace }) => {
  await open(page, 'business', 'company-dashboard/pay-unpaid-invoices');
  const kept = await untickFirst(page);
  await returnToApp(page);
  // The payment itself goes through and only the answer is lost. The ticked invoices are therefore
  // gone from the list, and the one left is the one that was unticked, which makes the sum 0.00.
  await marketplace.dev('POST /next', { call: 'POST /api/invoicesNewModel/pay/allUnpaidInvoices', lost: 'answer' });
  await payNow(page).click();
  await answer(page, 'may or may not have gone through');
  await expect(boxes(page)).toHaveAccessibleName(kept.name);
  await expect(boxes(page)).not.toBeChecked();
  await expect(payNow(page)).toHaveText('Pay Now $0.00');
});

test('a business without a card pays in the checkout, whatever reloads under it', async ({ page }) => {
  await open(page, 'nocard', 'company-dashboard/pay-unpaid-invoices');
  await expect(boxes(page)).toBeChecked();
  // Read before the checkout opens. The reload beneath it must neither close the checkout nor
  // change the amount that is sent.
  const shown = await dollars(payNow(page));
  await payNow(page).click();
  await returnToApp(page);
  const sent = page.waitForRequest(/payInvoiceDirectlyFromCard/);
  await enterCard(page, 'Visa ending in 4242');
  expect((await sent).postDataJSON()).toMatchObject({ token: expect.stringContaining('4242'), amount: shown });
  await answer(page, 'Payment Successful!');
  await expect(page.getByText("Currently you don't have any invoices.")).toBeVisible();
});

test('a declined business makes a good card the default and pays', async ({ page }) => {
  await open(page, 'declined', 'company-dashboard/invoices');
  await button(page, /^Pay Now/).click();
  await answer(page, 'Your card was declined');

  await go(page, 'company-dashboard/credit-cards');
  await button(page, 'ADD ANOTHER CARD').click();
  await enterCard(page, 'Mastercard ending in 4444');
  await answer(page, 'Successfully added payment details');
  // The `s` flag lets the dot cross line breaks, as number and brand may stand on different lines
  // of the card.
  const added = page.locator('app-credit-cards .card').filter({ hasText: /4444.*Mastercard/s });
  await button(added, 'MAKE DEFAULT').click();
  await answer(page, 'change your default card', 'Yes');
  await expect(button(added, 'MAKE DEFAULT')).toHaveCount(0);

  await go(page, 'company-dashboard/invoices');
  await button(page, /^Pay Now/).dblclick();
  await answer(page, 'PAYMENT SUCCESSFULL!');
  await expect(page.locator('app-status-badge')).toHaveText('PAID');
  // The wait must exist before the click, or the download could start unnoticed.
  const saved = page.waitForEvent('download');
  await button(page, 'DOWNLOAD').click();
  expect((await saved).suggestedFilename()).toMatch(/^Invoice-\d+\.pdf$/);
  await button(page, 'UNPAID').click();
  await expect(page.getByText("Currently you don't have any invoices.")).toBeVisible();
});

test('the statement leads to a partly paid invoice, whose rest is then paid', async ({ page, marketplace }) => {
  await open(page, 'business', 'company-dashboard/account-statement');
  await page.locator('app-account-statement dl').filter({ hasText: 'partially paid' }).getByRole('link').click();
  // The fault holds for one call, so the first retry shows the server's text and the second goes
  // through.
  await marketplace.dev('POST /next', { call: 'POST /api/jobs/automateTransaction', status: 404, text: 'Job Deleted' });
  await button(page, /^Retry Payment/).click();
  await answer(page, 'JOB DELETED');
  await button(page, /^Retry Payment/).click();
  await answer(page, 'PAYMENT SUCCESSFULL!');
  await expect(page.locator('app-amount-row.total')).toHaveText('Total Due $0.00');
});

test('a typed dispute survives a failure and is filed once, heard of or not', async ({ page, marketplace }) => {
  await open(page, 'homecare', 'company-dashboard/invoices');
  await button(page, 'File Dispute').click();
  await page.getByLabel('Your Message').fill('Eva left an hour early.');
  await button(page, 'Send Email').click();
  // Text alone is not enough: nobody has been ticked yet, and the refusal must leave the typed
  // message in place.
  await answer(page, 'Please write a message and select the rostlies');
  // `all()` takes the boxes that are there at that moment and does not wait for more. The refusal
  // before it shows that the form is drawn.
  for (const box of await page.getByRole('checkbox', { name: 'Eva Lake' }).all()) await box.check();

  const call = 'POST /api/jobs/:/fileMultipleDispute';
  // This time nothing reaches the server, so the dispute is not filed and the same form must be
  // able to send it again.
  await marketplace.dev('POST /next', { call, lost: 'request' });
  await button(page, 'Send Email').click();
  await answer(page, 'may or may not have gone through');
  // Now the dispute is filed but its answer is lost, and the app still has to report success.
  await marketplace.dev('POST /next', { call, lost: 'answer' });
  // Counted from here on, so the failed first try is left out and the double click must add just
  // one.
  const [disputes, sent] = [callsTo(page, 'POST', /fileMultipleDispute/), page.waitForRequest(/fileMultipleDispute/)];
  await button(page, 'Send Email').dblclick();
  await answer(page, 'An email has been sent to the Rostly Team.');
  // The message was typed before both failures. `[{}]` asks for exactly one disputed job, whatever
  // its fields.
  expect((await sent).postDataJSON()).toMatchObject({ dispute: 'Eva left an hour early.', disputedJobs: [{}] });
  expect(disputes).toHaveLength(1);
  await expect(button(page, 'DOWNLOAD').first()).toBeVisible();
  await expect(button(page, 'File Dispute')).toHaveCount(0);
  await page.goBack();
  await expect(page.getByText('This invoice is already disputed.')).toBeVisible();
});

test('a voucher shows in the wallet, the statement and the credit notes', async ({ page, marketplace }) => {
  await open(page, 'caterer', 'company-dashboard/wallet');
  const voucher = page.getByPlaceholder('Enter voucher here');
  await voucher.fill('nothing');
  await button(page, 'Redeem').click();
  await answer(page, 'Sorry, Voucher already used');
  await voucher.fill('welcome25');
  await button(page, 'Redeem').dblclick();
  await answer(page, 'You redeem your code');
  await expect(page.getByText('US$37.50')).toBeVisible();

  // Armed before the page opens, because opening it fetches the invoices.
  await marketplace.dev('POST /next', { call: 'GET /api/invoicesNewModel/fetchInvoicesForCompany', status: 500 });
  await go(page, 'company-dashboard/account-statement');
  await expect(button(page, 'Try again')).toBeVisible();
  // A failed load must not look like an empty wallet.
  await expect(page.getByText('0.00 USD')).toHaveCount(0);
  await button(page, 'Try again').click();
  await expect(figure(page, 'Wallet Balance')).toHaveText('37.50 USD');
  await page.locator('app-account-statement dl').filter({ hasText: '25.00 USD' }).getByRole('link').click();
  await expect(page.getByText('Rostly has added US$25.00 to your wallet')).toBeVisible();
  // Credit given on the server's side: 37.50 and 10 make the 47.50 that the statement shows when
  // it is opened anew.
  await marketplace.dev('POST /credit', { email: 'caterer@rostly.example', amount: 10 });
  await go(page, 'company-dashboard/account-statement');
  await expect(figure(page, 'Wallet Balance')).toHaveText('47.50 USD');

  await go(page, 'company-dashboard/payment-history');
  // The second load brings only three more cards, which ends the list and takes the button away.
  for (const count of [20, 23]) {
    await button(page, 'Load More').click();
    await expect(page.locator('app-payment-history-card')).toHaveCount(count);
  }
  await expect(button(page, 'Load More')).toHaveCount(0);

  await go(page, 'company-dashboard/view-invoice/000000000000000000000000');
  await expect(page.getByText("Currently you don't have any invoices.")).toBeVisible();
});
