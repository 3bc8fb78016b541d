import { Component, computed, input, linkedSignal, output, signal } from '@angular/core';
import { isPhone } from '@app/core/device/platform';

/** A strip of dates of which one, or all, are chosen. Only taps are reported. */
@Component({
  selector: 'app-slider',
  templateUrl: './slider-component.html',
  styleUrl: './slider-component.scss',
})
export class SliderComponent {
  readonly sliderItems = input<readonly string[] | null>();
  /** The date that the host has chosen; none means all dates. */
  readonly lastSelectedDateIndex = input<number | null>();
  /** Without `selectedItem`: all dates. */
  readonly onSelect = output<{ selectedItem?: string }>();

  private readonly items = computed(() => this.sliderItems() ?? []);
  private readonly numberOfDatesToShow = computed(() => (isPhone() ? 1 : 5));
  /** Follows the host, and the taps in between. */
  protected readonly selectedDate = linkedSignal<string | undefined>(
    () => this.items()[this.lastSelectedDateIndex() ?? -1],
  );
  protected readonly showAllDates = computed(() => this.selectedDate() === undefined);

  /** Index of the first date shown. */
  private readonly lastVisibleItemIndex = signal(0);
  /** The list may have got shorter than the place where the strip stood. */
  private readonly start = computed(() => {
    const pages = Math.ceil(this.items().length / this.numberOfDatesToShow());
    const lastStart = Math.max(0, pages - 1) * this.numberOfDatesToShow();
    return this.showAllDates() ? 0 : Math.min(this.lastVisibleItemIndex(), lastStart);
  });
  protected readonly visibleItems = computed(() =>
    this.items().slice(this.start(), this.start() + this.numberOfDatesToShow()),
  );
  protected readonly isAtStart = computed(() => this.start() === 0);
  protected readonly isAtEnd = computed(() => this.start() + this.numberOfDatesToShow() >= this.items().length);

  activateSliderOption(date: string): void {
    this.select(date, this.start());
  }

  previousItem(): void {
    this.moveTo(Math.max(0, this.start() - this.numberOfDatesToShow()));
  }

  nextItem(): void {
    this.moveTo(this.start() + this.numberOfDatesToShow());
  }

  handleShowAllDates(): void {
    this.selectedDate.set(undefined);
    this.onSelect.emit({});
  }

  private moveTo(start: number): void {
    this.select(this.items()[start], start);
  }

  private select(date: string, start: number): void {
    this.lastVisibleItemIndex.set(start);
    this.selectedDate.set(date);
    this.onSelect.emit({ selectedItem: date });
  }
}
