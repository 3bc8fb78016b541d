import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ModalController } from '@ionic/angular/modal-controller';

@Component({
  selector: 'app-forgot-password-response-modal',
  imports: [IonButton],
  template: `
    <img src="assets/images/luggage.png" alt="" width="100" height="100" />
    <p>{{ msg() }}</p>
    <ion-button expand="block" (click)="close()">Got it</ion-button>
  `,
  host: { class: 'dialog centred' },
})
export class ForgotPasswordResponseModalComponent {
  private readonly modals = inject(ModalController);

  readonly heading = input('');
  readonly msg = input('');

  protected close(): void {
    void this.modals.dismiss(false);
  }
}
