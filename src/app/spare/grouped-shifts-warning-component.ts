/*
 * Puts a yes-or-no question in a modal and closes it with false for No and true for Yes. It
 * changes no shift itself, so the opener has to act on the answer. For a single shift the text
 * points to the mailbox from the settings instead.
 */
import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { settings } from '@app/core/environment';
import { ownModal } from '@app/ui/popups/own-modal';

/** Asks a business before it changes the unit number of a whole group of shifts; closes with its answer. */
@Component({
  selector: 'app-grouped-shifts-warning',
  imports: [IonButton],
  template: `
    <h2 class="page-title">You're changing grouped shifts</h2>
    <p class="warning">
      If you'd like to change the unit number for this shift only, please contact the Ops team at
      <a [href]="'mailto:' + mailbox">{{ mailbox }}</a>
    </p>
    <p>Would you like to update the unit number for all the shifts in this group?</p>
    <div class="actions">
      <ion-button fill="outline" (click)="close(false)">No</ion-button>
      <ion-button (click)="close(true)">Yes</ion-button>
    </div>
  `,
  styles: `
    .warning {
      color: var(--r-danger);
      font-style: italic;
    }
    h2 {
      margin: 0;
    }
  `,
  host: { class: 'dialog' },
})
export class GroupedShiftsWarningComponent {
  /**
   * The type parameter limits the answer to a boolean; the buttons call this directly.
   */
  protected readonly close = ownModal<boolean>();
  protected readonly mailbox = settings.operationsMailbox;
}
