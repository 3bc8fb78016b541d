import { Component, input } from '@angular/core';

/** A name on a line, with its caption below. With the class `signature` it looks written. */
@Component({
  selector: 'app-signature-line',
  template: `<span class="line"><ng-content /></span><span class="caption">{{ caption() }}</span>`,
  styles: `
    :host {
      display: grid;
      grid-template-rows: 1fr auto;
    }
    .line {
      display: flex;
      align-items: flex-end;
      min-height: 44px;
      margin-bottom: 4px;
      border-bottom: 1px solid var(--r-field);
      color: var(--r-ink);
      overflow-wrap: anywhere;
    }
    :host(.signature) .line {
      font-size: 20px;
      font-style: italic;
    }
  `,
})
export class SignatureLineComponent {
  readonly caption = input.required<string>();
}
