/*
 * Times a business's statement and its payment page with real answers that are multiplied to a
 * fixed length. The items are read from the marketplace first; routes then hand the long lists to
 * the app, so the figures show what the page does with them. The routes must stand before the
 * sign-in and the navigation, or the app could receive the short answers.
 */
import { BUSINESS, repeated } from '../marketplace.ts';
import { middleOf, type Subject } from '../subject.ts';

const STATEMENT = 'fetchInvoicesForCompanyAccountStatementWithCreditNotes';
const ROW = 'app-account-statement-transaction-card a';

/** A business with years of invoices reads its statement, and pays a hundred of them. */
export const measure: Subject = async ({ phone, marketplace }) => {
  const { page } = phone;
  const read = await marketplace.readAs(BUSINESS);
  const { entityId } = await read<{ entityId: { _id: string } }>('/api/users/me');
  const items = await read<object[]>(`/api/invoicesNewModel/${STATEMENT}/${entityId._id}/Toronto`);
  const statement = JSON.stringify(repeated(items, 5000));
  const unpaid = await read<{ invoices: object[] }>(`/api/invoicesNewModel/${entityId._id}?filterByStatus=unpaid`);
  const invoices = repeated(unpaid.invoices, 100);
  await page.route(new RegExp(STATEMENT), (route) =>
    route.fulfill({ body: statement, contentType: 'application/json' }),
  );
  await page.route(/filterByStatus=/, (route) => route.fulfill({ json: { invoices, count: invoices.length } }));
  await phone.signIn(BUSINESS);
  await phone.go('/company-dashboard/wallet', 'app-wallet');

  const usable = await phone.slowed('free line', async () => {
    await page.evaluate(() => (location.hash = '/company-dashboard/account-statement'));
    const shown = await phone.shown(ROW);
    // Counting from the answer rather than from the navigation keeps the wait for the server out
    // of the figure.
    return shown - (await phone.request(STATEMENT)).answered;
  });
  await phone.rest();
  const longest = await phone.longestTask(() => phone.scroll(12_000));

  await phone.go('/company-dashboard/pay-unpaid-invoices', 'app-client-checkbox-invoice');
  const box = page.getByRole('checkbox').first();
  await box.scrollIntoViewIfNeeded();
  await phone.rest();
  const tick = await phone.slowed('free line', () =>
    middleOf(() =>
      box.evaluate(async (input: HTMLElement) => {
        const button = document.querySelector('app-pay-unpaid-invoices footer[foot] ion-button')!;
        // The old total is noted before the click, as the loop below knows the new one only by its
        // difference.
        const [before, start] = [button.textContent, performance.now()];
        input.click();
        // The timer set inside the frame callback fires after that frame's turn to paint, so the
        // time includes drawing and not just the change of the text.
        do await new Promise((painted) => requestAnimationFrame(() => setTimeout(painted)));
        while (button.textContent === before);
        return performance.now() - start;
      }),
    ),
  );
  return [
    { what: 'statement of 5,000 items: usable after the answer', value: usable, unit: 'ms', most: 1000 },
    { what: 'statement of 5,000 items: longest task while scrolling', value: longest, unit: 'ms', most: 50 },
    { what: '100 unpaid invoices: from a tick to the new total', value: tick, unit: 'ms', most: 100 },
  ];
};
