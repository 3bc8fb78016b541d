import type { AppSettings, UnpaidBreakRule } from '@app/records/app-settings';
import { CompanyType } from '@app/records/users/company-type';
import { quarterHours } from '@app/shifts/rules/quarter-hours';
import type { UnpaidBreak } from '@app/records/shifts/shift';
import type { TimeOption } from '@app/records/shifts/shift-options';
import { formatTime, isSameDay, MINUTE, type Seconds, wallClock, type Zone, timeAt } from '@app/core/time/time';
import type { BroadcastCardState, CardChanges } from '../../broadcast-card-state';
import { midnight, sameClockOn, sameReading } from '../../card-dates';

const QUARTER = 15 * MINUTE;

export interface TimeRules {
  zone: Zone;
  /** Empty for a business whose breaks don't follow the length of the shift. */
  breaks: readonly UnpaidBreakRule[];
}

export type CommonTimes = Pick<BroadcastCardState, 'singleDayStartTime' | 'singleDayEndTime'>;

export function startTimesOf(date: string, zone: Zone): TimeOption[] {
  return quarterHours(midnight(date, zone), 0, true, zone);
}

/** All of the date, and the next day's up to 11:00 AM. */
export function endTimesOf(date: string, zone: Zone): TimeOption[] {
  return quarterHours(midnight(date, zone), 0, false, zone);
}

export function timesAfter(start: Seconds, times: readonly TimeOption[]): TimeOption[] {
  return times.filter(({ value }) => value === undefined || value > start);
}

/** From a quarter of an hour after the start to 11:00 AM of the day after. */
export function populateEndTimeList(start: Seconds, zone: Zone): TimeOption[] {
  const first = start + QUARTER;
  return timesAfter(start, quarterHours(first, wallClock(first, zone).hour, false, zone));
}

export const firstTime = (times: readonly TimeOption[]): TimeOption =>
  times.find(({ value }) => value !== undefined) ?? times[0];

/** 07:00 AM to 03:00 PM. */
export function defaultTimes(date: string, zone: Zone): CommonTimes {
  const at = (hour: number): Seconds => timeAt({ ...wallClock(midnight(date, zone), zone), hour }, zone);
  const offered = (times: readonly TimeOption[], time: Seconds) =>
    times.find(({ value }) => value === time) ?? firstTime(times);
  return {
    singleDayStartTime: offered(startTimesOf(date, zone), at(7)),
    singleDayEndTime: offered(populateEndTimeList(at(7), zone), at(15)),
  };
}

/**
 * The same clock times on another date. An end after midnight comes to lie early on that date, before the start: the
 * page refuses to post it until somebody picks the end again.
 */
export function updateTimeView(
  date: string,
  { singleDayStartTime, singleDayEndTime }: CommonTimes,
  zone: Zone,
): CommonTimes {
  const start = singleDayStartTime.value;
  if (start !== undefined && isSameDay(start, midnight(date, zone), zone)) {
    return { singleDayStartTime, singleDayEndTime };
  }
  return {
    singleDayStartTime: movedTo(date, singleDayStartTime, zone),
    singleDayEndTime: movedTo(date, singleDayEndTime, zone),
  };
}

/** Like `updateTimeView`, but a shift through the night stays one. */
export function timesThroughNightOn(date: string, times: CommonTimes, zone: Zone): CommonTimes {
  const moved = updateTimeView(date, times, zone);
  const start = moved.singleDayStartTime.value ?? 0;
  const end = moved.singleDayEndTime.value ?? 0;
  return end > start ? moved : { ...moved, singleDayEndTime: movedTo(date, times.singleDayEndTime, zone, 1) };
}

/** A time that the clocks skip on that date becomes the one an hour later. */
export function movedTo(date: string, time: TimeOption, zone: Zone, daysLater = 0): TimeOption {
  if (time.value === undefined) return time;
  const value = sameClockOn(date, time.value, zone, daysLater);
  return { value, formatted: formatTime(value, 'hh:mm A', zone) };
}

/** Another place, and the same readings on its clocks. */
export function timesOnOtherClocks(card: BroadcastCardState, from: Zone, to: Zone): CardChanges {
  if (from === to) return {};
  const moved = (time: TimeOption): TimeOption =>
    time.value === undefined ? time : { ...time, value: sameReading(time.value, from, to) };
  return {
    singleDayStartTime: moved(card.singleDayStartTime),
    singleDayEndTime: moved(card.singleDayEndTime),
    multipleTimingsValues: card.multipleTimingsValues?.map((row) => ({
      ...row,
      startTimeValues: row.startTimeValues.map(moved),
      endTimeValues: row.endTimeValues.map(moved),
      startTime: moved(row.startTime),
      endTime: moved(row.endTime),
    })),
  };
}

/** What the last rule says that the shift is long enough for. */
export function setUnpaidBreakDropdown(
  end: TimeOption,
  start: TimeOption,
  rules: readonly UnpaidBreakRule[],
): UnpaidBreak | '' {
  const minutes = Math.round(((end.value ?? 0) - (start.value ?? 0)) / MINUTE);
  const rule = rules.findLast(({ shiftTimeInMinutes }) => shiftTimeInMinutes <= minutes);
  return (rule?.breakTime ?? '') as UnpaidBreak | '';
}

interface BreakAndTimes {
  unpaidBreak: UnpaidBreak | '';
  start: TimeOption;
  end: TimeOption;
}

/** The break at other times: the rules', and where they give none the one that the business chose itself. */
export function breakAt(
  start: TimeOption,
  end: TimeOption,
  before: BreakAndTimes,
  rules: readonly UnpaidBreakRule[],
): UnpaidBreak | '' {
  const wasGiven = before.unpaidBreak === setUnpaidBreakDropdown(before.end, before.start, rules);
  return setUnpaidBreakDropdown(end, start, rules) || (wasGiven ? '' : before.unpaidBreak);
}

/** By which the length of a shift decides its unpaid break. Without them the business chooses the breaks itself. */
export function breakRules(settings: AppSettings | undefined, companyType: string | undefined) {
  const hasRules = companyType === CompanyType.HEALTHCARE || companyType === CompanyType.RETIREMENT_HOME;
  return (hasRules && settings?.unpaidBreakConfigs) || [];
}
