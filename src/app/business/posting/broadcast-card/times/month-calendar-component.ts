/*
 * Shows one month at a time and reports the day that is pressed, while the choice itself stays
 * with the parent. The only state held here is an offset in months. The first moment of the shown
 * month is computed from that offset, the current minute and the zone, and the title and the days
 * both follow from it. The arrows change nothing but the offset, so there is no second value to
 * keep in step.
 */
import { Component, computed, input, output, signal } from '@angular/core';
import { formatTime, type Zone } from '@app/core/time/time';
import { thisMinute } from '@app/core/time/this-minute';
import { getDates, monthAfter } from './month-days';

/** A strip of the month's days to choose dates from. It never goes back behind the current month. */
@Component({
  selector: 'app-month-calendar',
  template: `
    <div class="head">
      <button
        type="button"
        class="icon-button"
        aria-label="Previous month"
        [disabled]="months() === 0"
        (click)="onMonthBack()"
      >
        <i class="fa fa-chevron-left" aria-hidden="true"></i>
      </button>
      <strong aria-live="polite">{{ title() }}</strong>
      <button type="button" class="icon-button" aria-label="Next month" (click)="onMonthNext()">
        <i class="fa fa-chevron-right" aria-hidden="true"></i>
      </button>
    </div>
    <ng-content />
    <div class="days" role="group" [attr.aria-label]="title()">
      @for (day of days(); track day.date) {
        <button
          type="button"
          [disabled]="day.isDisabled"
          [attr.aria-label]="day.name"
          [attr.aria-pressed]="selectedDates().includes(day.date)"
          (click)="dayPressed.emit(day.date)"
        >
          <!-- Drawn by the style: the button's name has the whole day already. -->
          <small [attr.data-weekday]="day.weekday"></small> {{ day.day }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: 4px 4px 12px;
      border-radius: 16px;
      background: var(--ion-background-color);
    }
    .head {
      display: flex;
      align-items: center;
      justify-content: center;
    }
    strong {
      flex: 0 1 184px;
      text-align: center;
    }
    .head button {
      flex: none;
      font-size: 16px;
    }
    .head button:disabled {
      opacity: 0.4;
    }
    /* Fewer to a row where the type is too large for them. */
    .days {
      --row: 16;
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(max(100% / var(--row) - 1px, 2.7ch), 1fr));
      gap: 2px 1px;
    }
    .days button {
      display: grid;
      place-content: center;
      justify-items: center;
      min-height: 44px;
      padding: 0;
      line-height: 18px;
      border-radius: 12px;
      background: none;
      color: var(--r-ink);
      font-size: 15px;
      font-weight: 600;
      font-variant-numeric: tabular-nums;
      transition: background 0.16s ease-out;

      small {
        font-size: 12px;
        line-height: 14px;
        font-weight: 550;
        letter-spacing: -0.02em;
      }
      small::before {
        content: attr(data-weekday);
      }
      &:disabled {
        color: var(--r-field);
        font-weight: 400;
      }
      &[aria-pressed='true'] {
        background: var(--r-strong);
        color: #fff;
      }
    }
    @container card (max-width: 559px) {
      .days {
        --row: 11;
      }
    }
    @container card (max-width: 299px) {
      .days {
        --row: 8;
      }
    }
  `,
})
export class MonthCalendarComponent {
  /**
   * Compared as text with the `date` of each day, so they have to be written in the same form,
   * such as 03/10/2027.
   */
  readonly selectedDates = input.required<readonly string[]>();
  /**
   * Decides where days and months begin, and so which day counts as today.
   */
  readonly tz = input.required<Zone>();
  /**
   * Emitted for a day that is already chosen too: whoever listens decides whether the press adds
   * or removes it.
   */
  readonly dayPressed = output<string>();

  /** Counted from the current one. */
  protected readonly months = signal(0);
  /**
   * With an offset of 2 on December 10, 2027 this is the start of February 2028.
   */
  private readonly month = computed(() => monthAfter(thisMinute(), this.months(), this.tz()));
  protected readonly title = computed(() => formatTime(this.month(), 'MMMM - YYYY', this.tz()));
  /**
   * The current minute is needed besides the month, to disable the days before today: on
   * 12/10/2027 those are the first nine of December.
   */
  protected readonly days = computed(() => getDates(this.month(), thisMinute(), this.tz()));

  protected onMonthBack(): void {
    // Stays at 0 or above, the same limit at which the template disables the button.
    this.months.update((months) => Math.max(0, months - 1));
  }
  protected onMonthNext(): void {
    // There is no upper limit.
    this.months.update((months) => months + 1);
  }
}
