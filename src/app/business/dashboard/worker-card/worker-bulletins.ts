/*
 * Pairs the bulletins that need an acknowledgment with the worker's own acknowledgments, matched
 * by id, and formats the date in the worker's zone.
 */
import type { Bulletin, BusinessEntity, UserRecord } from '@app/records/users/user-record';
import { formatTime } from '@app/core/time/time';
import { ownZone } from '@app/core/places/clocks';

export type WorkerBulletin = Pick<Bulletin, '_id' | 'name' | 'type' | 'url' | 'secure_url'> & {
  /** Missing until the worker has acknowledged it. */
  acknowledgedOn?: string;
};

/** The business's bulletins that every worker must acknowledge, and when this one did. */
export function bulletinsFor(
  worker: Pick<UserRecord, 'bulletinsAcknowledgment' | 'address'>,
  entity: Pick<BusinessEntity, 'bulletins'> | undefined,
): WorkerBulletin[] {
  const { bulletinsAcknowledgment } = worker;
  // A record without this field yields no bulletins at all, whereas an empty list yields each
  // required one as not yet acknowledged.
  if (!bulletinsAcknowledgment) return [];
  return (entity?.bulletins ?? [])
    .filter((bulletin) => bulletin.requires_bulletin_acknowledgment)
    .map(({ _id, name, type, url, secure_url }) => {
      // Should an id occur twice, the first entry gives the date.
      const own = bulletinsAcknowledgment.find(({ bulletin_id }) => bulletin_id === _id);
      const acknowledgedOn = own && formatTime(own.acknowledgment_date, 'DD/MM/YY', ownZone(worker));
      return { _id, name, type, url, secure_url, acknowledgedOn };
    });
}
