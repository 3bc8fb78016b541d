import type { PlaceComponent } from '../addresses';

/** In degrees. */
export interface MapPoint {
  readonly lat: number;
  readonly lng: number;
}

/** A place as the map service's suggestions and its geocoder return it; it travels to the server as it is. */
export interface MapPlace {
  readonly formatted_address?: string;
  readonly address_components?: readonly PlaceComponent[];
  readonly geometry?: { readonly location?: MapPoint };
  readonly name?: string;
  /** Postal code, where a screen adds it. */
  readonly code?: string;
}

export interface PlaceSuggestion {
  readonly text: string;
  getPlace(): Promise<MapPlace>;
}

export interface MapOptions {
  /** Where the map and its pin start. */
  readonly centre: MapPoint;
  /** A picture of 40 × 55 pixels in place of the usual pin. */
  readonly pinPicture?: string;
  readonly onPinDropped: (point: MapPoint) => void;
}

/** A map with one pin that people can drag. */
export interface DrawnMap {
  /** Brings the pin there, and the map's centre below it. */
  moveTo(point: MapPoint): void;
}

/** The outside service for maps, addresses and places. Its calls fail when it can't be reached. */
export interface MapProvider {
  suggestPlaces(text: string): Promise<PlaceSuggestion[]>;
  /** What stands at the point; null when nothing does. */
  findPlaceAt(point: MapPoint): Promise<MapPlace | null>;
  drawMap(element: HTMLElement, options: MapOptions): Promise<DrawnMap>;
}
