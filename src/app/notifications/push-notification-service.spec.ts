/*
 * Runs the push service against Angular's HTTP testing backend, the real auth reducer and a
 * `DevicePush` made of two mocks. A test either signs a user in or hands over an ended session,
 * then picks up the requests that the service makes and checks their address, header and body. The
 * two mocks and `settings` live outside the injector, so they outlast the module that is built
 * anew for each test.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideStore, Store } from '@ngrx/store';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { setAuthStoreAction, setTokenToStoreAction } from '@app/core/store/auth-actions';
import { authReducer } from '@app/core/store/auth-reducer';
import { AUTH_FEATURE } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import { BrowserPush } from '@app/core/outside/browser-push';
import { DevicePush, type PushHandlers } from '@app/core/device/device-push';
import { environment, settings } from '@app/core/environment';
import { authInterceptor, baseUrlInterceptor } from '@app/core/server/interceptors';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { until } from '@testing/waiting';
import { PushNotificationService } from './push-notification-service';

/**
 * The phone test takes the handlers from this mock's last call and plays the device with them.
 */
const register = vi.fn<DevicePush['register']>(() => Promise.resolve());
/**
 * The rejection shows that missing tags don't keep the token from the server: the request is
 * expected all the same.
 */
const setTags = vi.fn<DevicePush['setTags']>(() => Promise.reject(new Error('no tags today')));
/**
 * Read while the module loads, before a test overwrites the setting, so that `afterEach` can put
 * the original value back.
 */
const { webPushScript } = settings;

beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'log').mockReturnValue();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors([baseUrlInterceptor, authInterceptor])),
      provideHttpClientTesting(),
      provideStore({ [AUTH_FEATURE]: authReducer }),
      { provide: DevicePush, useValue: { register, setTags } },
    ],
  });
});
afterEach(async () => {
  // `settings` is a plain shared object that no restoring of mocks or globals resets.
  settings.webPushScript = webPushScript;
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  await TestBed.inject(LocalStorageService).logout();
});

/**
 * Fills storage and store before it starts the service, because the service reads the user from
 * both later on: from storage when a push is tapped, from the store when a subscription changes.
 * The cast lets a test name just the fields it needs.
 */
function signIn(fields: Partial<UserRecord>): void {
  const user = fields as UserRecord;
  TestBed.inject(LocalStorageService).setLoggedInUserInfo(user);
  TestBed.inject(Store).dispatch(setAuthStoreAction({ token: 't', user }));
  TestBed.inject(PushNotificationService).initPushNotification(user);
}

/** The body of the next call to the path, once it has been made. */
async function sentTo(path: string): Promise<unknown> {
  const server = TestBed.inject(HttpTestingController);
  // `expectOne` throws as long as no request matches, and the service sends only after some
  // promises have settled, so a single look would come too early. A match is also taken off the
  // list of open requests, which lets a later call find the next request to the same path.
  const call = await until(() => server.expectOne(environment.API_BASE_URL + path));
  call.flush('');
  return call.request.body;
}

// The second row has no address at all, and its tag must then be an empty city and not a failure.
it.each([
  ['staffer', { street: '', city: 'Toronto' }, 'Toronto', '/talent-dashboard'],
  ['employer', undefined, '', '/company-dashboard'],
] as const)("registers the phone of a %s and opens a tapped push's notification", async (type, address, city, area) => {
  // Forces the phone branch of `initPushNotification` wherever the test runs.
  vi.spyOn(TestBed.inject(PushNotificationService), 'isMobileDevice').mockReturnValue(true);
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  signIn({ _id: 'u1', type, address });
  const phone: PushHandlers = register.mock.lastCall![0];

  phone.onToken('phone');
  expect(await sentTo('/api/users/token')).toEqual({ token: 'phone' });
  expect(await TestBed.inject(LocalStorageService).getSingleKey('deviceToken')).toBe('phone');
  expect(setTags).toHaveBeenLastCalledWith({ userInfo: [type, city] });

  // Without an id the tap must lead nowhere, so the one navigation expected below stems from the
  // second call.
  await phone.onOpened({});
  await phone.onOpened({ notificationId: 'n1' });
  expect(navigate.mock.calls).toEqual([[[area, 'notifications'], { queryParams: { id: 'n1' } }]]);
});

it("starts a browser's push service once and keeps its subscription with whoever signed in last", async () => {
  const listeners: ((isSubscribed: boolean) => void)[] = [];
  const init = vi.fn();
  vi.stubGlobal('OneSignal', {
    // Runs a queued call at once, as if the push script had already loaded.
    push: (call: () => void) => call(),
    isPushNotificationsSupported: () => true,
    init,
    isPushNotificationsEnabled: () => Promise.resolve(true),
    getUserId: () => Promise.resolve('browser'),
    // Collected so that the test can report a changed subscription later.
    on: (_event: string, listener: (typeof listeners)[0]) => listeners.push(listener),
  });
  // An empty script in a data address needs no network to load.
  settings.webPushScript = 'data:text/javascript,';
  vi.spyOn(TestBed.inject(BrowserPush), 'isAvailable').mockReturnValue(true);

  // Both sign-ins go to the same service instance. The start is kept from the first one, so `init`
  // runs once, while the subscription is looked up and saved anew for each user.
  for (const _id of ['first', 'second']) {
    signIn({ _id, type: 'employer' });
    expect(await sentTo(`/api/users/${_id}`)).toEqual({ desktopTokenId: 'browser' });
  }
  expect(init).toHaveBeenCalledOnce();
  // The listener dates from the first sign-in, yet the change has to be saved for the second user,
  // who is the one in the store by now.
  for (const listener of listeners) listener(false);
  expect(await sentTo('/api/users/second')).toEqual({ desktopTokenId: '' });
  // Fails if a request is left over, as there would be if the service had begun to watch the
  // browser a second time.
  TestBed.inject(HttpTestingController).verify();
});

it("takes a browser's subscription from the user who signed out", async () => {
  vi.spyOn(TestBed.inject(BrowserPush), 'isAvailable').mockReturnValue(true);
  const session = { apiUrl: environment.API_BASE_URL, token: 'old', userId: 'u1' };
  // Not awaited yet: the promise settles only after the flush below. The request is already there
  // for `expectOne`, since the method reaches its `put` without waiting for anything first.
  const removal = TestBed.inject(PushNotificationService).removePushNotificationToken(session);
  const call = TestBed.inject(HttpTestingController).expectOne(`${session.apiUrl}/api/users/u1`);
  expect([call.request.headers.get('Authorization'), call.request.body]).toEqual([
    'Bearer old',
    { desktopTokenId: '' },
  ]);
  call.flush('');
  await removal;
});

it('has the server of the ended session forget the device, without touching the session begun since', async () => {
  const push = TestBed.inject(PushNotificationService);
  const server = TestBed.inject(HttpTestingController);
  const store = TestBed.inject(Store);
  // The store now holds another token than the ended sessions below, so a header of `Bearer old`
  // proves that the interceptors left the given one alone.
  store.dispatch(setTokenToStoreAction({ token: 'new' }));
  // Spied on after the token was set, so that this dispatch doesn't count.
  const dispatch = vi.spyOn(store, 'dispatch');

  // The ended session may belong to another server than the current one; in both cases the request
  // must go to the session's own address.
  for (const apiUrl of ['https://demo.example', environment.API_BASE_URL]) {
    const removal = push.removePushNotificationToken({ apiUrl, token: 'old', deviceToken: 'phone' });
    const call = server.expectOne(`${apiUrl}/api/users/rtoken`);
    expect(call.request.headers.get('Authorization')).toBe('Bearer old');
    expect(call.request.body).toEqual({ token: 'phone' });
    // The refusal concerns the old token. It must neither reject the removal nor cause an action
    // that would touch the new session.
    call.flush('', { status: 401, statusText: 'Unauthorized' });
    await removal;
  }
  await push.removePushNotificationToken(undefined);
  server.verify();
  expect(dispatch).not.toHaveBeenCalled();
});
