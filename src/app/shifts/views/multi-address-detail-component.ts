import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';

export interface AddressWithTasks {
  readonly address: string;
  /** Their names. */
  readonly tasks: readonly string[];
}

/** A modal with the places of a shift and what there is to do at each. */
@Component({
  selector: 'app-multi-address-detail',
  imports: [IonButton, TranslatePipe],
  template: `
    <button
      type="button"
      class="icon-button close"
      [attr.aria-label]="'HOME_TALENT.Close' | translate"
      (click)="dismiss()"
    >
      <i class="fa fa-times" aria-hidden="true"></i>
    </button>
    <h2>{{ 'HOME_TALENT.Shift with multiple addresses' | translate }}</h2>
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
    :host {
      display: flex;
      flex-direction: column;
      padding: 20px;
    }
    .close {
      position: absolute;
      inset: 8px 8px auto auto;
    }
    h2 {
      margin: 4px 40px 16px 0;
    }
    h4 {
      margin: 8px 0 6px;
    }
    .chip {
      text-transform: capitalize;
    }
    ion-button {
      margin-top: 8px;
    }
  `,
})
export class MultiAddressDetailComponent {
  readonly addressAndTasksList = input<readonly AddressWithTasks[]>([]);

  private readonly modals = inject(ModalController);

  dismiss(): void {
    void this.modals.dismiss();
  }
}
