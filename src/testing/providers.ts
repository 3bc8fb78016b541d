/*
 * Builds the injection setup for a component test: Ionic in Material mode, a router without
 * routes, English as the language and a store with two features. The user and counts passed in
 * become the store's initial state, so they are there before any action is dispatched. The app's
 * own reducers then handle what a test dispatches.
 */
import { type EnvironmentProviders, type Provider } from '@angular/core';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideStore } from '@ngrx/store';
import { provideMissingTranslationHandler, provideTranslateService } from '@ngx-translate/core';
import { UnknownSkills } from '@app/core/skills/skill-name';
import { authReducer, initialAuthState } from '@app/core/store/auth-reducer';
import { AUTH_FEATURE } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import { TALENT_DASHBOARD_FEATURE, talentDashboardReducer } from '@app/core/store/talent-dashboard-store';
import { ionicFieldClasses } from '@app/ui/forms/ionic-field-classes';

/**
 * Lies under the fields a test passes: `{ firstName: 'Ana' }` keeps the id u1, and `{}` gives this
 * person unchanged, while null stays null.
 */
const person: UserRecord = { _id: 'u1', type: 'staffer', firstName: 'Maya', lastName: 'Lindqvist' };

/** What the shared components need around them in a test, with somebody signed in or nobody. */
export function uiTestProviders(
  user: Partial<UserRecord> | null = null,
  state: { notificationCount?: number; futureUpcomingShiftsCount?: number } = {},
): (Provider | EnvironmentProviders)[] {
  // A count left out starts at 0, even when the other is given.
  const { notificationCount = 0, futureUpcomingShiftsCount = 0 } = state;
  return [
    provideIonicAngular({ mode: 'md', useSetInputAPI: true }),
    ionicFieldClasses,
    provideRouter([]),
    provideTranslateService({
      lang: 'en',
      missingTranslationHandler: provideMissingTranslationHandler(UnknownSkills),
    }),
    provideStore(
      { [AUTH_FEATURE]: authReducer, [TALENT_DASHBOARD_FEATURE]: talentDashboardReducer },
      {
        initialState: {
          [AUTH_FEATURE]: { ...initialAuthState, notificationCount, user: user && { ...person, ...user } },
          [TALENT_DASHBOARD_FEATURE]: { upcomingShifts: [], futureUpcomingShiftsCount },
        },
      },
    ),
  ];
}
