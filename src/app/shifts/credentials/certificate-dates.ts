import { HOME_ZONE } from '@app/core/places/clocks';
import {
  addDays,
  addMonths,
  DAY,
  endOfDay,
  formatTime,
  HOUR,
  type Seconds,
  startOfDay,
  wallClock,
  wholeDaysBetween,
  type Zone,
  UTC,
} from '@app/core/time/time';
import type { CertificateDateKey, CertificateSpecification } from '@app/records/users/certificate';

/** "6 months" is the period 6 and the duration "months". */
export interface Validity {
  period: number;
  duration: string;
}

export function parseValidityString(text: string): Validity {
  const [period, duration = ''] = text.split(' ');
  return { period: Number.parseInt(period, 10), duration };
}

/** Months in a unit, or days in a shorter one. */
const UNITS = new Map<string, { months?: number; days?: number }>(
  Object.entries({
    year: { months: 12 },
    quarter: { months: 3 },
    month: { months: 1 },
    week: { days: 7 },
    day: { days: 1 },
    hour: { days: HOUR / DAY },
  }),
);

function unitOf(duration: string): { months?: number; days: number } {
  const unit = UNITS.get(duration.toLowerCase().replace(/s$/u, ''));
  if (!unit) throw new Error(`Unknown unit of time: "${duration}"`);
  return { days: 1, ...unit };
}

function addPeriod(time: Seconds, { period, duration }: Validity, zone: Zone): Seconds {
  const { months, days } = unitOf(duration);
  return months ? addMonths(time, period * months, zone) : addDays(time, period * days, zone);
}

/** Whole units from one time to the other, cut toward zero; negative when the second comes first. */
export function wholeUnitsBetween(from: Seconds, to: Seconds, duration: string, zone: Zone): number {
  if (to < from) return -wholeUnitsBetween(to, from, duration, zone) + 0;
  const { months, days } = unitOf(duration);
  if (!months) return Math.trunc(days < 1 ? (to - from) / (days * DAY) : wholeDaysBetween(from, to, zone) / days);
  const start = wallClock(from, zone);
  const end = wallClock(to, zone);
  const begun = (end.year - start.year) * 12 + end.month - start.month;
  return Math.trunc((addMonths(from, begun, zone) > to ? begun - 1 : begun) / months);
}

/**
 * "Mar 05, 2027". A credential's date is a day. It travels as its 00:00 by the clock of whoever wrote it; at noon it is
 * the same day in every province.
 */
export function credentialDay(midnight: Seconds): string {
  return formatTime(midnight + DAY / 2, 'MMM DD, YYYY', UTC);
}

/** Undefined when the type has no rule for the date, null when the rule names no period. */
export function getValidityPeriod(
  specification: CertificateSpecification | null | undefined,
  key: CertificateDateKey,
): string | null | undefined {
  const validity = specification?.datesRequired?.[key]?.validationPeriod[0]?.validity;
  return validity === '' ? null : validity;
}

/**
 * An expiry date must lie ahead; an issue date counts to the end of the day on which its validity ends. A type that
 * names no validity takes any issue date.
 */
export function isDateAcceptable(
  chosen: Seconds,
  key: CertificateDateKey,
  specification: CertificateSpecification,
  zone: Zone,
  now: Seconds,
): boolean {
  if (key === 'expiryDate') return chosen > startOfDay(now, zone);
  const validity = getValidityPeriod(specification, key);
  return !validity || now <= endOfDay(addPeriod(chosen, parseValidityString(validity), zone), zone);
}

/** The latest day that a date picker offers, "YYYY-MM-DD". */
export function latestDate(key: string, now: Seconds): string | undefined {
  switch (key) {
    case 'issueDate':
      return formatTime(now, 'YYYY-MM-DD', HOME_ZONE);
    case 'expiryDate':
      return `${wallClock(now, HOME_ZONE).year + 10}-12-31`;
    default:
      return undefined;
  }
}
