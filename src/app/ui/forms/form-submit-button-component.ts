/*
 * Draws a submit button with a label and, unless `showIcon` is false, an arrow. Each click is also
 * emitted through `onClickHandle`, besides the button's own submit.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

@Component({
  selector: 'app-form-submit-button',
  imports: [IonButton],
  template: `
    <ion-button type="submit" (click)="onClickHandle.emit()">
      {{ labelText() }}
      @if (showIcon()) {
        <span class="arrow" slot="end"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
      }
    </ion-button>
  `,
})
export class FormSubmitButtonComponent {
  readonly labelText = input<string>();
  readonly showIcon = input(true);
  readonly onClickHandle = output();
}
