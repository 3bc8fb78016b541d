import type { Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import type { AbstractControl, ValidationErrors } from '@angular/forms';
import { map, of, startWith, switchMap } from 'rxjs';

/** The control's errors once the user has been there: changed it, left it, or tried to send the form. */
export function shownErrors(control: Signal<AbstractControl | null | undefined>): Signal<ValidationErrors | null> {
  const errors = toObservable(control).pipe(
    switchMap((current) => {
      if (!current) return of(null);
      return current.events.pipe(
        startWith(null),
        map(() => (current.dirty || current.touched ? current.errors : null)),
      );
    }),
  );
  return toSignal(errors, { initialValue: null });
}
