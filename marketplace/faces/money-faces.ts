/*
 * Turns stored invoices, receipts and credit notes into the records that the app receives. Ids of
 * entities, workers and invoices are looked up in the market and replaced by records, and billed
 * shifts go in through the shift faces. The totals of a business invoice are added up from its
 * lines on each call. Receipts reuse the business invoice's form, so a change there shows in them
 * too.
 */
import type {
  CreditNote,
  EmployerInvoice,
  Receipt,
  StatementInvoice,
} from '../../src/app/records/money/employer-invoice.ts';
import type { Shift } from '../../src/app/records/shifts/shift.ts';
import type { StafferInvoice } from '../../src/app/records/money/staffer-invoice.ts';
import type { Market } from '../store/market.ts';
import type {
  BilledLine,
  StoredBusinessInvoice,
  StoredCreditNote,
  StoredReceipt,
  StoredWorkerInvoice,
} from '../store/money-records.ts';
import { hourlyRate, sum } from '../rules/money-sums.ts';
import { answeredShift, workedShift } from './shift-faces.ts';
import { shiftEntity, workerForBusiness } from './user-faces.ts';

/** How invoices, receipts and credit notes travel. */

export function workerInvoiceFace(market: Market, { staffer, shift, ...invoice }: StoredWorkerInvoice): StafferInvoice {
  // staffer and shift are kept out of the rest, since both travel inside jobs instead.
  const worker = market.users.get(staffer);
  const { hasRostlyPayEnabled, enableContractorTaxFromApp, approveContractorTaxationFromAdmin } = worker;
  const payee = {
    ...workerForBusiness(worker),
    hasRostlyPayEnabled,
    enableContractorTaxFromApp,
    approveContractorTaxationFromAdmin,
  };
  const job = answeredShift(market, shift, worker);
  return {
    ...invoice,
    entity: shiftEntity(market, market.entities.get(shift.entity), true),
    jobs: [{ job, skill: shift.skill, rate: hourlyRate(shift).toNumber(), staffers: [{ staffer: payee }] }],
  };
}

/**
 * Needs nothing but the lines. Two of them with 100 + 10 + 14.30 and 50 + 5 + 7.15 give a
 * calculatedAmount of 186.45; travel time and overtime are summed on their own and do not enter
 * it.
 */
export function invoiceTotals({ lines }: Pick<StoredBusinessInvoice, 'lines'>) {
  const total = (amount: (line: BilledLine) => number) => sum(lines.map(amount)).toNumber();
  return {
    timeTracked: total(({ timeTracked }) => timeTracked),
    overtime: { time: total(({ overtime }) => overtime.time) },
    travelTime: total(({ travelTime }) => travelTime),
    shiftAmount: total(({ shiftAmount }) => shiftAmount),
    rostlyFee: total(({ rostlyFee }) => rostlyFee),
    shiftTax: total(({ shiftTax }) => shiftTax),
    calculatedAmount: sum(
      lines.flatMap(({ shiftAmount, rostlyFee, shiftTax }) => [shiftAmount, rostlyFee, shiftTax]),
    ).toNumber(),
  };
}

/** The app tells from the invoice's status inside the shift whom it names as worker. */
function billedShift(market: Market, shift: BilledLine['shift'], { _id, status }: StoredBusinessInvoice): Shift {
  // The same id and status go on the shift and on every entry in it.
  const job = workedShift(market, shift);
  const invoice = { _id, status };
  return {
    ...job,
    invoice,
    staffersAndShifts: job.staffersAndShifts.map((entry) => ({ ...entry, invoices: [invoice] })),
  };
}

export function businessInvoiceFace(market: Market, stored: StoredBusinessInvoice): EmployerInvoice {
  const { lines, workerInvoices: _workerInvoices, ...invoice } = stored;
  const entity = market.entities.get(stored.entity);
  // Later fields win: the totals replace those of the same name in the stored invoice, and the
  // entity's record replaces its id. workerInvoices was taken out above and does not travel. Every
  // worker of a shift is shown with the time of the whole line.
  return {
    ...invoice,
    ...invoiceTotals(stored),
    entity: shiftEntity(market, entity, false),
    jobs: lines.map(({ shift, ...line }) => ({
      ...line,
      job: billedShift(market, shift, stored),
      skill: shift.skill,
      staffers: shift.assignments.map(({ staffer }) => ({
        staffer: workerForBusiness(market.users.get(staffer), entity),
        timeTracked: line.timeTracked,
      })),
    })),
  };
}

/** The statement comes in one answer, however long it is: its invoices travel without their shifts and people. */
export function statementInvoiceFace(invoice: StoredBusinessInvoice): StatementInvoice {
  // Fields are picked by name, so one added to the stored invoice stays out until it is listed
  // here.
  const { _id, serialNo, status, created_date, amountDue, paidAmount, paidFromWallet, lines } = invoice;
  const jobs = lines.map(({ shift }) => ({ job: { shiftStartTime: shift.shiftStartTime, timeZone: shift.timeZone } }));
  return { _id, serialNo, status, created_date, amountDue, paidAmount, paidFromWallet, jobs };
}

export const creditNoteFace = (market: Market, note: StoredCreditNote): CreditNote => ({
  ...note,
  entity: shiftEntity(market, market.entities.get(note.entity), false),
});

export function receiptFace(market: Market, { entity: _entity, invoices, ...receipt }: StoredReceipt): Receipt {
  const paid = invoices.map((id) => businessInvoiceFace(market, market.money.businessInvoices.get(id)));
  // A combined receipt carries the list, even a list of one; any other carries its first invoice
  // alone.
  return { ...receipt, ...(receipt.isCombinedReceipt ? { invoices: paid } : { invoice: paid[0] }) };
}
