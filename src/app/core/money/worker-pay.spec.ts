import { expect, it } from 'vitest';
import { calculateRostlyPayFee, contractorShiftTax } from './worker-pay';

it.each([
  [123.45, '3.70', 'Ontario', 15.56],
  [200, '6.00', 'New_York', 17.21],
  [12.345, '0.37', 'Québec', 0.59],
  [40_000, '1,200.00', 'Alberta', 1940],
  [100, '3.00', 'Yukon', 0],
  [100, '3.00', undefined, 0],
])('of %d takes a fee of %s and in %s a tax of %d', (subTotal, fee, region, tax) => {
  expect(calculateRostlyPayFee(subTotal)).toBe(fee);
  expect(contractorShiftTax(region, { subTotal })).toBe(tax);
});
