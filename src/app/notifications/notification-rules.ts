import type { UserRecord } from '@app/records/users/user-record';
import type { BroadcastRecipient, ShiftAssignment } from '@app/records/shifts/shift';
import { assignmentOf, workerId } from '@app/shifts/rules/worker-shifts';
import { getProfilePic } from '@app/records/users/profile-picture';
import { hasNoVacancy } from '@app/records/shifts/shift-lists';
import { getUserName } from '@app/core/text/texts';
import type { Notification } from '@app/records/notification';

/** Questions about a notification's shift. Whatever is missing answers them with no. */

type User = Pick<UserRecord, '_id'> | null | undefined;
type Viewer = Pick<UserRecord, 'type'> | null | undefined;

type About = Pick<Notification, 'job'>;

export const ownAssignment = ({ job }: About, user: User): ShiftAssignment | undefined =>
  user ? assignmentOf(job?.staffersAndShifts, user._id) : undefined;

export const ownRecipient = ({ job }: About, user: User): BroadcastRecipient | undefined =>
  user ? job?.isABroadcastRequest.broadcastedTo.find((entry) => workerId(entry) === user._id) : undefined;

/** Whether the card offers "See details". */
export function showPopup({ key, body }: Notification): boolean {
  return key !== 'signupawaiting' && !(body ?? '').includes('approved');
}

/** True for all news that asks for no confirmation. */
export function isNotifiedShiftConfirmed(notification: Notification, viewer: User): boolean {
  const { type, job, user } = notification;
  if (type !== 'confirm shift' || !job || !user) return true;
  if (user.type !== 'staffer') return user.type === 'employer';
  const own = ownAssignment(notification, viewer);
  return own?.state === 'accepted' && Boolean(own.isConfirmedShift);
}

export function isQuotaFilled({ job }: Notification): boolean | undefined {
  return job && hasNoVacancy(job);
}

export function isStafferHired(notification: Notification, user: User): boolean {
  return ownAssignment(notification, user) !== undefined;
}

/** Of a group, every shift. */
export function isCancelled({ job, groupJobId: group }: Notification): boolean {
  const shifts = group?.jobs?.length ? group.jobs : [job];
  return shifts.every((shift) => shift?.isDeleted);
}

export function isJobRejected(notification: Notification, user: User): boolean {
  return ownRecipient(notification, user)?.status === 'rejected';
}

/** How far the worker that the notification is about has come with the shift. */
export function getJobState(notification: Notification): string {
  const { job, user } = notification;
  const state = job?.isABroadcastRequest.isTrue
    ? ownRecipient(notification, user)?.status
    : ownAssignment(notification, user)?.state;
  return state ?? 'offer';
}

export function hasFiledDispute(notification: Notification): boolean {
  return Boolean(ownAssignment(notification, notification.user)?.dispute);
}

export function isRated(notification: Notification): boolean {
  return Boolean(ownAssignment(notification, notification.user)?.comments?.staffer?.rating);
}

export function isJobActive(notification: Notification): boolean | undefined {
  return notification.user && Boolean(ownAssignment(notification, notification.user)?.active);
}

/** The worker accepted the shift and is yet to confirm it. */
export function isJobAccpted(notification: Notification, viewer: User): boolean {
  const own = ownAssignment(notification, viewer);
  const isToConfirm = notification.type === 'confirm shift' && Boolean(notification.user);
  return isToConfirm && own?.state === 'accepted' && !own.isConfirmedShift;
}

/** The clock runs, and the worker hasn't said yet that they are still at work. */
export function findTrackerIsStillWorking(notification: Notification, viewer: User): boolean {
  const tracker = ownAssignment(notification, viewer)?.tracker;
  return Boolean(tracker) && tracker?.state !== 'stopped' && !tracker?.stillWorking;
}

export function isHoursUnConfimred(notification: Notification, viewer: User): boolean {
  const tracker = ownAssignment(notification, viewer)?.tracker;
  return notification.type === 'confirm hours' && Boolean(tracker) && !tracker?.hasLoggedHoursConfirm;
}

/** Workers hear from businesses, businesses from workers. */
const senderBusiness = ({ job }: Notification, viewer: Viewer) =>
  viewer?.type === 'staffer' && job?.entity.creator ? job.entity : undefined;

export function getName(notification: Notification, viewer: Viewer): string | undefined {
  if (notification.type === 'admin') return 'Team Rostly';
  if (!viewer) return undefined;
  const { user } = notification;
  return senderBusiness(notification, viewer)?.name ?? (user && getUserName(user));
}

export function getSenderProfilePic(notification: Notification, viewer: Viewer): string {
  if (notification.type === 'admin') return getProfilePic(null);
  const business = senderBusiness(notification, viewer);
  return getProfilePic(business ? business.creator?.profileUrl : notification.user?.profileUrl);
}
