import { describe, expect, it } from 'vitest';
import { bigDeci, formatMoney, removeExtraDecimalsPlaces } from './money';

describe('money', () => {
  it.each([
    [1234.5, '1,234.50'],
    [0.125, '0.13'],
    [1.005, '1.01'],
    [-1234567.891, '-1,234,567.89'],
    [999.995, '1,000.00'],
    ['1,234.50', '1,234.50'],
    [1e-7, '0.00'],
    [undefined, '0.00'],
  ])('shows %s as %s', (value, text) => {
    expect(formatMoney(value)).toBe(text);
    expect(bigDeci(value, true)).toBe(text);
  });

  it('cuts toward zero, exactly', () => {
    expect([2.999, -2.999, 1.15, 8.875].map((value) => bigDeci(value).toNumber())).toEqual([2.99, -2.99, 1.15, 8.87]);
    expect(bigDeci(0.1).plus(0.2).toNumber()).toBe(0.3);
    expect(bigDeci(8.87519, false, 4).toNumber()).toBe(8.8751);
    expect(removeExtraDecimalsPlaces('12.309')).toBe('12.30');
  });
});
