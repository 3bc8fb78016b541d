/*
 * Shows a list of dates one window at a time, five dates or a single one on a phone, and reports
 * which date is chosen. Arrows and taps on a date both end in `select`, which stores the window's
 * start and the date before it emits. The choice also follows the host's inputs, and a change from
 * there emits nothing. Having no chosen date means all dates and shows the strip from its
 * beginning.
 */
import { Component, computed, input, linkedSignal, output, signal } from '@angular/core';
import { isPhone } from '@app/core/device/platform';

/** A strip of dates of which one, or all, are chosen. Only taps are reported. */
@Component({
  selector: 'app-slider',
  template: `
    <button type="button" class="date all" [attr.aria-pressed]="showAllDates()" (click)="handleShowAllDates()">
      All Dates
    </button>
    <div class="strip">
      <button
        type="button"
        class="icon-button"
        aria-label="Earlier dates"
        [disabled]="isAtStart()"
        (click)="previousItem()"
      >
        <i class="fa fa-chevron-left" aria-hidden="true"></i>
      </button>
      <div class="dates">
        @for (date of visibleItems(); track $index) {
          <button
            type="button"
            class="date"
            [attr.aria-pressed]="date === selectedDate()"
            (click)="activateSliderOption(date)"
          >
            {{ date }}
          </button>
        }
      </div>
      <button type="button" class="icon-button" aria-label="Later dates" [disabled]="isAtEnd()" (click)="nextItem()">
        <i class="fa fa-chevron-right" aria-hidden="true"></i>
      </button>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      padding: 0 8px;
      border-radius: 16px;
      background: #fff;
      box-shadow: var(--r-card);
    }
    /* With large type it goes below "All Dates". */
    .strip {
      display: flex;
      flex: 1 1 18ch;
      align-items: center;
      min-width: 0;
    }
    .dates {
      display: flex;
      flex: 1;
      justify-content: space-around;
      min-width: 0;
      /* Beside the wide pane of a narrow window five dates don't fit. */
      overflow-x: auto;
      scrollbar-width: thin;

      :focus-visible {
        outline-offset: -3px;
      }
    }
    .date {
      min-height: 48px;
      padding: 4px 8px 0;
      border-bottom: 4px solid transparent;
      background: none;
      color: var(--r-text-2);
      font-size: 14px;
      font-weight: 600;
      white-space: nowrap;
    }
    .all {
      position: relative;
      margin-inline: 4px 12px;

      &::after {
        content: '';
        position: absolute;
        inset: 8px -12px 4px auto;
        width: 1px;
        background: var(--r-line);
      }
    }
    /* On the smallest phones, and with large type, the year goes below. */
    @media (max-width: 767px) {
      .dates .date {
        padding-inline: 0;
        line-height: 18px;
        white-space: normal;
      }
    }
    [aria-pressed='true'] {
      border-color: var(--r-brand);
      color: var(--r-strong);
      font-weight: 700;
    }
    .icon-button {
      font-size: 14px;

      &:disabled {
        color: #a6acaf;
      }
    }
  `,
})
export class SliderComponent {
  /**
   * Null or undefined counts as an empty list. Dates are told apart by their text alone, so two
   * equal entries would both look chosen.
   */
  readonly sliderItems = input<readonly string[] | null>();
  /** The date that the host has chosen; none means all dates. */
  readonly lastSelectedDateIndex = input<number | null>();
  /** Without `selectedItem`: all dates. */
  readonly onSelect = output<{ selectedItem?: string }>();

  private readonly items = computed(() => this.sliderItems() ?? []);
  /**
   * Also the step of the arrows.
   */
  private readonly numberOfDatesToShow = computed(() => (isPhone() ? 1 : 5));
  /** Follows the host, and the taps in between. */
  protected readonly selectedDate = linkedSignal<string | undefined>(
    () => this.items()[this.lastSelectedDateIndex() ?? -1],
  );
  /**
   * Also true when the host's index lies outside the list, because the lookup then finds nothing.
   */
  protected readonly showAllDates = computed(() => this.selectedDate() === undefined);

  /** Index of the first date shown. */
  private readonly lastVisibleItemIndex = signal(0);
  /** The list may have got shorter than the place where the strip stood. */
  private readonly start = computed(() => {
    // Seven dates in fives make two windows, the last starting at 5, so a stored start of 10
    // becomes 5.
    const pages = Math.ceil(this.items().length / this.numberOfDatesToShow());
    // An empty list has no windows; without the limit its last start would be negative.
    const lastStart = Math.max(0, pages - 1) * this.numberOfDatesToShow();
    // The stored start is left alone while all dates are chosen; it is only overruled by 0.
    return this.showAllDates() ? 0 : Math.min(this.lastVisibleItemIndex(), lastStart);
  });
  /**
   * `slice` stops at the end of the list, so the last window may be shorter: from 10, twelve dates
   * leave two.
   */
  protected readonly visibleItems = computed(() =>
    this.items().slice(this.start(), this.start() + this.numberOfDatesToShow()),
  );
  protected readonly isAtStart = computed(() => this.start() === 0);
  /**
   * For an empty list this and `isAtStart` both hold, so neither arrow can be used.
   */
  protected readonly isAtEnd = computed(() => this.start() + this.numberOfDatesToShow() >= this.items().length);

  /**
   * Passes on the start that is on show, so a tap on a date doesn't move the strip.
   */
  activateSliderOption(date: string): void {
    this.select(date, this.start());
  }

  previousItem(): void {
    // Held at 0 in case less than a whole window lies before the present start.
    this.moveTo(Math.max(0, this.start() - this.numberOfDatesToShow()));
  }

  nextItem(): void {
    // Has no upper limit of its own: it relies on the button being disabled at the end, since past
    // it there is no date to choose.
    this.moveTo(this.start() + this.numberOfDatesToShow());
  }

  /**
   * Keeps the stored start, as `start` gives 0 while nothing is chosen. It emits here because
   * `select` needs a date.
   */
  handleShowAllDates(): void {
    this.selectedDate.set(undefined);
    this.onSelect.emit({});
  }

  /**
   * Moving is choosing: the first date of the new window is selected and reported like a tapped
   * one.
   */
  private moveTo(start: number): void {
    this.select(this.items()[start], start);
  }

  private select(date: string, start: number): void {
    // Both signals are set before the emit, so a listener that reacts at once finds the new window
    // and choice in place. If the host then changes its index, `selectedDate` is computed anew
    // from that.
    this.lastVisibleItemIndex.set(start);
    this.selectedDate.set(date);
    this.onSelect.emit({ selectedItem: date });
  }
}
