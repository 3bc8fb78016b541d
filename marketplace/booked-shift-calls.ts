/*
 * Answers a worker's calls about booked, past and unconfirmed shifts, and takes confirmations,
 * rejections, health answers and ratings. The lists start from bookings, which pairs a shift with
 * the worker's own assignment, and then narrow by the state of that assignment and by the clock.
 * Confirming and rejecting first turn an id into a matter, either one shift or a whole group, so
 * both kinds share the same steps. Ratings between colleagues are remembered in
 * market.colleagueRatings, which the list of open ratings reads to leave out pairs already done.
 */
import type { CovidAnswers } from '../src/app/shifts/shift.ts';
import type { Calls, UserCall } from './calls.ts';
import { rateBusiness } from './feedback.ts';
import { checkIsMe, leave, matterOfGroup, matterOfShift } from './finding-calls.ts';
import { confirmed } from './hiring-events.ts';
import type { Market } from './market.ts';
import type { Matter } from './matter.ts';
import { need, needNumber, notYours, refuse } from './refusal.ts';
import { answeredShift, upcomingItem } from './shift-faces.ts';
import type { StoredAssignment, StoredShift } from './shift-records.ts';
import { assignmentOf, byStart, comingShifts, isFilled, isHired, isOver, newestFirst } from './shift-rules.ts';
import type { StoredUser } from './user-records.ts';

/** Shifts this near are kept on the device. */
const NEAR = 7 * 86_400;

interface Booking {
  shift: StoredShift;
  entry: StoredAssignment;
}

/**
 * Pairs the worker's shifts with the worker's own entry, ordered by byStart. Rejected entries are
 * dropped here, so the lists built on this need no test for them.
 */
const bookings = (market: Market, worker: StoredUser): Booking[] =>
  market.shifts
    .by('worker', worker._id)
    .sort(byStart)
    .flatMap((shift) => {
      const entry = assignmentOf(shift, worker._id);
      return entry && entry.state !== 'rejected' ? [{ shift, entry }] : [];
    });

/**
 * Started, and the tracker has no end yet; a missing tracker counts as still running.
 */
const isRunning = ({ entry }: Booking): boolean => entry.isShiftStarted && !entry.tracker?.end;

/**
 * A shift whose time is over stays upcoming while the worker is still clocked in, so it does not
 * slip into the past shifts before the end is recorded. The state complete takes it out in either
 * case.
 */
const isUpcoming = (booking: Booking, now: number): boolean =>
  booking.entry.state !== 'complete' && (!isOver(booking.shift, now) || isRunning(booking));

/**
 * Confirms what is still open for the worker in one shift or a group. With five shifts of which
 * two are over and one is confirmed already, three pass the first filter and two are handed to
 * confirmed().
 */
function confirm(market: Market, matter: Matter, worker: StoredUser): void {
  const now = market.now();
  const shifts = matter.shifts.filter((shift) => {
    const state = assignmentOf(shift, worker._id)?.state;
    return (state === 'offer' || state === 'accepted') && !shift.isDeleted && !isOver(shift, now);
  });
  // Refused only when no shift is left; a group with some shifts over or deleted goes on with the
  // rest.
  if (!shifts.length) refuse(409, 'Sorry, this shift is no longer available');
  const open = shifts.filter((shift) => !assignmentOf(shift, worker._id)?.isConfirmedShift);
  // What remains is confirmed already, so a repeated request ends quietly instead of being
  // refused.
  if (!open.length) return;
  // One filled shift refuses the whole request. This and the background check come before
  // confirmed(), so a refusal leaves no part of the group confirmed.
  if (open.some(isFilled)) refuse(409, 'VACANCIES_FULL');
  const { rcmpVerification, byPassRCMPVerification } = worker;
  // A verified check, an invitation that was sent or a bypass is enough. It matters only if an
  // open shift asks for the check.
  const isChecked = rcmpVerification?.verified || rcmpVerification?.invitationSent || byPassRCMPVerification;
  if (!isChecked && open.some(({ vunerableCheckRequired }) => vunerableCheckRequired)) {
    refuse(409, 'This shift requires a valid background check');
  }
  // The matter is copied with the open shifts alone, so those confirmed earlier are not confirmed
  // a second time.
  confirmed(market, { ...matter, shifts: open }, worker);
}

/** A worker's booked and past shifts. */
export function bookedShiftCalls(calls: Calls): void {
  calls.worker('main', 'GET /api/jobs/findUpcomingShiftsForLimitedDays/:userId/:province', ({ market, me, query }) => {
    const now = market.now();
    const all = bookings(market, me).filter((booking) => isUpcoming(booking, now));
    const standing = all.filter(({ shift }) => !shift.isDeleted);
    // A start exactly seven days (604,800 seconds) from now is not near: three days ahead belongs
    // to the stored shifts, eight days ahead to the later ones.
    const isNear = ({ shift }: Booking) => shift.shiftStartTime < now + NEAR;
    const later = standing.filter((booking) => !isNear(booking));
    // The device asks for the near shifts with storeShifts and gets the later ones without it.
    // futureCount tells the number of later ones in both cases.
    const found = query.flag('storeShifts') ? standing.filter(isNear) : later;
    // Deleted shifts come regardless of how near they are, after the standing ones.
    const gone = query.flag('withDeleted') ? all.filter(({ shift }) => shift.isDeleted) : [];
    return {
      jobs: [...found, ...gone].map(({ shift }) => upcomingItem(market, shift, me)),
      futureCount: later.length,
    };
  });

  calls.worker('main', 'GET /api/jobs/findPreviousShifts/:userId/:province', ({ market, me }) => {
    // The counterpart of the upcoming list: hired, not deleted and no longer upcoming. A shift
    // that is still running is therefore missing here until its tracker has an end.
    const past = bookings(market, me).filter(
      (booking) => isHired(booking.entry) && !booking.shift.isDeleted && !isUpcoming(booking, market.now()),
    );
    // The filter made a new array, so reversing it in place disturbs nothing else.
    return { jobs: past.reverse().map(({ shift }) => upcomingItem(market, shift, me)) };
  });

  calls.worker('main', 'GET /api/jobs/workHistory/:userId', ({ market, me, query }) => {
    const worked = bookings(market, me)
      .filter(({ entry }) => entry.state === 'complete' && entry.isShiftStarted)
      .map(({ shift }) => shift)
      .sort(newestFirst);
    const skip = query.number('toSkipItems', 0);
    // The count covers the whole history, not the page: with 25 worked shifts, toSkipItems 20 and
    // pageSize 10, five jobs come back beside a count of 25.
    const page = worked.slice(skip, skip + query.number('pageSize', 10));
    return { count: worked.length, jobs: page.map((shift) => upcomingItem(market, shift, me)) };
  });

  calls.worker('main', 'GET /api/jobs/pendingConfirmationCount', ({ market, me }) => ({
    pendingConfirmationCount: bookings(market, me).filter(
      ({ shift, entry }) =>
        entry.state !== 'complete' &&
        !entry.isConfirmedShift &&
        !entry.isShiftStarted &&
        !shift.isDeleted &&
        !isOver(shift, market.now()),
    ).length,
  }));

  calls.user('main', 'GET /api/v2/jobs', ({ market, query }) => {
    // Without a start time the filter begins at 0. It runs before the slice below, so earlier
    // shifts do not use up places on the page.
    const from = query.number('shiftStartTimeFrom', 0);
    const coming = comingShifts(market, query.text('groupJobId')).filter(
      ({ shiftStartTime }) => shiftStartTime >= from,
    );
    return {
      data: coming
        .slice(0, query.number('pageSize', 93))
        .map(({ shiftDate, shiftStartTime, shiftEndTime, timeZone, break: pause, travelTime }) => ({
          shiftDate,
          shiftStartTime,
          shiftEndTime,
          timeZone,
          break: pause,
          travelTime,
        })),
    };
  });

  answerCalls(calls);
  ratingCalls(calls);
}

function answerCalls(calls: Calls): void {
  calls.worker('main', 'PUT /api/jobs/shifts/confirmJob/:jobId/:userId', ({ market, me, path }) => {
    checkIsMe(me, path['userId']);
    const matter = matterOfShift(market, path['jobId']);
    confirm(market, matter, me);
    // Built after confirm() has run, so the answer shows the shift as it stands then.
    return answeredShift(market, matter.shifts[0], me);
  });

  calls.worker('main', 'PUT /api/jobs/recurringShifts/confirmRecurringJob/:groupId/:userId', ({ market, me, path }) => {
    checkIsMe(me, path['userId']);
    confirm(market, matterOfGroup(market, path['groupId']), me);
  });

  // Makes a handler out of a way to find the matter, so that the shift route and the group route
  // share the check and the leaving. The worker's id is taken from rostlyId, or from stafferId
  // when that is absent.
  const reject = (matterOf: (call: UserCall) => Matter) => (call: UserCall) => {
    const { rostlyId, stafferId } = call.sent.record<{ rostlyId: string; stafferId: string }>();
    checkIsMe(call.me, rostlyId ?? stafferId);
    leave(call.market, matterOf(call), call.me);
  };
  calls.worker(
    'main',
    'PUT /api/jobs/:jobId/rejectShift',
    reject(({ market, path }) => matterOfShift(market, path['jobId'])),
  );
  calls.worker(
    'main',
    'PUT /api/recurringShifts/:groupId/rejectShift',
    reject(({ market, path }) => matterOfGroup(market, path['groupId'])),
  );

  calls.worker('main', 'PUT /api/jobs/updateCOVIDAssessmentForStaffers', ({ market, me, sent }) => {
    const { data } = sent.record<{ data: { covid: CovidAnswers; jobIds: string[]; stafferId?: string } }>();
    checkIsMe(me, data?.stafferId);
    for (const id of need(data?.jobIds, 'jobIds')) {
      // The answers go on the worker's own assignment, not on the shift, so other workers of the
      // same shift keep theirs. A shift without an entry for this worker is refused.
      const entry = assignmentOf(market.shifts.get(id), me._id) ?? notYours();
      Object.assign(entry, { covid: data?.covid, covidAssessment: true });
    }
  });
}

/** Who completed the same shift, or one of the same business at that time. */
function colleagues(market: Market, shift: StoredShift, worker: StoredUser): Booking[] {
  // Two shifts overlap when each starts before the other ends. Beside a shift from 9 to 17, one
  // from 16 to 20 counts and one from 17 to 21 does not. The shift itself is among the results,
  // which brings in those who worked on it too.
  return market.shifts
    .by('entity', shift.entity)
    .filter((other) => other.shiftStartTime < shift.shiftEndTime && shift.shiftStartTime < other.shiftEndTime)
    .flatMap((other) => other.assignments.map((entry) => ({ shift: other, entry })))
    .filter(({ entry }) => entry.state === 'complete' && entry.staffer !== worker._id);
}

function ratingCalls(calls: Calls): void {
  calls.worker('main', 'PUT /api/jobs/:jobId/rateCompanyInJob', ({ market, me, path, sent }) => {
    rateBusiness(market.shifts.get(path['jobId']), me, needNumber(sent.record()['rating'], 'rating'));
  });

  // The shift in each item is the caller's own, even if the colleague worked on an overlapping
  // one. Its id is part of the rating key, so the key built here must keep the same order as the
  // one added by the rate call: shift, rater, rated.
  calls.worker('main', 'GET /api/jobs/rateYourColleague/fetchJobsToRateYourColleague/:userId', ({ market, me }) => ({
    jobs: bookings(market, me)
      .filter(({ entry }) => entry.state === 'complete')
      .flatMap(({ shift }) => colleagues(market, shift, me).map(({ entry }) => ({ shift, staffer: entry.staffer })))
      .filter(({ shift, staffer }) => !market.colleagueRatings.has(`${shift._id}:${me._id}:${staffer}`))
      .map(({ shift: { _id, skill, shiftStartTime, shiftEndTime }, staffer }) => {
        const { profileUrl } = market.users.get(staffer);
        return { jobId: _id, staffer: { _id: staffer, profileUrl }, skill, shiftStartTime, shiftEndTime };
      }),
  }));

  calls.worker('main', 'POST /api/jobs/rateYourColleague/rate/:jobId/:userId', ({ market, me, path, sent }) => {
    const { ratedToStaffer, rating } = sent.record<{ ratedToStaffer: string; rating: number }>();
    needNumber(rating, 'rating');
    const shift = market.shifts.get(path['jobId']);
    const worked = assignmentOf(shift, me._id)?.state === 'complete';
    // The same conditions as in the list above: the caller completed the shift and the rated
    // worker is among the colleagues.
    if (!worked || !colleagues(market, shift, me).some(({ entry }) => entry.staffer === ratedToStaffer)) notYours();
    market.colleagueRatings.add(`${shift._id}:${me._id}:${ratedToStaffer}`);
  });

  calls.worker('main', 'GET /api/jobs/:userId/defaultJobRates', () => []);
}
