/*
 * Turns each action on a card's dates and times into the changes to make, without altering the
 * card it is given. The common times lie on one governing date, and when that date changes they
 * move to it with the same clock readings. Once dates have times of their own,
 * `setDifferentTimings` builds one row for each chosen date, reusing the rows that exist and
 * starting new ones from the common times. Each change of a start or an end works the break out
 * again from the times before and after, so the old values have to be read before they are
 * replaced.
 */
import type { TimeOption } from '@app/records/shifts/shift-options';
import type { Zone } from '@app/core/time/time';
import type { BroadcastCardState, CardChanges, DayTiming } from '../../broadcast-card-state';
import { sortMultipleDates } from '../../card-dates';
import {
  breakAt,
  type CommonTimes,
  populateEndTimeList,
  endTimesOf,
  firstTime,
  movedTo,
  startTimesOf,
  type TimeRules,
  timesAfter,
  timesThroughNightOn,
  updateTimeView,
} from './shift-times';

/** The date that the common times of a card lie on. */
export function governingDate(card: BroadcastCardState): string {
  // With several dates chosen it is the first, which is the earliest as long as the list is
  // sorted. While none is chosen yet, the single date stands in.
  return (card.eventType === 'multiple' && card.selectedMultipleDates?.[0]) || card.selectedSingleDate;
}

export function withDayType(card: BroadcastCardState, eventType: 'single' | 'multiple', zone: Zone): CardChanges {
  const changes: CardChanges = {
    eventType,
    setDifferentTime: false,
    ...(eventType === 'single' ? { selectedMultipleDates: [] } : {}),
  };
  // The changes are laid over the card first, because the governing date depends on the new type
  // and on the emptied list.
  return { ...changes, ...updateTimeView(governingDate({ ...card, ...changes }), card, zone) };
}

/** A day of the calendar was pressed: the date of a single shift, one more or one less of several. */
export function withPressedDate(card: BroadcastCardState, date: string, rules: TimeRules): CardChanges {
  if (card.eventType === 'single') return { selectedSingleDate: date, ...updateTimeView(date, card, rules.zone) };
  const chosen = card.selectedMultipleDates ?? [];
  const selectedMultipleDates = chosen.includes(date)
    ? chosen.filter((each) => each !== date)
    : sortMultipleDates([...chosen, date]);
  // With no date left the times stay as they are, and the next date pressed moves them.
  if (!selectedMultipleDates.length) return { selectedMultipleDates, setDifferentTime: false };
  const changed = { ...card, selectedMultipleDates };
  return card.setDifferentTime
    ? setDifferentTimings(changed, rules)
    : { selectedMultipleDates, ...updateTimeView(selectedMultipleDates[0], card, rules.zone) };
}

/** A row of times for each chosen date; the rows that were there before keep theirs. */
export function setDifferentTimings(card: BroadcastCardState, rules: TimeRules): CardChanges {
  const selectedMultipleDates = card.selectedMultipleDates ?? [];
  // The common times are posted too, but nobody sees them now to put an end before the start right.
  const common = timesThroughNightOn(governingDate(card), card, rules.zone);
  // Built from the chosen dates, so the rows come in their order and the row of a removed date
  // drops out.
  const multipleTimingsValues = selectedMultipleDates.map((date) => {
    const row = card.multipleTimingsValues?.find((each) => each.date === date) ?? newTiming(date, card, common, rules);
    // The end stays the same here; the call is for the break, which goes back to the rule wherever
    // one applies.
    if (card.setDifferentTime) return timingWithEnd(row, row.endTime, rules);
    // Own times are just being switched on, so the break chosen for all dates counts before the
    // one an older row has.
    const unpaidBreak = breakAt(row.startTime, row.endTime, commonBreak(card), rules.breaks) || row.unpaidBreak;
    return { ...row, unpaidBreak };
  });
  return { ...common, setDifferentTime: true, selectedMultipleDates, multipleTimingsValues };
}

/** What was chosen for all dates is where each of them starts from. */
function newTiming(date: string, card: BroadcastCardState, common: CommonTimes, rules: TimeRules): DayTiming {
  const { singleDayStartTime, singleDayEndTime } = common;
  const { zone, breaks } = rules;
  const startTimeValues = startTimesOf(date, zone);
  const start = movedTo(date, singleDayStartTime, zone);
  // Matched by moment. A start that isn't among the offered ones falls back to the first of the
  // day.
  const startTime = startTimeValues.find(({ value }) => value === start.value) ?? startTimeValues[0];
  const endTimeValues = timesAfter(startTime.value!, endTimesOf(date, zone));
  // The same clock time on the date itself and a day later. For 10:00 PM to 6:00 AM on 03/12 the
  // first lies before the start and is no longer in the list, so 6:00 AM on 03/13 is found.
  const ends = [0, 1].map((nights) => movedTo(date, singleDayEndTime, zone, nights).value);
  const endTime = endTimeValues.find(({ value }) => value && ends.includes(value)) ?? firstTime(endTimeValues);
  const unpaidBreak = breakAt(startTime, endTime, commonBreak(card), breaks);
  return { date, startTimeValues, endTimeValues, startTime, endTime, unpaidBreak };
}

/** All dates share their times again, from a quarter of an hour on. */
export function withCommonTimes(card: BroadcastCardState, rules: TimeRules): CardChanges {
  // The rows aren't part of the changes, so those still on the card are found again by date if own
  // times are switched back on.
  return { setDifferentTime: false, ...withStart(card, card.singleDayStartTime, rules) };
}

const commonBreak = (card: BroadcastCardState) => ({
  unpaidBreak: card.unpaidBreak,
  start: card.singleDayStartTime,
  end: card.singleDayEndTime,
});

export function withStart(card: BroadcastCardState, singleDayStartTime: TimeOption, rules: TimeRules): CardChanges {
  // The old end is dropped even if it would still fit: a start at 6:00 PM gives an end at 6:15 PM.
  // The start must have a value.
  const singleDayEndTime = firstTime(populateEndTimeList(singleDayStartTime.value!, rules.zone));
  return {
    singleDayStartTime,
    singleDayEndTime,
    unpaidBreak: breakAt(singleDayStartTime, singleDayEndTime, commonBreak(card), rules.breaks),
  };
}

export function withEnd(card: BroadcastCardState, singleDayEndTime: TimeOption, rules: TimeRules): CardChanges {
  return {
    singleDayEndTime,
    unpaidBreak: breakAt(card.singleDayStartTime, singleDayEndTime, commonBreak(card), rules.breaks),
  };
}

export function timingWithStart(row: DayTiming, startTime: TimeOption, rules: TimeRules): DayTiming {
  // The line between the days has no value and is filtered out, so the first entry is a real time
  // to end at.
  const endTimeValues = timesAfter(startTime.value!, endTimesOf(row.date, rules.zone)).filter(({ value }) => value);
  return { ...row, ...timesOfRow(row, startTime, endTimeValues[0], rules), endTimeValues };
}

export function timingWithEnd(row: DayTiming, endTime: TimeOption, rules: TimeRules): DayTiming {
  return { ...row, ...timesOfRow(row, row.startTime, endTime, rules) };
}

function timesOfRow(row: DayTiming, startTime: TimeOption, endTime: TimeOption, { breaks }: TimeRules) {
  // Taken from the row as it was: `breakAt` needs the old times to tell a break given by a rule
  // from a chosen one.
  const before = { unpaidBreak: row.unpaidBreak, start: row.startTime, end: row.endTime };
  return { startTime, endTime, unpaidBreak: breakAt(startTime, endTime, before, breaks) };
}
