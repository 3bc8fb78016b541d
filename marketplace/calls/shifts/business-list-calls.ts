/*
 * Answers a business's questions about its requests, calendar, key figures and workers. The calls
 * follow one pattern: gather the shifts of the calling entity, sift them by time and by the state
 * of their assignments, and give the rest a shape for the app. The predicates at the top serve
 * both for choosing shifts and for telling workedShift which workers to keep. A worker's profile
 * is the exception, as it also draws on shifts at other businesses.
 */
import type { CompletedShiftsSummary, ShiftPeriodSummary } from '../../../src/app/records/app-settings.ts';
import type { Shift } from '../../../src/app/records/shifts/shift.ts';
import type { BusinessCall, Calls } from '../calls.ts';
import { inZone, knownZone } from '../../basics/dates.ts';
import { checkIsMe, need, notFound } from '../../basics/refusal.ts';
import { timeOff } from '../../rules/money-sums.ts';
import { requestCount, requestFilter, requestsOf, standing } from '../../rules/requests.ts';
import { calendarItem, requestItem, workedShift } from '../../faces/shift-faces.ts';
import type { StoredAssignment, StoredShift } from '../../store/shift-records.ts';
import { assignmentOf, isConfirmed, isFilled, isHired, isOver, newestFirst } from '../../rules/shift-rules.ts';
import { workerForBusiness } from '../../faces/user-faces.ts';

const PAGE = 10;
const MONTH = 30 * 86_400;

const isComplete = ({ state }: StoredAssignment): boolean => state === 'complete';
/**
 * A rating of 0 counts as not rated, just like a missing one.
 */
const isUnrated = (entry: StoredAssignment): boolean => isComplete(entry) && !entry.comments.staffer?.rating;

/**
 * The day in the shift's own zone: a start at 02:00 UTC on 5 May falls on 4 May five hours behind.
 * The result is ISO text, which can be compared and used as a key.
 */
const dateOf = ({ shiftStartTime, timeZone }: StoredShift): string =>
  inZone(shiftStartTime, timeZone).toISODate() ?? '';

/**
 * Days without shifts have no key. The predicate goes on to workedShift and doesn't choose shifts:
 * one where it fits no entry is still listed under its day.
 */
function byDate({ market }: BusinessCall, shifts: StoredShift[], kept: (entry: StoredAssignment) => boolean) {
  const days: Record<string, Shift[]> = {};
  for (const shift of shifts) (days[dateOf(shift)] ??= []).push(workedShift(market, shift, kept));
  return days;
}

/** A business looks at its requests, its calendar and the workers it had. */
export function businessListCalls(calls: Calls): void {
  calls.business('main', 'GET /api/v2/jobs/client-shifts', ({ market, entity, query }) => {
    const fits = requestFilter(market, query);
    const isCalendar = query.text('preset') === 'calendarShift';
    // Requests are lists of shifts, so for the calendar each shift is wrapped in a list of one.
    // That way the same filter works on both.
    const requests = isCalendar ? standing(market, entity._id).map((shift) => [shift]) : requestsOf(market, entity._id);
    const found = requests.filter(fits);
    return {
      results: isCalendar
        ? found.map(([shift]) => calendarItem(market, shift))
        : found.map((request) => requestItem(market, request)),
    };
  });

  calls.business('main', 'GET /api/jobs/openRequest/count', ({ market, entity }) =>
    requestCount(market, entity._id, false),
  );
  calls.business('main', 'GET /api/jobs/closedRequest/count', ({ market, entity }) =>
    requestCount(market, entity._id, true),
  );

  calls.business('main', 'GET /api/jobs/upcomingStaffersGroupedByShiftDate', (call) => {
    // Parts the standing shifts by isOver; the call for past shifts takes the other side of the
    // same test.
    const coming = standing(call.market, call.entity._id).filter((shift) => !isOver(shift, call.market.now()));
    return byDate(call, coming, isHired);
  });

  calls.business('main', 'GET /api/jobs/pastShiftsGroupedByShiftDate', (call) => {
    const from = need(call.query.text('startDate'), 'startDate');
    const to = need(call.query.text('endDate'), 'endDate');
    // ISO dates sort as text in the order of time, so plain comparison works. Both limits are
    // included: the same date as start and end gives that one day.
    const past = standing(call.market, call.entity._id).filter(
      (shift) => isOver(shift, call.market.now()) && dateOf(shift) >= from && dateOf(shift) <= to,
    );
    return byDate(call, past, isComplete);
  });

  figureCalls(calls);
  workerCalls(calls);
}

const NO_SHIFTS: ShiftPeriodSummary = {
  openRequestWithApplicants: 0,
  openRequestWithoutApplicants: 0,
  fullyFilledShifts: 0,
  partiallyFilledShifts: 0,
};

function periodSummary(shifts: StoredShift[]): ShiftPeriodSummary {
  // A fresh copy for each period; counting in the constant itself would carry numbers over into
  // the next summary.
  const summary = { ...NO_SHIFTS };
  for (const shift of shifts) {
    // The first case that fits takes the shift, so the four counts add up to the number of shifts.
    // With one of three places filled it is partially filled, even if others have shown interest.
    if (isFilled(shift)) summary.fullyFilledShifts++;
    else if (shift.assignments.some(isHired)) summary.partiallyFilledShifts++;
    else if (shift.recipients.some(({ status }) => status === 'interested')) summary.openRequestWithApplicants++;
    else summary.openRequestWithoutApplicants++;
  }
  return summary;
}

/** Each place on a shift counts once, as what became of it: the app adds the four up. */
function completedSummary(shifts: StoredShift[]): CompletedShiftsSummary {
  const summary = {
    totalCompletedShifts: 0,
    totalFilledVacancies: 0,
    totalCancelledContractors: 0,
    totalOpenVacancies: 0,
  };
  let worked = 0;
  for (const { assignments, vacancies } of shifts) {
    // How many places of this shift haven't been counted yet.
    let places = vacancies;
    // Gives out no more than is left. With 3 vacancies, 2 complete, 1 accepted and 2 rejected
    // entries, the calls return 2, 1 and 0, and no place stays open.
    const take = (count: number): number => {
      const taken = Math.min(count, places);
      places -= taken;
      return taken;
    };
    // The order sets who goes first: completed work before accepted, accepted before rejected. A
    // refusal whose place was filled again therefore isn't counted on top.
    summary.totalCompletedShifts += take(assignments.filter(isComplete).length);
    summary.totalFilledVacancies += take(assignments.filter(({ state }) => state === 'accepted').length);
    summary.totalCancelledContractors += take(assignments.filter(({ state }) => state === 'rejected').length);
    summary.totalOpenVacancies += places;
    // Time goes by trackers, not places: each one with an end adds its seconds less the time off,
    // whatever the state of its entry.
    for (const { tracker } of assignments) {
      if (tracker?.end) worked += tracker.end - tracker.start - timeOff(tracker);
    }
  }
  // Eight hours less a half-hour break are 27,000 seconds, so 450 minutes. Rounding once at the
  // end keeps small errors from adding up over the shifts.
  return { ...summary, totalMinutesWorked: Math.round(worked / 60) };
}

function figureCalls(calls: Calls): void {
  calls.business('main', 'GET /api/v2/jobs/stats/client-shifts-summary', ({ market, entity, query }) => {
    checkIsMe(entity, query.text('entityId'));
    const now = market.now();
    const zone = knownZone(query.text('timezone'), entity.address?.province);
    const today = inZone(now, zone).startOf('day');
    // Each period begins where the one before ends, and the last one holds all that follows: the app adds the four up.
    const tomorrow = today.plus({ days: 1 });
    const dayAfter = today.plus({ days: 2 });
    // Weekdays run from 1 for Monday to 7 for Sunday. Wednesday gives 7 - 3 = 4 days and Saturday
    // 1; on a Sunday the remainder is 0, which leads to the Sunday a week later.
    const sunday = today.plus({ days: 7 - (today.weekday % 7) });
    // Infinity gives the last period no end, so shifts far ahead are counted too.
    const ends = [...[tomorrow, dayAfter, sunday].map((day) => day.toUnixInteger()), Infinity];
    const shifts = standing(market, entity._id);
    const coming = shifts.filter((shift) => !isOver(shift, now));
    // Over, but ended within the last 30 days.
    const past = shifts.filter((shift) => isOver(shift, now) && shift.shiftEndTime > now - MONTH);
    return {
      upcomingShiftsSummary: ends.map((end, index) => {
        // Takes the latest of all earlier ends, since they needn't be in order. On a Saturday,
        // sunday is the same as tomorrow and lies before dayAfter: the third period is then empty
        // and the fourth starts at dayAfter. Starting at the end just before would count Sunday's
        // shifts twice. The first period starts at 0 and so takes in shifts already under way.
        const from = Math.max(0, ...ends.slice(0, index));
        return periodSummary(coming.filter(({ shiftStartTime }) => shiftStartTime >= from && shiftStartTime < end));
      }),
      completedShiftsSummary: [completedSummary(past)],
    };
  });

  calls.business('main', 'GET /api/v2/jobs/stats/dailySummary', ({ market, entity, query }) => {
    checkIsMe(entity, query.text('entityId'));
    const days = new Map<string, { date: string; skill: string; confirmed: number; totalVacancies: number }>();
    for (const shift of standing(market, entity._id)) {
      if (isOver(shift, market.now())) continue;
      const date = dateOf(shift);
      // One row for each pair of date and skill. Two shifts with the same pair and 2 and 3
      // vacancies end up in one row with 5.
      const day = days.get(date + shift.skill) ?? { date, skill: shift.skill, confirmed: 0, totalVacancies: 0 };
      day.confirmed += shift.assignments.filter(isConfirmed).length;
      day.totalVacancies += shift.vacancies;
      days.set(date + shift.skill, day);
    }
    return [...days.values()];
  });
}

/** The shifts of one worker with this business. */
const together = ({ market, entity }: BusinessCall, worker: string | undefined): StoredShift[] =>
  market.shifts
    .by('worker', worker)
    .filter((shift) => shift.entity === entity._id && !shift.isDeleted)
    .sort(newestFirst);

function workerCalls(calls: Calls): void {
  calls.business('main', 'GET /api/v2/jobs/stats/contractor-work-history', (call) => {
    const worker = need(call.query.text('stafferId'), 'stafferId');
    const shifts = together(call, worker);
    // The worker may also have refused or not yet done some of these shifts, so the state of the
    // worker's own entry decides.
    const worked = shifts.filter((shift) => assignmentOf(shift, worker)?.state === 'complete');
    // The shifts come newest first, so the training found is the latest one completed, and
    // undefined if there was none. The Set names each unit once, however often the worker was
    // there.
    return {
      shifts_worked: worked.length,
      trainingComplete: worked.find(({ isTrainingShift }) => isTrainingShift)?.shiftEndTime,
      unitsWorked: [...new Set(worked.map(({ unitNumber }) => unitNumber))],
      futureShifts: shifts.filter(
        (shift) => !isOver(shift, call.market.now()) && assignmentOf(shift, worker)?.state === 'accepted',
      ).length,
    };
  });

  calls.business('main', 'GET /api/jobs/contractor-history/:workerId', (call) => {
    const worker = call.path['workerId'];
    // The flag swaps one list for the other: completed shifts with it, accepted ones that aren't
    // over without it.
    const isWanted = call.query.flag('showPastShifts')
      ? (shift: StoredShift) => assignmentOf(shift, worker)?.state === 'complete'
      : (shift: StoredShift) => assignmentOf(shift, worker)?.state === 'accepted' && !isOver(shift, call.market.now());
    // The predicate passed along fits just this worker's entries, not those of colleagues on the
    // same shift.
    return together(call, worker)
      .filter(isWanted)
      .map((shift) => workedShift(call.market, shift, ({ staffer }) => staffer === worker));
  });

  calls.business('main', 'GET /api/jobs/previousRostlysEmp', ({ market, entity, query }) => {
    const skip = query.number('skip', 0);
    // Sorted before it is cut, so pages follow on from each other: skip 10 gives the eleventh to
    // the twentieth shift.
    return standing(market, entity._id)
      .filter(({ assignments }) => assignments.some(isComplete))
      .sort(newestFirst)
      .slice(skip, skip + PAGE)
      .map((shift) => workedShift(market, shift, isComplete));
  });

  // Has no page size: everything after the skipped shifts is sent. The same predicate picks the
  // shifts and their workers, so a shift stays listed until its last completed worker has a
  // rating.
  calls.business('main', 'GET /api/jobs/fetchJobsForCompanyToRateStaffers', ({ market, entity, query }) =>
    standing(market, entity._id)
      .filter(({ assignments }) => assignments.some(isUnrated))
      .sort(newestFirst)
      .slice(query.number('skip', 0))
      .map((shift) => workedShift(market, shift, isUnrated)),
  );

  calls.business('main', 'GET /api/users/:workerId/view-staffer-profile-data', ({ market, entity, path }) => {
    const worker = market.users.get(path['workerId']);
    // The id of a user who isn't a worker is answered as if there were no such user.
    if (worker.type !== 'staffer') notFound();
    // The filter makes a new array, so the sort in place below doesn't disturb the list that came
    // from the store.
    const worked = market.shifts
      .by('worker', worker._id)
      .filter((shift) => assignmentOf(shift, worker._id)?.state === 'complete');
    return {
      user: workerForBusiness(worker, entity),
      // Other businesses' shifts too: where and as what, but not for how much.
      jobs: worked.sort(newestFirst).map(({ _id, skill, shiftStartTime, shiftEndTime, timeZone, entity: place }) => {
        const { name, creator } = market.entities.get(place);
        const { profileUrl } = market.users.get(creator);
        return {
          _id,
          skill,
          shiftStartTime,
          shiftEndTime,
          timeZone,
          entity: { _id: place, name, creator: { profileUrl } },
        };
      }),
    };
  });
}
