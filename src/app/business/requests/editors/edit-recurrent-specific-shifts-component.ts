/*
 * Lets a user edit the shifts of a recurring group row by row and page by page, and shows just the
 * changed rows as text once submitView is set. Data runs from the shifts input to saved, the rows
 * as they were, and on to typed, the copy that the form writes to. Comparing those two gives
 * changes, which feeds both the confirmation list and payload. All rows are laid on one shared
 * day, so that two times differ only if their clock differs. Whoever submits passes the present
 * shifts to payload, which hands the saved, typed and present rows to merged.
 */
import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { FormField, applyEach, form, validate } from '@angular/forms/signals';
import { nowInSeconds } from '@app/core/time/present';
import { type Seconds, formatTime, type Zone } from '@app/core/time/time';
import { merged } from '@app/core/server/merged';
import type { RecurringShiftsBulkEdit } from '@app/records/requests/posting-requests';
import type { Shift } from '@app/records/shifts/shift';
import {
  type ShiftOption,
  type TimeOption,
  availableTransitAllowanceOptions,
  availableUnpaidBreakOptions,
} from '@app/records/shifts/shift-options';
import { quarterHours } from '@app/shifts/rules/quarter-hours';
import { type TimeControl, timeError } from '@app/shifts/rules/time-errors';
import { RecurrentShiftListComponent } from '@app/shifts/views/recurrent-shift-list-component';
import { FormDatePickerComponent } from '@app/ui/forms/form-date-picker-component';
import { PaginationComponent } from '@app/ui/lists/pagination-component';
import { TimeFieldComponent } from '../../posting/broadcast-card/times/time-field-component';
import { OptionFieldComponent } from '../../posting/option-field-component';
import { ROW_DATE, type SpecificShiftForm, clockDay, rowOf, trackShiftPropertyChanges } from './specific-shifts';

/**
 * A value that isn't among the options is shown as it stands, so the cell doesn't go blank.
 */
const labelOf = (options: readonly ShiftOption[], chosen: string): string =>
  options.find(({ value }) => value === chosen)?.label ?? chosen;

/** The shifts of a group, one by one; in the confirmation step those that were changed, as text. */
@Component({
  selector: 'app-edit-recurrent-specific-shifts',
  imports: [
    FormDatePickerComponent,
    FormField,
    OptionFieldComponent,
    PaginationComponent,
    RecurrentShiftListComponent,
    TimeFieldComponent,
  ],
  template: `
    @if (submitView()) {
      <app-recurrent-shift-list [config]="config" [data]="changedTexts()" />
    } @else {
      <h3>Shifts List</h3>
      <app-recurrent-shift-list class="stacked" [config]="config" [data]="shown()">
        <ng-template #cell let-column let-index="index">
          @for (row of [rows[page().startIndex + index]]; track row) {
            @switch (column) {
              @case ('Date') {
                <app-form-date-picker
                  labelText="Date"
                  [dateConfig]="dateConfig"
                  [showEditIcon]="true"
                  [formField]="row.shiftDate"
                />
              }
              @case ('Unpaid Break') {
                <app-option-field [labelText]="column" [options]="breaks" [field]="row.unpaidBreak" />
              }
              @case ('Transit Allowance') {
                <app-option-field [labelText]="column" [options]="allowances" [field]="row.transitAllowance" />
              }
              @default {
                @let time = column === 'Start Time' ? row.shiftStartTime() : row.shiftEndTime();
                <app-time-field
                  [labelText]="column"
                  [times]="timesWith(time.value())"
                  [value]="optionAt(time.value())"
                  [error]="time.errors()[0]?.message ?? ''"
                  (chosen)="time.value.set($event.value ?? time.value())"
                />
              }
            }
          }
        </ng-template>
      </app-recurrent-shift-list>
      <app-pagination [totalRecords]="shifts().length" (onPageChange)="page.set($event)" />
    }
  `,
})
export class EditRecurrentSpecificShiftsComponent {
  readonly shifts = input.required<readonly Shift[]>();
  readonly timeZone = input.required<Zone>();
  readonly submitView = input(false);

  /**
   * The one day that saved rows, present rows and the offered times are built on. Giving any of
   * them another day would make equal clock times unequal in seconds.
   */
  private readonly day = computed(() => clockDay(nowInSeconds(), this.timeZone()));
  private readonly times = computed(() => quarterHours(this.day(), 0, false, this.timeZone()));
  private readonly saved = computed(() => this.shifts().map((shift) => rowOf(shift, this.day())));
  /**
   * Each row is copied, so typed and saved share no row objects and the comparison in changes has
   * an untouched side. When saved is computed anew, for instance because the shifts input changes,
   * typed starts again from it and earlier typing is dropped.
   */
  private readonly typed = linkedSignal(() => this.saved().map((row) => ({ ...row })));

  readonly rows = form(this.typed, (rows) =>
    applyEach(rows, ({ shiftStartTime: start, shiftEndTime: end }) => {
      // Each check reads both times, so moving the start also renews the error shown at the end,
      // and the other way round.
      const check = (path: typeof start, which: TimeControl) =>
        validate(path, ({ valueOf }) => {
          const message = timeError(which, valueOf(start), valueOf(end), null);
          return message ? { kind: 'time', message } : null;
        });
      check(start, 'startTime');
      check(end, 'endTime');
    }),
  );
  /**
   * Compares by position: typed has to keep the order and length of saved.
   */
  readonly changes = computed(() => trackShiftPropertyChanges(this.saved(), this.typed()));

  /** A row is replaced as a whole: what wasn't changed here is that of the present shift. */
  payload(now: readonly Shift[]): RecurringShiftsBulkEdit {
    // The set of ids is declared one line further down; that works because rowsOf is first called
    // in the return statement.
    const rowsOf = (rows: readonly SpecificShiftForm[]) => rows.filter(({ _id }) => changed.has(_id));
    const changed = new Set(this.changes().map(({ _id }) => _id));
    // The present shifts are laid on the same day as the saved rows. Otherwise a time that nobody
    // touched would look different on the server's side.
    const present = now.map((shift) => rowOf(shift, this.day()));
    return { jobs: merged(rowsOf(this.saved()), rowsOf(this.typed()), rowsOf(present)) };
  }

  /**
   * These names are also the keys that textsOf returns and the cases of the template's switch. A
   * name without a case of its own falls to the default branch, where whatever isn't 'Start Time'
   * is bound to the end time, so a new column needs its own case.
   */
  protected readonly config = ['Date', 'Start Time', 'End Time', 'Unpaid Break', 'Transit Allowance'];
  /**
   * shiftDate is text, so the picker has to use the very format in which rowOf wrote it.
   */
  protected readonly dateConfig = { format: ROW_DATE, showGoToCurrent: true };
  protected readonly breaks = availableUnpaidBreakOptions();
  protected readonly allowances = availableTransitAllowanceOptions();
  /**
   * The end is exclusive, as slice takes it: 0 and 2 show rows 0 and 1.
   */
  protected readonly page = signal({ startIndex: 0, endIndex: 2 });
  /**
   * The texts come from saved and not from typed, so typing doesn't rebuild the list. The template
   * draws the live fields itself: with startIndex 2, the cell at index 1 edits rows[3].
   */
  protected readonly shown = computed(() =>
    this.saved()
      .slice(this.page().startIndex, this.page().endIndex)
      .map((row) => this.textsOf(row)),
  );
  protected readonly changedTexts = computed(() => this.changes().map((row) => this.textsOf(row)));

  protected optionAt(value: Seconds): TimeOption {
    return { value, formatted: formatTime(value, 'hh:mm A', this.timeZone()) };
  }

  /** A time between the quarter hours stays on offer until another is chosen. */
  protected timesWith(time: Seconds): readonly TimeOption[] {
    // The match is on the exact second. With 09:10 saved, no quarter hour fits and 09:10 is put in
    // front of the list; with 09:15 on offer, the list is returned unchanged.
    return this.times().some(({ value }) => value === time) ? this.times() : [this.optionAt(time), ...this.times()];
  }

  private textsOf(row: SpecificShiftForm): Record<string, string> {
    return {
      Date: row.shiftDate,
      'Start Time': this.optionAt(row.shiftStartTime).formatted,
      'End Time': this.optionAt(row.shiftEndTime).formatted,
      'Unpaid Break': labelOf(this.breaks, row.unpaidBreak),
      'Transit Allowance': labelOf(this.allowances, row.transitAllowance),
    };
  }
}
