/*
 * Draws a warning icon, the projected sentence and a small button in a wrapping row. It does
 * nothing itself: a tap is passed on through `act`, which `LoadFailedComponent`, for one, turns
 * into its `retry`.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

/** One line about something that the reader should do, with the button that does it. */
@Component({
  selector: 'app-notice-card',
  imports: [IonButton],
  template: `
    <i class="fa fa-exclamation-triangle" aria-hidden="true"></i>
    <p><ng-content /></p>
    <ion-button size="small" (click)="act.emit()">{{ button() }}</ion-button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: flex-end;
      gap: 8px;
      padding: 12px;
      font-size: 14px;
      line-height: 20px;
    }
    .fa {
      color: #d97a00;
      margin-inline: 4px;
      font-size: 18px;
    }
    p {
      flex: 1 1 130px;
    }
  `,
  host: { class: 'card' },
})
export class NoticeCardComponent {
  /**
   * Shown as it is given, so the parent translates it.
   */
  readonly button = input.required<string>();
  readonly act = output<void>();
}
