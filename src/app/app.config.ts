/*
 * Lists the root providers with which Angular starts the app: error handling, Ionic, routing,
 * HTTP, the store, translations and the service worker. A request passes the three interceptors in
 * the order in which they are listed, and its response comes back through them in reverse. An
 * action reaches the reducers first and the effects after them, so an effect that reads the store
 * sees the new state. The router reports each navigation to the same store. Both initialisers must
 * finish before the root component is created, so the first screen waits for them.
 */
import { LocationStrategy } from '@angular/common';
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  type ApplicationConfig,
  ErrorHandler,
  inject,
  isDevMode,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import { REMOVE_STYLES_ON_COMPONENT_DESTROY } from '@angular/platform-browser';
import {
  RouteReuseStrategy,
  provideRouter,
  withInMemoryScrolling,
  withNavigationErrorHandler,
  withPreloading,
} from '@angular/router';
import { provideServiceWorker } from '@angular/service-worker';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { provideEffects } from '@ngrx/effects';
import { provideRouterStore, routerReducer } from '@ngrx/router-store';
import { provideState, provideStore } from '@ngrx/store';
import { provideStoreDevtools } from '@ngrx/store-devtools';
import { provideMissingTranslationHandler, provideTranslateLoader, provideTranslateService } from '@ngx-translate/core';
import { routes } from './app.routes';
import { appInitializer } from './shell/start/app-initializer';
import { AuthEffects } from './shell/start/auth-effects';
import { authReducer } from './core/store/auth-reducer';
import { AUTH_FEATURE } from './core/store/auth-selectors';
import { provideLastPass } from './shell/start/last-pass';
import { provideIonic } from './shell/start/provide-ionic';
import { SignOutEffects } from './shell/start/sign-out-effects';
import { SteadyLocationStrategy } from './shell/start/steady-location-strategy';
import { UnknownSkills } from './core/skills/skill-name';
import { UserChangeEffects } from './session/user-change-effects';
import { TalentDashboardEffects } from './shifts/booked/talent-dashboard-effects';
import { TALENT_DASHBOARD_FEATURE, talentDashboardReducer } from './core/store/talent-dashboard-store';
import { AppErrorHandler, reportFailedPage } from './shell/start/app-error-handler';
import { isNativeShell } from './core/device/platform';
import { authInterceptor, baseUrlInterceptor, timeLimitInterceptor } from './core/server/interceptors';
import { LanguageService } from './core/text/language-service';
import { TranslationFileLoader } from './core/text/translation-file-loader';
import { FetchedAhead } from './shell/routes/fetched-ahead';
import { ionicFieldClasses } from './ui/forms/ionic-field-classes';

/**
 * This only gives the global a type and emits no code. The global may be absent at run time, so
 * the provider list asks with typeof first; reading an absent name directly would throw a
 * ReferenceError. Absent counts as development there.
 */
declare const ngDevMode: boolean | undefined;

/**
 * The reducer's key `router` is the one that provideRouterStore looks for by default, so renaming
 * it takes a setting there as well. The immutability checks freeze state and actions, and a write
 * to either throws in development. The two checks set to false let actions be dispatched outside
 * Angular's zone and let two action creators share a type. The service worker registers once the
 * app is stable, or after 30 seconds at the latest. The second initialiser doesn't wait for the
 * first one's promise, so neither may count on the other being done; a rejection of either stops
 * the start.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useClass: AppErrorHandler },
    provideIonic({ mode: 'md', useSetInputAPI: true, innerHTMLTemplatesEnabled: false }),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    // Each style sheet that comes or goes makes the browser go through the document again.
    { provide: REMOVE_STYLES_ON_COMPONENT_DESTROY, useValue: false },
    // Links in e-mails already sent carry the hash.
    { provide: LocationStrategy, useClass: SteadyLocationStrategy },
    provideRouter(
      routes,
      withPreloading(FetchedAhead),
      withInMemoryScrolling({ anchorScrolling: 'enabled' }),
      withNavigationErrorHandler(reportFailedPage),
    ),
    ionicFieldClasses,
    provideHttpClient(withInterceptors([baseUrlInterceptor, authInterceptor, timeLimitInterceptor])),
    provideStore(
      { router: routerReducer },
      // Records are values: whoever changes one in place learns it in development.
      {
        runtimeChecks: {
          strictStateImmutability: true,
          strictActionImmutability: true,
          strictActionWithinNgZone: false,
          strictActionTypeUniqueness: false,
        },
      },
    ),
    provideState(AUTH_FEATURE, authReducer),
    provideState(TALENT_DASHBOARD_FEATURE, talentDashboardReducer),
    provideEffects(AuthEffects, UserChangeEffects, SignOutEffects, TalentDashboardEffects),
    provideRouterStore(),
    provideLastPass(),
    // The state holds the token: no browser extension sees it in production, where the build drops this line.
    typeof ngDevMode === 'undefined' || ngDevMode ? provideStoreDevtools({ maxAge: 25 }) : [],
    provideTranslateService({
      loader: provideTranslateLoader(TranslationFileLoader),
      missingTranslationHandler: provideMissingTranslationHandler(UnknownSkills),
      fallbackLang: 'en',
      lang: 'en',
    }),
    provideServiceWorker('service-worker.js', {
      // The installed app has its files at hand, and a stored copy of them would hide a live update.
      enabled: !isDevMode() && !isNativeShell(),
      registrationStrategy: 'registerWhenStable:30000',
    }),
    provideAppInitializer(appInitializer),
    provideAppInitializer(() => inject(LanguageService).textsAreThere),
  ],
};
