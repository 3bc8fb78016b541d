/*
 * Accepts a `Calls` object and does nothing with it.
 */
import type { Calls } from './calls.ts';

export function workerMoneyCalls(_calls: Calls): void {}
