import { vi } from 'vitest';

/** Tries until the check stops throwing. `vi.waitFor` alone gives up after a second: no time on a busy machine. */
export function until<T>(check: () => T | Promise<T>): Promise<T> {
  return vi.waitFor(check, 10_000);
}
