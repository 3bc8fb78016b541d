/*
 * Builds the forms in which stored shifts are sent to workers, to businesses and in notices. A
 * base form takes the stored record apart, replaces the entity id by its record and leaves out
 * internal fields; the others start from it. The worker form then cuts away what concerns other
 * workers, and exact addresses of home care before hiring, while the business forms add workers'
 * records. Filters and unit checks compare ids, so they must run before records take the ids'
 * place. Groups are sent as lists of such shifts with their span.
 */
import type { Address, UserRecord } from '../../src/app/records/users/user-record.ts';
import type { HomecareShift, ShiftPatient } from '../../src/app/records/shifts/home-care.ts';
import type {
  BroadcastRecipient,
  RecurrentShiftTemplate,
  RecurringShiftGroup,
  RecurringShiftInfo,
  Shift,
  ShiftAssignment,
  ShiftRequestItem,
} from '../../src/app/records/shifts/shift.ts';
import type { Market } from '../store/market.ts';
import type { StoredAssignment, StoredShift } from '../store/shift-records.ts';
import {
  assignmentOf,
  byStart,
  comingShifts,
  isFilled,
  isHired,
  isHiredOn,
  isOngoing,
  lastKnownShifts,
} from '../rules/shift-rules.ts';
import type { StoredUser } from '../store/user-records.ts';
import { shiftEntity, workerForBusiness } from './user-faces.ts';

/** The forms in which shifts travel. Lists that the app reads untested are never missing. */

function plainShift(market: Market, shift: StoredShift, forWorker: boolean): Shift {
  // careNotes and team are kept out of the rest, so neither travels as it is stored; of the notes,
  // just a sign for each patient goes on below. The other fields taken out return under the names
  // the app reads.
  const {
    entity,
    group,
    isBroadcast,
    vacancies,
    recipients,
    interested,
    assignments,
    careNotes,
    team: _team,
    ...rest
  } = shift;
  return {
    ...rest,
    entity: shiftEntity(market, market.entities.get(entity), forWorker),
    isABroadcastRequest: {
      isTrue: isBroadcast,
      vacancies,
      broadcastedTo: recipients,
      interestedStaffers: interested,
      broadcastedStaffer: [],
    },
    staffersAndShifts: assignments.map(withoutNotes),
    recurringShift: group ? { isTrue: true, groupJobId: group } : { isTrue: false },
    homecareShift: withNoteSigns(shift.homecareShift, careNotes),
  };
}

const withoutNotes = ({
  endNoted: _endNoted,
  isStopForced: _isStopForced,
  ...assignment
}: StoredAssignment): ShiftAssignment => assignment;

/** The readable text leaves only through the care-notes call. */
const withNoteSigns = (care: HomecareShift, notes: Record<string, string>): HomecareShift =>
  care.patients
    ? {
        ...care,
        patients: care.patients.map((patient) => ({ ...patient, careNotes: notes[patient.id] ? 'saved' : undefined })),
      }
    : care;

const templateOf = (market: Market, group: string | undefined): RecurrentShiftTemplate | undefined => {
  // A shift without a group, or a group without a template, ends in undefined; the callers turn
  // that into null, an empty list or no fields at all.
  const template = market.templates.find(market.groups.find(group)?.template);
  if (!template) return undefined;
  const { entity: _entity, ...record } = template;
  return record;
};

/* Workers */

const roughly = (degrees: number | undefined) => (degrees === undefined ? undefined : Math.round(degrees * 100) / 100);

/**
 * The spread comes first so that the later fields win. The code stands in for the street, and a
 * latitude of 43.6532 becomes 43.65, which is exact to about a kilometre.
 */
const areaOf = (address: Address): Address => ({
  ...address,
  street: address.code ?? '',
  latitude: roughly(address.latitude),
  longitude: roughly(address.longitude),
  location: undefined,
  suiteNumber: undefined,
});

/** Before they are hired, workers learn the area of a patient's home, not the address. */
function withoutAddresses(shift: Shift): Shift {
  const patients = shift.homecareShift.patients?.map((patient): ShiftPatient => ({
    ...patient,
    address: areaOf(patient.address),
  }));
  return {
    ...shift,
    companyAddress: areaOf(shift.companyAddress),
    homecareShift: { ...shift.homecareShift, patients },
  };
}

/** Of other workers, only what the count of filled places needs. */
const others = ({ staffer, state, active, isConfirmedShift }: ShiftAssignment): ShiftAssignment => ({
  staffer,
  state,
  active,
  isConfirmedShift,
});

function workerShift(market: Market, stored: StoredShift, worker: StoredUser): Shift {
  const { initialRate: _rate, initialStafferRate: _stafferRate, ...shift } = plainShift(market, stored, true);
  // Works while entries carry ids: a record in place of the id would match nobody, and the
  // worker's own entry would be cut down like the others.
  const mine = ({ staffer }: ShiftAssignment | BroadcastRecipient) => staffer === worker._id;
  const seen: Shift = {
    ...shift,
    staffersAndShifts: shift.staffersAndShifts.map((entry) => (mine(entry) ? entry : others(entry))),
    isABroadcastRequest: {
      ...shift.isABroadcastRequest,
      broadcastedTo: shift.isABroadcastRequest.broadcastedTo.filter(mine),
      interestedStaffers: shift.isABroadcastRequest.interestedStaffers.filter((id) => id === worker._id),
    },
  };
  return shift.homecareShift.isTrue && !isHiredOn(stored, worker._id) ? withoutAddresses(seen) : seen;
}

/** Single shifts one by one, a group as one item with the fields of its first shift that is not over. */
export function availableItems(market: Market, stored: StoredShift[], worker: StoredUser): Shift[] {
  const seen = new Set<string>();
  // toSorted leaves the caller's list as it was. The order by start also places each group where
  // its earliest listed shift stands.
  return stored.toSorted(byStart).flatMap((shift) => {
    if (!shift.group) return [workerShift(market, shift, worker)];
    if (seen.has(shift.group)) return [];
    seen.add(shift.group);
    // The group's shifts come from the market, not from the list passed in, so they can include
    // some that the list lacks. At least one must still be coming, since the item is built on
    // jobs[0].
    const jobs = comingShifts(market, shift.group).map((job) => workerShift(market, job, worker));
    const template = templateOf(market, shift.group);
    const made = template
      ? { groupShift: { recurrentShiftTemplateId: template }, recurrentShiftTemplate: [template] }
      : {};
    const recurringShift: RecurringShiftInfo = { isTrue: true, groupJobId: shift.group, ...made };
    return [{ ...jobs[0], recurringShift, jobs, ...span(jobs) }];
  });
}

/**
 * Needs a list that is not empty and runs by start: shifts on May 3 and May 10 span from the start
 * of the first to the end of the second.
 */
const span = (jobs: Shift[]) => ({ from: jobs[0].shiftStartTime, to: jobs[jobs.length - 1].shiftEndTime });

/** A booked shift: on its own even in a group, which stands inside as a record. */
export function upcomingItem(market: Market, stored: StoredShift, worker: StoredUser): Shift {
  const shift = workerShift(market, stored, worker);
  if (!stored.group) return shift;
  // Here groupJobId is a record, not the bare id of the base form; without a template it holds
  // null in its place.
  const groupJobId = { _id: stored.group, recurrentShiftTemplateId: templateOf(market, stored.group) ?? null };
  return { ...shift, recurringShift: { isTrue: true, groupJobId } };
}

/** The reply to a worker who confirms or starts: the entries hold records, of others the name alone. */
export function answeredShift(market: Market, stored: StoredShift, worker: StoredUser): Shift {
  const shift = workerShift(market, stored, worker);
  const recordOf = (id: string): UserRecord => {
    if (id === worker._id) return workerForBusiness(worker);
    const { _id, type, firstName, lastName, profileUrl } = market.users.get(id);
    // Of the last name the initial and a dot remain; an empty one gives just the dot.
    return { _id, type, firstName, lastName: `${lastName.charAt(0)}.`, profileUrl };
  };
  const staffersAndShifts = shift.staffersAndShifts.map((entry) => ({
    ...entry,
    staffer: typeof entry.staffer === 'string' ? recordOf(entry.staffer) : entry.staffer,
  }));
  return { ...shift, staffersAndShifts };
}

/* Notifications */

export function noticeShift(market: Market, stored: StoredShift, reader: StoredUser): Shift {
  const shift = reader.type === 'staffer' ? workerShift(market, stored, reader) : plainShift(market, stored, false);
  return { ...shift, staffersAndShifts: shift.staffersAndShifts.filter(({ state }) => state !== 'rejected') };
}

export function noticeGroup(market: Market, group: string, reader: StoredUser): RecurringShiftGroup {
  // Must find at least one shift, as the first and the last are read without a check.
  const stored = lastKnownShifts(market, group);
  const jobs = stored.map((shift) => noticeShift(market, shift, reader));
  return {
    _id: group,
    jobs,
    ...span(jobs),
    endTime: stored[stored.length - 1].shiftEndTime,
    recurrentShiftTemplateId: templateOf(market, group) ?? null,
    isMultiAddressShift: stored[0].isMultiAddressShift ?? false,
  };
}

/* Businesses */

const workerRecord = (market: Market, id: string, shift: StoredShift): UserRecord =>
  workerForBusiness(market.users.get(id), market.entities.get(shift.entity));

/**
 * The tracker is put on the worker's record itself, not in an entry around it.
 */
const withTracker = (market: Market, shift: StoredShift, assignments: StoredAssignment[]) =>
  assignments.map(({ staffer, tracker }) => ({ ...workerRecord(market, staffer, shift), tracker }));

/** A shift with the workers' records in it; `kept` chooses the entries that go along. */
export function workedShift(
  market: Market,
  stored: StoredShift,
  kept: (assignment: StoredAssignment) => boolean = () => true,
): Shift {
  const assignments = stored.assignments.filter(kept);
  return {
    ...plainShift(market, stored, false),
    staffersAndShifts: assignments.map((entry) => ({
      ...withoutNotes(entry),
      staffer: workerRecord(market, entry.staffer, stored),
    })),
  };
}

/** Whether a worker has been in the shift's unit before. */
const knowsUnit = (market: Market, { entity, unitNumber }: StoredShift, worker: string): boolean =>
  unitNumber !== '' &&
  market.shifts
    .by('worker', worker)
    .some(
      (other) =>
        other.entity === entity && other.unitNumber === unitNumber && assignmentOf(other, worker)?.state === 'complete',
    );

function requestOf(
  market: Market,
  stored: StoredShift,
  shift: Shift = plainShift(market, stored, false),
): ShiftRequestItem {
  // Compares ids, so an entry that already holds a record gets false. A shift without a unit
  // number gives false as well; otherwise shifts of one entity that lack it would count as the
  // same unit.
  const withUnit = <T extends { staffer: string | UserRecord }>(entry: T) => ({
    ...entry,
    hasContractorWorkedInUnit: typeof entry.staffer === 'string' && knowsUnit(market, stored, entry.staffer),
  });
  const template = templateOf(market, stored.group);
  // A broadcast is given no single state; otherwise the first assignment's counts, and the key is
  // missing if there is none.
  const state = stored.isBroadcast ? undefined : stored.assignments[0]?.state;
  // hiredStaffers is a placeholder: both callers overwrite it, each with its own choice of
  // entries.
  return {
    ...shift,
    isABroadcastRequest: {
      ...shift.isABroadcastRequest,
      broadcastedTo: shift.isABroadcastRequest.broadcastedTo.map(withUnit),
      broadcastedStaffer: stored.recipients.map(({ staffer }) => workerRecord(market, staffer, stored)),
    },
    staffersAndShifts: shift.staffersAndShifts.map(withUnit),
    recurringShift: { ...shift.recurringShift, groupShift: { recurrentShiftTemplateId: template ? [template] : [] } },
    isFilled: isFilled(stored),
    isOngoingShift: isOngoing(stored, market.now()),
    completedStaffersCount: stored.assignments.filter(({ state }) => state === 'complete').length,
    hiredStaffers: [],
    ...(state ? { state } : {}),
  };
}

/**
 * Takes hired entries, where the request list below takes in every entry of its first shift that
 * is not rejected.
 */
export function calendarItem(market: Market, stored: StoredShift): ShiftRequestItem {
  return {
    ...requestOf(market, stored),
    hiredStaffers: withTracker(market, stored, stored.assignments.filter(isHired)),
  };
}

/** One line of the request lists: a single shift, or a group by its shifts that are not over. */
export function requestItem(market: Market, stored: StoredShift[]): ShiftRequestItem {
  // The list must not be empty, and its order matters: the first shift lends the item its fields,
  // state and workers.
  const [first] = stored;
  const booked = first.assignments.filter(({ state }) => state !== 'rejected');
  // The first form is handed on to requestOf, so it is not built twice.
  const jobs = stored.map((shift) => plainShift(market, shift, false));
  // What follows the spread replaces the first shift's own values: a group is filled once all its
  // listed shifts are, so two filled out of three give false.
  return {
    ...requestOf(market, first, jobs[0]),
    _id: first.group ? { groupJobId: first.group } : first._id,
    jobs,
    isFilled: stored.every(isFilled),
    hiredStaffers: withTracker(market, first, booked),
  };
}
