import type { Seconds } from '@app/core/time/time';
import { checkDisputeButtonCondition } from '@app/core/time/time-checks';
import type { Notification, NotificationDisplayFlags, NotificationType } from '@app/records/notification';
import { rateFor } from '@app/records/shifts/rates';
import type { Shift } from '@app/records/shifts/shift';
import { hasNoVacancy } from '@app/records/shifts/shift-lists';
import type { UserRecord } from '@app/records/users/user-record';
import * as rules from './notification-rules';

export type FlaggedNotification = Notification & NotificationDisplayFlags;

type Reader = Pick<UserRecord, '_id' | 'type' | 'customer'>;

const hasApplied = (job: Shift | undefined, user: Pick<UserRecord, '_id'> | undefined): boolean =>
  Boolean(user && job?.isABroadcastRequest.interestedStaffers.includes(user._id));

/** They name the shift that was worked. */
const NEWS_OF_WORK: readonly NotificationType[] = ['job started', 'job completed', 'confirm hours', 'invoice'];

/** A group's rate is that of its shifts to come: those that are over keep the one at which they were worked. */
function rateOf({ type, job, groupJobId }: Notification, reader: Reader): number | undefined {
  const coming = NEWS_OF_WORK.includes(type) ? undefined : groupJobId?.jobs?.findLast(({ rate }) => rate);
  const paid = coming ?? job;
  return paid && rateFor(reader.type, paid);
}

/** A copy that says how the notification stands for its reader. */
export function withFlags(notification: Notification, reader: Reader, now: Seconds): FlaggedNotification {
  return {
    ...notification,
    notificationName: rules.getName(notification, reader),
    showPopup: rules.showPopup(notification),
    stafferConfirmedShift: rules.isNotifiedShiftConfirmed(notification, reader),
    quotaFilled: rules.isQuotaFilled(notification),
    stafferHired: rules.isStafferHired(notification, notification.user),
    jobState: rules.getJobState(notification),
    filedDispute: rules.hasFiledDispute(notification),
    jobAccpted: rules.isJobAccpted(notification, reader),
    hoursUnConfimred: rules.isHoursUnConfimred(notification, reader),
    trackerIsStillWorking: rules.findTrackerIsStillWorking(notification, reader),
    jobActive: rules.isJobActive(notification),
    isRated: rules.isRated(notification),
    jobRate: rateOf(notification, reader),
    ...(notification.groupJobId ? groupFlags(notification, reader) : shiftFlags(notification, reader, now)),
  };
}

function shiftFlags(notification: Notification, reader: Reader, now: Seconds): NotificationDisplayFlags {
  const { type, creator, job, user } = notification;
  const isBroadcastOffer = type === 'broadcast request' && Boolean(creator);
  const isAlreadyApplied = isBroadcastOffer && Boolean(job?.isABroadcastRequest.isTrue) && hasApplied(job, reader);
  const isPassedOver = Boolean(rules.isQuotaFilled(notification)) && !rules.isStafferHired(notification, reader);
  const isOpen = isBroadcastOffer
    ? !hasApplied(job, user)
    : type === 'shift request' && rules.ownAssignment(notification, user)?.state === 'offer';
  return {
    isAlreadyApplied,
    isRejected: isAlreadyApplied && (rules.isJobRejected(notification, reader) || isPassedOver),
    jobOffer: Boolean(job && user) && isOpen,
    isDisputeButtonCondition: checkDisputeButtonCondition(job, reader, now),
    isIntrestedStaffer: rules.ownRecipient(notification, user)?.status === 'interested',
  };
}

function groupFlags({ type, user, groupJobId }: Notification, reader: Reader): NotificationDisplayFlags {
  const shifts = groupJobId?.jobs ?? [];
  const isWorker = reader.type === 'staffer';
  const isBroadcast = type === 'recurring broadcast offer';
  const statuses = shifts.flatMap((job) => rules.ownRecipient({ job }, user)?.status ?? []);
  const isOpen = isBroadcast
    ? Boolean(user && shifts.length) && !shifts.some((job) => hasApplied(job, user))
    : type === 'recurring shift offer' && shifts.some((job) => rules.ownAssignment({ job }, user)?.state === 'offer');
  return {
    isRecurringIsAJobOffer: isOpen,
    // A business reads of the worker's hire, not of its own.
    isRecurringIsStafferHired: shifts.some((job) => rules.ownAssignment({ job }, isWorker ? reader : user)),
    isRecurringIsQuotaFilled: shifts.some(hasNoVacancy),
    isRecurringRejected: shifts.some((job) => rules.ownRecipient({ job }, reader)?.status === 'rejected'),
    isRecurringAlreadyApplied: shifts.some((job) => hasApplied(job, reader)),
    recurringJobState: (isBroadcast && statuses.at(-1)) || 'offer',
    isIntrestedStaffer: statuses.every((status) => status === 'interested'),
  };
}
