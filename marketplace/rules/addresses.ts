import type { Address } from '../../src/app/records/users/user-record.ts';
import { CITIES, cityIn, type City } from '../data/places.ts';

/** A place as the map hands it over. */
interface MapPlace {
  formatted_address: string;
  address_components?: { long_name: string; short_name: string; types: string[] }[];
  geometry?: { location?: { lat: number; lng: number } };
}

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;
const isPlace = (value: unknown): value is MapPlace =>
  isRecord(value) && typeof value['formatted_address'] === 'string';

/** City and province names travel without accents, "_" for each blank. */
const placeName = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').replaceAll(' ', '_');

function complete(address: Address): Address {
  const { latitude, longitude } = address;
  if (latitude === undefined || longitude === undefined) return address;
  return { ...address, location: { type: 'Point', coordinates: [longitude, latitude] } };
}

const inCity = ({ city, province, country, latitude, longitude, code }: City) => ({
  city: placeName(city),
  province,
  country,
  latitude,
  longitude,
  code,
});

function fromPlace(place: MapPlace, isDefault = false): Address {
  const part = (type: string) => place.address_components?.find(({ types }) => types.includes(type));
  const known = cityIn(place.formatted_address) ?? CITIES[0];
  const { lat, lng } = place.geometry?.location ?? { lat: known.latitude, lng: known.longitude };
  return complete({
    street: place.formatted_address,
    city: placeName(part('locality')?.long_name ?? known.city),
    province: placeName(part('administrative_area_level_1')?.long_name ?? known.province),
    code: (part('postal_code') ?? part('postal_code_prefix'))?.long_name ?? '',
    country: (part('country')?.short_name ?? known.country).toLowerCase(),
    latitude: lat,
    longitude: lng,
    default: isDefault,
  });
}

/** The app moves the postal code about within a street; that makes it no other street. */
const withoutCode = (street: string) =>
  street.replace(/[a-z]\d[a-z] ?\d[a-z]\d|(?!^)\b\d{5}(?:-\d{4})?\b|[\s,]/giu, '');

/** `city` helps when the text names none. */
function fromText(text: string, stored?: Address, city = ''): Address {
  if (stored?.city && withoutCode(text) === withoutCode(stored.street)) return { ...stored, street: text };
  const named = cityIn(text) ?? cityIn(city.replaceAll('_', ' '));
  if (!named && stored?.city) return complete({ ...stored, street: text });
  return complete({ ...inCity(named ?? CITIES[0]), street: text, default: stored?.default ?? false });
}

/** A worker's own address: its kind, its suite and a corrected code stay as they are sent, also beside a place. */
export function homeAddress(sent: unknown, stored?: Address): Address {
  const address = fullAddress(sent, stored);
  if (!isRecord(sent)) return address;
  const { type, suiteNumber, code } = sent;
  return {
    ...address,
    ...(typeof type === 'string' && { type }),
    ...(typeof suiteNumber === 'string' && { suiteNumber }),
    ...(typeof code === 'string' && code !== '' && { code }),
  };
}

/** Whatever form an address arrives in, a full one is kept. */
export function fullAddress(sent: unknown, stored?: Address): Address {
  if (isPlace(sent)) return fromPlace(sent, stored?.default);
  if (typeof sent === 'string') return fromText(sent, stored);
  if (!isRecord(sent)) return stored ?? complete({ ...inCity(CITIES[0]), street: '' });
  const { street, formattedAddress, ...rest } = sent;
  // What stands beside a place describes the address before it.
  if (isPlace(street)) return fromPlace(street, Boolean(rest['default'] ?? stored?.default));
  const given = Object.fromEntries(Object.entries(rest).filter(([, value]) => value !== '' && value != null));
  const text = [street, formattedAddress].find((entry): entry is string => typeof entry === 'string' && entry !== '');
  if (!text) return complete({ ...stored, ...given, street: stored?.street ?? '' });
  const found = fromText(text, stored, typeof rest['city'] === 'string' ? rest['city'] : '');
  // Beside coordinates the table of cities only fills the gaps.
  return complete({ ...found, ...(given['latitude'] === undefined ? {} : stored), ...given, street: text });
}
