/*
 * Searches the local streets by typed words or by a point, and shapes a hit like a place of the
 * map service. The table is flattened once, on load, into streets with coordinates of their own;
 * both searches read that list and build their answers with placeOf. A typed or measured house
 * number replaces the listed one, so an answer may name a number that the table doesn't have.
 */
import { LOCAL_CITIES, type LocalCity } from './local-places-table';
import type { MapPlace, MapPoint } from './map-place';

interface Street extends MapPoint {
  number: number;
  name: string;
  code: string;
  town: LocalCity;
}

const STREETS: readonly Street[] = LOCAL_CITIES.flatMap((town) =>
  town.streets.map(([number, name, code, north, east]) => ({
    number,
    name,
    code,
    town,
    lat: town.lat + north,
    lng: town.lng + east,
  })),
);

/** Metres from one house number to the next. */
const PLOT = 10;
const METRES_PER_DEGREE = 111_320;
const FARTHEST = 40_000;

const wordsOf = (text: string): string[] => text.toLowerCase().match(/[\p{L}\d]+/gu) ?? [];

/** Streets with a word for each typed one, at the typed house number. */
export function suggestLocalPlaces(text: string): MapPlace[] {
  const [first, ...rest] = wordsOf(text);
  if (!first) return [];
  // Only a first word made wholly of digits is a house number: "44 bir ott" leaves "bir" and "ott"
  // to match. With "44" alone nothing is left to match, so the first five streets come back.
  const number = /^\d+$/u.test(first) ? Number(first) : undefined;
  const typed = number === undefined ? [first, ...rest] : rest;
  return STREETS.filter((street) => {
    const words = wordsOf(addressOf(street, street.number));
    return typed.every((start) => words.some((word) => word.startsWith(start)));
  })
    .slice(0, 5)
    .map((street) => placeOf(street, number ?? street.number));
}

/** The nearest street's address, at the very point. */
export function findLocalPlaceAt(point: MapPoint): MapPlace | null {
  // Without a start value reduce throws on an empty list, so the table needs at least one street.
  // On a tie the earlier street stays.
  const nearest = STREETS.reduce((best, street) => (metres(street, point) < metres(best, point) ? street : best));
  const distance = metres(nearest, point);
  if (distance > FARTHEST) return null;
  // Counts in steps of two to stay on the odd or even side: 34 m from number 7 gives 34 / 10 / 2 =
  // 1.7, rounded to 2, so number 11.
  const number = nearest.number + 2 * Math.round(distance / PLOT / 2);
  return { ...placeOf(nearest, number), geometry: { location: point } };
}

function metres(one: MapPoint, other: MapPoint): number {
  // A degree of longitude shrinks with the cosine of the latitude: at 60° it is half as long as at
  // the equator.
  const east = (one.lng - other.lng) * Math.cos((one.lat * Math.PI) / 180);
  return Math.hypot(one.lat - other.lat, east) * METRES_PER_DEGREE;
}

function addressOf({ name, code, town: { city, region, country } }: Street, number: number): string {
  return `${number} ${name}, ${city}, ${region[1]} ${code}, ${country[1] === 'US' ? 'USA' : country[0]}`;
}

function placeOf(street: Street, number: number): MapPlace {
  const { city, region, country } = street.town;
  const part = (types: string[], [long_name, short_name = long_name]: readonly string[]) => ({
    long_name,
    short_name,
    types,
  });
  return {
    formatted_address: addressOf(street, number),
    address_components: [
      part(['street_number'], [String(number)]),
      part(['route'], [street.name]),
      part(['locality', 'political'], [city]),
      part(['administrative_area_level_1', 'political'], region),
      part(['country', 'political'], country),
      part(['postal_code'], [street.code]),
    ],
    geometry: { location: { lat: street.lat, lng: street.lng } },
  };
}
