/*
 * Shows one shift and, where there is an invoice, its breakdown, pay day and a bar of actions. The
 * opener passes in the data and a way to reload its own; the invoice is held here in a signal that
 * can be replaced. Paying is handled from here and refreshes both that signal and the opener.
 * Download and marking as paid only close the modal with a result, which the opener has to act on.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import type { StafferInvoice } from '@app/records/money/staffer-invoice';
import { evaluateProfilePictureUrl } from '@app/records/shifts/shift-lists';
import { getProfilePic } from '@app/records/users/profile-picture';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { ownModal } from '@app/ui/popups/own-modal';
import { payDayOf } from '../invoice-rules';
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
  template: `
    @let job = data().job;
    <ion-content>
      <button type="button" class="icon-button filled back" aria-label="Back" (click)="close()">
        <i class="fa fa-arrow-left" aria-hidden="true"></i>
      </button>
      <div class="details">
        <header>
          <img [src]="profilePicture()" alt="" width="72" height="72" />
          @if (job.entity) {
            <h2>{{ job.entity.name }}</h2>
          }
          <p class="skill">{{ 'SKILLS.' + job.skill | translate }}</p>
          @if (job.subSkills?.length) {
            <p class="secondary">Subskill Required: {{ job.subSkills?.join(', ') }}</p>
          }
          @if (invoice()?.serialNo; as serialNo) {
            <p class="secondary">Invoice No. {{ serialNo }}</p>
          }
        </header>
        <app-invoiced-shift [job]="job" [user]="data().user" />
        @if (invoice(); as invoice) {
          <app-invoice-breakdown [invoice]="invoice" />
          @if (payDay(); as day) {
            <p class="secondary">Scheduled date: {{ day }}</p>
          }
        }
      </div>
    </ion-content>
    @if (invoice(); as invoice) {
      <div class="bottom-bar">
        <app-invoice-settlement
          [invoice]="invoice"
          (payInvoice)="payStafferInvoice(invoice)"
          (markAsPaid)="close({ markAsPaid: true })"
        />
        <ion-button fill="outline" (click)="close({ download: true })">
          <i class="fa fa-download" slot="start" aria-hidden="true"></i>
          Download
        </ion-button>
      </div>
    }
  `,
  styles: `
    .back {
      position: absolute;
      inset: 12px auto auto 12px;
    }
    .details {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
      padding: 24px 20px;
    }
    header {
      display: grid;
      justify-items: center;
      gap: 2px;
      text-align: center;
    }
    img {
      margin-bottom: 8px;
      border-radius: 18px;
      object-fit: cover;
    }
    .skill {
      font-weight: 600;
    }
    .bottom-bar {
      flex-wrap: wrap;
      gap: 8px 12px;
    }
    .bottom-bar > app-invoice-settlement {
      flex: 20 1 auto;
    }
    .bottom-bar > ion-button {
      flex: 1 1 auto;
      min-height: 44px;
    }
  `,
})
export class FullDetailComponent {
  readonly data = input.required<FullDetailData>();
  /** The opener's. */
  readonly reload = input.required<Reload>();

  private readonly calls = inject(CompanyDashboardService);
  private readonly invoices = inject(InvoicesService);
  /**
   * The back button closes without a result; the bar closes with a single wish, such as {
   * download: true }.
   */
  protected readonly close = ownModal<FullDetailResult>();

  /**
   * Starts as the opener's invoice and can be set, so that the one fetched after a payment shows
   * without closing the modal. When the opener passes new data, its invoice takes over again.
   */
  protected readonly invoice = linkedSignal(() => this.data().currentInvoice);
  /**
   * Follows the signal above, so a newly fetched invoice changes the day too. An empty text makes
   * the template leave out the line with the date.
   */
  protected readonly payDay = computed(() => {
    const invoice = this.invoice();
    return invoice ? payDayOf(invoice) : '';
  });
  protected readonly profilePicture = computed(() => {
    // Reads the opener's invoice and not the refreshed one, so the picture isn't worked out again
    // after a payment.
    const { job, currentInvoice } = this.data();
    // Without an entity no logo is looked for, and getProfilePic below is handed undefined.
    const logo = job.entity ? evaluateProfilePictureUrl(job, currentInvoice) : undefined;
    return typeof logo === 'string' ? logo : getProfilePic(logo, 'w_300');
  });

  protected payStafferInvoice(invoice: StafferInvoice): void {
    // The old invoice stays on show until the answer is in, and also when the call fails, as set
    // is then never reached.
    const fetchAgain = async () => this.invoice.set(await this.calls.getInvoice<StafferInvoice>(invoice._id));
    // The first pair of brackets after reload reads the input and the second calls the function in
    // it. The fetch and the reload start together, and the promise handed back waits for both; it
    // rejects as soon as one of them fails. Nothing is refreshed unless payStafferInvoice calls
    // this function.
    void this.invoices.payStafferInvoice(invoice, () => Promise.all([fetchAgain(), this.reload()()]));
  }
}
