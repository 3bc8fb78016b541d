import { Component, ViewEncapsulation, input } from '@angular/core';

let outlines = 0;

/**
 * Outline, label and error line around a native control, which takes the class `control` and both ids from here. It
 * looks like Ionic's outlined fields and costs a fraction to draw. Content with `slot="start"` or `slot="end"` stands
 * beside the control.
 */
@Component({
  selector: 'app-outline',
  template: `
    <div class="outline" [class.refused]="isInvalid()" [class.off]="disabled()">
      <ng-content />
      @if (label()) {
        <label [for]="controlId" [class.raised]="isRaised()">{{ label() }}</label>
      }
    </div>
    @if (error()) {
      <p class="field-error" role="alert" [id]="errorId">{{ error() }}</p>
    }
  `,
  styleUrl: './outline-component.scss',
  // It styles the control that it is given.
  encapsulation: ViewEncapsulation.None,
})
export class OutlineComponent {
  readonly label = input('');
  /** The label stands on the outline, as it does anyway while a text is typed. */
  readonly isRaised = input(false);
  readonly isInvalid = input(false);
  readonly error = input('');
  readonly disabled = input(false);

  readonly controlId = `outlined-${++outlines}`;
  readonly errorId = `${this.controlId}-error`;
}
