import type { Market, StoredNotification } from '../store/market.ts';

type News = Pick<StoredNotification, 'to' | 'type' | 'body'> &
  Partial<Pick<StoredNotification, 'key' | 'worker' | 'shift' | 'group' | 'isOffer'>>;

/** Tells one user something. Group news name the group and one of its shifts. */
export function notify(market: Market, news: News): StoredNotification {
  return market.notifications.add({
    ...news,
    _id: market.newId(),
    created: market.clock.iso(),
    isViewed: false,
    isRead: false,
  });
}

/** A message from the marketplace's team. */
export const tellFromTeam = (market: Market, to: string, body: string, more: Partial<News> = {}): StoredNotification =>
  notify(market, { to, type: 'admin', body, worker: to, ...more });
