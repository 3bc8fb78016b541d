import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The places of a shift at several patients' homes, in the order of the visits. */
@Component({
  selector: 'app-shift-multi-address-list',
  imports: [TranslatePipe],
  template: `
    @if (shiftAddressList()?.length) {
      <p>
        <i class="fa fa-map-marker-alt" aria-hidden="true"></i>
        <b>{{ 'HOME_TALENT.Multiple addresses' | translate }}: </b>
      </p>
      @for (address of shiftAddressList(); track $index) {
        <p>{{ $index + 1 }}.&nbsp;{{ address }}</p>
      }
    }
  `,
  styles: `
    .fa {
      margin-inline-end: 6px;
      color: var(--r-text-3);
    }
  `,
})
export class ShiftMultiAddressListComponent {
  readonly shiftAddressList = input<readonly string[] | null>();
}
