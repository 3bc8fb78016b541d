/*
 * Checks that a failed load is forgotten while a successful one is kept.
 */
import { Service } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { injectLate } from './inject-late';

@Service()
class Payments {}

it('fetches the code again after a failure, and only then', async () => {
  // Rejects once, then yields the class: three uses of the service make two loads, the failed one
  // and the kept one.
  const load = vi.fn(async () => Payments).mockRejectedValueOnce(new Error('no network'));
  const payments = TestBed.runInInjectionContext(() => injectLate(load));

  await expect(payments()).rejects.toThrow('no network');
  expect([await payments(), await payments()]).toEqual([TestBed.inject(Payments), TestBed.inject(Payments)]);
  expect(load).toHaveBeenCalledTimes(2);
});
