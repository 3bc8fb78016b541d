/*
 * Pins down the invoice arithmetic, the wording of amounts and hours, and the conditions for
 * instant pay with worked figures. The `invoice` helper builds a record from defaults, and each
 * case overrides just the fields it is about. Time and zone are passed in as plain values, so the
 * results don't depend on when or where the tests run.
 */
import { describe, expect, it } from 'vitest';
import { HOUR, timeAt } from '@app/core/time/time';
import type { StafferInvoice } from '@app/records/money/staffer-invoice';
import type { Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { canBePaid, deductionsOf, feeQuestion, formatInvoice, instantPayFee, settlementOf } from './invoice-rules';
import { TORONTO } from '@testing/zones';

/**
 * The same day as the helper's `rostlyPayScheduledDate`, at the moment it begins in Toronto.
 * Change both together.
 */
const PAY_DAY = timeAt({ year: 2027, month: 5, day: 10 }, TORONTO);
/**
 * Both flags are needed before the fee question speaks of tax; the untaxed case below sets one of
 * them.
 */
const TAXED = { approveContractorTaxationFromAdmin: 1, enableContractorTaxFromApp: true };

/**
 * `fields` is spread last, so a case may replace the jobs altogether, as `jobs: []` does. `worker`
 * and `shift` reach into the first job. The record is frozen, so a rule that assigned to one of
 * its fields would throw.
 */
function invoice(fields: Partial<StafferInvoice>, worker: Partial<UserRecord> = {}, shift: Partial<Shift> = {}) {
  const staffer = { shifts_completed: 5, hasRostlyPayEnabled: true, ...worker };
  const jobs = [{ job: { stafferRate: 20, ...shift }, staffers: [{ staffer }] }];
  const record = { status: 'unpaid', shiftAmount: 100, rostlyPayScheduledDate: '05/10/2027', jobs, ...fields };
  return Object.freeze(record) as StafferInvoice;
}

// The second row is a paid invoice: 226 + 6.78 - 26 = 206.78 gross, less the fee 200.00, plus the
// tax 226.00. The fourth shows that amounts are cut, not rounded: 1234.56 + 10.01 = 1244.57. In
// the last, a negative penalty lowers the gross to 90, and the subtotal is 90 + 10 + 2 = 102.
describe('the breakdown', () => {
  it.each<[Partial<StafferInvoice>, string, string, string]>([
    [{ shiftAmount: 200, backgroundCheckAmount: 50, rostlyPayAdminFee: 6 }, '250.00', '194.00', '194.00'],
    [{ status: 'paid', shiftAmount: 226, contractorTax: 26, rostlyPayAdminFee: 6.78 }, '206.78', '200.00', '226.00'],
    [{ shiftAmount: 200, contractorTax: 26 }, '200.00', '200.00', '226.00'],
    [{ shiftAmount: 1234.567, penaltyForLastShift: 10.019 }, '1,244.57', '1,234.56', '1,234.56'],
    [{ backgroundCheckAmount: -5, manualHrsReviewFee: -5, contractorTax: -5 }, '100.00', '100.00', '100.00'],
    [{ penaltyForLastShift: -10, rostlyPayAdminFee: -2 }, '90.00', '102.00', '102.00'],
  ])('of %o', (fields, shiftAmount, subTotal, total) => {
    expect(formatInvoice(invoice(fields), 0, TORONTO)).toMatchObject({ shiftAmount, subTotal, total });
  });

  it('lists what was deducted, also above $1,000', () => {
    // The zero background check must yield no row.
    expect(deductionsOf(invoice({ penaltyForLastShift: 1000, backgroundCheckAmount: 0 }))).toEqual([
      { label: 'Cancellation fee', amount: '1,000.00' },
    ]);
  });

  it('words hours and rates, and takes an invoice without a shift', () => {
    // In milliseconds: 93,900,000 is 26 hours and 5 minutes, 2,700,000 is 45 minutes.
    const time = { timeTracked: 93_900_000, overtime: { time: 2_700_000 } };
    expect(formatInvoice(invoice(time, {}, { overtimeSettings: { multiplier: 1.5 } }), 0, TORONTO)).toMatchObject({
      trackedHours: '26H 05M',
      overtimeHours: '0H 45M',
      overtimeRate: '30.00',
    });
    // Holiday pay lifts the rate of 20 to 30 before overtime doubles it to 60.
    const holiday = { isStatPay: true, overtimeSettings: { multiplier: 2 } };
    expect(formatInvoice(invoice({}, {}, holiday), 0, TORONTO)).toMatchObject({ rate: '30.00', overtimeRate: '60.00' });
    expect(formatInvoice(invoice({ jobs: [] }), 0, TORONTO)).toMatchObject({
      rate: '0.00',
      overtimeRate: '',
      trackedHours: '',
    });
  });
});

// Payout is subtotal plus tax less fee: 125 + 15.76 - 3.75 = 137.01. The row of 40,000 has a fee
// with a thousands comma, which must survive being turned back into a number. The Yukon rows give
// no tax, so the question names the fee alone.
describe('instant pay', () => {
  it.each<[subTotal: number, province: string, fee: string, tax?: string, payout?: string]>([
    [125, 'Ontario', '3.75', '15.76', '137.01'],
    [200, 'Ontario', '6.00', '25.22', '219.22'],
    [101.03, 'Alberta', '3.03', '4.90', '102.90'],
    [1234.56, 'Ontario', '37.04', '155.67', '1,353.19'],
    [40_000, 'Alberta', '1,200.00', '1,940.00', '40,740.00'],
    [245.5, 'Yukon', '7.37'],
    [33.339, 'Yukon', '1.00'],
  ])('of %d in %s costs %s', (shiftAmount, province, fee, tax, payout) => {
    const taxed = invoice({ shiftAmount }, TAXED, { province });
    const untaxed = invoice({ shiftAmount }, { enableContractorTaxFromApp: true }, { province });
    const start = `Please note that the Rostlypay fee for this invoice will be $${fee}`;
    const rest = `, and the new amount including HST will be $${tax}. You will be paid a total of $${payout} including HST`;
    expect(instantPayFee(taxed)).toBe(fee);
    expect(feeQuestion(taxed)).toBe(`${start}${tax ? rest : ''}. Please confirm.`);
    expect(feeQuestion(untaxed)).toBe(`${start}. Please confirm.`);
  });

  it.each([
    [5, PAY_DAY - 1, 'Instant pay', true, true],
    [4, PAY_DAY - 1, 'Pending', false, false],
    [5, PAY_DAY, 'Pay now', false, true],
    [4, PAY_DAY, 'Pay now', false, true],
  ])('after %d shifts at %d reads "%s"', (shifts_completed, now, label, hasFee, isEnabled) => {
    // One second before the pay day the count of shifts decides; from its first second on, both
    // workers may be paid.
    expect(formatInvoice(invoice({}, { shifts_completed }), now, TORONTO)).toMatchObject({
      applyInvoiceLabel: label,
      showRostlyPayFeeOnLabel: hasFee,
      enablePayNowOption: isEnabled,
    });
  });

  it('is for unpaid invoices of at most 14 hours', () => {
    const longest = 14 * HOUR * 1000;
    // Exactly 14 hours passes and one minute more doesn't; an invoice without tracked time passes
    // as well.
    const cases = [{ timeTracked: longest }, { timeTracked: longest + 60_000 }, {}, { status: 'paid' }];
    expect(cases.map((fields) => canBePaid(invoice(fields)))).toEqual([true, false, true, false]);
  });

  it('gives way to "Mark as Paid" for a worker without it, and to nothing on old invoices', () => {
    const old = { hidePayNowButtonForOldInvoices: true };
    const cases = [
      invoice({}),
      invoice(old),
      invoice(old, { hasRostlyPayEnabled: false }),
      invoice({ status: 'paid' }),
    ];
    expect(cases.map(settlementOf)).toEqual(['pay', null, 'mark', null]);
  });
});
