/*
 * Takes a hired worker's shift from clocking in, through clocking out, to settled hours. clockIn
 * creates the tracker, clockOut closes it and confirmHours settles the tracked times; typed times
 * wait on the assignment until approveOtherHours writes them into the tracker. Both ways end in
 * settleHours, which passes the hours on to the money side. The state they share is the assignment
 * and its tracker, where hasLoggedHoursConfirm marks the hours as final.
 */
import type { TrackerStopRequest } from '../../src/app/records/requests/tracker-requests.ts';
import type { Market } from '../store/market.ts';
import { about, businessOf, momentAt, shortName, subject } from '../rules/matter.ts';
import { hoursSettled } from './money.ts';
import { notify, tellFromTeam } from './notices.ts';
import { distance, type Point } from '../data/places.ts';
import { needNumber, notYours, refuse } from '../basics/refusal.ts';
import type { StoredAssignment, StoredShift, StoredTracker } from '../store/shift-records.ts';
import { assignmentOf, isFilled, isHired } from '../rules/shift-rules.ts';
import type { StoredUser } from '../store/user-records.ts';

/** What follows when a worker starts, stops and settles the hours of a shift. */

const MINUTE = 60;
/**
 * 150 metres. `distance` rounds to two decimals, so 154 metres read as 0.15 and still count as on
 * site.
 */
const ON_SITE_KM = 0.15;
/** How far a device's clock may be ahead. */
const CLOCK_ERROR = 5 * MINUTE;

/**
 * Returns the entry that the shift itself holds, so what callers write to it changes the shift.
 * Workers without an entry, or not hired, are refused here.
 */
export function ownEntry(shift: StoredShift, worker: StoredUser): StoredAssignment {
  const entry = assignmentOf(shift, worker._id);
  return entry && isHired(entry) ? entry : notYours();
}

/**
 * For homecare one patient's home within reach is enough; the company address counts only when
 * there are no patients.
 */
export function isOnSite(shift: StoredShift, point: Point): boolean {
  const homes = (shift.homecareShift.patients ?? []).map(({ address }) => address);
  return (homes.length ? homes : [shift.companyAddress]).some((place) => distance(place, point) <= ON_SITE_KM);
}

const tellBusiness = (
  market: Market,
  shift: StoredShift,
  worker: StoredUser,
  type: 'job started' | 'job completed',
  did: 'started' | 'completed',
  time: number,
) =>
  notify(market, {
    ...subject({ shifts: [shift] }, worker._id),
    to: businessOf(market, shift)._id,
    type,
    body: `${shortName(worker)} ${did} the shift on ${momentAt(shift, time)}.`,
  });

/**
 * An `end` of 0 means that the time is still running: clockOut and settleHours test it as false.
 */
const newTracker = (market: Market, shift: StoredShift, worker: string, start: number): StoredTracker => ({
  _id: market.newId(),
  user: worker,
  job: shift._id,
  start,
  end: 0,
  breaks: [],
  state: 'played',
  location: null,
  hasAddedFromStaffer: false,
  hasLoggedHoursConfirm: false,
  stillWorking: false,
});

/** A start may arrive late from a device that was offline, but never before its time. */
function checkStart(market: Market, { shiftStartTime }: StoredShift, startTime: number): void {
  // The device's time is capped at five minutes past the server's. For a 9:00 shift, a claimed
  // 8:50 that arrives at 8:35 counts as 8:40, before 8:45, and is refused. The upper limit looks
  // at the claimed time alone, so a start at 9:10 may arrive hours later.
  const earliest = Math.min(startTime, market.now() + CLOCK_ERROR);
  if (earliest < shiftStartTime - 15 * MINUTE || startTime > shiftStartTime + 120 * MINUTE) {
    refuse(409, 'You can only clock in up to 15 minutes before, or 2 hours after the scheduled start time');
  }
}

/** Word of the work arrives after the shift counted as missed: from a device that was offline, or by hand. */
function cameAfterAll({ endNoted, isConfirmedShift, tracker }: StoredAssignment, worker: StoredUser): void {
  // A no-show is taken back only for a confirmed worker without a tracker, and the count never
  // falls below 0.
  if (endNoted && isConfirmedShift && !tracker) worker.noShows = Math.max(0, (worker.noShows ?? 0) - 1);
}

export function clockIn(market: Market, shift: StoredShift, worker: StoredUser, startTime: number): StoredTracker {
  const entry = ownEntry(shift, worker);
  // A repeated clock-in gets the tracker that is there, before any check, so a retry neither fails
  // nor counts a late arrival twice.
  if (entry.tracker) return entry.tracker;
  if (shift.isDeleted) refuse(409, 'Sorry, this shift is no longer available');
  checkStart(market, shift, startTime);
  // A confirmed worker already holds a place; only one who has not confirmed can find the shift
  // full.
  if (!entry.isConfirmedShift && isFilled(shift)) refuse(409, 'VACANCIES_FULL');
  const tracker = newTracker(market, shift, worker._id, startTime);
  // Has to come before the next step: once the tracker is attached, the missed shift can no longer
  // be recognised.
  cameAfterAll(entry, worker);
  Object.assign(entry, { tracker, isShiftStarted: true, isConfirmedShift: true });
  market.shifts.changed(shift);
  // Late from 16 full minutes on: for a 9:00 shift, 9:15:59 is not counted and 9:16:00 is.
  if (startTime - shift.shiftStartTime >= 16 * MINUTE) worker.lateArrival = (worker.lateArrival ?? 0) + 1;
  tellBusiness(market, shift, worker, 'job started', 'started', startTime);
  return tracker;
}

/** The device knows of an earlier start. */
export function moveStart(market: Market, shift: StoredShift, tracker: StoredTracker, startTime: number): void {
  // The start only ever moves earlier, and no longer once the hours are settled. Other requests
  // are ignored without an error.
  if (startTime >= tracker.start || tracker.hasLoggedHoursConfirm) return;
  checkStart(market, shift, startTime);
  tracker.start = startTime;
}

function checkPlace(market: Market, shift: StoredShift, worker: StoredUser, sent: Partial<TrackerStopRequest>): void {
  const isTested =
    market.settings.enableLocBaseShiftStart &&
    !sent.forceSkipGeoCheck &&
    !worker.enableToStartShiftWithoutLocationCheck &&
    !market.entities.get(shift.entity).switchOffLocationTracking;
  if (!isTested) return;
  const { latitude, longitude } = sent.location ?? {};
  // Coordinates left out become NaN, not undefined. `distance` then gives NaN for a place with
  // known coordinates, no comparison holds, and the worker counts as off site.
  const point = { latitude: Number(latitude), longitude: Number(longitude) };
  if (!isOnSite(shift, point)) refuse(409, 'USER_NOT_ON_JOB_LOCATION');
}

export function clockOut(
  market: Market,
  shift: StoredShift,
  worker: StoredUser,
  sent: Partial<TrackerStopRequest>,
): void {
  const entry = ownEntry(shift, worker);
  const { tracker } = entry;
  if (!tracker) refuse(409, 'This shift has not started');
  // The first stop stands; a repeated clock-out changes nothing and tells nobody again.
  if (tracker.end) return;
  const stopTime = needNumber(sent.stopTime, 'stopTime');
  if (stopTime > market.now() + CLOCK_ERROR) refuse(422, 'stopTime is missing or not valid');
  // The stop must lie after the scheduled start too: in at 8:50 for a 9:00 shift, out at 8:55 is
  // refused.
  if (stopTime <= Math.max(shift.shiftStartTime, tracker.start)) refuse(409, 'INVALID_STOP_TIME');
  checkPlace(market, shift, worker, sent);

  // A forced stop does not count as typed, so it asks for no other hours and the worker is told to
  // verify them.
  const isTyped = Boolean(sent.hasAddedFromStaffer) && !sent.forceSkipGeoCheck;
  // First, because it may refuse.
  if (isTyped) askForOtherHours(market, shift, worker, { start: sent.startTime ?? tracker.start, end: stopTime });
  // A break that is still open ends with the shift.
  Object.assign(tracker, {
    end: stopTime,
    state: 'stopped',
    breaks: tracker.breaks.map((pause) => (pause.end ? pause : { ...pause, end: stopTime })),
    hasAddedFromStaffer: sent.hasAddedFromStaffer ?? false,
  });
  Object.assign(entry, { state: 'complete', isStopForced: sent.forceSkipGeoCheck ?? false });
  tellBusiness(market, shift, worker, 'job completed', 'completed', stopTime);
  // Typed hours wait for an administrator, so the worker is not asked to confirm them.
  if (isTyped) return;
  notify(market, {
    ...subject({ shifts: [shift] }, worker._id),
    to: worker._id,
    type: 'confirm hours',
    body: `Please verify your hours for ${about({ shifts: [shift] })}.`,
  });
}

/** The hours stand, once: both invoices follow. */
export function settleHours(market: Market, shift: StoredShift, entry: StoredAssignment): void {
  if (!entry.tracker?.end) refuse(409, 'This shift has not ended');
  // A second confirmation ends here, so hoursSettled does not run again for the same hours.
  if (entry.tracker.hasLoggedHoursConfirm) return;
  entry.tracker.hasLoggedHoursConfirm = true;
  hoursSettled(market, shift, entry);
}

/** The worker stands by the tracked times. Typed ones are not tracked: they wait for the review. */
export function confirmHours(market: Market, shift: StoredShift, entry: StoredAssignment): void {
  // Confirming tracked times drops a pending request for other hours. If the tracker itself holds
  // typed times, there is nothing tracked to fall back on, so it refuses. Settled hours skip both
  // and return quietly from settleHours.
  if (!entry.tracker?.hasLoggedHoursConfirm) {
    if (entry.manualHoursLogged && entry.tracker?.hasAddedFromStaffer) refuse(409, 'These hours are being reviewed');
    entry.manualHoursLogged = false;
  }
  settleHours(market, shift, entry);
}

export function askForOtherHours(
  market: Market,
  shift: StoredShift,
  worker: StoredUser,
  { start, end }: { start: number; end: number },
): void {
  const entry = ownEntry(shift, worker);
  // Checked before the refusals, so a device that sends the same request again gets no error, even
  // after the hours were approved.
  const isRepeated = entry.manualHoursLogged && entry.manulStartTime === start && entry.manulEndTime === end;
  if (isRepeated) return;
  if (entry.tracker?.hasLoggedHoursConfirm) refuse(409, 'These hours are already settled');
  if (shift.isDeleted) refuse(409, 'Sorry, this shift is no longer available');
  if (shift.shiftStartTime > market.now()) refuse(409, 'This shift has not started');
  // Written as a negation so that NaN is refused as well; `end <= start` would let it through.
  if (!(end > start)) refuse(422, 'End time cannot be before start time');
  Object.assign(entry, { manualHoursLogged: true, manulStartTime: start, manulEndTime: end });
}

/** An administrator agrees to the hours a worker asked for. */
export function approveOtherHours(market: Market, shift: StoredShift, worker: StoredUser): void {
  const entry = ownEntry(shift, worker);
  const { manulStartTime: start, manulEndTime: end } = entry;
  if (!entry.manualHoursLogged || !start || !end) refuse(409, 'No other hours were asked for');
  if (entry.tracker?.hasLoggedHoursConfirm) refuse(409, 'These hours are already settled');
  cameAfterAll(entry, worker);
  // A worker who never clocked in gets a tracker now; an existing one keeps its id and its breaks.
  const tracker = entry.tracker ?? newTracker(market, shift, worker._id, start);
  const breaks = tracker.breaks.map((pause) => (pause.end ? pause : { ...pause, end }));
  entry.tracker = { ...tracker, start, end, breaks, state: 'stopped', hasAddedFromStaffer: true };
  Object.assign(entry, { state: 'complete', isShiftStarted: true, isConfirmedShift: true });
  market.shifts.changed(shift);
  // Needs the new tracker in place, because settleHours refuses an entry whose tracker has no end.
  settleHours(market, shift, entry);
  const matter = { shifts: [shift] };
  tellFromTeam(market, worker._id, `Your hours for ${about(matter)} are accepted.`, subject(matter, worker._id));
}
