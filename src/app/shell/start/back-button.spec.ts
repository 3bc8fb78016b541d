import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideStore } from '@ngrx/store';
import { expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { authReducer } from '@app/core/store/auth-reducer';
import { closeModalsOnBack } from './back-button';
import { PopupService } from '@app/ui/popups/popup-service';

@Component({ template: '' })
class TestPage {}

/** What the phone does: everybody may offer a handler, the one of the highest priority runs. */
function pressPhoneButton(): void {
  let highest = -1;
  let run = (_next: () => void): void => undefined;
  const register = (priority: number, handler: typeof run) => {
    if (priority >= highest) [highest, run] = [priority, handler];
  };
  document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
  run(() => undefined);
}

it.each([
  { button: "the browser's", press: () => TestBed.inject(Location).back(), endsAt: '/first' },
  { button: "the phone's", press: pressPhoneButton, endsAt: '/second' },
])('$button back button refuses what a modal asks and ends at $endsAt', async ({ press, endsAt }) => {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ useSetInputAPI: true, animated: false }),
      provideRouter([{ path: '**', component: TestPage }]),
      provideStore({ auth: authReducer }),
    ],
  });
  TestBed.runInInjectionContext(closeModalsOnBack);
  const router = TestBed.inject(Router);
  router.initialNavigation();
  await router.navigateByUrl('/first');
  await router.navigateByUrl('/second');

  const [accept, reject] = [vi.fn(), vi.fn()];
  const answered = TestBed.inject(PopupService).showModal(
    { heading: 'Pay now?', message: 'It costs $5', btn: 'Pay', rejectBtnText: 'No' },
    accept,
    reject,
  );
  await expect.element(page.getByRole('button', { name: 'Pay' })).toBeVisible();
  press();
  await answered;
  expect([accept, reject].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
  expect(router.url).toBe(endsAt);
});
