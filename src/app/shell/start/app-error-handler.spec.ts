import { Component, ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter, withNavigationErrorHandler } from '@angular/router';
import { AlertController } from '@ionic/angular/alert-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { afterEach, expect, it, vi } from 'vitest';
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
  await expect(router.navigateByUrl('/home')).rejects.toBe(missing);

  if (asks) await page.getByRole('button', { name: 'Try again' }).click();
  await expect.poll(() => router.url).toBe('/home');
  expect(log).toHaveBeenCalledOnce();
});

it('tells each press whose script is missing, also where the alert is missing too', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  const alert = vi.spyOn(window, 'alert').mockReturnValue();
  const missing = (file: string) => new TypeError(`Failed to fetch dynamically imported module: ${file}`);
  const alerts = { create: () => Promise.reject(missing('alert.js')) };
  TestBed.configureTestingModule({ providers: [AppErrorHandler, { provide: AlertController, useValue: alerts }] });

  for (const times of [1, 2]) {
    TestBed.inject(AppErrorHandler).handleError(missing('modal.js'));
    await expect.poll(() => alert).toHaveBeenCalledTimes(times);
    expect(alert).toHaveBeenLastCalledWith(expect.stringContaining("can't be opened yet"));
  }
});
