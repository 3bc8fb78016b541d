/*
 * Decides from a notification's flags which badges and buttons apply to it. The small predicates
 * at the top are combined into the rules of the exported table, which callers look up by name.
 * Results are truthy or falsy values, not strict booleans, so they should be tested and not
 * compared with true. Much of the logic comes in two forms: 'broadcast request' reads the flags of
 * one shift, 'recurring broadcast offer' those of the whole group.
 */
import type { FlaggedNotification as Flagged } from './notification-flags';

/** `readerType`: that of the signed-in user. */
type Rule = (notification: Flagged, readerType?: string) => unknown;

const STILL_WORKING = 'Still Working ?';
const UNLABELLED: readonly string[] = ['job completed', 'broadcast request', 'confirm shift', 'admin'];

const isSingle = (n: Flagged) => n.type === 'broadcast request';
const isGroup = (n: Flagged) => n.type === 'recurring broadcast offer';
const isGroupOffer = (n: Flagged) => isGroup(n) || n.type === 'recurring shift offer';
const hasCreator = (n: Flagged) => n.creator && n.user && n.job;
const isAboutBusiness = (n: Flagged) => n.job && n.user && n.user.type !== 'staffer';
const isCompleted = (n: Flagged) => n.type === 'job completed';
const canRate = (n: Flagged) => isCompleted(n) && n.jobActive && !n.isRated;
/**
 * Any type other than the two broadcast ones gives false here, whatever its flags say; isHired and
 * stateOf work the same way.
 */
const isFilled = (n: Flagged) => (isSingle(n) && n.quotaFilled) || (isGroup(n) && n.isRecurringIsQuotaFilled);
const isHired = (n: Flagged) => (isSingle(n) && n.stafferHired) || (isGroup(n) && n.isRecurringIsStafferHired);
const stateOf = (n: Flagged) => (isSingle(n) && n.jobState) || (isGroup(n) && n.recurringJobState);
/**
 * Looks at neither the type nor whether the shift is filled, while the group form below does ask
 * that the group isn't filled.
 */
const isWaiting = (n: Flagged) => n.isAlreadyApplied && !n.isRejected && !n.stafferHired;
const isWaitingForGroup = (n: Flagged) =>
  n.isRecurringAlreadyApplied && !n.isRecurringRejected && !n.isRecurringIsStafferHired && !n.isRecurringIsQuotaFilled;
const mayShowCredentials = (n: Flagged) => n.key === 'shift_hire_accepted' && n.type === 'job Accepted';
const hasResponded = (n: Flagged) => isOpenResponse(n, n.quotaFilled && n.user?.type !== 'staffer');

/** A worker's answer to a broadcast, unless it is too late to act on it. */
export function isOpenResponse(n: Flagged, isTooLate: unknown): boolean {
  // The body's text decides. Only a 'broadcast request' can also be too late or lack its user or
  // job; for other types isTooLate has no effect.
  return (n.body ?? '').includes('is responded by') && !(isSingle(n) && (!n.user || !n.job || isTooLate));
}

export function hasTypeLabel(n: Flagged): boolean {
  // The text tested is shorter than in isOpenResponse, so whatever counts as a response there has
  // no type label here.
  return Boolean(n.stafferConfirmedShift) && !UNLABELLED.includes(n.type) && !(n.body ?? '').includes('responded by');
}

/** Which statuses, blocks and buttons a notification has. */
export const badgeRules = {
  showNotificationTypeBadge: (n) => hasTypeLabel(n) && n.type !== 'confirm hours' && n.body !== STILL_WORKING,
  showJobCompletedBadge: (n) => n.stafferHired && n.jobState === 'complete',
  showFileDisputeBadge: (n) => isCompleted(n) && isAboutBusiness(n) && n.filedDispute,
  // A filled shift counts as lost only if the worker isn't hired; a hired one gets the next rule's
  // badge until the work is complete.
  showShiftFilledBadge: (n) => hasCreator(n) && isFilled(n) && !isHired(n),
  showHiredBadge: (n) => hasCreator(n) && isHired(n) && stateOf(n) !== 'complete',
  showRejectedBadge: (n) => hasCreator(n) && stateOf(n) === 'rejected',
  showAwaitingResponseBadge: (n) =>
    hasCreator(n) && ((isSingle(n) && isWaiting(n)) || (isGroup(n) && isWaitingForGroup(n))),
  showStafferHiredBadge: (n) => isAboutBusiness(n) && isFilled(n) && isHired(n),
  showStafferIgnoredBadge: (n) => isAboutBusiness(n) && isFilled(n) && !isHired(n),
  showRatingBadge: hasResponded,
  showIsABroadcastRequestBadge: (n) => n.job?.isABroadcastRequest.isTrue,
  // Being hired keeps this true even when the quota is filled.
  showApplyButton: (n) => n.job?.isABroadcastRequest.isTrue && (n.stafferHired || !n.quotaFilled),
  showVerifiedHoursBadge: (n) => n.type === 'confirm hours' && n.hoursUnConfimred,
  showTrackerWorkingBadge: (n) => n.trackerIsStillWorking && n.body === STILL_WORKING,
  showAlreadyAppliedBadge: isWaiting,
  showAlreadyHiredBadge: hasResponded,
  showViewCertificatesBadge: mayShowCredentials,
  showAvailableShiftsBadge: (n) => isSingle(n) && hasCreator(n) && !n.stafferHired && n.quotaFilled,
  showlogFileDisputeBadge: (n) => isCompleted(n) && isAboutBusiness(n) && !n.filedDispute && n.isDisputeButtonCondition,
  showLogRatingBadge: (n) => canRate(n) && isAboutBusiness(n),
  recurringJobOffer: (n) => isGroupOffer(n) && n.isRecurringIsAJobOffer,
  showApplyRecurringButton: (n) => isGroup(n) && (n.isRecurringIsStafferHired || !n.isRecurringIsQuotaFilled),
  showAlreadyAppliedOnRecurring: (n) => isGroupOffer(n) && isWaitingForGroup(n),
  // The reader's own type decides about lateness here, whereas hasResponded goes by the type of
  // the notification's user.
  recurringJobCheck: (n, readerType?) => isOpenResponse(n, n.isRecurringIsQuotaFilled && readerType !== 'staffer'),
  canViewCertificates: mayShowCredentials,
  isRecurringBroadcast: (n) => isGroup(n) && hasCreator(n),
  // Doesn't check the type, so callers have to make sure that the notification is about a group.
  seeAvailableShifts: (n) => !n.isRecurringIsStafferHired && n.isRecurringIsQuotaFilled,
  jobCompletedForEmployer: (n, readerType?) => isCompleted(n) && n.user && n.job && readerType !== 'staffer',
  canRateShift: canRate,
} satisfies Record<string, Rule>;
