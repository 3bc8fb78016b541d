/*
 * Prepares shifts for the calendar and builds the address of the request that fetches them.
 * calendarEvents gives each item a status, has calendarShift gather its display facts once, then
 * makes an event for each span and counts those that share a slot. The helpers turn hired workers,
 * names and links into plain values. Nothing here keeps state; the present moment comes in as now.
 */
import type { Seconds, Zone } from '@app/core/time/time';
import { isShiftOngoing } from '@app/core/time/time-checks';
import { shiftClock } from '@app/core/places/clocks';
import type { ShiftRequestItem } from '@app/records/shifts/shift';
import { type CalendarJobStatus, evaluateJobStatus } from '@app/shifts/rules/calendar-job-status';
import { templateOf } from '@app/shifts/rules/recurring-shifts';
import { type CalendarShiftFilter, applyCalendarFilters } from '@app/shifts/rules/shift-filters';
import {
  type CalendarEntry,
  type CalendarView,
  type Day,
  dayStart,
  rangeOf,
  spansOf,
} from '../../calendar/calendar-days';
import { type Named, fullName } from '../../worker-names';

type ClockInStatus = 'clocked-in' | 'clocked-out';

export interface CalendarStaffer extends Named {
  _id: string;
  profileUrl: string | null;
  clockInStatus?: ClockInStatus;
}

export type CalendarShift = ReturnType<typeof calendarShift>;

/**
 * `count`: the events that share its day or, in the week, its very hours. `until`: when the shift of the evening before
 * ends, where the event doesn't stand at its hours.
 */
export type CalendarEvent = CalendarEntry & { shift: CalendarShift; until: string; count: number };

/** Of pictures and of names. */
export const MOST_SHOWN = 7;

const ICONS: Record<CalendarJobStatus, string> = {
  open: 'fa-door-open',
  partial: 'fa-user-circle',
  filled: 'fa-user-circle',
  completed: 'fa-check-circle',
  ongoing: 'fa-bullseye',
};

/** What events, popup and list cards show of a shift. */
export function calendarShift(item: ShiftRequestItem, jobStatus: CalendarJobStatus, isPreviousShift: boolean) {
  const hiredStaffers = fetchHiredStaffers(item);
  return {
    item,
    clock: shiftClock(item),
    jobStatus,
    isPreviousShift,
    hiredStaffers,
    names: namesLine(hiredStaffers),
    vacancies: item.isABroadcastRequest.vacancies || 1,
    template: templateOf(item),
    icon: ICONS[jobStatus],
    className: isPreviousShift && jobStatus !== 'ongoing' ? 'shift-past' : `shift-${jobStatus}`,
    url: fetchNavigationURLPath(jobStatus, item.isFilled),
  };
}

/**
 * A shift for which spansOf gives several spans yields several events with the same shift and key.
 * In a month, three events on a day each get count 3; in the week, two with equal hours get 2 and
 * a third at other hours gets 1.
 */
export function calendarEvents(items: readonly ShiftRequestItem[], view: CalendarView, now: Seconds): CalendarEvent[] {
  const events = items.flatMap((item, index) => {
    const { _id, shiftStartTime: start, shiftEndTime: end } = item;
    // A shift that ends exactly now isn't previous yet, as the comparison is strict.
    const shift = calendarShift(item, evaluateJobStatus(item, isShiftOngoing(start, end, now)), end < now);
    // The index stands in for an _id that isn't a string, and holds only for this list.
    const key = typeof _id === 'string' ? _id : String(index);
    return spansOf(start, end, shift.clock.zone, view === 'week').map((span, daysLater) => ({
      ...span,
      key,
      shift,
      until: daysLater && view !== 'week' ? shift.clock.end('h:mma') : '',
    }));
  });
  const slotOf = ({ day, from, to }: CalendarEntry): string => (view === 'week' ? `${day} ${from} ${to}` : `${day}`);
  const counts = new Map<string, number>();
  for (const event of events) counts.set(slotOf(event), (counts.get(slotOf(event)) ?? 0) + 1);
  return events.map((event) => ({ ...event, count: view === 'day' ? 1 : (counts.get(slotOf(event)) ?? 1) }));
}

function fetchHiredStaffers({ hiredStaffers }: ShiftRequestItem): CalendarStaffer[] {
  // Empty places are dropped before the fields are taken apart, which would throw on null. A
  // tracker with a start alone means clocked in, with an end too clocked out, and without a start
  // no status.
  return (hiredStaffers ?? []).filter(Boolean).map(({ _id, firstName, lastName, profileUrl, tracker }) => ({
    _id,
    firstName,
    lastName,
    profileUrl: profileUrl?.url ?? null,
    clockInStatus: tracker?.start ? (tracker.end ? 'clocked-out' : 'clocked-in') : undefined,
  }));
}

/**
 * Two names read 'A & B', three 'A,B & C'. Exactly seven are joined by commas alone, and nine give
 * seven names 'and 2 more'. An empty list gives an empty text.
 */
export function namesLine(workers: readonly Named[]): string {
  const names = workers.slice(0, MOST_SHOWN).map(fullName);
  if (workers.length > MOST_SHOWN) return `${names.join(',')} and ${workers.length - MOST_SHOWN} more`;
  if (names.length < 2 || names.length === MOST_SHOWN) return names.join(',');
  return `${names.slice(0, -1).join(',')} & ${names.at(-1)}`;
}

/**
 * Ongoing is tested first, so a filled shift under way leads to the ongoing list.
 */
function fetchNavigationURLPath(status: CalendarJobStatus, isFilled: boolean): string {
  const list = status === 'ongoing' ? 'ongoing-shifts' : isFilled ? 'filled' : 'open';
  return `/company-dashboard/shift-requests/${list}/all`;
}

/**
 * One choice of each group must be on: regular alone lets nothing through without open, partial or
 * filled.
 */
export function letsAnythingThrough({ regular, recurring, open, partial, filled }: CalendarShiftFilter): boolean {
  return Boolean((regular || recurring) && (open || partial || filled));
}

/**
 * The days of the range become their starts in the given zone, joined by commas. The filter's
 * fragment is appended as it is, so it has to bring its own '&'; without a filter nothing is
 * added.
 */
export function formatUrl(date: Day, view: CalendarView, zone: Zone, filter?: CalendarShiftFilter): string {
  const range = rangeOf(date, view).map((day) => dayStart(day, zone));
  const fragment = (filter && applyCalendarFilters(filter)) ?? '';
  return `/api/v2/jobs/client-shifts?preset=calendarShift&time-range=${range.join(',')}${fragment}`;
}
