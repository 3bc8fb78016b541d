/*
 * Shows an icon and a label as a button that looks like a link, and tells its host of each press.
 */
import { Component, input, output } from '@angular/core';

@Component({
  selector: 'app-form-add-new',
  template: `
    <button type="button" class="link" (click)="onClickHandler.emit()">
      <i aria-hidden="true" [class]="icon()"></i> {{ labelText() }}
    </button>
  `,
})
export class FormAddNewComponent {
  readonly labelText = input('');
  /** Style classes of the icon. */
  readonly icon = input('');
  readonly onClickHandler = output<void>();
}
