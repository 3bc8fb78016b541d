/*
 * Runs the session's store, effects, interceptors and device storage together against a test
 * marketplace; only navigation, popups and the loading display are replaced. A test dispatches an
 * action or calls a service, the effects send the requests, and the outcome is read from the
 * state, the storage, the recorded modals or the navigation spy. Requests go through the global
 * fetch, which some tests wrap or make fail. As effects run on after a dispatch, outcomes are
 * polled rather than read at once.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import type { ProviderToken } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { type TestMarketplace, useMarketplace } from '../../../marketplace/testing';
import { TalentDashboardEffects } from '../shifts/talent-dashboard-effects';
import { TALENT_DASHBOARD_FEATURE, talentDashboardReducer } from '../shifts/talent-dashboard-store';
import { ConfigService } from '../shell/config-service';
import { HttpPromiseService } from '../shell/http-promise-service';
import { authInterceptor, baseUrlInterceptor } from '../shell/interceptors';
import { LoadingService } from '../shell/loading-service';
import { LocalStorageService } from '../shell/local-storage-service';
import type { ModalOptions } from '../shell/modal-options';
import { PopupService } from '../shell/popup-service';
import { StorageKeys } from '../shell/storage-keys';
import { loginAction, userInfoAction } from './auth-actions';
import { AuthEffects } from './auth-effects';
import { authReducer } from './auth-reducer';
import { AUTH_FEATURE, selectToken, selectUser } from './auth-selectors';
import { restoreSession } from './restore-session';
import { SignOut } from './sign-out';
import { SignOutEffects } from './sign-out-effects';
import { UserChangeEffects } from './user-change-effects';

const PASSWORD = 'Rostly-2027';

describe('the session', () => {
  let marketplace: TestMarketplace;
  let navigateRoot: ReturnType<typeof vi.fn>;
  let modals: ModalOptions[];
  const get = <T>(token: ProviderToken<T>) => TestBed.inject(token);
  // Reads the state once, at the moment of the call; a later change needs another call.
  const state = <T>(selector: (state: object) => T) => get(Store).selectSignal(selector)();
  // Tries again every 10 ms for up to 3 seconds, and fails with the last error of the expectation.
  const until = (expectation: () => void) => vi.waitFor(expectation, { timeout: 3000, interval: 10 });
  const signIn = (email: string, password = PASSWORD) =>
    get(Store).dispatch(loginAction({ credentials: { email, password } }));

  beforeEach(async () => {
    marketplace = useMarketplace({ seed: 'none' });
    navigateRoot = vi.fn(() => Promise.resolve(true));
    modals = [];
    const popups = {
      // Records what would have been shown, in order, so that modals[0] is the first popup of a
      // test.
      showModal: (options: ModalOptions) => Promise.resolve(void modals.push(options)),
      closeAll: () => Promise.resolve(),
    };
    // Runs the work straight away and hands back its promise, so results and errors reach the
    // caller as they would with a loading display.
    const loading = { during: (work: () => Promise<unknown>) => work() };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideHttpClient(withInterceptors([baseUrlInterceptor, authInterceptor])),
        provideStore(),
        provideState(AUTH_FEATURE, authReducer),
        provideState(TALENT_DASHBOARD_FEATURE, talentDashboardReducer),
        provideEffects(AuthEffects, UserChangeEffects, SignOutEffects, TalentDashboardEffects),
        { provide: NavController, useValue: { navigateRoot, navigateForward: vi.fn() } },
        { provide: PopupService, useValue: popups },
        { provide: LoadingService, useValue: loading },
      ],
    });
    // Device storage can outlast the injector, so a session left by an earlier test is ended
    // before the next one starts.
    await get(LocalStorageService).logout();
  });

  /** What starts after a login loads late; let it end before the injector goes. */
  const settled = () => new Promise((later) => setTimeout(later, 50));

  // Loads these modules ahead of the tests, so that their first import takes nothing from the 3
  // seconds of until or the 50 ms of settled.
  beforeAll(() =>
    Promise.all([
      import('../shell/util-service'),
      import('../shell/app-info-service'),
      import('../shell/analytics-service'),
      import('../notifications/push-notification-service'),
      import('../shifts/skills-service'),
    ]),
  );

  afterEach(async () => {
    // Comes before the globals are put back: work still under way after a login must meet the
    // test's fetch, not the real one.
    await settled();
    get(ConfigService).revertToDefault();
    vi.unstubAllGlobals();
  });

  it.each([
    ['worker@rostly.example', '/talent-dashboard/home'],
    ['business@rostly.example', '/company-dashboard/home'],
  ])('opens the home of %s and survives a restart without a network', async (email, home) => {
    signIn(email);
    // The second dispatch comes while the first login is still under way, like a double tap on the
    // button; the count of calls below shows that it sends nothing.
    signIn(email);
    await until(() => expect(navigateRoot).toHaveBeenCalledWith(home));
    expect(marketplace.seen.filter((call) => call.endsWith('/auth/local'))).toHaveLength(1);

    // A TypeError is what fetch rejects with when it gets no connection. Restoring has to tell
    // this from a refusal by the server: here the user and token stay, while a refused token ends
    // the session.
    vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
    await TestBed.runInInjectionContext(restoreSession);
    expect(state(selectUser)?.email).toBe(email);
    expect(state(selectToken)).toBeTruthy();
  });

  it('says what the server says about a wrong password, and that there is no network', async () => {
    signIn('worker@rostly.example', 'wrong');
    await until(() => expect(modals[0]?.message).toBe('E-mail or password is wrong'));
    vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
    signIn('worker@rostly.example');
    // The second entry is awaited, since the first one still holds the message about the password.
    await until(() =>
      expect(modals[1]?.message).toBe('Error connecting to Rostly, please try again in a few minutes.'),
    );
    // Neither failed attempt may leave a token behind.
    expect(state(selectToken)).toBeNull();
  });

  it('tells a person whose account could not be loaded after the login', async () => {
    // Makes the next request for the user's record fail with a 500: the password is accepted, and
    // the login breaks only at its second step.
    await marketplace.dev('POST /next', { call: 'GET /api/users/me', status: 500, text: 'Out of order' });
    signIn('worker@rostly.example');
    await until(() => expect(modals).toHaveLength(1));
  });

  it('has the server forget the device, with the token it knew, before nothing is left', async () => {
    signIn('worker@rostly.example');
    await until(() => expect(navigateRoot).toHaveBeenCalled());
    // Gives the sign-out a device to unregister.
    get(LocalStorageService).setSingleKey(StorageKeys.DEVICE_TOKEN, 'phone-1');
    const authorised: (string | null)[] = [];
    // Taken before the stub is set; looked up inside the stub, the name fetch would lead back to
    // the stub itself.
    const inner = fetch;
    vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
      // Notes the header of the device call alone; every request still goes on to the marketplace.
      if (address.includes('/api/users/rtoken')) authorised.push(new Headers(init.headers).get('Authorization'));
      return inner(address, init);
    });
    // Read before the sign-out, as the token is gone from the session afterwards.
    const token = state(selectToken);

    await get(SignOut).signOut();

    expect(state(selectUser)).toBeNull();
    expect(await get(LocalStorageService).getLoggedInUserToken()).toBeNull();
    expect(navigateRoot).toHaveBeenLastCalledWith('/auth/login', { replaceUrl: true });
    // Polled, because the request may still be on its way when signOut resolves. One entry with
    // the old token shows that the device was unregistered once, and before the token was lost to
    // the interceptor.
    await until(() => expect(authorised).toEqual([`Bearer ${token}`]));
  });

  it('drops the answer of a reload that arrives after the sign-out', async () => {
    signIn('worker@rostly.example');
    await until(() => expect(state(selectUser)).not.toBeNull());
    // Holds the next answer back for 100 ms, so that the reload begins before the sign-out and is
    // answered after it.
    await marketplace.dev('POST /next', { call: 'GET /api/users/me', delay: 100 });
    get(Store).dispatch(userInfoAction());
    await get(SignOut).signOut();
    // 200 ms outlast the delay of 100, so the late answer has come in by the time the state is
    // read.
    await new Promise((later) => setTimeout(later, 200));
    expect(state(selectUser)).toBeNull();
    // The storage is checked beside the state: a user written there late would come back at the
    // next start.
    expect(await get(LocalStorageService).getLoggedInUserInfo()).toBeNull();
  });

  it('ends when the server no longer takes the token, also at the start', async () => {
    // Writes a stored session by hand, as a restart would find it, with a token the server doesn't
    // accept.
    get(LocalStorageService).setLoggedInUserToken('an old one');
    get(LocalStorageService).setLoggedInUserInfo({ _id: 'w1', type: 'staffer', firstName: 'A', lastName: 'B' });
    await TestBed.runInInjectionContext(restoreSession);
    expect(state(selectUser)).toBeNull();
    // The way to the login page may be taken only after restoreSession has resolved, hence the
    // polling.
    await until(() => expect(navigateRoot).toHaveBeenCalledWith('/auth/login', { replaceUrl: true }));
    expect(await get(LocalStorageService).getLoggedInUserInfo()).toBeNull();
  });

  it('gives its token to our two servers only, and no other host can end it', async () => {
    signIn('worker@rostly.example');
    await until(() => expect(state(selectUser)).not.toBeNull());
    const inner = fetch;
    const sent: (string | null)[] = [];
    vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
      // Answers for the foreign host here and passes the rest on, so that the app's own requests
      // keep working during the test.
      if (!address.startsWith('https://maps.example')) return inner(address, init);
      sent.push(new Headers(init.headers).get('Authorization'));
      // A 401 from the app's own server ends the session; from this host it must not.
      return new Response('', { status: 401 });
    });
    const { HttpClient } = await import('@angular/common/http');
    await expect(firstValueFrom(get(HttpClient).get('https://maps.example/places'))).rejects.toBeTruthy();
    // Headers.get gives null for a header that isn't there, so [null] means one request without a
    // token.
    expect(sent).toEqual([null]);
    expect(state(selectToken)).not.toBeNull();
    // Shows that the token is still sent to the app's own server and accepted there.
    expect(await get(HttpPromiseService).httpGetRequest('/api/users/me')).toMatchObject({ type: 'staffer' });
  });
});
