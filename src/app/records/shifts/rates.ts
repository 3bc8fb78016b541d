import type { UserType } from '../users/user-record';
import type { Shift } from './shift';

/** Dollars per hour, as a business pays them or as a worker earns them. */
export function rateFor(reader: UserType, { rate, stafferRate }: Pick<Shift, 'rate' | 'stafferRate'>): number {
  return (reader === 'staffer' && stafferRate) || rate;
}
