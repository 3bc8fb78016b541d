import { updateUserStreet } from '@app/core/places/addresses';
import { timeAt, wallClock, UTC } from '@app/core/time/time';
import type { Address } from '@app/records/users/user-record';

const ADULT_YEARS = 18;

export function addressLineWithUnit(address: Address | undefined): string {
  if (!address?.street) return '';
  const { suiteNumber: suite, type = '' } = address;
  const prefixes: Partial<Record<string, string>> = {
    apartment: `Apartment #: ${suite}, `,
    condo: `Suite #: ${suite}, `,
    townhouse: `Townhouse ${suite} `,
  };
  return ((suite && prefixes[type]) ?? '') + updateUserStreet(address);
}

/** "1" to the month's last day; 31 days while year or month is missing, none while both are. */
export function daysOf(year: string, month: string): string[] {
  if (!year && !month) return [];
  const last = year && month ? wallClock(timeAt({ year: +year, month: +month + 1, day: 0 }, UTC), UTC).day : 31;
  return Array.from({ length: last }, (_, index) => String(index + 1));
}

/** Both days as "YYYY-MM-DD". Somebody born on February 29 comes of age on March 1. */
export function isOfAge(dob: string, today: string): boolean {
  return `${Number(dob.slice(0, 4)) + ADULT_YEARS}${dob.slice(4)}` <= today;
}
