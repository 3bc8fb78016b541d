import { Component, ElementRef, computed, inject, input, linkedSignal, output } from '@angular/core';

/** Pixels. A finger that moves less sideways is tapping, or scrolling the page. */
const DRAG = 10;
/** Steps; a page is a tenth of the line. */
const KEYS: Partial<Record<string, number | 'page' | '-page'>> = {
  ArrowRight: 1,
  ArrowUp: 1,
  ArrowLeft: -1,
  ArrowDown: -1,
  PageUp: 'page',
  PageDown: '-page',
  Home: -Infinity,
  End: Infinity,
};

/** A line with a knob for each value: one, or two that never pass each other. As wide as the line itself. */
@Component({
  selector: 'app-range-slider',
  template: `
    @for (value of shown(); track $index) {
      <div
        role="slider"
        [attr.tabindex]="disabled() ? null : 0"
        [attr.aria-label]="shown().length > 1 ? label() + ($first ? ', from' : ', to') : label()"
        [attr.aria-valuemin]="min()"
        [attr.aria-valuemax]="max()"
        [attr.aria-valuenow]="value"
        [attr.aria-valuetext]="texts()[$index] || null"
        [attr.aria-disabled]="disabled() || null"
      ></div>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      height: 44px;
      user-select: none;
      touch-action: pan-y;
      cursor: grab;
    }
    :host(:active) {
      cursor: grabbing;
    }
    :host::before {
      content: '';
      position: absolute;
      inset: calc(50% - var(--thickness, 4px) / 2) 0;
      border-radius: 3px;
      background: linear-gradient(
        90deg,
        var(--r-line) var(--from),
        var(--r-strong) var(--from) var(--to),
        var(--r-line) var(--to)
      );
    }
    // The border is the touch area around the knob.
    div {
      position: absolute;
      left: var(--to);
      width: 44px;
      height: 44px;
      margin-left: -22px;
      border: 13px solid transparent;
      border-radius: 50%;
      background: var(--r-strong) padding-box;
      transition: border-width 0.16s ease-out;

      &:not(:last-child) {
        left: var(--from);
      }
      &:active {
        border-width: 10px;
      }
      &:focus-visible {
        outline-offset: -9px;
      }
    }
    :host(.disabled) {
      cursor: auto;

      &::before,
      div {
        background-color: #bfc3cf;
        background-image: none;
      }
    }
  `,
  host: {
    '[class.disabled]': 'disabled()',
    '[style.--from]': 'ends().from',
    '[style.--to]': 'ends().to',
    '(pointerdown)': 'follow($event)',
    '(keydown)': 'press($event)',
  },
})
export class RangeSliderComponent {
  readonly values = input.required<readonly number[]>();
  readonly min = input.required<number>();
  readonly max = input.required<number>();
  /** Counted from `min`; a knob can also rest at `max`. */
  readonly step = input.required<number>();
  readonly label = input.required<string>();
  /** The values as a person reads them. */
  readonly texts = input<readonly string[]>([]);
  readonly disabled = input(false);
  /** Each step on the way. */
  readonly move = output<readonly number[]>();
  /** A knob was let go, or moved by key. */
  readonly settle = output<readonly number[]>();

  private readonly line = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** Follows the host at each change of its input, and the user in between. */
  protected readonly shown = linkedSignal(this.values);
  protected readonly ends = computed(() => {
    const [from, to] = [this.min(), ...this.shown()].slice(-2).map((value) => this.shareOf(value));
    return { from: `${from}%`, to: `${to}%` };
  });

  protected press(event: KeyboardEvent): void {
    const key = KEYS[event.key];
    const knob = [...this.line.children].indexOf(event.target as Element);
    if (key === undefined || knob < 0 || this.disabled()) return;
    event.preventDefault();
    const page = Math.ceil(this.stepOf(this.max()) / 10);
    const steps = key === 'page' ? page : key === '-page' ? -page : key;
    const reached = this.stepOf(this.shown()[knob]) + steps;
    if (this.put(knob, steps > 0 ? Math.floor(reached) : Math.ceil(reached))) this.settle.emit(this.shown());
  }

  protected follow(down: PointerEvent): void {
    if (this.disabled() || !down.isPrimary || down.button) return;
    const before = this.shown();
    const { left, width } = this.line.getBoundingClientRect();
    const valueAt = (x: number) => this.min() + ((x - left) / width) * (this.max() - this.min());
    let knob: number | undefined;
    const moveTo = ({ clientX }: PointerEvent): void => {
      knob ??= this.nearest(valueAt(down.clientX), clientX > down.clientX);
      this.put(knob, this.nearestStep(valueAt(clientX)));
    };

    const life = new AbortController();
    const on = (type: string, act: (event: PointerEvent) => void) =>
      this.line.addEventListener(type, act as EventListener, { signal: life.signal });
    on('pointermove', (event) => {
      if (knob !== undefined || Math.abs(event.clientX - down.clientX) >= DRAG) moveTo(event);
    });
    on('pointerup', moveTo);
    // After `pointerup`, and when the browser takes the finger over to scroll the page.
    on('lostpointercapture', () => {
      life.abort();
      if (knob === undefined) return;
      (this.line.children[knob] as HTMLElement).focus({ preventScroll: true });
      if (this.shown() !== before) this.settle.emit(this.shown());
    });
    this.line.setPointerCapture(down.pointerId);
  }

  /** Where two knobs lie on each other, the way that the finger goes decides. */
  private nearest(value: number, isUpwards: boolean): number {
    const [first, second = Infinity] = this.shown().map((other) => Math.abs(other - value));
    return first < second || (first === second && !isUpwards) ? 0 : 1;
  }

  /** The end of the line counts as one. */
  private nearestStep(value: number): number {
    const step = this.stepOf(value);
    const end = this.stepOf(this.max());
    return step > (Math.floor(end) + end) / 2 ? Infinity : Math.round(step);
  }

  /** The other knob keeps its value, also one between two steps. */
  private put(knob: number, step: number): boolean {
    const values = [...this.shown()];
    const least = values[knob - 1] ?? this.min();
    const most = values[knob + 1] ?? this.max();
    values[knob] = Math.min(Math.max(this.min() + step * this.step(), least), most);
    if (values[knob] === this.shown()[knob]) return false;
    this.shown.set(values);
    this.move.emit(values);
    return true;
  }

  /** Counted from `min`; a value between two steps gives a fraction. */
  private stepOf(value: number): number {
    return (value - this.min()) / this.step();
  }

  private shareOf(value: number): number {
    return Math.min(Math.max((value - this.min()) / (this.max() - this.min()), 0), 1) * 100;
  }
}
