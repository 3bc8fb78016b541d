/*
 * Holds a fixed table of Canadian and US cities, finds a city by a name in a text or by a postal
 * code, and measures how far apart two points are. Both lookups walk the table in order and give
 * the first match, or undefined when nothing fits. The distance needs bare coordinates and does
 * not touch the table.
 */
import type { Address } from '../../src/app/records/users/user-record.ts';

export interface City {
  city: string;
  province: string;
  country: 'ca' | 'us';
  latitude: number;
  longitude: number;
  code: string;
  /** First characters of its postal codes. */
  codes: string[];
}

export const CITIES: City[] = [
  city('Toronto', 'Ontario', 'ca', 43.6532, -79.3832, 'M5V 2T6', ['M']),
  city('Ottawa', 'Ontario', 'ca', 45.4215, -75.6972, 'K1P 5M7', ['K1', 'K2']),
  city('Vancouver', 'British_Columbia', 'ca', 49.2827, -123.1207, 'V6B 1A1', ['V']),
  city('Houston', 'Texas', 'us', 29.7604, -95.3698, '77002', ['77']),
  city('Mississauga', 'Ontario', 'ca', 43.589, -79.6441, 'L5B 3C2', ['L']),
  city('Montreal', 'Quebec', 'ca', 45.5019, -73.5674, 'H2Y 1C6', ['H']),
  city('Calgary', 'Alberta', 'ca', 51.0447, -114.0719, 'T2P 1J9', ['T']),
  city('Regina', 'Saskatchewan', 'ca', 50.4452, -104.6189, 'S4P 3Y2', ['S']),
  city('Winnipeg', 'Manitoba', 'ca', 49.8951, -97.1384, 'R3C 1A6', ['R']),
  city('Halifax', 'Nova_Scotia', 'ca', 44.6488, -63.5752, 'B3J 3K5', ['B']),
  city('New York', 'New_York', 'us', 40.7128, -74.006, '10007', ['1']),
];

/**
 * A function declaration, because CITIES calls it while the module loads, above this line; a const
 * arrow here would not exist yet and would throw.
 */
function city(
  name: string,
  province: string,
  country: 'ca' | 'us',
  latitude: number,
  longitude: number,
  code: string,
  codes: string[],
): City {
  return { city: name, province, country, latitude, longitude, code, codes };
}

/**
 * NFD splits an accented letter into letter and mark, and the marks are then dropped: "Montréal"
 * becomes "montreal" and matches the table.
 */
const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** The first known city that the text names. */
export const cityIn = (text = ''): City | undefined =>
  CITIES.find((entry) => new RegExp(`\\b${plain(entry.city)}\\b`).test(plain(text)));

/**
 * Compares prefixes after trimming and capitals: " k1p 5m7" starts with K1 and gives Ottawa, while
 * K7 gives undefined.
 */
export const cityOfCode = (postalCode: string): City | undefined => {
  const code = postalCode.trim().toUpperCase();
  return CITIES.filter(({ codes }) => codes.some((start) => code.startsWith(start))).at(0);
};

export type Point = Pick<Address, 'latitude' | 'longitude'>;

/** Kilometres, two decimals; 0 when a place is unknown. */
export function distance(a: Point | undefined, b: Point | undefined): number {
  if (a?.latitude === undefined || a.longitude === undefined || b?.latitude === undefined || b.longitude === undefined)
    return 0;
  const radians = Math.PI / 180;
  const half = (x: number) => Math.sin((x * radians) / 2) ** 2;
  // The haversine formula. One degree of latitude comes to 6373 × π / 180, so 111.23 km.
  const h =
    half(b.latitude - a.latitude) +
    Math.cos(a.latitude * radians) * Math.cos(b.latitude * radians) * half(b.longitude - a.longitude);
  return Math.round(6373 * 2 * Math.atan2(Math.sqrt(h), Math.sqrt(1 - h)) * 100) / 100;
}
