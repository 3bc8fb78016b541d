import type { WritableSignal } from '@angular/core';
import { form, maxLength, required, validate } from '@angular/forms/signals';
import { suiteLabel } from '@app/core/places/address-types';
import { extractAddressFieldsFromGeoAPIResult } from '@app/core/places/addresses';
import type { MapPlace } from '@app/core/places/maps/map-place';
import { findCountryFromState } from '@app/core/places/regions';
import type { PersonalInfo } from '@app/core/store/auth-actions';
import type { UserRecord } from '@app/records/users/user-record';
import { postalCodeValidator } from '@app/ui/forms/postal-code-validator';

export interface PersonalInformation {
  /** Ten digits. */
  phoneNumber: string;
  formattedAddress: string;
  address: { type: string; code: string; suiteNumber: string; province: string; country: string };
  termsAgreed: boolean;
}

export function storedInformation(user: UserRecord | null): PersonalInformation {
  const { street, type, code, suiteNumber, province, country } = user?.address ?? {};
  const isAmerican = country ? /^(?:usa?|united states)$/iu.test(country) : findCountryFromState(province) !== 'Canada';
  return {
    phoneNumber: user?.phoneNumber?.replace('+1', '') ?? '',
    formattedAddress: typeof street === 'string' ? street : '',
    address: {
      type: type ?? '',
      code: code ?? '',
      suiteNumber: suiteNumber ?? '',
      province: province ?? '',
      country: isAmerican ? 'us' : 'ca',
    },
    termsAgreed: false,
  };
}

export function personalInformationForm(model: WritableSignal<PersonalInformation>) {
  return form(model, ({ phoneNumber, formattedAddress, address, termsAgreed }) => {
    maxLength(phoneNumber, 10);
    validate(phoneNumber, ({ value }) =>
      /^\d{10}$/u.test(value()) ? null : { kind: 'phone', message: '(Required) example: 4161234567' },
    );
    required(formattedAddress);
    postalCodeValidator(address.code, address.country);
    required(address.type);
    required(address.suiteNumber, {
      message: '(Required)',
      when: ({ valueOf }) => !!suiteLabel(valueOf(address.type)),
    });
    validate(termsAgreed, ({ value }) => (value() ? null : { kind: 'required' }));
  });
}

export function withPlace(typed: PersonalInformation, place: MapPlace): PersonalInformation {
  const { formatted_address: formattedAddress = '', address_components: parts = [] } = place;
  const { code = '', country = '', province = '' } = extractAddressFieldsFromGeoAPIResult(formattedAddress, parts);
  return { ...typed, formattedAddress, address: { ...typed.address, code, country, province } };
}

/** A place that was picked travels whole, in the street's stead. */
export function personalInfoToSave(typed: PersonalInformation, place: MapPlace | null): PersonalInfo {
  const { country: _country, ...address } = typed.address;
  const street = place ? { ...place, formatted_address: typed.formattedAddress } : typed.formattedAddress;
  return { phoneNumber: `+1${typed.phoneNumber}`, address: { street, ...address } };
}
