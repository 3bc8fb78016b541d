import { Injector, inject, onIdle, runInInjectionContext } from '@angular/core';

/** Gives a promise of the next moment in which the page on show has nothing left to do, or the wait grows too long. */
export function injectWhenIdle(timeout: number): () => Promise<void> {
  const injector = inject(Injector);
  return () => runInInjectionContext(injector, () => onIdle({ timeout }));
}
