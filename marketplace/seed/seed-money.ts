/*
 * Turns worked shifts into a spread of invoice, receipt, voucher and wallet states. Plans are
 * played first, so that the events make the invoices; these are then looked up by business and
 * worker, oldest shift first, and either paid through events or edited directly. A direct edit has
 * to keep the business invoice, its lines and the worker's invoice in agreement by itself. Past
 * events run through the market's clock, so they happen at the time they are meant to have.
 */
import { payByCard, redeemVoucher, writeReceipt } from '../events/business-payments.ts';
import { deleted } from '../events/editing-events.ts';
import type { Market } from '../store/market.ts';
import { invoiceTotals } from '../faces/money-faces.ts';
import type { StoredBusinessInvoice, StoredWorkerInvoice } from '../store/money-records.ts';
import { charges, cut, earning, sum } from '../rules/money-sums.ts';
import type { Cast, Company } from './seed-accounts.ts';
import { type Plan, play } from './seed-plans.ts';
import type { StoredUser } from '../store/user-records.ts';
import { deposit, failWithdrawal, withdraw } from '../events/wallet.ts';

const HOUR = 3600;
const DAY = 24 * HOUR;

/** What became of the past shifts' money: paid, unpaid, and each state that no call reaches. */
export function seedMoney(market: Market, cast: Cast): void {
  const { business, homecare, worker, nurse, others } = cast;
  // Picked by position; the gap skips the third colleague.
  const [ada, ben, , dev] = others;
  worker.hasRostlyPayEnabled = true;
  seedVouchers(market, business.user);
  // Runs before the invoices are looked up, because it adds a shift of Dev's at this business and
  // so affects which invoice is his second.
  withoutNews(market, () => seedFurtherShifts(market, cast));

  // The names rest on the order of shift starts. Another billed shift for this worker here would
  // move each later name on to a different invoice.
  const [old, server, bartender, dishes, withOvertime, withFee] = invoicesFor(market, business, worker);
  markAsPaid(old);
  workerInvoice(market, old).hidePayNowButtonForOldInvoices = true;
  pay(market, business, [server]);
  pay(market, business, [invoicesFor(market, business, ben)[0]]);
  // One call with three invoices, so a single payment covers several, across two workers.
  pay(market, business, [bartender, dishes, invoicesFor(market, business, dev)[1]]);
  addOvertime(market, withOvertime);
  chargeForLastShift(workerInvoice(market, withFee), 25);

  const [inPart, ...week] = invoicesFor(market, business, ada);
  payInPart(market, inPart, 60);
  putTogether(market, week);
  pay(market, homecare, invoicesFor(market, homecare, nurse).slice(0, 1));
  seedWallet(market, worker);
}

/** The notifications that follow from it have all been read. */
export function withoutNews(market: Market, happen: () => void): void {
  // Holds the notification objects themselves, so only those added while happen runs are marked;
  // older unread ones stay unread.
  const before = new Set(market.notifications.all());
  happen();
  for (const news of market.notifications.all()) if (!before.has(news)) news.isViewed = news.isRead = true;
}

/** Lets the shifts be worked, and gives the invoices that follow. */
export function billed(market: Market, company: Company, plans: Omit<Plan, 'company'>[]): StoredBusinessInvoice[] {
  // A function rather than a list, because playing the plans adds invoices and the second reading
  // must see them.
  const all = () => market.money.businessInvoices.by('entity', company.entity._id);
  const before = new Set(all());
  for (const plan of plans) play(market, { ...plan, company });
  return all().filter((invoice) => !before.has(invoice));
}

/** By the shift's start, without penalties. */
const invoicesFor = (market: Market, { entity }: Company, { _id }: StoredUser): StoredBusinessInvoice[] =>
  market.money.businessInvoices
    .by('entity', entity._id)
    .filter(({ workerInvoices, lines }) => workerInvoices.length && lines[0].shift.assignments[0].staffer === _id)
    .sort((a, b) => a.lines[0].shift.shiftStartTime - b.lines[0].shift.shiftStartTime);

/**
 * Takes the first worker invoice only, so call it while the invoice still covers a single worker's
 * shift, before any are put together.
 */
const workerInvoice = (market: Market, { workerInvoices }: StoredBusinessInvoice): StoredWorkerInvoice =>
  market.money.workerInvoices.get(workerInvoices[0]);

function seedVouchers(market: Market, payer: StoredUser): void {
  for (const [code, amount] of [
    ['OPENING50', 50],
    ['WELCOME25', 25],
    ['KETTLE40', 40],
  ] as const) {
    market.money.vouchers.set(code, amount);
  }
  // The code has to be in the table before it is redeemed. The other two are left unused.
  market.clock.at(market.now() - 25 * DAY, () => redeemVoucher(market, payer, 'OPENING50'));
}

/** Unpaid work at the businesses whose card fails or is missing, a deleted shift, a late cancellation. */
function seedFurtherShifts(market: Market, { business, declined, nocard, others: [ada, ben, , dev] }: Cast): void {
  const morning = { from: 9, hours: 6 };
  play(market, { ...morning, company: declined, skill: 'line cook', days: -14, settled: [ben] });
  play(market, { ...morning, company: nocard, skill: 'line cook', days: -13, settled: [ben] });
  const gone = play(market, { ...morning, company: business, skill: 'dishwasher', days: -19, settled: [dev] });
  // Flagged directly once the work is settled, unlike the cancellation below, which goes through
  // the event.
  for (const shift of gone.shifts) shift.isDeleted = true;

  const cancelled = play(market, { ...morning, company: business, skill: 'event server', days: -3, confirmed: [ada] });
  // One hour before the start, which is what makes the cancellation late.
  market.clock.at(cancelled.shifts[0].shiftStartTime - HOUR, () => deleted(market, cancelled, 'single'));
}

/** Two days after the last of them was made. */
export function pay(market: Market, { user, entity }: Company, invoices: StoredBusinessInvoice[]): void {
  // The newest invoice sets the date, so no invoice is paid before it exists: made on days 3 and
  // 5, they are paid on day 7. The list must not be empty, as the maximum would be -Infinity.
  const last = Math.max(...invoices.map(({ created_date }) => created_date));
  const ids = invoices.map(({ _id }) => _id);
  market.clock.at(last + 2 * DAY, () => payByCard(market, entity, ids, user.hidden.defaultCard));
}

/** Paid outside, as the marketplace's office noted. */
function markAsPaid(invoice: StoredBusinessInvoice): void {
  // The new values are worked out before any is assigned, so paidAmount gets the old amount due:
  // 120 due becomes 120 paid and 0 due.
  Object.assign(invoice, { status: 'marked as paid', paidAmount: invoice.amountDue, amountDue: 0 });
}

export function payInPart(market: Market, invoice: StoredBusinessInvoice, amount: number): void {
  // The same id goes on the invoice and the receipt, which ties the two together.
  const chargeId = `ch_${market.newId()}`;
  Object.assign(invoice, {
    status: 'partially paid',
    paidAmount: amount,
    amountDue: sum([invoice.amountDue, -amount]).toNumber(),
    previouslyChargeAmount: [{ chargeId, amount }],
  });
  // A day after the invoice, and so a day before pay would settle the rest.
  market.clock.at(invoice.created_date + DAY, () => writeReceipt(market, [invoice], chargeId, amount));
}

/** The last hour counts half as much again. */
function addOvertime(market: Market, invoice: StoredBusinessInvoice): void {
  const [line] = invoice.lines;
  // Swaps one ordinary hour for one overtime hour: 120 for the shift, with rates of 20 and 30,
  // gives 120 + 30 - 20 = 130.
  const amount = cut(sum([line.shiftAmount, line.overtime.rate, -line.rate]));
  // Read before the line changes, since the totals are worked out from it.
  const before = invoiceTotals(invoice).calculatedAmount;
  Object.assign(line, charges(line.shift, amount), { overtime: { ...line.overtime, time: HOUR * 1000 } });
  // Only the difference is added, so whatever else had changed the amount due is kept: a total
  // going from 150 to 162.50 adds 12.50.
  invoice.amountDue = sum([invoice.amountDue, invoiceTotals(invoice).calculatedAmount, -before]).toNumber();
  // The worker's invoice is a record of its own and doesn't follow the line, so its overtime and
  // earnings are set here. Overtime is counted in milliseconds.
  Object.assign(workerInvoice(market, invoice), {
    overtime: { time: HOUR * 1000 },
    shiftAmount: earning(line.shift, amount).toNumber(),
  });
}

function chargeForLastShift(invoice: StoredWorkerInvoice, fee: number): void {
  // Noted on the invoice as well as taken off, so the deduction can be told from lower earnings:
  // 130 less 25 leaves 105.
  invoice.penaltyForLastShift = fee;
  invoice.shiftAmount = sum([invoice.shiftAmount, -fee]).toNumber();
}

/** One invoice for several shifts. */
export function putTogether(market: Market, [first, ...others]: StoredBusinessInvoice[]): void {
  // The first invoice absorbs the rest and keeps its own id and date: 100, 50 and 25 due become
  // 175. The absorbed ones are removed, or the same work would be owed twice. An empty list does
  // nothing.
  for (const { _id, lines, workerInvoices, amountDue } of others) {
    first.lines.push(...lines);
    first.workerInvoices.push(...workerInvoices);
    first.amountDue = sum([first.amountDue, amountDue]).toNumber();
    market.money.businessInvoices.remove(_id);
  }
}

function seedWallet(market: Market, { _id }: StoredUser): void {
  // Called from the oldest day to today, so the wallet's entries come about in the order of their
  // dates.
  const daysAgo = (days: number, act: () => void) => market.clock.at(market.now() - days * DAY, act);
  daysAgo(8, () => deposit(market, _id, { amount: 25, description: 'Thank you for helping out at short notice' }));
  // failWithdrawal isn't told which withdrawal is meant, so it follows directly on the one that
  // fails. The same amount is withdrawn again a day later.
  daysAgo(7, () => {
    withdraw(market, _id, 80);
    failWithdrawal(market, _id);
  });
  daysAgo(6, () => withdraw(market, _id, 80));
  daysAgo(0, () => withdraw(market, _id, 30));
}
