import type { Provider } from '@angular/core';
import { type FormFieldBinding, provideSignalFormsConfig } from '@angular/forms/signals';

const invalid = ({ state }: FormFieldBinding) => state().invalid();
const touched = ({ state }: FormFieldBinding) => state().touched();

/**
 * Lets Ionic's fields show their error once they were left. They look at the `ion-` classes, which they make anew from
 * the `ng-` classes after each key.
 */
export const ionicFieldClasses: Provider = provideSignalFormsConfig({
  classes: { 'ng-invalid': invalid, 'ion-invalid': invalid, 'ng-touched': touched, 'ion-touched': touched },
});
