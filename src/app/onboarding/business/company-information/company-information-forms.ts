/*
 * Builds the three sign-up forms with their rules, and picks the alert for a form that fails them.
 * Each rule gives its fault a `kind`, and `refusalOf` reads those kinds to choose between a
 * fault's own message and the general request to fill in the fields. A new rule's kind therefore
 * also decides what the alert says.
 */
import { signal } from '@angular/core';
import { type SchemaPath, form, required, validate } from '@angular/forms/signals';
import { EMAIL, PASSWORD } from '@app/core/text/name-patterns';
import { keptDraft } from '@app/ui/page/draft';
import { addressEntry } from '@app/ui/places/address-entry';
import { addressRule } from '@app/ui/places/address-rule';

const FILL_ALL = 'Please fill all the required fields';
const REQUIRED = 'This field is required';
/**
 * Tied to the end of the text alone; the start is left to `EMAIL` itself.
 */
const EMAIL_END = new RegExp(`${EMAIL}$`);
const WEAK_PASSWORD = 'Password must be 8 characters long, having alphabets, numbers and special characters';

export const plainEmail = (typed: string): string => typed.trim().toLowerCase();

/** A fault that the alert names in its own words, as it does the address's; for all others it asks to fill in the fields. */
const named = (message: string) => ({ kind: 'named', message });

/** Blanks alone are no answer. */
export function filledRule(field: SchemaPath<string>): void {
  validate(field, ({ value }) => (value().trim() ? null : { kind: 'required', message: REQUIRED }));
}

export function phoneRule(phone: SchemaPath<string>): void {
  filledRule(phone);
  // Empty text passes here so that `filledRule` alone reports it. "5551234567" passes, while
  // "555-1234" is a named fault.
  validate(phone, ({ value }) => (/^(\d{10})?$/.test(value()) ? null : named('Invalid Phone number')));
}

export function emailRule(address: SchemaPath<string>): void {
  required(address, { message: REQUIRED });
  validate(address, ({ value }) => {
    const email = plainEmail(value());
    if (!value()) return null;
    // Text without the rough shape, such as "ann@", is "malformed" and leads to the general alert;
    // a fault from the stricter pattern below is named and reaches the alert in its own words.
    if (!/^[^\s@]+@[^\s@]+$/.test(email)) return { kind: 'malformed', message: 'Email is invalid' };
    return EMAIL_END.test(email) ? null : named('Email is invalid');
  });
}

export function basicInformationForm() {
  const blank = { firstName: '', lastName: '', companyName: '', phoneNumber: '', address: addressEntry() };
  const model = keptDraft('company-information', () => blank);
  return form(model, (path) => {
    for (const field of [path.firstName, path.lastName, path.companyName]) filledRule(field);
    phoneRule(path.phoneNumber);
    addressRule(path.address, REQUIRED);
  });
}

export function accountInformationForm() {
  return form(signal({ email: '', password: '', confirmPassword: '' }), (path) => {
    emailRule(path.email);
    for (const field of [path.password, path.confirmPassword]) required(field, { message: REQUIRED });
    validate(path.password, ({ value }) => (!value() || PASSWORD.test(value()) ? null : named(WEAK_PASSWORD)));
    // `valueOf` makes this rule depend on the password too, so a later change there checks the
    // repetition again.
    validate(path.confirmPassword, ({ value, valueOf }) =>
      !value() || value() === valueOf(path.password)
        ? null
        : { kind: 'different', message: 'ONBOARDING_COMPANY_INFORMATION.password_match_error' },
    );
  });
}

export function additionalInformationForm() {
  const model = signal({ companyType: '', venueType: '', companyWebsite: '', companyDescription: '', siteNotes: '' });
  return form(model, (path) => {
    required(path.companyType);
    required(path.venueType);
  });
}

/** The alert's text for a step with these faults. */
export function refusalOf(faults: readonly { kind: string; message?: string }[]): string {
  // A lone phone fault gives "Invalid Phone number"; with a "required" fault beside it, the result
  // is `FILL_ALL`. An empty list also ends there, as it has no first message.
  return (faults.every(({ kind }) => kind === 'named' || kind === 'address') && faults[0]?.message) || FILL_ALL;
}
