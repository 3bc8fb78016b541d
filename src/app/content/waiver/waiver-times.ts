import type { WaiverSubmission } from '@app/records/requests/talent-requests';
import { HOME_ZONE } from '@app/core/places/regions';
import { nowInSeconds } from '@app/core/time/present';
import { formatIso, formatTime, type Millis, parseIso, type Seconds } from '@app/core/time/time';

const DATE = 'MM/DD/YYYY';

export const today = (): string => formatTime(nowInSeconds(), DATE);

/** When the waiver was signed, of which the server keeps milliseconds or an ISO text; today while it keeps nothing. */
export function signingDate(time: number | string | undefined): string {
  if (!time) return today();
  const millis = Number(time);
  return formatTime(Number.isNaN(millis) ? parseIso(String(time)) : toSeconds(millis), DATE);
}

/** The server asks for a date of birth and has always been sent the time of signing: it says nothing about the worker. */
export function waiverSubmission(now: Millis): WaiverSubmission {
  return {
    documentSignedTime: String(now),
    documentCompletedTime: String(now),
    dateOfBirth: formatIso(toSeconds(now), HOME_ZONE),
  };
}

const toSeconds = (time: Millis): Seconds => Math.floor(time / 1000);
