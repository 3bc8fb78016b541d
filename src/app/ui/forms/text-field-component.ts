import { booleanAttribute, Component, computed, input } from '@angular/core';
import { type Field, FormField } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * The outlined text field of a signal form. Once the user has left it, it shows the message of its first fault: a text
 * or a translation key. Content with `slot="start"` or `slot="end"` stands within it.
 */
@Component({
  selector: 'app-text-field',
  imports: [FormField, IonInput, TranslatePipe],
  template: `
    <ion-input
      fill="outline"
      [labelPlacement]="isStep() ? 'stacked' : 'floating'"
      [formField]="field()"
      [label]="label()"
      [type]="type()"
      [inputmode]="inputmode()"
      [autocomplete]="autocomplete()"
      [clearOnEdit]="false"
      [errorText]="fault() | translate"
      (ionInput)="edited()"
    >
      <ng-content />
      @if (isStep()) {
        <i slot="end" class="fa fa-check" aria-hidden="true" [class.valid]="field()().valid()"></i>
      }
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
export class TextFieldComponent {
  readonly field = input.required<Field<string>>();
  readonly label = input.required<string>();
  readonly type = input<IonInput['type']>('text');
  readonly inputmode = input<IonInput['inputmode']>();
  readonly autocomplete = input<IonInput['autocomplete']>('off');
  /** In a worker's sign-up: it ends in a tick while it is valid, and says what is wrong from the first edit on. */
  readonly isStep = input(false, { transform: booleanAttribute });

  protected readonly fault = computed(() => {
    const { touched, errors } = this.field()();
    return touched() ? (errors().find(({ message }) => message)?.message ?? '') : '';
  });

  protected edited(): void {
    if (this.isStep()) this.field()().markAsTouched();
  }
}
