import type { DeclareDev } from './dev-calls.ts';

/** Acts of an administrator. */
export function moneyActs(_dev: DeclareDev): void {}
