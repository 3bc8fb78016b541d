/*
 * Runs notifications through withFlags and then through the popup's or the card's choices, and
 * compares the statuses and buttons that come out. Small builders make the shifts and
 * notifications, so each table row states only what sets its case apart. The last test checks the
 * hourly figures that withFlags picks for each side. Flags are computed for real and not faked, so
 * a change in the flags or the badge rules can also fail these rows.
 */
import { describe, expect, it } from 'vitest';
import type { Notification } from '@app/records/notification';
import type { RecipientStatus, Shift, ShiftAssignment } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { type Choices, businessChoices, popupChoices } from './notification-choices';
import { withFlags } from './notification-flags';
import { shiftOf } from '@testing/shifts';

/**
 * Passed to withFlags and used for the shift times, so the results don't depend on the day the
 * tests run.
 */
const NOW = 1_800_000_000;
const sam = { _id: 'sam', type: 'staffer', firstName: 'Sam', lastName: 'Rivers', profile_approved: true } as UserRecord;
const bella = { _id: 'bella', type: 'employer' } as UserRecord;

/** A broadcast for one worker, with Sam's status on it; a direct hire without a status. */
function shift(status?: RecipientStatus, entry?: Partial<ShiftAssignment>, more?: Partial<Shift>): Shift {
  // shift('hired', {}) gives a broadcast that lists Sam as hired and interested, plus an accepted,
  // active assignment: an empty entry still counts. shift(undefined, { state: 'offer' }) gives no
  // broadcast and an assignment in state 'offer'. What is in `more` comes last and replaces the
  // defaults, such as the end a minute before NOW.
  return shiftOf<object>({
    shiftEndTime: NOW - 60,
    isABroadcastRequest: {
      isTrue: Boolean(status),
      vacancies: 1,
      broadcastedTo: status ? [{ staffer: 'sam', status }] : [],
      interestedStaffers: status && status !== 'pending' ? ['sam'] : [],
    },
    staffersAndShifts: entry ? [{ staffer: 'sam', state: 'accepted', active: true, ...entry }] : [],
    ...more,
  });
}
/**
 * `more` is spread last, so a case can replace the body or take the user away by passing
 * undefined.
 */
const news = (type: string, job?: Shift, more?: Partial<Notification>) =>
  ({ _id: 'n', type, body: 'News', user: sam, job, ...more }) as Notification;
/**
 * The first shift doubles as the notification's own job, so rules that look only at the job see
 * that one. An empty `jobs` would leave it undefined.
 */
const ofGroup = (type: string, jobs: Shift[], more?: Partial<Notification>) =>
  news(type, jobs[0], { groupJobId: { _id: 'g', jobs }, ...more });

/**
 * The badge rules for filled, hired, rejected and awaiting need a creator; without this those
 * statuses would be missing.
 */
const offer = { creator: 'bella' };
/**
 * Contains 'is responded by', the words by which the rules know an answer; they also suppress the
 * type label.
 */
const response = { body: 'Your shift is responded by Sam' };
/**
 * Its staffer replaces 'sam' in the assignment, so the single vacancy goes to somebody else.
 */
const taken = { staffer: 'ada', isConfirmedShift: true };
const confirmed = { isConfirmedShift: true };
const gone = { isDeleted: true };
const tracker = { start: 1, breaks: [], state: 'played' as const };
const [B, RB] = ['broadcast request', 'recurring broadcast offer'];

/**
 * Joins in order, so a row fails on a wrong sequence or a repeated button as well as on a missing
 * one. Labels, tones and icons aren't compared; an empty string means none.
 */
const shown = ({ statuses, buttons }: Choices) => [
  statuses.map(({ text }) => text).join(', '),
  buttons.map(({ action }) => action).join(' '),
];

describe("a worker's popup", () => {
  // Each row holds the case's name, the notification, the expected statuses and the expected
  // actions. In the group applied for in part, one interested shift among two is enough to replace
  // the apply and reject buttons with the one to withdraw.
  it.each<[string, Notification, string, string]>([
    ['an open broadcast', news(B, shift('pending'), offer), '', 'rejectStaffer respondTobroadcastRequest'],
    ['an application', news(B, shift('interested'), offer), 'Awaiting Response', 'unApplyFromShift'],
    ['a hire', news(B, shift('hired', {}), offer), 'Hired', ''],
    ['a rejection', news(B, shift('rejected'), offer), 'Rejected', ''],
    ['a shift filled by another', news(B, shift('interested', taken), offer), 'Shift filled', 'seeAvailableShifts'],
    [
      'a direct offer',
      news('shift request', shift(undefined, { state: 'offer' })),
      'shift request',
      'rejectJob acceptHireRequest',
    ],
    ['a shift to confirm', news('confirm shift', shift('hired', {})), '', 'rejectJob confirmShift'],
    ['a confirmed shift', news('confirm shift', shift('hired', confirmed)), '', ''],
    ['hours', news('confirm hours', shift('hired', { tracker })), '', 'verifyHours'],
    [
      'a running clock',
      news('job started', shift('hired', { tracker }), { body: 'Still Working ?' }),
      '',
      'stillWorkingStaffer stopTrackerNow',
    ],
    [
      'an open group',
      ofGroup(RB, [shift('pending')], offer),
      RB,
      'recurringRejectBroadcastRequest recurringRespondToBroadcastRequest',
    ],
    [
      'a group applied for in part',
      ofGroup(RB, [shift('pending'), shift('interested')], offer),
      `${RB}, Awaiting Response`,
      'recurringUnApplyFromShift',
    ],
    [
      'a group with one full shift',
      ofGroup(RB, [shift('pending'), shift('pending', taken)], offer),
      `${RB}, Shift filled`,
      'seeAvailableShifts',
    ],
    [
      'a direct offer of a group',
      ofGroup('recurring shift offer', [shift(undefined, { state: 'offer' })]),
      'recurring shift offer',
      'recurringRejectJob recurringAcceptJob',
    ],
    [
      "a group's applicant",
      ofGroup(B, [shift('interested')], response),
      '',
      'recurringHireStaffer recurringRejectBroadcastRequest',
    ],
    ['a cancelled offer', news('shift request', shift(undefined, { state: 'offer' }, gone)), 'Shift cancelled', ''],
    [
      'a group with one cancelled shift',
      ofGroup(RB, [shift('pending', undefined, gone), shift('pending')], offer),
      RB,
      'recurringRejectBroadcastRequest recurringRespondToBroadcastRequest',
    ],
    ['a cancelled group', ofGroup(RB, [shift('pending', undefined, gone)], offer), 'Shift cancelled', ''],
    ['an unknown type about nothing', news('gift', undefined, { user: undefined, body: undefined }), 'gift', ''],
    ['a group without shifts', news(RB, undefined, { groupJobId: { _id: 'g' } }), RB, ''],
  ])('shows %s', (_case, notification, statuses, buttons) => {
    // Modules run in strict mode, so a write to a field of the frozen notification would throw:
    // withFlags has to leave its input alone. The freeze is shallow and doesn't cover the job. The
    // final true stands for mayApplyForGroup, without which the open group would lose its apply
    // button.
    expect(shown(popupChoices(withFlags(Object.freeze(notification), sam, NOW), sam, true))).toEqual([
      statuses,
      buttons,
    ]);
  });
});

describe("a business's card", () => {
  // The end lies 200 hours, or 720,000 seconds, before NOW. For a single shift this takes the
  // dispute button away; for a group the button stays, because businessChoices doesn't ask for
  // isDisputeButtonCondition there.
  const long = { shiftEndTime: NOW - 200 * 3600 };
  const done = { state: 'complete' } as const;
  it.each<[string, Notification, string, string]>([
    ['an applicant', news(B, shift('interested'), response), '', 'hireStafferForJob viewProfile rejectStaffer'],
    [
      'an applicant for a cancelled shift',
      news(B, shift('interested', undefined, gone), response),
      'Shift cancelled',
      '',
    ],
    ['a hired applicant', news(B, shift('hired', {}), response), '', 'viewStafferCertificates viewProfile'],
    ['who filled the shift', news(B, shift('hired', confirmed), response), 'Hired, All Vacancies Filled', ''],
    ['who came too late', news(B, shift('interested', taken), response), 'Ignored, All Vacancies Filled', ''],
    ['who filled a group', ofGroup(B, [shift('hired', confirmed)], response), 'Hired, All Vacancies Filled', ''],
    [
      "a group's applicant",
      ofGroup(B, [shift('interested')], response),
      '',
      'recurringHireStaffer viewProfile recurringRejectBroadcastRequest',
    ],
    [
      'an accepted hire',
      news('job Accepted', shift(), { key: 'shift_hire_accepted' }),
      'job Accepted',
      'viewStafferCertificates',
    ],
    ['finished work', news('job completed', shift(undefined, done)), 'Job Completed', 'fileDispute rateStaffer'],
    ['work of long ago', news('job completed', shift(undefined, done, long)), 'Job Completed', 'rateStaffer'],
    [
      "a group's work of long ago",
      ofGroup('job completed', [shift(undefined, done, long)]),
      'Job Completed',
      'fileDispute rateStaffer',
    ],
    [
      'disputed work',
      news('job completed', shift(undefined, { ...done, dispute: {} })),
      'Job Completed, Dispute Filed',
      'rateStaffer',
    ],
    [
      'a worker who has been rated',
      news('job completed', shift(undefined, { state: 'complete', comments: { staffer: { rating: 4 } } })),
      'Job Completed',
      'fileDispute',
    ],
  ])('shows %s', (_case, notification, statuses, buttons) => {
    // Bella reads, but the notification's user is still Sam, a staffer. Rules that need a user who
    // isn't a staffer therefore don't apply, and the filled statuses come from businessChoices
    // itself.
    expect(shown(businessChoices(withFlags(notification, bella, NOW), bella))).toEqual([statuses, buttons]);
  });
});

it('gives each side its own present rate', () => {
  const job = shift('pending', undefined, { rate: 30, stafferRate: 24, initialRate: 20, initialStafferRate: 16 });
  // The order is Sam then Bella for the single shift, then the same for the group: 24 and 30
  // twice. The initial rates of 16 and 20 must not appear.
  const rates = [news(B, job), ofGroup(RB, [job])].flatMap((one) =>
    [sam, bella].map((reader) => withFlags(one, reader, NOW).jobRate),
  );
  expect(rates).toEqual([24, 30, 24, 30]);

  const worked = shift('pending', undefined, { rate: 19 });
  // The group's first shift has rate 19 and its second 30. The offer must show 30 although its own
  // job is the first shift, while completed work keeps the 19 of that job.
  const raised = [RB, 'job completed'].map((type) => ofGroup(type, [worked, job]));
  expect(raised.map((one) => withFlags(one, bella, NOW).jobRate)).toEqual([30, 19]);
});
