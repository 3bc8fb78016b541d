import { ElementRef, inject } from '@angular/core';

/**
 * Keeps the second half of a double tap from the component's buttons. In a list it may hit the entry that has just
 * moved up in place of a removed one: another record, so `RunOnce` would let it through.
 */
export function ignoreSecondTaps(): void {
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  element.addEventListener('click', (tap) => tap.detail > 1 && tap.stopPropagation(), { capture: true });
}
