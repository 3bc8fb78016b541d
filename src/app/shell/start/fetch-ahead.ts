import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { type Observable, filter, fromEvent, merge, switchMap, take } from 'rxjs';
import { injectWhenIdle } from '@app/core/async/when-idle';
import { logError } from '@app/core/errors/log-error';
import { selectToken } from '@app/core/store/auth-selectors';
import { fetchFirstBusinessStep, fetchLikelyHome, fetchWorkerHome } from '../routes/home-route';

const AFTER_THE_FORM = {
  'auth/login': fetchLikelyHome,
  'onboarding-staffer/contractor-information': fetchWorkerHome,
  'onboarding-company/company-information': fetchFirstBusinessStep,
};

/** What many pages need. The first screen does without it; it comes as soon as somebody touches the app or has a page of their own. */
export function fetchAhead(): void {
  const signedIn = inject(Store).select(selectToken).pipe(filter(Boolean));
  const whenIdle = injectWhenIdle(200);
  const after = (event: Observable<unknown>, fetch: () => Promise<unknown>) =>
    event
      .pipe(
        // Older browsers remember a failed import until the page is loaded anew.
        filter(() => navigator.onLine),
        take(1),
      )
      .subscribe(() => void whenIdle().then(fetch).catch(logError));

  const on = (type: string) => fromEvent(document, type, { capture: true });
  const signedInPage = signedIn.pipe(switchMap(() => on('ionViewDidEnter')));
  after(merge(on('pointerdown'), on('keydown'), on('input'), signedInPage), fetchPopups);
  // While somebody types their password the line has nothing else to do.
  for (const [form, fetch] of Object.entries(AFTER_THE_FORM)) {
    after(on('input').pipe(filter(() => location.hash.startsWith(`#/${form}`))), fetch);
  }
  // With all the overlays that it can open, it weighs more than any of the forms that it stands in.
  after(signedInPage, () => import('@ionic/angular/ion-select'));
}

/** What says that the network is gone can't be fetched once it is. */
function fetchPopups(): Promise<unknown> {
  return Promise.all([
    import('@ionic/angular/loading-controller'),
    import('@ionic/angular/alert-controller'),
    import('@app/ui/popups/success-popup-component'),
    // Any icon that the login page lacks brings them all (scripts/make-icons.ts).
    document.fonts.load('1em Icons', '\uf00c'),
  ]);
}
