import {
  Component,
  DestroyRef,
  type ElementRef,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Latest } from '@app/core/async/latest';
import type { Address } from '@app/records/users/user-record';
import {
  extractAddressFieldsFromGeoAPIResult,
  isPostalCodeValid,
  removePostalCodeFromStreetAddress,
} from '@app/core/places/addresses';
import type { MapPlace, MapPoint } from '@app/core/places/maps/map-place';
import { MapService } from '@app/core/places/maps/map-service';
import { PopupService } from '../popups/popup-service';
import { findCountryFromState } from '@app/core/places/regions';
import { MapViewComponent } from './map-view-component';
import { PlaceSuggestionsComponent } from './place-suggestions-component';

/** Right after sign-up the street may still be the whole place that was chosen there. */
export type UnconfirmedAddress = Partial<Omit<Address, 'street'>> & { street?: string | MapPlace };

export type ConfirmedAddress = string | MapPlace | { street: string; code: string };

let fields = 0;

/** Lets people check their address on a map. Workers see the map alone. */
@Component({
  selector: 'shared-address-map',
  imports: [IonButton, MapViewComponent, PlaceSuggestionsComponent, TranslatePipe],
  template: `
    @if (!isStaffer()) {
      <h1 class="page-title">{{ 'ONBOARING_ADDRESS_CONFIRMATION.title' | translate }}</h1>
      <p class="secondary">{{ 'ONBOARING_ADDRESS_CONFIRMATION.tag-line' | translate }}</p>
      @if (showAddressTextBox()) {
        <div>
          <label class="field-label" [attr.for]="fieldId">Address:</label>
          <textarea
            #field
            class="field"
            rows="2"
            [id]="fieldId"
            [value]="street()"
            (input)="street.set(field.value)"
          ></textarea>
          <app-place-suggestions [field]="field" (placeChosen)="choose($event)" />
        </div>
      } @else {
        <button type="button" class="row" (click)="editAddress()">
          <i class="fa fa-pencil-alt" role="img" aria-label="Edit"></i>
          <span class="grow">{{ street() }}</span>
        </button>
      }
    } @else if (googlePlace()) {
      <app-place-suggestions [field]="googlePlace()" (placeChosen)="choose($event)" />
    }
    <app-map-view [small]="isStaffer()" [centre]="centre()" (pinDropped)="draggedMarker($event)" />
    @if (!isStaffer()) {
      <ion-button expand="block" (click)="nextStepEmployer()">
        {{ 'SHARED_BTN_TEXT.next' | translate }}
        <span class="arrow" slot="end"><i class="fa fa-chevron-right" aria-hidden="true"></i></span>
      </ion-button>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
    }
    .page-title {
      margin-bottom: 0;
    }
    textarea {
      resize: none;
    }
  `,
})
export class AddressMapComponent {
  readonly address = input<UnconfirmedAddress | null>();
  readonly isStaffer = input(false);
  /** A worker's address field on the page around this map. */
  readonly googlePlace = input<HTMLElement & { value?: unknown }>();
  readonly formSubmitted = output<ConfirmedAddress>();
  readonly addressUpdatesSubmitted = output<MapPlace>();

  private readonly maps = inject(MapService);
  private readonly popups = inject(PopupService);
  private readonly field = viewChild<ElementRef<HTMLElement>>('field');
  protected readonly fieldId = `address-map-${++fields}`;
  protected readonly centre = signal<MapPoint | null>(null);
  protected readonly showAddressTextBox = signal(false);
  /** What Next hands on: only a suggestion or a dropped pin changes it, typing doesn't. */
  private readonly selectedPlace = linkedSignal<string | MapPlace>(() => this.address()?.street ?? '');
  /** Pointing or choosing again makes the place asked for before a late one. */
  private readonly pointing = new Latest();
  private readonly checked = linkedSignal(() => readAddress(this.address(), this.isStaffer()));
  protected readonly street = linkedSignal(() => this.checked().street);

  constructor() {
    effect(() => {
      if (this.address()) untracked(() => void this.loadMap());
    });
    // It takes the place of the button that was pressed.
    effect(() => this.field()?.nativeElement.focus());
    inject(DestroyRef).onDestroy(() => this.pointing.end());
  }

  editAddress(): void {
    this.showAddressTextBox.set(true);
  }

  async loadMap(): Promise<void> {
    const text = textOf(this.selectedPlace());
    if (!text) return;
    try {
      const found = await this.maps.findAddress(text);
      if (found?.geometry?.location) this.centre.set(found.geometry.location);
    } catch (error) {
      console.warn('Geocoder failed due to: ', error);
    }
  }

  async draggedMarker(point: MapPoint): Promise<void> {
    const isCurrent = this.pointing.begin();
    try {
      const place = await this.maps.findPlaceAt(point);
      if (!isCurrent()) return;
      if (!place) {
        console.warn('No results found');
        return;
      }
      this.selectedPlace.set(place);
      if (this.isStaffer()) this.updateAddressFields(place);
    } catch (error) {
      console.warn('Geocoder failed due to: ', error);
    }
  }

  updateAddressFields(place: MapPlace): void {
    const { formatted_address: text = '', address_components: components = [] } = place;
    const address = extractAddressFieldsFromGeoAPIResult(text, components);
    this.checked.set(address);
    const field = this.googlePlace();
    if (field) field.value = address.street;
    this.addressUpdatesSubmitted.emit(place);
  }

  nextStepEmployer(): void {
    this.formSubmitted.emit(this.selectedPlace());
  }

  nextStepStaffer(): void {
    const { code = '', country } = this.checked();
    if (!isPostalCodeValid(code, country === 'ca' ? 'ca' : 'us')) {
      void this.popups.showPopup(
        'Error',
        'Please enter your complete address, we couldn’t find the postal code for the address you entered.',
      );
      return;
    }
    const place = this.selectedPlace();
    this.formSubmitted.emit(typeof place === 'string' ? { street: place, code } : { ...place, code });
  }

  protected choose(place: MapPlace): void {
    this.pointing.end();
    this.selectedPlace.set(place);
    if (this.isStaffer()) this.updateAddressFields(place);
    else this.street.set(textOf(place));
    void this.loadMap();
  }
}

function textOf(place: string | MapPlace | undefined): string {
  return typeof place === 'string' ? place : (place?.formatted_address ?? '');
}

function readAddress(
  address: UnconfirmedAddress | null | undefined,
  isStaffer: boolean,
): { street: string; code?: string; country?: string } {
  const { street, code, country, province } = address ?? {};
  if (!isStaffer || typeof street !== 'object') return { street: textOf(street), code, country };
  return {
    street: removePostalCodeFromStreetAddress(textOf(street)),
    code,
    country: findCountryFromState(province) === 'United States' ? 'us' : 'ca',
  };
}
