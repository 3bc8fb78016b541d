/*
 * Registers the calls with which a worker clocks in and out, corrects the tracked times and
 * settles the hours. A handler finds the shift by job or the tracker by its id, then changes the
 * tracker itself or hands the work to the attendance events. Calls that carry a tracker id go
 * through `ownTracker`. Once `hasLoggedHoursConfirm` is set, the start time and the breaks no
 * longer change here.
 */
import type {
  LoggedHoursRequest,
  TrackerBreaksUpdate,
  TrackerStartRequest,
  TrackerStartTimeUpdate,
  TrackerStopRequest,
} from '../src/app/worker/attendance/tracker-requests.ts';
import { askForOtherHours, clockIn, clockOut, isOnSite, ownEntry, settleHours } from './attendance-events.ts';
import type { Calls, UserCall } from './calls.ts';
import { checkIsMe } from './finding-calls.ts';
import { need, notFound, notYours, refuse } from './refusal.ts';
import { answeredShift } from './shift-faces.ts';
import type { StoredTracker } from './shift-records.ts';
import { assignmentOf } from './shift-rules.ts';

/**
 * Finding the shift does not prove ownership, so the tracker is taken from the caller's own
 * assignment and its id compared. An id that finds no shift gives 404, a tracker that is not the
 * caller's 403.
 */
function ownTracker({ market, me }: UserCall, id: string | undefined): StoredTracker {
  const [shift] = market.shifts.by('tracker', id);
  if (!shift) notFound();
  const tracker = assignmentOf(shift, me._id)?.tracker;
  // With no tracker and no id both sides are undefined and equal; the second test stops that case.
  return tracker?._id === id && tracker ? tracker : notYours();
}

/** A worker clocks in and out and settles the hours. */
export function attendanceCalls(calls: Calls): void {
  calls.worker('main', 'POST /api/jobs/ensureLocation/:userId/:jobId', ({ market, path, sent }) => {
    const { lat, lng } = sent.record<{ lat: number; lng: number }>();
    // A coordinate of 0 passes: `need` refuses undefined, null and empty text, not zero.
    const point = { latitude: need(lat, 'lat'), longitude: need(lng, 'lng') };
    if (!isOnSite(market.shifts.get(path['jobId']), point)) refuse(409, 'USER_NOT_ON_JOB_LOCATION');
  });

  calls.worker('main', 'POST /api/tracker/start', ({ market, me, sent }) => {
    const { jobId, userId, startTime } = sent.record<TrackerStartRequest>();
    checkIsMe(me, userId);
    const shift = market.shifts.get(jobId);
    const tracker = clockIn(market, shift, me, need(startTime, 'startTime'));
    return { tracker, staffersAndShifts: answeredShift(market, shift, me).staffersAndShifts };
  });

  calls.worker('main', 'PUT /api/tracker/updateStartTime', (call) => {
    const { trackerId, startTime } = call.sent.record<TrackerStartTimeUpdate>();
    const tracker = ownTracker(call, trackerId);
    // The start can only move earlier: with 1000 stored, 1600 changes nothing and 400 becomes the
    // start. For settled hours the request is ignored and the tracker returned as it stands.
    if (!tracker.hasLoggedHoursConfirm) tracker.start = Math.min(tracker.start, need(startTime, 'startTime'));
    return tracker;
  });

  calls.worker('main', 'PUT /api/tracker/updateBreaks', (call) => {
    const { trackerId, breaks, state } = call.sent.record<TrackerBreaksUpdate>();
    const tracker = ownTracker(call, trackerId);
    if (tracker.hasLoggedHoursConfirm) refuse(409, 'These hours are already settled');
    // A break without an end closes with the tracker: an end of 0 becomes 900 if the tracker ended
    // at 900, and stays 0, still open, while it runs.
    tracker.breaks = need(breaks, 'breaks').map(({ start, end }) => ({ start, end: end || (tracker.end ?? 0) }));
    // A late message must not set a stopped tracker playing again.
    if (!tracker.end && (state === 'played' || state === 'paused')) tracker.state = state;
  });

  calls.worker('main', 'POST /api/tracker/stop', ({ market, me, sent }) => {
    const stop = sent.record<TrackerStopRequest>();
    checkIsMe(me, stop.userId);
    clockOut(market, market.shifts.get(stop.jobId), me, stop);
  });

  calls.worker('main', 'POST /api/tracker/tracker/updateTracker/stafferStillWorking', (call) => {
    const { trackerId } = call.sent.record<{ trackerId: string }>();
    ownTracker(call, trackerId).stillWorking = true;
  });

  calls.worker('main', 'GET /api/tracker/unconfirmed', ({ market, me }) =>
    market.shifts.by('worker', me._id).flatMap((shift) => {
      // Left over are trackers that have ended, are not settled and have no manual hours logged.
      const { tracker, manualHoursLogged } = assignmentOf(shift, me._id) ?? {};
      return tracker?.end && !tracker.hasLoggedHoursConfirm && !manualHoursLogged ? [tracker] : [];
    }),
  );

  calls.worker('main', 'PATCH /api/tracker/confirmLoggedHours/:userId', ({ market, me, path, sent }) => {
    checkIsMe(me, path['userId']);
    const shift = market.shifts.get(sent.record<LoggedHoursRequest>().jobId);
    const entry = ownEntry(shift, me);
    // Confirming the tracked hours drops the manual ones, and does so before `settleHours` gets
    // the entry. Settled hours keep their mark.
    if (!entry.tracker?.hasLoggedHoursConfirm) entry.manualHoursLogged = false;
    settleHours(market, shift, entry);
  });

  // Serves both the first request for other hours and a change to it.
  const askForHours = ({ market, me, path, sent }: UserCall) => {
    checkIsMe(me, path['userId']);
    const { jobId, startAndEndTime } = sent.record<LoggedHoursRequest>();
    askForOtherHours(market, market.shifts.get(jobId), me, need(startAndEndTime, 'startAndEndTime'));
    return { msg: 'success' };
  };
  calls.worker('main', 'POST /api/manualHoursLogged/requestFromStaffer/:userId', askForHours);
  calls.worker('main', 'PUT /api/manualHoursLogged/requestFromStaffer/update/:userId', askForHours);
}
