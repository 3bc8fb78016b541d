/*
 * Flattens shifts grouped by date into one record for each worker on a shift, and derives from
 * these the calendar events, the popup text and the spreadsheet rows. The shift's clock travels
 * with the record, so days and hours are read in the same zone throughout. Daily summaries join as
 * events of another kind, placed after the workers.
 */
import { getSkillAbbreviation } from '@app/core/skills/skill-rules';
import { type Markup, markup } from '@app/core/text/markup';
import { parseIso, UTC } from '@app/core/time/time';
import { shiftClock, type ShiftClock } from '@app/core/places/clocks';
import { dollars } from '@app/core/money/money';
import type { DailySummaryEntry } from '@app/records/app-settings';
import type { Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { type CalendarEntry, dayOf, spansOf } from '../../calendar/calendar-days';
import { workerAssignments } from '../../team/rating/staffer-rating';
import { fullName } from '../../worker-names';

/** One worker on one shift. */
export interface StafferShift {
  /**
   * The position in the shift's assignments is part of the key, so a worker who occurs twice on
   * one shift still gets two different keys.
   */
  key: string;
  shift: Shift;
  staffer: UserRecord;
  clock: ShiftClock;
}

export interface StafferShiftEvent extends CalendarEntry {
  kind: 'upcoming' | 'completed' | 'summary';
  title: string;
  /** A summary has none. */
  worked?: StafferShift;
}

export function stafferShifts(byDate: Readonly<Record<string, readonly Shift[]>>): StafferShift[] {
  // The dates of the grouping are dropped here; the day of an event is later worked out from the
  // shift's own times.
  return Object.values(byDate)
    .flat()
    .flatMap((shift) =>
      workerAssignments(shift).map(({ staffer }, index) => ({
        key: `${shift._id} ${staffer._id} ${index}`,
        shift,
        staffer,
        clock: shiftClock(shift),
      })),
    );
}

export function workerEvents(all: readonly StafferShift[], kind: 'upcoming' | 'completed'): StafferShiftEvent[] {
  return all.flatMap((worked) => {
    const { key, shift, staffer, clock } = worked;
    const title = `${fullName(staffer)} (${getSkillAbbreviation(shift.skill)})`;
    // A shift from 10 pm to 2 am gives 22 to 24 on its first day and 0 to 2 on the next. Both
    // events carry the same key, which is enough because keys need to differ only within a day. A
    // shift that ends exactly at midnight stays on one day.
    return spansOf(shift.shiftStartTime, shift.shiftEndTime, clock.zone).map((span) => ({
      ...span,
      key,
      kind,
      title,
      worked,
    }));
  });
}

/** One for each date. Beginning at its end, it follows the day's workers. */
export function summaryEvents(entries: readonly DailySummaryEntry[]): StafferShiftEvent[] {
  const titles = new Map<string, string>();
  for (const { date, skill, confirmed, totalVacancies } of entries) {
    // 'registered nurse' becomes 'RN'. A skill without any word character matches nothing, and its
    // initials stay empty.
    const initials = (skill.match(/\b\w/gu) ?? []).join('').toUpperCase();
    // The first entry of a date starts the text with its heading; later ones add their line to
    // what is there.
    titles.set(date, `${titles.get(date) ?? 'Summary : \n'}${initials} ${confirmed}/${totalVacancies} \n`);
  }
  return [...titles].flatMap(([date, title]) => {
    // Parsed and read back in UTC, so the day can't shift with a zone. A date that doesn't parse
    // yields no event.
    const start = parseIso(date.slice(0, 10), UTC);
    return start === null ? [] : [{ key: date, kind: 'summary', title, day: dayOf(start, UTC), from: 24, to: 24 }];
  });
}

export function description({ shift, clock }: StafferShift): Markup {
  const hours = `${clock.start('hh:mm a')} -  ${clock.end('hh:mm a')}`;
  // An empty unit is left out here, whereas the spreadsheet row leaves it out only when it is
  // undefined.
  const unit = shift.unitNumber ? `Unit Number: ${shift.unitNumber}` : '';
  return markup`${shift.skill} @ ${dollars(shift.rate)}/hr from  ${hours}.<br> ${unit}`;
}

export function exportRow({ shift, staffer, clock }: StafferShift) {
  // The order of these properties becomes the order of the columns.
  return {
    Date: clock.start('YYYY-MM-DD'),
    Name: fullName(staffer),
    Start: clock.start('hh:mma'),
    End: clock.end('hh:mma'),
    Skill: shift.skill,
    Rate: shift.rate,
    ...(shift.unitNumber !== undefined && { UnitNumber: shift.unitNumber }),
  };
}
