/*
 * Checks three things about onboarding: the route that follows a recorded step, how long a voucher
 * or team code outlives failed requests, and the list of steps with their completion states. The
 * server and the navigation are mocks, while the storage and both onboarding services come from
 * TestBed without a substitute, so codes and states pass through the storage as in the app. Each
 * test in the group configures TestBed before its first inject.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { afterEach, describe, expect, it, vi } from 'vitest';
import type { UserRecord } from '@app/records/users/user-record';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { StorageKeys } from '@app/core/storage/storage-keys';
import { SignedInUser } from '@app/session/signed-in-user';
import { PopupService } from '@app/ui/popups/popup-service';
import { routeOfStep } from '@app/records/onboarding/navigation-step';
import { OnBoardingStepService } from './on-boarding-step-service';
import { OnBoardingUtilService } from './on-boarding-util-service';

// A recorded step may be a constant, an older-style name or a path. The name stafferSignup ends at
// the same route as STAFFER_SKILLS, a path comes back unchanged, and no step at all leads to
// expertise.
it.each([
  ['STAFFER_SKILLS', '/onboarding-staffer/skills-and-experience'],
  ['stafferSignup', '/onboarding-staffer/skills-and-experience'],
  ['workHistory', '/onboarding-staffer/add-reference'],
  ['/talent-dashboard/home', '/talent-dashboard/home'],
  ['STAFFER_PENDING_STEPS', '/talent-dashboard/home'],
  [undefined, '/onboarding-staffer/expertise'],
])('goes on after the step %s at %s', (step, route) => expect(routeOfStep(step)).toBe(route));

describe('a new user', () => {
  // Shared by the group and not cleared between its tests: the check further down that nothing has
  // navigated also counts the calls of the tests before it.
  const navigateForward = vi.fn(() => Promise.resolve(true));
  // One mock stands behind both request methods, so its calls show the address and body whichever
  // of them a user type leads to.
  const requests = vi.fn<(address: string, body: object) => Promise<unknown>>(() => Promise.resolve({}));
  const providers = [
    { provide: NavController, useValue: { navigateForward } },
    { provide: HttpPromiseService, useValue: { httpPaymentRequest: requests, httpPutRequest: requests } },
  ];
  afterEach(() => TestBed.inject(LocalStorageService).logout());

  it.each([
    ['employer', '/api/walletTransactions/', { code: 'V1', timeZone: 'America/Chicago', userId: 'u1' }],
    ['staffer', '/api/teams/addUserInATeam/u1', { code: 'T1' }],
  ] as const)('of type %s keeps the code of its link until the server has judged it', async (type, address, body) => {
    const showPopup = vi.fn();
    const others = [
      { provide: PopupService, useValue: { showPopup } },
      { provide: SignedInUser, useValue: { reload: () => Promise.resolve() } },
    ];
    TestBed.configureTestingModule({ providers: [...providers, ...others] });
    const storage = TestBed.inject(LocalStorageService);
    const user = { _id: 'u1', type, address: { street: '', city: 'Austin', province: 'Texas' } } as UserRecord;
    const follow = () => {
      storage.setSingleKey(StorageKeys.VOUCHER, 'V1');
      storage.setSingleKey(StorageKeys.TEAM_CODE, 'T1');
    };
    // mockClear forgets earlier calls but keeps a rejection queued with mockRejectedValueOnce, so
    // a failure can be set up before calling this. The catch lets the recorded calls be compared
    // even when the check itself rejects.
    const sent = async (who = user) => {
      requests.mockClear();
      await TestBed.inject(OnBoardingUtilService)
        .checkForVouchersAndCode(who)
        .catch(() => undefined);
      return requests.mock.calls;
    };
    follow();
    // Status 0 means that no answer came, so the code has not been judged. It must outlast the
    // logout, stay unsent for u2, go out again for u1, and be gone once that request succeeds.
    requests.mockRejectedValueOnce(new HttpErrorResponse({ status: 0 }));
    expect(await sent()).toEqual([[address, body]]);
    await storage.logout();
    expect(await sent({ ...user, _id: 'u2' })).toEqual([]);
    expect(await sent()).toEqual([[address, body]]);
    expect(await sent()).toEqual([]);

    follow();
    // A 409 is an answer: the server's text is shown once and the code is dropped, so the next
    // check sends nothing.
    requests.mockRejectedValueOnce(new HttpErrorResponse({ status: 409, error: 'Already used' }));
    expect(await sent()).toHaveLength(1);
    expect(showPopup.mock.calls).toEqual([[expect.any(String), 'Already used']]);
    expect(await sent()).toEqual([]);
  });

  it('has the steps of its field, and returns to the overview from all but the apparel', async () => {
    TestBed.configureTestingModule({ providers });
    const steps = TestBed.inject(OnBoardingStepService);
    TestBed.inject(LocalStorageService).setExpertise('hospitality');
    expect(await steps.allBoardingSteps()).toHaveLength(6);
    // The spy overrides the expertise stored above: hospitality has six steps, healthcare five.
    vi.spyOn(steps, 'checkSkill').mockResolvedValue('healthcare');
    expect(await steps.allBoardingSteps([])).toHaveLength(5);

    // Both calls pass true as the last argument, yet uploadApparel stays where it is and skills
    // navigates. Both are stored as complete, and the untouched reference keeps an empty status.
    steps.updateCompletionStatus('uploadApparel', 'complete', true);
    expect(navigateForward).not.toHaveBeenCalled();
    steps.updateCompletionStatus('skills', 'complete', true);
    expect(navigateForward).toHaveBeenCalledWith('/onboarding-staffer/onboarding-dashboard');
    expect(await TestBed.inject(LocalStorageService).getCompletionStatusOfOnboarding()).toMatchObject({
      uploadApparel: { status: 'complete' },
      skills: { status: 'complete' },
      reference: { status: '' },
    });
  });
});
