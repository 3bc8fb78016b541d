/*
 * Works out what a user's action on dates or times changes in a card. The functions leave the card
 * they are given alone and return partial changes or a new row, which the caller has to apply.
 * Without setDifferentTime, one pair of times lies on the governing date and moves when that date
 * does; with it, each chosen date has a row with its own lists, times and break. Choosing a start
 * also resets the end, and choosing either one sets the break anew.
 */
import type { TimeOption } from '../../../shifts/shift-options';
import type { BroadcastCardState, CardChanges, DayTiming } from '../broadcast-card-state';
import { sortMultipleDates } from '../card-dates';
import {
  type CommonTimes,
  endTimesAfter,
  endTimesOf,
  firstTime,
  movedTo,
  startTimesOf,
  type TimeRules,
  timesAfter,
  timesOn,
  unpaidBreakOf,
} from './shift-times';

/** The date that the common times of a card lie on. */
export function governingDate(card: BroadcastCardState): string {
  // The first of the sorted dates. As long as none of several is chosen, the single date stands
  // in.
  return (card.eventType === 'multiple' && card.selectedMultipleDates?.[0]) || card.selectedSingleDate;
}

export function withDayType(card: BroadcastCardState, eventType: 'single' | 'multiple', zone: string): CardChanges {
  const changes: CardChanges = {
    eventType,
    setDifferentTime: false,
    ...(eventType === 'single' ? { selectedMultipleDates: [] } : {}),
  };
  // The governing date is taken from the card as it will be. Going from several days starting on
  // the 3rd back to a single shift on the 1st, the times must move to the 1st, which the old card
  // wouldn't give.
  return { ...changes, ...timesOn(governingDate({ ...card, ...changes }), card, zone) };
}

/** A day of the calendar was pressed: the date of a single shift, one more or one less of several. */
export function withPressedDate(card: BroadcastCardState, date: string, rules: TimeRules): CardChanges {
  if (card.eventType === 'single') return { selectedSingleDate: date, ...timesOn(date, card, rules.zone) };
  const chosen = card.selectedMultipleDates ?? [];
  // A second press takes the date out again, so no date occurs twice. A new one is sorted in
  // because the first entry governs the common times.
  const selectedMultipleDates = chosen.includes(date)
    ? chosen.filter((each) => each !== date)
    : sortMultipleDates([...chosen, date]);
  // With no date left there is nothing to hang rows on, so the separate times are switched off.
  // The common times stay untouched.
  if (!selectedMultipleDates.length) return { selectedMultipleDates, setDifferentTime: false };
  const changed = { ...card, selectedMultipleDates };
  return card.setDifferentTime
    ? withDayTimings(changed, rules)
    : { selectedMultipleDates, ...timesOn(selectedMultipleDates[0], card, rules.zone) };
}

/** A row of times for each chosen date; the rows that were there before keep theirs. */
export function withDayTimings(card: BroadcastCardState, rules: TimeRules): CardChanges {
  const selectedMultipleDates = card.selectedMultipleDates ?? [];
  const common = timesOn(governingDate(card), card, rules.zone);
  const multipleTimingsValues = selectedMultipleDates.map((date) => {
    const row = card.multipleTimingsValues?.find((each) => each.date === date) ?? newTiming(date, common, rules.zone);
    // Kept rows get their break worked out again too, so one picked by hand gives way to the rules
    // when a date is added or removed.
    return { ...row, unpaidBreak: unpaidBreakOf(row.startTime, row.endTime, rules.breaks) };
  });
  return { ...common, setDifferentTime: true, selectedMultipleDates, multipleTimingsValues };
}

/**
 * Takes over the common clock times if this date offers them, else the first start and the first
 * end after it. The break is filled in by withDayTimings.
 */
function newTiming(date: string, { singleDayStartTime, singleDayEndTime }: CommonTimes, zone: string): DayTiming {
  const startTimeValues = startTimesOf(date, zone);
  const start = movedTo(date, singleDayStartTime, zone);
  const startTime = startTimeValues.find(({ value }) => value === start?.value) ?? startTimeValues[0];
  const endTimeValues = timesAfter(startTime.value!, endTimesOf(date, zone));
  // The end may fall on the date or on the morning after, so both are tried. For 10:00 PM to 06:00
  // AM, the 06:00 AM of the same date is already gone from the list, and that of the next day
  // matches.
  const ends = [0, 1].map((nights) => movedTo(date, singleDayEndTime, zone, nights)?.value);
  return {
    date,
    startTimeValues,
    endTimeValues,
    startTime,
    endTime: endTimeValues.find(({ value }) => value && ends.includes(value)) ?? firstTime(endTimeValues),
    unpaidBreak: '',
  };
}

/** All dates share their times again, from a quarter of an hour on. */
export function withCommonTimes(card: BroadcastCardState, rules: TimeRules): CardChanges {
  // The card must have a start time; the assertion doesn't check it when the code runs.
  return { setDifferentTime: false, ...withStart(card.singleDayStartTime!, rules) };
}

/**
 * The earlier end is dropped even if it would still fit: a start at 09:00 AM gives an end at 09:15
 * AM.
 */
export function withStart(singleDayStartTime: TimeOption, rules: TimeRules): CardChanges {
  const singleDayEndTime = firstTime(endTimesAfter(singleDayStartTime.value!, rules.zone));
  return {
    singleDayStartTime,
    singleDayEndTime,
    unpaidBreak: unpaidBreakOf(singleDayStartTime, singleDayEndTime, rules.breaks),
  };
}

export function withEnd(card: BroadcastCardState, singleDayEndTime: TimeOption, rules: TimeRules): CardChanges {
  return { singleDayEndTime, unpaidBreak: unpaidBreakOf(card.singleDayStartTime, singleDayEndTime, rules.breaks) };
}

export function timingWithStart(row: DayTiming, startTime: TimeOption, rules: TimeRules): DayTiming {
  // timesAfter lets entries without a value through. They are removed here so that the first entry
  // is a real time and can serve as the end.
  const endTimeValues = timesAfter(startTime.value!, endTimesOf(row.date, rules.zone)).filter(({ value }) => value);
  return timingWithEnd({ ...row, startTime, endTimeValues }, endTimeValues[0], rules);
}

/**
 * The break is measured from the row's start, so a new start has to be in the row before this is
 * called, as timingWithStart does.
 */
export function timingWithEnd(row: DayTiming, endTime: TimeOption, rules: TimeRules): DayTiming {
  return { ...row, endTime, unpaidBreak: unpaidBreakOf(row.startTime, endTime, rules.breaks) };
}
