import { Service } from '@angular/core';
import { injectLate } from '../../async/inject-late';
import { settings } from '../../environment';
import type { DrawnMap, MapOptions, MapPlace, MapPoint, MapProvider, PlaceSuggestion } from './map-place';

/** Maps and places of the outside provider that has a key, else of the local stand-in; either loads on first use. */
@Service()
export class MapService implements MapProvider {
  private readonly provider = injectLate<MapProvider>(() =>
    settings.mapsKey
      ? import('./google-maps').then((m) => m.GoogleMaps)
      : import('./local-maps').then((m) => m.LocalMaps),
  );

  async suggestPlaces(text: string): Promise<PlaceSuggestion[]> {
    return (await this.provider()).suggestPlaces(text);
  }
  async findPlaceAt(point: MapPoint): Promise<MapPlace | null> {
    return (await this.provider()).findPlaceAt(point);
  }
  async drawMap(element: HTMLElement, options: MapOptions): Promise<DrawnMap> {
    return (await this.provider()).drawMap(element, options);
  }
}
