import { type SchemaPath, validate } from '@angular/forms/signals';
import { isPostalCodeValid } from '@app/core/places/addresses';

/** Within a form's schema: the code must be one of the country ("ca", "us"; "us" where there is none). */
export function postalCodeValidator(code: SchemaPath<string>, country: SchemaPath<string>): void {
  validate(code, ({ value, valueOf }) => {
    if (!value()) return { kind: 'code', message: '(Required)' };
    const isValid = isPostalCodeValid(value(), valueOf(country) || 'us');
    return isValid ? null : { kind: 'code', message: 'Postal code is incorrect' };
  });
}
