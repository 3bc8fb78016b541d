/*
 * Registers the calls with which a business edits, rebroadcasts and deletes its posted shifts,
 * singly or as a group. A call finds its shifts by id, has checkOwn confirm that the caller's
 * entity holds them, and runs its checks before it writes to a stored shift, so that a refusal
 * there leaves nothing half changed. Edits are written into the stored shifts in place, and the
 * event functions are then called with the matter that was touched. Group calls work shift by
 * shift, so the same request can have a different effect on a shift that has begun and on one
 * still to come.
 */
import type { RecurringShiftsBulkEdit, ShiftEditRequest } from '../../../src/app/records/requests/posting-requests.ts';
import type { ShiftPatient } from '../../../src/app/records/shifts/home-care.ts';
import { fullAddress } from '../../rules/addresses.ts';
import { broadcast } from '../../events/broadcast-events.ts';
import type { BusinessCall, Calls } from '../calls.ts';
import { readDay } from '../../basics/dates.ts';
import { deleted, edited, isLateForWorkers } from '../../events/editing-events.ts';
import { cancelledLate } from '../../events/money.ts';
import { checkOwn } from './hiring-calls.ts';
import { timesOn } from '../../rules/job-dates.ts';
import { cleanMarkup } from '../../basics/markup.ts';
import { type Matter, matterOfGroup, matterOfShift } from '../../rules/matter.ts';
import { breakLength } from '../../rules/money-sums.ts';
import { notYours, refuse, refusingWithMessage } from '../../basics/refusal.ts';
import { breakText, checkTerms, moveShift, shiftPatient, shiftTask, streetsOf } from '../../rules/posted-jobs.ts';
import type { StoredShift } from '../../store/shift-records.ts';
import { hasBegun, isConfirmed, isOver } from '../../rules/shift-rules.ts';

const GONE = 'Sorry, this shift is no longer available';

/** What of a matter can still change. */
function coming({ market }: BusinessCall, matter: Matter): Matter {
  // Shifts that are over or deleted drop out quietly: a group of five with two over goes on with
  // three. An empty rest is refused, so callers can count on at least one shift.
  const shifts = matter.shifts.filter((shift) => !isOver(shift, market.now()) && !shift.isDeleted);
  return shifts.length ? { ...matter, shifts } : refuse(409, GONE);
}

/** An end before the start is refused: who works the shift could not clock out any more. */
function checkStart(shift: StoredShift, shiftStartTime: number): void {
  // Only a later start is refused, and only once an assignment has a tracker. An earlier or equal
  // start passes.
  if (shiftStartTime > shift.shiftStartTime && shift.assignments.some(({ tracker }) => tracker)) {
    refuse(409, 'A shift whose worker has clocked in cannot begin later');
  }
}

/** All that stands against an edit, looked at before anything changes. */
function checkEdit(shifts: StoredShift[], sent: Partial<ShiftEditRequest>): void {
  const { rate, vacancies } = sent;
  for (const shift of shifts) {
    // The negated comparison also catches text that is no number, since NaN >= 30 is false. Each
    // shift is held against its own rate: in a group at 30 and 32, a new rate of 31 is refused at
    // the second.
    if (rate !== undefined && !(Number(rate) >= shift.rate)) refuse(409, `Minimum allowed rate is $${shift.rate}`);
    const places = Number(vacancies ?? shift.vacancies);
    // Places may shrink to the number of confirmed workers but not below: with three confirmed, 3
    // passes and 2 is refused.
    if (places < shift.assignments.filter(isConfirmed).length) refuse(409, 'More workers have already confirmed');
    checkTerms(Number(rate ?? shift.rate), places);
    // Sent times override stored ones, so a new start sent alone is still measured against the
    // stored end.
    const { shiftStartTime, shiftEndTime } = { ...shift, ...sent };
    if (!(shiftEndTime > shiftStartTime)) refuse(422, 'End time cannot be before start time');
    checkStart(shift, shiftStartTime);
  }
}

/** Who works a shift counts on its transit allowance from the start on. */
const isTakenBack = (
  { market }: BusinessCall,
  shift: StoredShift,
  allowance: number | string | null | undefined,
): boolean => allowance !== undefined && (Number(allowance) || 0) < shift.travelTime && hasBegun(shift, market.now());

/**
 * Shared by the single and the bulk edit. The group edit does not refuse here but leaves the
 * allowance out for the shifts concerned.
 */
const keepAllowance = (): never => refuse(409, 'The transit allowance of a shift that has started cannot be lowered');

/** A longer break would take back paid time. */
function checkBreak({ market }: BusinessCall, shift: StoredShift, unpaidBreak: string): void {
  // Both conditions must hold: before the start a break may grow, and a shorter or equal one
  // passes at any time.
  if (breakLength(unpaidBreak) > breakLength(shift.break.unpaid) && hasBegun(shift, market.now())) {
    refuse(409, 'The unpaid break of a shift that has started cannot be made longer');
  }
}

/**
 * Walks the stored patients, not the sent ones, so an edit can change a patient but neither add
 * nor remove one. A sent patient with an unknown id is ignored.
 */
function patientsOf(shift: StoredShift, sent: ShiftPatient[]): ShiftPatient[] {
  return (shift.homecareShift.patients ?? []).map((stored) => {
    const change = sent.find(({ id }) => id === stored.id);
    return change ? shiftPatient({ ...stored, ...change }, stored.address) : stored;
  });
}

/**
 * Writes straight into the stored shift and refuses nothing itself, so checkEdit and the allowance
 * test must come first. Fields that were not sent keep their value.
 */
function edit(shift: StoredShift, sent: Partial<ShiftEditRequest>): void {
  const { address, postalCode, city, latitude, longitude, homecareShift } = sent;
  if (sent.rate !== undefined) {
    // An edited rate becomes the new base: initialRate, which raise() notes for groups, is dropped
    // so that the next raise can note it afresh.
    shift.rate = shift.stafferRate = Number(sent.rate);
    delete shift.initialRate;
  }
  shift.vacancies = Number(sent.vacancies ?? shift.vacancies);
  // Null, empty text or text that is no number becomes 0. isTakenBack reads the value the same
  // way, so check and result agree.
  if (sent.travelTime !== undefined) shift.travelTime = Number(sent.travelTime) || 0;
  if (sent.shiftNotes !== undefined) shift.shiftNotes = cleanMarkup(sent.shiftNotes);
  if (address) {
    // The province is put back last, so it stays that of the shift whatever fullAddress makes of
    // the new place.
    const { province } = shift.companyAddress;
    const place = { street: address, code: postalCode, city, latitude, longitude };
    shift.companyAddress = { ...fullAddress(place, shift.companyAddress), province };
  }
  if (homecareShift) {
    // Without a patients list the empty array matches nobody and all stored patients stay. A sent
    // tasks list, by contrast, replaces the stored one whole.
    const patients = patientsOf(shift, homecareShift.patients ?? []);
    shift.homecareShift = {
      ...shift.homecareShift,
      ...(homecareShift.tasks ? { tasks: homecareShift.tasks.map(shiftTask) } : {}),
      patients,
    };
    // Has to follow the assignment above, because the streets are counted from the new patients.
    shift.isMultiAddressShift = streetsOf(shift.homecareShift) > 1;
  }
  const { shiftStartTime = shift.shiftStartTime, shiftEndTime = shift.shiftEndTime } = sent;
  // Sending the same times again does not count as a move, so moveShift is left alone.
  if (shiftStartTime !== shift.shiftStartTime || shiftEndTime !== shift.shiftEndTime) {
    moveShift(shift, { shiftStartTime, shiftEndTime });
  }
}

function editSingle(call: BusinessCall): void {
  const sent = call.sent.record<ShiftEditRequest>();
  const matter = checkOwn(call, matterOfShift(call.market, call.path['jobId']));
  if (matter.shifts[0].isDeleted) refuse(409, GONE);
  checkEdit(matter.shifts, sent);
  if (isTakenBack(call, matter.shifts[0], sent.travelTime)) keepAllowance();
  edit(matter.shifts[0], sent);
  edited(call.market, matter);
}

function editGroup(call: BusinessCall): void {
  // The times are taken out because one start and end would put every shift of the group at the
  // same moment.
  const { shiftStartTime: _start, shiftEndTime: _end, ...sent } = call.sent.record<ShiftEditRequest>();
  const matter = coming(call, checkOwn(call, matterOfGroup(call.market, call.path['groupId'])));
  checkEdit(matter.shifts, sent);
  const { travelTime, ...others } = sent;
  // Decided for each shift: when an allowance of 20 is lowered to 10, a shift that has begun keeps
  // 20 while those to come get 10.
  for (const shift of matter.shifts) edit(shift, isTakenBack(call, shift, travelTime) ? others : sent);
  edited(call.market, matter);
}

/** A business changes, repeats and deletes what it posted. */
export function editingCalls(calls: Calls): void {
  calls.business('business', 'PUT /api/jobs/editShift/:jobId', (call) => refusingWithMessage(() => editSingle(call)));

  calls.business('business', 'PUT /api/recurringShifts/admin/editShift/:groupId', (call) =>
    refusingWithMessage(() => editGroup(call)),
  );

  calls.business('main', 'PUT /api/recurringShifts/bulkEdit/:groupId', (call) => {
    const { jobs = [] } = call.sent.record<RecurringShiftsBulkEdit>();
    const matter = checkOwn(call, matterOfGroup(call.market, call.path['groupId']));
    // This pass only checks and collects. Writing waits for the loop below, so a refusal at the
    // third job leaves the first two as they were.
    const changes = jobs.map((job) => {
      const shift = matter.shifts.find(({ _id }) => _id === job._id) ?? notYours();
      const day =
        readDay(job.shiftDate, 'dd LLL,yy', shift.timeZone) ?? refuse(422, 'shiftDate is missing or not valid');
      const times = timesOn(day, job.shiftStartTime, job.shiftEndTime);
      if (!(times.shiftEndTime > times.shiftStartTime)) refuse(422, 'End time cannot be before start time');
      // An unchanged start may lie in the past, which lets a running shift get another end. A
      // changed start must be later than now.
      if (times.shiftStartTime !== shift.shiftStartTime && times.shiftStartTime <= call.market.now()) {
        refuse(422, 'A shift cannot be moved into the past');
      }
      checkStart(shift, times.shiftStartTime);
      if (isTakenBack(call, shift, job.transitAllowance)) keepAllowance();
      checkBreak(call, shift, job.unpaidBreak);
      return { shift, times, job };
    });
    for (const { shift, times, job } of changes) {
      // Comes before moveShift, so that lateness is judged by the times the workers had agreed to
      // and not by the new ones.
      if (isLateForWorkers(shift, call.market.now())) cancelledLate(call.market, shift);
      moveShift(shift, { ...times, unpaidBreak: breakText(job.unpaidBreak) });
      shift.travelTime = Number(job.transitAllowance) || 0;
    }
    edited(call.market, { ...matter, shifts: changes.map(({ shift }) => shift) });
  });

  calls.business('business', 'PUT /api/jobs/editShiftUnitNumber/job', (call) => {
    // Ownership is checked for the whole list before the first unit number is written.
    const changes = call.sent.list<{ jobId: string; unitNumber: string }>('jobs').map(({ jobId, unitNumber }) => {
      const [shift] = checkOwn(call, matterOfShift(call.market, jobId)).shifts;
      return { shift, unitNumber };
    });
    for (const { shift, unitNumber } of changes) shift.unitNumber = unitNumber;
  });

  repeatingCalls(calls);
  deletingCalls(calls);
}

function raise({ shifts, group }: Matter, rate: number): void {
  // The new rate has to beat the highest in the matter: with shifts at 28, 30 and 35, a rate of 35
  // is refused and 36 is given to all three.
  const present = Math.max(...shifts.map((shift) => shift.rate));
  if (!(rate > present)) refuse(409, `Minimum rate allowed is $ ${present}`);
  checkTerms(rate, 1);
  for (const shift of shifts) {
    // Only the first raise is noted: going from 30 to 32 and then 35 leaves initialRate at 30.
    if (group) shift.initialRate ??= shift.rate;
    shift.rate = shift.stafferRate = rate;
  }
}

/** From the list with a higher rate, after an edit with everything as it is: the latter reads refusals as records. */
function rebroadcast(call: BusinessCall, find: () => Matter): void {
  const { everyone, updatedRate } = call.sent.record<{ everyone: boolean | string; updatedRate: string | number }>();
  const send = () => {
    const matter = coming(call, checkOwn(call, find()));
    // Runs before the shifts are marked as broadcast, so a refused rate leaves them unmarked.
    if (updatedRate !== undefined) raise(matter, Number(updatedRate));
    for (const shift of matter.shifts) shift.isBroadcast = true;
    // The flag may arrive as a boolean or as text. Both true and 'true' count, and a missing one
    // reads as false.
    broadcast(call.market, matter, String(everyone) === 'true');
  };
  if (updatedRate === undefined) refusingWithMessage(send);
  else send();
}

function repeatingCalls(calls: Calls): void {
  calls.business('business', 'PUT /api/jobs/rebroadcastShift/:jobId', (call) =>
    rebroadcast(call, () => matterOfShift(call.market, call.path['jobId'])),
  );
  calls.business('business', 'PUT /api/recurringShifts/rebroadcastShift/:groupId', (call) =>
    rebroadcast(call, () => matterOfGroup(call.market, call.path['groupId'])),
  );
}

function deletingCalls(calls: Calls): void {
  calls.business('main', 'DELETE /api/jobs/deleteShift/:jobId', (call) => {
    const matter = checkOwn(call, matterOfShift(call.market, call.path['jobId']));
    // Deleting a second time ends quietly, without a second deletion event.
    if (matter.shifts[0].isDeleted) return;
    if (hasBegun(matter.shifts[0], call.market.now())) refuse(409, 'This shift has already started');
    deleted(call.market, matter, 'single');
  });

  calls.business('main', 'POST /api/recurringShifts/admin/deleteShift/:groupId', (call) => {
    const { market, path, query, sent } = call;
    const { specificJobs = {}, cancellationReason } = sent.record<{
      specificJobs: Record<string, boolean>;
      cancellationReason: string;
    }>();
    const kind = query.text('toDelete');
    if (kind !== 'future' && kind !== 'specific') refuse(422, 'Please choose the shifts to delete');
    const matter = checkOwn(call, matterOfGroup(market, path['groupId']));
    // With 'future' the whole group is chosen, with 'specific' only the ids marked true in
    // specificJobs.
    const chosen = matter.shifts.filter(({ _id }) => kind === 'future' || specificJobs[_id]);
    if (!chosen.length) refuse(422, 'Please choose the shifts to delete');
    // Shifts that have begun are left out, not refused: of three chosen with one begun, two are
    // deleted. Only when none remains does the call fail.
    const shifts = chosen.filter((shift) => !hasBegun(shift, market.now()));
    if (!shifts.length) refuse(409, 'This shift has already started');
    deleted(market, { ...matter, shifts }, kind, cancellationReason);
  });
}
