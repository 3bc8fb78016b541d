/*
 * Searches for places, finds the address at a point and draws a map with a draggable pin, using
 * the Google Maps script. These three entry points first go through `library`, which loads the
 * script on first use and then imports the part they need. Suggestions share a session token until
 * one of them is read. Places from a search and from a point leave in the same shape, with the
 * geocoder's field names.
 */
import { Service } from '@angular/core';
import type { PlaceComponent } from '../addresses';
import { settings } from '../../environment';
import { addScript } from '../../outside/outside-script';
import type { DrawnMap, MapOptions, MapPlace, MapPoint, MapProvider, PlaceSuggestion } from './map-place';

interface LatLng {
  toJSON(): MapPoint;
}
interface GeocoderResult {
  formatted_address: string;
  address_components: PlaceComponent[];
  geometry: { location: LatLng };
}
/**
 * The details are optional because a place made from a prediction has them only after
 * `fetchFields`.
 */
interface Place {
  formattedAddress?: string | null;
  addressComponents?: { longText: string | null; shortText: string | null; types: string[] }[] | null;
  location?: LatLng | null;
  fetchFields(request: { fields: string[] }): Promise<unknown>;
}
interface Marker {
  setPosition(point: MapPoint): void;
  getPosition(): LatLng | null;
  addListener(event: string, callback: () => void): void;
}

/** Of the provider's libraries, what is used here. */
interface Libraries {
  core: { Size: new (width: number, height: number) => object };
  geocoding: {
    Geocoder: new () => {
      geocode(request: { location: MapPoint }): Promise<{ results: GeocoderResult[] }>;
    };
  };
  maps: { Map: new (element: HTMLElement, options: object) => { panTo(point: MapPoint): void } };
  marker: { Animation: { DROP: unknown }; Marker: new (options: object) => Marker };
  places: {
    AutocompleteSessionToken: new () => object;
    AutocompleteSuggestion: {
      fetchAutocompleteSuggestions(request: { input: string; sessionToken: object }): Promise<{
        suggestions: { placePrediction: { text: { text: string }; toPlace(): Place } | null }[];
      }>;
    };
  };
}

/**
 * Ties each library's name to its type, so `importLibrary('places')` is typed without a cast.
 */
type Provider = { maps: { importLibrary<Name extends keyof Libraries>(name: Name): Promise<Libraries[Name]> } };

/**
 * The callback has to be global, since the script finds it by the name given in its address.
 */
const outside = globalThis as unknown as { google: Provider; onMapsReady?: () => void };

@Service()
export class GoogleMaps implements MapProvider {
  private loading?: Promise<void>;
  /** Typing and the choice that ends it are billed as one. */
  private session?: object;

  async suggestPlaces(text: string): Promise<PlaceSuggestion[]> {
    const { AutocompleteSessionToken, AutocompleteSuggestion } = await this.library('places');
    // The first search creates the token and later ones reuse it, until `readPlace` clears it.
    const sessionToken = (this.session ??= new AutocompleteSessionToken());
    const { suggestions } = await AutocompleteSuggestion.fetchAutocompleteSuggestions({ input: text, sessionToken });
    // Entries without a place prediction are dropped. Details are fetched only when `getPlace` is
    // called, so merely listing suggestions requests none.
    return suggestions.flatMap(({ placePrediction: found }) =>
      found ? [{ text: found.text.text, getPlace: () => this.readPlace(found.toPlace()) }] : [],
    );
  }

  async findPlaceAt(location: MapPoint): Promise<MapPlace | null> {
    const { Geocoder } = await this.library('geocoding');
    try {
      const { results } = await new Geocoder().geocode({ location });
      const found = results.at(0);
      return found
        ? {
            formatted_address: found.formatted_address,
            address_components: found.address_components,
            geometry: { location: found.geometry.location.toJSON() },
          }
        : null;
    } catch (error) {
      // The geocoder rejects when it finds nothing. That is an ordinary answer here and becomes
      // null, like an empty result list; other errors go on to the caller.
      if ((error as { code?: unknown } | null)?.code === 'ZERO_RESULTS') return null;
      throw error;
    }
  }

  async drawMap(element: HTMLElement, { centre, pinPicture, onPinDropped }: MapOptions): Promise<DrawnMap> {
    const [{ Map }, { Animation, Marker }, { Size }] = await Promise.all([
      this.library('maps'),
      this.library('marker'),
      this.library('core'),
    ]);
    const map = new Map(element, { center: centre, zoom: 18 });
    // Without a picture neither `icon` nor `animation` is passed, and the marker keeps its default
    // look.
    const pin = new Marker({
      map,
      position: centre,
      draggable: true,
      ...(pinPicture && { icon: { url: pinPicture, scaledSize: new Size(40, 55) }, animation: Animation.DROP }),
    });
    pin.addListener('dragend', () => {
      const position = pin.getPosition();
      if (position) onPinDropped(position.toJSON());
    });
    return {
      // Moves pin and view together. `onPinDropped` stays silent, as it is tied to the end of a
      // drag.
      moveTo(point) {
        pin.setPosition(point);
        map.panTo(point);
      },
    };
  }

  private async readPlace(place: Place): Promise<MapPlace> {
    // Cleared before the fetch, so the next typing starts a new session even if the details can't
    // be read.
    this.session = undefined;
    await place.fetchFields({ fields: ['formattedAddress', 'addressComponents', 'location'] });
    const components = place.addressComponents ?? [];
    return {
      formatted_address: place.formattedAddress ?? undefined,
      address_components: components.map(({ longText, shortText, types }) => ({
        long_name: longText ?? '',
        short_name: shortText ?? '',
        types,
      })),
      geometry: place.location ? { location: place.location.toJSON() } : undefined,
    };
  }

  private async library<Name extends keyof Libraries>(name: Name): Promise<Libraries[Name]> {
    // Calls that arrive during loading wait for the same promise, so `start` isn't run again and
    // can't replace the callback they depend on.
    this.loading ??= start();
    try {
      await this.loading;
    } catch (error) {
      // A kept rejection would fail every later call. `addScript` forgets a failed address too, so
      // the next call really loads again.
      this.loading = undefined;
      throw error;
    }
    return outside.google.maps.importLibrary(name);
  }
}

/** The script is ready only once it calls back. */
async function start(): Promise<void> {
  // The callback must be in place before the script is added, or the script could look for it too
  // early and `ready` would never resolve.
  const ready = new Promise<void>((resolve) => (outside.onMapsReady = resolve));
  const key = encodeURIComponent(settings.mapsKey);
  await addScript(`https://maps.googleapis.com/maps/api/js?key=${key}&v=weekly&loading=async&callback=onMapsReady`);
  await ready;
}
