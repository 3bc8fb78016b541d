import { Service } from '@angular/core';
import * as addresses from './addresses';

/** Postal codes of Canadian and US addresses, and places as address fields. */
@Service()
export class AddressModificationService {
  readonly extractCountryFromStreetAddress = addresses.extractCountryFromStreetAddress;
  readonly removePostalCodeFromStreetAddress = addresses.removePostalCodeFromStreetAddress;
  readonly formatString = addresses.formatString;
  readonly updateUserStreet = addresses.updateUserStreet;
  readonly extractAddressFieldsFromGeoAPIResult = addresses.extractAddressFieldsFromGeoAPIResult;
  readonly isPostalCodeValid = addresses.isPostalCodeValid;
}
