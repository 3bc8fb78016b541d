/*
 * Draws a row of translated buttons from a list of choices and emits the action of the one that is
 * pressed.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { Choice, NotificationAction } from '../notification-choices';

/**
 * The label is a button's identity in the loop, so labels should differ within one list. A choice
 * without a look is the main button and grows three times as fast as an outlined one: of 80 spare
 * pixels in their row, it takes 60 and the other 20.
 */
@Component({
  selector: 'app-notification-buttons',
  imports: [IonButton, TranslatePipe],
  template: `
    @for (button of buttons(); track button.label) {
      <ion-button
        [class.main]="!button.look"
        [class.refusing]="button.look === 'dark'"
        [color]="button.look === 'dark' ? 'dark' : undefined"
        [fill]="button.look === 'outline' ? 'outline' : 'solid'"
        (click)="pressed.emit(button.action)"
      >
        {{ button.label | translate }}
      </ion-button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
    }
    ion-button {
      --padding-start: 10px;
      --padding-end: 10px;
      flex: 1 1 auto;
    }
    .main {
      flex-grow: 3;
    }
    /* Never the biggest, not even alone in the second row. */
    .refusing {
      flex-grow: 0;
      min-width: 28%;
    }
  `,
})
export class NotificationButtonsComponent {
  readonly buttons = input.required<readonly Choice[]>();
  readonly pressed = output<NotificationAction>();
}
