/*
 * Sets the validation rules of the recurrence fields, which the template form applies to its
 * recurrence part.
 */
import { disabled, required, schema, validate } from '@angular/forms/signals';
import { nowInSeconds } from '@app/core/time/present';
import { timeError } from '@app/shifts/rules/time-errors';
import type { Recurrence } from './recurrence';

const MISSING = { kind: 'required' };

export const recurrenceChecks = schema<Recurrence>((path) => {
  required(path.startDate);
  disabled(path.repeatInterval, ({ valueOf }) => valueOf(path.frequency) === 'Daily');
  validate(path.days, ({ value }) => (value().length ? null : MISSING));
  for (const which of ['startTime', 'endTime'] as const) {
    validate(path[which], ({ value, valueOf }) => {
      if (!value()) return MISSING;
      // While the other time is still 0, this value stands in for it, so timeError gets the same
      // moment as start and end.
      const start = valueOf(path.startTime) || value();
      const end = valueOf(path.endTime) || value();
      const message = timeError(which, start, end, nowInSeconds());
      return message ? { kind: 'time', message } : null;
    });
  }
});
