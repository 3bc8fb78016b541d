import { Component, computed, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonPopover } from '@ionic/angular/ion-popover';
import { formatTime, parseIso, parseTime } from '@app/core/time/time';
import { DayCalendarComponent } from '../pickers/day-calendar-component';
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
  imports: [DayCalendarComponent, FormErrorsComponent, IonButton, IonPopover],
  providers: [valueAccessor(() => FormDatePickerComponent)],
  templateUrl: './form-date-picker-component.html',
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

  protected choose(day: string): void {
    this.isOpen.set(false);
    this.change(formatTime(parseIso(day, 'UTC'), this.dateConfig().format, 'UTC'));
  }
}
