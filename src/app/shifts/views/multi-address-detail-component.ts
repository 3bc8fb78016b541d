/*
 * Draws one numbered card for each place it is given, with the tasks as chips beneath the address.
 * The list arrives ready-made through an input, so nothing is loaded or computed here. Both the
 * head's close button and the button at the bottom dismiss the modal.
 */
import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalHeadComponent } from '@app/ui/popups/modal-head-component';
import { ownModal } from '@app/ui/popups/own-modal';

/**
 * Cards are numbered by position from 1, so the order of the list is what the worker sees. The
 * same address may occur twice, since places are tracked by index.
 */
export interface AddressWithTasks {
  /**
   * Shown as it stands, after its number: the first place reads '1. ' and then this text.
   */
  readonly address: string;
  /** Their names. */
  readonly tasks: readonly string[];
}

/** A modal with the places of a shift and what there is to do at each. */
@Component({
  selector: 'app-multi-address-detail',
  imports: [IonButton, ModalHeadComponent, TranslatePipe],
  template: `
    <app-modal-head class="inset" (closed)="dismiss()"
      ><h2>{{ 'HOME_TALENT.Shift with multiple addresses' | translate }}</h2></app-modal-head
    >
    @for (place of addressAndTasksList(); track $index) {
      <div class="card">
        <p>{{ $index + 1 }}. {{ place.address }}</p>
        @if (place.tasks.length) {
          <h4>{{ 'HOME_TALENT.Tasks' | translate }}</h4>
          <div class="chips">
            @for (task of place.tasks; track $index) {
              <span class="chip">{{ task }}</span>
            }
          </div>
        }
      </div>
    }
    <ion-button (click)="dismiss()">{{ 'HOME_TALENT.Close' | translate }}</ion-button>
  `,
  styles: `
    h4 {
      margin: 8px 0 6px;
    }
    .chip {
      text-transform: capitalize;
    }
    .card {
      margin: 0;
    }
  `,
  host: { class: 'dialog' },
})
export class MultiAddressDetailComponent {
  /**
   * Empty until the opener sets it, which leaves the heading and the close button alone.
   */
  readonly addressAndTasksList = input<readonly AddressWithTasks[]>([]);

  readonly dismiss = ownModal();
}
