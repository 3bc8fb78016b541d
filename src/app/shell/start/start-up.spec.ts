/*
 * Runs the app's initializer against a fake HTTP backend, with the real auth reducer, interceptors
 * and device storage. One test starts with nobody signed in and the demo server's address left in
 * localStorage, the other with a stored user and a server that stays silent. Storage outlives a
 * test, so it is signed out both before and after each.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Store, provideStore } from '@ngrx/store';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { appInitializer } from './app-initializer';
import { authReducer } from '@app/core/store/auth-reducer';
import { AUTH_FEATURE, selectUser } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import { ConfigService } from '@app/core/config-service';
import { environment, settings } from '@app/core/environment';
import { authInterceptor, baseUrlInterceptor } from '@app/core/server/interceptors';
import { LocalStorageService } from '@app/core/storage/local-storage-service';

beforeEach(async () => {
  TestBed.configureTestingModule({
    providers: [
      // The other way round than in the app: the order doesn't matter.
      provideHttpClient(withInterceptors([authInterceptor, baseUrlInterceptor])),
      provideHttpClientTesting(),
      provideStore({ [AUTH_FEATURE]: authReducer }),
    ],
  });
  await TestBed.inject(LocalStorageService).logout();
});
afterEach(async () => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  // The environment object belongs to a module and is shared by the tests, so an address that one
  // of them switched to is put back.
  TestBed.inject(ConfigService).revertToDefault();
  await TestBed.inject(LocalStorageService).logout();
});

it('talks to the demo server when demo mode was left on, also with nobody signed in', async () => {
  localStorage.setItem('API_BASE_URL', settings.demoServer);
  await TestBed.runInInjectionContext(appInitializer);
  expect([environment.API_BASE_URL, environment.API_BASE_URL_COMPANIES]).toEqual(Array(2).fill(settings.demoServer));
  // Fails if a request is still open: without a user the start asks the server for nothing.
  TestBed.inject(HttpTestingController).verify();
});

it('starts with the stored user when the server never answers', async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  const user = { _id: 'w1', type: 'staffer' } as UserRecord;
  const storage = TestBed.inject(LocalStorageService);
  storage.setLoggedInUserToken('stored');
  storage.setLoggedInUserInfo(user);
  // Only intervals are faked. Promises and setTimeout stay real, so the storage calls awaited
  // below can still finish.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });

  const started = TestBed.runInInjectionContext(appInitializer);
  // The device store answers in order: by now the start has read its token.
  await storage.getLanguage();
  // The request is matched but never answered, which plays the silent server.
  const call = TestBed.inject(HttpTestingController).expectOne(`${environment.API_BASE_URL}/api/users/me`);
  expect(call.request.headers.get('Authorization')).toBe('Bearer stored');
  expect(call.request.cache).toBe('no-store');
  // Moves the faked intervals on by eight seconds at once; the start has to give up waiting within
  // that time, or the next line hangs until the test times out.
  vi.advanceTimersByTime(8000);
  await started;
  expect(TestBed.inject(Store).selectSignal(selectUser)()).toEqual(user);
});
