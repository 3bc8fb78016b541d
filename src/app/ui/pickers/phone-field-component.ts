/*
 * Wraps a text field and, on each input event, replaces what was entered by its plain form, both
 * in the form's value and in the element. A button before the text shows a flag and opens the list
 * of countries; the choice made there changes the flag and leaves the number as it is.
 */
import { Component, booleanAttribute, inject, input, linkedSignal } from '@angular/core';
import type { Field } from '@angular/forms/signals';
import { RunOnce } from '@app/core/async/run-once';
import { plainPhoneNumber } from '@app/core/text/format-phone-number';
import { TextFieldComponent } from '../forms/text-field-component';
import { PopupService } from '../popups/popup-service';
import { CountryPhoneNumbersComponent, type PhoneCountry } from './country-phone-numbers-component';

/** Takes a phone number however it is typed or pasted; its value is the ten digits. */
@Component({
  selector: 'app-phone-field',
  imports: [TextFieldComponent],
  template: `
    <app-text-field
      type="tel"
      inputmode="tel"
      [isStep]="isStep()"
      [label]="label()"
      [autocomplete]="autocomplete()"
      [errorText]="errorText()"
      [field]="field()"
      (input)="tidy($event)"
    >
      @if (flag(); as country) {
        <button
          slot="start"
          type="button"
          [attr.aria-label]="'Country: ' + (country === 'ca' ? 'Canada' : 'USA')"
          (click)="selectCountry()"
        >
          <img [src]="'assets/images/' + country + '-flag.png'" alt="" width="26" height="18" />
          <i class="fa fa-chevron-down" aria-hidden="true"></i>
        </button>
      }
      <ng-content select="[slot=end]" ngProjectAs="[slot=end]" />
    </app-text-field>
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      display: flex;
      align-items: center;
      gap: 6px;
      min-height: 44px;
      padding: 0;
      background: none;
      color: var(--r-text-3);
      font-size: 11px;
    }
  `,
})
export class PhoneFieldComponent {
  readonly field = input.required<Field<string>>();
  readonly label = input.required<string>();
  readonly autocomplete = input('off');
  readonly errorText = input('');
  readonly isStep = input(false, { transform: booleanAttribute });
  /** Null for none. */
  readonly country = input<PhoneCountry | null>('ca');

  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  /**
   * Holds the user's pick until the `country` input changes, which replaces it; null hides the
   * button.
   */
  protected readonly flag = linkedSignal(this.country);

  protected tidy({ target }: Event): void {
    const input = target as HTMLInputElement;
    const plain = plainPhoneNumber(input.value);
    // Text that is already plain is left alone, and the caret with it.
    if (plain === input.value) return;
    // Keeps the caret's distance from the end, so it must be worked out before the element's text
    // is replaced. If "416-555" becomes "416555" with the caret at 5, 6 - 7 + 5 gives 4, still
    // right after the first 5. Zero is the floor when more is cut than stood before the caret.
    const caret = Math.max(0, plain.length - input.value.length + (input.selectionEnd ?? 0));
    this.field()().value.set(plain);
    // Writing the text moves the caret to the end, so the caret is set last.
    input.value = plain;
    input.setSelectionRange(caret, caret);
  }

  /** Only the flag changes: both countries' numbers begin with +1. */
  protected async selectCountry(): Promise<void> {
    const picker = { label: 'Country', component: CountryPhoneNumbersComponent, backdropDismiss: true };
    const close = await this.runOnce.run('phone-country', () => this.popups.open<{ country: PhoneCountry }>(picker));
    // A close without data, or no close at all, keeps the present flag.
    if (close?.data) this.flag.set(close.data.country);
  }
}
