/*
 * Turns a flagged notification into the statuses to show and the buttons to offer, once for the
 * detail popup and once for a business's card. Both first settle the cancelled case, then work out
 * named conditions from the badge rules, and pass them as rows of condition and result to two
 * shared helpers. Rows with a falsy condition drop out and the rest keep their order, so the order
 * of the rows is the order of the result.
 */
import type { UserRecord } from '@app/records/users/user-record';
import { badgeRules as is, hasTypeLabel, isOpenResponse } from './notification-badge-rules';
import type { FlaggedNotification as Flagged } from './notification-flags';
import { isCancelled, isJobRejected } from './notification-rules';

type Reader = Pick<UserRecord, '_id' | 'type' | 'profile_approved'>;

export interface Status {
  /** A key of the section NOTIFICATIONS. */
  text: string;
  tone?: 'success' | 'warning' | 'danger' | 'new';
  icon?: string;
  /**
   * Kept apart from the text, since that is a translation key and an added mark would make it
   * another key.
   */
  suffix?: string;
}

interface Button {
  /** A key of the language files, or a fixed text. */
  label: string;
  look?: 'dark' | 'outline';
}

const named = (key: string, look?: Button['look']): Button => ({ label: `NOTIFICATIONS.${key}`, look });

const BUTTONS = {
  acceptHireRequest: named('Confirm'),
  recurringAcceptJob: named('Confirm'),
  rejectJob: named('Cancel Shift', 'dark'),
  recurringRejectJob: named('Cancel Shift', 'dark'),
  respondTobroadcastRequest: named('Apply'),
  recurringRespondToBroadcastRequest: named('Apply'),
  rejectStaffer: named('Reject', 'dark'),
  recurringRejectBroadcastRequest: named('Reject', 'dark'),
  unApplyFromShift: named('Unapply', 'dark'),
  recurringUnApplyFromShift: named('Unapply', 'dark'),
  hireStafferForJob: named('Hire'),
  recurringHireStaffer: named('Hire'),
  confirmShift: named('Confirm'),
  verifyHours: named('Verify Hours'),
  stillWorkingStaffer: named('Yes'),
  stopTrackerNow: named('No', 'dark'),
  seeAvailableShifts: named('See available shift(s)'),
  viewStafferCertificates: named('View Credentials'),
  viewProfile: named('View Profile', 'outline'),
  fileDispute: named('File Dispute', 'dark'),
  rateStaffer: named('Rate'),
};

/**
 * Derived from the table, so a row naming an action without a button there doesn't compile.
 */
export type NotificationAction = keyof typeof BUTTONS;
export type Choice = Button & { action: NotificationAction };

/** What a notification says of its state, and what can be done about it. */
export interface Choices {
  statuses: Status[];
  buttons: Choice[];
  showRating: boolean;
}

/**
 * `otherwise` replaces only the parts of the button it names; the action always stays that of the
 * row.
 */
type Row = [when: unknown, action: NotificationAction, otherwise?: Partial<Button>];

const DECLINE = named('Pass Shift', 'dark');
/**
 * statusesOf compares this by identity, so callers must pass this very object and not a copy.
 */
const HIRED: Status = { text: 'Hired', suffix: '!', tone: 'success', icon: 'fa-check' };
const IGNORED: Status = { text: 'Ignored', suffix: '!' };
/**
 * The same object is returned for every cancelled notification, so its arrays must not be changed
 * by whoever receives them.
 */
const CANCELLED: Choices = {
  statuses: [{ text: 'Shift cancelled', tone: 'danger', icon: 'fa-times' }],
  showRating: false,
  buttons: [],
};

/** Rows overlap: a button shows once. */
function buttonsOf(rows: Row[]): Choice[] {
  // Repeats are found by the final label, not by the action, and the first row wins. In the popup,
  // an applicant for a group can match both 'recurringHireStaffer' and 'hireStafferForJob', both
  // labelled Hire; the group's row comes earlier, so its action is kept. Moving rows can therefore
  // change what a button does, and two actions that must both show need different labels.
  return rows
    .filter(([when]) => when)
    .map(([, action, otherwise]) => ({ ...BUTTONS[action], ...otherwise, action }))
    .filter(({ label }, index, all) => all.findIndex((other) => other.label === label) === index);
}

function statusesOf(n: Flagged, shown: { type: unknown; dispute: unknown; filled?: Status; rejectedSuffix?: string }) {
  // Unlike buttons, statuses aren't checked for repeats. That is why the hired row steps back when
  // `filled` already brings the same status.
  const rows: [when: unknown, status: Status | undefined][] = [
    [shown.type, { text: n.type, tone: 'new' }],
    [is.showJobCompletedBadge(n), { text: 'Job Completed', tone: 'success', icon: 'fa-check' }],
    [shown.dispute, { text: 'Dispute Filed', tone: 'warning', icon: 'fa-exclamation-triangle' }],
    [is.showShiftFilledBadge(n), { text: 'Shift filled' }],
    [is.showHiredBadge(n) && shown.filled !== HIRED, HIRED],
    [is.showRejectedBadge(n), { text: 'Rejected', suffix: shown.rejectedSuffix, tone: 'danger', icon: 'fa-times' }],
    [is.showAwaitingResponseBadge(n), { text: 'Awaiting Response', tone: 'warning', icon: 'fa-clock' }],
    [shown.filled, shown.filled],
    [shown.filled, { text: 'All Vacancies Filled' }],
  ];
  // An empty array drops the row, which also takes the undefined statuses out of the type.
  return rows.flatMap(([when, status]) => (when && status ? [status] : []));
}

/** The detail popup. `mayApplyForGroup`: the worker has had the training that the group asks for, and hasn't applied. */
export function popupChoices(n: Flagged, reader: Reader, mayApplyForGroup: boolean): Choices {
  // Comes first, because the conditions below would still find buttons for a shift that no longer
  // takes place.
  if (isCancelled(n)) return CANCELLED;
  const group = n.groupJobId;
  // Only the label depends on the approval; the action behind it is the same.
  const apply = { label: reader.profile_approved ? 'Apply' : 'Request Shift' };
  const direct = n.jobOffer && !is.showIsABroadcastRequestBadge(n);
  const broadcast = n.jobOffer && is.showApplyButton(n);
  // recurringJobOffer accepts both group types. This line narrows it to the direct one and
  // showApplyRecurringButton on the next to the broadcast, so the two can't both hold.
  const directGroup = is.recurringJobOffer(n) && n.type === 'recurring shift offer';
  const broadcastGroup = is.recurringJobOffer(n) && is.showApplyRecurringButton(n);
  const groupApplicant = group && is.recurringJobCheck(n, reader.type) && n.isIntrestedStaffer;
  // Can hold together with groupApplicant, in which case the shared labels let only the group's
  // actions through.
  const applicant = is.showAlreadyHiredBadge(n) && n.isIntrestedStaffer;
  const completedGroup = group && is.jobCompletedForEmployer(n, reader.type);
  // Both rules need a user who isn't a staffer; with a staffer as the notification's user this
  // stays undefined and the two filled statuses are left out.
  const filled = is.showStafferHiredBadge(n) ? HIRED : is.showStafferIgnoredBadge(n) ? IGNORED : undefined;
  // When mayApplyForGroup is false, a group broadcast keeps its button to pass and loses only the
  // one to apply. Dispute and rating have two rows each, one for groups and one for the general
  // rule, and show once if both match.
  return {
    statuses: statusesOf(n, {
      type: is.showNotificationTypeBadge(n),
      dispute: is.showFileDisputeBadge(n),
      filled,
      rejectedSuffix: '!',
    }),
    showRating: is.showRatingBadge(n),
    buttons: buttonsOf([
      [direct, 'rejectJob'],
      [direct, 'acceptHireRequest'],
      [broadcast, 'rejectStaffer', DECLINE],
      [broadcast, 'respondTobroadcastRequest', apply],
      [directGroup, 'recurringRejectJob'],
      [directGroup, 'recurringAcceptJob'],
      [broadcastGroup, 'recurringRejectBroadcastRequest', DECLINE],
      [broadcastGroup && mayApplyForGroup, 'recurringRespondToBroadcastRequest', apply],
      [is.showAlreadyAppliedOnRecurring(n), 'recurringUnApplyFromShift'],
      [n.jobAccpted, n.job?.recurringShift.isTrue ? 'recurringRejectJob' : 'rejectJob', { label: 'Decline Shift' }],
      [n.jobAccpted, 'confirmShift'],
      [is.showVerifiedHoursBadge(n), 'verifyHours'],
      [groupApplicant, 'recurringHireStaffer'],
      [groupApplicant, 'recurringRejectBroadcastRequest'],
      [is.isRecurringBroadcast(n) && is.seeAvailableShifts(n), 'seeAvailableShifts'],
      [completedGroup && !n.filedDispute, 'fileDispute'],
      [completedGroup && is.canRateShift(n), 'rateStaffer'],
      [is.showTrackerWorkingBadge(n), 'stillWorkingStaffer'],
      [is.showTrackerWorkingBadge(n), 'stopTrackerNow'],
      [is.showAlreadyAppliedBadge(n), 'unApplyFromShift'],
      [applicant, 'hireStafferForJob'],
      [applicant, 'rejectStaffer'],
      [group ? is.seeAvailableShifts(n) : is.showAvailableShiftsBadge(n), 'seeAvailableShifts'],
      [is.showlogFileDisputeBadge(n), 'fileDispute'],
      [is.showLogRatingBadge(n), 'rateStaffer'],
    ]),
  };
}

/** A business's card, about a single shift or a group. */
export function businessChoices(n: Flagged, reader: Reader): Choices {
  if (isCancelled(n)) return CANCELLED;
  const group = n.groupJobId;
  // A group is judged by its own flags; the fields of the single shift would speak only for the
  // job that the notification carries.
  const isFull = group ? n.isRecurringIsQuotaFilled : n.quotaFilled;
  const isHired = group ? n.isRecurringIsStafferHired : n.stafferHired;
  const direct = n.jobOffer && !is.showIsABroadcastRequestBadge(n);
  const broadcast = n.jobOffer && is.showApplyButton(n) && !isJobRejected(n, reader);
  const directGroup = is.recurringJobOffer(n) && n.type === 'recurring shift offer';
  const broadcastGroup = is.recurringJobOffer(n) && is.showApplyRecurringButton(n);
  // For a 'broadcast request', being full ends the response. If another worker took the only
  // vacancy, responded is false and all its buttons go, while isFilled below holds and isHired
  // doesn't, which gives 'Ignored' and 'All Vacancies Filled'.
  const responded = isOpenResponse(n, isFull);
  // Narrower than responded: a worker who is already hired on a shift with room left keeps the
  // profile and credentials buttons, without those to hire or reject.
  const applicant = responded && n.isIntrestedStaffer;
  const completed = is.jobCompletedForEmployer(n, reader.type);
  // Asks nothing about the user's type, unlike showStafferHiredBadge, so it also holds when the
  // user is the worker who answered.
  const isFilled = n.type === 'broadcast request' && n.user && n.job && isFull;
  // A group's dispute button skips isDisputeButtonCondition, which a single shift has to meet. A
  // group's type label likewise uses the plain hasTypeLabel, without the exceptions for 'confirm
  // hours' and the body 'Still Working ?'.
  return {
    statuses: statusesOf(n, {
      type: group ? hasTypeLabel(n) : is.showNotificationTypeBadge(n),
      dispute: completed && n.filedDispute,
      filled: isFilled ? (isHired ? HIRED : IGNORED) : undefined,
    }),
    showRating: responded,
    buttons: buttonsOf([
      [direct, 'acceptHireRequest'],
      [direct, 'rejectJob'],
      [directGroup, 'recurringAcceptJob'],
      [directGroup, 'recurringRejectJob'],
      [broadcast, 'respondTobroadcastRequest'],
      [broadcast, 'rejectStaffer', DECLINE],
      [broadcastGroup, 'recurringRespondToBroadcastRequest'],
      [broadcastGroup, 'recurringRejectBroadcastRequest', DECLINE],
      [n.type === 'recurring broadcast offer' && is.showAlreadyAppliedOnRecurring(n), 'recurringUnApplyFromShift'],
      [n.jobAccpted, 'confirmShift'],
      [is.showVerifiedHoursBadge(n), 'verifyHours'],
      [is.showTrackerWorkingBadge(n), 'stillWorkingStaffer'],
      [is.showTrackerWorkingBadge(n), 'stopTrackerNow'],
      [is.showAlreadyAppliedBadge(n), 'unApplyFromShift'],
      [applicant, group ? 'recurringHireStaffer' : 'hireStafferForJob'],
      [responded && n.stafferHired, 'viewStafferCertificates'],
      [responded, 'viewProfile'],
      [applicant, group ? 'recurringRejectBroadcastRequest' : 'rejectStaffer'],
      [is.showViewCertificatesBadge(n), 'viewStafferCertificates'],
      [is.showShiftFilledBadge(n), 'seeAvailableShifts'],
      [completed && !n.filedDispute && (group || n.isDisputeButtonCondition), 'fileDispute'],
      [completed && is.canRateShift(n), 'rateStaffer', group ? {} : { look: 'outline' }],
    ]),
  };
}
