import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import type { StafferInvoice } from '@app/records/money/staffer-invoice';
import { evaluateProfilePictureUrl } from '@app/records/shifts/shift-lists';
import { getProfilePic } from '@app/records/users/profile-picture';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { InvoiceSettlementComponent } from '../invoice-settlement-component';
import { InvoicesService, type Reload } from '../invoices-service';
import type { FullDetailData, FullDetailResult } from './full-detail-data';
import { InvoiceBreakdownComponent } from './invoice-breakdown-component';
import { InvoicedShiftComponent } from './invoiced-shift-component';

/** One shift in full and, where it has an invoice, the breakdown with what can be done about it. */
@Component({
  selector: 'app-full-detail',
  imports: [
    InvoiceBreakdownComponent,
    InvoicedShiftComponent,
    InvoiceSettlementComponent,
    IonButton,
    IonContent,
    TranslatePipe,
  ],
  templateUrl: './full-detail-component.html',
  styleUrl: './full-detail-component.scss',
})
export class FullDetailComponent {
  readonly data = input.required<FullDetailData>();
  /** The opener's. */
  readonly reload = input.required<Reload>();

  private readonly calls = inject(CompanyDashboardService);
  private readonly invoices = inject(InvoicesService);
  private readonly modals = inject(ModalController);

  protected readonly invoice = linkedSignal(() => this.data().currentInvoice);
  protected readonly profilePicture = computed(() => {
    const { job, currentInvoice } = this.data();
    const logo = job.entity ? evaluateProfilePictureUrl(job, currentInvoice) : undefined;
    return typeof logo === 'string' ? logo : getProfilePic(logo, 'w_300');
  });

  protected close(result?: FullDetailResult): void {
    void this.modals.dismiss(result);
  }

  protected payStafferInvoice(invoice: StafferInvoice): void {
    const fetchAgain = async () => this.invoice.set(await this.calls.getInvoice<StafferInvoice>(invoice._id));
    void this.invoices.payStafferInvoice(invoice, () => Promise.all([fetchAgain(), this.reload()()]));
  }
}
