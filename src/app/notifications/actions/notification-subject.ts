/*
 * Holds what the answer handlers share: the bundle of a pressed button's circumstances, and
 * helpers that derive data from a notification. `offerOf` builds one shift that speaks for a whole
 * group, and `withRecipientStatus` builds a notification with one worker's status changed, which
 * suits `NotificationScreen.change`. The helpers return new objects and leave their arguments as
 * they were.
 */
import type { Notification } from '@app/records/notification';
import type { RecipientStatus, Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { workerId } from '@app/shifts/rules/worker-shifts';
import type { FlaggedNotification } from '../notification-flags';
import type { NotificationScreen } from './notification-screen';

/** A pressed button's circumstances. */
export interface Occasion {
  notification: FlaggedNotification;
  job: Shift;
  reader: UserRecord;
  screen: NotificationScreen;
}

/** The id of the group, or of the single shift. */
export const subjectId = ({ groupJobId, job }: Notification): string => groupJobId?._id ?? job?._id ?? '';

/** The shift as it stands for its whole group, where the notification is about one. */
export function offerOf({ notification: { groupJobId: group }, job }: Occasion): Shift {
  if (!group) return job;
  // A null template id becomes undefined here, while the other group fields are kept.
  const groupShift = { ...group, recurrentShiftTemplateId: group.recurrentShiftTemplateId ?? undefined };
  const recurringShift = { ...job.recurringShift, isTrue: true, groupJobId: group._id, groupShift };
  return { ...job, jobs: group.jobs, recurringShift };
}

/**
 * Changes the single shift and each shift of the group alike, so both views of the notification
 * agree. Entries of other workers are passed on as the same objects.
 */
export function withRecipientStatus(notification: Notification, worker: string, status: RecipientStatus): Notification {
  const changed = (shift: Shift): Shift => ({
    ...shift,
    isABroadcastRequest: {
      ...shift.isABroadcastRequest,
      broadcastedTo: shift.isABroadcastRequest.broadcastedTo.map((entry) =>
        workerId(entry) === worker ? { ...entry, status } : entry,
      ),
    },
  });
  const { job, groupJobId: group } = notification;
  return {
    ...notification,
    job: job && changed(job),
    groupJobId: group && { ...group, jobs: group.jobs?.map(changed) },
  };
}
