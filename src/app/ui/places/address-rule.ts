import { type SchemaPathTree, validate } from '@angular/forms/signals';
import { type AddressEntry, addressFault, postalCodeFault } from './address-entry';

/** Within a form's schema. `missing` is said of an empty field. */
export function addressRule(address: SchemaPathTree<AddressEntry>, missing?: string): void {
  validate(address, ({ value }) => {
    const message = addressFault(value(), missing);
    return message ? { kind: value().text ? 'address' : 'required', message } : null;
  });
}

/** For a form that shows the address's postal code, too. */
export function postalCodeRule(address: SchemaPathTree<AddressEntry>): void {
  validate(address.code, ({ valueOf }) => {
    const message = postalCodeFault(valueOf(address));
    return message ? { kind: 'code', message } : null;
  });
}
