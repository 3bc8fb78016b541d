/*
 * Runs two keys side by side, one ending well and one badly, to show that a key blocks only
 * itself.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { RunOnce } from './run-once';

it('does nothing on a second tap until the first run has ended, well or badly', async () => {
  const once = TestBed.inject(RunOnce);
  // Holds the ends of each promise in order of calling, so the test decides when a run is over.
  const ends: { resolve: (value: string) => void; reject: (reason: Error) => void }[] = [];
  const pay = vi.fn(() => new Promise<string>((resolve, reject) => ends.push({ resolve, reject })));

  const first = once.run('pay:1', pay);
  expect(await once.run('pay:1', pay)).toBeUndefined();
  const other = once.run('pay:2', pay);
  expect([once.running('pay:1'), once.running('pay:2'), pay.mock.calls.length]).toEqual([true, true, 2]);

  ends[0].resolve('paid');
  expect(await first).toBe('paid');
  ends[1].reject(new Error('declined'));
  await expect(other).rejects.toThrow('declined');
  expect([once.running('pay:1'), once.running('pay:2')]).toEqual([false, false]);
  // Would not reach `pay` if the failure had left its key taken.
  void once.run('pay:2', pay);
  expect(pay).toHaveBeenCalledTimes(3);
});
