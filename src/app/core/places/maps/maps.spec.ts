/*
 * Checks the local places, the local map and the loading of the outside provider, all without a
 * network. The local code runs as it is, while the outside provider meets a fake google object
 * that appears when its script is appended. The key in settings decides which provider the service
 * loads, so the test sets it before the first call.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, expect, it, vi } from 'vitest';
import { getFormatedAddress } from '../picked-place';
import { settings } from '../../environment';
import { findLocalPlaceAt, suggestLocalPlaces } from './local-places';
import { drawLocalMap } from './local-map';
import type { MapPoint } from './map-place';
import { MapService } from './map-service';

const texts = (text: string) => suggestLocalPlaces(text).map((place) => place.formatted_address);

// The key and the spy on the page's head would otherwise outlive their test, and a key left behind
// makes MapService choose the outside provider.
afterEach(() => {
  settings.mapsKey = '';
  vi.restoreAllMocks();
});

it('knows places of the four cities without a network', () => {
  // The typed 44 replaces the listed 48, and "bir" and "ott" match the beginnings of Birch and
  // Ottawa.
  expect(texts('44 bir ott')).toEqual(['44 Birch Bend, Ottawa, ON K1S 1C2, Canada']);
  expect([texts('  '), texts('nowhere')]).toEqual([[], []]);
  expect(getFormatedAddress(suggestLocalPlaces('500 Seawall')[0])).toEqual({
    city: 'Vancouver',
    province: 'British_Columbia',
    street: '500 Seawall Street, Vancouver, BC V6B 1A1, Canada',
    code: 'V6B 1A1',
    latitude: 49.2827,
    longitude: -123.1207,
    default: false,
  });
  // The nearest street is thousands of kilometres away, far beyond the limit of 40.
  expect(findLocalPlaceAt({ lat: 0, lng: 0 })).toBeNull();
});

it('finds the address where the pin was dropped', () => {
  let dropped: MapPoint | undefined;
  const centre = { lat: 43.6532, lng: -79.3832 };
  const element = document.createElement('div');
  drawLocalMap(element, { centre, onPinDropped: (point) => (dropped = point) });
  const press = (key: string) => element.querySelector('button')?.dispatchEvent(new KeyboardEvent('keydown', { key }));
  // Enter has no entry among the arrow keys, so nothing is reported.
  press('Enter');
  expect(dropped).toBeUndefined();
  press('ArrowUp');
  expect(dropped?.lat).toBeGreaterThan(centre.lat);
  // Going to pixels and back may round the last digits, hence no exact comparison.
  expect(dropped?.lng).toBeCloseTo(centre.lng, 6);
  // One step of 24 pixels is about 10.4 m at this latitude. That is 0.52 steps of two plots,
  // rounded to 1, so 100 + 2 = 102.
  expect(findLocalPlaceAt(dropped!)?.formatted_address).toBe('102 Kettle Street, Toronto, ON M5V 2T6, Canada');
});

it('loads the outside provider on first use and reads its places', async () => {
  settings.mapsKey = 'a key';
  // Offers toJSON alone, so the plain lat and lng expected below can only come from that call.
  const location = { toJSON: () => ({ lat: 1, lng: 2 }) };
  const component = { types: ['postal_code'], long_name: 'M5V', short_name: 'M5V' };
  const libraries: Record<string, unknown> = {
    geocoding: {
      Geocoder: class {
        /**
         * The latitude picks the outcome: 0 rejects with ZERO_RESULTS, which has to become null;
         * 90 rejects with another code, which has to stay a failure; others find a place.
         */
        geocode({ location: { lat } }: { location: MapPoint }) {
          if (lat === 0) return Promise.reject(Object.assign(new Error(), { code: 'ZERO_RESULTS' }));
          if (lat === 90) return Promise.reject(Object.assign(new Error(), { code: 'OVER_QUERY_LIMIT' }));
          const found = { formatted_address: 'Here', address_components: [component], geometry: { location } };
          return Promise.resolve({ results: [found] });
        }
      },
    },
    places: {
      AutocompleteSessionToken: class {},
      AutocompleteSuggestion: {
        fetchAutocompleteSuggestions: () => {
          const place = { location, fetchFields: vi.fn(), formattedAddress: 'There', addressComponents: null };
          const found = { text: { text: 'There, Canada' }, toPlace: () => place };
          // The entry without a prediction has to be dropped, which the empty rest of the list
          // shows below.
          return Promise.resolve({ suggestions: [{ placePrediction: found }, { placePrediction: null }] });
        },
      },
    },
  };
  // Takes the place of the script's download. The fake google is set first, so that it is there
  // when onload and then onMapsReady run; the global onMapsReady must exist before the script is
  // appended.
  const load = vi.spyOn(document.head, 'append').mockImplementation((script) => {
    const outside = globalThis as unknown as { google: unknown; onMapsReady(): void };
    outside.google = { maps: { importLibrary: (name: string) => Promise.resolve(libraries[name]) } };
    (script as HTMLScriptElement).onload?.(new Event('load'));
    outside.onMapsReady();
  });
  const maps = TestBed.inject(MapService);
  expect(load).not.toHaveBeenCalled();

  const place = {
    formatted_address: 'Here',
    address_components: [component],
    geometry: { location: { lat: 1, lng: 2 } },
  };
  expect(await maps.findPlaceAt({ lat: 1, lng: 2 })).toEqual(place);
  expect(await maps.findPlaceAt({ lat: 0, lng: 0 })).toBeNull();
  await expect(maps.findPlaceAt({ lat: 90, lng: 0 })).rejects.toThrow();
  const [suggestion, ...others] = await maps.suggestPlaces('the');
  expect([suggestion.text, others]).toEqual(['There, Canada', []]);
  expect(await suggestion.getPlace()).toMatchObject({ formatted_address: 'There', geometry: place.geometry });
  // Several calls have gone through by now, yet the script was added once.
  expect(load).toHaveBeenCalledTimes(1);
  // The space in the key has to arrive escaped.
  expect((load.mock.calls[0][0] as HTMLScriptElement).src).toContain('key=a%20key');
});
