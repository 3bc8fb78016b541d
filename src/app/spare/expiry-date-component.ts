/*
 * Lets a worker pick a start and an end date for three references, each date through a year, a
 * month and a day select. One signal holds the periods: the signal form wraps it, a choice writes
 * to it through the form, and the rows for the template are computed from it. The periods are
 * filled from the user's references on init. Checking and submitting are left to the caller,
 * through the public methods and the output.
 */
import { Component, type OnInit, computed, input, output, signal } from '@angular/core';
import { applyEach, form, required } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import type { UserRecord } from '@app/records/users/user-record';
import { nowInSeconds } from '@app/core/time/present';
import { wallClock, UTC } from '@app/core/time/time';
import {
  type DatePart,
  type PeriodDates,
  type PeriodError,
  type ReferencePeriod,
  type Side,
  choosePart,
  getDaysInMonth,
  referencePeriod,
  validTimeStamps,
} from './reference-periods';

/**
 * Positions of the three references; each also picks the user's reference that fills the row.
 */
const ROWS = [0, 1, 2];
const SIDES = ['start', 'end'] as const;
const PARTS = ['Year', 'Month', 'Day'] as const;
/**
 * Values run from "01" to "12", padded to two digits; the key is what the template translates,
 * such as "ADD_REFERENCE.March" for "03".
 */
const MONTHS = 'January February March April May June July August September October November December'
  .split(' ')
  .map((name, index) => ({ value: String(index + 1).padStart(2, '0'), key: `ADD_REFERENCE.${name}` }));

/** From when to when a worker knew each of three references. */
@Component({
  selector: 'app-expiry-date',
  imports: [TranslatePipe],
  template: `
    @for (sides of rows(); track $index; let row = $index) {
      <section>
        @for (each of sides; track each.side) {
          @if (each.isShown) {
            <p class="field-label"><i class="fa fa-calendar" aria-hidden="true"></i> {{ each.heading }}</p>
            <div class="selects">
              @for (select of each.selects; track select.part) {
                @let prompt = 'ADD_REFERENCE.Select ' + select.part | translate;
                <select
                  #field
                  class="field"
                  [attr.aria-label]="each.heading + ': ' + prompt"
                  (change)="choose(row, each.side, select.part, field.value)"
                >
                  <option value="" disabled [selected]="!select.value">{{ prompt }}</option>
                  @for (option of select.options; track option.value) {
                    <option [value]="option.value" [selected]="option.value === select.value">
                      {{ option.key ? (option.key | translate) : option.value }}
                    </option>
                  }
                </select>
              }
            </div>
          } @else {
            <button type="button" class="link" (click)="open(row, each.side)">
              <i class="fa fa-calendar" aria-hidden="true"></i> {{ each.heading }}
            </button>
          }
        }
      </section>
    }
  `,
  styles: `
    section + section {
      margin-top: 16px;
      padding-top: 8px;
      border-top: 1px solid var(--r-line);
    }
    .link {
      min-width: 88px;
    }
    .field-label {
      padding-top: 8px;
    }
    select {
      padding-inline: 8px 2px;
    }
    .selects {
      display: grid;
      grid-template-columns: 1fr 1.4fr 1fr;
      gap: 8px;
    }
  `,
})
export class ExpiryDateComponent implements OnInit {
  /** Read once, when the rows are first shown. */
  readonly user = input<Pick<UserRecord, 'references' | 'address'> | null>();
  readonly formSubmitted = output<unknown>();

  /**
   * The form writes to this same signal, so a change made through either one shows in both.
   */
  private readonly periods = signal(emptyPeriods());
  readonly expiryDateForm = form(this.periods, (path) =>
    applyEach(path.referenceDetails, (row) => {
      // Requires eight fields in each row: startYear, startMonth, startDay and startDate, and the
      // same four for the end. The Date fields have no select of their own.
      for (const side of SIDES) for (const part of [...PARTS, 'Date'] as const) required(row[`${side}${part}`]);
    }),
  );

  /**
   * The current UTC year and the 50 before it, newest first: in 2025 that is "2025" down to
   * "1975". Worked out once per component.
   */
  private readonly yearsList = Array.from({ length: 51 }, (_, ago) =>
    String(wallClock(nowInSeconds(), UTC).year - ago),
  );
  /** The sides whose heading was tapped, such as "0 start". */
  private readonly opened = signal<readonly string[]>([]);
  /**
   * A user with at least one reference sees the selects of all three rows, even the rows without a
   * reference. Otherwise a side shows only after its heading was tapped. The tapped sides are
   * stored by row position but looked up by the period's index, so the two must agree.
   */
  protected readonly rows = computed(() =>
    this.periods().referenceDetails.map((period) =>
      SIDES.map((side) => ({
        side,
        heading: side === 'start' ? 'From' : 'To',
        isShown: Boolean(this.user()?.references?.length) || this.opened().includes(`${period.index} ${side}`),
        selects: PARTS.map((part) => ({
          part,
          value: period[`${side}${part}`],
          options: this.optionsOf(period, side, part),
        })),
      })),
    ),
  );

  /**
   * The user input has no value yet while the fields are initialized, so the periods start empty
   * and are filled here. A row beyond the user's references gets undefined.
   */
  ngOnInit(): void {
    this.periods.set({ referenceDetails: ROWS.map((row) => referencePeriod(row, this.user()?.references?.at(row))) });
  }

  validTimeStamps(rows: readonly PeriodDates[]): PeriodError | null {
    return validTimeStamps(rows, this.user()?.address ?? {}, nowInSeconds());
  }

  /**
   * Emits before the reset, so a listener that runs at once still finds the entered dates in the
   * form. What goes out is the argument, not the form's own value.
   */
  addReference(value: unknown): void {
    this.formSubmitted.emit(value);
    this.expiryDateForm().reset(emptyPeriods());
  }

  protected open(row: number, side: Side): void {
    this.opened.update((sides) => [...sides, `${row} ${side}`]);
  }

  /**
   * Replaces the whole period of the row with what choosePart returns, so one choice may change
   * more than the chosen part.
   */
  protected choose(row: number, side: Side, part: DatePart, value: string): void {
    this.expiryDateForm.referenceDetails[row]().value.update((period) => choosePart(period, side, part, value));
  }

  /**
   * Days are worked out from the period and side, so they can differ from row to row. Only months
   * carry a key; years and days are shown by their value.
   */
  private optionsOf(period: ReferencePeriod, side: Side, part: DatePart): { value: string; key?: string }[] {
    if (part === 'Month') return MONTHS;
    return (part === 'Year' ? this.yearsList : getDaysInMonth(period, side)).map((value) => ({ value }));
  }
}

/**
 * Builds new periods on each call, for the first value and for every reset.
 */
function emptyPeriods(): { referenceDetails: ReferencePeriod[] } {
  return { referenceDetails: ROWS.map((row) => referencePeriod(row)) };
}
