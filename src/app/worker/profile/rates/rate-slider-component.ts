/*
 * Shows an hourly rate on a slider and saves it once the movement pauses. During a drag the rate
 * sits in `moved`, which wins over the saved position; each move restarts a timer, and `send`
 * passes the last rate to the `SavedSwitch`. Leaving the page calls the same `send`, so a rate
 * still waiting isn't lost.
 */
import { Component, computed, input, signal } from '@angular/core';
import { dollars } from '@app/core/money/money';
import type { Action } from '@app/ui/page/action-runner';
import { SavedSwitch } from '@app/ui/page/saved-switch';
import { whileShown } from '@app/ui/page/while-shown';
import { RangeSliderComponent } from '@app/ui/pickers/range-slider-component';

/** Dollars per hour. */
const RATES = { least: 0.5, most: 150, step: 0.5 };
/**
 * Counted from the last move: moves at 0 and 300 ms lead to one save at 800 ms.
 */
const REST_MS = 500;

/** One hourly rate. It is saved when the slider has come to rest, or when its page is left before that. */
@Component({
  selector: 'app-rate-slider',
  imports: [RangeSliderComponent],
  template: `
    <header>
      <h2 class="card-title">{{ name() }}</h2>
      <span class="amount">{{ amount() }} <small>Per Hour</small></span>
    </header>
    <app-range-slider
      [label]="name()"
      [texts]="[amount()]"
      [min]="rates.least"
      [max]="rates.most"
      [step]="rates.step"
      [values]="[shown() ?? rates.least]"
      (move)="move($event[0])"
    />
  `,
  styles: `
    :host {
      display: block;
      padding-bottom: 4px;
    }
    header {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      justify-content: space-between;
      gap: 0 12px;
    }
    h2 {
      text-transform: capitalize;
    }
    app-range-slider {
      margin-inline: 8px;
    }
  `,
  host: { class: 'card' },
})
export class RateSliderComponent {
  readonly name = input.required<string>();
  readonly rate = input<number>();
  readonly save = input.required<(rate: number) => Action<unknown>>();

  private readonly saved = new SavedSwitch<number | undefined>(this.rate, (rate) => this.save()(Number(rate)));
  private readonly moved = signal<number | undefined>(undefined);
  private timer?: ReturnType<typeof setTimeout>;

  protected readonly rates = RATES;
  protected readonly shown = computed(() => this.moved() ?? this.saved.position());
  /**
   * Blank for a rate the slider can't stand on: 22.5 is shown, 22.3 is not. A missing rate becomes
   * NaN, which fails the comparisons.
   */
  protected readonly amount = computed(() => {
    const rate = Number(this.shown());
    return rate >= RATES.least && rate <= RATES.most && rate % RATES.step === 0 ? dollars(rate) : '';
  });

  constructor() {
    // Nothing happens on showing; the inner function is the part that runs on leaving.
    whileShown(() => () => this.send());
  }

  protected move(rate: number): void {
    this.moved.set(rate);
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.send(), REST_MS);
  }

  private send(): void {
    clearTimeout(this.timer);
    const rate = this.moved();
    // Cleared before saving, so a second call, such as leaving after a rest, finds undefined and
    // sends nothing.
    this.moved.set(undefined);
    if (rate !== undefined) void this.saved.set(rate);
  }
}
