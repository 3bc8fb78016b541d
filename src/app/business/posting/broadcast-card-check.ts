import type { TimeOption } from '@app/records/shifts/shift-options';
import { HOUR, type Seconds } from '@app/core/time/time';
import type { BroadcastCardState } from './broadcast-card-state';

export interface CardFault {
  message: string;
  imgURL: string;
}

type Times = Partial<Record<'startTime' | 'endTime', TimeOption>>;

/** The first thing that keeps a card from being posted. `minimumShiftHours`: the business's own, 0 or missing for none. */
export function findCardFault(
  card: BroadcastCardState,
  now: Seconds,
  minimumShiftHours: number | undefined,
): CardFault | null {
  const isMultiple = card.eventType === 'multiple';
  const ownTimes = isMultiple && card.setDifferentTime ? (card.multipleTimingsValues ?? []) : null;
  const dates = ownTimes ?? card.selectedMultipleDates ?? [];
  if (isMultiple && Math.min(dates.length, card.selectedMultipleDates?.length ?? 0) < 2) {
    return { message: 'Select multiple dates', imgURL: 'assets/images/incomplete.png' };
  }
  const timings: readonly Times[] = ownTimes ?? [
    { startTime: card.singleDayStartTime, endTime: card.singleDayEndTime },
  ];
  const message =
    (!(card.noOfVacancy >= 1) && 'Vacancy is not valid') ||
    (card.broadCastToTeam && !card.selectedTeam && 'Please select team') ||
    timings.map((times) => timesFault(times, now, minimumShiftHours)).find(Boolean);
  return message ? { message, imgURL: 'assets/images/profile.png' } : null;
}

function timesFault({ startTime, endTime }: Times, now: Seconds, minimumShiftHours = 0): string | null {
  const [start, end] = [startTime?.value, endTime?.value];
  if (start !== undefined && start <= now) return 'Start time cannot be before the current time';
  if (start === undefined || end === undefined || end <= start) return 'Start time & End time is not valid';
  return end - start < minimumShiftHours * HOUR
    ? `The minimum duration for each shift must be at least ${minimumShiftHours} hours.`
    : null;
}
