/*
 * Turns a user record into flat form fields, sets the rules for them and turns them back into the
 * changes to send. Type and suite number are fields of their own in the form but belong to the
 * address in the record.
 */
import type { WritableSignal } from '@angular/core';
import { form, required } from '@angular/forms/signals';
import { formatPhoneNumber, plainPhoneNumber } from '@app/core/text/format-phone-number';
import { updateUserStreet } from '@app/core/places/addresses';
import type { UserChanges } from '@app/records/requests/user-requests';
import type { UserRecord } from '@app/records/users/user-record';
import { type AddressEntry, addressEntry, addressToSend } from '@app/ui/places/address-entry';
import { addressRule, postalCodeRule } from '@app/ui/places/address-rule';

export interface ProfileFields {
  bio: string;
  address: AddressEntry;
  type: string;
  suiteNumber: string;
  phoneNumber: string;
}

/** The street ends in its postal code, as on the page above. */
export function storedProfile({ bio, address, phoneNumber }: UserRecord): ProfileFields {
  // Missing values become empty text, as the form's fields need a string. The street is rewritten
  // only if there is one.
  return {
    bio: bio ?? '',
    address: addressEntry(address?.street ? { ...address, street: updateUserStreet(address) } : address),
    type: address?.type ?? '',
    suiteNumber: address?.suiteNumber ?? '',
    phoneNumber: plainPhoneNumber(phoneNumber ?? ''),
  };
}

export function profileForm(model: WritableSignal<ProfileFields>) {
  return form(model, ({ bio, address, type, suiteNumber, phoneNumber }) => {
    const message = '(Required)';
    for (const field of [bio, type, phoneNumber]) required(field, { message });
    // Depends on the type and is checked again when that changes: a condo without a number is
    // invalid, a home without one is fine.
    required(suiteNumber, { message, when: ({ valueOf }) => valueOf(type) !== 'home' });
    addressRule(address);
    postalCodeRule(address);
  });
}

export function profileToSave({ address, type, suiteNumber, phoneNumber, ...others }: ProfileFields): UserChanges {
  // Type and suite number are spread after the address, so the form's values win over any it
  // brings. The phone number gets back the format that was taken off for editing.
  return {
    ...others,
    address: { ...addressToSend(address), type, suiteNumber },
    phoneNumber: formatPhoneNumber(phoneNumber),
  };
}
