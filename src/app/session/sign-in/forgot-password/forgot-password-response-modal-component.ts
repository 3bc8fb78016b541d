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
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
      padding: 32px 24px 24px;
      text-align: center;
      text-wrap: balance;
    }
    img {
      justify-self: center;
    }
  `,
})
export class ForgotPasswordResponseModalComponent {
  private readonly modals = inject(ModalController);

  readonly heading = input('');
  readonly msg = input('');

  protected close(): void {
    void this.modals.dismiss(false);
  }
}
