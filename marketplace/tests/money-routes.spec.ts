/*
 * Checks the money routes against the seeded marketplace: what invoices, wallet entries and credit
 * notes exist, how they are listed, who may read or pay them, and how cards and payouts are set
 * up. Each test calls start() for its own marketplace at a fixed time, signs in accounts, and uses
 * those accounts as functions that send a request line with an optional body. The helpers bills
 * and earned fetch the employer's and the worker's invoices. Later steps reuse ids taken from
 * these lists, so the listing calls have to come first.
 */
import { describe, expect, it } from 'vitest';
import type { EmployerInvoice, InvoiceStatus, Receipt } from '../../src/app/records/money/employer-invoice.ts';
import type { CardListReply } from '../../src/app/records/requests/user-requests.ts';
import type { PdfAttachmentReply, StafferInvoice } from '../../src/app/records/money/staffer-invoice.ts';
import { createMarketplace } from '../marketplace.ts';
import { type Account, ok, signIn, visitor } from './test-client.ts';

/**
 * Months count from zero in Date.UTC, so this is 5 May 2027, 16:00 UTC, in milliseconds. The
 * yearly report for 2027 further down depends on this year.
 */
const NOW = Date.UTC(2027, 4, 5, 16);

const start = () => createMarketplace({ now: () => NOW });

/**
 * The count is the number of invoices that match the filter, not the length of the page: a page of
 * two can come with a larger count.
 */
interface Page<T> {
  invoices: T[];
  count: number;
}
/**
 * The default page of 100 has to hold all seeded invoices, because the tests filter this list
 * themselves and compare the result with what the server filters.
 */
const bills = (business: Account, query = 'filterByStatus=all&toSkipItems=0&pageSize=100') =>
  business<Page<EmployerInvoice>>(`GET /main/api/invoicesNewModel/${business.entity}?type=employer&${query}`);
const earned = (worker: Account, status = 'all') =>
  worker<Page<StafferInvoice>>(
    `PATCH /main/api/invoicesNewModel?type=staffer&stafferId=${worker.id}&filterByStatus=${status}&toSkipItems=0&pageSize=50`,
    {},
  );

/**
 * The attachment is base64 text. Once decoded, a PDF starts with the marker %PDF-, so an error
 * page or an empty attachment gives false.
 */
const isPdf = ({ attachment }: PdfAttachmentReply): boolean => atob(attachment).startsWith('%PDF-');

describe('the money of the seed', () => {
  it('has an invoice of each kind', async () => {
    const marketplace = start();
    const business = await signIn(marketplace, 'business');
    const { invoices } = ok(await bills(business));
    const statuses: InvoiceStatus[] = [
      'unpaid',
      'partially paid',
      'late cancellation penalty unpaid',
      'paid',
      'marked as paid',
    ];
    // arrayContaining ignores order and extra entries, so the seed may grow as long as these five
    // statuses stay present.
    expect(invoices.map(({ status }) => status)).toEqual(expect.arrayContaining(statuses));
    expect(invoices.map(({ jobs }) => jobs.length)).toContain(3);
    expect(invoices.map(({ overtime }) => overtime.time)).toContain(3_600_000);
    expect(invoices.some(({ paidFromWallet }) => paidFromWallet)).toBe(true);
    // The amount paid, the part taken from the wallet and the amount still due must add up to the
    // calculated amount. A missing field becomes NaN, which is close to nothing and so fails the
    // test instead of counting as zero. The sum is compared loosely because adding decimals leaves
    // tiny errors.
    for (const { calculatedAmount, paidAmount, paidFromWallet, amountDue } of invoices) {
      const shares = [paidAmount, paidFromWallet, amountDue].reduce<number>((sum, share) => sum + (share ?? NaN), 0);
      expect(shares).toBeCloseTo(calculatedAmount ?? NaN, 6);
    }

    const worker = await signIn(marketplace, 'worker');
    const own = ok(await earned(worker)).invoices;
    expect(own.some(({ hidePayNowButtonForOldInvoices }) => hidePayNowButtonForOldInvoices)).toBe(true);
    expect(own.some(({ penaltyForLastShift }) => penaltyForLastShift)).toBe(true);
    const { walletTransactions } = ok(
      await worker<{ walletTransactions: object[] }>('GET /main/api/walletPayments?skip=0&page=50'),
    );
    // One entry may satisfy more than one of these patterns: a deposit with both a description and
    // an invoice would match the first two. The failed and the pending withdrawal have to be
    // separate entries.
    expect(walletTransactions).toEqual(
      expect.arrayContaining([
        expect.objectContaining({ type: 'deposit', description: expect.any(String) as string }),
        expect.objectContaining({ type: 'deposit', invoice: expect.any(String) as string }),
        expect.objectContaining({ type: 'withdraw', status: 'failed' }),
        expect.objectContaining({ type: 'withdraw', status: 'pending' }),
      ]),
    );
  });

  it('is listed by status and page', async () => {
    const marketplace = start();
    const business = await signIn(marketplace, 'business');
    const { invoices, count } = ok(await bills(business));
    expect(count).toBe(invoices.length);
    const unpaid = 'unpaid,partially paid,late cancellation penalty unpaid';
    const due = invoices.filter(({ status }) => unpaid.split(',').includes(status));
    // Skipping one and taking two must give the second and third match, hence slice(1, 3) below.
    // The filter holds spaces and commas, so it is encoded for the URL.
    const page = ok(await bills(business, `filterByStatus=${encodeURIComponent(unpaid)}&toSkipItems=1&pageSize=2`));
    expect(page.count).toBe(due.length);
    expect(page.invoices.map(({ _id }) => _id)).toEqual(due.slice(1, 3).map(({ _id }) => _id));
    const dates = invoices.map(({ created_date }) => Number(created_date));
    // Newest first. toSorted returns a copy; sorting in place would compare the array with itself
    // and always pass.
    expect(dates).toEqual(dates.toSorted((a, b) => b - a));
  });
});

describe('calls about money', () => {
  it('answer', async () => {
    const marketplace = start();
    const business = await signIn(marketplace, 'business');
    const worker = await signIn(marketplace, 'worker');
    const [invoice] = ok(await bills(business, 'filterByStatus=unpaid')).invoices;
    const [own] = ok(await earned(worker, 'unpaid')).invoices;
    const invoicesPath = '/main/api/invoicesNewModel';

    expect(ok(await business(`GET ${invoicesPath}/invoice/${invoice._id}`))).toEqual(invoice);
    expect(ok(await worker(`GET ${invoicesPath}/invoice/${own._id}`))).toEqual(own);
    // The business sends timeTracked as the text 8:00 while the worker sends the invoice just as
    // it was fetched; the PDF route has to take both.
    for (const [user, shown] of [
      [business, { ...invoice, timeTracked: '8:00' }],
      [worker, own],
    ] as const) {
      const pdf = await user<PdfAttachmentReply>(`POST ${invoicesPath}/invoice/sendInvoiceAsPDF`, { invoice: shown });
      expect(isPdf(ok(pdf))).toBe(true);
    }
    expect(
      isPdf(ok(await worker<PdfAttachmentReply>('POST /main/api/walletPayments/download', { exportOption: 30 }))),
    ).toBe(true);

    const notes = ok(
      await business<object[]>(
        `GET ${invoicesPath}/${business.entity}?type=${encodeURIComponent('credit note employer')}`,
      ),
    );
    expect(notes).toMatchObject([{ creditGiven: 50, entity: { name: 'The Copper Kettle' } }]);
    const statement = `GET ${invoicesPath}/fetchInvoicesForCompanyAccountStatementWithCreditNotes/${business.entity}`;
    // The city is an optional last path segment. The credit note has to appear without it, with
    // the literal text undefined, and with a real city.
    for (const city of ['', '/undefined', '/Toronto']) {
      const items = ok(await business<Record<string, unknown>[]>(statement + city));
      expect(items.filter(({ type }) => type === 'credit-note-employer')).toHaveLength(1);
      // Reading an absent property gives undefined, so this requires all three amounts on each
      // item, credit notes included. A null would pass.
      expect(items.flatMap((item) => [item['amountDue'], item['paidAmount'], item['paidFromWallet']])).not.toContain(
        undefined,
      );
    }

    const { job, staffers } = invoice.jobs[0];
    const disputedJobs = [{ jobId: job._id, stafferId: staffers[0].staffer._id }];
    // A dispute names pairs of job and worker, while the path carries the invoice id. It changes
    // the invoice, so it comes after the comparisons with the copy fetched at the start.
    ok(await business(`POST /main/api/jobs/${invoice._id}/fileMultipleDispute`, { dispute: 'Too long', disputedJobs }));
    expect(ok(await business(`GET ${invoicesPath}/invoice/${invoice._id}`))).toMatchObject({ isDisputed: true });

    ok(await worker(`PATCH ${invoicesPath}/generateYearlyReport/${worker.id}`, { year: '2027' }));
    expect(await worker(`PATCH ${invoicesPath}/generateYearlyReport/${worker.id}`, { year: '2021' })).toEqual({
      status: 404,
      body: 'Invoices not found',
    });
    // The array must match in length too, so exactly one mail is expected: the refused report for
    // 2021 sends none.
    expect(ok(await visitor(marketplace)('GET /__dev/mail?to=worker@rostly.example'))).toMatchObject([
      { subject: 'Your earnings in 2027' },
    ]);
  });

  it('keep what is not yours, and refuse a deleted shift', async () => {
    const marketplace = start();
    const business = await signIn(marketplace, 'business');
    const worker = await signIn(marketplace, 'worker');
    const rival = await signIn(marketplace, 'hotel');
    const { invoices } = ok(await bills(business));
    const [own] = ok(await earned(worker, 'unpaid')).invoices;
    const { receipts } = ok(
      await business<{ receipts: Receipt[] }>(
        `GET /main/api/receipts/fetchReceiptsForInvoicesAndReceipts/all?entity=${business.entity}`,
      ),
    );
    const unpaid = invoices.find(({ status }) => status === 'unpaid')?._id;
    // Each pair is a signed-in account and a call it must not make: a rival business reaching for
    // another's records, and a business asking for a worker's invoice or for wallet statistics.
    for (const [user, call] of [
      [rival, `GET /main/api/invoicesNewModel/${business.entity}?type=employer`],
      [rival, `GET /main/api/invoicesNewModel/invoice/${unpaid}`],
      [rival, `GET /main/api/receipts/fetchReceiptById/${receipts[0]._id}`],
      [rival, `POST /main/api/jobs/automateTransaction/${unpaid}`],
      [rival, `GET /main/api/users/cardList/${business.id}`],
      [business, `GET /main/api/invoicesNewModel/invoice/${own._id}`],
      [business, 'GET /main/api/walletPayments/stats'],
    ] as const) {
      // Putting the call into both objects makes a failure show which route answered wrongly.
      expect({ call, status: (await user(call, call.startsWith('POST') ? {} : undefined)).status }).toEqual({
        call,
        status: 403,
      });
    }

    const retries = await Promise.all(
      invoices
        .filter(({ status }) => status === 'unpaid')
        .map(({ _id }) => business(`POST /main/api/jobs/automateTransaction/${_id}?actionTaken=employer`, {})),
    );
    // Among the unpaid invoices exactly one belongs to a deleted job and is refused; the rest must
    // answer 200. A second such invoice in the seed would break this.
    expect(retries.filter(({ status }) => status !== 200)).toEqual([{ status: 404, body: 'Job Deleted' }]);
  });

  it('keep cards', async () => {
    const business = await signIn(start(), 'nocard');
    const cards = async () => ok(await business<CardListReply>(`GET /main/api/users/cardList/${business.id}`)).cards;
    ok(await business(`POST /main/api/users/checkout/all/${business.id}`, { token: { id: 'src_a', email: 'a@b.c' } }));
    ok(await business(`PUT /main/api/users/addCard/${business.id}`, { token: 'src_b' }));
    const { sources, default_source } = await cards();
    expect(sources.data.map(({ id }) => id)).toEqual(['src_a', 'src_b']);
    // Adding src_b leaves the default alone: the first card keeps it until setDefaultCard is
    // called.
    expect(default_source).toBe('src_a');
    ok(await business(`POST /main/api/users/setDefaultCard/${business.id}`, { cardId: 'src_b' }));
    expect((await cards()).default_source).toBe('src_b');
    expect(ok(await business('GET /main/api/users/me'))).toMatchObject({ customer: { hasCreditCard: true } });
  });

  it('set up payouts', async () => {
    const marketplace = start();
    const newcomer = await signIn(marketplace, 'newcomer');
    const email = 'newcomer@rostly.example';
    const setUp = (code: string) => newcomer('POST /main/api/berkeleyPayment/e-transfer/setup-with-code', { code });
    ok(await newcomer('POST /main/api/pendingEmailAddressVerification/', { email }));
    const [{ code }] = ok(await visitor(marketplace)<{ code: string }[]>(`GET /__dev/mail?to=${email}`));
    // The wrong code is tried first to show that a failed attempt does not use up the real one,
    // which still works on the next line.
    expect(await setUp('x')).toEqual({ status: 422, body: { message: 'Invalid verification code' } });
    expect(ok(await setUp(code))).toEqual({ message: 'verified' });
    expect(ok(await newcomer('GET /main/api/users/me'))).toMatchObject({
      paymentMethod: 'e-transfer',
      berkeleyFinancialAccount: { id: '', email },
    });

    const { data } = ok(
      await newcomer<{ data: { temp_token: string } }>('GET /main/api/berkeleyPayment/directsend/authtoken/'),
    );
    const form = () => visitor(marketplace)<string>(`GET /main/visa-direct-setup?authToken=${data.temp_token}`);
    // The same token is used for both requests, and the page differs: 600000 appears the first
    // time and 0 the second. The order matters, and an extra call to form() before these lines
    // would break them.
    expect((await form()).body).toContain(', 600000)');
    expect((await form()).body).toContain(', 0)');
    const finish = (token: string) => newcomer('POST /main/api/berkeleyPayment/directsend/setup', { token });
    expect(ok(await finish('card_4242'))).toEqual({ supportFastFunds: true });
    expect(await finish('card_0002')).toMatchObject({ status: 409, body: { knownError: true } });
  });
});
