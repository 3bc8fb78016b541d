import type { Address } from '@app/records/users/user-record';
import { getTimezone, getTimezoneByCity, plainRegion } from './regions';

/** The zone in which the server reads times of a user living there. */
export function zoneOfAddress({ city, province }: Partial<Address> = {}): string {
  return plainRegion(province) === 'Texas' ? getTimezone(province) : getTimezoneByCity(city, province);
}
