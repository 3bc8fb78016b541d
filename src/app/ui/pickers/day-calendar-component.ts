import { Component, computed, input, output, signal, untracked, viewChild } from '@angular/core';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { nowInSeconds } from '@app/core/time/present';
import { wallClock, UTC } from '@app/core/time/time';

/**
 * A month of days to pick from. All days are "YYYY-MM-DD". The wheels behind the month's name, and the way back to
 * today's month, only lead there: they pick nothing.
 */
@Component({
  selector: 'app-day-calendar',
  imports: [IonDatetime],
  template: `
    <ion-datetime
      presentation="date"
      locale="en-US"
      size="cover"
      [class.led]="!isMarked()"
      [value]="firstShown()"
      [min]="min() ?? earliest"
      [max]="max() ?? farthest"
      [highlightedDates]="highlighted()"
      (ionChange)="follow($event.target, $event.detail.value)"
    />
  `,
  styles: `
    :host {
      display: block;
    }
    ion-datetime {
      --background: #fff;
      --wheel-fade-background-rgb: 255, 255, 255;
    }
    ion-datetime::part(calendar-day) {
      width: 44px;
      height: 44px;
    }
    ion-datetime::part(calendar-day):focus-visible,
    ion-datetime::part(month-year-button):focus-visible {
      outline: 3px solid var(--r-focus);
    }
    ion-datetime::part(month-year-button):focus-visible {
      outline-offset: -3px;
    }
    /* Only Ionic knows when these have it by keyboard. */
    ion-datetime::part(navigation-button) {
      --background-focused: radial-gradient(
        closest-side,
        transparent calc(100% - 4px),
        var(--r-focus) calc(100% - 3px)
      );
      --background-focused-opacity: 1;
    }
    /* Ionic marks the same day of the month that the wheels led to. */
    .led::part(calendar-day active) {
      border-color: transparent;
      background: none;
      color: inherit;
    }
    .led::part(calendar-day active today) {
      border-color: var(--r-strong);
      color: var(--r-strong);
    }
  `,
})
export class DayCalendarComponent {
  /** The picked day; the calendar opens at it. */
  readonly day = input<string>();
  readonly min = input<string>();
  readonly max = input<string>();
  /** Also when the picked day is tapped again. */
  readonly picked = output<string>();

  private readonly calendar = viewChild.required(IonDatetime);
  /** A new value would take the calendar to its month. */
  protected readonly firstShown = computed(() => untracked(this.day));
  private readonly year = wallClock(nowInSeconds(), UTC).year;
  /** Without an earliest day a slow phone may show the month before the one that the wheels led to. */
  protected readonly earliest = `${this.year - 100}-01-01`;
  /** Without a latest day the wheels would end with the current year. */
  protected readonly farthest = `${this.year + 10}-12-31`;
  /** The day that Ionic marks, once that has changed. */
  private readonly ownMark = signal<{ day?: string } | null>(null);
  protected readonly isMarked = computed(() => (this.ownMark() ?? { day: this.firstShown() }).day === this.day());
  protected readonly highlighted = computed(() => {
    const date = this.day();
    return this.isMarked() || !date ? undefined : [{ date, textColor: '#fff', backgroundColor: 'var(--r-strong)' }];
  });

  async showToday(): Promise<void> {
    this.ownMark.set({});
    await this.calendar().reset();
  }

  protected follow(calendar: HTMLElement, value: string | string[] | null | undefined): void {
    if (typeof value !== 'string') return;
    const day = value.slice(0, 10);
    this.ownMark.set({ day });
    if (!calendar.classList.contains('show-month-and-year')) this.picked.emit(day);
  }
}
