/*
 * Offers a row for each country, with its flag and dialling code, and closes the modal with the
 * country of the tapped row. The phone field opens it and takes its flag from that result.
 */
import { Component } from '@angular/core';
import { ownModal } from '@app/ui/popups/own-modal';

export type PhoneCountry = 'ca' | 'usa';

/** Closes with `{ country }`. */
@Component({
  selector: 'app-country-phone-numbers',
  template: `
    <ul class="rows">
      @for (row of rows; track row.country) {
        <li>
          <button type="button" class="row" (click)="selected(row.country)">
            <img [src]="'assets/images/' + row.country + '-flag.png'" alt="" width="39" height="27" />
            {{ row.label }}
          </button>
        </li>
      }
    </ul>
  `,
})
export class CountryPhoneNumbersComponent {
  private readonly dismiss = ownModal();
  /**
   * `country` is also the start of the image's file name: 'ca' loads `ca-flag.png`.
   */
  protected readonly rows: readonly { country: PhoneCountry; label: string }[] = [
    { country: 'ca', label: 'Canda +1' },
    { country: 'usa', label: 'USA +1' },
  ];

  selected(country: PhoneCountry): void {
    void this.dismiss({ country });
  }
}
