/*
 * Checks the feature's store setup with a stubbed server service, and separately the capitalizing
 * of names. The first test dispatches two steps through the real effects and waits until the stub
 * has recorded both.
 */
import { TestBed } from '@angular/core/testing';
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { Store, provideStore } from '@ngrx/store';
import { expect, it, vi } from 'vitest';
import { authReducer, initialAuthState } from '@app/core/store/auth-reducer';
import { AUTH_FEATURE } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import { until } from '@testing/waiting';
import { capitalizeWords } from '@app/core/text/capitalize-words';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';
import { onBoardingStafferUpdateNavigationStepAction as stepReached } from './onboarding-staffer-actions';
import { onboardingStafferStore } from './onboarding-staffer-store';

it('records each step once and in order, however many areas use the store, and goes on after a failure', async () => {
  const sent: string[] = [];
  // Records the call before it throws, so the failed first step still shows up in `sent`. The wait
  // is worked out when the call starts: 20 ms while nothing is recorded, 10 ms after one entry.
  const updateNavigationStep = vi.fn(async (userId: string, step: string) => {
    await new Promise((later) => setTimeout(later, 20 - 10 * sent.length));
    sent.push(`${userId} ${step}`);
    if (sent.length === 1) throw new Error('no network');
  });
  const user = { _id: 'u1' } as UserRecord;
  TestBed.configureTestingModule({
    providers: [
      provideStore(
        { [AUTH_FEATURE]: authReducer },
        { initialState: { [AUTH_FEATURE]: { ...initialAuthState, user } } },
      ),
      provideEffects(),
      { provide: OnBoardingStafferService, useValue: { updateNavigationStep } },
    ],
  });
  // Two child injectors stand for two route areas with the same providers. Effects that ran once
  // per area would record 'u1 STAFFER_QUIZ' twice.
  for (const _area of ['onboarding', 'dashboard']) {
    createEnvironmentInjector(onboardingStafferStore, TestBed.inject(EnvironmentInjector));
  }
  const store = TestBed.inject(Store);
  store.dispatch(stepReached({ currentNavStep: NavigationStep.STAFFER_QUIZ }));
  store.dispatch(stepReached({ currentNavStep: NavigationStep.STAFFER_HOME }));
  await until(() => expect(sent).toEqual(['u1 STAFFER_QUIZ', 'u1 /talent-dashboard/home']));
});

// Blanks at the ends go, the double blank inside stays, and letters after a hyphen or an
// apostrophe become small: 'ANN' turns into 'ann'.
it('writes names with capitals after blanks only', () => {
  expect(capitalizeWords("  mary-ANN  o'neil ")).toBe("Mary-ann  O'neil");
});
