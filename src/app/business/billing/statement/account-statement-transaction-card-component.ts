/*
 * Draws headed values as a grid whose layout depends on how many there are. Exactly four boxes get
 * the larger type and the columns for totals; any other number gets three columns, or six on a
 * wide screen. A box with a link shows its value as a router link.
 */
import { Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import type { TransactionBox } from './statement-rules';

/** A row of the statement: the four totals, or the six boxes of one item. */
@Component({
  selector: 'app-account-statement-transaction-card',
  imports: [RouterLink, TranslatePipe],
  template: `
    <dl class="card" [class.totals]="data().length === 4">
      @for (box of data(); track $index) {
        <div>
          <dt class="caption">{{ 'ACCOUNT_STATEMENT.' + box.heading | translate }}</dt>
          <dd [class.strong]="$index > 1">
            @if (box.link) {
              <a [routerLink]="box.link">{{ box.val }}</a>
            } @else {
              {{ box.val }}
            }
          </dd>
        </div>
      }
    </dl>
  `,
  styles: `
    dl {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: 12px 8px;
    }
    .totals {
      grid-template-columns: 1fr 1fr;
    }
    dd {
      font-size: 14px;
      line-height: 20px;
      font-variant-numeric: tabular-nums;
    }
    .totals dd {
      font-size: 18px;
      line-height: 26px;
    }
    .strong {
      font-weight: 650;
    }
    a {
      display: inline-block;
      margin: -12px;
      padding: 12px;
      text-decoration: underline;
    }
    @media (min-width: 768px) {
      dl {
        grid-template-columns: repeat(6, minmax(0, 1fr));
      }
      .totals {
        grid-template-columns: repeat(4, 1fr);
      }
    }
  `,
})
export class AccountStatementTransactionCardComponent {
  /**
   * The order matters: the first two values are plain and those from the third on are bold.
   * Headings are translated as keys, whereas values are shown as they come and must already carry
   * their currency.
   */
  readonly data = input.required<readonly TransactionBox[]>();
}
