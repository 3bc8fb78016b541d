/*
 * Shows an invoice in its brief form with a download button and a box for selecting it. It keeps
 * no selection of its own: the box follows an input, and a change is emitted for the parent to act
 * on.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { EmployerInvoice } from '@app/records/money/employer-invoice';
import { InvoiceBodyComponent } from '../invoice-body-component';

@Component({
  selector: 'app-client-checkbox-invoice',
  imports: [InvoiceBodyComponent, IonButton, TranslatePipe],
  template: `
    <app-invoice-body [invoice]="invoice()" [isBrief]="true">
      <ion-button fill="outline" (click)="downloadInvoice.emit()">
        <i class="fa fa-download" slot="start" aria-hidden="true"></i>
        {{ 'INVOICES.DOWNLOAD INVOICE' | translate }}
      </ion-button>
      <label class="choice">
        <input
          type="checkbox"
          [attr.aria-label]="'SELECT INVOICE ' + invoice().serialNo"
          [checked]="isChecked()"
          [disabled]="disabled()"
          (change)="selectedInvoice.emit()"
        />
        SELECT INVOICE
      </label>
    </app-invoice-body>
  `,
  styleUrl: '../invoice-foot.scss',
  styles: `
    label {
      padding-inline: 8px;
      font-size: 15px;
      font-weight: 650;
    }
  `,
})
export class ClientCheckboxInvoiceComponent {
  readonly invoice = input.required<EmployerInvoice>();
  /**
   * The parent must answer selectedInvoice by updating this value, or the box on screen and the
   * parent's selection disagree.
   */
  readonly isChecked = input.required<boolean>();
  /**
   * Locks the box alone; the download button stays usable.
   */
  readonly disabled = input(false);
  /** The box was ticked or unticked. */
  readonly selectedInvoice = output<void>();
  readonly downloadInvoice = output<void>();
}
