/*
 * Lets the user pick a start and an end day for each of three references. The rows are read from
 * the user's stored references at the start, and each choice replaces one side of one row in the
 * rows signal. Checking turns the rows into pairs of date texts and leaves the judgement to a
 * shared function. Submitting emits a value and then reads the stored rows again.
 */
import { Component, type OnInit, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { UserRecord } from '../session/user-record';
import { nowInSeconds, wallClock } from '../shell/time';
import {
  type DayParts,
  type PeriodError,
  dateText,
  getDaysInMonth,
  resolveDate,
  validTimeStamps,
} from './reference-periods';

type Side = 'start' | 'end';

interface ChosenDay extends DayParts {
  /** Such as "May 5th 2021"; keeps its day while a new month is being chosen. */
  readonly date: string;
  readonly isShown: boolean;
}

type Period = Readonly<Record<Side, ChosenDay>>;

/**
 * Values have two digits: January is "01", December "12".
 */
const MONTHS = 'January February March April May June July August September October November December'
  .split(' ')
  .map((name, index) => ({ name, value: String(index + 1).padStart(2, '0') }));

/** From when to when a worker knew each of three references. */
@Component({
  selector: 'app-expiry-date',
  imports: [TranslatePipe],
  templateUrl: './expiry-date-component.html',
  styles: `
    section {
      margin-bottom: 16px;
    }
    h4 {
      margin-bottom: 6px;
    }
    select {
      padding-inline: 8px 2px;
    }
    .selects {
      display: grid;
      grid-template-columns: 1fr 1.3fr 1fr;
      gap: 8px;
      margin-bottom: 12px;
    }
  `,
})
export class ExpiryDateComponent implements OnInit {
  readonly user = input<Pick<UserRecord, 'references' | 'address'> | null>();
  readonly formSubmitted = output<unknown>();

  protected readonly months = MONTHS;
  protected readonly sides = [
    { side: 'start', label: 'From' },
    { side: 'end', label: 'To' },
  ] as const;
  /**
   * This year and the 50 before it, newest first: in 2027 the list runs from 2027 to 1977.
   */
  protected readonly yearsList = Array.from({ length: 51 }, (_, ago) => String(wallClock(nowInSeconds()).year - ago));
  protected readonly daysIn = getDaysInMonth;
  readonly rows = signal<readonly Period[]>([]);

  /**
   * Inputs aren't set yet in the constructor, so the stored rows are read here. A user that
   * arrives later doesn't change them.
   */
  ngOnInit(): void {
    this.rows.set(this.storedRows());
  }

  toggle(row: number, side: Side): void {
    this.update(row, side, (day) => ({ ...day, isShown: true }));
  }

  choose(row: number, side: Side, part: keyof DayParts, value: string): void {
    this.update(row, side, (before) => {
      const chosen = { ...before, [part]: value };
      // A day that the chosen month lacks falls back to the first: with the 31st chosen, a change
      // to April gives "1". The day "" left by a change of year does the same.
      const day = part === 'day' || getDaysInMonth(chosen).includes(chosen.day) ? chosen.day : '1';
      // When the parts make no date text, the previous one stays.
      const date = dateText({ ...chosen, day }) || before.date;
      // A new year clears month and day so that they are chosen afresh, yet the date text is
      // already made from the new year with the old month and day.
      return part === 'year' ? { ...chosen, month: '', day: '', date } : { ...chosen, day, date };
    });
  }

  validTimeStamps(): PeriodError | null {
    const rows = this.rows().map(({ start, end }) => ({ startDate: start.date, endDate: end.date }));
    return validTimeStamps(rows, this.user()?.address ?? {}, nowInSeconds());
  }

  addReference(value: unknown): void {
    // Listeners run before the next line, so they can still read the choices from the rows; after
    // it, whatever isn't stored in the user is gone.
    this.formSubmitted.emit(value);
    this.rows.set(this.storedRows());
  }

  private storedRows(): Period[] {
    const references = this.user()?.references ?? [];
    const read = (stored: string | number | undefined): ChosenDay => {
      // A stored number counts as no date.
      const date = typeof stored === 'string' ? stored : '';
      return { ...resolveDate(date), date, isShown: references.length > 0 };
    };
    // Gives three rows whatever is stored: absent references become empty days, and a fourth is
    // ignored. One stored reference is enough to mark the days of all rows as shown.
    return [0, 1, 2].map((row) => ({
      start: read(references.at(row)?.startDate),
      end: read(references.at(row)?.endDate),
    }));
  }

  private update(row: number, side: Side, change: (day: ChosenDay) => ChosenDay): void {
    // Builds new objects just for the changed row and side; the signal needs a new array to notice
    // the change.
    this.rows.update((rows) =>
      rows.map((period, index) => (index === row ? { ...period, [side]: change(period[side]) } : period)),
    );
  }
}
