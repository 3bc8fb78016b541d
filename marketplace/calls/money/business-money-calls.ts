/*
 * Serves the invoices, payments and receipts of a business, and the single invoices of workers as
 * well. Records are read from market.money, checked against the caller's company or user id, and
 * turned into faces or PDFs before they leave. Payments all end in payByCard, with either the
 * user's default card or the token of a new one. Disputes are checked as a whole against the
 * invoice before any is filed.
 */
import type { InvoiceDispute } from '../../../src/app/records/requests/shift-requests.ts';
import { isPaid, ownInvoice, payByCard, redeemVoucher } from '../../events/business-payments.ts';
import type { Calls, UserCall } from '../calls.ts';
import { cardCalls } from './card-calls.ts';
import { fileDispute } from '../../events/feedback.ts';
import {
  businessInvoiceFace,
  creditNoteFace,
  receiptFace,
  statementInvoiceFace,
  workerInvoiceFace,
} from '../../faces/money-faces.ts';
import { businessInvoicePdf, workerInvoicePdf } from '../../faces/money-papers.ts';
import { byDate, pageOf } from '../../store/money-records.ts';
import { checkIsMe, need, needNumber, notYours, refuse } from '../../basics/refusal.ts';

/** What a business is billed, pays and gets back. */
export function businessMoneyCalls(calls: Calls): void {
  invoiceCalls(calls);
  paymentCalls(calls);
  receiptCalls(calls);
  cardCalls(calls);
}

/** An invoice of either kind, to whom it belongs. */
function findInvoice({ market, me }: UserCall, id: string | undefined) {
  const { workerInvoices, businessInvoices } = market.money;
  // Worker invoices are tried first with find, which may come back empty, so that the id can then
  // be looked up among the business invoices.
  const earned = workerInvoices.find(id);
  // The result holds either earned or billed, never both, and callers test earned to choose the
  // face or PDF. A worker's invoice is matched with the user, a business invoice with the user's
  // company.
  if (earned) return earned.staffer === me._id ? { earned } : notYours();
  const billed = businessInvoices.get(id);
  return billed.entity === me.entityId ? { billed } : notYours();
}

function invoiceCalls(calls: Calls): void {
  calls.business('main', 'GET /api/invoicesNewModel/:myEntity', (call) => {
    const { market, entity, query } = call;
    // Credit notes leave as a bare list without paging, while invoices below come as a page with a
    // count.
    if (query.text('type') === 'credit note employer') {
      const notes = byDate(market.money.creditNotes.by('entity', entity._id));
      return notes.length ? notes.map((note) => creditNoteFace(market, note)) : refuse(404, 'INVOICES_NOT_FOUND');
    }
    // Several statuses may be given with commas: 'paid, unpaid' becomes 'paid' and 'unpaid'. A
    // missing filter means 'all', and 'all' anywhere in the list switches the filter off.
    const wanted = (query.text('filterByStatus') ?? 'all').split(',').map((status) => status.trim());
    const found = byDate(market.money.businessInvoices.by('entity', entity._id)).filter(
      ({ status }) => wanted.includes('all') || wanted.includes(status),
    );
    // Finding nothing is a refusal, not an empty page. The test runs on everything found, before
    // paging.
    if (!found.length) refuse(404, 'INVOICES_NOT_FOUND');
    const invoices = pageOf(found, query, 'toSkipItems', 'pageSize');
    // The count is taken before paging, so the app can tell how many pages there are: 23 invoices
    // found with a page size of 10 still report 23.
    return { invoices: invoices.map((invoice) => businessInvoiceFace(market, invoice)), count: found.length };
  });

  calls.user('main', 'GET /api/invoicesNewModel/invoice/:invoiceId', (call) => {
    const { earned, billed } = findInvoice(call, call.path['invoiceId']);
    return earned ? workerInvoiceFace(call.market, earned) : businessInvoiceFace(call.market, billed);
  });

  calls.user('main', 'POST /api/invoicesNewModel/invoice/sendInvoiceAsPDF', (call) => {
    const { invoice } = call.sent.record<{ invoice: { _id: string } }>();
    const { earned, billed } = findInvoice(call, need(invoice?._id, 'invoice'));
    return { attachment: earned ? workerInvoicePdf(call.market, earned) : businessInvoicePdf(call.market, billed) };
  });

  const statement = 'GET /api/invoicesNewModel/fetchInvoicesForCompanyAccountStatementWithCreditNotes/:myEntity/:city?';
  calls.business('main', statement, (call) => {
    const { market, entity } = call;
    const { businessInvoices, creditNotes } = market.money;
    // The two kinds are ordered separately, with the invoices first and the credit notes after
    // them, not merged by date.
    return [
      ...byDate(businessInvoices.by('entity', entity._id)).map(statementInvoiceFace),
      ...byDate(creditNotes.by('entity', entity._id)).map((note) => creditNoteFace(market, note)),
    ];
  });

  calls.business('main', 'POST /api/jobs/:invoiceId/fileMultipleDispute', ({ market, entity, path, sent }) => {
    const invoice = ownInvoice(market, entity, path['invoiceId']);
    const { dispute, disputedJobs = [] } = sent.record<InvoiceDispute>();
    const message = need(dispute, 'dispute');
    // A disputed job has to match a line of this invoice by both its shift and the worker on the
    // shift's first assignment.
    const disputed = disputedJobs.filter(({ jobId, stafferId }) =>
      invoice.lines.some(({ shift }) => shift._id === jobId && shift.assignments[0].staffer === stafferId),
    );
    // One job that does not match refuses the whole request: of three sent, two matching are not
    // enough. An empty list is refused as well.
    if (!disputed.length || disputed.length < disputedJobs.length) refuse(422, 'disputedJobs is missing or not valid');
    // Filing starts only after that check, and the invoice is marked last, once each dispute has
    // gone through.
    for (const { jobId, stafferId } of disputed) fileDispute(market, market.shifts.get(jobId), stafferId, message);
    invoice.isDisputed = true;
  });
}

function paymentCalls(calls: Calls): void {
  // The invoices to pay are those named in the request, and the card is the default of the user
  // who calls, not one of the company.
  calls.business('main', 'POST /api/invoicesNewModel/pay/allUnpaidInvoices', ({ market, me, entity, sent }) =>
    payByCard(market, entity, sent.record<{ invoices: string[] }>().invoices, me.hidden.defaultCard),
  );

  const withNewCard = 'POST /api/invoicesNewModel/payInvoiceDirectlyFromCard/payFilter/invoices/all';
  calls.business('main', withNewCard, ({ market, me, entity, sent }) => {
    const { user, token, invoices, amount } = sent.record<{
      user: string;
      token: string;
      invoices: string[];
      amount: number;
    }>();
    checkIsMe(me, user);
    // The new card's token takes the place of the default card. The amount is passed along in this
    // call only, and a missing token or amount refuses before payByCard starts.
    payByCard(market, entity, invoices, need(token, 'token'), needNumber(amount, 'amount'));
  });

  calls.business('main', 'POST /api/jobs/automateTransaction/:invoiceId', ({ market, me, entity, path }) => {
    const invoice = ownInvoice(market, entity, path['invoiceId']);
    // A repeated request for a paid invoice gets this text and never reaches the card.
    if (isPaid(invoice)) return 'Already Paid';
    const isPenalty = invoice.status === 'late cancellation penalty unpaid';
    // Whether a job is deleted is read from the current shift in market.shifts, not from the shift
    // held in the invoice line.
    const isDeleted = invoice.lines.some(({ shift }) => market.shifts.get(shift._id).isDeleted);
    // A deleted job stops the payment, except for a late cancellation penalty, which stays payable
    // although its job is gone.
    if (isDeleted && !isPenalty) refuse(404, 'Job Deleted');
    return payByCard(market, entity, [invoice._id], me.hidden.defaultCard);
  });

  calls.business('main', 'POST /api/walletTransactions', ({ market, me, sent }) => {
    const { code, userId } = sent.record<{ code: string; userId: string }>();
    checkIsMe(me, userId);
    // The voucher is redeemed for the user, whose id was checked above, and not for the company.
    redeemVoucher(market, me, code);
  });
}

function receiptCalls(calls: Calls): void {
  calls.business('main', 'GET /api/receipts/fetchReceiptsForInvoicesAndReceipts/all', (call) => {
    const { market, entity, query } = call;
    checkIsMe(entity, query.text('entity'));
    // Newest receipts come first. The sort is stable, so the reversal before it decides between
    // equal dates: of two with the same created_date, the one later in the list comes first.
    const found = market.money.receipts
      .by('entity', entity._id)
      .reverse()
      .sort((a, b) => b.created_date.localeCompare(a.created_date));
    // The list leaves out the entity and the invoices of each receipt. The underscored names exist
    // only to take these two out of the rest.
    const receipts = pageOf(found, query, 'toSkipItems', 'pageSize').map(
      ({ entity: _entity, invoices: _invoices, ...receipt }) => receipt,
    );
    return { receipts, count: found.length };
  });

  calls.business('main', 'GET /api/receipts/fetchReceiptById/:receiptId', ({ market, entity, path }) => {
    const receipt = market.money.receipts.get(path['receiptId']);
    // The receipt is fetched by an id from the path, so its company is compared before anything is
    // shown.
    return receipt.entity === entity._id ? receiptFace(market, receipt) : notYours();
  });
}
