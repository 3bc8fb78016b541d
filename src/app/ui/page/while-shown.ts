import { ChangeDetectorRef, DestroyRef, ElementRef, afterNextRender, inject } from '@angular/core';
import type { Unsubscribable } from 'rxjs';

/** `visit` is aborted when the page is left: after an `await`, ask it before touching the screen. */
type Start = (visit: AbortSignal) => void | Promise<unknown> | (() => void) | Unsubscribable;

/**
 * Starts something each time the page or modal comes on show, and ends it on leaving and on destroy: by the function
 * or subscription that `start` returns. Call it while a page, a component within one, or a service that one of them
 * provides is being constructed. At the first start the inputs are set.
 */
export function whileShown(start: Start): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const life = new AbortController();
  let visit: AbortController | undefined;
  let isDrawn = false;
  let isLeft = false;

  const begin = (): void => {
    if (visit || !isDrawn || isLeft) return;
    const { signal } = (visit = new AbortController());
    const started = start(signal);
    if (!started || started instanceof Promise) return;
    const stop = typeof started === 'function' ? started : () => started.unsubscribe();
    if (signal.aborted) stop();
    else signal.addEventListener('abort', stop);
  };
  const end = (): void => {
    visit?.abort();
    visit = undefined;
  };
  // These events don't bubble, and a component doesn't know its page before it is drawn.
  const on = (type: string, act: () => void): void =>
    document.addEventListener(type, ({ target }) => target === host.closest('.ion-page') && act(), {
      capture: true,
      signal: life.signal,
    });

  on('ionViewWillEnter', () => {
    isLeft = false;
    begin();
  });
  on('ionViewWillLeave', () => {
    isLeft = true;
    end();
  });
  afterNextRender(() => {
    isDrawn = true;
    isLeft ||= host.closest('.ion-page-hidden') !== null;
    begin();
  });
  inject(DestroyRef).onDestroy(() => {
    life.abort();
    end();
  });
}

/** Takes out of a page, once it is out of sight, what must not stay behind the next one: a password. */
export function afterLeaving(clear: () => void): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const changes = inject(ChangeDetectorRef);
  const heard = ({ target }: Event): void => {
    if (target !== host.closest('.ion-page')) return;
    clear();
    // Ionic no longer updates the page by itself.
    changes.detectChanges();
  };
  document.addEventListener('ionViewDidLeave', heard, true);
  inject(DestroyRef).onDestroy(() => document.removeEventListener('ionViewDidLeave', heard, true));
}
