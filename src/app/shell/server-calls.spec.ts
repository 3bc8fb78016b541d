/*
 * Calls nearly every method of the listed services with plain texts and checks that the local
 * marketplace knows each address they ask for. The services run for real down to `fetch`, which is
 * replaced by a stub that counts requests, passes them to the marketplace and notes those it
 * doesn't know. What the methods return is of no interest, so their failures are swallowed. Two
 * things are judged: that each service sent something, and that the unknown addresses are exactly
 * the listed ones.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { firstValueFrom, isObservable } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createMarketplace } from '@marketplace/marketplace';
import { testBusiness } from '@testing/cards';
import { uiTestProviders } from '@testing/providers';
import { DeviceFiles } from '@app/core/device/device-files';
import { baseUrlInterceptor } from '@app/core/server/interceptors';
import { SkillsService } from '@app/core/skills/skills-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { setAuthStoreAction } from '@app/core/store/auth-actions';
import { FaqService } from '@app/content/faq/faq-service';
import { NotificationService } from '@app/notifications/notification-service';
import { PushNotificationService } from '@app/notifications/push-notification-service';
import { OnBoardingUtilService } from '@app/onboarding/worker/on-boarding-util-service';
import { AuthenticationService } from '@app/session/authentication-service';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';
import { UserService } from '@app/session/user-service';
import { BroadcastJobsUtilService } from '@app/shifts/broadcast-jobs-util-service';
import { BadgeService } from '@app/shifts/calls/badge-service';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { JobService } from '@app/shifts/calls/job-service';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { AttestationAndDeclarationService } from '@app/shifts/credentials/attestation-and-declaration-service';
import { CertificateService } from '@app/shifts/credentials/certificate-service';
import { HelpService } from '@app/ui/documents/help-service';
import { ImagesService } from '@app/ui/pictures/images-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { VisaDirectService } from '@app/worker/earnings/card-payout/visa-direct-service';
import { AppInfoService } from './start/app-info-service';
import { AppUpdatesService } from './start/app-updates-service';

/** Offered by the services, called by no screen: the local marketplace has no such calls. */
const WITHOUT_A_SCREEN = [
  'DELETE /main/api/teams/deleteStaffer/a/b',
  'GET /main/api/appInfo/findUserByResetPasswordToken/a',
  'GET /main/api/certificateRequirements/a',
  'POST /main/api/badgeRequests',
  'POST /main/api/users/uploadCertificates',
  'PUT /main/api/certificates/removeRejectedCertificateForStaffer/b',
  'PUT /main/api/users/a/aggregated_rating',
  'PUT /main/api/users/a/updatePhysicalBadge',
  'PUT /main/api/users/applyForBadge/a',
];
/** Plain texts won't do for these: the callers of the first four build the whole address. */
const NOT_WITH_PLAIN_TEXTS = [
  'getOpenShiftsRequest',
  'getFilledShiftsRequest',
  'getOngoingShiftsRequest',
  'getClientCalendarShifts',
  'checkIfSubscribed',
  'choosePicture',
  'removePushNotificationToken',
];

const ORIGIN = 'http://127.0.0.1:4300';
let unknown: string[];
/**
 * Never set back: the test compares it with its value just before a service is called, so only the
 * growth counts.
 */
let asked = 0;

beforeEach(() => {
  unknown = [];
  const marketplace = createMarketplace({ seed: 'none', origin: ORIGIN });
  // Stubbed before any service is created, so that no request can slip past to the network.
  vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
    asked++;
    // Clearing `signal` cuts the request off from the caller's abort: one that is given up early
    // still gets its answer and is checked.
    const reply = await marketplace.fetch(new Request(address, { ...init, signal: undefined }));
    // Whoever isn't signed in is turned away by every call that exists.
    if (reply.status === 404 && (await reply.clone().text()) === 'Not found') {
      unknown.push(`${init.method} ${address.slice(ORIGIN.length)}`);
    }
    // The caller gets the original reply with its body unread; a body can be read only once, which
    // is why the check above reads a clone.
    return reply;
  });
  TestBed.configureTestingModule({
    providers: [...uiTestProviders(), provideHttpClient(withInterceptors([baseUrlInterceptor]))],
  });
  for (const method of ['error', 'log'] as const) vi.spyOn(console, method).mockReturnValue();
  vi.spyOn(TestBed.inject(DeviceFiles), 'read').mockResolvedValue(new Blob());
  const popups = TestBed.inject(PopupService);
  // A method that waits for somebody's answer in a popup fails at once here; otherwise it would
  // hold up the test until it timed out.
  vi.spyOn(popups, 'present').mockRejectedValue(new Error('Nobody looks'));
  vi.spyOn(popups, 'showPopup').mockResolvedValue();
  // The first `inject` settles the test module, so everything that needs services has to come
  // after `configureTestingModule`. The user goes into both the storage and the store, as services
  // may read either.
  TestBed.inject(LocalStorageService).setLoggedInUserInfo(testBusiness);
  TestBed.inject(Store).dispatch(setAuthStoreAction({ token: 'a', user: testBusiness }));
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/**
 * Walks up the prototype chain and stops before `Object.prototype`, so inherited methods are found
 * too. Functions kept in instance fields are not, as the walk starts at the prototype. A method
 * that a subclass overrides is listed twice and hence called twice.
 */
function methodsOf(service: object): string[] {
  const parent = Object.getPrototypeOf(service) as object | null;
  return parent && parent !== Object.prototype ? [...Object.getOwnPropertyNames(parent), ...methodsOf(parent)] : [];
}

async function callAll(service: object): Promise<void> {
  // `unknown` is the type here, not the array of that name above.
  const calls = service as Record<string, (...values: string[]) => unknown>;
  const names = methodsOf(service).filter((name) => name !== 'constructor' && !NOT_WITH_PLAIN_TEXTS.includes(name));
  // Calling inside `then` turns a synchronous throw into a rejected promise; thrown straight from
  // `map`, it would keep the remaining methods from being called.
  const results = names.map((name) =>
    Promise.resolve().then(() => {
      const reply = calls[name]('a', 'b', 'c', 'd', 'e');
      // An observable from `HttpClient` sends nothing until it is subscribed to, which
      // `firstValueFrom` does.
      return isObservable(reply) ? firstValueFrom(reply) : reply;
    }),
  );
  await Promise.allSettled(results);
}

it('has only calls that the server knows, each at the right address', async () => {
  const services = [
    // First: the others fetch the catalogue, and it is kept.
    SkillsService,
    AppInfoService,
    AppUpdatesService,
    AttestationAndDeclarationService,
    AuthenticationService,
    BadgeService,
    BroadcastJobsUtilService,
    CertificateService,
    CompanyDashboardService,
    FaqService,
    HelpService,
    ImagesService,
    JobService,
    NotificationService,
    OnBoardingStafferService,
    OnBoardingUtilService,
    PushNotificationService,
    TalentDashboardService,
    UserService,
    VisaDirectService,
  ];
  // One service after another: run together, their requests would blur in the shared counter and a
  // silent service would go unnoticed.
  for (const service of services) {
    const before = asked;
    await callAll(TestBed.inject<object>(service));
    expect(asked, service.name).toBeGreaterThan(before);
  }
  const session = { apiUrl: `${ORIGIN}/main`, token: 'a', deviceToken: 'b', userId: 'c' };
  await TestBed.inject(PushNotificationService).removePushNotificationToken(session);
  // Both sides have to be in plain string order, so a new entry in the list belongs at its sorted
  // place. The comparison is exact: a newly unknown address fails, and so does a listed one that
  // the marketplace has since learnt or that is asked for twice.
  expect(unknown.sort()).toEqual(WITHOUT_A_SCREEN);
});
