/*
 * Asks for the period of a wallet export and hands the choice back by closing the modal with it.
 * The radio buttons write to one signal, which the Export button reads.
 */
import { Component, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalCloseComponent } from '@app/ui/popups/modal-close-component';
import { ownModal } from '@app/ui/popups/own-modal';

/**
 * Each value is the number of days as text, used both in the label and as the result of the modal.
 */
const WalletExportOption = { LAST_THIRTY_DAYS: '30', LAST_SIXTY_DAYS: '60', LAST_NINETY_DAYS: '90' } as const;

/** Closes with the number of days to export. */
@Component({
  selector: 'app-export-transaction',
  imports: [IonButton, ModalCloseComponent],
  template: `
    <div class="dialog">
      <app-modal-close (closed)="dismiss()" />
      <header>
        <i class="fa fa-file-export" aria-hidden="true"></i>
        <h2>Export Transactions</h2>
      </header>
      <div role="radiogroup" aria-label="Period">
        @for (days of periods; track days) {
          <label class="field choice">
            <input
              type="radio"
              name="period"
              [checked]="days === selectedExportOption()"
              (change)="selectedExportOption.set(days)"
            />
            Last {{ days }} days
          </label>
        }
      </div>
      <ion-button (click)="dismiss(selectedExportOption())">Export</ion-button>
    </div>
  `,
  styleUrl: './wallet-modal.scss',
  styles: `
    [role='radiogroup'] {
      display: grid;
      gap: 8px;
    }
  `,
})
export class ExportTransactionComponent {
  /**
   * The cross calls this without a value and Export calls it with the chosen days, which is how
   * the opener can tell them apart.
   */
  protected readonly dismiss = ownModal();
  protected readonly periods = Object.values(WalletExportOption);
  /**
   * Starts at "30", so Export has a period to return even if no radio button was touched.
   */
  protected readonly selectedExportOption = signal<string>(WalletExportOption.LAST_THIRTY_DAYS);
}
