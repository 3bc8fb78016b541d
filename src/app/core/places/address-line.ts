import type { Address } from '@app/records/users/user-record';
import { plainRegion } from './regions';

const plain = (text: string): string => plainRegion(text).toLowerCase();

/** The street with its postal code and city, unless it names them already: one from the map is a whole address. */
export function addressLine({ street = '', code, city }: Partial<Address> = {}): string {
  const [, ...behind] = plain(street).split(',');
  const rest = [code, city?.replaceAll('_', ' ')].filter((part) => part && !behind.join().includes(plain(part)));
  return [street, ...rest].filter(Boolean).join(', ');
}
