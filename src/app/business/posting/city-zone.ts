import { isKnownZone } from '@app/core/time/time';
import type { UserRecord } from '@app/records/users/user-record';

const NEAREST: Partial<Record<string, string>> = { Mississauga: 'Toronto', Houston: 'Chicago' };

/** The zone named after the business's city; most cities have none, and take the given one. */
export function cityZone({ entityId }: UserRecord, otherwise: string): string {
  const city = entityId?.address?.city ?? '';
  const zone = `America/${NEAREST[city] ?? city}`;
  return isKnownZone(zone) ? zone : otherwise;
}
