/*
 * Checks a mailing address in a fixed order and returns the first fault as a header and a message,
 * or null if it may be saved.
 */
import { isPostalCodeValid } from '@app/core/places/addresses';
import type { Address } from '@app/records/users/user-record';

/**
 * These three must be present but may be empty text, which the checks below tell apart by type.
 */
export type MailingAddress = Address & Required<Pick<Address, 'type' | 'suiteNumber' | 'code'>>;

/** The first thing that keeps the address from being saved. */
export function mailingFault(
  address: MailingAddress,
  confirmedStreet: string,
): [header: string, message: string] | null {
  const { type, street, suiteNumber, code, country } = address;
  if (!type) return ['Missing Info', '  Please fill in the missing information.'];
  if (!street) return ['Error', 'Invalid street address. Please select address from the available suggestions.'];
  if (!confirmedStreet) {
    return [
      'Error',
      'Invalid confirmation street address. Please select the confirmation address from the available suggestions.',
    ];
  }
  // An exact comparison: 'A' confirmed as 'a' is a mismatch.
  if (street !== confirmedStreet) return ['Error', 'Address mismatch. Please ensure both addresses match.'];
  // A townhouse or a home passes without a number.
  if (['apartment', 'condo'].includes(type) && !suiteNumber) return ['Missing Info', 'Suite/Apartment is required.'];
  return isPostalCodeValid(code, country) ? null : ['Error', 'Please enter valid postal code.'];
}
