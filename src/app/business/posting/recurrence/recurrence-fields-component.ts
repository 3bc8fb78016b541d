/*
 * Shows and edits the recurrence part of a form that its parent owns. The parent passes in the
 * field tree, and edits are written straight into it, so there is no output to listen to. Date and
 * frequency changes go through startingOn and withFrequency, because each affects other fields as
 * well. The list of times is derived from the start date and the zone, and the chosen times are
 * looked up in it.
 */
import { Component, computed, input } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { type Seconds, formatTime, type Zone } from '@app/core/time/time';
import { shownFault } from '@app/ui/forms/shown-fault';
import type { TimeOption } from '@app/records/shifts/shift-options';
import type { TimeControl } from '@app/shifts/rules/time-errors';
import { FormCircularCheckboxComponent } from '@app/ui/forms/form-circular-checkbox-component';
import { FormDatePickerComponent } from '@app/ui/forms/form-date-picker-component';
import { TimeFieldComponent } from '../broadcast-card/times/time-field-component';
import { OptionFieldComponent } from '../option-field-component';
import { type Recurrence, WEEKDAYS, startingOn, timesOn, withFrequency } from './recurrence';

const optionsOf = (...values: string[]) => values.map((value) => ({ label: value, value }));

/** When a shift repeats: from which date, how often, on which days and at what times. */
@Component({
  selector: 'app-recurrence-fields',
  imports: [
    FormCircularCheckboxComponent,
    FormDatePickerComponent,
    FormField,
    OptionFieldComponent,
    TimeFieldComponent,
  ],
  template: `
    @let form = fields();
    <div class="fields">
      <app-form-date-picker
        [labelText]="dateLabel()"
        [dateConfig]="dateConfig()"
        [formField]="form.startDate"
        (onChange)="handleDateChanged($event)"
      />
      <h3>Custom recurrence</h3>
      <div class="side-by-side repeats">
        <app-option-field
          labelText="Repeats every"
          placeholder="Select Repetition"
          [options]="intervals"
          [field]="form.repeatInterval"
        />
        <app-option-field
          placeholder="Select Week"
          [options]="frequencies"
          [field]="form.frequency"
          (chosen)="handleFrequencyChange($event)"
        />
      </div>
      <div class="side-by-side">
        @for (time of timeFields; track time.name) {
          <app-time-field
            [labelText]="time.label"
            [placeholder]="time.placeholder"
            [times]="times()"
            [value]="chosen(time.name)"
            [error]="shownFault(form[time.name])"
            (chosen)="choose(time.name, $event)"
          />
        }
      </div>
      <div>
        <app-form-circular-checkbox
          labelText="Repeat on"
          [options]="days()"
          [disableList]="form.repeatInterval().disabled()"
          (onChange)="chooseDays($event)"
        />
        @if (shownFault(form.days); as error) {
          <p class="field-error">{{ error }}</p>
        }
      </div>
      <fieldset>
        <legend class="field-label">Ends</legend>
        <label class="choice"><input type="radio" value="never" checked /> Never</label>
      </fieldset>
    </div>
  `,
  styleUrl: '../../shift-editor.scss',
  styles: `
    .repeats {
      align-items: end;
    }
  `,
})
export class RecurrenceFieldsComponent {
  readonly fields = input.required<FieldTree<Recurrence>>();
  /**
   * The zone of the place where the shifts are; the dates and times here are read on its clocks,
   * not on those of the device.
   */
  readonly zone = input.required<Zone>();
  readonly dateLabel = input.required<string>();
  /** A time on the first day that may be chosen. */
  readonly earliest = input.required<Seconds>();

  protected readonly shownFault = shownFault;
  protected readonly intervals = optionsOf('1', '2', '3', '4');
  protected readonly frequencies = optionsOf('Weekly', 'Daily');
  /**
   * The constant assertion keeps the names as literal types, so the template can use them as keys
   * of the form and pass them on as a TimeControl.
   */
  protected readonly timeFields = [
    { name: 'startTime', label: 'Start Time', placeholder: 'Select Start Time' },
    { name: 'endTime', label: 'End Time', placeholder: 'Select End Time' },
  ] as const;
  /**
   * The smallest date is written as YYYY-MM-DD, unlike the displayed format.
   */
  protected readonly dateConfig = computed(() => ({
    format: 'MM/DD/YYYY',
    min: formatTime(this.earliest(), 'YYYY-MM-DD', this.zone()),
    showGoToCurrent: true,
  }));
  protected readonly times = computed(() => timesOn(this.fields().startDate().value(), this.zone()));
  /**
   * The label is just the first letter, which Tuesday and Thursday share, so the full name travels
   * as the value.
   */
  protected readonly days = computed(() =>
    WEEKDAYS.map((value) => ({ label: value[0], value, checked: this.fields().days().value().includes(value) })),
  );

  /**
   * Gives undefined when the stored time is 0 or not in the list for this date.
   */
  protected chosen(which: TimeControl): TimeOption | undefined {
    return this.times().find(({ value }) => value === this.fields()[which]().value());
  }

  /**
   * An option without a value is stored as 0, which recurrenceChecks reports as missing. The time
   * field is not bound with formField, so touching it has to be done here too.
   */
  protected choose(which: TimeControl, { value = 0 }: TimeOption): void {
    this.fields()[which]().value.set(value);
    this.fields()[which]().markAsTouched();
  }

  protected chooseDays(days: string[]): void {
    this.fields().days().value.set(days);
    this.fields().days().markAsTouched();
  }

  /**
   * Times hold their date as well, so a new date has to move them: 9 AM on the 5th becomes 9 AM on
   * the 10th. It does not matter whether the bound picker has already written the new date, as
   * startingOn works from the old times and the date it is given.
   */
  protected handleDateChanged(date: string): void {
    this.fields()().value.update((recurrence) => startingOn(recurrence, date, this.zone()));
  }

  /**
   * Daily selects all seven days and an interval of 1; going back to Weekly empties the days, so
   * they must be picked again.
   */
  protected handleFrequencyChange(frequency: string): void {
    this.fields()().value.update((recurrence) => withFrequency(recurrence, frequency));
  }
}
