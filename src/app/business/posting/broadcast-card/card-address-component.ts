/*
 * Lets the user choose the place of the shift and, except for one company type, add a new address.
 * The choice and the unsaved text go straight into the card's record through the injected
 * CardEditor, while the form keeps its own full entry. Saving turns that entry into an address,
 * hands it to the page, selects it on the card and empties the form. The fault shown below the
 * field comes from the editor.
 */
import {
  Component,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  untracked,
} from '@angular/core';
import { FormField, form } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import type { Address, BusinessEntity } from '@app/records/users/user-record';
import { CompanyType } from '@app/records/users/company-type';
import { FormAddNewComponent } from '@app/ui/forms/form-add-new-component';
import { FormCheck } from '@app/ui/page/form-check';
import { addressEntry, addressOf } from '@app/ui/places/address-entry';
import { addressRule } from '@app/ui/places/address-rule';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';
import { withAddress } from '../company-addresses';
import { CardEditor } from './card-editor';

/** Where the shift takes place: one of the business's addresses. */
@Component({
  selector: 'app-card-address',
  imports: [
    FormAddNewComponent,
    FormField,
    IonButton,
    IonRadio,
    IonRadioGroup,
    PlacesAutocompleteComponent,
    TranslatePipe,
  ],
  template: `
    <div>
      <span class="field-label">{{ 'BROADCAST_REQUEST.Select Event Address' | translate }}</span>
      <ion-radio-group
        [name]="'address-' + index()"
        [attr.aria-label]="'BROADCAST_REQUEST.Select Event Address' | translate"
        [compareWith]="isSameStreet"
        [value]="card().selectedCompanyAddress"
        (ionChange)="editor.change({ selectedCompanyAddress: $event.detail.value })"
      >
        @for (address of offered(); track $index) {
          <ion-radio labelPlacement="start" justify="space-between" [value]="address">
            <bdi class="street">{{ address.street }}</bdi>
          </ion-radio>
        }
      </ion-radio-group>
    </div>
    @if (card().addressType === 'new') {
      <div class="new">
        <app-places-autocomplete
          class="style-broadcast"
          placeholder="Enter new address"
          [formField]="newAddress"
          (valueChange)="editor.change({ unsavedAddress: $event.text })"
        />
        <ion-button fill="outline" (click)="saveNewAddress()">
          {{ 'BROADCAST_REQUEST.SAVE' | translate }}
        </ion-button>
      </div>
    }
    @if (editor.errorAt('address'); as fault) {
      <p class="field-error" role="alert">{{ fault }}</p>
    }
    @if (card().addressType !== 'new' && companyType() !== CompanyType.RESTURANT) {
      <app-form-add-new
        icon="fa fa-plus"
        [labelText]="'BROADCAST_REQUEST.Add New Address' | translate"
        (onClickHandler)="addNewAddress()"
      />
    }
  `,
  styleUrl: './card-section.scss',
  styles: `
    :host {
      gap: 4px;
    }
    ion-radio {
      display: flex;
      width: 100%;
      padding: 0;
    }
    ion-radio::part(label) {
      flex: 1;
      min-width: 0;
      margin-inline: 0 12px;
    }
    .street {
      display: flex;
      align-items: baseline;
      gap: 12px;
      padding: 10px 0;
      font-size: 15px;
      line-height: 20px;

      &::after {
        content: '';
        flex: 1;
        min-width: 16px;
        border-bottom: 2px dotted var(--r-line);
      }
    }
    .new {
      display: flex;
      flex-wrap: wrap;
      gap: 12px;
      align-items: flex-start;
    }
    app-places-autocomplete {
      flex: 1 0 180px;
      min-width: 0;
    }
  `,
})
export class CardAddressComponent {
  protected readonly CompanyType = CompanyType;
  /**
   * Part of the radio group's name, which keeps the groups of several cards on one page apart.
   */
  readonly index = input.required<number>();
  readonly addresses = input.required<readonly Address[]>();
  readonly entity = input<BusinessEntity>();
  readonly companyType = input<string>();
  readonly newAddressAdded = output<Address>();

  protected readonly editor = inject(CardEditor);
  protected readonly card = this.editor.card;
  /**
   * A linkedSignal because the form needs a signal it can write to. It starts from the text the
   * record kept. The card is read untracked, as typing changes the card: a tracked read would
   * rebuild the entry after each keystroke and drop everything but its text.
   */
  private readonly entry = linkedSignal(() => ({
    ...addressEntry(),
    text: untracked(this.card).unsavedAddress ?? '',
  }));
  protected readonly newAddress = form(this.entry, (address) => addressRule(address, 'Enter an address'));
  /** The chosen one is always among them: it may have been removed, or never saved, since. */
  protected readonly offered = computed(() => withAddress(this.addresses(), this.card().selectedCompanyAddress));
  /**
   * The radio group compares by street, since the record may hold a different object for the same
   * address. Two missing addresses also count as equal, and so do two without a street.
   */
  protected readonly isSameStreet = (one?: Address, other?: Address): boolean => one?.street === other?.street;
  private readonly check = new FormCheck();
  private readonly injector = inject(Injector);

  protected addNewAddress(): void {
    // The field exists only once this change has been rendered, so the focus has to wait for that.
    // The injector is passed along because a click handler runs outside an injection context.
    this.editor.change({ addressType: 'new' });
    // It takes the place of the link that was pressed.
    afterNextRender(() => this.newAddress().focusBoundControl(), { injector: this.injector });
  }

  /** The page stores it and lists it with the others. */
  protected saveNewAddress(): void {
    // An entry that fails its rule ends here, with neither the page nor the card changed.
    if (!this.check.passes(this.newAddress)) return;
    const own = this.entity()?.address;
    // Gaps are filled from the business's own address: "5 New Road" without a city gets the
    // business's city. The defaults apply to undefined only, so an empty string would stay.
    const { city = own?.city, province = own?.province, ...place } = addressOf(this.newAddress().value());
    const address = { ...place, city, province, default: false };
    this.newAddressAdded.emit(address);
    // The card selects the very object it emitted, and offered() adds it to the list even before
    // the page does. The unsaved text must be emptied as well, because findCardFault refuses a
    // card that still has some.
    this.editor.change({ selectedCompanyAddress: address, unsavedAddress: '' });
    // Starts over with an empty entry and clears the touched state. addressType stays 'new', so
    // the field remains open for another address.
    this.newAddress().reset(addressEntry());
  }
}
