/*
 * Pins down the amounts, times, deadlines and button labels of billing by calling the rule
 * functions directly, without rendering a page. Small builders make records that hold just the
 * fields a case needs, cast to the full types, and the tables vary those fields. The ages and
 * dates are derived from one shift in Vancouver, so expected values follow from its start and end.
 * Amounts are compared as text, because the number of decimals is part of the rule.
 */
import { describe, expect, it } from 'vitest';
import { HOUR, timeAt } from '@app/core/time/time';
import type { EmployerInvoice, InvoiceLine, StatementItem } from '@app/records/money/employer-invoice';
import type { Shift } from '@app/records/shifts/shift';
import { invoiceView, isDisputable, lineTimes, payButtonOf, stafferWorkedForTheJob, totalDue } from './invoice-rules';
import { receiptRows } from './receipts/receipt-rules';
import { boxesOf, newestFirst, totalsOf } from './statement/statement-rules';
import { shiftOf } from '@testing/shifts';
import { VANCOUVER } from '@testing/zones';

const START = timeAt({ year: 2026, month: 3, day: 3, hour: 9 }, VANCOUVER);
/**
 * Instants count in seconds. 09:00 plus 8.5 hours is 17:30, which the test of the line times
 * expects as 05:30pm.
 */
const END = START + 8.5 * HOUR;
const job = { shiftStartTime: START, shiftEndTime: END, timeZone: 'America/Vancouver' } as Shift;

const line = (fields: Partial<InvoiceLine> = {}) => ({ job, skill: 'server', rate: 21.5, ...fields }) as InvoiceLine;
/**
 * Frozen, so that a rule which writes to the invoice it was given throws here instead of passing
 * unnoticed. The freeze is shallow and doesn't cover the lines inside.
 */
const invoice = (fields: Partial<EmployerInvoice> = {}) =>
  Object.freeze({ _id: 'i', status: 'unpaid', currency: 'CA', jobs: [line()], ...fields }) as EmployerInvoice;
const note = (fields: object) => ({ _id: 'n', type: 'credit-note-employer', ...fields }) as StatementItem;

describe('amounts', () => {
  const lineTotal = (shiftAmount: number, rostlyFee: number, shiftTax?: number) =>
    invoiceView(invoice({ jobs: [line({ shiftAmount, rostlyFee, shiftTax })] })).jobs[0].sumOfAmounts;
  const due = (...amounts: number[]) => totalDue(amounts.map((amountDue) => ({ amountDue })));

  // The order of cutting and adding shows in the results. Line parts of 100.009, 15.009 and 15.009
  // give 130, while cutting their sum of 130.027 would give 130.02. A payment goes the other way:
  // 12.345 + 10.005 is 22.35, where cut parts would give 22.34. Plain floating point makes 0.1 +
  // 0.7 slightly less than 0.8, so cutting that sum would lose a cent.
  it.each<[string, unknown, string]>([
    ['an amount is cut', invoiceView(invoice({ shiftAmount: 1237.999 })).shiftAmount, '1237.99'],
    ['a missing one is 0', invoiceView(invoice()).paidFromWallet, '0.00'],
    ['a line total has no trailing zero', lineTotal(100, 15, 14.9), '129.9'],
    ['its parts are cut first', lineTotal(100.009, 15.009, 15.009), '130'],
    ['and may be missing', lineTotal(100, 15), '115'],
    ['a payment is summed exactly', due(0.1, 0.7), '0.8'],
    ['and cut as a whole', due(12.345, 10.005), '22.35'],
    ['a credit is rounded', boxesOf(note({ creditGiven: 10.129 }), ' CAD')[3].val, '10.13 CAD'],
    ['a refund stands in for it', boxesOf(note({ creditGiven: 0, creditRefund: 5 }), ' USD')[3].val, '5.00 USD'],
    ['a balance is not', boxesOf(invoice({ amountDue: 10.129 }), ' CAD')[3].val, '10.12 CAD'],
  ])('%s', (_, shown, text) => expect(String(shown)).toBe(text));
});

describe('an invoice', () => {
  it("writes a line's times in the shift's zone", () => {
    expect(lineTimes(line().job)).toEqual({
      shortDay: 'Mar 3rd',
      day: 'Tuesday March 3rd',
      start: '09:00am',
      end: '05:30pm',
    });
  });

  it.each([
    ['paid', 'First L.,Cher,'],
    ['late cancellation penalty paid', 'First L.,Second Other,Cher,'],
  ])('that is %s names %s', (status, names) => {
    // The accepted staffer is named just in the penalty case, and in full because of isFullName;
    // the others get an initial, or nothing where the last name is missing. Each name ends with a
    // comma, the last one too.
    const staffersAndShifts = [
      { state: 'complete', staffer: { firstName: 'First', lastName: 'Last' }, invoices: [{ status }] },
      { state: 'accepted', staffer: { firstName: 'Second', lastName: 'Other', isFullName: true } },
      { state: 'complete', staffer: { firstName: 'Cher' } },
    ];
    // With a paid broadcast request the accepted staffer stays out under both statuses, although
    // the staffers' own invoices are the same as before.
    const broadcast = { isABroadcastRequest: { isTrue: true }, invoice: { status: 'paid' } };
    expect(stafferWorkedForTheJob(shiftOf({ staffersAndShifts }))).toBe(names);
    expect(stafferWorkedForTheJob(shiftOf({ staffersAndShifts, ...broadcast }))).toBe('First L.,Cher,');
  });

  // The window after the shift's end is 48 hours with a card on file and 120 without. The limit
  // itself is already too late, while a minute earlier still counts, and so does a time before the
  // shift has ended. An invoice that is disputed already, or has no lines, is refused even at the
  // very end of the shift.
  it.each<[Partial<EmployerInvoice>, hasCard: boolean, since: number, boolean]>([
    [{}, true, 48 * HOUR - 60, true],
    [{}, true, 48 * HOUR, false],
    [{}, false, 120 * HOUR - 60, true],
    [{}, false, 120 * HOUR, false],
    [{}, true, -HOUR, true],
    [{ isDisputed: true }, true, 0, false],
    [{ jobs: [] }, true, 0, false],
  ])('%o, card %s, %d s after the shift: disputable %s', (fields, hasCard, since, expected) => {
    expect(isDisputable(invoice(fields), hasCard, END + since)).toBe(expected);
  });

  // A retry needs no card but does need tracked time: travel time alone gives no button on a
  // partially paid invoice. On an unpaid one travel time is enough, provided there is a card. An
  // unpaid penalty offers nothing even with both card and time.
  it.each<[Partial<EmployerInvoice>, hasCard: boolean, string | null]>([
    [{ status: 'partially paid', timeTracked: 1 }, false, 'Retry Payment'],
    [{ status: 'partially paid', timeTracked: 0, travelTime: 2 }, true, null],
    [{ timeTracked: 0, travelTime: 2 }, true, 'Pay Now'],
    [{ timeTracked: 1 }, false, null],
    [{ status: 'late cancellation penalty unpaid', timeTracked: 1 }, true, null],
  ])('%o, card %s, offers %s', (fields, hasCard, label) => {
    expect(payButtonOf(invoice(fields), hasCard)).toBe(label);
  });
});

describe('a receipt', () => {
  const [earlier, own] = [
    { chargeId: 'earlier', amount: 40 },
    { chargeId: 'own', amount: 60 },
  ];

  // Of the 100 paid in the first case, 40 belongs to the earlier charge, so the receipt of "own"
  // shows 60. Where its charge is the only one and equals the paid amount, a single row is left.
  // Without a list of charges the paid amount itself is shown.
  it.each<[Partial<EmployerInvoice>, string]>([
    [{ paidAmount: 100, previouslyChargeAmount: [earlier, own] }, 'Total Amount 100.00 CAD, Amount Paid 60.00 CAD'],
    [{ paidAmount: 60, previouslyChargeAmount: [own] }, 'Amount 60.00 CAD'],
    [{ paidAmount: 30, amountDue: 20 }, 'Total Amount 100.00 CAD, Amount Paid 30.00 CAD'],
    [{ paidFromWallet: 15 }, 'Total Amount 100.00 CAD, Amount Paid from wallet 15.00 CAD'],
  ])('shows what its own charge took of %o', (fields, text) => {
    const rows = receiptRows(invoice({ calculatedAmount: 100, ...fields }), 'own');
    expect(rows.map(({ label, amount }) => `${label} ${amount}`).join(', ')).toBe(text);
  });
});

describe('the statement', () => {
  it('sums exactly, leaves out unpaid penalties and takes incomplete records', () => {
    // The penalty's 50 due is left out, yet what was paid on it counts: 1.1 + 1.2 gives 2.30. The
    // balance is 1.159 cut to 1.15, and both together make 3.45. The credit note's 25 enters none
    // of the totals.
    const items = [
      invoice({ amountDue: 1.159 }),
      invoice({ status: 'late cancellation penalty unpaid', amountDue: 50, paidAmount: 1.1, paidFromWallet: 1.2 }),
      note({ creditGiven: 25 }),
    ];
    expect(totalsOf(items)).toEqual({
      accountBalanceTotalAmount: '1.15',
      paidTotalAmount: '2.30',
      invoiceTotalAmount: '3.45',
    });
  });

  it('places an invoice by its first shift, anything else by the day it was made', () => {
    // By creation date "shift" would come first, at START + 9; its line puts it at START and
    // therefore last. Creation dates are given both as a number and as text, and both have to
    // sort.
    const items = [
      invoice({ _id: 'shift', created_date: START + 9 }),
      invoice({ _id: 'no lines', jobs: [], created_date: String(START + 1) }),
      note({ created_date: String(START + 2) }),
    ];
    expect(newestFirst(items).map(({ _id }) => _id)).toEqual(['n', 'no lines', 'shift']);
  });
});
