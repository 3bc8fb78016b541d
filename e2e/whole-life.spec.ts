/*
 * Plays one shift from two sign-ups to the withdrawal of the pay, with the worker in one browser
 * page and the business in another. The steps build on each other through the server's state, so
 * none can run alone or in a different place. The two sign-ups run side by side, and from then on
 * the sides take turns. The server's clock and those of both pages are set together before each
 * event that counts, which makes the hours, and the amounts worked out from them, exact.
 */
import type { Page } from '@playwright/test';
import { QUIZ } from '../marketplace/data/quiz-data.ts';
import type { OwnMarketplace } from '../scripts/own-marketplace.ts';
import { expect, test } from './road.ts';
import { answer, answerHeading, arrived, go, press } from './screen.ts';
import { clockIn, clockOut, composeShift } from './shifts.ts';
import * as signUp from './signing-up.ts';

/** All clocks are set: the figures hold whenever this runs. No holiday, no change of the clocks. */
const MONDAY_NOON = new Date('2027-05-03T12:00-04:00');
/**
 * The offset is written out, so the moment does not depend on the time zone of the machine: 17:02
 * is 21:02 UTC everywhere.
 */
const tuesday = (time: string) => new Date(`2027-05-04T${time}-04:00`);

// The worker stands at 100 Kettle Street.
test.use({ permissions: ['geolocation'], geolocation: { latitude: 43.6532, longitude: -79.3832 } });

/**
 * Takes the worker through each step of the sign-up and returns once the account has been
 * approved, which the worker needs before applying.
 */
async function signUpWorker(page: Page, marketplace: OwnMarketplace): Promise<void> {
  const email = 'maya@example.com';
  await signUp.beginAsWorker(page);
  await signUp.fillAccount(page, email);
  await press(page, 'Sign up');
  // The code is read from the mail that the server sent after "Sign up", so it can be fetched only
  // after that press.
  await signUp.enterCode(page, await signUp.mailedCode(marketplace, email));
  await signUp.readIntroduction(page);
  await press(page, "I'm ready, lets do it");
  // The callback does the work inside the step and has to press Next itself.
  await signUp.doStep(page, 'Personal information', async () => {
    await signUp.fillPersonalInformation(page);
    await page.getByRole('checkbox', { name: /I accept the/ }).check();
    await press(page, 'Next');
  });
  await signUp.doStep(page, 'Professional information', async () => {
    await signUp.describeWork(page);
    await press(page, 'Next');
  });
  await signUp.acceptTerms(page);
  await signUp.becomeDishwasher(page);
  await signUp.nameReferences(page);
  await signUp.showShoes(page);
  await signUp.requestBackgroundCheck(page);
  await signUp.doStep(page, 'Quiz', async () => {
    // The questions come from the marketplace's own data, so the loop still answers all of them
    // when some are added or removed.
    for (const index of QUIZ.questions.keys()) await signUp.pickAnswer(page, index, true);
    await press(page, 'Review my answers');
    await answer(page, 'You have successfully completed the quiz');
  });
  await press(page, 'Submit for approval');
  await answer(page, 'Well done!', 'Ok');
  await expect(page.getByText('Your account is pending approval.')).toBeVisible();
  // The back office's part: no page of this app does it.
  await marketplace.dev('POST /approve', { email });
}

async function signUpBusiness(page: Page, marketplace: OwnMarketplace): Promise<void> {
  const email = 'rosa@example.com';
  await signUp.beginAsBusiness(page);
  // The worker's geolocation is set to this same address, so the worker is at the site when
  // clocking in.
  await signUp.fillCompany(page, 'Linden Bistro', '100 Kettle Street');
  await press(page, 'NEXT');
  await signUp.fillCompanyLogin(page, email);
  await press(page, 'NEXT');
  await page.getByLabel('Select Company Type').selectOption('Hospitality');
  await page.getByLabel('Select Venue Type').selectOption('Hotel');
  await press(page, 'Save and Continue');
  await signUp.enterCode(page, await signUp.mailedCode(marketplace, email));
  await answer(page, 'WELL DONE!', 'Continue');
  await expect(page.getByRole('heading', { name: 'Address Confirmation' })).toBeVisible();
  // The pages before this one had a NEXT of their own, so the press waits until the new page has
  // arrived.
  await arrived(page);
  await press(page, 'NEXT');
  await signUp.acceptAgreement(page);
  await signUp.addLogo(page);
}

test('the whole life of a shift, between two people who have just signed up', async ({
  page: worker,
  anotherPage,
  marketplace,
}) => {
  // The limit covers the whole test with all its steps: 400,000 ms are 6 minutes 40 seconds.
  test.setTimeout(400_000);
  const business = await anotherPage();
  /** The devices' clocks stand still at that second until the next call; their timers run. */
  const itIs = (time: Date) =>
    Promise.all([
      marketplace.dev('POST /clock', { now: time.getTime() / 1000 }),
      worker.clock.setFixedTime(time),
      business.clock.setFixedTime(time),
    ]);
  // First the reset, then the time, then the sign-ups: whatever the two people do is recorded at
  // the set time.
  await marketplace.dev('POST /reset?seed=none');
  await itIs(MONDAY_NOON);

  // Neither sign-up needs the other, so they share the waiting time. Applying needs both: an
  // approved worker and a posted shift.
  await Promise.all([
    test.step('the worker signs up', () => signUpWorker(worker, marketplace)),
    test.step('the business signs up, posts a shift and leaves a card', async () => {
      await signUpBusiness(business, marketplace);
      // The shift is planned for six hours, but the invoices follow the time that is really
      // clocked, 5:25.
      const terms = { position: 'Dishwasher', rate: '$23.50', start: '05:00 PM', end: '11:00 PM' };
      // The clock of the test process itself is not set, so the helper is told what time it is in
      // the app.
      await composeShift(business, { ...terms, now: MONDAY_NOON.getTime() });
      await press(business, 'SEND REQUEST');
      await press(business, 'Authorize');
      await answer(business, 'Successfully created the shift', 'DISMISS');
    }),
  ]);

  await test.step('the worker applies', async () => {
    // Loads the app anew, because the approval took place on the server behind the page's back.
    await worker.goto('/');
    await press(worker, 'I Accept');
    await answer(worker, 'Success!');
    await press(worker, /^Apply for shift/);
    await signUp.applyForTheFirstTime(worker);
  });

  await test.step('the business hires from the notification, the worker confirms', async () => {
    await go(business, 'company-dashboard/notifications');
    // The press is limited to the notification that names Maya, so no other card's Hire can be
    // hit.
    await press(business.locator('app-employer-notification-card', { hasText: 'responded by Maya' }), 'Hire');
    await answerHeading(business, 'Request Approved!');

    await go(worker, 'talent-dashboard/shifts-confirmation');
    await press(worker, /^Confirm Shift/);
    await expect(worker.locator('app-shift-confirmation-card')).toHaveCount(0);
  });

  // 17:02 to 23:07 is 6:05; less the break from 19:30 to 20:10, 5:25.
  await test.step('clock in, a break, clock out', async () => {
    const clock = worker.getByRole('timer');
    // Time moves before each press, because the press is what starts, pauses or ends the work at
    // that moment.
    await itIs(tuesday('17:02'));
    await clockIn(worker);
    await itIs(tuesday('19:30'));
    // From 17:02 to 19:30 are 2 hours 28 minutes. The page's timers go on running while its date
    // stands still, so the display catches up with each jump.
    await expect(clock).toHaveText('02:28:00');
    await press(worker, 'Pause');
    await expect(worker.getByText('On a break')).toBeVisible();
    await itIs(tuesday('20:10'));
    await press(worker, 'Resume');
    await expect(worker.getByText('On a break')).toHaveCount(0);
    await itIs(tuesday('23:07'));
    await expect(clock).toHaveText('05:25:00');
    await clockOut(worker, '5:25');
  });

  await test.step('the worker verifies the hours, the business rates her', async () => {
    await go(worker, 'talent-dashboard/unverified-hours');
    await press(worker, /^Verify hours/);
    // The hours to confirm are those of the clock: the break has already been taken off.
    await answer(worker, 'You are about to log 5:25hours', 'Confirm');
    await answerHeading(worker, 'Confirmation successful');

    await go(business, 'company-dashboard/missing-ratings');
    await business.getByRole('radio', { name: '5 stars' }).check();
    await press(business, /^Rate Now/);
    await expect(business.getByText('No missing ratings found.')).toBeVisible();
  });

  // Hours and amounts are cut after two decimals.
  //   the work        5:25 = 5.41 hours × 23.50 = 127.135    127.13
  //   business's fee  15 % of 127.13 = 19.0695               + 19.06
  //   Ontario's tax   13 % of 146.19 = 19.0047               + 19.00   the business pays 165.19
  //   worker's fee    3 % of 127.13 = 3.8139                 −  3.81   the worker gets 127.13 − 3.81 = 123.32
  await test.step('both invoices say the same, and the business pays', async () => {
    await go(worker, 'talent-dashboard/invoices?showTab=invoices');
    await press(worker, /Details of invoice/);
    const earned = worker.locator('app-full-detail');
    // Labels and values sit in separate elements, so there may or may not be white space between
    // them.
    await expect(earned).toContainText(/Hourly rate:\s*\$23\.50\s*Time tracked:\s*5H 25M/);
    await expect(earned).toContainText(/Total\s*123\.32\sCAD.*Unpaid/s);
    await press(earned, 'Back');
    await expect(earned).toHaveCount(0);

    await go(business, 'company-dashboard/invoices');
    // Checks the rows in this order, before and after the payment. Only the last two may differ:
    // what was due moves over to what is paid. The total is 127.13 + 19.06 + 19.00 = 165.19.
    const billed = (due: string, paid: string) =>
      expect(business.locator('app-amount-row')).toContainText(
        [
          'Time Tracked 5:25hrs',
          'Shift Amount $127.13',
          'Rostly fee $19.06',
          'Tax $19.00',
          'Total $165.19',
          `Total Due ${due}`,
          `Total Paid ${paid}`,
        ],
        { useInnerText: true },
      );
    await billed('$165.19', '$0.00');
    await press(business, /^Pay Now/);
    await answer(business, 'PAYMENT SUCCESSFULL!');
    await billed('$0.00', '$165.19');
  });

  await test.step('the money is in the wallet, and the worker withdraws it', async () => {
    const balance = worker.locator('app-wallet-card .main');
    await press(worker, 'Wallet');
    // The wallet receives the amount after the worker's fee, the same 123.32 that the worker's
    // invoice showed.
    await expect(balance).toHaveText('$123.32');
    await press(worker, 'Withdraw');
    await worker.getByLabel('Amount').fill('123.32');
    await press(worker, 'Confirm Withdraw');
    await answer(worker, 'Amount has been successfully withdrawn');
    // The full balance was withdrawn, so nothing is left, although the withdrawal itself is still
    // pending.
    await expect(balance).toHaveText('$0.00');
    // The list has to match as a whole: exactly two rows, with the newer withdrawal above the
    // payment.
    await expect(worker.getByRole('row')).toHaveText([
      /Withdrawal.*Pending.*\$123\.32/s,
      /Payment.*5:25 Hrs @ \$23\.50 .*Paid.*\$123\.32/s,
    ]);
  });
});
