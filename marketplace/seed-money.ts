import type { Market } from './market.ts';
import type { Cast } from './seed-accounts.ts';

/** Invoices in the states that no call reaches, a bonus, a failed withdrawal, vouchers. */
export function seedMoney(_market: Market, _cast: Cast): void {}
