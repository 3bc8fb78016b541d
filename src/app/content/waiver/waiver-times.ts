import type { WaiverSubmission } from '@app/records/requests/talent-requests';
import { HOME_ZONE } from '@app/core/places/clocks';
import { nowInSeconds } from '@app/core/time/present';
import { formatIso, formatTime, type Millis, parseIso, type Seconds, type Zone } from '@app/core/time/time';

const DATE = 'MM/DD/YYYY';

export const today = (zone: Zone): string => formatTime(nowInSeconds(), DATE, zone);

/** When the waiver was signed, of which the server keeps milliseconds or an ISO text; today while it keeps nothing. */
export function signingDate(time: number | string | undefined, zone: Zone): string {
  if (!time) return today(zone);
  const millis = Number(time);
  return formatTime(Number.isNaN(millis) ? parseIso(String(time), zone) : toSeconds(millis), DATE, zone);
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
