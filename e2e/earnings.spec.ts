/*
 * Follows a worker's money through invoices, wallet, withdrawals, tax and the card form. Most
 * amounts are checked as differences: a balance is read from the page, an action is taken, and the
 * new balance is worked out from the old one. Losses and refusals are ordered from the marketplace
 * just before the action they are to hit, while two tests rewrite replies on their way to the
 * page. Where a double click could move money twice, the requests are recorded from before the
 * first page opens and counted at the end.
 */
import type { Locator, Page } from '@playwright/test';
import type { StafferInvoice } from '../src/app/records/money/staffer-invoice.ts';
import { mailsTo, open, userSaved } from './people.ts';
import { expect, test } from './road.ts';
import { answer, button, callsTo, dollars, go, modal } from './screen.ts';

const PAY = 'POST /api/invoicesNewModel/contractorInvoice/rostlyPayImmediate/payNow';
const INVOICES = 'talent-dashboard/invoices?showTab=invoices';

const balance = (page: Page): Locator => page.locator('app-wallet-card .main');

test('a worker is paid at once, finds the money in the wallet, withdraws and exports', async ({ page }) => {
  // The recording has to begin before the page opens. The lists go on filling while the test runs,
  // so their length is checked after the clicks.
  const [payments, withdrawals] = [callsTo(page, 'POST', /\/payNow\//), callsTo(page, 'POST', /\/withdraw/)];
  await open(page, 'worker', 'talent-dashboard/wallet');
  const before = await dollars(balance(page));

  await go(page, INVOICES);
  const instantPay = button(page, 'Instant pay ($3.81)');
  await instantPay.click();
  await answer(page, 'will be $3.81. Please confirm.', 'Reject');
  await instantPay.dblclick();
  await answer(page, 'RostlyPay Fee', 'ACCEPT');
  await answer(page, 'Invoice marked as paid');
  await expect(instantPay).toHaveCount(0);
  // The button was clicked three times, once for the rejected dialogue and twice in a row, and one
  // payment may have gone out.
  expect(payments).toHaveLength(1);

  await button(page, 'Wallet').click();
  // 123.24 is the invoice of 127.05 less the fee of 3.81. A balance of 50.00 would have to become
  // $173.24.
  await expect(balance(page)).toHaveText(`$${(before + 123.24).toFixed(2)}`);
  await button(page, /Details: .*\$123\.24/).click();
  const detail = page.locator('app-full-detail');
  await expect(detail).toContainText(/RostlyPay fee\s+-\s3\.81\sCAD/);
  // Started without await, so that the click below can set off the download that this promise
  // waits for.
  const invoice = page.waitForEvent('download');
  await button(detail, 'Download').click();
  expect((await invoice).suggestedFilename()).toMatch(/^Invoice-\d+\.pdf$/);

  await button(page, 'Withdraw').click();
  await page.getByLabel('Amount').fill('99999');
  await expect(button(page, 'Confirm Withdraw')).toBeDisabled();
  // A comma is taken as the decimal sign: 12,50 has to arrive as 12.50, as the row below shows.
  await page.getByLabel('Amount').fill('12,50');
  await button(page, 'Confirm Withdraw').dblclick();
  await answer(page, 'Amount has been successfully withdrawn');
  // 123.24 came in and 12.50 went out, which leaves 110.74 above the starting balance.
  await expect(balance(page)).toHaveText(`$${(before + 110.74).toFixed(2)}`);
  await expect(page.getByRole('row').first()).toContainText(/Withdrawal.*Pending.*\$12\.50/s);
  expect(withdrawals).toHaveLength(1);

  await button(page, 'Export').click();
  await page.getByLabel('Last 90 days').check();
  // One press sets off both the request and the download, so both waits must exist before it.
  const [asked, saved] = [page.waitForRequest(/walletPayments\/download/), page.waitForEvent('download')];
  // Looked up inside the modal because the wallet behind it has a button of the same name.
  await button(modal(page, 'Export Transactions'), 'Export').click();
  expect((await asked).postDataJSON()).toEqual({ exportOption: 90 });
  expect((await saved).suggestedFilename()).toMatch(/^Wallet-Transaction-\d+\.pdf$/);
});

test('money that moved without an answer is not offered again', async ({ page, marketplace }) => {
  // Gives the browser a page to return to when the test steps back out of the invoices.
  await open(page, 'worker', 'talent-dashboard/reports');
  await go(page, INVOICES);
  await button(page, 'Instant pay ($3.81)').click();
  await expect(modal(page, 'RostlyPay Fee')).toBeVisible();
  // The open dialogue uses up one step back: the first closes it and stays on the invoices, the
  // second leaves them.
  await page.goBack();
  await expect(modal(page, 'RostlyPay Fee')).toHaveCount(0);
  await page.goBack();
  await expect(page.locator('app-invoices')).toHaveCount(0);

  await go(page, INVOICES);
  await marketplace.dev('POST /next', { call: PAY, lost: 'answer' });
  await button(page, 'Instant pay ($3.81)').click();
  await answer(page, 'RostlyPay Fee', 'ACCEPT');
  await answer(page, 'may or may not have gone through');
  // After an unclear outcome a second press could pay twice, so the offer must be gone even though
  // no success was reported.
  await expect(button(page, 'Instant pay ($3.81)')).toHaveCount(0);

  await go(page, 'talent-dashboard/wallet');
  const before = await dollars(balance(page));
  await button(page, 'Withdraw').click();
  await page.getByLabel('Amount').fill('100');
  await marketplace.dev('POST /next', { call: 'POST /api/walletPayments/withdraw', lost: 'answer' });
  // The balance that would be read after the withdrawal is lost as well, so the page knows neither
  // the outcome nor what is left.
  await marketplace.dev('POST /next', { call: 'GET /api/walletPayments/stats', lost: 'request' });
  await button(page, 'Confirm Withdraw').click();
  await answer(page, 'may or may not have gone through');
  await expect(modal(page, 'Withdraw money')).toHaveCount(0);
  await button(page, 'Withdraw').click();
  // Without a known balance there is no limit to check an amount against, so nothing can be
  // confirmed until Try again has fetched it.
  await expect(button(page, 'Confirm Withdraw')).toBeDisabled();
  await button(modal(page, 'Withdraw money'), 'Try again').click();
  // The withdrawal did take effect although its answer was lost: of 250.00 before, 150.00 must be
  // available now.
  await expect(page.getByText(`Available balance: $${(before - 100).toFixed(2)}`)).toBeVisible();
});

test('a payment in the modal stands although nothing can be fetched again', async ({ page, marketplace }) => {
  await open(page, 'worker', 'talent-dashboard/invoices');
  const owed = page.locator('app-transaction-card .main');
  const before = await dollars(owed);
  await button(page, /Details: .*\$127\.05/).click();
  const detail = page.locator('app-full-detail');
  // The payment itself succeeds and the reading of the invoice afterwards fails, so Paid has to be
  // shown without a fresh copy.
  await marketplace.dev('POST /next', { call: 'GET /api/invoicesNewModel/invoice/', lost: 'request' });
  await button(detail, 'Instant pay ($3.81)').click();
  await answer(page, 'RostlyPay Fee', 'ACCEPT');
  await answer(page, 'Invoice marked as paid');
  await expect(detail.locator('app-invoice-settlement')).toHaveText('Paid');

  await page.mouse.click(5, 5);
  // What is owed falls by the full 127.05 and not by the 123.24 that reaches the wallet, since the
  // fee comes out of the invoice.
  await expect(owed).toHaveText(`$${(before - 127.05).toFixed(2)}`);
  await expect(page.getByRole('row', { name: '$127.05' })).toHaveCount(0);
});

test('long lists come page by page, in the chosen order, and a failed one is not empty', async ({
  page,
  marketplace,
}) => {
  await open(page, 'regular', 'talent-dashboard/reports');
  await marketplace.dev('POST /next', { call: 'PATCH /api/invoicesNewModel', status: 500 });
  await go(page, INVOICES);
  // A failure must not pass for an empty list. The press of Try again below also shows that the
  // failure had reached the page.
  await expect(page.getByText('No invoice found')).toHaveCount(0);
  await button(page, 'Try again').click();
  await expect(page.locator('app-invoice-card').first()).toContainText('Seawall Hotel');

  await go(page, 'talent-dashboard/wallet');
  // Begun before the sorting, as the list may ask for more as soon as its end comes into view. The
  // second page skips the 10 rows of the first and must keep the chosen order.
  const second = page.waitForRequest(/sortColumn=type&sortOrder=desc.*skip=10/);
  await button(page, 'Sort By').click();
  await button(page, 'Withdrawals first').click();
  await button(page, /Details: .*\$400\.00/)
    .first()
    .click();
  await answer(page, 'Amount $400.00 withdrawn successfully on');
  await expect(page.getByRole('row')).toHaveCount(10);
  await page.locator('app-wallet app-list-end').scrollIntoViewIfNeeded();
  await second;
  await expect(page.locator('app-wallet-table [role=rowgroup]')).toHaveCount(2);
});

test('a worker switches instant pay, registers for tax and orders a report', async ({ page, marketplace }) => {
  await open(page, 'worker', 'talent-dashboard/rostly-pay');
  const automatic = page.getByRole('switch', { name: 'Enable Automatic RostlyPay' });
  await automatic.click();
  await answer(page, 'you are enabling RostlyPay', 'Reject');
  await expect(automatic).not.toBeChecked();
  await automatic.click();
  // Created before Confirm and awaited after it, so that the first save is over before the next
  // one is set to be refused.
  const saved = userSaved(page);
  await answer(page, 'you are enabling RostlyPay', 'Confirm');
  await saved;
  await marketplace.dev('POST /next', { call: 'PUT /api/users/:', status: 409, text: 'Not today' });
  await automatic.click();
  await answer(page, 'Not today');
  // Switching off was refused, so the switch must return to the state that was saved last, which
  // is on.
  await expect(automatic).toBeChecked();

  await go(page, 'talent-dashboard/contractor-tax');
  await page.getByRole('switch', { name: 'Enable Tax' }).click();
  await button(page, 'Submit').click();
  await answer(page, 'Please enter a valid HST/GST number');
  await page.getByLabel('HST/GST number').fill('123456789RT0001');
  await marketplace.dev('POST /next', { call: 'PUT /api/users/:', status: 409, text: 'Not today' });
  await button(page, 'Submit').click();
  await answer(page, 'Not today');
  // The number is not typed again: it has to survive the refusal in its field.
  await button(page, 'Submit').click();
  await answer(page, 'submitted for admin approval');
  await expect(page.getByText('Your Tax Number: 123456789RT0001')).toBeVisible();

  await marketplace.dev('POST /tax-number', { email: 'worker@rostly.example' });
  await go(page, INVOICES);
  await button(page, 'Instant pay ($3.81)').click();
  // The tax is reckoned on the pay after the fee: 13 percent of 123.24 is 16.02, and together they
  // make 139.26.
  await answer(page, 'HST will be $16.02. You will be paid a total of $139.26 including HST', 'ACCEPT');
  await answer(page, 'Invoice marked as paid');
  await go(page, 'talent-dashboard/wallet');
  await expect(page.getByRole('row').first()).toContainText('$139.26');

  await go(page, 'talent-dashboard/reports');
  await page.locator('ion-select').click();
  await page.getByRole('radio').first().click();
  await button(page, 'Select').click();
  await button(page, 'Generate report').click();
  await answer(page, 'No invoices found.');
});

test('an invoice shows its amount once its business is gone, and the rate that a holiday paid', async ({ page }) => {
  // Changes the first invoice in the list on its way to the page, which leaves the marketplace's
  // own data alone. It has to be in place before the page opens.
  await page.route('**/api/invoicesNewModel?**', async (route) => {
    const response = await route.fetch();
    const reply = (await response.json()) as { invoices: StafferInvoice[] };
    const [invoice] = reply.invoices;
    invoice.entity = null;
    // A rate of 20 on a holiday must be shown as 30.00, one and a half times as much, both on the
    // card and in the detail.
    Object.assign(invoice.jobs[0].job, { isStatPay: true, rate: 20, stafferRate: 20 });
    await route.fulfill({ response, json: reply });
  });
  await open(page, 'worker', INVOICES);
  const card = page.locator('app-invoice-card').first();
  await expect(card).toContainText(/\$\d+\.\d\d CAD.*Hourly rate: 30\.00\$/s);
  await button(card, /Details/).click();
  await expect(page.locator('app-full-detail')).toContainText(/\$30\.00\/hour.*Hourly rate:.*\$30\.00/s);
  await button(page, 'Back').click();
  await go(page, 'talent-dashboard/invoices');
  await expect(page.locator('app-transaction-row').first()).toContainText(/\$\d+\.\d\d/);
});

test("a worker's first pay opens the wallet at the next visit", async ({ page }) => {
  await open(page, 'newcomer', 'talent-dashboard/wallet');
  await expect(page.getByText('Complete a shift to access your wallet')).toBeVisible();
  // Added after the closed wallet has been seen. Going to the reports and back makes the page
  // enter the wallet anew, and by then the user must have been read again.
  await page.route('**/api/users/me', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...((await response.json()) as object), shifts_completed: 1 } });
  });
  await go(page, 'talent-dashboard/reports');
  await go(page, 'talent-dashboard/wallet');
  await expect(balance(page)).toHaveText('$0.00');
});

test('a worker without instant pay marks an invoice and sets up e-Transfer', async ({ page, marketplace }) => {
  await open(page, 'nurse', INVOICES);
  await button(page, /Details of invoice/)
    .first()
    .click();
  await button(page.locator('app-full-detail'), 'Mark as Paid').click();
  await expect(page.locator('app-invoice-card app-invoice-settlement').first()).toHaveText('Paid');

  await go(page, 'talent-dashboard/payment-method-setup');
  await button(page, 'Setup e-Transfer').click();
  const code = async () => (await mailsTo(marketplace, 'nurse@rostly.example')).find((mail) => mail.code)?.code;
  // The mail may arrive some time after the press, so the mailbox is asked repeatedly until a mail
  // with a code turns up.
  await expect.poll(code).toBeDefined();
  await page.locator('app-verify-email-popup input').first().click();
  // Typed on the keyboard into whatever holds the focus, since fill would put the whole code into
  // the first input.
  await page.keyboard.type((await code())!);
  await page.locator('app-verify-email-popup ion-button').last().click();
  await expect(page.getByText('e-Transfer is already set up with email nurse@rostly.example.')).toBeAttached();
});

test('a worker with few shifts waits for the pay day', async ({ page }) => {
  await open(page, 'starter', INVOICES);
  await expect(button(page, 'Pending')).toBeDisabled();
});

test('the card form is heard, and no other window', async ({ page }) => {
  const setups = callsTo(page, 'POST', /directsend\/setup/);
  await open(page, 'regular', 'talent-dashboard/visa-direct');
  const form = page.frameLocator('app-form-frame iframe');
  const enterCard = async (number: string): Promise<void> => {
    await form.getByLabel('Card number').fill(number);
    await form.getByRole('button').click();
  };

  await expect(form.getByLabel('Card number')).toBeVisible();
  // The message comes from the page's own window and not from the frame, so its token must be
  // ignored. Closing the form afterwards still has to warn that it is incomplete.
  await page.evaluate(() => postMessage({ token: 'card_4242' }, '*'));
  await button(page, 'Close').click();
  await answer(page, 'You did not complete the form', 'Yes');
  await enterCard('4000 0000 0000 0028');
  await answer(page, 'The card could not be read', 'Retry');
  await enterCard('4000 0000 0000 0010');
  await answer(page, 'Your funds will take 24-48 hrs', 'Done');
  await expect(page).toHaveURL(/talent-dashboard\/home/);
  // Neither the posted token nor the card that could not be read may have set anything up; the one
  // request belongs to the last card.
  expect(setups).toHaveLength(1);
});
