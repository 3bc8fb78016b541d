import { DestroyRef, Service, inject } from '@angular/core';

const CONTROLS = 'button, a, ion-button, ion-item, [role="button"]';
/** Not every phone counts taps: these many milliseconds and pixels apart, two are the halves of one double tap. */
const SOON = 350;
const NEAR = 24;

/**
 * Keeps the second half of a double tap from controls that have come under the finger since the first: the "Confirm"
 * of the question that has opened, the next entry of a list, "Resume" in place of "Pause". A control that is still the
 * same takes it, a calendar's arrow for example, unless the first half has begun an action: that may be over by now,
 * and would be done again.
 */
@Service()
export class DoubleTaps {
  private first = { control: null as Element | null, text: '', at: 0 };
  private last?: PointerEvent;
  private actedAt = -1;

  constructor() {
    const life = new AbortController();
    inject(DestroyRef).onDestroy(() => life.abort());
    document.addEventListener('click', (tap) => this.heard(tap), { capture: true, signal: life.signal });
  }

  /** An action has begun. */
  acted(): void {
    this.actedAt = performance.now();
  }

  private heard(tap: PointerEvent): void {
    // Made by a key or a script.
    if (!tap.detail) return;
    const control = controlUnder(tap);
    const text = `${control?.ariaLabel} ${control?.textContent}`;
    const isSecond = this.last && (tap.detail > 1 || isSoonAndNear(tap, this.last));
    this.last = tap;
    if (!isSecond) {
      this.first = { control, text, at: tap.timeStamp };
      return;
    }
    const isSame = control === this.first.control && text === this.first.text;
    if (!control || (isSame && this.actedAt < this.first.at)) return;
    tap.preventDefault();
    tap.stopPropagation();
  }
}

function controlUnder(tap: PointerEvent): Element | null {
  // A modal's backdrop lies in its shadow tree; a tap on it closes the modal.
  const [innermost] = tap.composedPath();
  if (innermost instanceof Element && innermost.localName === 'ion-backdrop') return innermost;
  return tap.target instanceof Element ? tap.target.closest(CONTROLS) : null;
}

function isSoonAndNear(tap: PointerEvent, before: PointerEvent): boolean {
  const distance = Math.hypot(tap.clientX - before.clientX, tap.clientY - before.clientY);
  return tap.pointerType === 'touch' && tap.timeStamp - before.timeStamp < SOON && distance < NEAR;
}
