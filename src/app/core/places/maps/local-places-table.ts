/*
 * Lists the cities and streets from which the local map answers searches and pin drops. A street
 * holds its offset from the city's centre, not its own coordinates, so moving a city moves its
 * streets with it. The first street of each city has the offset 0, 0 and lies at the centre
 * itself. The order matters too: a search returns the first matches in the order of this list.
 */
import type { MapPoint } from './map-place';

/**
 * The inherited lat and lng are the city's centre.
 */
export interface LocalCity extends MapPoint {
  readonly city: string;
  /** Name and short name. */
  readonly region: readonly [string, string];
  /**
   * A pair like the region's. The short name decides how an address ends: US is written as USA,
   * any other country by its full name.
   */
  readonly country: readonly [string, string];
  /** House number, street, postal code, then the offset from the city's centre, north and east in degrees. */
  readonly streets: readonly (readonly [number, string, string, number, number])[];
}

/**
 * Without "as const" this would be an array of any length, which doesn't fit the pair that country
 * asks for.
 */
const CANADA = ['Canada', 'CA'] as const;

/** What the local map knows. */
export const LOCAL_CITIES: readonly LocalCity[] = [
  {
    city: 'Toronto',
    region: ['Ontario', 'ON'],
    country: CANADA,
    lat: 43.6532,
    lng: -79.3832,
    streets: [
      [100, 'Kettle Street', 'M5V 2T6', 0, 0],
      [200, 'Terrace Road', 'M5G 1P4', 0.01, 0.01],
      [12, 'Sample Street', 'M5B 2H1', 0.004, 0.006],
      [60, 'Pier Place', 'M5E 1B3', 0.005, 0.012],
      [5, 'Beginning Lane', 'M4Y 1X9', 0.02, 0.01],
      [8, 'Queue Road', 'M5J 2L7', -0.01, 0.02],
      [31, 'Lantern Avenue', 'M6J 1H4', -0.004, -0.035],
    ],
  },
  {
    city: 'Ottawa',
    region: ['Ontario', 'ON'],
    country: CANADA,
    lat: 45.4215,
    lng: -75.6972,
    streets: [
      [7, 'Care Court', 'K1P 5M7', 0, 0],
      [34, 'Example Avenue', 'K1R 6K7', 0.01, -0.008],
      [21, 'Willow Way', 'K1N 8S7', 0.02, 0.01],
      [48, 'Birch Bend', 'K1S 1C2', -0.02, 0.02],
      [3, 'Elm End', 'K1Y 4R1', 0.01, -0.03],
      [90, 'Canal Crescent', 'K2P 0A1', -0.006, 0.004],
    ],
  },
  {
    city: 'Vancouver',
    region: ['British Columbia', 'BC'],
    country: CANADA,
    lat: 49.2827,
    lng: -123.1207,
    streets: [
      [500, 'Seawall Street', 'V6B 1A1', 0, 0],
      [77, 'Cedar Crescent', 'V6E 1M3', 0.006, -0.012],
      [18, 'Harbour Lane', 'V6A 1C1', 0.001, 0.02],
      [240, 'Mountain View Road', 'V5T 3K4', -0.02, 0.015],
    ],
  },
  {
    city: 'Houston',
    region: ['Texas', 'TX'],
    country: ['United States', 'US'],
    lat: 29.7604,
    lng: -95.3698,
    streets: [
      [900, 'Bayou Bend', '77002', 0, 0],
      [1410, 'Live Oak Avenue', '77003', -0.008, 0.016],
      [26, 'Magnolia Drive', '77007', 0.012, -0.04],
      [315, 'Prairie Road', '77004', -0.03, -0.002],
    ],
  },
];
