import { signal } from '@angular/core';
import { form, pattern, required, validate } from '@angular/forms/signals';
import { EMAIL, PASSWORD, PERSON_NAME } from '@app/core/text/name-patterns';

const WEAK_PASSWORD =
  'Password must be minimum 8 characters long, with upper case & lower case letters, numbers and special characters';

/** A phone's keyboard likes to add a blank, which isn't sent. Full stops stand one by one, and between other characters. */
const EMAIL_FIELD = new RegExp(`^\\s*(?!\\.|\\S*\\.[.@])${EMAIL}\\s*$`, 'u');

/** A weak password puts both fields at fault, and the first one says why. */
export function accountForm(notSame: () => string) {
  const model = signal({
    firstName: '',
    lastName: '',
    email: '',
    password: '',
    confirmPassword: '',
    privacyAcceptance: false,
    contactAcceptance: false,
  });
  return form(model, (path) => {
    required(path.firstName, { message: 'Please enter first name' });
    pattern(path.firstName, PERSON_NAME, { message: 'Invalid first name' });
    required(path.lastName, { message: 'Please enter last name' });
    pattern(path.lastName, PERSON_NAME, { message: 'Invalid last name' });
    required(path.email, { message: 'Please enter email address' });
    pattern(path.email, EMAIL_FIELD, { message: 'Invalid email address' });
    validate(path.password, ({ value }) =>
      PASSWORD.test(value()) ? null : { kind: 'weakPassword', message: WEAK_PASSWORD },
    );
    validate(path.confirmPassword, ({ value, valueOf }) => {
      if (value() !== valueOf(path.password)) return { kind: 'notSame', message: notSame() };
      return PASSWORD.test(value()) ? null : { kind: 'weakPassword' };
    });
    for (const consent of [path.privacyAcceptance, path.contactAcceptance]) {
      validate(consent, ({ value }) => (value() ? null : { kind: 'required' }));
    }
  });
}
