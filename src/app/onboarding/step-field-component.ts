import { Component, computed, input } from '@angular/core';
import { type Field, FormField } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';

/**
 * A text field of the worker's sign-up: it ends in a tick while it is valid and, from the first edit on, says what is
 * wrong. Content with `slot="start"` stands within it.
 */
@Component({
  selector: 'app-step-field',
  imports: [FormField, IonInput],
  template: `
    <ion-input
      fill="outline"
      labelPlacement="stacked"
      [formField]="field()"
      [label]="label()"
      [type]="type()"
      [inputmode]="inputmode()"
      [autocomplete]="autocomplete()"
      [clearOnEdit]="false"
      [errorText]="fault()"
      (ionInput)="field()().markAsTouched()"
    >
      <ng-content />
      <i slot="end" class="fa fa-check" aria-hidden="true" [class.valid]="field()().valid()"></i>
    </ion-input>
  `,
  styles: `
    .fa-check {
      visibility: hidden;
      color: var(--r-success);
    }
    .valid {
      visibility: visible;
    }
  `,
})
export class StepFieldComponent {
  readonly field = input.required<Field<string>>();
  readonly label = input.required<string>();
  readonly type = input<IonInput['type']>('text');
  readonly inputmode = input<IonInput['inputmode']>();
  readonly autocomplete = input<IonInput['autocomplete']>('off');

  protected readonly fault = computed(() => {
    const { touched, errors } = this.field()();
    return touched() ? (errors().find(({ message }) => message)?.message ?? '') : '';
  });
}
