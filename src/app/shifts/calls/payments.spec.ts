/*
 * Checks how long the client waits for calls that commit or move money. Each listed call is sent
 * through the real time limit interceptor against Angular's HTTP test backend, and the timeout on
 * the captured request is read back. Those calls must carry 180,000 ms, while a plain wallet read
 * keeps 30,000 ms. No reply is ever flushed, so only the outgoing request matters.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { timeLimitInterceptor } from '@app/core/server/interceptors';
import { CompanyDashboardService } from './company-dashboard-service';
import { JobService } from './job-service';
import { TalentDashboardService } from './talent-dashboard-service';

it('gives up nothing that moves or holds money while it may still go through', () => {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(withInterceptors([timeLimitInterceptor])), provideHttpClientTesting()],
  });
  // The map loses the separate class types, so the cast restores them; its order must match the
  // list of classes.
  const [business, jobs, worker] = [CompanyDashboardService, JobService, TalentDashboardService].map((service) =>
    TestBed.inject<unknown>(service),
  ) as [CompanyDashboardService, JobService, TalentDashboardService];
  // Reads the request right after sending, without awaiting, so a call that sent nothing at once
  // would throw here. Matching also removes the request from the open ones, which leaves each
  // later call to find only its own.
  const limitOf = (send: () => unknown): number | undefined => {
    send();
    const [call] = TestBed.inject(HttpTestingController).match(() => true);
    return call.request.timeout;
  };
  // Typed as never so that it fits every body parameter; the contents play no part in the timeout.
  const body = {} as never;
  const payments = [
    () => business.paySelectedInvoices('b1', 'card', ['i1'], 20),
    () => business.payAllUnpaidInvoices(['i1', 'i2']),
    () => business.redeemCode('GIFT', 0, 'America/Toronto', 'b1'),
    () => jobs.retryPay('i1'),
    () => jobs.broadcastRequest(body),
    () => jobs.recurringShiftsBroadcastRequest(body),
    () => jobs.createMutipleDaysShiftWithDifferentSkills(body),
    () => jobs.createIndividualShiftsRequest(body),
    () => jobs.addRecurrentShiftTemplate(body),
    () => jobs.createShiftRequest(body),
    () => jobs.createDirectHireShiftRequest(body),
    () => jobs.isStafferAvailableToAcceptJob('s1', { staffer_id: 'w1' }),
    () => jobs.hireStaffer('s1', 'w1', { entityId: 'e1' }),
    () => jobs.hireStafferOnRecurringJob('g1', { stafferId: 'w1', entityId: 'e1' }),
    () => worker.payRostly('w1', 'i1'),
    () => worker.withDrawAmountFromWallet({ amount: 20 }),
  ];
  // Comparing whole lists shows by position which call has the wrong limit.
  expect(payments.map(limitOf)).toEqual(payments.map(() => 180_000));
  expect(limitOf(() => worker.getWalletStatistics())).toBe(30_000);
});
