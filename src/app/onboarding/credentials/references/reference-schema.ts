/*
 * Declares the checks for one reference. Contact person, email, phone and start date are checked
 * for both kinds, while the rest depend on the reference type, read live from the row, so
 * switching it changes what is demanded.
 */
import { applyWhen, pattern, required, schema } from '@angular/forms/signals';
import { COMPANY_NAME, EMAIL, PERSON_NAME } from '@app/core/text/name-patterns';
import { addressRule } from '@app/ui/places/address-rule';
import type { Reference } from './reference-rules';

/** A row is held only to the fields that its kind shows. */
export const referenceSchema = schema<Reference>((row) => {
  required(row.contactPerson);
  pattern(row.contactPerson, PERSON_NAME);
  required(row.companyEmail);
  pattern(row.companyEmail, new RegExp(`^${EMAIL}$`, 'u'));
  required(row.phoneNumber);
  // Ten bare digits, without separators or a country code.
  pattern(row.phoneNumber, /^\d{10}$/u);
  required(row.startDate);
  required(row.relation, {
    message: 'Please choose how you know them',
    when: ({ valueOf }) => valueOf(row.referenceType) === 'personal',
  });
  applyWhen(
    row,
    ({ value }) => value().referenceType === 'professional',
    (job) => {
      required(job.skill, { message: 'Please choose a job title' });
      required(job.companyName);
      pattern(job.companyName, COMPANY_NAME);
      addressRule(job.location, 'Invalid location');
      // A current job has an empty end date, which must not block the form.
      required(job.endDate, { when: ({ valueOf }) => !valueOf(job.isCurrentlyWorking) });
    },
  );
});
