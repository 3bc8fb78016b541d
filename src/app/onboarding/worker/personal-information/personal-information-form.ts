/*
 * Defines the values of the personal information form, their rules and their conversion both ways.
 * storedInformation fills the model from the user, personalInformationForm attaches the rules to
 * that model, and personalInfoToSave turns it into the changes for the server.
 */
import type { WritableSignal } from '@angular/core';
import { form, required, validate } from '@angular/forms/signals';
import { suiteLabel } from '@app/core/places/address-types';
import { formatPhoneNumber, plainPhoneNumber } from '@app/core/text/format-phone-number';
import type { UserChanges } from '@app/records/requests/user-requests';
import { homeAddress } from '@app/records/onboarding/onboarding-progress';
import type { UserRecord } from '@app/records/users/user-record';
import { type AddressEntry, addressEntry, addressToSend } from '@app/ui/places/address-entry';
import { addressRule, postalCodeRule } from '@app/ui/places/address-rule';

export interface PersonalInformation {
  /** Ten digits. */
  phoneNumber: string;
  address: AddressEntry;
  type: string;
  suiteNumber: string;
  termsAgreed: boolean;
}

/**
 * A missing user or home address gives empty strings instead of undefined, so each field has a
 * value to edit.
 */
export function storedInformation(user: UserRecord | null): PersonalInformation {
  const address = homeAddress(user);
  return {
    phoneNumber: plainPhoneNumber(user?.phoneNumber ?? ''),
    address: addressEntry(address),
    type: address?.type ?? '',
    suiteNumber: address?.suiteNumber ?? '',
    termsAgreed: false,
  };
}

export function personalInformationForm(model: WritableSignal<PersonalInformation>) {
  return form(model, ({ phoneNumber, address, type, suiteNumber, termsAgreed }) => {
    // The pattern wants bare digits: 4165550142 passes, +14165550142 does not. The stored number
    // therefore has to go through plainPhoneNumber first.
    validate(phoneNumber, ({ value }) =>
      /^\d{10}$/u.test(value()) ? null : { kind: 'phone', message: '(Required) example: 4161234567' },
    );
    addressRule(address);
    postalCodeRule(address);
    required(type);
    // The condition reads the type through valueOf, so changing from a house to a condo makes an
    // empty suite invalid at once.
    required(suiteNumber, { message: '(Required)', when: ({ valueOf }) => !!suiteLabel(valueOf(type)) });
    validate(termsAgreed, ({ value }) => (value() ? null : { kind: 'required' }));
  });
}

export function personalInfoToSave({ phoneNumber, address, type, suiteNumber }: PersonalInformation): UserChanges {
  // The type and suite come after the spread, so the form's values win over any of the same name
  // in the address.
  return {
    phoneNumber: formatPhoneNumber(phoneNumber),
    address: { ...addressToSend(address), type, suiteNumber },
  };
}
