/*
 * Words the times, lengths and pay of shifts for display. Times come in as seconds and are read on
 * the clocks of a zone: the shift's own for its hours and the invoice line, the home zone for the
 * day it was posted. Spans are turned into milliseconds before they are put into words. The
 * present is a parameter where it matters, so nothing here reads the clock itself.
 */
import { dollars } from '@app/core/money/money';
import { HOME_ZONE, shiftClock } from '@app/core/places/clocks';
import {
  DAY,
  formatTime,
  HOUR,
  humanizeFromNow,
  humanizeSpan,
  parseIso,
  wallClock,
  wholeDaysBetween,
  type Millis,
  type Seconds,
  type Zone,
} from '@app/core/time/time';
import type { StafferInvoice } from '@app/records/money/staffer-invoice';
import type { Shift } from '@app/records/shifts/shift';

/** "9:00 am" on the hour, else "09:30 am". */
export function optimizeTime(time: Seconds, zone: Zone): string {
  return formatTime(time, wallClock(time, zone).minute === 0 ? 'h:mm a' : 'hh:mm a', zone);
}

/** "9:00 am - 5:30 pm", on the clocks where the shift is. */
export function shiftHours(shift: Pick<Shift, 'shiftStartTime' | 'shiftEndTime' | 'timeZone'>): string {
  const { zone } = shiftClock(shift);
  return `${optimizeTime(shift.shiftStartTime, zone)} - ${optimizeTime(shift.shiftEndTime, zone)}`;
}

/** "8.0 hour shift", "1 day shift", "1.5 days shift". */
export function getJobDuration(start: Seconds, end: Seconds): string {
  // The order of the two times doesn't matter.
  const length = Math.abs(end - start);
  if (length === DAY) {
    return '1 day shift';
  }
  // One decimal is kept: 7.5 hours give "7.5 hour shift", 36 hours "1.5 days shift". Exactly one
  // day is handled above, or it would read "1.0 days shift".
  return length < DAY ? `${(length / HOUR).toFixed(1)} hour shift` : `${(length / DAY).toFixed(1)} days shift`;
}

/**
 * `hasStarted` wins over the clock: a shift that was started early is in progress although its
 * start lies ahead. One that is due but not started reads "Now".
 */
export function humanizeShiftTime(start: Seconds, hasStarted: boolean | undefined, now: Seconds): string {
  if (hasStarted) {
    return 'In Progress';
  }
  return start > now ? humanizeFromNow((start - now) * 1000) : 'Now';
}

export interface PostedDuration {
  readonly duration: string;
  /** NaN for a shift that doesn't say when it was posted. */
  readonly durationInDays: number;
}

/**
 * Without a readable `created` the text is empty and the days are NaN, which fails any comparison
 * with a number of days.
 */
export function getJobPostedDuration({ created }: Pick<Shift, 'created'>, now: Seconds): PostedDuration {
  const posted = parseIso(created, HOME_ZONE);
  return posted === null
    ? { duration: '', durationInDays: NaN }
    : {
        duration: `${humanizeSpan((now - posted) * 1000)} ago`,
        durationInDays: wholeDaysBetween(posted, now, HOME_ZONE),
      };
}

/**
 * Milliseconds, in spite of the name: 8 hours give 28,800,000. An end before the start gives a
 * negative number.
 */
export function getTotalJobHoursNeeded(start: Seconds, end: Seconds): Millis {
  return (end - start) * 1000;
}

/** Percent of the hours needed. */
export function calculateJobProgress(workedHours: number, totalHours: number): number {
  // Not capped at 100: 9 hours worked of 8 give 112.5.
  return (workedHours / totalHours) * 100;
}

/** What stands before " needed". */
export function formatDuration(text: string | null | undefined): string | undefined {
  // "4 hours needed today" gives "4 hours". Where " needed" is missing, `indexOf` gives -1;
  // `Math.max` makes that 0, since a slice to -1 would keep all but the last character.
  return text ? text.slice(0, Math.max(text.indexOf(' needed'), 0)) : undefined;
}

/** "3H 45M" of "3:45". */
export function formatTrackedHours(text: string): string {
  const [hours, minutes] = text.split(':');
  return `${hours}H ${minutes}M`;
}

export function formatDate(time: Seconds | string, pattern: string, zone: Zone): string {
  // Seconds may arrive as text, hence `Number`.
  return formatTime(Number(time), pattern, zone);
}

/** One line about the shift that the invoice is for. */
export function getJobDescription(invoice: Pick<StafferInvoice, 'jobs' | 'entity'>): string {
  // Speaks of the first job and its first worker, so both lists need at least one entry.
  const [{ job, skill, rate, staffers }] = invoice.jobs;
  const { firstName, lastName } = staffers[0].staffer;
  const { start, end } = shiftClock(job);
  // The brackets around the times are part of the two patterns. Only the start carries a date,
  // even when the shift ends on the next day.
  const times = `${start('dddd MMMM Do (hh:mma')} - ${end('hh:mma')})`;
  const place = invoice.entity ? ` @ ${invoice.entity.name}` : '';
  return `${firstName} ${lastName} as ${skill}${place} ${times} ${dollars(rate)}/hr`;
}
