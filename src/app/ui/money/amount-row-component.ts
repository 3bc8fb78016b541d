/*
 * Sets a label and the parent's projected content at the two ends of one baseline; below 280
 * pixels the content may wrap under the label.
 */
import { Component, input } from '@angular/core';

/** One line of a bill: the label at the left, its content at the right. */
@Component({
  selector: 'app-amount-row',
  template: `<span class="label">{{ label() }}</span
    >&ngsp;<b><ng-content /></b>`,
  styles: `
    :host {
      display: flex;
      align-items: baseline;
      justify-content: space-between;
      gap: 16px;
      padding-block: 4px;
      font-size: 15px;
    }
    :host(.total) {
      font-size: 18px;
      font-weight: 700;
    }
    @media (max-width: 279px) {
      :host {
        flex-wrap: wrap;
      }
    }
    .label {
      color: var(--label-color, var(--r-text-2));
    }
    b {
      font-weight: 650;
      font-variant-numeric: tabular-nums;
      text-align: end;
    }
  `,
})
export class AmountRowComponent {
  /**
   * When left out, the empty span still holds the left end, so the content stays right.
   */
  readonly label = input('');
}
