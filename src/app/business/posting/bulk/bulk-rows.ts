/*
 * Checks the rows of a bulk file and turns a row that passed into a posting request. validateRows
 * first brings the cells into one spelling, then collects at most one message per column, and
 * returns the respelled rows, which are what rowRequest expects. Dates and times are parsed
 * leniently by the read functions, while the strict patterns judge the format separately. Only
 * rowTimes combines them into moments, using the zone it is given.
 */
import { type Seconds, formatIso, timeAt, type Zone } from '@app/core/time/time';
import type { FileShiftRequest } from '@app/records/requests/posting-requests';
import type { Team } from '@app/records/users/team';
import type { Address, UserRecord } from '@app/records/users/user-record';
import { BREAKS, type KnownNames, spelledOut } from './bulk-cells';
import { type Cells, type ColumnKey, type ShiftUploadRow, labelOf } from './bulk-columns';
import { zoneOfCard } from '../card-dates';
import { isAmount, isCount } from '../rate-options';

/**
 * Tests the shape only; readDate finds out whether the day exists.
 */
const STRICT_DATE = /^\d\d\/\d\d\/\d{4}$/u;
/**
 * Twelve-hour clock with two-digit hours from 01 to 12. The marker is required, but "a", "am" and
 * "a.m." all pass.
 */
const STRICT_TIME = /^(?:0[1-9]|1[0-2]):[0-5]\d [ap](?:m|\.m\.)?$/iu;
const ALLOWANCE = /^(?:[1-9]|10) hour$/iu;
/**
 * These cells may be left empty, which isYes later reads as no.
 */
const FLAGS = ['trainingShift', 'trainingRequired', 'tipIncluded', 'certificateRequired'] as const;

const lower = (text: string): string => text.toLowerCase();
const isYes = (cell: string): boolean => lower(cell) === 'yes';

function readDate(cell: string): { year: number; month: number; day: number } | null {
  const [month, day, year] = /^(\d\d?)\/(\d\d?)\/(\d{4})/u.exec(cell)?.slice(1).map(Number) ?? [];
  // Date.UTC rolls impossible days over: 02/30/2025 becomes 2 March, the month no longer matches,
  // and the result is null. Text that doesn't match gives NaN, which equals nothing, and so ends
  // as null too.
  return new Date(Date.UTC(year, month - 1, day)).getUTCMonth() === month - 1 ? { year, month, day } : null;
}

/** Minutes since midnight; NaN where it can't be read. */
function readMinutes(cell: string): number {
  const [, hour, minute, marker] = /^(\d\d?):([0-5]\d)\s*([ap])?/iu.exec(cell) ?? [];
  // The remainder turns hour 12 into 0 before the afternoon is added: 12:30 AM gives 30 minutes,
  // 12:30 PM gives 750 and 02:30 PM gives 870. Without a marker the hour is taken as on a 24-hour
  // clock.
  const hours = marker ? (Number(hour) % 12) + (lower(marker) === 'p' ? 12 : 0) : Number(hour);
  return hours * 60 + Number(minute);
}

export function rowTimes(row: Cells, tz: Zone): { day: Seconds; start: Seconds; end: Seconds } | null {
  const date = readDate(row.startDate);
  const start = readMinutes(row.startTime);
  const end = readMinutes(row.endTime);
  // The sum is NaN as soon as one of the two times can't be read.
  if (!date || Number.isNaN(start + end)) return null;
  // The minute is passed as part of the clock time, 1230 for 08:30 PM, and not added to midnight
  // as a duration. That keeps the hour right on days when the clocks change.
  const at = (minute: number) => timeAt({ ...date, minute }, tz);
  return { day: at(0), start: at(start), end: at(end) };
}

/** A later fault of a column takes the place of an earlier one. */
export function validateRows(
  cells: readonly Cells[],
  known: KnownNames,
  now: Seconds,
  tz: Zone,
): { rows: ShiftUploadRow[]; totalErrors: number } {
  const teamNames = known.teams.map(({ name }) => name);
  // The sets hold lower-case names, so whatever is looked up in them has to be lowered as well.
  const [skills, subSkills, teams, units] = [known.industries, known.subSkills, teamNames, known.unitNumbers].map(
    (names) => new Set(names.map(lower)),
  );
  const rows = cells.map((written) => {
    // All checks look at the respelled row, and it is also the one returned. A cell that couldn't
    // be read keeps its text and fails its check below.
    const row = spelledOut(written, known);
    const error: ShiftUploadRow['error'] = {};
    const check = (key: ColumnKey, isRight: boolean, message: string): void => {
      if (!isRight) error[labelOf(key)] = message;
    };
    // For optional columns: an empty cell passes, and a filled one reaches the test in lower case.
    const checkFilled = (key: ColumnKey, isRight: (cell: string) => boolean, message: string): void =>
      check(key, !row[key] || isRight(lower(row[key])), message);
    const date = readDate(row.startDate);
    // Equal times are allowed, but a shift past midnight, such as 10:00 PM to 06:00 AM, counts as
    // backwards. Comparing with NaN gives false, so an unreadable time keeps its format message.
    const isBackwards = readMinutes(row.endTime) < readMinutes(row.startTime);

    // parseFloat reads the leading number, so "50 dollars" counts as 50; an empty cell gives NaN.
    check('rate', isAmount(parseFloat(row.rate)), 'Error: Invalid floating point number');
    check('vacancies', isCount(parseFloat(row.vacancies)), 'Error: Invalid integer number');
    // Both parts are needed, as readDate alone would accept one-digit months and text after the
    // year.
    check('startDate', date !== null && STRICT_DATE.test(row.startDate), 'Error: Invalid start date');
    check('startTime', STRICT_TIME.test(row.startTime), 'Error: Invalid start time');
    check('endTime', STRICT_TIME.test(row.endTime), 'Error: Invalid end time');
    for (const flag of FLAGS) {
      checkFilled(flag, (cell) => cell === 'yes' || cell === 'no', 'Error: Invalid format, expecting "Yes" or "No"');
    }
    check(
      'trainingRequired',
      !(isYes(row.trainingShift) && isYes(row.trainingRequired)),
      "Error: A shift can't be a training shift and requires training at the same time",
    );
    checkFilled('transitAllowance', (cell) => ALLOWANCE.test(cell), 'Error: Invalid text for transit allowance');
    checkFilled('unpaidBreak', (cell) => BREAKS.includes(cell), 'Error: Invalid text for unpaid break');
    checkFilled('unitNumber', (cell) => units.has(cell), 'Error: Invalid unit number');
    checkFilled('team', (cell) => teams.has(cell), 'Error: Invalid team title');
    check('skill', skills.has(lower(row.skill)), 'Error: Invalid skill');
    checkFilled('subSkills', (cell) => subSkills.has(cell), `Error: Invalid sub-skill (${row.subSkills})`);
    check('startTime', !isBackwards, 'Error: Start time is not valid');
    check('endTime', !isBackwards, 'Error: End time is not valid');
    // The day must not have begun yet, so today is refused. An unreadable date is skipped here to
    // keep its earlier message.
    check('startDate', !date || now <= timeAt(date, tz), 'Error: Start Date should be in future');
    return { ...row, error };
  });
  // Counts columns with a fault, not failed checks. A backwards shift adds two, one for each time.
  return { rows, totalErrors: rows.reduce((sum, { error }) => sum + Object.keys(error).length, 0) };
}

/** For a row that has passed the checks. */
export function rowRequest(
  row: Cells,
  user: UserRecord,
  companyAddress: Address | undefined,
  teams: readonly Team[],
): FileShiftRequest {
  const timeZone = zoneOfCard({ selectedCompanyAddress: companyAddress }, user);
  // The zeros only satisfy the types; a checked row has a date and times that rowTimes can read.
  const { day = 0, start = 0, end = 0 } = rowTimes(row, timeZone) ?? {};
  // Read the same way as in the check, so the posted number is the one that was checked.
  const rate = parseFloat(row.rate);
  // An allowance of "1 hour" is sent as "1" and an empty one as null. The unit takes the spelling
  // stored with the entity where one matches, and the team is sent as the whole record found by
  // its name.
  return {
    'isABroadcastRequest.isTrue': true,
    commission: user.commission,
    companyAddress,
    province: undefined,
    creator: user._id,
    entity: user.entityId?._id ?? '',
    indusrty: 'restaurant',
    isAFutureBooking_isTrue: true,
    isPaymentsEnabledForThisJob: !user.customer?.status,
    rate,
    totalJobRate: rate,
    recurringShift: false,
    vacancies: parseInt(row.vacancies, 10),
    skill: row.skill,
    shiftDate: formatIso(day, timeZone),
    eventName: row.purchaseOrder,
    shiftStartTime: start,
    shiftEndTime: end,
    shiftNotes: row.shiftNotes,
    timeZone,
    travelTime: row.transitAllowance.replace(/hour/iu, '').trim() || null,
    weeklyEmployerInvoice: user.weeklyEmployerInvoice,
    uniforms: [],
    isCertificateRequired: isYes(row.certificateRequired),
    isTipIncluded: isYes(row.tipIncluded),
    isTrainingShift: isYes(row.trainingShift),
    trainingRequired: isYes(row.trainingRequired),
    unitNumber: user.entityId?.unitNumber?.find((unit) => lower(unit) === lower(row.unitNumber)) ?? row.unitNumber,
    disclaimer: row.disclaimer,
    searchBy: [],
    subSkills: row.subSkills || undefined,
    unpaidBreak: lower(row.unpaidBreak),
    team: row.team ? teams.find(({ name }) => lower(name.trim()) === lower(row.team)) : undefined,
  };
}
