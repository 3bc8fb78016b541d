import {
  Component,
  ElementRef,
  afterRenderEffect,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';
import type { Address, BusinessEntity } from '@app/records/users/user-record';
import { CompanyType } from '@app/records/users/company-type';
import type { MapPlace } from '@app/core/places/maps/map-place';
import { getFormatedAddress } from '@app/core/places/picked-place';
import { FormAddNewComponent } from '@app/ui/forms/form-add-new-component';
import { PlacesAutocompleteComponent } from '@app/ui/places/places-autocomplete-component';
import { CardEditor } from './card-editor';

/** Where the shift takes place: one of the business's addresses. */
@Component({
  selector: 'app-card-address',
  imports: [FormAddNewComponent, IonButton, IonRadio, IonRadioGroup, PlacesAutocompleteComponent, TranslatePipe],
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
        @for (address of addresses(); track $index) {
          <ion-radio labelPlacement="start" justify="space-between" [value]="address">
            <span class="street">{{ address.street }}</span>
          </ion-radio>
        }
      </ion-radio-group>
    </div>
    @if (card().addressType === 'new') {
      <div class="new">
        <app-places-autocomplete
          class="style-broadcast"
          placeholder="Enter new address"
          [formatedAddress]="shownText()"
          (input)="newAddress.set(null)"
          (addressChanged)="chooseNewAddress($event)"
        />
        <ion-button fill="outline" [disabled]="!newAddress()" (click)="saveNewAddress()">
          {{ 'BROADCAST_REQUEST.SAVE' | translate }}
        </ion-button>
      </div>
    } @else if (companyType() !== CompanyType.RESTURANT) {
      <app-form-add-new
        icon="fa fa-plus"
        [labelText]="'BROADCAST_REQUEST.Add New Address' | translate"
        (onClickHandler)="editor.change({ addressType: 'new' })"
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
      margin-inline: 0 12px;
      overflow: visible;
      white-space: normal;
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
  readonly index = input.required<number>();
  readonly addresses = input.required<readonly Address[]>();
  readonly entity = input<BusinessEntity>();
  readonly companyType = input<string>();
  readonly newAddressAdded = output<Address>();

  protected readonly editor = inject(CardEditor);
  protected readonly card = this.editor.card;
  /** Only a place of the suggestions; typing on drops it. */
  protected readonly newAddress = signal<Address | null>(null);
  protected readonly shownText = signal('');
  protected readonly isSameStreet = (one?: Address, other?: Address): boolean => one?.street === other?.street;

  private readonly newField = viewChild<PlacesAutocompleteComponent, ElementRef<HTMLElement>>(
    PlacesAutocompleteComponent,
    {
      read: ElementRef,
    },
  );

  constructor() {
    // It takes the place of the link that was pressed.
    afterRenderEffect(() => {
      const field = this.newField()?.nativeElement.querySelector('input');
      untracked(() => field?.focus());
    });
  }

  protected chooseNewAddress(place: MapPlace): void {
    const { street, city, latitude, longitude } = getFormatedAddress(place);
    const own = this.entity()?.address;
    this.newAddress.set({
      street,
      city: city || own?.city,
      province: own?.province,
      latitude,
      longitude,
      default: false,
    });
    this.shownText.set(street);
  }

  /** The page stores it and lists it with the others, to be chosen there. */
  protected saveNewAddress(): void {
    const address = this.newAddress();
    if (!address) return;
    this.newAddressAdded.emit(address);
    this.newAddress.set(null);
    this.shownText.set('');
  }
}
