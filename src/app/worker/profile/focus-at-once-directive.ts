import { Directive, ElementRef, afterNextRender, inject } from '@angular/core';

/** For a field, or what wraps one, that takes the place of the button that opened it. */
@Directive({ selector: '[appFocusAtOnce]' })
export class FocusAtOnceDirective {
  constructor() {
    const field = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => (field.querySelector('input') ?? field).focus());
  }
}
