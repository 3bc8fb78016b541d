/*
 * Draws a bar of two or three segments and keeps track of the active one. That value has two
 * sources: the user's taps, and the host's view inputs, which are gathered in `views` and take
 * over when one of them changes. Only taps are emitted; a move caused by the host stays silent.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';

/** "all", the left segment (false) or the right one (true). */
export type ToggleBarValue = 'all' | boolean;

export interface ToggleBarTexts {
  allText?: string;
  leftText: string;
  rightText: string;
}

/** Two segments that a tap switches, or three (`userType` "client") of which a tap chooses one. */
@Component({
  selector: 'app-shared-toggle-bar',
  template: `
    <div class="bar" role="group">
      @for (segment of segments(); track segment.value) {
        <button type="button" [attr.aria-pressed]="segment.value === value()" (click)="onToggleChange(segment.value)">
          {{ segment.text }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      max-width: 300px;
    }
    .bar {
      display: flex;
      border-radius: 22px;
      background: var(--r-sunk);
    }
    button {
      flex: 1 1 0;
      min-height: 44px;
      padding: 4px 8px;
      border-radius: 22px;
      background: none;
      color: var(--r-text-2);
      font-size: 14px;
      font-weight: 650;
      line-height: 18px;
      transition: background 0.16s ease-out;
    }
    [aria-pressed='true'] {
      background: var(--r-strong);
      color: #fff;
    }
  `,
})
export class SharedToggleBarComponent {
  readonly data = input<ToggleBarTexts>();
  readonly userType = input<string>();
  readonly requestViewChange = input<boolean>();
  readonly recurrentView = input<boolean>();
  readonly allView = input<boolean>();
  readonly availabilityView = input<boolean>();
  readonly isWeeklyEnabled = input<boolean>();
  readonly paramValue = input<unknown>();
  readonly toggleBar = output<ToggleBarValue>();

  /**
   * Any `userType` other than exactly "client" gives the bar of two.
   */
  private readonly hasThree = computed(() => this.userType() === 'client');
  protected readonly segments = computed(() => {
    const { allText, leftText, rightText } = this.data() ?? {};
    const two: { value: ToggleBarValue; text?: string }[] = [
      { value: false, text: leftText },
      { value: true, text: rightText },
    ];
    // An empty `allText` also falls back to "all".
    return this.hasThree() ? [{ value: 'all' as const, text: allText || 'all' }, ...two] : two;
  });

  /**
   * Builds a new object whenever an input read here changes, and that makes `value` compute again.
   * `data` is included, so new texts count as a change too. `weekly` stays undefined unless
   * `availabilityView` is on, which tells "not used" apart from "off".
   */
  private readonly views = computed(() => ({
    data: this.data(),
    left: this.requestViewChange(),
    right: this.recurrentView(),
    all: this.allView(),
    weekly: this.availabilityView() ? Boolean(this.isWeeklyEnabled()) : undefined,
  }));
  /** A bar of two always opens on its left segment; after that each change of the inputs may move it. */
  protected readonly value = linkedSignal<ReturnType<typeof this.views>, ToggleBarValue>({
    source: this.views,
    // The first match wins: weekly, all, right, left. With `recurrentView` and `allView` both true
    // the result is "all". If none applies, the previous value stays, including one the user
    // tapped; `??` is needed because false, the left segment, is a valid value. A bar of three
    // without any view starts on "all".
    computation: ({ left, right, all, weekly }, previous) => {
      if (!previous && !this.hasThree()) return false;
      if (weekly !== undefined) return weekly;
      if (all) return 'all';
      if (right) return true;
      return left ? false : (previous?.value ?? 'all');
    },
  });

  /**
   * With two segments the tapped one doesn't matter: false becomes true and true becomes false.
   * With three, tapping the active segment again emits the same value again.
   */
  onToggleChange(tapped: ToggleBarValue): void {
    this.value.update((value) => (this.hasThree() ? tapped : value === false));
    this.toggleBar.emit(this.value());
  }
}
