/*
 * Shows a calendar in a modal and hands the chosen day back as the modal's result. The incoming
 * text, written as REFERENCE_DATE, is turned into the calendar's ISO form, changed by taps, and
 * turned back when it is confirmed. For the end date of a professional reference, a second button
 * closes with an object instead of a text, so the caller has to tell the two apart. Closing from
 * the head gives no value at all.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { nowInSeconds } from '@app/core/time/present';
import { formatTime, parseIso, parseTime, UTC } from '@app/core/time/time';
import { ownModal } from '@app/ui/popups/own-modal';
import { OwnClock } from '@app/session/own-clock';
import { DayCalendarComponent } from '@app/ui/pickers/day-calendar-component';
import { ModalHeadComponent } from '@app/ui/popups/modal-head-component';
import { REFERENCE_DATE } from './reference-rules';

export type SelectedDate = string | { isCurrentlyWorking: true };

const ISO_DAY = 'YYYY-MM-DD';
/** A day of the calendar has no zone. */
const written = (day: string, pattern: string): string => formatTime(parseIso(day, UTC), pattern, UTC);

/** Picks the day on which a reference's job began or ended. */
@Component({
  selector: 'app-date-selector',
  imports: [DayCalendarComponent, IonButton, ModalHeadComponent],
  template: `
    <app-modal-head (closed)="close()">
      <h2 aria-live="polite">{{ displayDate() }}</h2>
      <button type="button" class="icon-button" aria-label="Go to current month" (click)="calendar.showToday()">
        <i class="fa fa-calendar-day" aria-hidden="true"></i>
      </button>
    </app-modal-head>
    <app-day-calendar #calendar [max]="today" [day]="selectedDate()" (picked)="dateChanged($event)" />
    @if (referenceType() === 'professional' && type() === 'endDate') {
      <ion-button fill="outline" (click)="close({ isCurrentlyWorking: true })">
        I currently work here <i class="fa fa-arrow-right" slot="end" aria-hidden="true"></i>
      </ion-button>
    }
    <ion-button [disabled]="!selectedDate()" (click)="selectDate()">Select</ion-button>
  `,
  styles: `
    :host {
      gap: 8px;
      padding-bottom: 16px;
    }
    h2 {
      flex: 1;
    }
    ion-button {
      margin-inline: 16px;
    }
    ion-button .fa {
      margin-inline-start: 8px;
    }
  `,
})
export class DateSelectorComponent {
  /** The present text of the field, be it the start or the end. */
  readonly startDate = input('');
  readonly referenceType = input.required<string>();
  readonly type = input.required<'startDate' | 'endDate'>();

  protected readonly close = ownModal<SelectedDate>();

  /**
   * Taken once, in the zone of the user's own clock, since the current day depends on where one
   * is. It is the latest day the calendar is given.
   */
  protected readonly today = formatTime(nowInSeconds(), ISO_DAY, inject(OwnClock).zone());
  /**
   * Starts from the input and follows it, yet can be overwritten by taps. Reading and writing both
   * use UTC, so the day can't slip by one between them. An empty result becomes undefined, which
   * keeps the Select button disabled.
   */
  protected readonly selectedDate = linkedSignal<string | undefined>(
    () => formatTime(parseTime(this.startDate(), REFERENCE_DATE, UTC), ISO_DAY, UTC) || undefined,
  );
  /**
   * With nothing picked the heading shows today, though today is not thereby selected.
   */
  protected readonly displayDate = computed(() => written(this.selectedDate() ?? this.today, 'ddd, MMM DD'));

  /** A second tap takes the pick back. */
  protected dateChanged(day: string): void {
    this.selectedDate.update((picked) => (day === picked ? undefined : day));
  }

  protected selectDate(): void {
    // The ISO day goes back in the form the field stores, so a fifth of March ends as "March 5th"
    // and its year.
    void this.close(written(this.selectedDate() ?? this.today, REFERENCE_DATE));
  }
}
