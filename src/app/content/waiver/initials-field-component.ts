/*
 * Draws a label beside a ruled line that shows the text bound to its one input, in italic
 * capitals.
 */
import { Component, input } from '@angular/core';

/** Where the worker's initials stand once the agreement is signed. */
@Component({
  selector: 'app-initials-field',
  template: `<b>Initials</b> <span class="line">{{ initials() }}</span>`,
  styles: `
    :host {
      display: flex;
      align-items: flex-end;
      gap: 12px;
      margin: 4px 0 12px;
    }
    .line {
      width: 120px;
      min-height: 32px;
      border-bottom: 1px solid var(--r-field);
      font-size: 20px;
      line-height: 31px;
      font-style: italic;
      text-align: center;
      text-transform: uppercase;
    }
  `,
})
export class InitialsFieldComponent {
  /**
   * While this is empty the line still stands, as its minimum height keeps the space.
   */
  readonly initials = input('');
}
