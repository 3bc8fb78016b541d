/*
 * Wraps an Ionic text input around one string field of a signal form, with a translated label that
 * ends in a star unless the field is optional. The form's schema holds the rules; this component
 * shows their first fault.
 */
import { Component, computed, input } from '@angular/core';
import { type Field, FormField } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';

/** A text field of the sign-up form. Content with `slot="start"` or `slot="end"` stands within it. */
@Component({
  selector: 'app-company-field',
  imports: [FormField, IonInput, TranslatePipe],
  template: `
    <ion-input
      fill="outline"
      labelPlacement="floating"
      [formField]="field()"
      [label]="('ONBOARDING_COMPANY_INFORMATION.' + key() | translate) + (isOptional() ? '' : '*')"
      [type]="type()"
      [inputmode]="inputmode()"
      [autocomplete]="autocomplete()"
      [clearOnEdit]="false"
      [errorText]="fault() | translate"
    >
      <ng-content />
    </ion-input>
  `,
})
export class CompanyFieldComponent {
  readonly field = input.required<Field<string>>();
  readonly key = input.required<string>();
  /**
   * Changes the label's star and nothing else: whether an answer is needed is up to the form's
   * schema.
   */
  readonly isOptional = input(false);
  readonly type = input<IonInput['type']>('text');
  readonly inputmode = input<IonInput['inputmode']>();
  readonly autocomplete = input<IonInput['autocomplete']>('off');

  /**
   * Stays empty until the field has been touched, so a fresh form shows no faults. An error
   * without a message gets the fallback text.
   */
  protected readonly fault = computed(() => {
    const { touched, errors } = this.field()();
    return touched() && errors().length ? (errors()[0].message ?? 'This field is required') : '';
  });
}
