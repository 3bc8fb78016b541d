import type { Address } from '@app/records/users/user-record';

/** Where a new shift takes place unless another address is chosen: the last default one, else the first of all. */
export function getDefaultCompanyAddress(addresses: readonly Address[]): Address | undefined {
  return addresses.findLast((address) => address.default && address.street) ?? addresses[0];
}

/** A shift's own address comes first where the business no longer has it. */
export function withAddress(addresses: readonly Address[], own: Address | undefined): readonly Address[] {
  return !own?.street || addresses.some(({ street }) => street === own.street) ? addresses : [own, ...addresses];
}
