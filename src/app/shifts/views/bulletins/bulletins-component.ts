/*
 * Renders the bulletins it is given as a list of buttons and opens the tapped one in the viewer.
 * The list and the business's id come in as inputs; nothing is loaded here. The list stays open
 * beneath the viewer, because opening a bulletin does not dismiss it.
 */
import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { Bulletin } from '@app/records/users/user-record';
import { ownModal } from '@app/ui/popups/own-modal';
import { BulletinViewerService } from './bulletin-viewer-service';

/** The documents and videos that a business has for those who work its shifts, to read only. */
@Component({
  selector: 'app-bulletins',
  imports: [IonButton, TranslatePipe],
  template: `
    <img src="assets/images/shift-bulletins.png" alt="" />
    <h2>{{ 'BULLETINS.Shift Bulletins' | translate }}</h2>
    <ul class="text rows">
      @for (bulletin of bulletins(); track bulletin._id) {
        <li>
          <button type="button" class="row" (click)="openBulletin(bulletin)">
            <span class="grow">{{ bulletin.name }}</span>
            <i class="fa fa-chevron-right" aria-hidden="true"></i>
          </button>
        </li>
      }
    </ul>
    <div class="buttons">
      <ion-button (click)="dimissModal()">{{ 'BULLETINS.Got it' | translate }}</ion-button>
    </div>
  `,
  styleUrl: '../../../ui/popups/success-popup-component.scss',
  styles: `
    .rows {
      padding: 0;
      color: var(--r-ink);
    }
    .grow {
      overflow-wrap: anywhere;
    }
  `,
})
export class BulletinsComponent {
  readonly bulletins = input<readonly Bulletin[]>([]);
  /**
   * Not used for the list itself; it is passed on so that the viewer knows which business the
   * bulletin belongs to.
   */
  readonly entityId = input('');

  protected readonly dimissModal = ownModal();
  private readonly viewer = inject(BulletinViewerService);

  protected openBulletin(bulletin: Bulletin): void {
    // Passing no isAcknowledgmentRequired leaves the viewer at its default of false, so no
    // checkbox appears. The promise, which lasts until the viewer closes, is not awaited.
    void this.viewer.show(bulletin, { entityId: this.entityId() });
  }
}
