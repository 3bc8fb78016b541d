/*
 * Shows one message with a button that closes the popup. The texts come in as inputs from whoever
 * opens it.
 */
import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ownModal } from '@app/ui/popups/own-modal';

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
  private readonly dismiss = ownModal();

  readonly heading = input('');
  readonly msg = input('');

  protected close(): void {
    // The result is false whichever message was shown; the password recovery page waits for the
    // closing and ignores the value.
    void this.dismiss(false);
  }
}
