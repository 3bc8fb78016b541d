/*
 * Lets the user confirm or correct an address and hands its street to the parent. The text box and
 * the map are bound to one `field`, so a pin dropped on the map changes the text and a picked
 * suggestion moves the map. The address first shows as a button, which gives way to the text box
 * on a press or when the user goes on with an invalid address.
 */
import { Component, Injector, afterNextRender, inject, input, output, signal } from '@angular/core';
import { FormField, form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { MapPlace } from '@app/core/places/maps/map-place';
import type { Address } from '@app/records/users/user-record';
import { keptDraft } from '../page/draft';
import { FormCheck } from '../page/form-check';
import { type SentAddress, addressEntry, addressToSend, readPlace } from './address-entry';
import { AddressMapV2Component } from './address-map-v2-component';
import { addressRule } from './address-rule';
import { PlacesAutocompleteComponent } from './places-autocomplete-component';

/** Right after sign-up the street may still be the whole place that was chosen there. */
export type UnconfirmedAddress = Partial<Omit<Address, 'street'>> & { street?: string | MapPlace };

/** Lets a business check its address on a map. */
@Component({
  selector: 'shared-address-map',
  imports: [AddressMapV2Component, FormField, IonButton, PlacesAutocompleteComponent, TranslatePipe],
  template: `
    <h1 class="page-title">{{ 'ONBOARING_ADDRESS_CONFIRMATION.title' | translate }}</h1>
    <p class="secondary">{{ 'ONBOARING_ADDRESS_CONFIRMATION.tag-line' | translate }}</p>
    @if (showAddressTextBox()) {
      <app-places-autocomplete placeholder="Address:" [formField]="field" />
    } @else {
      <button type="button" class="row" (click)="editAddress()">
        <i class="fa fa-pencil-alt" role="img" aria-label="Edit"></i>
        <span class="grow">{{ field().value().text }}</span>
      </button>
    }
    <shared-address-map-v2 large [formField]="field" />
    <ion-button expand="block" (click)="nextStepEmployer()">
      {{ 'SHARED_BTN_TEXT.next' | translate }}
      <span class="arrow" slot="end"><i class="fa fa-chevron-right" aria-hidden="true"></i></span>
    </ion-button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
    }
    .page-title {
      margin-bottom: 0;
    }
  `,
})
export class AddressMapComponent {
  readonly address = input<UnconfirmedAddress | null>();
  /**
   * A text for a stored address, the whole place for one that was picked or pointed at.
   */
  readonly formSubmitted = output<SentAddress['street']>();

  private readonly injector = inject(Injector);
  private readonly check = new FormCheck();
  protected readonly showAddressTextBox = signal(false);
  /**
   * The input is read inside a callback because Angular sets it after construction; read directly
   * here it would still be undefined.
   */
  protected readonly field = form(
    keptDraft('address-confirmation', () => addressEntry(readAddress(this.address()))),
    (address) => addressRule(address),
  );

  /**
   * The text box exists only after the changed signal has been rendered, so the focus has to wait
   * for that. The injector is passed because a click handler runs outside an injection context.
   */
  protected editAddress(): void {
    this.showAddressTextBox.set(true);
    // It takes the place of the button that was pressed.
    afterNextRender(() => this.field().focusBoundControl(), { injector: this.injector });
  }

  protected nextStepEmployer(): void {
    // Without the text box, an invalid address would show merely as the text of a button, with no
    // input to correct it in.
    if (this.field().invalid()) this.showAddressTextBox.set(true);
    if (this.check.passes(this.field)) this.formSubmitted.emit(addressToSend(this.field().value()).street);
  }
}

/**
 * The order of the spreads matters: what the place has replaces the same field in `rest`, and a
 * field it lacks keeps its old value. A missing address becomes an empty street.
 */
function readAddress(address: UnconfirmedAddress | null | undefined): Address {
  const { street = '', ...rest } = address ?? {};
  return typeof street === 'string' ? { ...rest, street } : { ...rest, ...readPlace(street) };
}
