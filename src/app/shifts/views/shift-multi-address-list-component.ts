/*
 * Renders address strings as numbered lines under a translated label with a map marker, counting
 * from 1 in the order of the input array.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The places of a shift at several patients' homes, in the order of the visits. */
@Component({
  selector: 'app-shift-multi-address-list',
  imports: [TranslatePipe],
  template: `
    @if (shiftAddressList()?.length) {
      <i class="fa fa-map-marker-alt" aria-hidden="true"></i>
      <div>
        <b>{{ 'HOME_TALENT.Multiple addresses' | translate }}: </b>
        @for (address of shiftAddressList(); track $index) {
          <p>{{ $index + 1 }}.&nbsp;{{ address }}</p>
        }
      </div>
    }
  `,
  styles: `
    /* Like the other facts of a shift, among which it stands. */
    :host {
      display: flex;
      align-items: baseline;
      gap: 12px;
    }
    .fa {
      flex: none;
      width: 18px;
      color: var(--r-text-3);
      font-size: 14px;
      text-align: center;
    }
  `,
})
export class ShiftMultiAddressListComponent {
  /**
   * Undefined, null and an empty array all render nothing, label included, because the template
   * tests the length first. Rows are tracked by index, so the same address may appear twice.
   */
  readonly shiftAddressList = input<readonly string[] | null>();
}
