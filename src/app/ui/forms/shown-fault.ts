import type { FieldState } from '@angular/forms/signals';

type Field = () => Pick<FieldState<unknown>, 'touched' | 'invalid' | 'errors'>;

/** Whether a field shows that it is at fault: once somebody has left it, or has tried to send the form. */
export const isRefused = (field: Field): boolean => field().touched() && field().invalid();

/** What it says then. `usual` are the words for a rule that has none of its own. */
export function shownFault(field: Field, usual = 'This field is required'): string {
  return isRefused(field)
    ? (field()
        .errors()
        .find(({ message }) => message)?.message ?? usual)
    : '';
}
