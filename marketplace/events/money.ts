/*
 * Turns settled hours and late cancellations into invoices. For hours, the worker's invoice is
 * made first and the business's invoice then refers to it, so that paying the one can release the
 * other. Counters for both sides are updated in between, and instant pay is tried last. A late
 * cancellation bills the business alone, with no worker invoice behind it.
 */
import type Big from 'big.js';
import { bill, currencyOf } from './business-payments.ts';
import { inZone } from '../basics/dates.ts';
import type { Market } from '../store/market.ts';
import { about, businessOf, shortName, subject } from '../rules/matter.ts';
import { invoiceTotals } from '../faces/money-faces.ts';
import type { BilledLine, StoredWorkerInvoice } from '../store/money-records.ts';
import {
  charges,
  cut,
  earning,
  hourlyRate,
  hoursOf,
  overtimeRate,
  paidTime,
  shiftPay,
  sum,
  taxName,
  taxOn,
} from '../rules/money-sums.ts';
import { notify } from './notices.ts';
import type { StoredAssignment, StoredShift } from '../store/shift-records.ts';
import { isConfirmed } from '../rules/shift-rules.ts';
import type { StoredUser } from '../store/user-records.ts';
import { canBePaidNow, chargesTax, payWorker } from './worker-payments.ts';

/**
 * A one-time fee, taken from the worker's earnings.
 */
const BACKGROUND_CHECK = 50;
/**
 * Charged to the worker when the hours were logged by hand.
 */
const HOURS_REVIEW = 20;
const PENALTY_HOURS = 3;

/** An invoice keeps the shift as it was, whatever becomes of it later. */
const billedShift = (shift: StoredShift, entry: StoredAssignment): StoredShift =>
  structuredClone({ ...shift, recipients: [], interested: [], assignments: [entry] });

/** Fees that this invoice can't bear wait for the next. */
function takeFees(market: Market, worker: StoredUser, earned: Big, isReviewed: boolean) {
  // Review fees left over from earlier invoices are added to the one for this shift.
  const owed = (market.money.owedReviews.get(worker._id) ?? 0) + (isReviewed ? HOURS_REVIEW : 0);
  const backgroundCheckAmount =
    worker.hidden.owesBackgroundCheck && earned.gte(BACKGROUND_CHECK) ? BACKGROUND_CHECK : 0;
  // All or nothing, and after the background check. Earning 60 with both fees open, the worker
  // pays 50 for the check; the remaining 10 can't cover 20, so the review fee is 0 and 20 is
  // carried over.
  const manualHrsReviewFee = earned.minus(backgroundCheckAmount).gte(owed) ? owed : 0;
  if (backgroundCheckAmount) worker.hidden.owesBackgroundCheck = false;
  // Stores 0 when the fee was taken, which clears the debt.
  market.money.owedReviews.set(worker._id, owed - manualHrsReviewFee);
  return { backgroundCheckAmount, manualHrsReviewFee };
}

/** Days until the worker is paid; longer after a clock-out away from the shift's place. */
const patience = ({ is24HoursBadge }: StoredShift, { isStopForced }: StoredAssignment): number =>
  (is24HoursBadge ? 1 : 7) + (isStopForced ? 5 : 0);

function invoiceOf(
  market: Market,
  worker: StoredUser,
  line: BilledLine,
  isReviewed: boolean,
  currency: string,
): StoredWorkerInvoice {
  const { shift, timeTracked } = line;
  // The billed copy of a shift holds exactly one assignment, this worker's.
  const [entry] = shift.assignments;
  const earned = earning(shift, cut(line.shiftAmount));
  const fees = takeFees(market, worker, earned, isReviewed);
  // Contractor tax is worked out on this amount, after the fees.
  const shiftAmount = earned.minus(fees.backgroundCheckAmount).minus(fees.manualHrsReviewFee);
  // The pay date counts from the shift's end in its own time zone: 7 days as a rule, 1 with the
  // badge, and 5 more after a forced stop, so badge and forced stop make 6.
  return market.money.workerInvoices.add({
    ...fees,
    _id: market.newId(),
    serialNo: market.money.nextSerialNo(),
    created_date: market.now(),
    status: 'unpaid',
    staffer: worker._id,
    shift,
    currency,
    timeTracked,
    overtime: { time: 0 },
    shiftAmount: shiftAmount.toNumber(),
    contractorTax: chargesTax(worker) ? taxOn(shift, shiftAmount).toNumber() : 0,
    taxName: taxName(shift),
    rostlyPayAdminFee: 0,
    penaltyForLastShift: 0,
    rostlyPayScheduledDate: inZone(shift.shiftEndTime, shift.timeZone)
      .plus({ days: patience(shift, entry) })
      .toFormat('MM/dd/yyyy'),
    hidePayNowButtonForOldInvoices: false,
  });
}

function count(market: Market, worker: StoredUser, { shift, timeTracked, shiftAmount }: BilledLine): void {
  worker.shifts_completed = (worker.shifts_completed ?? 0) + 1;
  worker.hours_worked = sum([worker.hours_worked ?? 0, hoursOf(timeTracked)]).toNumber();
  // Counts earnings before fees, so it can exceed the sum of the worker's invoices.
  worker.total_earned = sum([worker.total_earned ?? 0, earning(shift, cut(shiftAmount))]).toNumber();
  // Hours may be settled out of order; an older shift must not replace a later one as the last
  // job.
  if (shift.shiftEndTime >= (worker.lastJobCompleted?.workedOn ?? 0)) {
    worker.lastJobCompleted = { byPass: false, companyId: shift.entity, workedOn: shift.shiftEndTime };
  }
  const business = businessOf(market, shift);
  business.hoursPurchased = (business.hoursPurchased ?? 0) + timeTracked / 1000;
}

/** Hours are settled, once: the invoices of both sides, the counters, and instant pay for who wants it always. */
export function hoursSettled(market: Market, shift: StoredShift, assignment: StoredAssignment): void {
  // Must run once per assignment: a second call would add another pair of invoices and raise the
  // counters again.
  const { tracker } = assignment;
  if (!tracker) throw new Error(`Nobody clocked in on shift ${shift._id}`);
  const worker = market.users.get(assignment.staffer);
  const timeTracked = paidTime(shift, tracker);
  const line: BilledLine = {
    ...charges(shift, shiftPay(shift, timeTracked)),
    shift: billedShift(shift, assignment),
    timeTracked,
    travelTime: shift.travelTime,
    rate: hourlyRate(shift).toNumber(),
    overtime: { time: 0, rate: overtimeRate(shift).toNumber() },
  };
  const entity = market.entities.get(shift.entity);
  // Comes before bill, which needs the id and may settle at once if the wallet covers everything.
  const earned = invoiceOf(market, worker, line, Boolean(assignment.manualHoursLogged), currencyOf(entity));
  count(market, worker, line);
  const invoice = bill(market, entity, { lines: [line], workerInvoices: [earned._id], status: 'unpaid' });
  // The business is told the full total, even if the wallet has paid part of it.
  const { calculatedAmount } = invoiceTotals(invoice);
  notify(market, {
    ...subject({ shifts: [shift] }, worker._id),
    to: entity.creator,
    type: 'invoice',
    body: `Invoice ${invoice.serialNo}: $${calculatedAmount.toFixed(2)} for ${shortName(worker)}, ${about({ shifts: [shift] })}.`,
  });
  // The status is read again because bill may have paid the worker already; without this check the
  // worker could be paid twice.
  if (earned.status === 'unpaid' && worker.rostlyPayImmediate && canBePaidNow(market, earned)) {
    payWorker(market, earned, 'automatically');
  }
}

/** A business cancels or changes a booked shift within 3 hours of its start: it pays hours all the same. */
export function cancelledLate(market: Market, shift: StoredShift): void {
  // One line for each confirmed worker: at a rate of 20, the base is 3 × 20 = 60 before charges
  // are worked out.
  const lines = shift.assignments.filter(isConfirmed).map((entry): BilledLine => ({
    ...charges(shift, cut(shift.rate).times(PENALTY_HOURS)),
    shift: billedShift(shift, entry),
    timeTracked: 0,
    travelTime: 0,
    rate: shift.rate,
    overtime: { time: 0, rate: overtimeRate(shift).toNumber() },
  }));
  // Without a confirmed worker there is no penalty and no empty invoice.
  if (!lines.length) return;
  // settle looks for the word 'late' at the start of this text to choose the paid status.
  const status = 'late cancellation penalty unpaid';
  // With no worker invoices, settling the penalty pays nobody.
  bill(market, market.entities.get(shift.entity), { lines, workerInvoices: [], status });
}
