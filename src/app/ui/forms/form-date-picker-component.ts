import { Component, computed, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { IonPopover } from '@ionic/angular/ion-popover';
import { formatTime, nowInSeconds, parseIso, parseTime, wallClock } from '@app/core/time/time';
import { FormErrorsComponent } from './form-errors-component';
import { FormValueControl, valueAccessor } from './form-value-control';

export interface DatePickerConfig {
  /** Of the text that is shown and reported, such as "MM/DD/YYYY". */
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
  imports: [FormErrorsComponent, IonButton, IonDatetime, IonPopover],
  providers: [valueAccessor(() => FormDatePickerComponent)],
  templateUrl: './form-date-picker-component.html',
  styles: `
    ion-popover {
      --width: min(332px, 100vw - 16px);
    }
    ion-datetime::part(calendar-day) {
      width: 44px;
      height: 44px;
    }
  `,
})
export class FormDatePickerComponent extends FormValueControl<string> {
  readonly placeholder = input<string>();
  readonly labelText = input<string>();
  readonly dateConfig = input.required<DatePickerConfig>();
  readonly showEditIcon = input(false);

  /** Without a latest day the wheels would end with the current year. */
  protected readonly farthest = `${wallClock(nowInSeconds()).year + 10}-12-31`;
  protected readonly isOpen = signal(false);
  protected readonly name = computed(() => this.labelText() || this.placeholder() || 'Date');
  protected readonly shown = computed(() => this.value() || this.placeholder() || '');
  protected readonly day = computed(() => {
    const time = parseTime(this.value(), this.dateConfig().format, 'UTC');
    return time === null ? undefined : formatTime(time, isoDay, 'UTC');
  });

  open(): void {
    this.isOpen.set(true);
  }

  protected choose(calendar: HTMLElement, day: string | string[] | null | undefined): void {
    // A month or a year chosen on the calendar's wheels only leads there.
    if (typeof day !== 'string' || calendar.classList.contains('show-month-and-year')) return;
    this.isOpen.set(false);
    this.change(formatTime(parseIso(day.slice(0, 10), 'UTC'), this.dateConfig().format, 'UTC'));
  }
}
