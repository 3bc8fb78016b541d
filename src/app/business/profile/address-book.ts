import type { Address, UserRecord } from '@app/records/users/user-record';

/** A business's sites. The server takes both fields only together, the list whole. */
export interface AddressBook {
  address?: Address;
  otherAddresses: Address[];
}

export function addressBookOf(user: Pick<UserRecord, 'address' | 'otherAddresses'> | null): AddressBook {
  return { address: user?.address, otherAddresses: user?.otherAddresses ?? [] };
}

export const hasAddress = (book: AddressBook, address: Address): boolean => positionOf(book, address) >= 0;

export function withAddress(book: AddressBook, added: Address): AddressBook {
  return { ...book, otherAddresses: [...book.otherAddresses, added] };
}

export function withoutAddress(book: AddressBook, removed: Address): AddressBook {
  const position = positionOf(book, removed);
  return { ...book, otherAddresses: book.otherAddresses.filter((_, index) => index !== position) };
}

/** Makes the main address the default; another address first changes places with it. */
export function withDefault(book: AddressBook, other?: Address): AddressBook {
  const position = other ? positionOf(book, other) : -1;
  const main = book.otherAddresses[position] ?? book.address;
  const others = book.otherAddresses.map((entry, index) => (index === position ? book.address : entry));
  return {
    address: main && { ...main, default: true },
    otherAddresses: others.filter((entry) => entry !== undefined).map((entry) => ({ ...entry, default: false })),
  };
}

/** By the street: the list may have changed since the address was shown. */
function positionOf({ otherAddresses }: AddressBook, wanted: Address): number {
  return otherAddresses.findIndex(({ street }) => street === wanted.street);
}
