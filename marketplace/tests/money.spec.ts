/*
 * Follows money through whole scenarios: a shift is booked and worked, invoices arise for the
 * business and the worker, and payments move amounts into the worker's wallet. Each test opens its
 * own market and acts through its accounts, moving the clock where dates matter and using the dev
 * routes for vouchers, bonuses and failures. The business's bill and the worker's invoice for one
 * shift are separate records that can be settled at different times, and many tests check that the
 * worker is still credited just once. Expected amounts are written out to the cent.
 */
import { describe, expect, it } from 'vitest';
import type { EmployerInvoice, Receipt } from '../../src/app/records/money/employer-invoice.ts';
import type { UserRecord } from '../../src/app/records/users/user-record.ts';
import type {
  StafferInvoice,
  WalletStatistics,
  WalletTransaction,
} from '../../src/app/records/money/staffer-invoice.ts';
import { type Account, ok, type Send } from './test-client.ts';
import { booked, DAY, HOUR, news, NOW, openMarket, worked } from './test-scenes.ts';

/**
 * Lists come newest first, so the invoice of the latest shift is at index 0; several tests
 * destructure by that order.
 */
interface Page<T> {
  invoices: T[];
  count: number;
}
const bills = (business: Account, status = 'all', page = 'toSkipItems=0&pageSize=10') =>
  business<Page<EmployerInvoice>>(
    `GET /main/api/invoicesNewModel/${business.entity}?type=employer&filterByStatus=${status}&${page}`,
  );
/**
 * The text undefined for invoiceId is sent literally, and the route has to treat it as no filter.
 * With nothing to list, the reply is a 404 with INVOICES_NOT_FOUND rather than an empty page.
 */
const earned = (worker: Account, status = 'all') =>
  worker<Page<StafferInvoice>>(
    `PATCH /main/api/invoicesNewModel?type=staffer&stafferId=${worker.id}&isGeneratedByQuery=false&invoiceId=undefined&filterByStatus=${status}&toSkipItems=0&pageSize=10`,
    {},
  );
const wallet = async (worker: Send) => ok(await worker<WalletStatistics>('GET /main/api/walletPayments/stats'));

const payNow = (worker: Account, { _id }: StafferInvoice) =>
  worker(`POST /main/api/invoicesNewModel/contractorInvoice/rostlyPayImmediate/payNow/${worker.id}/${_id}`, {});
/**
 * Takes whole invoices but sends their ids alone, so the server works out the amounts itself.
 * Passing an invoice twice sends its id twice.
 */
const payAll = (business: Account, ...invoices: EmployerInvoice[]) =>
  business('POST /main/api/invoicesNewModel/pay/allUnpaidInvoices', {
    invoices: invoices.map(({ _id }) => _id),
    actionTaken: 'employer',
  });

/**
 * Both flags are set together in the taxed cases. They add 13% to the worker's pay: 152.78 gives a
 * contractorTax of 19.86.
 */
const TAXED = { approveContractorTaxationFromAdmin: 1, enableContractorTaxFromApp: true };

describe('a day of 8 hours at $17.50 with an hour of transit', () => {
  it('costs the business 204.66 and brings the worker 152.78', async () => {
    const world = await openMarket();
    const { worker, business } = world;
    const shift = await worked(world);

    const { invoices, count } = ok(await bills(business));
    expect(count).toBe(1);
    // Eight hours plus one of travel at 17.50 make 157.50. The fee is 15% of that, 23.625, held as
    // 23.62. With 23.54 of tax the total is 157.50 + 23.62 + 23.54 = 204.66. HOUR is in seconds
    // while timeTracked is in milliseconds, hence the factor 1000, and travel is left out of it.
    expect(invoices[0]).toMatchObject({
      status: 'unpaid',
      currency: 'CA',
      shiftAmount: 157.5,
      rostlyFee: 23.62,
      shiftTax: 23.54,
      calculatedAmount: 204.66,
      amountDue: 204.66,
      timeTracked: 8 * HOUR * 1000,
      entity: { name: 'The Copper Kettle' },
      jobs: [{ rate: 17.5, travelTime: 1, shiftAmount: 157.5, staffers: [{ staffer: { _id: worker.id } }] }],
    });
    const { staffersAndShifts, invoice } = invoices[0].jobs[0].job;
    expect(invoice?.status).toBe('unpaid');
    expect(staffersAndShifts).toMatchObject([{ staffer: { firstName: 'Sam' }, invoices: [{ status: 'unpaid' }] }]);

    const [own] = ok(
      await worker<StafferInvoice[]>(`GET /main/api/invoicesNewModel/singleInvoiceDetail/${shift._id}/${worker.id}`),
    );
    // The worker's side is 3% below the shift amount: 157.50 less 4.72 is 152.78.
    expect(own).toMatchObject({
      status: 'unpaid',
      shiftAmount: 152.78,
      contractorTax: 0,
      rostlyPayScheduledDate: '05/11/2027',
      jobs: [{ job: { _id: shift._id }, staffers: [{ staffer: { shifts_completed: 1 } }] }],
    });
    expect((await news(business))[0].type).toBe('invoice');

    ok(await payAll(business, invoices[0]));
    // The wallet is credited when the business pays, and with the worker's 152.78, not the 204.66
    // charged.
    expect(await wallet(worker)).toMatchObject({ availableBalance: 152.78, totalDeposit: 152.78 });
    expect((await news(worker))[0].type).toBe('invoice');
    expect(ok(await business<UserRecord>('GET /main/api/users/me')).hoursPurchased).toBe(8 * HOUR);
  });

  // Being paid at once costs 3%: 152.78 × 0.03 gives 4.58 and leaves 148.20. Tax is then worked
  // out again on the lower pay, 19.26, so the taxed worker gets 148.20 + 19.26 = 167.46.
  it.each([
    { tax: {}, unpaid: [152.78, 0], fee: 4.58, paid: [148.2, 0] },
    { tax: TAXED, unpaid: [152.78, 19.86], fee: 4.58, paid: [167.46, 19.26] },
  ])('can be paid out at once, with tax $tax', async ({ tax, unpaid, fee, paid }) => {
    const world = await openMarket();
    const { worker, change, business } = world;
    // Four completed shifts plus the one worked next make five, enough to be paid before the
    // scheduled date. This has to be set before the shift is worked.
    await change('worker', { shifts_completed: 4, ...tax });
    await worked(world);
    const [invoice] = ok(await earned(worker)).invoices;
    expect([invoice.shiftAmount, invoice.contractorTax]).toEqual(unpaid);

    ok(await payNow(worker, invoice));
    const [after] = ok(await earned(worker, 'paid')).invoices;
    // While an invoice is unpaid its shiftAmount excludes the tax; once paid it includes it, which
    // is why 152.78 can turn into 167.46.
    expect([after.shiftAmount, after.contractorTax]).toEqual(paid);
    expect(after).toMatchObject({ status: 'paid', rostlyPayAdminFee: fee });
    expect(await payNow(worker, invoice)).toEqual({ status: 409, body: 'This invoice is already paid' });

    // The business still owes it, and its payment brings the worker nothing more.
    ok(await payAll(business, ok(await bills(business)).invoices[0]));
    expect((await wallet(worker)).totalDeposit).toBe(paid[0]);
  });
});

describe('what an invoice takes into account', () => {
  // A plain eight-hour shift without travel is worth 140. The holiday case gives one and a half
  // times that, 210. The short one, ending two hours past NOW + DAY, gives 70, which is four times
  // 17.50. The clock is set before booking, as the date decides the amount.
  it.each([
    { why: 'holiday', job: { travelTime: '0' }, at: Date.UTC(2027, 5, 30, 13) / 1000, worth: 210 },
    { why: 'short shift', job: { shiftEndTime: NOW + DAY + 2 * HOUR, travelTime: '0' }, at: NOW, worth: 70 },
  ])('$why', async ({ job, at, worth }) => {
    const world = await openMarket();
    await world.clock(at);
    await worked(world, job);
    const [invoice] = ok(await bills(world.business)).invoices;
    expect(invoice.shiftAmount).toBe(worth);
    ok(await payAll(world.business, invoice));
    const entries = 'GET /main/api/walletPayments?sortColumn=created_date&sortOrder=desc&skip=0&page=10';
    // One payment must leave exactly one wallet entry, and its rate has to equal the rate on the
    // invoice.
    expect(ok(await world.worker(entries))).toMatchObject({ walletTransactions: [{ rate: invoice.jobs[0].rate }] });
  });

  it('fees, as far as the pay bears them', async () => {
    const world = await openMarket();
    const { worker, business, dev, clock } = world;
    // Accepting this request with acceptedRcmpFee=true is what puts the background check amount of
    // 50 on the worker's next invoice. The shift itself lies 40 days ahead.
    const broadcast = {
      skill: 'bartender',
      rate: 17.5,
      shiftStartTime: NOW + 40 * DAY,
      shiftEndTime: NOW + 41 * DAY,
      timeZone: 'America/Toronto',
    };
    ok(await business('POST /business/api/jobs/broadcastRequest', broadcast));
    const path = `PUT /main/api/jobs/${(await news(worker))[0].job?._id}/acceptBroadcastRequest?acceptedRcmpFee=true`;
    ok(await worker(path, { stafferId: worker.id }));

    const { _id: jobId, shiftStartTime: start } = await booked(world, { travelTime: '0' });
    // The clock moves past the end of the claimed hours, which run from the start to four hours
    // later, before they are requested and approved.
    await clock(start + 5 * HOUR);
    const startAndEndTime = { start, end: start + 4 * HOUR };
    ok(await worker(`POST /main/api/manualHoursLogged/requestFromStaffer/${worker.id}`, { jobId, startAndEndTime }));
    ok(await dev('POST /__dev/approve-hours', { jobId, stafferId: worker.id }));
    await worked(world, { travelTime: '0' });

    // Four hours at 17.50 less 3% is 67.90. The 50 is taken and leaves 17.90, too little for the
    // review fee of 20, so that fee waits. The next pay, 135.80, bears it and leaves 115.80.
    const [second, first] = ok(await earned(worker)).invoices;
    expect(first).toMatchObject({ backgroundCheckAmount: 50, manualHrsReviewFee: 0, shiftAmount: 17.9 });
    expect(second).toMatchObject({ backgroundCheckAmount: 0, manualHrsReviewFee: 20, shiftAmount: 115.8 });
  });

  it('a late cancellation', async () => {
    const world = await openMarket();
    const { business, worker, clock } = world;
    const shift = await booked(world);
    // Two hours before the start is late enough for a penalty: 52.50, three hours at 17.50, with
    // no time tracked.
    await clock(shift.shiftStartTime - 2 * HOUR);
    ok(await business(`DELETE /main/api/jobs/deleteShift/${shift._id}`));
    const [penalty] = ok(await bills(business)).invoices;
    expect(penalty).toMatchObject({ status: 'late cancellation penalty unpaid', shiftAmount: 52.5, timeTracked: 0 });
    expect(penalty.jobs[0].job.staffersAndShifts[0].state).toBe('accepted');
    // The penalty stays with the business; the worker gets no invoice for the cancelled shift.
    expect((await earned(worker)).body).toBe('INVOICES_NOT_FOUND');

    ok(await business(`POST /main/api/jobs/automateTransaction/${penalty._id}?actionTaken=employer`, {}));
    expect(ok(await bills(business)).invoices[0].status).toBe('late cancellation penalty paid');
  });
});

describe('a business pays', () => {
  it('several invoices by one charge, and none twice', async () => {
    const world = await openMarket();
    const { business, worker } = world;
    await worked(world);
    await worked(world, { travelTime: '0' });
    const { invoices } = ok(await bills(business));
    // The first invoice is passed twice on purpose. The charge must be 204.66 + 181.93 = 386.59;
    // counting the repeat would make it 568.52. The worker gets 152.78 + 135.80 = 288.58.
    ok(await payAll(business, ...invoices, invoices[0]));
    expect((await wallet(worker)).availableBalance).toBe(288.58);

    const { receipts, count } = ok(
      await business<{ receipts: Receipt[]; count: number }>(
        `GET /main/api/receipts/fetchReceiptsForInvoicesAndReceipts/all?entity=${business.entity}&toSkipItems=0&pageSize=10`,
      ),
    );
    expect({ count, receipts }).toMatchObject({
      count: 1,
      receipts: [{ isCombinedReceipt: true, paidAmount: 386.59 }],
    });
    const receipt = ok(await business<Receipt>(`GET /main/api/receipts/fetchReceiptById/${receipts[0]._id}`));
    // The invoices share one charge id, and each records its own part of the amount, in the order
    // in which they were sent.
    expect(receipt.invoices?.map((paid) => paid.previouslyChargeAmount)).toEqual(
      invoices.map(({ amountDue }) => [{ chargeId: receipt.chargeId, amount: amountDue }]),
    );

    expect(await payAll(business, invoices[0])).toEqual({ status: 409, body: 'This invoice is already paid' });
    const retry = `POST /main/api/jobs/automateTransaction/${invoices[0]._id}?actionTaken=employer`;
    // Paying a settled invoice through payAll is a conflict, but the retry route answers with
    // success and the text Already Paid, so repeating it does no harm.
    expect(ok(await business(retry, {}))).toBe('Already Paid');
  });

  it('with a card that works, or nothing changes', async () => {
    const world = await openMarket('nocard');
    const { business, worker, dev } = world;
    // The account has no card on file, so the exemption is granted before the shift is booked and
    // worked.
    ok(await dev('POST /__dev/exempt', { email: 'nocard@rostly.example', card: true }));
    await worked(world);
    const [invoice] = ok(await bills(business)).invoices;
    expect(await payAll(business, invoice)).toEqual({ status: 409, body: 'No payment card on file' });

    // Pays with a card token given on the spot, together with the amount the payer saw. An amount
    // that differs from what is due, such as 204 against 204.66, is refused.
    const payWith = (token: string, amount: number) =>
      business('POST /main/api/invoicesNewModel/payInvoiceDirectlyFromCard/payFilter/invoices/all', {
        user: business.id,
        token,
        invoices: [invoice._id],
        amount,
      });
    expect(await payWith('src_declined', 204.66)).toEqual({ status: 409, body: 'Your card was declined' });
    expect(await payWith('src_new', 204)).toEqual({ status: 409, body: 'The amount due has changed' });
    // None of the three refusals may have moved money; the invoice is still open, so the last
    // attempt can pay it.
    expect((await wallet(worker)).totalDeposit).toBe(0);
    ok(await payWith('src_new', 204.66));
    expect((await wallet(worker)).totalDeposit).toBe(152.78);
    // A card used this way is not kept: the card list stays empty after a successful payment.
    expect(ok(await business(`GET /main/api/users/cardList/${business.id}`))).toEqual({
      cards: { sources: { data: [] }, default_source: null },
    });
  });

  it('from its wallet first', async () => {
    const world = await openMarket();
    const { business, worker, dev } = world;
    ok(await dev('POST /__dev/voucher', { code: 'HELLO300', amount: 300 }));
    // The voucher was created as HELLO300 and is redeemed in lower case, so the code is matched
    // without regard to case.
    const redeem = () => business('POST /main/api/walletTransactions', { code: 'hello300', userId: business.id });
    ok(await redeem());
    expect(await redeem()).toEqual({ status: 409, body: 'Sorry, Voucher already used' });
    await worked(world);
    await worked(world);
    const { invoices } = ok(await bills(business));
    // The wallet is drawn on as invoices arise, without a call to pay. The older one takes 204.66
    // of the 300. The newer one gets the remaining 95.34, owes 109.32 and keeps the status unpaid,
    // so the worker has been credited for one shift only.
    expect(invoices).toMatchObject([
      { status: 'unpaid', paidFromWallet: 95.34, amountDue: 109.32 },
      { status: 'paid', paidFromWallet: 204.66, amountDue: 0 },
    ]);
    expect((await wallet(worker)).availableBalance).toBe(152.78);
    expect(ok(await business<UserRecord>('GET /main/api/users/me')).wallet).toBe(0);
  });
});

describe('a worker', () => {
  it('waits for the pay day until five shifts are done', async () => {
    const world = await openMarket();
    const { worker, change, clock } = world;
    await change('worker', { hasRostlyPayEnabled: true });
    await worked(world);
    const [invoice] = ok(await earned(worker)).invoices;
    expect(await payNow(worker, invoice)).toEqual({ status: 409, body: 'This invoice cannot be paid yet' });
    const card = `GET /main/api/invoicesNewModel/transactionCard/${worker.id}?sortBy=unpaid`;
    expect(ok(await worker(card))).toEqual([{ balance: 152.78, paymentDate: 'May 11th - 2027' }]);

    // Midnight in Toronto on 11 May is 04:00 UTC, and the division turns milliseconds into the
    // seconds the clock takes. From the scheduled day on the pay comes in full, without the 4.58
    // taken for early payment.
    await clock(Date.UTC(2027, 4, 11, 4) / 1000);
    ok(await payNow(worker, invoice));
    expect((await wallet(worker)).availableBalance).toBe(152.78);
    expect((await worker(`PATCH /main/api/invoicesNewModel/updateInvoice/${invoice._id}`, { invoice })).status).toBe(
      403,
    );
  });

  it('is paid at once without asking, or ticks an invoice off as paid', async () => {
    const world = await openMarket();
    const { worker, change } = world;
    await worked(world);
    // Set between the two shifts, so the first invoice stays unpaid while the second is paid by
    // itself: 152.78 - 5.00 = 147.78.
    await change('worker', { rostlyPayImmediate: true, shifts_completed: 4 });
    await worked(world);
    // Up to $200.00 it costs $5.00 for who has agreed to it for all invoices.
    expect(await wallet(worker)).toMatchObject({ totalDeposit: 147.78 });
    const [invoice] = ok(await earned(worker, 'unpaid')).invoices;
    ok(await worker(`PATCH /main/api/invoicesNewModel/updateInvoice/${invoice._id}`, { invoice }));
    expect(await earned(worker, 'unpaid')).toEqual({ status: 404, body: 'INVOICES_NOT_FOUND' });
    // Ticking an invoice off changes its status but adds nothing to the wallet.
    expect(await wallet(worker)).toMatchObject({ totalDeposit: 147.78 });
  });

  // The first value fills the %s in the test's name. The taxed total is 152.78 + 19.86 = 172.64,
  // with no fee taken off.
  it.each([
    ['', {}, 152.78],
    [' with its tax', TAXED, 172.64],
  ])(
    'gets what was billed%s, once, when the business pays an invoice that is marked as paid',
    async (_, tax, total) => {
      const world = await openMarket();
      const { worker, business, change } = world;
      await change('worker', tax);
      await worked(world);
      const [invoice] = ok(await earned(worker)).invoices;
      ok(await worker(`PATCH /main/api/invoicesNewModel/updateInvoice/${invoice._id}`, { invoice }));
      const [marked] = ok(await earned(worker)).invoices;
      expect(marked).toEqual({ ...invoice, status: 'paid', shiftAmount: total });
      expect((await wallet(worker)).totalDeposit).toBe(0);

      ok(await payAll(business, ok(await bills(business)).invoices[0]));
      // Marking came first and credited nothing, so the deposit arrives now, in full, while the
      // worker's invoice stays as it was.
      expect((await wallet(worker)).totalDeposit).toBe(total);
      expect(ok(await earned(worker)).invoices).toEqual([marked]);
    },
  );

  it('withdraws no more than there is', async () => {
    const { worker, dev, clock } = await openMarket();
    const email = 'worker@rostly.example';
    ok(await dev('POST /__dev/bonus', { email, amount: 100.1, description: 'Thanks' }));
    const withdraw = (amount: unknown) => worker('POST /main/api/walletPayments/withdraw', { amount });
    // 0.001 is above zero but less than a cent, so it is refused like zero, a negative number and
    // text.
    for (const amount of [0, -5, 0.001, 'x']) {
      expect(await withdraw(amount)).toEqual({ status: 422, body: 'Sorry, amount should be greater than 0' });
    }
    ok(await withdraw(70));
    const tooMuch = { status: 409, body: 'Sorry, you cannot withdraw more than your available balance' };
    // The pending 70 already counts against the balance, so 30.10 is left and 30.11 is one cent
    // too much.
    expect(await withdraw(30.11)).toEqual(tooMuch);
    // Compared exactly, so the balance has to be rounded: 100.1 - 70 in floating point is slightly
    // less than 30.1. The refused attempt must not replace the last withdrawal.
    expect(await wallet(worker)).toEqual({
      availableBalance: 30.1,
      totalDeposit: 100.1,
      lastWithdrawAmount: 70,
      lastWithdrawCreatedDate: NOW,
    });
    const entries = async (sort: string) =>
      ok(
        await worker<{ walletTransactions: WalletTransaction[] }>(
          `GET /main/api/walletPayments?${sort}&&skip=0&page=10`,
        ),
      ).walletTransactions.map(({ type, status }) => `${type} ${status}`);
    expect(await entries('sortColumn=type&sortOrder=asc')).toEqual(['deposit paid', 'withdraw pending']);
    // Moving the clock on by a day is all it takes for the pending withdrawal to be listed as
    // paid.
    await clock(NOW + DAY);
    expect(await entries('sortColumn=type&sortOrder=desc')).toEqual(['withdraw paid', 'deposit paid']);
    ok(await dev('POST /__dev/fail-withdrawal', { email }));
    // A withdrawal can fail even after it was shown as paid, and its 70 then returns to the
    // balance: 30.10 + 70 = 100.10.
    expect((await wallet(worker)).availableBalance).toBe(100.1);
  });
});
