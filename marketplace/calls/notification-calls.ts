/*
 * Shows users their notifications and keeps two separate marks on them: isViewed, which drives the
 * count, and isRead, which is set one by one. A stored notification holds ids of a shift, worker
 * or group, and shown looks these up on each reading. Lists select by the recipient's id, and
 * calls for a single notification go through own.
 */
import type { Notification } from '../../src/app/records/notification.ts';
import type { Calls } from './calls.ts';
import type { Market, StoredNotification } from '../store/market.ts';
import { notYours } from '../basics/refusal.ts';
import { noticeGroup, noticeShift } from '../faces/shift-faces.ts';
import { lastKnownShifts } from '../rules/shift-rules.ts';
import { workerForBusiness } from '../faces/user-faces.ts';
import type { StoredUser } from '../store/user-records.ts';

/** The notification with its shift as it is now. */
function shown(market: Market, stored: StoredNotification, reader: StoredUser): Notification {
  const { _id, type, key, body, created, isRead } = stored;
  // Either lookup may come back empty. The spreads below then leave out job, creator or user
  // altogether instead of sending them as undefined.
  const shift = market.shifts.find(stored.shift);
  const worker = market.users.find(stored.worker);
  return {
    _id,
    type,
    key,
    body,
    created,
    read: isRead,
    ...(stored.isOffer && shift ? { creator: shift.creator } : {}),
    ...(worker ? { user: workerForBusiness(worker, market.entities.find(reader.entityId)) } : {}),
    ...(shift ? { job: noticeShift(market, shift, reader) } : {}),
    ...(stored.group ? { groupJobId: noticeGroup(market, stored.group, reader) } : {}),
  };
}

/**
 * The id comes from the path, so the recipient is compared before the notification is shown or
 * marked; another user's ends in notYours.
 */
const own = ({ notifications }: Market, id: string, me: StoredUser): StoredNotification => {
  const notification = notifications.get(id);
  return notification.to === me._id ? notification : notYours();
};

/** When the shift, or the group's last one, ends; undefined for news about no shift. */
function endOf(market: Market, { group, shift }: StoredNotification): number | undefined {
  // The group goes before the single shift. The last element is taken as the latest, so this leans
  // on the order of lastKnownShifts; an empty list gives undefined.
  if (group) return lastKnownShifts(market, group).at(-1)?.shiftEndTime;
  return market.shifts.find(shift)?.shiftEndTime;
}

export function notificationCalls(calls: Calls): void {
  // Newest first by created. The sort is stable, so reversing beforehand decides ties: of two with
  // the same created, the later one in the store's order comes first.
  calls.user('main', 'GET /api/notifications/myNotificationsUpdated/:me', ({ market, me }) => ({
    notifications: market.notifications
      .by('to', me._id)
      .reverse()
      .sort((a, b) => b.created.localeCompare(a.created))
      .map((notification) => shown(market, notification, me)),
  }));

  calls.user('main', 'GET /api/notifications/myNotificationCount/:me', ({ market, me }) => ({
    count: market.notifications.by('to', me._id).filter(({ isViewed }) => !isViewed).length,
  }));

  calls.user('main', 'GET /api/notifications/:notificationId', ({ market, me, path }) =>
    shown(market, own(market, path['notificationId'], me), me),
  );

  calls.user('main', 'PATCH /api/notifications/:notificationId', ({ market, me, path, sent }) => {
    // Just a literal true marks it as read; false, the text "true" or a missing field makes it
    // unread again.
    own(market, path['notificationId'], me).isRead = sent.record()['read'] === true;
  });

  calls.user('main', 'PUT /api/notifications/updateViewStatusForAll', ({ market, me }) => {
    // Brings the count above to zero without touching isRead.
    for (const notification of market.notifications.by('to', me._id)) notification.isViewed = true;
  });

  calls.user('main', 'POST /api/notifications/:me/dismissOldShiftNotifications', ({ market, me }) => {
    for (const notification of market.notifications.by('to', me._id)) {
      const end = endOf(market, notification);
      // An undefined end keeps the notification, be it about no shift or about one that can't be
      // found. One whose shift ends this very second stays too.
      if (end !== undefined && end < market.now()) market.notifications.remove(notification._id);
    }
  });
}
