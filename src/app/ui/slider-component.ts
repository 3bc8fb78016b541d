/*
 * Shows a row of dates page by page and tells the host which date, or all of them, is chosen.
 * `start` is the index of the first visible date and moves by a whole page; `showAllDates` decides
 * whether updateVisibleItems() returns to the first page or selects a date. Selecting emits to the
 * host, so new items can cause an event too while a single date is chosen.
 */
import { Component, type OnChanges, type SimpleChanges, computed, inject, input, output, signal } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

/** A strip of dates of which one, or all, are chosen. */
@Component({
  selector: 'app-slider',
  templateUrl: './slider-component.html',
  styleUrl: './slider-component.scss',
})
export class SliderComponent implements OnChanges {
  readonly sliderItems = input<readonly string[] | null>();
  /** The date that the host has chosen; none means all dates. */
  readonly lastSelectedDateIndex = input<number | null>();
  /** Without `selectedItem`: all dates. */
  readonly onSelect = output<{ selectedItem?: string }>();

  /**
   * Dates per page, and also the distance of one move.
   */
  private readonly width = inject(Platform).is('mobile') ? 1 : 5;
  private readonly start = signal(0);
  /**
   * A date index from the host goes before `start` until the user moves the strip.
   */
  private hostIndex: number | null | undefined;

  protected readonly items = computed(() => this.sliderItems() ?? []);
  protected readonly showAllDates = signal(true);
  protected readonly selectedDate = signal<string | undefined>(undefined);
  /**
   * If `start` lies past the end, the last page is shown: 12 dates at 5 per page leave 12 % 5 = 2,
   * so the last two; with 10 the remainder is 0 and a full page of five is taken.
   */
  protected readonly visibleItems = computed(() => {
    const items = this.items();
    const shown = items.slice(this.start(), this.start() + this.width);
    // The list got shorter than the place where the strip stands.
    return shown.length > 0 ? shown : items.slice(-(items.length % this.width || this.width));
  });
  /**
   * Compares the dates themselves, not their positions. An empty list is at its start and its end
   * at once, since both sides are undefined.
   */
  protected readonly isAtStart = computed(() => this.visibleItems()[0] === this.items()[0]);
  protected readonly isAtEnd = computed(() => this.visibleItems().at(-1) === this.items().at(-1));

  ngOnChanges(changes: SimpleChanges): void {
    const hasNewIndex = 'lastSelectedDateIndex' in changes;
    if (hasNewIndex) {
      this.hostIndex = this.lastSelectedDateIndex();
      if (typeof this.hostIndex !== 'number') this.showAllDates.set(true);
    }
    if ('sliderItems' in changes || (hasNewIndex && typeof this.hostIndex === 'number')) this.updateVisibleItems();
  }

  activateSliderOption(date: string | undefined): void {
    this.showAllDates.set(false);
    this.selectedDate.set(date);
    this.onSelect.emit({ selectedItem: date });
  }

  previousItem(): void {
    if (this.start() > 0) this.moveBy(-this.width);
    else this.showAllDates.set(false);
  }

  nextItem(): void {
    this.moveBy(this.width);
  }

  /**
   * The flag comes first: with it set, the update only goes back to the first page and selects no
   * date, so the host gets one event, the empty one.
   */
  handleShowAllDates(): void {
    this.showAllDates.set(true);
    this.updateVisibleItems();
    this.onSelect.emit({});
  }

  /**
   * Flag and host index are cleared before the update, which would otherwise jump back to the
   * first page or select the host's date again. From 5, a step of 5 leads to 10 and selects the
   * date there.
   */
  private moveBy(distance: number): void {
    this.showAllDates.set(false);
    this.start.update((start) => Math.max(0, start + distance));
    this.hostIndex = undefined;
    this.updateVisibleItems();
  }

  private updateVisibleItems(): void {
    // `??` lets a host index of 0 count as a choice.
    if (this.showAllDates()) this.start.set(0);
    else this.activateSliderOption(this.items()[this.hostIndex ?? this.start()]);
  }
}
