/*
 * Connects the calendar and the time fields with the card. A handler reads the current card and
 * rules, lets a function from shift-dates work out the changes and passes them to CardEditor; the
 * computed dates and time lists then follow from the card. Presses on the calendar and the switch
 * for different times go through changeDates, which also tells the user when there are too few
 * days for separate times.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import { PopupService } from '@app/ui/popups/popup-service';
import type { UnpaidBreak } from '@app/records/shifts/shift';
import type { TimeOption } from '@app/records/shifts/shift-options';
import { ToggleComponent } from '@app/ui/pickers/toggle-component';
import type { CardChanges, DayTiming } from '../../broadcast-card-state';
import { dateText } from '../../card-dates';
import { CardEditor } from '../card-editor';
import { MonthCalendarComponent } from './month-calendar-component';
import {
  governingDate,
  timingWithEnd,
  timingWithStart,
  withCommonTimes,
  setDifferentTimings,
  withDayType,
  withEnd,
  withPressedDate,
  withStart,
} from './shift-dates';
import { populateEndTimeList, endTimesOf, startTimesOf, type TimeRules } from './shift-times';
import { TickComponent } from '../tick-component';
import { TimeFieldComponent } from './time-field-component';
import { UnpaidBreakFieldComponent } from '../unpaid-break-field-component';

/** When the shift takes place. */
@Component({
  selector: 'app-card-times',
  imports: [
    IonButton,
    IonRadio,
    IonRadioGroup,
    MonthCalendarComponent,
    TickComponent,
    TimeFieldComponent,
    ToggleComponent,
    TranslatePipe,
    UnpaidBreakFieldComponent,
  ],
  templateUrl: './card-times-component.html',
  styleUrls: ['../card-section.scss', './card-times-component.scss'],
})
export class CardTimesComponent {
  readonly rules = input.required<TimeRules>();

  protected readonly editor = inject(CardEditor);
  protected readonly card = this.editor.card;
  private readonly popups = inject(PopupService);

  protected readonly dateText = dateText;
  protected readonly isMultiple = computed(() => this.card().eventType === 'multiple');
  /**
   * One list for both modes, so whoever reads it needn't ask which one is on.
   */
  protected readonly dates = computed(() =>
    this.isMultiple() ? (this.card().selectedMultipleDates ?? []) : [this.card().selectedSingleDate],
  );
  /**
   * Both time lists hang on this date, so they are rebuilt when it changes.
   */
  private readonly date = computed(() => governingDate(this.card()));
  protected readonly startTimes = computed(() => startTimesOf(this.date(), this.rules().zone));
  /**
   * A missing start or end leads to the full list of the date too, as there is nothing to measure
   * from.
   */
  protected readonly endTimes = computed(() => {
    const { singleDayStartTime: start, singleDayEndTime: end } = this.card();
    const isAfter = start.value && end.value && end.value > start.value;
    // An end before the start must be shown as well.
    return isAfter ? populateEndTimeList(start.value, this.rules().zone) : endTimesOf(this.date(), this.rules().zone);
  });

  protected handleDayChange(type: 'single' | 'multiple'): void {
    this.editor.change(withDayType(this.card(), type, this.rules().zone));
  }

  protected selectedDate(date: string): void {
    // A second press on the single date has nothing to change. Among several dates it must go
    // through, because it takes the date out.
    if (!this.isMultiple() && date === this.card().selectedSingleDate) return;
    this.changeDates(withPressedDate(this.card(), date, this.rules()));
  }

  protected handleDifferentTime(isOn: boolean): void {
    this.changeDates((isOn ? setDifferentTimings : withCommonTimes)(this.card(), this.rules()));
  }

  /**
   * Turns off just the switch and leaves the common times alone, unlike
   * handleDifferentTime(false), which sets a new end by way of withCommonTimes.
   */
  protected discardDiffTime(): void {
    this.editor.change({ setDifferentTime: false });
  }

  protected handleStartTimeChange(time: TimeOption): void {
    this.editor.change(withStart(this.card(), sameClock(time, this.startTimes()), this.rules()));
  }

  protected handleEndTimeChange(time: TimeOption): void {
    this.editor.change(withEnd(this.card(), sameClock(time, this.endTimes()), this.rules()));
  }

  /**
   * A new start also rebuilds the row's end times and picks the first of them; a new end leaves
   * the start alone.
   */
  protected handleMultipleTimeChange(row: DayTiming, side: 'startTime' | 'endTime', time: TimeOption): void {
    const changeRow = side === 'startTime' ? timingWithStart : timingWithEnd;
    this.replaceRow(changeRow(row, time, this.rules()));
  }

  /**
   * A break picked by hand goes straight into the row, past the functions that would derive it
   * from the rules.
   */
  protected unpaidBreakForDistinctTimes(row: DayTiming, unpaidBreak: UnpaidBreak): void {
    this.replaceRow({ ...row, unpaidBreak });
  }

  /**
   * The date identifies the row. The other rows are read afresh from the card, so changes made to
   * them meanwhile are kept; if the date is gone, nothing is replaced.
   */
  private replaceRow(changed: DayTiming): void {
    const rows = this.card().multipleTimingsValues ?? [];
    this.editor.change({ multipleTimingsValues: rows.map((row) => (row.date === changed.date ? changed : row)) });
  }

  private changeDates(changes: CardChanges): void {
    this.editor.change(changes);
    // Looks at the changes, not the card, and comes after they were applied: the message informs
    // but undoes nothing. Separate times with one row bring it up, with two rows they don't.
    if (changes.setDifferentTime && (changes.multipleTimingsValues?.length ?? 0) < 2) {
      void this.popups.tell('Error', 'Multiple day should be more than one day', 'incomplete');
    }
  }
}

/** A time may be chosen while the screen still lists those of the date before. */
function sameClock(chosen: TimeOption, times: readonly TimeOption[]): TimeOption {
  // The same moment wins, then the same clock text. If 09:00 AM was picked from the list of the
  // 1st and the card has moved to the 2nd, the moment isn't found, but the text leads to 09:00 AM
  // on the 2nd. Failing both, the choice is kept as it came.
  return (
    times.find(({ value }) => value === chosen.value) ??
    times.find(({ formatted }) => formatted === chosen.formatted) ??
    chosen
  );
}
