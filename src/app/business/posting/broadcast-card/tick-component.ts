/*
 * Puts an optional heading above an Ionic checkbox. The parent owns the value: a tap is reported
 * through changed, and the new state is expected back through isTicked.
 */
import { Component, input, output } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';

/** A yes or no; its text stands inside. */
@Component({
  selector: 'app-tick',
  imports: [IonCheckbox],
  template: `
    @if (heading()) {
      <span class="field-label">{{ heading() }}</span>
    }
    <ion-checkbox
      labelPlacement="end"
      justify="start"
      [checked]="isTicked()"
      (ionChange)="changed.emit($event.detail.checked)"
    >
      <ng-content />
    </ion-checkbox>
  `,
  styles: `
    .field-label {
      margin-bottom: 0;
    }
    ion-checkbox {
      padding: 10px 0;
      line-height: 24px;
    }
    ion-checkbox::part(label) {
      margin-inline: 8px 0;
    }
  `,
})
export class TickComponent {
  /**
   * Left empty, no heading is drawn, as for ticks that share one label.
   */
  readonly heading = input('');
  readonly isTicked = input.required<boolean>();
  readonly changed = output<boolean>();
}
