/*
 * Takes the call registry and registers nothing on it.
 */
import type { Calls } from './calls.ts';

export function businessMoneyCalls(_calls: Calls): void {}
