import { Service } from '@angular/core';
import { drawLocalMap } from './local-map';
import { findLocalPlaceAt, suggestLocalPlaces } from './local-places';
import type { DrawnMap, MapOptions, MapPlace, MapPoint, MapProvider, PlaceSuggestion } from './map-place';

/** Stands in for the map provider without a network: a drawn map, and a few streets of four cities. */
@Service()
export class LocalMaps implements MapProvider {
  suggestPlaces(text: string): Promise<PlaceSuggestion[]> {
    const places = suggestLocalPlaces(text);
    return Promise.resolve(
      places.map((place) => ({ text: place.formatted_address ?? '', getPlace: () => Promise.resolve(place) })),
    );
  }
  findPlaceAt(point: MapPoint): Promise<MapPlace | null> {
    return Promise.resolve(findLocalPlaceAt(point));
  }
  drawMap(element: HTMLElement, options: MapOptions): Promise<DrawnMap> {
    return Promise.resolve(drawLocalMap(element, options));
  }
}
