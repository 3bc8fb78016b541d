import { HOUR, MINUTE, type Seconds } from '@app/core/time/time';

/** The tracker's end with the unpaid break on top. None without an end, or with a break of unknown length. */
export function calculateClockOut(end: Seconds | null | undefined, unpaid?: string | null): Seconds | null {
  if (!end) return null;
  const label = String(unpaid ?? undefined).toLowerCase();
  if (label === 'no break' || label === 'undefined') return end;
  const [, length, unit] = /(\d+)\s*(minutes|hour)/u.exec(label) ?? [];
  return unit ? end + Number(length) * (unit === 'hour' ? HOUR : MINUTE) : null;
}
