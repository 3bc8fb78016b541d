import { type Signal, computed } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import type { AbstractControl, ValidationErrors } from '@angular/forms';
import type { FieldState, ValidationError } from '@angular/forms/signals';
import { map, of, startWith, switchMap } from 'rxjs';

type Field = () => Pick<FieldState<unknown>, 'dirty' | 'touched' | 'errors'> & { value: Signal<unknown> };

/** The control of a reactive form, or the field of a signal form. */
export type AnyControl = AbstractControl | Field;

/** The control's errors once the user has been there: changed it, left it, or tried to send the form. */
export function shownErrors(control: Signal<AnyControl | null | undefined>): Signal<ValidationErrors | null> {
  const ofReactiveForm = toSignal(
    toObservable(control).pipe(
      switchMap((current) => {
        if (!current || typeof current === 'function') return of(null);
        return current.events.pipe(
          startWith(null),
          map(() => (current.dirty || current.touched ? current.errors : null)),
        );
      }),
    ),
    { initialValue: null },
  );
  return computed(() => {
    const current = control();
    if (typeof current !== 'function') return ofReactiveForm();
    const { dirty, touched, errors } = current();
    return (dirty() || touched()) && errors().length > 0 ? Object.fromEntries(errors().map(toEntry)) : null;
  });
}

/** A signal form's error, named as a reactive form names it. */
function toEntry(error: ValidationError & { minLength?: number }): [kind: string, detail: unknown] {
  if (error.message) return ['message', error.message];
  return error.kind === 'minLength' ? ['minlength', { requiredLength: error.minLength }] : [error.kind, error];
}
