import { Service, inject } from '@angular/core';
import { RunOnce } from '@app/core/async/run-once';
import type { StafferInvoice } from '@app/records/money/staffer-invoice';
import type { UserRecord } from '@app/records/users/user-record';
import { PopupService } from '@app/ui/popups/popup-service';
import { InvoicesService, type Reload } from '../invoices-service';
import type { FullDetailData, FullDetailResult } from './full-detail-data';

/** Opens a worker's shift in full, with its invoice where it has one. */
@Service()
export class InvoiceDetailService {
  private readonly invoices = inject(InvoicesService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);

  /** `reload` is called as soon as the invoice has been paid or marked, or may have been. */
  async fullDetailModal(data: FullDetailData, reload: Reload = () => undefined): Promise<void> {
    const result = await this.runOnce.run('full-detail', async () => {
      const { FullDetailComponent } = await import('./full-detail-component');
      const closed = await this.popups.open<FullDetailResult>({
        label: 'Shift details',
        component: FullDetailComponent,
        componentProps: { data, reload },
        cssClass: 'shiftDetailModal',
        backdropDismiss: true,
      });
      return closed.data;
    });
    if (!data.currentInvoice) return;
    if (result?.download) await this.invoices.download(data.currentInvoice);
    if (result?.markAsPaid) await this.invoices.updateInvoiceMarkAsPaid(data.currentInvoice, reload);
  }

  /** An invoice without a shift has nothing to show. */
  async showInvoice(currentInvoice: StafferInvoice, user: UserRecord | null, reload: Reload): Promise<void> {
    const job = currentInvoice.jobs.at(0)?.job;
    if (job) await this.fullDetailModal({ job, user, currentInvoice }, reload);
  }
}
