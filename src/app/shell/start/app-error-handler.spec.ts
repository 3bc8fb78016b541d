/*
 * Checks what somebody sees when a late-loaded script can't be fetched. The first test drives a
 * real router and Ionic alert; the second group makes the alert's creation fail too, so that the
 * handler falls back to the browser's own dialogs.
 */
import { Component, ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter, withNavigationErrorHandler } from '@angular/router';
import { AlertController } from '@ionic/angular/alert-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { LoadingService } from '@app/ui/popups/loading-service';
import { AppErrorHandler, reportFailedPage } from './app-error-handler';

@Component({ template: '' })
class TestPage {}

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

it.each([
  ['offers a page again', () => Promise.reject(new TypeError('Failed to fetch')), true],
  ['opens a page again where the line is back', () => Promise.resolve(new Response()), false],
])('%s that could not be fetched, also when its opener caught the failure', async (_does, fetch, asks) => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  vi.stubGlobal('fetch', fetch);
  const missing = new TypeError('Failed to fetch dynamically imported module: home.js');
  // Fails once and then succeeds, so reaching `/home` proves that a second attempt was made.
  const loadComponent = vi.fn().mockRejectedValueOnce(missing).mockResolvedValue(TestPage);
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ animated: false }),
      provideRouter([{ path: 'home', loadComponent }], withNavigationErrorHandler(reportFailedPage)),
      { provide: ErrorHandler, useClass: AppErrorHandler },
      { provide: LoadingService, useValue: { during: (open: () => Promise<boolean>) => open() } },
    ],
  });
  const router = TestBed.inject(Router);
  // Catching the rejection here plays the opener that deals with the failure itself; the handler
  // still has to hear of it through the router.
  await expect(router.navigateByUrl('/home')).rejects.toBe(missing);

  if (asks) await page.getByRole('button', { name: 'Try again' }).click();
  await expect.poll(() => router.url).toBe('/home');
  expect(log).toHaveBeenCalledOnce();
});

describe('where the alert is missing too', () => {
  let handler: AppErrorHandler;
  // Read at each `fetch`, so a test can switch the connection between presses.
  let isOnline = false;
  const log = vi.fn();
  const alert = vi.fn();
  /** As in Firefox, whose `stack` never holds the message. */
  const missing = (file: string, stack = '') =>
    Object.assign(new TypeError(`error loading dynamically imported module: https://rostly.test/${file}`), { stack });

  beforeEach(() => {
    // Only intervals are faked: `expect.poll` and the handler's own `setTimeout` need real time.
    // The timer count below therefore counts just the waiting dialog.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    vi.spyOn(console, 'error').mockImplementation(log);
    vi.spyOn(window, 'alert').mockImplementation(alert.mockClear());
    vi.stubGlobal('fetch', () => (isOnline ? Promise.resolve(new Response()) : Promise.reject(new TypeError())));
    const alerts = { create: () => Promise.reject(missing('alert.js')) };
    TestBed.configureTestingModule({ providers: [AppErrorHandler, { provide: AlertController, useValue: alerts }] });
    handler = TestBed.inject(AppErrorHandler);
  });
  afterEach(() => void vi.useRealTimers());

  const press = async (...file: Parameters<typeof missing>) => {
    handler.handleError(missing(...file));
    await expect.poll(() => vi.getTimerCount()).toBe(1);
  };

  it('tells each press whose script is missing', async () => {
    const presses = [
      { file: 'modal.js', online: false },
      { file: 'modal.js', online: false },
      { file: 'other.js', stack: 'press@main.js:1:2', online: true },
      { file: 'third.js', stack: 'press@main.js:1:2', online: true },
    ];
    // `modal.js` is missed twice, but offline, so no reload is offered. The last two share a stack
    // that names `main.js`; if that name were taken for the missing file, `third.js` would count
    // as a second miss while online and bring the reload question through `confirm`.
    for (const [index, { file, stack, online }] of presses.entries()) {
      isOnline = online;
      await press(file, stack);
      vi.advanceTimersByTime(2000);
      await expect.poll(() => alert).toHaveBeenCalledTimes(index + 1);
      expect(alert).toHaveBeenLastCalledWith(expect.stringContaining("can't be opened yet"));
      expect(log).toHaveBeenLastCalledWith('uncaught: ', expect.stringContaining(`TypeError: error loading`));
    }
  });

  it('tells nothing to somebody who is leaving the page', async () => {
    await press('modal.js');
    window.dispatchEvent(new Event('pagehide'));
    await expect.poll(() => vi.getTimerCount()).toBe(0);
    // A new interval shows that the handler was free again after the first dialog was dropped.
    await press('modal.js');
    expect(alert).not.toHaveBeenCalled();
  });
});
