/*
 * Tests the sign-up store with its real effects and HTTP interceptors against a test marketplace,
 * with navigation, loading display, camera and files replaced by fakes. The tests in the describe
 * block start with a signed-in newcomer; they mainly dispatch actions and then look at the
 * requests the marketplace has seen or at the reloaded user. As effects work in the background,
 * their results are awaited by polling with until. The last two tests need none of this and check
 * plain text functions.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { EnvironmentInjector, createEnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideEffects } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { DeviceCamera } from '@app/core/device/device-camera';
import { DeviceFiles } from '@app/core/device/device-files';
import { authInterceptor, baseUrlInterceptor } from '@app/core/server/interceptors';
import { fetchExperience, getTimePeriodOptions } from '@app/core/skills/experience-options';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { resetAuthStoreAction, setTokenToStoreAction } from '@app/core/store/auth-actions';
import { capitalizeWords } from '@app/core/text/capitalize-words';
import { OwnClock } from '@app/session/own-clock';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserChangeEffects } from '@app/session/user-change-effects';
import { type Answer, Questions } from '@app/ui/page/questions';
import { onBoardingStafferChooseImageFromMobileAction } from '@app/ui/pictures/choose-picture-actions';
import { LoadingService } from '@app/ui/popups/loading-service';
import { type TestMarketplace, useMarketplace } from '@marketplace/tests/testing';
import { uiTestProviders } from '@testing/providers';
import { until } from '@testing/waiting';
import * as staffer from './onboarding-staffer-actions';
import { selectOnGoingQuiz } from './onboarding-staffer-state';
import { OnboardingStafferUtilService } from './onboarding-staffer-util-service';
import { signUpStore } from './sign-up-store';

describe("a worker's sign-up", () => {
  const takePicture = vi.fn<DeviceCamera['takePicture']>();
  const navigateForward = vi.fn(() => Promise.resolve(true));
  let marketplace: TestMarketplace;
  let store: Store;
  let me: SignedInUser;

  beforeEach(async () => {
    marketplace = useMarketplace({ seed: 'none' });
    navigateForward.mockClear();
    TestBed.configureTestingModule({
      providers: [
        uiTestProviders(),
        provideHttpClient(withInterceptors([baseUrlInterceptor, authInterceptor])),
        provideEffects(UserChangeEffects),
        { provide: NavController, useValue: { navigateForward } },
        { provide: LoadingService, useValue: { during: (work: () => Promise<unknown>) => work() } },
        { provide: DeviceCamera, useValue: { takePicture } },
        { provide: DeviceFiles, useValue: { read: () => Promise.resolve(new Blob(['picture'])) } },
      ],
    });
    // Sets up the same providers in two child injectors, as two areas of the app would. The
    // effects must still run once per action, which the first test counts.
    for (const _area of ['onboarding', 'dashboard']) {
      createEnvironmentInjector(signUpStore, TestBed.inject(EnvironmentInjector));
    }
    store = TestBed.inject<Store>(Store);
    me = TestBed.inject(SignedInUser);
    const token = await marketplace.token('newcomer@rostly.example');
    // The token goes into storage and the store before the reload, which then fetches the
    // newcomer's record.
    TestBed.inject(LocalStorageService).setLoggedInUserToken(token);
    store.dispatch(setTokenToStoreAction({ token }));
    await me.reload();
  });

  afterEach(async () => {
    await TestBed.inject(LocalStorageService).logout();
    vi.unstubAllGlobals();
  });

  // Reloads on each try, as the step is recorded on the server after dispatch has returned.
  const reaches = (step: NavigationStep) =>
    until(async () => {
      await me.reload();
      expect(me.user()?.currentNavStep).toBe(step);
    });

  it('records each step once and in order, however many areas use the store, and goes on after a failure', async () => {
    const call = 'PUT /api/users/updateRoute';
    // The first update fails and the second is slow. Were the updates sent side by side, the third
    // could overtake the second and the final step would be wrong.
    await marketplace.dev('POST /next', { call, status: 500, text: 'No' });
    await marketplace.dev('POST /next', { call, delay: 100 });
    const { STAFFER_SKILLS, STAFFER_QUIZ, STAFFER_HOME } = NavigationStep;
    for (const currentNavStep of [STAFFER_SKILLS, STAFFER_QUIZ, STAFFER_HOME]) {
      store.dispatch(staffer.onBoardingStafferUpdateNavigationStepAction({ currentNavStep }));
    }
    await reaches(STAFFER_HOME);
    // One request for each step, the failed one included: a retry or a second set of effects would
    // give more.
    expect(marketplace.seen.filter((request) => request.includes('updateRoute'))).toHaveLength(3);
  });

  it('records no step for a business that looks into the pages', async () => {
    const token = await marketplace.token('signup@rostly.example');
    store.dispatch(setTokenToStoreAction({ token }));
    await me.reload();
    // Compared with itself after both ways of setting a step, so the test does not depend on what
    // the account starts with.
    const before = me.user()?.currentNavStep;
    const currentNavStep = NavigationStep.STAFFER_SKILLS;
    store.dispatch(staffer.onBoardingStafferUpdateNavigationStepAction({ currentNavStep }));
    store.dispatch(staffer.onBoardingStafferUpdateUserAction({ credentials: { currentNavStep } }));
    await me.reload();
    expect(me.user()?.currentNavStep).toBe(before);
    expect(marketplace.seen.filter((request) => request.startsWith('PUT'))).toEqual([]);
  });

  it('blocks a worker without papers only when they choose so', async () => {
    const ask = vi.spyOn(TestBed.inject(Questions), 'ask');
    // mockReset drops earlier calls, so toHaveResolved can only be met by the question of this
    // dispatch.
    const answerWith = async (answer: Answer) => {
      ask.mockReset().mockResolvedValue(answer);
      store.dispatch(staffer.onBoardingStafferContractNotEligibleAction());
      await until(() => expect(ask).toHaveResolved());
    };
    const blocked = () => marketplace.seen.filter((request) => request.includes('markBlocked'));
    // These answers come before 'no' because the list of requests grows through the test. The
    // reload gives a wrongly sent block time to show up.
    for (const answer of ['left', 'yes'] as const) {
      await answerWith(answer);
      await me.reload();
    }
    expect(blocked()).toEqual([]);
    await answerWith('no');
    await until(() => expect(blocked()).toHaveLength(1));
  });

  it("uploads the phone's picture, and nothing when the choice is cancelled", async () => {
    // The first choice is cancelled and the second succeeds, which shows that a rejection does not
    // stop the effect from taking later actions.
    takePicture.mockRejectedValueOnce(new Error('cancelled')).mockResolvedValueOnce('file:///me.jpeg');
    store.dispatch(onBoardingStafferChooseImageFromMobileAction({ sourceType: 'GALLERY' }));
    store.dispatch(onBoardingStafferChooseImageFromMobileAction({ sourceType: 'CAMERA' }));
    await reaches(NavigationStep.STAFFER_RESUME_UPLOAD);
    expect(takePicture.mock.calls.flat()).toEqual(['GALLERY', 'CAMERA']);
    expect(marketplace.seen.filter((request) => request.includes('avatar'))).toHaveLength(1);
    expect(me.user()?.profileUrl?.url).toBeTruthy();
  });

  it('follows a saved address with the whole record and the zone', async () => {
    const address = {
      street: '9 Harbour Walk, Vancouver',
      type: 'home',
      code: 'V6B 1A1',
      province: 'British_Columbia',
    };
    await me.save({ address });
    // The city was not part of what was saved, so finding it shows that the server's record
    // replaced the sent one.
    expect(me.user()?.address).toMatchObject({ ...address, city: 'Vancouver' });
    expect(TestBed.inject(OwnClock).zone()).toBe('America/Vancouver');
  });

  it('goes from a confirmed address to the contract when the sign-up code is refused', async () => {
    TestBed.inject(LocalStorageService).setSignupCode('no&such');
    store.dispatch(staffer.onBoardingStafferAddressConfirmationAction({ credentials: {} }));
    await until(() => expect(navigateForward).toHaveBeenCalledWith('/onboarding-staffer/staffer-contract'));
    // The ampersand must be escaped, or the query would end the code at 'no'.
    expect(marketplace.seen.at(-1)).toContain('code=no%26such');
  });

  it("keeps one worker's quiz from the next", () => {
    store.dispatch(staffer.onBoardingStafferSetOnGoingQuizAction({ update: { questions: [] } }));
    store.dispatch(resetAuthStoreAction());
    // The quiz set before is not null, so null here comes from the reset.
    expect(store.selectSignal(selectOnGoingQuiz)()).toBeNull();
  });

  it('keeps the skills with enough experience', async () => {
    const kept = await TestBed.inject(OnboardingStafferUtilService).verifyStafferWithExperience([
      { name: 'sous chef', experience: 4, has: true },
      { name: 'line cook', experience: 2, has: false },
      { name: 'juggler', experience: 9, has: true },
      { name: 'acrobat', experience: 9 },
    ]);
    // The number alone does not decide: 4 with has true is dropped while 2 with has false stays,
    // and the acrobat without has is dropped despite 9.
    expect(kept.map(({ name }) => name)).toEqual(['line cook', 'juggler']);
  });
});

it('names lengths of service in months up to 23, then in years', () => {
  // 1 to 23 months make 23 entries and 2 to 15 years another 14. 30 months is no whole number of
  // years and has no name.
  expect(getTimePeriodOptions()).toHaveLength(37);
  const names = ['1 month', '12 months', '2 years', undefined, '15 years'];
  expect([1, '12', 24, 30, 180].map((months) => fetchExperience(months))).toEqual(names);
});

it('writes names with capitals after blanks only', () => {
  // Blanks at both ends go, the double one inside stays, and the letters after a hyphen or an
  // apostrophe are written small.
  expect(capitalizeWords("  mary-ANN  o'neil ")).toBe("Mary-ann  O'neil");
});
