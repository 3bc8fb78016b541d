import type { Address } from '@app/records/users/user-record';

export type CountryCode = 'ca' | 'us';

/** One component of a place as the places service returns it. */
export interface PlaceComponent {
  readonly long_name: string;
  readonly short_name: string;
  readonly types: readonly string[];
}

export type PlaceFields = Pick<Address, 'country' | 'code' | 'province' | 'street'>;

const POSTAL_CODE = '[A-Za-z]\\d[A-Za-z] ?\\d[A-Za-z]\\d';
const ZIP_CODE = '\\d{5}(?:-?\\d{4})?';
const CODE_AT_END = new RegExp(` , (?:${POSTAL_CODE}|${ZIP_CODE})$`, 'u');

export function extractCountryFromStreetAddress(street: string): CountryCode {
  return street.includes(', Canada') ? 'ca' : 'us';
}

/**
 * The postal code in an address text: the last one, for house numbers can look like ZIP codes. A number that the
 * text starts with is always the house number.
 */
function postalCodeIn(street: string): { readonly code: string; readonly index: number } | undefined {
  const canadian = extractCountryFromStreetAddress(street) === 'ca';
  const found = [...street.matchAll(new RegExp(canadian ? POSTAL_CODE : ZIP_CODE, 'gu'))].at(-1);
  return found && (canadian || found.index > 0) ? { code: found[0], index: found.index } : undefined;
}

/** Only the code goes; the commas and blanks around it stay. */
export function removePostalCodeFromStreetAddress(street: string): string {
  const found = postalCodeIn(street);
  return found ? street.slice(0, found.index) + street.slice(found.index + found.code.length) : street;
}

/** Without the comma that stands before the text's last character. */
function formatString(text: string): string {
  return text.length > 1 && text.lastIndexOf(',') === text.length - 2 ? text.slice(0, -2) : text;
}

/** The address line with the postal code at its end: "1 King St W, Toronto, ON , M5H 1A1". Such a line stays as it is. */
export function updateUserStreet({ street, code }: Pick<Address, 'street' | 'code'>): string {
  const shownCode = code || postalCodeIn(street)?.code;
  if (!shownCode) return formatString(street).trim();
  const ending = ` , ${shownCode}`;
  // The ending may be that of a code which has been corrected since.
  const line = street.endsWith(ending) ? street.slice(0, -ending.length) : street.replace(CODE_AT_END, '');
  return formatString(withoutCode(line, shownCode)).trim() + ending;
}

/** Any five digits may be a house number: outside Canada only the known code goes. */
function withoutCode(street: string, code: string): string {
  if (extractCountryFromStreetAddress(street) === 'ca') return removePostalCodeFromStreetAddress(street);
  const index = street.lastIndexOf(code);
  return index > 0 ? street.slice(0, index) + street.slice(index + code.length).replace(/^-\d{4}/u, '') : street;
}

/** Anywhere in the text. */
export function containsPostalCode(text: string, country: CountryCode): boolean {
  return new RegExp(country === 'ca' ? POSTAL_CODE : ZIP_CODE, 'u').test(text);
}

export function extractAddressFieldsFromGeoAPIResult(
  formattedAddress: string,
  components: readonly PlaceComponent[],
): PlaceFields {
  const fields: PlaceFields = { country: '', street: removePostalCodeFromStreetAddress(formattedAddress) };
  for (const { types, long_name: longName, short_name: shortName } of components) {
    if (types.includes('postal_code') || types.includes('postal_code_prefix')) {
      fields.code = longName;
    }
    if (types.includes('country') && types.includes('political')) {
      fields.country = shortName.toLowerCase();
    }
    if (types.includes('administrative_area_level_1')) {
      fields.province = longName.replaceAll(' ', '_').normalize('NFD').replace(/\p{M}/gu, '');
    }
  }
  return fields;
}

/** Null for an empty code. */
export function isPostalCodeValid(code: string | null | undefined, country?: string): boolean | null {
  return code ? new RegExp(`^(?:${country === 'us' ? ZIP_CODE : POSTAL_CODE})$`, 'u').test(code.trim()) : null;
}
