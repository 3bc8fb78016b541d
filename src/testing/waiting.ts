import { vi } from 'vitest';

/** Milliseconds, for what never comes. Vitest's own second is no time on a busy machine. */
const LIMIT = 30_000;

/** Tries until the check stops throwing. */
export function until<T>(check: () => T | Promise<T>): Promise<T> {
  return vi.waitFor(check, LIMIT);
}

/** Looks until there is something to give: an element, a call, a yes. */
export function untilThere<T>(look: () => T | Promise<T>) {
  return vi.waitUntil(look, LIMIT);
}
