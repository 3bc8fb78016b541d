import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { timeLimitInterceptor } from '@app/core/server/interceptors';
import { CompanyDashboardService } from './company-dashboard-service';
import { JobService } from './job-service';
import { TalentDashboardService } from './talent-dashboard-service';

it('gives up no payment while it may still go through', () => {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(withInterceptors([timeLimitInterceptor])), provideHttpClientTesting()],
  });
  const [business, jobs, worker] = [CompanyDashboardService, JobService, TalentDashboardService].map((service) =>
    TestBed.inject<unknown>(service),
  ) as [CompanyDashboardService, JobService, TalentDashboardService];
  const limitOf = (send: () => unknown): number | undefined => {
    send();
    const [call] = TestBed.inject(HttpTestingController).match(() => true);
    return call.request.timeout;
  };
  const payments = [
    () => business.paySelectedInvoices('b1', 'card', ['i1'], 20),
    () => business.payAllUnpaidInvoices(['i1', 'i2']),
    () => business.redeemCode('GIFT', 0, 'America/Toronto', 'b1'),
    () => jobs.retryPay('i1'),
    () => worker.payRostly('w1', 'i1'),
    () => worker.withDrawAmountFromWallet({ amount: 20 }),
  ];
  expect(payments.map(limitOf)).toEqual(payments.map(() => 180_000));
  expect(limitOf(() => worker.getWalletStatistics())).toBe(30_000);
});
