/*
 * Opens a real modal over the second of two pages, goes back in one of four ways and checks that
 * the modal is refused and where the app ends up. The browser's real history and the hash
 * addresses are used, because the cases depend on what a back step does to them. Each case waits
 * for the modal's answer first and only then for the address to settle.
 */
import { BrowserPlatformLocation, Location, LocationStrategy, PlatformLocation } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter, withHashLocation } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideStore } from '@ngrx/store';
import { afterEach, expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { authReducer } from '@app/core/store/auth-reducer';
import { closeModalsOnBack } from './back-button';
import { SteadyLocationStrategy } from './steady-location-strategy';
import { PopupService } from '@app/ui/popups/popup-service';

@Component({ template: '' })
class TestPage {}

/** What the phone does: everybody may offer a handler, the one of the highest priority runs. */
function pressPhoneButton(): void {
  // Starts below any real priority, so the first handler offered is taken. With >= a later handler
  // of equal priority replaces the earlier one.
  let highest = -1;
  let run = (_next: () => void): void => undefined;
  const register = (priority: number, handler: typeof run) => {
    if (priority >= highest) [highest, run] = [priority, handler];
  };
  document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
  // The handler gets an empty next, so passing the press on leads nowhere.
  run(() => undefined);
}

/**
 * Sent from the body, it must bubble to reach the listener on the document.
 */
const pressEscape = () => document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
const pressBrowserButton = () => TestBed.inject(Location).back();

afterEach(() => vi.unstubAllGlobals());

it.each([
  { button: "the browser's", press: pressBrowserButton, endsAt: '/second' },
  { button: "an older browser's", press: pressBrowserButton, endsAt: '/first', isOld: true },
  { button: "the phone's", press: pressPhoneButton, endsAt: '/second' },
  { button: 'Escape as a', press: pressEscape, endsAt: '/second' },
])('$button back button refuses what a modal asks and ends at $endsAt', async ({ press, endsAt, isOld }) => {
  // Hides the browser's Navigation API, as in browsers that lack it.
  if (isOld) vi.stubGlobal('navigation', undefined);
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ useSetInputAPI: true, animated: false }),
      // The browser's own history, not a played one.
      { provide: PlatformLocation, useClass: BrowserPlatformLocation },
      provideRouter([{ path: '**', component: TestPage }], withHashLocation()),
      { provide: LocationStrategy, useClass: SteadyLocationStrategy },
      provideStore({ auth: authReducer }),
    ],
  });
  TestBed.runInInjectionContext(closeModalsOnBack);
  const router = TestBed.inject(Router);
  router.initialNavigation();
  await router.navigateByUrl('/first');
  // Two entries in the history give the back button a page to return to.
  await router.navigateByUrl('/second');

  const [accept, reject] = [vi.fn(), vi.fn()];
  // Not awaited here, because the promise settles only once the modal has been answered.
  const answered = TestBed.inject(PopupService).showModal(
    { heading: 'Pay now?', message: 'It costs $5', btn: 'Pay', rejectBtnText: 'No' },
    accept,
    reject,
  );
  await expect.element(page.getByRole('button', { name: 'Pay' })).toBeVisible();
  press();
  await answered;
  // Accept is never called and reject exactly once: going back counts as a no.
  expect([accept, reject].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
  // Router and address bar must agree; history steps finish later, hence the polling.
  await expect.poll(() => [router.url, TestBed.inject(Location).path()]).toEqual([endsAt, endsAt]);
  if (endsAt === '/first') return;
  // Where the page was kept, one more step back must reach /first, which shows that refusing the
  // modal didn't use up or add an entry.
  pressBrowserButton();
  await expect.poll(() => router.url).toBe('/first');
});
