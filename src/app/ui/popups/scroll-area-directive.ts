import { DestroyRef, Directive, ElementRef, afterNextRender, inject, signal } from '@angular/core';

/** Lets the keyboard reach an area without controls of its own, as long as it has something to scroll. */
@Directive({ selector: '[appScrollArea]', host: { '[attr.tabindex]': 'scrolls() ? 0 : null' } })
export class ScrollAreaDirective {
  protected readonly scrolls = signal(false);

  constructor() {
    const area = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const size = new ResizeObserver(() =>
      this.scrolls.set(area.scrollHeight > area.clientHeight || area.scrollWidth > area.clientWidth),
    );
    afterNextRender(() => size.observe(area));
    inject(DestroyRef).onDestroy(() => size.disconnect());
  }
}
