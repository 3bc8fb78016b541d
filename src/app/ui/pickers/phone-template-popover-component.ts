import { Component } from '@angular/core';

/** How a phone number is to be written. */
@Component({
  selector: 'app-phone-template-popover',
  template: `
    <p>Ten digits, for example:</p>
    <p class="figures"><b>4161234567</b></p>
  `,
  styles: `
    :host {
      display: block;
      padding: 16px;
    }
  `,
})
export class PhoneTemplatePopoverComponent {}
