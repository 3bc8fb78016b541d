/*
 * Drives the home page in a browser against a test marketplace, with the store, the interceptors
 * and the page's own services real, and popups, notices, loading and device location faked. The
 * variables at the top are set anew before each test, and signIn creates the page. Creating it
 * starts the loading, so faults and positions have to be arranged before signIn. The tests then
 * judge by the visible text, the recorded modals and the calls the marketplace has seen.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideEffects } from '@ngrx/effects';
import { Store, provideState, provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { type TestMarketplace, useMarketplace } from '@marketplace/tests/testing';
import texts from '../../../../assets/i18n/en.json';
import { ContractUpdateNoticeService } from '@app/session/contract-update-notice/contract-update-notice-service';
import { onboardingStafferStore } from '@app/onboarding/worker/onboarding-staffer-store';
import { setAuthStoreAction } from '@app/core/store/auth-actions';
import { authReducer } from '@app/core/store/auth-reducer';
import { AUTH_FEATURE } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { TALENT_DASHBOARD_FEATURE, talentDashboardReducer } from '@app/core/store/talent-dashboard-store';
import { DeviceLocation } from '@app/core/device/device-location';
import { authInterceptor, baseUrlInterceptor } from '@app/core/server/interceptors';
import { LoadingService } from '@app/ui/popups/loading-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import type { ModalOptions } from '@app/ui/popups/modal-options';
import { PopupService } from '@app/ui/popups/popup-service';
import { untilThere } from '@testing/waiting';
import { HomeArrivalService } from './home-arrival-service';
import { HomePage } from './home-page';
import { ServiceFeeNoticeService } from '../../earnings/service-fee-notice/service-fee-notice-service';

const SHIFTS = 'GET /api/v2/jobs/available-shifts';
const SETTINGS = 'GET /api/settings/maxSupportedStafferContractVersion/:version';
/**
 * The page gets this text through a translation key, so a change to the English texts has to be
 * followed here.
 */
const FAILURE = "The available shifts couldn't be loaded.";

/**
 * No router outlet puts the page in place here, so the template sets the ion-page class that the
 * outlet would add.
 */
@Component({
  imports: [HomePage, IonApp],
  template: '<ion-app><app-talent-home class="ion-page" /></ion-app>',
})
class TestApp {}

let marketplace: TestMarketplace;
let app: ComponentFixture<TestApp>;
let modals: ModalOptions[];
let getPosition: ReturnType<typeof vi.fn>;
/**
 * Set when the fake fee notice opens; calling it settles the promise that showNotices awaits.
 * While it is undefined, the notice hasn't been shown in this test.
 */
let closeFeeNotice: (() => void) | undefined;
/**
 * Shared by all tests, which is why its calls are cleared before each one.
 */
const showContractNotice = vi.fn(() => Promise.resolve());

/**
 * Arranges the answer to the next call of a route, a status 500 unless told otherwise. The second
 * argument replaces the default as a whole, so { delay: 50 } asks for a slow answer and no error
 * status.
 */
const fault = (call: string, more: object = { status: 500, text: 'Out of order' }) =>
  marketplace.dev('POST /next', { call, ...more });
/**
 * Matches by part of the text: '/api/settings' also finds the route with maxSupported in it.
 */
const calls = (part: string) => marketplace.seen.filter((call) => call.includes(part));
/**
 * Fires the page events that Ionic's outlet would send, so a test can leave the home and enter it
 * again.
 */
const announce = (type: string) => document.querySelector('app-talent-home')?.dispatchEvent(new Event(type));

async function signIn(email: string, changes: Partial<UserRecord> = {}): Promise<void> {
  const token = await marketplace.token(email);
  const store = TestBed.inject(Store);
  // The token is in the store before getUser is called, and the user before the page is created,
  // because the page's constructor reads the user just once for the error reports.
  store.dispatch(setAuthStoreAction({ token, user: null }));
  // The changes are laid over the fetched record in the store alone; the marketplace keeps its
  // own. An explicit undefined, as for the address, also overwrites the fetched value.
  const user = { ...(await TestBed.inject(UserService).getUser()), ...changes };
  store.dispatch(setAuthStoreAction({ token, user }));
  app = TestBed.createComponent(TestApp);
  TestBed.tick();
}

beforeEach(async () => {
  marketplace = useMarketplace();
  modals = [];
  // Refuses by default; a test that needs a position sets one before it signs in.
  getPosition = vi.fn(() => Promise.reject(new Error('denied')));
  // Records the options and resolves at once, as if the worker had closed the modal immediately.
  // The fee notice below stays open until a test closes it.
  const showModal = (options: ModalOptions) => Promise.resolve(void modals.push(options));
  const showPlatformServiceFeeUpdateNotice = () => new Promise<void>((close) => (closeFeeNotice = close));
  closeFeeNotice = undefined;
  showContractNotice.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ mode: 'md', useSetInputAPI: true }),
      provideRouter([]),
      provideHttpClient(withInterceptors([baseUrlInterceptor, authInterceptor])),
      provideStore(),
      provideState(AUTH_FEATURE, authReducer),
      provideState(TALENT_DASHBOARD_FEATURE, talentDashboardReducer),
      provideEffects(),
      onboardingStafferStore,
      provideTranslateService({ lang: 'en' }),
      {
        provide: PopupService,
        useValue: { showModal, tell: PopupService.prototype.tell },
      },
      { provide: ServiceFeeNoticeService, useValue: { showPlatformServiceFeeUpdateNotice } },
      { provide: ContractUpdateNoticeService, useValue: { show: showContractNotice } },
      { provide: LoadingService, useValue: { during: (work: () => Promise<unknown>) => work() } },
      {
        provide: DeviceLocation,
        useValue: { getPosition, isEnabled: () => Promise.reject(new Error()), openSettings: () => Promise.resolve() },
      },
    ],
  });
  const { TranslateService } = await import('@ngx-translate/core');
  TestBed.inject(TranslateService).setTranslation('en', texts);
  await TestBed.inject(LocalStorageService).logout();
});
afterEach(async () => {
  // Lets the page finish its pending work before the mocks are undone, so that late calls still
  // meet them.
  await app.whenStable();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

describe("the worker's home", () => {
  it('shows what waits for the worker and what they can apply for', async () => {
    await signIn('worker@rostly.example');
    // The count is the server's, so the pattern leaves the number open.
    await expect.element(page.getByText(/You have \d+\u00a0unconfirmed\u00a0shifts/u)).toBeVisible();
    await expect.element(page.getByText('You have 1\u00a0direct hire\u00a0request')).toBeVisible();
    await expect.element(page.getByRole('heading', { name: 'Available Shifts' })).toBeVisible();
    await expect.poll(() => modals[0]?.navigateRoute).toBe('/talent-dashboard/unverified-hours');
  });

  it('says that the shifts could not be loaded, and loads them and the settings on request', async () => {
    // Only the next call fails, so the retry further down gets its shifts.
    await fault(SHIFTS);
    await signIn('worker@rostly.example');
    await expect.element(page.getByText(FAILURE)).toBeVisible();
    // A failed load must not look like an empty list.
    expect(page.getByText('No available shifts found.').query()).toBeNull();
    await page.getByText('Try again').click();
    await expect.element(page.getByText('The Copper Kettle').first()).toBeVisible();
    expect(page.getByText(FAILURE).query()).toBeNull();
    // The first load of a visit leaves the settings to the arrival, which uses the maxSupported
    // route. The one plain call therefore belongs to the retry.
    expect(calls('/api/settings').filter((call) => !call.includes('maxSupported'))).toHaveLength(1);
  });

  it('ends the pull to refresh whatever fails, and keeps the shifts', async () => {
    await signIn('worker@rostly.example');
    await expect.element(page.getByText('The Copper Kettle').first()).toBeVisible();
    const refresher = await untilThere(() => document.querySelector('ion-refresher'));
    const complete = vi.spyOn(refresher, 'complete').mockResolvedValue();
    const pull = () => refresher.dispatchEvent(new CustomEvent('ionRefresh'));
    // Waits for the arrival's own settings call, so that the fault set next is met by the pull.
    await expect.poll(() => calls('/api/settings')).toHaveLength(1);
    await fault('GET /api/settings');
    pull();
    await expect.poll(() => complete.mock.calls.length).toBe(1);
    // The shifts route is in order here: the reload awaits the settings before it asks for shifts,
    // so their failure fails the whole load. The earlier list stays beside the message.
    await expect.element(page.getByText(FAILURE)).toBeVisible();
    await expect.element(page.getByText('The Copper Kettle').first()).toBeVisible();
    pull();
    await expect.poll(() => complete.mock.calls.length).toBe(2);
    await expect.poll(() => page.getByText(FAILURE).query()).toBeNull();
  });

  it('records that the worker got here, unless they have left again', async () => {
    // The spy has no replacement, so the real method runs and its promise can be awaited below.
    const fetched = vi.spyOn(HomeArrivalService.prototype, 'fetchSettings');
    // The delay leaves time to announce the leaving while the settings are still on their way.
    await fault(SETTINGS, { delay: 50 });
    await signIn('worker@rostly.example');
    await expect.poll(() => fetched.mock.results).toHaveLength(1);
    announce('ionViewWillLeave');
    await fetched.mock.results[0].value;
    expect(calls('updateRoute')).toEqual([]);
    // Entering again starts a new visit with a fresh signal, which runs through to the step; the
    // aborted one adds no call of its own.
    announce('ionViewWillEnter');
    await expect.poll(() => calls('updateRoute')).toHaveLength(1);
  });

  it('tells an approved worker about new terms and the service fee before anything else', async () => {
    await signIn('worker@rostly.example', { contractVersion: 1, isPlatformServiceFeeAcknowledged: false });
    await expect.poll(() => closeFeeNotice).toBeDefined();
    expect(showContractNotice).toHaveBeenCalledOnce();
    // The arrival awaits the fee notice before it records the step, so nothing may be sent while
    // the notice is open.
    expect(calls('updateRoute')).toEqual([]);
    closeFeeNotice?.();
    await expect.poll(() => calls('updateRoute')).toHaveLength(1);
  });

  // The first worker has both reasons for a notice, so only the missing approval can hold them
  // back.
  it.each([
    ['who is not approved', { profile_approved: false, contractVersion: 1, isPlatformServiceFeeAcknowledged: false }],
    ['who has agreed to both', {}],
  ])('has no notices for a worker %s', async (_who, changes) => {
    await signIn('worker@rostly.example', changes);
    // The step comes after the notices, so once it has been sent, a notice that hasn't appeared
    // won't come any more.
    await expect.poll(() => calls('updateRoute')).toHaveLength(1);
    expect(showContractNotice).not.toHaveBeenCalled();
    expect(closeFeeNotice).toBeUndefined();
  });
});

describe('where there is nothing for the worker yet', () => {
  it.each([
    [
      'a region that is not served',
      { city: 'Quebec_City', province: 'Quebec' },
      /^We do not operate in Quebec City yet, but/u,
    ],
    ['no address at all', undefined, 'Please enable permission to access your location.'],
  ])('tells why: %s', async (_case, address, text) => {
    // An undefined address stays undefined, while a given one is filled up with an empty street.
    await signIn('worker@rostly.example', { address: address && { street: '', ...address } });
    await expect.element(page.getByText(text)).toBeVisible();
    // The device is asked only while needsTemporaryAddress holds for the user, and for this worker
    // a missing address alone doesn't make it so.
    expect(getPosition).not.toHaveBeenCalled();
  });

  it('takes the place of the device for a newcomer without an address, and tells the server', async () => {
    // The position has to lead to an address in a served region, or the empty state would take the
    // place of the list.
    getPosition.mockResolvedValue({ latitude: 43.6532, longitude: -79.3832 });
    await signIn('newcomer@rostly.example', { address: undefined });
    await expect.element(page.getByText('The Copper Kettle').first()).toBeVisible();
    // The page doesn't wait for the address to be saved, so the call may come after the shifts are
    // visible.
    await expect.poll(() => calls('updateStafferAddress')).toHaveLength(1);
  });
});
