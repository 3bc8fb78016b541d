import { Component, DestroyRef, effect, inject, input, output, signal, untracked } from '@angular/core';
import { Latest } from '@app/core/async/latest';
import type { Address } from '@app/records/users/user-record';
import type { MapPlace, MapPoint } from '@app/core/places/maps/map-place';
import { MapService } from '@app/core/places/maps/map-service';
import { MapViewComponent } from './map-view-component';

/** Shown for an address that the map service doesn't know. */
const NOWHERE: MapPoint = { lat: 0, lng: 0 };

/** A map of one address; where its pin is dropped, the address there is handed over. */
@Component({
  selector: 'shared-address-map-v2',
  imports: [MapViewComponent],
  template: `
    <app-map-view
      small
      pinPicture="assets/images/map-marker.png"
      [centre]="centre()"
      (pinDropped)="handleMarkerPositionChange($event)"
    />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class AddressMapV2Component {
  /** Decides where the map is; the address counts only while there is no place, and for the first drawing. */
  readonly googlePlace = input<MapPlace | null>();
  readonly address = input<{ readonly street?: Address['street'] | MapPlace | null } | null>();
  readonly onLocationChanged = output<MapPlace>();

  private readonly maps = inject(MapService);
  private readonly pointing = new Latest();
  protected readonly centre = signal<MapPoint | null>(null);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.pointing.end());
    effect(() => {
      const place = this.googlePlace();
      if (place) this.centre.set({ ...(place.geometry?.location ?? NOWHERE) });
    });
    effect(() => {
      const street = this.address()?.street;
      if (street && !untracked(() => this.centre())) void this.loadMap(street);
    });
  }

  async handleMarkerPositionChange(point: MapPoint): Promise<void> {
    const isCurrent = this.pointing.begin();
    try {
      const place = await this.maps.findPlaceAt(point);
      if (!isCurrent()) return;
      if (place) this.onLocationChanged.emit({ ...place, name: place.name ?? '' });
      else console.warn('No results found');
    } catch (error) {
      console.warn('Geocoder failed due to: ', error);
    }
  }

  private async loadMap(street: string | MapPlace): Promise<void> {
    const found = typeof street === 'string' ? await this.fetchGeoCoordsFromAddress(street) : street.geometry?.location;
    if (!this.centre()) this.centre.set(found ?? NOWHERE);
  }

  private async fetchGeoCoordsFromAddress(street: string): Promise<MapPoint> {
    try {
      return (await this.maps.findAddress(street))?.geometry?.location ?? NOWHERE;
    } catch (error) {
      console.warn('Geocoder failed due to: ', error);
      return NOWHERE;
    }
  }
}
