/*
 * Draws a checkbox per row, all bound to the single boolean that the base class holds for the
 * form. A click on one box passes its new state to the base class, and the other boxes follow.
 * While no value is set, they show as unchecked.
 */
import { Component, input } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { FormValueControl, valueAccessor } from '@app/ui/forms/form-value-control';

export interface CheckboxRow {
  /** Stands before the box. */
  title?: string;
  /**
   * Belongs to the box: hideCheckbox removes it too, and only the title stays.
   */
  label: string;
}

/** One yes or no: with several rows all boxes show the same. */
@Component({
  selector: 'app-form-checkbox',
  imports: [IonCheckbox],
  providers: [valueAccessor(() => FormCheckboxComponent)],
  template: `
    @for (option of options(); track $index) {
      <div>
        @if (option.title) {
          <span>{{ option.title }}</span>
        }
        @if (!hideCheckbox()) {
          <ion-checkbox
            labelPlacement="end"
            justify="start"
            [checked]="value() ?? false"
            (ionChange)="change($event.detail.checked)"
            >{{ option.label }}</ion-checkbox
          >
        }
      </div>
    }
  `,
  styles: `
    div {
      display: flex;
      align-items: center;
      gap: 12px;
      font-size: 14px;
      font-style: italic;
    }
    ion-checkbox {
      padding: 10px 0;
    }
  `,
})
export class FormCheckboxComponent extends FormValueControl<boolean> {
  /**
   * Without rows nothing is drawn, whatever the value is.
   */
  readonly options = input<readonly CheckboxRow[]>([]);
  readonly hideCheckbox = input(false);
}
