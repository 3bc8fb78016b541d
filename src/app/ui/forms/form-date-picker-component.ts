/*
 * Shows a form's date as a button and lets the user pick another one from a calendar in a popover.
 * The text that the form holds is parsed into `time`, and both the words on the button and the day
 * marked in the calendar are derived from it. A picked day takes the way back through `choose`,
 * which writes it in the form's own format and hands it to `change` of the base class. Parsing and
 * formatting all use UTC; mixing in local time could move a date by a day.
 */
import { Component, computed, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonPopover } from '@ionic/angular/ion-popover';
import { formatTime, parseIso, parseTime, UTC } from '@app/core/time/time';
import { LateBlock } from '@app/ui/page/late-block';
import { DayCalendarComponent } from '../pickers/day-calendar-component';
import { FormErrorsComponent } from './form-errors-component';
import { FormValueControl, valueAccessor } from './form-value-control';

export interface DatePickerConfig {
  /** Of the text that the form holds, such as "MM/DD/YYYY". */
  format: string;
  /** Earliest and latest day, as "YYYY-MM-DD". */
  min?: string;
  max?: string;
  /** A button that leads back to the current month. */
  showGoToCurrent?: boolean;
}

const isoDay = 'YYYY-MM-DD';

/** A day of the calendar, without time or zone, kept as text. */
@Component({
  selector: 'app-form-date-picker',
  imports: [DayCalendarComponent, FormErrorsComponent, IonButton, IonPopover],
  providers: [valueAccessor(() => FormDatePickerComponent)],
  template: `
    @if (labelText()) {
      <span class="field-label" aria-hidden="true">{{ labelText() }}</span>
    }
    <button
      type="button"
      class="field"
      aria-haspopup="dialog"
      [class.invalid]="isInvalid()"
      [attr.aria-label]="name() === shown() ? name() : name() + ' ' + shown()"
      [attr.aria-describedby]="errorsId"
      (click)="open()"
    >
      <span [class.empty]="!value()">{{ shown() }}</span>
      @if (showEditIcon()) {
        <i class="fa fa-pencil-alt" aria-hidden="true"></i>
      }
    </button>
    <app-form-errors [id]="errorsId" [control]="control()" />
    <!-- The calendar weighs more than most pages. -->
    @defer (when calendarCode.isHere()) {
      <ion-popover role="dialog" aria-label="Choose a date" [isOpen]="isOpen()" (didDismiss)="isOpen.set(false)">
        <ng-template>
          <app-day-calendar
            #calendar
            [day]="day()"
            [min]="dateConfig().min"
            [max]="dateConfig().max"
            (picked)="choose($event)"
          />
          @if (dateConfig().showGoToCurrent) {
            <ion-button expand="block" fill="clear" (click)="calendar.showToday()">Go to current month</ion-button>
          }
        </ng-template>
      </ion-popover>
    }
  `,
  styles: `
    ion-popover {
      --width: min(332px, 100vw - 16px);
    }
  `,
})
export class FormDatePickerComponent extends FormValueControl<string> {
  readonly placeholder = input<string>();
  readonly labelText = input<string>();
  readonly dateConfig = input.required<DatePickerConfig>();
  readonly showEditIcon = input(false);

  /**
   * Names the modules that the deferred block draws with. `isHere()` gates that block in the
   * template and `open` awaits `fetch()`.
   */
  protected readonly calendarCode = new LateBlock(() =>
    Promise.all([import('../pickers/day-calendar-component'), import('@ionic/angular/ion-popover')]),
  );
  /**
   * Also reset by the popover's `didDismiss`. Otherwise it would stay true after a tap outside,
   * and the next `open` would change nothing.
   */
  protected readonly isOpen = signal(false);
  /**
   * With no label, no value and the placeholder "Start", this and `shown` are both "Start", and
   * the button's `aria-label` then says it once.
   */
  protected readonly name = computed(() => this.labelText() || this.placeholder() || 'Date');
  private readonly time = computed(() => parseTime(this.value(), this.dateConfig().format, UTC));
  /** "Sat, Jan 2, 2027": nobody takes the day for the month. */
  protected readonly shown = computed(
    () => formatTime(this.time(), 'ddd, MMM D, YYYY', UTC) || this.value() || this.placeholder() || '',
  );
  /**
   * For the format "MM/DD/YYYY", "01/02/2027" becomes "2027-01-02". An empty result is passed on
   * as no day at all.
   */
  protected readonly day = computed(() => formatTime(this.time(), isoDay, UTC) || undefined);

  async open(): Promise<void> {
    // The popover lies in the deferred block, so its code has to come first. If loading fails, the
    // next line is not reached and `isOpen` stays false.
    await this.calendarCode.fetch();
    this.isOpen.set(true);
  }

  protected choose(day: string): void {
    this.isOpen.set(false);
    // "2027-01-02" is reported as "01/02/2027" for "MM/DD/YYYY". It must be the format that `time`
    // parses with, or the field could not read its own value.
    this.change(formatTime(parseIso(day, UTC), this.dateConfig().format, UTC));
  }
}
