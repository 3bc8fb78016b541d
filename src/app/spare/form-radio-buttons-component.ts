/*
 * Offers options as an Ionic radio group and reports the picked value through onChange. The choice
 * lives in a linked signal, and a pick goes through choose(), which stores the value before it
 * emits it.
 */
import { Component, input, linkedSignal, output } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';

export interface RadioOption<T = unknown> {
  label: string;
  value: T;
}

/** The first option is chosen from the start. */
@Component({
  selector: 'app-form-radio-buttons',
  imports: [IonRadio, IonRadioGroup],
  template: `
    <span class="field-label" aria-hidden="true">{{ labelText() }}</span>
    <ion-radio-group [attr.aria-label]="labelText()" [value]="value()" (ionChange)="choose($event.detail.value)">
      @for (option of options(); track $index) {
        <ion-radio [value]="option.value" labelPlacement="end" justify="start">{{ option.label }}</ion-radio>
      }
    </ion-radio-group>
  `,
  styles: `
    ion-radio {
      display: flex;
      padding: 10px 0;
    }
  `,
})
export class FormRadioButtonsComponent<T = unknown> {
  readonly labelText = input<string>();
  readonly options = input.required<readonly RadioOption<T>[]>();
  readonly onChange = output<T>();

  /** Later options don't move the choice. */
  protected readonly value = linkedSignal<readonly RadioOption<T>[], T | undefined>({
    source: this.options,
    // There is no previous only on the first run, where an empty list gives undefined. Later runs
    // keep the old value: with A chosen, a new list of B and C still leaves A.
    computation: (options, previous) => (previous ? previous.value : options[0]?.value),
  });

  /**
   * The one place that emits, so computing the starting value tells the parent nothing.
   */
  protected choose(value: T): void {
    this.value.set(value);
    this.onChange.emit(value);
  }
}
