/*
 * Serves workers their booked and past shifts, and takes their confirmations, refusals, health
 * answers and ratings. Lists of the caller's shifts start from bookings, which pairs each shift
 * with the caller's own assignment; isUpcoming then parts what is ahead from what is past.
 * Confirming and refusing turn a shift or a group into a Matter, so that one event handles both.
 * Colleagues already rated are remembered as keys in market.colleagueRatings, which the list of
 * colleagues to rate leaves out.
 */
import type { CovidAnswers } from '../../../src/app/records/shifts/shift.ts';
import type { Calls, UserCall } from '../calls.ts';
import { checkStars, rateBusiness } from '../../events/feedback.ts';
import type { Market } from '../../store/market.ts';
import { type Matter, matterOfGroup, matterOfShift } from '../../rules/matter.ts';
import { checkIsMe, need, needNumber, notYours } from '../../basics/refusal.ts';
import { answeredShift, upcomingItem } from '../../faces/shift-faces.ts';
import type { StoredAssignment, StoredShift } from '../../store/shift-records.ts';
import { assignmentOf, byStart, comingShifts, isHired, isOver, newestFirst } from '../../rules/shift-rules.ts';
import type { StoredUser } from '../../store/user-records.ts';
import { confirm, leave } from '../../events/worker-answers.ts';

/** Shifts this near are kept on the device. */
const NEAR = 7 * 86_400;

/**
 * One shift with one assignment on it. From bookings the entry is the worker's own, from
 * colleagues it is someone else's.
 */
interface Booking {
  shift: StoredShift;
  entry: StoredAssignment;
}

/**
 * In order of byStart, on which the list of previous shifts relies when it reverses the result.
 */
const bookings = (market: Market, worker: StoredUser): Booking[] =>
  market.shifts
    .by('worker', worker._id)
    .sort(byStart)
    .flatMap((shift) => {
      // Rejected bookings are dropped here, so none of the lists built on this has to test for
      // them.
      const entry = assignmentOf(shift, worker._id);
      return entry && entry.state !== 'rejected' ? [{ shift, entry }] : [];
    });

/**
 * A started entry without any tracker counts as running too.
 */
const isRunning = ({ entry }: Booking): boolean => entry.isShiftStarted && !entry.tracker?.end;

/**
 * A shift that should have ended at 17:00 stays upcoming at 17:20 while the worker hasn't clocked
 * out. A complete entry is out at once, even before the shift's end.
 */
const isUpcoming = (booking: Booking, now: number): boolean =>
  booking.entry.state !== 'complete' && (!isOver(booking.shift, now) || isRunning(booking));

/** A worker's booked and past shifts. */
export function bookedShiftCalls(calls: Calls): void {
  calls.worker('main', 'GET /api/jobs/findUpcomingShiftsForLimitedDays/:me/:province', ({ market, me, query }) => {
    const now = market.now();
    const all = bookings(market, me).filter((booking) => isUpcoming(booking, now));
    const standing = all.filter(({ shift }) => !shift.isDeleted);
    // A shift under way is near as well; one that starts in exactly seven days is not.
    const isNear = ({ shift }: Booking) => shift.shiftStartTime < now + NEAR;
    const later = standing.filter((booking) => !isNear(booking));
    // The flag picks one of two separate parts. With shifts in 2, 5 and 9 days, it gives the first
    // two, and without it the call gives the third; futureCount is 1 both times.
    const found = query.flag('storeShifts') ? standing.filter(isNear) : later;
    // Deleted shifts come on request, however near or far they are, and stand after the others.
    // They don't enter futureCount.
    const gone = query.flag('withDeleted') ? all.filter(({ shift }) => shift.isDeleted) : [];
    return {
      jobs: [...found, ...gone].map(({ shift }) => upcomingItem(market, shift, me)),
      futureCount: later.length,
    };
  });

  calls.worker('main', 'GET /api/jobs/findPreviousShifts/:me/:province', ({ market, me }) => {
    // Uses the negated isUpcoming, so a booking can't be in this list and the upcoming one at the
    // same moment.
    const past = bookings(market, me).filter(
      (booking) => isHired(booking.entry) && !booking.shift.isDeleted && !isUpcoming(booking, market.now()),
    );
    return { jobs: past.reverse().map(({ shift }) => upcomingItem(market, shift, me)) };
  });

  calls.worker('main', 'GET /api/jobs/workHistory/:me', ({ market, me, query }) => {
    // Complete alone isn't enough: the entry must have been started as well.
    const worked = bookings(market, me)
      .filter(({ entry }) => entry.state === 'complete' && entry.isShiftStarted)
      .map(({ shift }) => shift)
      .sort(newestFirst);
    const skip = query.number('toSkipItems', 0);
    // Skipping 20 with the default size gives places 20 to 29, counted from zero. Past the end the
    // page is empty, while count still tells the full number.
    const page = worked.slice(skip, skip + query.number('pageSize', 10));
    return { count: worked.length, jobs: page.map((shift) => upcomingItem(market, shift, me)) };
  });

  // Counts what still needs a yes: neither complete, confirmed nor started, on a shift that is
  // neither deleted nor over.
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

  calls.user('main', 'GET /api/v2/jobs', ({ market, me, query }) => {
    const from = query.number('shiftStartTimeFrom', 0);
    const group = market.groups.get(need(query.text('groupJobId'), 'groupJobId'));
    // Employers are held to groups of their own entity; the test doesn't concern other types of
    // user.
    if (me.type === 'employer' && group.entity !== me.entityId) notYours();
    const coming = comingShifts(market, group._id).filter(({ shiftStartTime }) => shiftStartTime >= from);
    // Fields are picked by name, so nothing else about the shift gets into the answer. Without a
    // pageSize it holds at most 93 shifts.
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
  calls.worker('main', 'PUT /api/jobs/shifts/confirmJob/:jobId/:me', ({ market, me, path }) => {
    const matter = matterOfShift(market, path['jobId']);
    confirm(market, matter, me);
    return answeredShift(market, matter.shifts[0], me);
  });

  calls.worker('main', 'PUT /api/jobs/recurringShifts/confirmRecurringJob/:groupId/:me', ({ market, me, path }) => {
    confirm(market, matterOfGroup(market, path['groupId']), me);
  });

  // Takes the way to find the matter and returns the handler, so a single shift and a whole group
  // are refused by the same steps.
  const reject = (matterOf: (call: UserCall) => Matter) => (call: UserCall) => {
    const { rostlyId, stafferId } = call.sent.record<{ rostlyId: string; stafferId: string }>();
    // Either field may carry the worker's id, with rostlyId going first. The check stands before
    // matterOf, so nothing is looked up for someone else.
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
    // All assignments are collected before the first is changed. If the caller has none on just
    // one of the shifts, notYours ends the call and no answers are stored.
    const entries = need(data?.jobIds, 'jobIds').map((id) => assignmentOf(market.shifts.get(id), me._id) ?? notYours());
    // The entries share one covid object, so changing it in place through one entry would show in
    // the others.
    for (const entry of entries) Object.assign(entry, { covid: data?.covid, covidAssessment: true });
  });
}

/** Who completed the same shift, or one of the same business at that time. */
function colleagues(market: Market, shift: StoredShift, worker: StoredUser): Booking[] {
  // Two shifts overlap when each starts before the other ends: 9 to 17 and 16 to 20 do, 9 to 17
  // and 17 to 20 don't. The shift overlaps itself, which brings in those who worked on it
  // directly.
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

  // Pairs each completed shift of the caller with each colleague and leaves out pairs already
  // rated. The shift named is the caller's own, even if the colleague worked on another one at
  // that time.
  calls.worker('main', 'GET /api/jobs/rateYourColleague/fetchJobsToRateYourColleague/:me', ({ market, me }) => ({
    jobs: bookings(market, me)
      .filter(({ entry }) => entry.state === 'complete')
      .flatMap(({ shift }) => colleagues(market, shift, me).map(({ entry }) => ({ shift, staffer: entry.staffer })))
      .filter(({ shift, staffer }) => !market.colleagueRatings.has(`${shift._id}:${me._id}:${staffer}`))
      .map(({ shift: { _id, skill, shiftStartTime, shiftEndTime, timeZone }, staffer }) => {
        const { profileUrl } = market.users.get(staffer);
        return { jobId: _id, staffer: { _id: staffer, profileUrl }, skill, shiftStartTime, shiftEndTime, timeZone };
      }),
  }));

  calls.worker('main', 'POST /api/jobs/rateYourColleague/rate/:jobId/:me', ({ market, me, path, sent }) => {
    const { ratedToStaffer, rating } = sent.record<{ ratedToStaffer: string; rating: number }>();
    checkStars(needNumber(rating, 'rating'));
    const shift = market.shifts.get(path['jobId']);
    const worked = assignmentOf(shift, me._id)?.state === 'complete';
    // Draws on the same colleagues as the list above, so a rating is taken just for someone who
    // could have been offered there, and from a caller who completed the shift.
    if (!worked || !colleagues(market, shift, me).some(({ entry }) => entry.staffer === ratedToStaffer)) notYours();
    // Shift, rater, rated: the list above builds its key in this order, and with another one a
    // rated colleague would be offered again.
    market.colleagueRatings.add(`${shift._id}:${me._id}:${ratedToStaffer}`);
  });

  calls.worker('main', 'GET /api/jobs/:me/defaultJobRates', () => []);
}
