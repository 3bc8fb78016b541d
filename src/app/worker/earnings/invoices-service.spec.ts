/*
 * Checks that a settled invoice reads as paid before any list is fetched again. The server call
 * and the loading indicator are replaced by stubs that go straight through.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { uiTestProviders } from '@testing/providers';
import type { StafferInvoice } from '@app/records/money/staffer-invoice';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { LoadingService } from '@app/ui/popups/loading-service';
import { InvoicesService } from './invoices-service';

it('takes an invoice for paid until a newer record says otherwise', async () => {
  TestBed.configureTestingModule({
    providers: [
      uiTestProviders({}),
      { provide: TalentDashboardService, useValue: { updateInvoice: () => Promise.resolve() } },
      { provide: LoadingService, useValue: { during: (work: () => unknown) => work() } },
    ],
  });
  const invoices = TestBed.inject(InvoicesService);
  const shown = { _id: 'i', status: 'unpaid' } as StafferInvoice;
  await invoices.updateInvoiceMarkAsPaid(shown, () => undefined);
  // The copy stands for a record fetched later: it has the same `_id` but is another object, so
  // its own status counts.
  expect([shown, { ...shown }].map((invoice) => invoices.statusOf(invoice))).toEqual(['paid', 'unpaid']);
});
