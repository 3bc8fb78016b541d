/*
 * Converts references between their stored form and the rows of the form, and checks the rows
 * against one another. Stored records go through referenceRows to become complete rows, and
 * sentReference turns an edited row back into a record. In between, referencesFault looks for what
 * single fields can't show, such as an email used twice or a period that ends before it starts.
 */
import { plainPhoneNumber } from '@app/core/text/format-phone-number';
import { parseTime, type Seconds, type Zone } from '@app/core/time/time';
import type { WorkerReference } from '@app/records/users/user-record';
import { type AddressEntry, addressEntry, addressOf } from '@app/ui/places/address-entry';

/**
 * The dates of a row are texts in this pattern. The picker writes it and referencesFault parses
 * it, so both depend on the same constant.
 */
export const REFERENCE_DATE = 'MMMM Do YYYY';
/** So many are asked for, and their rows can't be removed. */
export const REQUIRED_REFERENCES = 3;

/** A row of the form. What is not given is an empty text. */
export interface Reference {
  /** The row's position when it was built. */
  index: number;
  referenceType: string;
  skill: string;
  companyName: string;
  contactPerson: string;
  location: AddressEntry;
  unitNumber: string;
  subSkill: string;
  companyEmail: string;
  phoneNumber: string;
  relation: string;
  startDate: string;
  endDate: string;
  isCurrentlyWorking: boolean;
}

export function referenceRow(index: number, stored: WorkerReference = {}): Reference {
  // A stored value that is not a text, or is absent, reads as empty, so the inputs get no
  // undefined.
  const text = (field: keyof Reference): string => (typeof stored[field] === 'string' ? stored[field] : '');
  // Decides the end date below too: a current job drops any stored one.
  const isCurrentlyWorking = Boolean(stored['isCurrentlyWorking']);
  return {
    index,
    referenceType: text('referenceType') || 'professional',
    skill: text('skill'),
    companyName: text('companyName'),
    contactPerson: text('contactPerson'),
    location: addressEntry({ street: text('location') }),
    unitNumber: text('unitNumber'),
    subSkill: text('subSkill'),
    companyEmail: text('companyEmail'),
    phoneNumber: plainPhoneNumber(text('phoneNumber')),
    relation: text('relation'),
    startDate: text('startDate'),
    endDate: isCurrentlyWorking ? '' : text('endDate'),
    isCurrentlyWorking,
  };
}

/**
 * An empty or absent list gives three blank rows, since a length of 0 falls back to
 * REQUIRED_REFERENCES. Otherwise there is one row for each stored entry.
 */
export function referenceRows(stored: readonly WorkerReference[] = []): Reference[] {
  return Array.from({ length: stored.length || REQUIRED_REFERENCES }, (_, index) => referenceRow(index, stored[index]));
}

/** What is wrong with rows whose fields are all in order, if anything. */
export function referencesFault(rows: readonly Reference[], now: Seconds, zone: Zone): string | undefined {
  // Three rows with two equal emails make a set of 2, which is less than 3.
  if (new Set(rows.map(({ companyEmail }) => companyEmail)).size < rows.length) {
    return 'Reference with this email already exists';
  }
  // Current jobs and personal references have no period to check. A date that can't be parsed
  // becomes NaN, and comparisons with NaN are false, so it raises neither message.
  const periods = rows
    .filter(({ referenceType, isCurrentlyWorking }) => referenceType === 'professional' && !isCurrentlyWorking)
    .map(({ startDate, endDate }) => [startDate, endDate].map((day) => parseTime(day, REFERENCE_DATE, zone) ?? NaN));
  if (periods.some(([start, end]) => start >= end)) return 'Start date cannot be same or after end date';
  return periods.some(([, end]) => end > now) ? 'End date cannot be in future' : undefined;
}

/** The server takes four of the fields only with a value. */
export function sentReference(
  { skill, companyName, startDate, endDate, ...row }: Reference,
  healthcareSkills: readonly string[],
): WorkerReference {
  // Empty ones are left out rather than sent as ''. A company name of mere spaces is trimmed first
  // and so falls away too.
  const given = Object.entries({ skill, companyName: companyName.trim(), startDate, endDate }).filter(
    ([, value]) => value,
  );
  // Built from the row without those four, which come back only if given. Location shrinks to its
  // street, the one part that referenceRow reads again.
  return {
    ...row,
    ...Object.fromEntries(given),
    contactPerson: row.contactPerson.trim(),
    location: addressOf(row.location).street,
    isHCSkill: healthcareSkills.includes(skill),
  };
}
