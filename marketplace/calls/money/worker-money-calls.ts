/*
 * Lets a worker look at invoices, settle them, have a year's report mailed, and see, withdraw or
 * download what is in the wallet. Invoice calls go through invoicesOf for lists and ownInvoice for
 * a single one, and wallet calls begin with the caller's own id, so ownership is settled before
 * anything is shown or paid. Times are in seconds, while months and years are counted in the zone
 * of the worker's province.
 */
import type { WalletTransaction } from '../../../src/app/records/money/staffer-invoice.ts';
import type { Calls, UserCall } from '../calls.ts';
import { inZone, provinceZone } from '../../basics/dates.ts';
import { workerInvoiceFace } from '../../faces/money-faces.ts';
import { walletPdf, yearlyReport } from '../../faces/money-papers.ts';
import { byDate, pageOf, type StoredWorkerInvoice } from '../../store/money-records.ts';
import { sum } from '../../rules/money-sums.ts';
import { payoutCalls } from './payout-calls.ts';
import { checkIsMe, need, notYours, refuse } from '../../basics/refusal.ts';
import { walletOf, walletStatistics, withdraw } from '../../events/wallet.ts';
import { canBePaidNow, checkUnpaid, markAsPaid, outlook, payWorker } from '../../events/worker-payments.ts';

const DAY = 86_400;

/**
 * Selects by the signed-in worker's id and not by one from the request, so callers need no further
 * check of ownership.
 */
const invoicesOf = ({ market, me }: UserCall): StoredWorkerInvoice[] =>
  byDate(market.money.workerInvoices.by('staffer', me._id));

/**
 * The id comes from the path and may belong to anyone, hence the comparison; notYours ends the
 * call. Callers run this before they check or change the invoice.
 */
function ownInvoice({ market, me, path }: UserCall): StoredWorkerInvoice {
  const invoice = market.money.workerInvoices.get(path['invoiceId']);
  return invoice.staffer === me._id ? invoice : notYours();
}

/** A worker's invoices, wallet and payouts. */
export function workerMoneyCalls(calls: Calls): void {
  calls.worker('main', 'PATCH /api/invoicesNewModel', (call) => {
    const { market, me, query } = call;
    checkIsMe(me, query.text('stafferId'));
    // Without a filter every status fits, just as with 'all'.
    const wanted = query.text('filterByStatus') ?? 'all';
    const found = invoicesOf(call).filter(({ status }) => wanted === 'all' || status === wanted);
    // No match is answered with a 404, not with an empty list.
    if (!found.length) refuse(404, 'INVOICES_NOT_FOUND');
    const invoices = pageOf(found, query, 'toSkipItems', 'pageSize');
    // The count is taken before paging: 23 matches shown ten at a time still give 23.
    return { invoices: invoices.map((invoice) => workerInvoiceFace(market, invoice)), count: found.length };
  });

  calls.worker('main', 'GET /api/invoicesNewModel/transactionCard/:me', (call) => {
    // This sort order changes the shape of the answer: one object with earnings instead of a list
    // with at most one outlook.
    if (call.query.text('sortBy') === 'paid') return earnings(call);
    const invoices = invoicesOf(call);
    return invoices.length ? [outlook(call.market, invoices)] : [];
  });

  calls.worker('main', 'GET /api/invoicesNewModel/singleInvoiceDetail/:jobId/:me', (call) => {
    return invoicesOf(call)
      .filter(({ shift }) => shift._id === call.path['jobId'])
      .map((invoice) => workerInvoiceFace(call.market, invoice));
  });

  calls.worker('main', 'PATCH /api/invoicesNewModel/updateInvoice/:invoiceId', (call) => {
    // Workers with this kind of pay may not mark an invoice as paid themselves, so they are turned
    // away before it is even looked up.
    if (call.me.hasRostlyPayEnabled) notYours();
    const invoice = ownInvoice(call);
    checkUnpaid(invoice);
    markAsPaid(invoice);
  });

  const payNow = 'POST /api/invoicesNewModel/contractorInvoice/rostlyPayImmediate/payNow/:me/:invoiceId';
  calls.worker('main', payNow, (call) => {
    const invoice = ownInvoice(call);
    checkUnpaid(invoice);
    // The last of three checks: the invoice is the caller's, is unpaid and can be paid now. All
    // stand before payWorker, so a refused call pays nothing.
    if (!canBePaidNow(call.market, invoice)) refuse(409, 'This invoice cannot be paid yet');
    payWorker(call.market, invoice, 'instantly');
  });

  calls.worker('main', 'PATCH /api/invoicesNewModel/generateYearlyReport/:me', (call) => {
    const { market, me, sent } = call;
    // The year arrives as text and must become a number for the strict comparison below. Text that
    // is no number becomes NaN, matches no invoice and ends in the 404.
    const year = Number(need(sent.record<{ year: string }>().year, 'year'));
    const zone = provinceZone(me.address?.province);
    // The local year counts: an invoice made at 02:00 UTC on 1 January belongs to the old year in
    // a zone five hours behind.
    const invoices = invoicesOf(call).filter(({ created_date }) => inZone(created_date, zone).year === year);
    if (!invoices.length) refuse(404, 'Invoices not found');
    market.mail({ to: me.email, subject: `Your earnings in ${year}`, text: yearlyReport(market, invoices) });
  });

  walletCalls(calls);
  payoutCalls(calls);
}

/** What reached the wallet in the last calendar month, ever, and last. */
function earnings({ market, me }: UserCall) {
  const zone = provinceZone(me.address?.province);
  // Serves just to name a month: on any day in March it lies in February. hasSame compares the
  // year along with the month, so February of another year doesn't count.
  const month = inZone(market.now(), zone).minus({ months: 1 });
  const deposits = walletOf(market, me._id).filter(({ type }) => type === 'deposit');
  const ofMonth = deposits.filter(({ created_date }) => inZone(created_date, zone).hasSame(month, 'month'));
  const total = (entries: WalletTransaction[]) => sum(entries.map(({ amount }) => amount)).toNumber();
  // Each figure sits in a list of its own. The last entry takes the final deposit in the wallet's
  // order, and its list is empty when there are no deposits, while the two sums still have their
  // one element.
  return {
    lastMonthEarning: [{ lastMonthEarning: total(ofMonth) }],
    allTimeEarning: [{ allTimeEarning: total(deposits) }],
    lastMonthPaymentMode: deposits
      .slice(-1)
      .map(({ created_date, amount }) => ({ rostlyPayPaymentDate: created_date, shiftAmount: amount })),
  };
}

function walletCalls(calls: Calls): void {
  calls.worker('main', 'GET /api/walletPayments', ({ market, me, query }) => {
    const column = query.text('sortColumn') ?? 'created_date';
    // Apart from refusing other names, this narrows column to four known fields, which lets
    // entry[column] below be typed.
    if (column !== 'created_date' && column !== 'type' && column !== 'duration' && column !== 'rate') {
      refuse(422, 'sortColumn is missing or not valid');
    }
    const direction = query.text('sortOrder') === 'asc' ? 1 : -1;
    // Entries without a value in this column sort as 0.
    const valueOf = (entry: WalletTransaction) => entry[column] ?? 0;
    const entries = walletOf(market, me._id);
    // The sort is stable, so entries that tie keep the reversed order: of two with the same type,
    // the one later in the wallet comes first, whichever direction is asked for.
    const sorted = entries.reverse().toSorted((a, b) => {
      const [left, right] = [valueOf(a), valueOf(b)];
      // Descending is the default: with direction -1, comparing 5 with 8 gives 1, which puts the 8
      // first.
      return left === right ? 0 : left < right ? -direction : direction;
    });
    // The worker's own id is taken out of each entry before it is sent.
    const walletTransactions = pageOf(sorted, query, 'skip', 'page').map(({ staffer: _staffer, ...entry }) => entry);
    return { walletTransactions, total: entries.length };
  });

  calls.worker('main', 'GET /api/walletPayments/stats', ({ market, me }) => walletStatistics(market, me._id));

  calls.worker('main', 'POST /api/walletPayments/withdraw', ({ market, me, sent }) => {
    withdraw(market, me._id, sent.record<{ amount: number }>().amount);
  });

  calls.worker('main', 'POST /api/walletPayments/download', ({ market, me, sent }) => {
    const days = Number(sent.record<{ exportOption: number }>().exportOption);
    // A missing option becomes NaN, which is not in the list and so is refused as well.
    if (![30, 60, 90].includes(days)) refuse(422, 'exportOption is missing or not valid');
    // For 30 days this reaches back 2,592,000 seconds; an entry exactly that old is left out.
    const entries = walletOf(market, me._id).filter(({ created_date }) => created_date > market.now() - days * DAY);
    return { attachment: walletPdf(entries, days, provinceZone(me.address?.province)) };
  });
}
