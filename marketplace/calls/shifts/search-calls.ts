/*
 * Answers searches without storing anything here. Both worker searches build trial shifts from the
 * query and hand them to `freeWorkers`, so that the rules for real shifts can judge a worker
 * before a posting exists. The rate forecast stands apart and reads the stored shifts.
 */
import type { DistinctTimingShift } from '../../../src/app/records/requests/posting-requests.ts';
import { distanceTo } from '../../rules/assignments.ts';
import { suitableWorkers } from '../../events/broadcast-events.ts';
import type { BusinessCall, Calls } from '../calls.ts';
import { recurringTimes } from '../../rules/job-dates.ts';
import { distance } from '../../data/places.ts';
import { placeOf, type PostedJob, shiftFrom, type ShiftTimes } from '../../rules/posted-jobs.ts';
import { need, needNumber } from '../../basics/refusal.ts';
import { isBooked } from '../../rules/shift-rules.ts';
import { usualRate } from '../../rules/skills.ts';
import { workerForBusiness } from '../../faces/user-faces.ts';

/**
 * An address may come as JSON or as plain words: text that does not parse is returned unchanged,
 * and missing or empty text gives undefined.
 */
const parsed = (text: string | undefined): unknown => {
  try {
    return text ? JSON.parse(text) : undefined;
  } catch {
    return text;
  }
};

/** Workers who suit a shift and are free at all its times, which depend on the place. */
function freeWorkers(call: BusinessCall, timesIn: (zone: string) => ShiftTimes[]) {
  const { market, entity, query } = call;
  const skill = need(query.text('skill'), 'skill');
  // A search names no rate, so 1 is filled in to build the trial shifts.
  const job: PostedJob = { skill, rate: 1, companyAddress: parsed(query.text('companyAddress')) };
  const shifts = timesIn(placeOf(call, job).timeZone).map((times) => shiftFrom(call, job, times));
  // The trial shifts share job and place, so the first one stands for them in suitability and
  // distance. Their times differ, so each is tested for bookings: a worker booked on the second of
  // two days drops out.
  return suitableWorkers(market, shifts[0])
    .filter((worker) => shifts.every((shift) => !isBooked(market, worker._id, shift)))
    .map((worker) => ({
      ...workerForBusiness(worker, entity),
      skills: (worker.skills ?? []).map((entry) => ({ ...entry, rate: entry.rate ?? usualRate(entry.name) })),
      distance: distanceTo(shifts[0], worker),
      lastJobCompleted: worker.lastJobCompleted ?? { byPass: false, companyId: '', workedOn: 0 },
    }));
}

/** Looking for workers to hire directly, and for the going rate. */
export function searchCalls(calls: Calls): void {
  calls.business('business', 'GET /api/jobs/:myEntity/searchStaffersForJob', (call) => {
    const time = (name: string) => needNumber(call.query.text(name), name);
    // The query already holds finished times, so the zone is not needed.
    return freeWorkers(call, () => [{ shiftStartTime: time('shiftStartTime'), shiftEndTime: time('shiftEndTime') }]);
  });

  calls.business('business', 'GET /api/recurringShifts/shift/searchStaffers', (call) => {
    const { query } = call;
    const dates = {
      startTime: query.number('startTime', 0),
      endTime: query.number('endTime', 0),
      jobDates: query.all('jobDates'),
      distinctTimingShifts: query.all('distinctTimingShifts').map((text) => parsed(text) as DistinctTimingShift),
    };
    return freeWorkers(call, (zone) => recurringTimes(dates, zone));
  });

  calls.business('main', 'GET /api/v2/jobs/stats/predict-rate', ({ market, query }) => {
    const skill = need(query.text('skill'), 'skill');
    const place = { latitude: query.number('latitude', 0), longitude: query.number('longitude', 0) };
    const rates = market.shifts
      .all()
      .filter((shift) => shift.skill === skill && distance(shift.companyAddress, place) <= 50)
      .map(({ rate }) => rate);
    // Without rates this is 0 / 0, which gives NaN, so the next line looks at the length first.
    // Rates of 20, 21 and 21.5 have a mean of 20.8333, which is answered as 20.83.
    const mean = rates.reduce((sum, rate) => sum + rate, 0) / rates.length;
    return { averageRate: rates.length ? Math.round(mean * 100) / 100 : usualRate(skill) };
  });
}
