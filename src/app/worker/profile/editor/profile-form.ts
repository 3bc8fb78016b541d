import type { WritableSignal } from '@angular/core';
import { form, required } from '@angular/forms/signals';
import { extractAddressFieldsFromGeoAPIResult } from '@app/core/places/addresses';
import type { MapPlace } from '@app/core/places/maps/map-place';
import type { UserChanges } from '@app/records/requests/user-requests';
import type { UserRecord } from '@app/records/users/user-record';
import { postalCodeValidator } from '@app/ui/forms/postal-code-validator';

export interface ProfileFields {
  bio: string;
  address: { type: string; code: string; suiteNumber: string; country: string };
  /** What stands in the address field. Only a pick moves the worker. */
  formattedAddress: string;
  phoneNumber: string;
}

export function storedProfile({ bio, address, phoneNumber }: UserRecord): ProfileFields {
  return {
    bio: bio ?? '',
    // Only a pick changes the country, so a worker in the US picks the address before saving.
    address: {
      type: address?.type ?? '',
      code: address?.code ?? '',
      suiteNumber: address?.suiteNumber ?? '',
      country: 'ca',
    },
    formattedAddress: address?.street ?? '',
    phoneNumber: phoneNumber ?? '',
  };
}

export function profileForm(model: WritableSignal<ProfileFields>) {
  return form(model, ({ bio, address, formattedAddress, phoneNumber }) => {
    const message = '(Required)';
    for (const field of [bio, address.type, formattedAddress, phoneNumber]) required(field, { message });
    required(address.suiteNumber, { message, when: ({ valueOf }) => valueOf(address.type) !== 'home' });
    postalCodeValidator(address.code, address.country);
  });
}

export function withPlace(typed: ProfileFields, place: MapPlace): ProfileFields {
  const { formatted_address: formattedAddress = '', address_components: parts = [] } = place;
  const { code = '', country = '' } = extractAddressFieldsFromGeoAPIResult(formattedAddress, parts);
  return { ...typed, formattedAddress, address: { ...typed.address, code, country } };
}

/** A place that was picked travels whole, in the street's stead. The server works out the province. */
export function profileToSave(typed: ProfileFields, street: MapPlace | string): UserChanges {
  return { ...typed, address: { ...typed.address, street, province: '' } };
}
