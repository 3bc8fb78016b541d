import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, isObservable } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createMarketplace } from '@marketplace/marketplace';
import { AttestationAndDeclarationService } from '../credentials/attestation-and-declaration-service';
import { AuthenticationService } from '@app/session/authentication-service';
import { UserService } from '@app/session/user-service';
import { baseUrlInterceptor } from '@app/core/server/interceptors';
import { BadgeService } from './badge-service';
import { CompanyDashboardService } from './company-dashboard-service';
import { JobService } from './job-service';
import { SkillsService } from '@app/core/skills/skills-service';
import { TalentDashboardService } from './talent-dashboard-service';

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
/** Their callers build the whole address. */
const TAKE_AN_ADDRESS = /^get(Open|Filled|Ongoing)ShiftsRequest$|^getClientCalendarShifts$/;

const ORIGIN = 'http://127.0.0.1:4300';
let unknown: string[];

beforeEach(() => {
  unknown = [];
  const marketplace = createMarketplace({ seed: 'none', origin: ORIGIN });
  vi.stubGlobal('fetch', async (address: string, init: RequestInit) => {
    const reply = await marketplace.fetch(new Request(address, { ...init, signal: undefined }));
    // Whoever isn't signed in is turned away by every call that exists.
    if (reply.status === 404 && (await reply.clone().text()) === 'Not found') {
      unknown.push(`${init.method} ${address.slice(ORIGIN.length)}`);
    }
    return reply;
  });
  TestBed.configureTestingModule({ providers: [provideHttpClient(withInterceptors([baseUrlInterceptor]))] });
});
afterEach(() => vi.unstubAllGlobals());

function methodsOf(service: object): string[] {
  const parent = Object.getPrototypeOf(service) as object | null;
  return parent && parent !== Object.prototype ? [...Object.getOwnPropertyNames(parent), ...methodsOf(parent)] : [];
}

async function callAll(service: object): Promise<void> {
  const calls = service as Record<string, (...values: string[]) => unknown>;
  const names = methodsOf(service).filter((name) => name !== 'constructor' && !TAKE_AN_ADDRESS.test(name));
  const results = names.map((name) =>
    Promise.resolve().then(() => {
      const reply = calls[name]('a', 'b', 'c', 'd', 'e');
      return isObservable(reply) ? firstValueFrom(reply) : reply;
    }),
  );
  await Promise.allSettled(results);
}

it('has only calls that the server knows, each at the right address', async () => {
  const services = [
    UserService,
    AuthenticationService,
    JobService,
    TalentDashboardService,
    CompanyDashboardService,
    SkillsService,
    BadgeService,
    AttestationAndDeclarationService,
  ];
  for (const service of services) await callAll(TestBed.inject<object>(service));
  expect(unknown.sort()).toEqual(WITHOUT_A_SCREEN);
});
