/*
 * Turns a loosely typed posting into a complete shift record, and makes moved or copied shifts out
 * of an existing one. Terms and times are checked first; then the place is settled, because the
 * day, the holiday pay and the patients' addresses depend on it. The fee and payout settings come
 * from the poster's own record, not from the posting. New and copied shifts are only returned, so
 * the caller has to store them. A copy passes through the same step as a move, which keeps its day
 * and holiday pay in line with its start.
 */
import type { RecurringDates } from '../../src/app/records/requests/posting-requests.ts';
import type { Address } from '../../src/app/records/users/user-record.ts';
import type { HomecareShift, ShiftPatient, ShiftTask } from '../../src/app/records/shifts/home-care.ts';
import { fullAddress } from './addresses.ts';
import { VSC } from '../data/credential-data.ts';
import { isHoliday, isoInZone, knownZone } from '../basics/dates.ts';
import type { Market } from '../store/market.ts';
import { cleanMarkup } from '../basics/markup.ts';
import { needNumber, refuse } from '../basics/refusal.ts';
import type { StoredShift } from '../store/shift-records.ts';
import { SUB_SKILLS } from './skills.ts';
import type { StoredEntity, StoredUser } from '../store/user-records.ts';

/** One shift as any of the posting calls sends it; nothing in it is certain. */
export interface PostedJob {
  /**
   * May be a list or text with commas; the first entry becomes the shift's skill.
   */
  skill?: string | string[];
  rate?: number | string;
  vacancies?: number | string;
  shiftStartTime?: number;
  shiftEndTime?: number;
  shiftDate?: string;
  timeZone?: string;
  province?: string;
  companyAddress?: unknown;
  homecareShift?: Partial<HomecareShift> | null;
  unpaidBreak?: string;
  /**
   * In hours, as it is added to the hours worked when pay is summed. Missing or unreadable text
   * counts as 0.
   */
  travelTime?: string | number | null;
  unitNumber?: string;
  subSkills?: string | string[] | null;
  /**
   * Read only when `subSkills` is null or missing; an empty `subSkills` still goes first.
   */
  selectedSubSkills?: string | string[];
  shiftNotes?: string;
  disclaimer?: string;
  isTrainingShift?: boolean;
  trainingRequired?: boolean;
  isTipIncluded?: boolean;
  isCertificateRequired?: boolean;
  searchBy?: string[];
  /**
   * Matched by `_id` where there is one, otherwise by `type`.
   */
  certificateRestrictions?: { _id?: string; type?: string }[];
  team?: { _id?: string } | null;
  broadcastToTeam?: boolean;
  staffersAndShifts?: { staffer?: unknown }[];
  recurringData?: RecurringDates;
}

/**
 * What may differ between the shifts of one posting, in Unix seconds, so that one job can be
 * combined with many times.
 */
export interface ShiftTimes {
  shiftStartTime: number;
  shiftEndTime: number;
  /** As the business wrote the day. */
  shiftDate?: string;
  /**
   * Goes before the job's own break; when a shift is moved without it, the old break stays.
   */
  unpaidBreak?: string;
}

export interface Poster {
  market: Market;
  me: StoredUser;
  entity: StoredEntity;
}

/**
 * "bartender, host," gives two entries, since blanks are dropped. Entries of an array are trimmed
 * but not split at commas.
 */
const listOf = (value: string | string[] | null | undefined): string[] =>
  (Array.isArray(value) ? value : (value ?? '').split(',')).map((text) => text.trim()).filter(Boolean);

/**
 * "wound care" becomes "Wound Care"; a name that the catalogue lacks stays as sent.
 */
const catalogueName = (name: string): string =>
  SUB_SKILLS.find((known) => known.toLowerCase() === name.toLowerCase()) ?? name;

/**
 * `breakLength` finds no number in 'No break' and so counts it as 0 seconds.
 */
export const breakText = (sent: string | undefined): string => (!sent || sent === '0 minutes' ? 'No break' : sent);

/** A task chosen from the company's list becomes one that a worker can tick off. */
export function shiftTask(sent: object): ShiftTask {
  // The cast checks nothing, hence a fallback for each field below.
  const task = sent as ShiftTask;
  // A task sent with one of the two ids gets it under both names; if both were sent, each keeps
  // its own.
  const id = task._id ?? task.id ?? '';
  return {
    _id: id,
    id: task.id ?? id,
    name: task.name ?? task.title ?? '',
    description: task.description ?? '',
    isRequired: task.isRequired ?? false,
    isCompleted: task.isCompleted ?? false,
  };
}

export function shiftPatient(sent: ShiftPatient, place?: Address): ShiftPatient {
  // Care notes are taken out here so that they don't become part of the shift's patient.
  const { careNote: _careNote, careNotes: _careNotes, ...patient } = sent;
  return { ...patient, address: fullAddress(patient.address, place), tasks: (patient.tasks ?? []).map(shiftTask) };
}

function careOf(sent: PostedJob['homecareShift'], place: Address): HomecareShift {
  // A `patients` list wins over a single `patient`, even when it is empty.
  const given = sent?.patients ?? (sent?.patient ? [sent.patient] : []);
  const patients = given.map((patient) => shiftPatient(patient, place));
  const tasks = (sent?.tasks ?? []).map(shiftTask);
  // Patients make it a care shift even without the flag. With neither, tasks that were sent are
  // dropped.
  const isTrue = Boolean(sent?.isTrue) || patients.length > 0;
  return isTrue ? { isTrue, patients, tasks, patientId: patients[0]?.id } : { isTrue: false };
}

/**
 * Two patients with the same street count once; above 1, the shift is marked as having several
 * addresses.
 */
export const streetsOf = ({ patients = [] }: HomecareShift): number =>
  new Set(patients.map(({ address }) => address.street)).size;

/** Where a job takes place and by which clock. */
export function placeOf({ entity }: Poster, { companyAddress, province: sent, timeZone }: PostedJob) {
  const address = fullAddress(companyAddress, entity.address);
  // `||` rather than `??`, so that an empty province also falls through to the next source.
  const province = sent || address.province || entity.address?.province || 'Ontario';
  return { address, province, timeZone: knownZone(timeZone, province) };
}

/** The start with its offset; what was sent stays when it means the same day. */
function dayOf({ shiftStartTime, shiftDate }: ShiftTimes, timeZone: string): string {
  const start = isoInZone(shiftStartTime, timeZone);
  // Both days are read by the shift's zone. For a start at 20:00 on 1 March in Toronto, a sent
  // '2025-03-02T01:00:00Z' is the same moment, so both begin with 2025-03-01 and the sent text is
  // kept.
  const sent = shiftDate ? isoInZone(Date.parse(shiftDate) / 1000, timeZone) : '';
  return shiftDate && sent.slice(0, 10) === start.slice(0, 10) ? shiftDate : start;
}

function checkTimes({ shiftStartTime, shiftEndTime }: ShiftTimes, now: number): void {
  // Numbers must be certain before the comparisons: with undefined both would be false and let the
  // times through.
  needNumber(shiftStartTime, 'shiftStartTime');
  needNumber(shiftEndTime, 'shiftEndTime');
  if (shiftEndTime <= shiftStartTime) refuse(422, 'End time cannot be before start time');
  // A minute of slack lets a job that starts right now survive the delay of sending it.
  if (shiftStartTime < now - 60) refuse(422, 'Start time cannot be before the current time');
}

/** Nobody is paid half a cent, or hired by halves. */
export function checkTerms(rate: number, vacancies: number): void {
  // Written as a negation so that NaN is refused here too.
  if (!(vacancies >= 1)) refuse(422, 'Vacancies must be at least 1');
  if (!Number.isInteger(vacancies)) refuse(422, 'Vacancies must be a whole number');
  // 18.25 comes back unchanged from two decimals; 18.255 does not. A rate of 0 passes, so
  // `shiftFrom` tests for that itself.
  if (Number(rate.toFixed(2)) !== rate) refuse(422, 'The rate must be in whole cents');
}

/** The shift that a posted job becomes at the given times. Terms and owner come from the caller's own records. */
export function shiftFrom(poster: Poster, job: PostedJob, times: ShiftTimes): StoredShift {
  const { market, me, entity } = poster;
  const rate = needNumber(job.rate, 'rate');
  const vacancies = needNumber(job.vacancies ?? 1, 'vacancies');
  checkTerms(rate, vacancies);
  if (rate <= 0) refuse(422, 'The rate must be above 0');
  checkTimes(times, market.now());

  const [skill] = listOf(job.skill);
  if (!skill) refuse(422, 'skill is missing or not valid');
  const { address, province, timeZone } = placeOf(poster, job);
  const homecareShift = careOf(job.homecareShift, address);
  const wanted = job.certificateRestrictions ?? [];
  // Only requirements that this company has on record can match; others that were asked for don't
  // reach `certificateRequirement`.
  const credentials = market.accounts.requirements
    .by('entity', entity._id)
    .filter((known) => wanted.some(({ _id, type }) => (_id ? _id === known._id : type === known.type)));

  // The two fees are on different scales: `serviceFeePercentageRate` is a fraction, so 0.03 of 100
  // dollars is 3, while `commission` is a percentage.
  return {
    _id: market.newId(),
    created: market.clock.iso(),
    creator: me._id,
    entity: entity._id,
    skill,
    subSkills: listOf(job.subSkills ?? job.selectedSubSkills).map(catalogueName),
    shiftStartTime: times.shiftStartTime,
    shiftEndTime: times.shiftEndTime,
    shiftDate: dayOf(times, timeZone),
    timeZone,
    province,
    companyAddress: address,
    unitNumber: job.unitNumber ?? '',
    isMultiAddressShift: streetsOf(homecareShift) > 1,
    rate,
    stafferRate: rate,
    serviceFeePercentageRate: 0.03,
    overtimeSettings: { multiplier: 1.5 },
    travelTime: Number(job.travelTime) || 0,
    break: { unpaid: breakText(times.unpaidBreak ?? job.unpaidBreak) },
    isTipIncluded: job.isTipIncluded ?? false,
    isStatPay: isHoliday(times.shiftStartTime, timeZone, address.country),
    is24HoursBadge: false,
    is48HourPayBadge: me.is48HourPayBadge,
    commission: me.commission,
    weeklyEmployerInvoice: me.weeklyEmployerInvoice,
    isTrainingShift: job.isTrainingShift ?? false,
    trainingRequired: job.trainingRequired ?? false,
    disclaimer: job.disclaimer ?? '',
    vunerableCheckRequired: [...(job.searchBy ?? []), ...wanted.map(({ type }) => type)].includes(VSC),
    isCertificateRequired: job.isCertificateRequired ?? false,
    certificateRequirement: credentials,
    shiftNotes: cleanMarkup(job.shiftNotes ?? ''),
    supervisor: { name: entity.contactPerson ?? '' },
    homecareShift,
    isDeleted: false,
    isBroadcast: true,
    vacancies,
    recipients: [],
    interested: [],
    assignments: [],
    careNotes: {},
    team: teamOf(market, entity, job),
  };
}

/** Moves a shift; its day and holiday pay follow. */
export function moveShift(shift: StoredShift, { shiftStartTime, shiftEndTime, unpaidBreak }: ShiftTimes): void {
  // Changes the shift in place. The day is always written anew from the start, even if the times
  // carry a `shiftDate`.
  Object.assign(shift, {
    shiftStartTime,
    shiftEndTime,
    shiftDate: isoInZone(shiftStartTime, shift.timeZone),
    isStatPay: isHoliday(shiftStartTime, shift.timeZone, shift.companyAddress.country),
    ...(unpaidBreak === undefined ? {} : { break: { unpaid: breakText(unpaidBreak) } }),
  });
}

/** The same shift at another time, with nobody on it yet. */
export function copyOf(market: Market, pattern: StoredShift, times: ShiftTimes): StoredShift {
  // The lists of people are emptied before the deep copy, which keeps later changes to tasks or
  // addresses away from the pattern. A group id is carried over.
  const copy = structuredClone({ ...pattern, recipients: [], interested: [], assignments: [], careNotes: {} });
  Object.assign(copy, { _id: market.newId(), created: market.clock.iso(), isBroadcast: true, isDeleted: false });
  for (const task of tasksOf(copy.homecareShift)) task.isCompleted = false;
  // Comes after the copy is made, as it reads the zone and country from it.
  moveShift(copy, times);
  return copy;
}

/** All tasks of a visit, whatever list they stand in. */
export const tasksOf = ({ patients = [], tasks = [], alayacareShift }: HomecareShift): ShiftTask[] => [
  ...patients.flatMap((patient) => patient.tasks ?? []),
  ...tasks,
  ...(alayacareShift?.tasks ?? []),
];

function teamOf(market: Market, entity: StoredEntity, { team, broadcastToTeam }: PostedJob): string | undefined {
  // Only an explicit false turns the team off; a missing flag still sends the shift to it.
  if (!team || broadcastToTeam === false) return undefined;
  const stored = market.accounts.teams.find(team._id);
  // An unknown team and one of another company get the same refusal.
  return stored?.entityId === entity._id ? stored._id : refuse(422, 'team is missing or not valid');
}
