/*
 * Shows the address of a field on a map and turns a dropped pin back into an address. A drop
 * writes a place with nothing but a point into `value`; the effect notices it and starts `lookUp`,
 * which puts the found place there or goes back to the entry kept in `before`. Other controls may
 * write the same value during the lookup, so its result counts only while its own place is still
 * the current one.
 */
import {
  Component,
  DestroyRef,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  model,
  signal,
  untracked,
} from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import type { MapPlace, MapPoint } from '@app/core/places/maps/map-place';
import { MapService } from '@app/core/places/maps/map-service';
import { type AddressEntry, addressEntry, addressOf, withPlace, withText } from './address-entry';
import { MapViewComponent } from './map-view-component';

/** The map of an address field, bound to the same value. Where its pin is dropped, the address there is chosen. */
@Component({
  selector: 'shared-address-map-v2',
  imports: [MapViewComponent],
  template: `
    @if (centre(); as point) {
      <app-map-view
        [small]="!large()"
        [pinPicture]="large() ? undefined : 'assets/images/map-marker.png'"
        [centre]="point"
        (pinDropped)="handleMarkerPositionChange($event)"
      />
    } @else if (value().text) {
      <p class="unknown">To see your address on the map, choose it from the suggestions.</p>
    }
    <p role="status" class="secondary">{{ refusal() }}</p>
  `,
  styles: `
    :host {
      display: block;
    }
    .unknown {
      padding: 16px;
      border-radius: 16px;
      background: var(--r-sunk);
      color: var(--r-text-2);
    }
  `,
})
export class AddressMapV2Component implements FormValueControl<AddressEntry> {
  readonly value = model(addressEntry());
  /** For a page that is about the map, with the usual pin. */
  readonly large = input(false, { transform: booleanAttribute });

  private readonly maps = inject(MapService);
  private readonly life = inject(DestroyRef);
  /**
   * The last entry that wasn't waiting for a lookup when a pin was dropped.
   */
  private before?: AddressEntry;
  protected readonly refusal = signal('');
  /**
   * `pointOf` builds a new object each time; without the comparison by coordinates, each typed
   * letter would hand the map a new centre.
   */
  protected readonly centre = computed(() => pointOf(this.value()), { equal: isSamePoint });

  constructor() {
    // Watching the value also catches a place without an address that comes in through the
    // binding. `untracked` keeps signals read during the lookup's start from triggering the
    // effect.
    effect(() => {
      const { place } = this.value();
      if (isUnknown(place)) untracked(() => void this.lookUp(place));
    });
  }

  /** Until its address is known, the field is empty: nobody shall send the one before. */
  handleMarkerPositionChange(location: MapPoint): void {
    this.refusal.set('');
    // A second drop during a lookup leaves `before` alone, so a failure goes back to a full entry
    // and not to the emptied one.
    if (!isUnknown(this.value().place)) this.before = this.value();
    this.value.update((entry) => ({ ...entry, text: '', place: { geometry: { location } } }));
  }

  /**
   * Places are compared by identity: each drop makes a new object, so even two drops at one point
   * are two lookups, and only the later may write.
   */
  private async lookUp(place: MapPlace): Promise<void> {
    const point = place.geometry?.location;
    const found = point && (await this.maps.findPlaceAt(point).catch(() => undefined));
    // Typing, choosing or pointing again leaves it behind.
    if (this.life.destroyed || this.value().place !== place) return;
    // `before` is unset when the place came through the binding; `withText` then drops that place,
    // leaving an empty text over the stored address.
    this.value.update((entry) => (found ? withPlace(entry, found) : (this.before ?? withText(entry, ''))));
    // Null means that nothing was found there, undefined that the lookup failed or had no point.
    if (found === null) this.refusal.set('There is no address at that place.');
    if (found === undefined) this.refusal.set('The address there can’t be looked up right now.');
  }
}

const isUnknown = (place: MapPlace | null): place is MapPlace => place !== null && !place.formatted_address;

/**
 * Compares with undefined because 0 is a valid coordinate. During a lookup the dropped point
 * itself is returned, so the pin stays where it was put.
 */
function pointOf(entry: AddressEntry): MapPoint | null {
  const { latitude: lat, longitude: lng } = addressOf(entry);
  return lat === undefined || lng === undefined ? null : { lat, lng };
}

/**
 * Two nulls count as the same point, a null and a real point don't.
 */
const isSamePoint = (one: MapPoint | null, other: MapPoint | null): boolean =>
  one?.lat === other?.lat && one?.lng === other?.lng;
