/*
 * Puts the buttons for paying, disputing and downloading under the invoice body. The rules decide
 * from the invoice and the card on file which of the first two appear. Paying and downloading are
 * handed to the parent as events, while a dispute is opened from here by navigation.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { thisMinute } from '@app/core/time/this-minute';
import type { EmployerInvoice } from '@app/records/money/employer-invoice';
import { InvoiceBodyComponent } from '../invoice-body-component';
import { isDisputable, payButtonOf } from '../invoice-rules';

@Component({
  selector: 'shared-client-invoice-card',
  imports: [InvoiceBodyComponent, IonButton, TranslatePipe],
  template: `
    <app-invoice-body [invoice]="invoice()">
      @if (payButton(); as label) {
        <ion-button (click)="payInvoice.emit()">
          {{ 'INVOICES.' + label | translate }}<span class="visually-hidden"> {{ invoice().serialNo }}</span>
        </ion-button>
      }
      @if (isDisputable()) {
        <ion-button fill="outline" (click)="fileDispute()">{{ 'INVOICES.File Dispute' | translate }}</ion-button>
      }
      <ion-button fill="outline" (click)="downloadInvoice.emit()">
        <i class="fa fa-download" slot="start" aria-hidden="true"></i>
        {{ 'INVOICES.DOWNLOAD INVOICE' | translate }}
      </ion-button>
    </app-invoice-body>
  `,
  styleUrl: '../invoice-foot.scss',
})
export class ClientInvoiceCardComponent {
  readonly invoice = input.required<EmployerInvoice>();
  readonly hasCreditCard = input.required<boolean>();
  readonly payInvoice = output<void>();
  readonly downloadInvoice = output<void>();

  private readonly navigation = inject(NavController);

  /**
   * Null leaves the button out. Otherwise the result is also the end of a translation key, so a
   * new label needs an entry under INVOICES.
   */
  protected readonly payButton = computed(() => payButtonOf(this.invoice(), this.hasCreditCard()));
  /**
   * The window is shorter with a card: if the first line's shift ended 72 hours ago, the button is
   * gone with one (48 hours) but shown without (120).
   */
  protected readonly isDisputable = computed(() => isDisputable(this.invoice(), this.hasCreditCard(), thisMinute()));

  protected fileDispute(): void {
    void this.navigation.navigateForward(['/company-dashboard/invoice-file-dispute', this.invoice()._id]);
  }
}
