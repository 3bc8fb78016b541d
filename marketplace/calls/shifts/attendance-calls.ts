/*
 * Takes a worker through the hours of a shift: being on site, clocking in, correcting start and
 * breaks, clocking out, then confirming the hours or asking for others. Most steps check the
 * caller and the values sent and leave the change to the attendance events; breaks and the
 * still-working mark are written straight to the stored tracker. Calls that bring a tracker's id
 * find it through ownTracker, the others begin with a shift.
 */
import type {
  LoggedHoursRequest,
  TrackerBreaksUpdate,
  TrackerStartRequest,
  TrackerStartTimeUpdate,
  TrackerStopRequest,
} from '../../../src/app/records/requests/tracker-requests.ts';
import {
  askForOtherHours,
  clockIn,
  clockOut,
  confirmHours,
  isOnSite,
  moveStart,
  ownEntry,
} from '../../events/attendance-events.ts';
import type { Calls, UserCall } from '../calls.ts';
import { checkIsMe, need, needNumber, notFound, notYours, refuse } from '../../basics/refusal.ts';
import { answeredShift } from '../../faces/shift-faces.ts';
import type { StoredShift, StoredTracker } from '../../store/shift-records.ts';
import { assignmentOf } from '../../rules/shift-rules.ts';

/** A worker's own tracker and the shift it runs on. */
function ownTracker({ market, me }: UserCall, id: string | undefined): { tracker: StoredTracker; shift: StoredShift } {
  // Trackers live in a shift's assignments, so the shift is found first and the caller's
  // assignment on it second. A colleague's tracker id does find the shift, but fails the
  // comparison below and ends in notYours.
  const [shift] = market.shifts.by('tracker', id);
  if (!shift) notFound();
  const tracker = assignmentOf(shift, me._id)?.tracker;
  // The second test covers a missing id: undefined would equal the id of a missing tracker.
  return tracker?._id === id && tracker ? { tracker, shift } : notYours();
}

/** A worker clocks in and out and settles the hours. */
export function attendanceCalls(calls: Calls): void {
  calls.worker('main', 'POST /api/jobs/ensureLocation/:me/:jobId', ({ market, me, path, sent }) => {
    const { lat, lng } = sent.record<{ lat: number; lng: number }>();
    // Both coordinates must be numbers, which is settled before the shift is looked up.
    const point = { latitude: needNumber(lat, 'lat'), longitude: needNumber(lng, 'lng') };
    const shift = market.shifts.get(path['jobId']);
    // Only who works there may find out where it is.
    ownEntry(shift, me);
    if (!isOnSite(shift, point)) refuse(409, 'USER_NOT_ON_JOB_LOCATION');
  });

  calls.worker('main', 'POST /api/tracker/start', ({ market, me, sent }) => {
    const { jobId, userId, startTime } = sent.record<TrackerStartRequest>();
    checkIsMe(me, userId);
    const shift = market.shifts.get(jobId);
    const tracker = clockIn(market, shift, me, needNumber(startTime, 'startTime'));
    // Put together after clockIn has returned, so the shift in the answer is read once the
    // clock-in is done.
    return { tracker, staffersAndShifts: answeredShift(market, shift, me).staffersAndShifts };
  });

  calls.worker('main', 'PUT /api/tracker/updateStartTime', (call) => {
    const { trackerId, startTime } = call.sent.record<TrackerStartTimeUpdate>();
    const { tracker, shift } = ownTracker(call, trackerId);
    moveStart(call.market, shift, tracker, needNumber(startTime, 'startTime'));
    return tracker;
  });

  calls.worker('main', 'PUT /api/tracker/updateBreaks', (call) => {
    const { trackerId, breaks, state } = call.sent.record<TrackerBreaksUpdate>();
    const { tracker } = ownTracker(call, trackerId);
    // A break still open takes the tracker's end: with a tracker ended at 5000, a break from 4000
    // with end 0 becomes 4000 to 5000. While the tracker runs there is no end to take, and the
    // break stays open.
    const taken = need(breaks, 'breaks').map(({ start, end }) => ({ start, end: end || tracker.end }));
    // Sending the same breaks again after clocking out changes nothing, so it passes before the
    // check for settled hours could refuse it. A running tracker goes on, since its state may
    // differ even when the breaks don't. Comparing as text needs the same order of keys on both
    // sides, which the mapping above gives.
    if (JSON.stringify(taken) === JSON.stringify(tracker.breaks) && tracker.end) return;
    if (tracker.hasLoggedHoursConfirm) refuse(409, 'These hours are already settled');
    tracker.breaks = taken;
    // After the end the state is left alone, and so it is for any other word; the breaks are
    // stored either way.
    if (!tracker.end && (state === 'played' || state === 'paused')) tracker.state = state;
  });

  calls.worker('main', 'POST /api/tracker/stop', ({ market, me, sent }) => {
    const stop = sent.record<TrackerStopRequest>();
    // The user id sent along must be the caller's; the clock-out itself works with me.
    checkIsMe(me, stop.userId);
    clockOut(market, market.shifts.get(stop.jobId), me, stop);
  });

  calls.worker('main', 'POST /api/tracker/tracker/updateTracker/stafferStillWorking', (call) => {
    const { trackerId } = call.sent.record<{ trackerId: string }>();
    ownTracker(call, trackerId).tracker.stillWorking = true;
  });

  calls.worker('main', 'GET /api/tracker/unconfirmed', ({ market, me, query }) => {
    checkIsMe(me, query.text('contractorId'));
    return market.shifts.by('worker', me._id).flatMap((shift) => {
      const { tracker, manualHoursLogged } = assignmentOf(shift, me._id) ?? {};
      // Waiting for an answer means clocked out, not confirmed, and no hours logged by hand. A
      // tracker still running has no end and is left out.
      return tracker?.end && !tracker.hasLoggedHoursConfirm && !manualHoursLogged ? [tracker] : [];
    });
  });

  calls.worker('main', 'PATCH /api/tracker/confirmLoggedHours/:me', ({ market, me, sent }) => {
    const shift = market.shifts.get(sent.record<LoggedHoursRequest>().jobId);
    confirmHours(market, shift, ownEntry(shift, me));
  });

  // Asking for the first time and changing that request run through the same handler. Without
  // startAndEndTime the call is refused before askForOtherHours starts.
  const askForHours = ({ market, me, sent }: UserCall) => {
    const { jobId, startAndEndTime } = sent.record<LoggedHoursRequest>();
    askForOtherHours(market, market.shifts.get(jobId), me, need(startAndEndTime, 'startAndEndTime'));
    return { msg: 'success' };
  };
  calls.worker('main', 'POST /api/manualHoursLogged/requestFromStaffer/:me', askForHours);
  calls.worker('main', 'PUT /api/manualHoursLogged/requestFromStaffer/update/:me', askForHours);
}
