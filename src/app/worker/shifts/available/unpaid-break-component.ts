import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** How much of a shift is an unpaid break. */
@Component({
  selector: 'app-unpaid-break',
  imports: [TranslatePipe],
  template: `
    @if (length() === 'No') {
      {{ 'HOME_TALENT.No unpaid break' | translate }}
    } @else {
      <bdi>{{ length() }}</bdi> {{ 'HOME_TALENT.unpaid break' | translate }}
    }
  `,
})
export class UnpaidBreakComponent {
  /** "30 minutes", or "No". */
  readonly length = input.required<string>();
}
