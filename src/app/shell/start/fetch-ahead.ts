import { Injector, inject, onIdle, runInInjectionContext } from '@angular/core';
import { Store } from '@ngrx/store';
import { filter, fromEvent, merge, take } from 'rxjs';
import { logError } from '@app/core/errors/log-error';
import { selectToken } from '@app/core/store/auth-selectors';

/**
 * What says that the network is gone can't be fetched once it is. The first screen does without all this; it comes as
 * soon as somebody touches the app or is signed in.
 */
export function fetchAhead(): void {
  const injector = inject(Injector);
  const whenIdle = () => runInInjectionContext(injector, () => onIdle({ timeout: 200 }));
  const touches = ['pointerdown', 'keydown', 'input'].map((type) => fromEvent(document, type, { capture: true }));
  merge(...touches, inject(Store).select(selectToken).pipe(filter(Boolean)))
    .pipe(
      // A browser remembers a failed import until the page is loaded anew.
      filter(() => navigator.onLine),
      take(1),
    )
    .subscribe(() => void whenIdle().then(fetchAll).catch(logError));
}

function fetchAll(): Promise<unknown> {
  return Promise.all([
    import('@ionic/angular/loading-controller'),
    import('@ionic/angular/alert-controller'),
    import('@app/ui/popups/success-popup-component'),
    // Any icon that the login page lacks brings them all (scripts/make-icons.ts).
    document.fonts.load('1em Icons', '\uf00c'),
  ]);
}
