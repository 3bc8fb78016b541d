import { provideHttpClient, withInterceptors } from '@angular/common/http';
import type { ProviderToken } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideEffects } from '@ngrx/effects';
import { provideState, provideStore, Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { type TestMarketplace, useMarketplace } from '@marketplace/tests/testing';
import { TalentDashboardEffects } from '@app/shifts/booked/talent-dashboard-effects';
import { TALENT_DASHBOARD_FEATURE, talentDashboardReducer } from '@app/core/store/talent-dashboard-store';
import { ConfigService } from '@app/core/config-service';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { authInterceptor, baseUrlInterceptor } from '@app/core/server/interceptors';
import { LoadingService } from '@app/ui/popups/loading-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import type { ModalOptions } from '@app/ui/popups/modal-options';
import { PopupService } from '@app/ui/popups/popup-service';
import { StorageKeys } from '@app/core/storage/storage-keys';
import { until } from '@testing/waiting';
import {
  addPatientAction,
  loginAction,
  removePatientAction,
  setTokenToStoreAction,
  updatePatientAction,
  userInfoAction,
  userInfoAfterCreateUserAction,
} from '@app/core/store/auth-actions';
import { AuthEffects } from './auth-effects';
import { authReducer } from '@app/core/store/auth-reducer';
import { AUTH_FEATURE, selectToken, selectUser } from '@app/core/store/auth-selectors';
import { appInitializer } from './app-initializer';
import { SignOut } from '@app/session/sign-out';
import { SignedInUser } from '@app/session/signed-in-user';
import { SignOutEffects } from './sign-out-effects';
import { UserChangeEffects } from '@app/session/user-change-effects';

const PASSWORD = 'Rostly-2027';

describe('the session', () => {
  // Made anew before each test, so that a list compared as a whole holds the calls of that test
  // alone.
  let marketplace: TestMarketplace;
  let navigateRoot: ReturnType<typeof vi.fn>;
  let alerts: string[];
  let modals: ModalOptions[];
  const get = <T>(token: ProviderToken<T>) => TestBed.inject(token);
  // Reads the value of this moment. To wait for a change, call it inside `until`, which runs its
  // function again.
  const state = <T>(selector: (state: object) => T) => get(Store).selectSignal(selector)();
  // Returns before anything has been sent: the login runs in the effects, so every test has to
  // wait for what it brings about.
  const signIn = (email: string, password = PASSWORD) =>
    get(Store).dispatch(loginAction({ credentials: { email, password } }));

  beforeEach(async () => {
    marketplace = useMarketplace({ seed: 'none' });
    navigateRoot = vi.fn(() => Promise.resolve(true));
    alerts = [];
    modals = [];
    // Both lists keep the order of the calls. `modals` gets the whole options and `alerts` just
    // the message, so a test can tell which of the two ways a person was told.
    const popups = {
      showModal: (options: ModalOptions) => Promise.resolve(void modals.push(options)),
      showPopup: (_header: string, message: string) => Promise.resolve(void alerts.push(message)),
      closeAll: () => Promise.resolve(),
    };
    // `during` has to run the work it is given, or whatever the app wraps in it would not happen.
    const loading = { during: (work: () => Promise<unknown>) => work(), hideLoading: () => Promise.resolve() };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideHttpClient(withInterceptors([baseUrlInterceptor, authInterceptor])),
        provideStore(),
        provideState(AUTH_FEATURE, authReducer),
        provideState(TALENT_DASHBOARD_FEATURE, talentDashboardReducer),
        provideEffects(AuthEffects, UserChangeEffects, SignOutEffects, TalentDashboardEffects),
        { provide: NavController, useValue: { navigateRoot } },
        { provide: PopupService, useValue: popups },
        { provide: LoadingService, useValue: loading },
      ],
    });
    // Comes last because it takes the service from the module configured above. A token or code
    // left in the storage would change where the next login leads.
    await get(LocalStorageService).logout();
  });

  /** What starts after a login loads late; let it end before the injector goes. */
  const settled = () => new Promise((later) => setTimeout(later, 50));

  // Imported once ahead, these modules come from the module cache when `SessionSetup` asks for
  // them, so the short wait in `settled` isn't spent on loading them.
  beforeAll(() =>
    Promise.all([
      import('./app-info-service'),
      import('@app/core/outside/analytics-service'),
      import('@app/notifications/push-notification-service'),
      import('@app/core/skills/skills-service'),
      import('@app/onboarding/worker/on-boarding-util-service'),
    ]),
  );

  // The wait comes first: steps that are still running should meet the `fetch` and the settings of
  // their own test, not those restored below.
  afterEach(async () => {
    await settled();
    get(ConfigService).revertToDefault();
    vi.unstubAllGlobals();
  });

  it.each([
    ['worker@rostly.example', '/talent-dashboard/home'],
    ['business@rostly.example', '/company-dashboard/home'],
  ])('opens the home of %s and survives a restart without a network', async (email, home) => {
    // Twice on purpose, like a double press: the marketplace must see a single `/auth/local`.
    signIn(email);
    signIn(email);
    await until(() => expect(navigateRoot).toHaveBeenCalledWith(home));
    expect(marketplace.seen.filter((call) => call.endsWith('/auth/local'))).toHaveLength(1);

    // Every request now fails the way a browser reports a missing network. The initializer runs in
    // the same injector, and must leave both the user and the token in place.
    vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
    await TestBed.runInInjectionContext(appInitializer);
    expect(state(selectUser)?.email).toBe(email);
    expect(state(selectToken)).toBeTruthy();
  });

  // The rows follow the branches of `openHome`. An empty `resetPasswordToken` counts as none. A
  // step that `routeOfStep` doesn't know leads to the expertise page, whereas an empty step isn't
  // looked up at all and leads home. `null` counts as not complete, just like `false`.
  it.each([
    ['business', { resetPasswordToken: 'r/1' }, ['/shared/set-password', 'r/1']],
    ['business', { resetPasswordToken: '' }, '/company-dashboard/home'],
    ['newcomer', { isSignupProcessComplete: false, currentNavStep: 'STAFFER_QUIZ' }, '/onboarding-staffer/quiz'],
    ['newcomer', { isSignupProcessComplete: null, currentNavStep: 'unheard of' }, '/onboarding-staffer/expertise'],
    ['newcomer', { isSignupProcessComplete: false, currentNavStep: '' }, '/talent-dashboard/home'],
  ])('leads a %s with %j to %j', async (account, fields, page) => {
    const email = `${account}@rostly.example`;
    await marketplace.dev('PATCH /user', { email, ...fields });
    signIn(email);
    // Compares all the calls, so a second navigation, or a further argument to the first, fails
    // the test too.
    await until(() => expect(navigateRoot.mock.calls).toEqual([[page]]));
  });

  it('keeps the invitation of a team through a wrong password, and leads back to it', async () => {
    get(LocalStorageService).setSingleKey(StorageKeys.TEAM_CODE, 'SUMR25');
    // Prepares a 401 with its own text for the next login, whatever the password. The modal with
    // that text shows that the first attempt is over before the second begins.
    await marketplace.dev('POST /next', { call: 'POST /auth/local', status: 401, text: 'Wrong' });
    signIn('worker@rostly.example', 'not the password');
    await until(() => expect(modals.map(({ message }) => message)).toEqual(['Wrong']));
    signIn('worker@rostly.example');
    const queryParams = { teamCode: 'SUMR25' };
    // `openHome` is what removes the code, and a refused login doesn't get that far. The second
    // one finds `SUMR25` still stored and passes it on as a query parameter.
    await until(() => expect(navigateRoot.mock.calls).toEqual([['/talent-dashboard/add-as-team', { queryParams }]]));
  });

  it('turns away a user of neither side and keeps nothing of them', async () => {
    // `admin` isn't among the values of `UserType`, so `afterLogin` turns the user away before it
    // starts any other step.
    await marketplace.dev('PATCH /user', { email: 'nurse@rostly.example', type: 'admin' });
    signIn('nurse@rostly.example');
    await until(() => expect(alerts).toEqual(["This account can't be used in this app."]));
    // Read once, without `until`: by the time the alert is shown the token must have left the
    // storage.
    expect(await get(LocalStorageService).getLoggedInUserToken()).toBeNull();
  });

  it.each([
    ['business', undefined, 'POST /main/api/walletTransactions/'],
    ['newcomer', '/talent-dashboard/home', 'PUT /main/api/teams/addUserInATeam/'],
  ])('redeems the code of a new %s and opens %s', async (account, successRoute, call) => {
    // Both codes are stored for both accounts; the table names the request that each kind of user
    // must cause, a wallet transaction for the business and a place in the team for the worker.
    get(LocalStorageService).setSingleKey(StorageKeys.VOUCHER, 'WELCOME25');
    get(LocalStorageService).setSingleKey(StorageKeys.TEAM_CODE, 'AB12CD');
    // No login takes place here, so `afterLogin` and its home page stay out of it.
    get(Store).dispatch(setTokenToStoreAction({ token: await marketplace.token(`${account}@rostly.example`) }));
    get(Store).dispatch(userInfoAfterCreateUserAction({ successRoute }));
    await until(() => expect(marketplace.seen).toContainEqual(expect.stringContaining(call)));
    // `flat` turns `[[route]]` into `[route]`. The business has no `successRoute`, and so nothing
    // may be opened.
    expect(navigateRoot.mock.calls.flat()).toEqual(successRoute ? [successRoute] : []);
  });

  it('makes a change to what another device has saved meanwhile, and keeps the text of a picked place', async () => {
    const email = 'newcomer@rostly.example';
    signIn(email);
    await until(() => expect(navigateRoot).toHaveBeenCalled());
    const me = get(SignedInUser);
    // Saved behind the app's back: the store still has the older text when the two changes below
    // begin.
    await marketplace.dev('PATCH /user', { email, bio: 'Cook' });
    const street = { formatted_address: '2 Sample Street, Toronto' };
    // Started together, yet the second has to build on the first: `Cook` becomes `Cook since
    // 2010`, and that becomes `Cook since 2010, and baker`. Had both begun from the same record,
    // one of the additions would be missing.
    await Promise.all([
      me.save(({ bio }) => ({ bio: `${bio} since 2010` })),
      me.save(({ bio }) => ({ bio: `${bio}, and baker`, address: { street } })),
    ]);
    const saved = { bio: 'Cook since 2010, and baker', address: { street: '2 Sample Street, Toronto' } };
    // The street was given as an object and comes back as its `formatted_address`. Neither change
    // names the province, which must still stand beside it.
    expect(me.user()).toMatchObject({ ...saved, address: { ...saved.address, province: 'Ontario' } });

    // A change given as a function needs the latest record first. When that request is lost, the
    // save rejects.
    await marketplace.dev('POST /next', { call: 'GET /api/users/me', lost: 'request' });
    await expect(me.save(() => ({ bio: 'Lost' }))).rejects.toThrow('nothing was saved');
    // This time the writing itself is refused. The caller gets the status, and the user in the
    // store stays as last saved.
    await marketplace.dev('POST /next', { call: 'PUT /api/users/', status: 500, text: 'No' });
    await expect(me.save({ bio: 'Refused' })).rejects.toMatchObject({ status: 500 });
    expect(me.user()).toMatchObject(saved);
  });

  it('follows what a screen saved of the patients', async () => {
    signIn('homecare@rostly.example');
    await until(() => expect(navigateRoot).toHaveBeenCalled());
    const patients = () => state(selectUser)?.entityId?.homecareClient?.patients ?? [];
    const [first, ...others] = patients();
    // A copy of the first patient with another `_id`. The update below keeps `p9` and changes
    // `id`, so the patient can't be found by `id`.
    const added = { ...first, _id: 'p9', id: 'new' };
    get(Store).dispatch(addPatientAction({ patient: added }));
    await until(() => expect(patients()).toEqual([first, ...others, added]));
    get(Store).dispatch(updatePatientAction({ patient: { ...added, id: 'renamed' } }));
    await until(() => expect(patients().at(-1)?.id).toBe('renamed'));
    get(Store).dispatch(removePatientAction({ patient: first }));
    // Removing the first must leave the others in their order, with the renamed one still last.
    await until(() => expect(patients()).toEqual([...others, { ...added, id: 'renamed' }]));
  });

  it('says what the server says about a wrong password, and that there is no network', async () => {
    signIn('worker@rostly.example', 'wrong');
    await until(() => expect(modals[0]?.message).toBe('E-mail or password is wrong'));
    // From here no request gets through, so the second message has to come from the app itself.
    // Both failures leave the store without a token.
    vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
    signIn('worker@rostly.example');
    await until(() =>
      expect(modals[1]?.message).toBe('Error connecting to Rostly, please try again in a few minutes.'),
    );
    expect(state(selectToken)).toBeNull();
  });

  it.each([500, 401])('tells a person whose account could not be loaded after the login: %i', async (status) => {
    await marketplace.dev('POST /next', { call: 'GET /api/users/me', status, text: 'Out of order' });
    signIn('worker@rostly.example');
    await until(() => expect(modals.map(({ message }) => message)).toEqual(['Out of order']));
    // A 401 at this point is part of a failed login: it brings the server's text in a single
    // modal, and no alert about a session that has ended.
    expect(alerts).toEqual([]);
  });

  it('has the server forget the device, with the token it knew, before nothing is left', async () => {
    signIn('worker@rostly.example');
    await until(() => expect(navigateRoot).toHaveBeenCalled());
    get(LocalStorageService).setSingleKey(StorageKeys.DEVICE_TOKEN, 'phone-1');
    const authorised: (string | null)[] = [];
    // Kept before the stub takes its place; the wrapper would otherwise call itself without end.
    const inner = fetch;
    vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
      if (address.includes('/api/users/rtoken')) authorised.push(new Headers(init.headers).get('Authorization'));
      return inner(address, init);
    });
    // Read before the sign-out, which empties the store, to compare with the header of the
    // request.
    const token = state(selectToken);

    await get(SignOut).signOut();

    expect(state(selectUser)).toBeNull();
    expect(await get(LocalStorageService).getLoggedInUserToken()).toBeNull();
    expect(navigateRoot).toHaveBeenLastCalledWith('/auth/login', { replaceUrl: true });
    // The request may go out after `signOut` has returned, hence the wait. It must still carry the
    // old token, although store and storage are empty by then.
    await until(() => expect(authorised).toEqual([`Bearer ${token}`]));
  });

  it('drops the answer of a reload that arrives after the sign-out', async () => {
    signIn('worker@rostly.example');
    await until(() => expect(state(selectUser)).not.toBeNull());
    // The answer takes 100 ms and the wait below 200, so it has arrived, after the sign-out, when
    // store and storage are looked at.
    await marketplace.dev('POST /next', { call: 'GET /api/users/me', delay: 100 });
    get(Store).dispatch(userInfoAction());
    await get(SignOut).signOut();
    await new Promise((later) => setTimeout(later, 200));
    expect(state(selectUser)).toBeNull();
    expect(await get(LocalStorageService).getLoggedInUserInfo()).toBeNull();
  });

  /** Asks for the user and holds back the answer until the given function is called. */
  async function reloadUntilReleased(): Promise<() => Promise<void>> {
    const inner = fetch;
    let release: (() => void) | undefined;
    vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
      const answer = await inner(address, init);
      // The server has already answered here, so what is held back shows the user as they were
      // before any later change. Once `release` is set, further requests pass, which lets a test
      // overtake the held one with a second reload.
      if (address.endsWith('/users/me') && !release) await new Promise<void>((go) => (release = go));
      return answer;
    });
    const reloaded = get(SignedInUser).reload();
    await until(() => expect(release).toBeDefined());
    // Handed out as a function because an async function that returned `reloaded` itself would
    // wait for it, and nobody could release the answer.
    return () => {
      release?.();
      return reloaded;
    };
  }

  it('keeps a change, also for a start without a network, when an answer from before it comes late', async () => {
    const email = 'worker@rostly.example';
    signIn(email);
    await until(() => expect(navigateRoot).toHaveBeenCalled());
    await marketplace.dev('PATCH /user', { email, firstName: 'Renamed' });
    // The held answer has the new first name but knows nothing of the bio that is changed next.
    const answer = await reloadUntilReleased();
    const held = () => get(LocalStorageService).getLoggedInUserInfo();
    get(SignedInUser).change({ hasAccessToApplyOnShifts: true, bio: 'Cook' });
    expect(await held()).toMatchObject({ bio: 'Cook' });
    await answer();
    // Both must survive: the name that the late answer brings and the bio that was changed while
    // it was on its way. Storage and store have to agree on the result.
    expect(await held()).toMatchObject({ firstName: 'Renamed', bio: 'Cook' });
    expect(await held()).toEqual(get(SignedInUser).user());
  });

  it('never lets an older answer about the user replace a newer one', async () => {
    const email = 'worker@rostly.example';
    signIn(email);
    await until(() => expect(navigateRoot).toHaveBeenCalled());
    // This answer still has the old first name. The reload after the renaming isn't held and
    // finishes first, so the order of arrival is the reverse of the order of asking.
    const answer = await reloadUntilReleased();
    await marketplace.dev('PATCH /user', { email, firstName: 'Renamed' });
    await get(SignedInUser).reload();
    await answer();
    expect(get(SignedInUser).user()?.firstName).toBe('Renamed');
    expect((await get(LocalStorageService).getLoggedInUserInfo())?.firstName).toBe('Renamed');
  });

  it('ends when the server no longer takes the token', async () => {
    signIn('worker@rostly.example');
    await until(() => expect(navigateRoot).toHaveBeenCalled());
    // Replaces the good token in the store, so that the next request is answered with 401 in the
    // middle of a session.
    get(Store).dispatch(setTokenToStoreAction({ token: 'an old one' }));
    await expect(get(SignedInUser).reload()).rejects.toMatchObject({ status: 401 });
    await until(() => expect(navigateRoot).toHaveBeenCalledWith('/auth/login', { replaceUrl: true }));
    expect(state(selectUser)).toBeNull();
    await until(() => expect(alerts).toEqual(['Your session has ended.']));
  });

  it('starts signed out with such a token, and leaves the address to the guards', async () => {
    // Token and user are put into the storage as an earlier run would have left them; no login
    // comes before the initializer.
    get(LocalStorageService).setLoggedInUserToken('an old one');
    get(LocalStorageService).setLoggedInUserInfo({ _id: 'w1', type: 'staffer', firstName: 'A', lastName: 'B' });
    await TestBed.runInInjectionContext(appInitializer);
    expect(state(selectUser)).toBeNull();
    expect(await get(LocalStorageService).getLoggedInUserInfo()).toBeNull();
    // Unlike a session that ends while in use, this one goes without a message and without a
    // navigation.
    expect(navigateRoot).not.toHaveBeenCalled();
    expect(alerts).toEqual([]);
  });

  it('gives its token to our two servers only, and no other host can end it', async () => {
    signIn('worker@rostly.example');
    await until(() => expect(state(selectUser)).not.toBeNull());
    const inner = fetch;
    const sent: (string | null)[] = [];
    vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
      // The foreign host is answered here with a 401, the same status that ends a session when it
      // comes from the app's own server.
      if (!address.startsWith('https://maps.example')) return inner(address, init);
      sent.push(new Headers(init.headers).get('Authorization'));
      return new Response('', { status: 401 });
    });
    const { HttpClient } = await import('@angular/common/http');
    await expect(firstValueFrom(get(HttpClient).get('https://maps.example/places'))).rejects.toBeTruthy();
    // `Headers.get` gives `null` for a header that isn't there: one request went out, and without
    // the token.
    expect(sent).toEqual([null]);
    expect(state(selectToken)).not.toBeNull();
    // The session is still good for the app's own server, so the foreign 401 has ended nothing.
    expect(await get(HttpPromiseService).httpGetRequest('/api/users/me')).toMatchObject({ type: 'staffer' });
  });
});
