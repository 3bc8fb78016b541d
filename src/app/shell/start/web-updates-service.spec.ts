/*
 * Checks when a newer version is looked for and when the app may reload for it. The service
 * worker, the reload and the stored hours are fakes, while the router, the touches, drafts, popups
 * and running actions are real, so tests drive them with DOM events and navigation. A test calls
 * watch(), announces a version through the subject, and then waits with settled() before it looks
 * at reload, because the service reads the stored hours first.
 */
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { SwUpdate } from '@angular/service-worker';
import { provideStore } from '@ngrx/store';
import { Subject } from 'rxjs';
import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { RunOnce } from '@app/core/async/run-once';
import { LiveUpdate } from '@app/core/device/live-update';
import { StoredShifts } from '@app/shifts/booked/stored-shifts';
import { authReducer } from '@app/core/store/auth-reducer';
import { keptDraft } from '@app/ui/page/draft';
import { Touches } from './touches';
import { WebUpdatesService } from './web-updates-service';

const HOME = '/talent-dashboard/home';
const versionUpdates = new Subject<{ type: string }>();
const [reload, checkForUpdate, read] = [vi.fn(), vi.fn(), vi.fn()];

/**
 * A timer fires after the promise callbacks already queued, so the awaits inside the service have
 * run by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));
const watch = () => TestBed.inject(WebUpdatesService).watch();
/**
 * This event doesn't bubble, but the listener on document is a capturing one and hears it all the
 * same.
 */
const touch = () => document.body.dispatchEvent(new Event('pointerdown'));
const go = (url: string) => TestBed.inject(Router).navigateByUrl(url).then(settled);

function newerArrives(): Promise<unknown> {
  versionUpdates.next({ type: 'VERSION_READY' });
  return settled();
}

function attach(tag: string, event: string): Element {
  const element = document.body.appendChild(document.createElement(tag));
  onTestFinished(() => element.remove());
  element.dispatchEvent(new Event(event, { bubbles: true }));
  return element;
}

beforeEach(() => {
  reload.mockReset();
  // The service calls catch on the result, so the mock has to return a promise again after each
  // reset.
  checkForUpdate.mockReset().mockResolvedValue(false);
  read.mockReset().mockResolvedValue([]);
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', children: [] }]),
      provideStore({ auth: authReducer }),
      { provide: SwUpdate, useValue: { versionUpdates, checkForUpdate } },
      { provide: LiveUpdate, useValue: { reload } },
      { provide: StoredShifts, useValue: { read } },
    ],
  });
  // Listening begins before WebUpdatesService is created, so a touch ahead of watch() counts too.
  TestBed.inject(Touches).listen();
});

it('looks for a newer version at the start, on a return and when the network is back, and reloads for none', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  watch();
  document.dispatchEvent(new Event('visibilitychange'));
  window.dispatchEvent(new Event('online'));
  // One check comes from the start and one from the return; the one for the network waits 5000 ms
  // and makes the third.
  expect(checkForUpdate).toHaveBeenCalledTimes(2);
  vi.advanceTimersByTime(5000);
  // go() ends with a setTimeout, which would never fire under fake timers.
  vi.useRealTimers();
  versionUpdates.next({ type: 'VERSION_INSTALLATION_FAILED' });
  await go(HOME);
  expect(checkForUpdate).toHaveBeenCalledTimes(3);
  expect(reload).not.toHaveBeenCalled();
});

it('reloads an app that nobody has touched, once its hours are stored', async () => {
  let stored = (): void => undefined;
  // Hands out the resolver, so the test decides when the hours are stored.
  read.mockReturnValue(new Promise<void>((resolve) => (stored = resolve)));
  watch();
  await newerArrives();
  expect(reload).not.toHaveBeenCalled();
  stored();
  await settled();
  expect(reload).toHaveBeenCalledOnce();
});

// Each row starts something that forbids a reload and returns the function that ends it.
it.each<[string, () => () => void]>([
  ['typing is kept in a page', () => Element.prototype.remove.bind(attach('input', 'input'))],
  [
    'a page that was left holds something unsaved',
    () => {
      const typed = TestBed.runInInjectionContext(() => keptDraft('profile', () => 'as saved'));
      typed.set('half a sentence');
      return () => typed.set('as saved');
    },
  ],
  ['a popup is open', () => Element.prototype.remove.bind(attach('div', 'ionModalWillPresent'))],
  [
    'a payment is under way',
    () => {
      // run() has to call its work at once: only then does end hold the resolver when it is
      // returned.
      let end = (): void => undefined;
      void TestBed.inject(RunOnce).run('pay', () => new Promise<void>((resolve) => (end = resolve)));
      return end;
    },
  ],
])('an app in use, even before this service came, waits for the home, and there while %s', async (_, begin) => {
  touch();
  watch();
  await newerArrives();
  await go('/talent-dashboard/active-shifts');
  const end = begin();
  // The home alone would allow the reload, but what was begun above still holds it back.
  await go(HOME);
  expect(reload).not.toHaveBeenCalled();

  end();
  // Ending the work reloads nothing by itself; it takes another arrival at a home, here the
  // company's old one, which the service's pattern also accepts.
  await go('/company-dashboard/old-home');
  expect(reload).toHaveBeenCalledOnce();
});
