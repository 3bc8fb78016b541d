import type { Shift } from '@app/records/shifts/shift';

/** Degrees. */
export interface Place {
  readonly latitude?: number;
  readonly longitude?: number;
}

const EARTH_RADIUS = 6373;

function deg2rad(degrees: number): number {
  return (degrees * Math.PI) / 180;
}

/** To three decimals. */
function round(value: number): number {
  return Math.round(value * 1000) / 1000;
}

/** Great-circle distance in kilometres; NaN when a place has no position. */
function distanceBetween(one: Place | undefined, other: Place | undefined): number {
  const { latitude: latitudeA = NaN, longitude: longitudeA = NaN } = one ?? {};
  const { latitude: latitudeB = NaN, longitude: longitudeB = NaN } = other ?? {};
  const northward = Math.sin(deg2rad(latitudeB - latitudeA) / 2) ** 2;
  const eastward = Math.sin(deg2rad(longitudeB - longitudeA) / 2) ** 2;
  const h = northward + Math.cos(deg2rad(latitudeA)) * Math.cos(deg2rad(latitudeB)) * eastward;
  return round(EARTH_RADIUS * 2 * Math.atan2(Math.sqrt(h), Math.sqrt(1 - h)));
}

/** Kilometres as text with two decimals; empty when a place has no position. */
export function calculateDistanceFromShift(one: Place | undefined, other: Place | undefined): string {
  const distance = distanceBetween(one, other);
  return Number.isNaN(distance) ? '' : distance.toFixed(2);
}

export interface ClosestLocation {
  /** Kilometres, to two decimals; infinite when the shift has no patient with a position. */
  readonly proximity: number;
  readonly closestPostalCode: string;
}

/** The patient of the shift who lives nearest to the user. */
export function evaluateClosestShiftLocation(
  shift: Pick<Shift, 'homecareShift'>,
  userPlace: Place | undefined,
): ClosestLocation {
  let closest: ClosestLocation = { proximity: Infinity, closestPostalCode: '' };
  for (const { address } of shift.homecareShift.patients ?? []) {
    const proximity = Number(distanceBetween(address, userPlace).toFixed(2));
    if (proximity < closest.proximity) {
      closest = { proximity, closestPostalCode: address.street };
    }
  }
  return closest;
}

/** Streets of all patients of a shift at several addresses. */
export function fetchAddressesFromPatientList(
  shift: Pick<Shift, 'homecareShift' | 'isMultiAddressShift'>,
): string[] | undefined {
  return shift.isMultiAddressShift ? shift.homecareShift.patients?.map(({ address }) => address.street) : undefined;
}

/** The address that opens a place in the device's map app or, elsewhere, on a map site. */
export function mapAddress(
  platform: 'android' | 'ios' | 'web',
  latitude: number,
  longitude: number,
  label: string,
): string {
  const position = `${latitude},${longitude}`;
  switch (platform) {
    case 'android':
      return `geo:0,0?q=${position}(${encodeURIComponent(label)})`;
    case 'ios':
      return `maps://?q=${position}`;
    case 'web':
      return `https://maps.google.com/maps?q=${position}`;
  }
}
