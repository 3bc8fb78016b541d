import { afterNextRender, DestroyRef, ElementRef, inject } from '@angular/core';

/** Calls back when a part of the component gets its size, in a modal after it has opened, and when that changes. */
export function onResize(selector: string, callback: () => void): void {
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const observer = new ResizeObserver(callback);
  afterNextRender(() => {
    const part = element.querySelector(selector);
    if (part) observer.observe(part);
  });
  inject(DestroyRef).onDestroy(() => observer.disconnect());
}
