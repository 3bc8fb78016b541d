import { ErrorHandler, inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action, ActionCreator } from '@ngrx/store';
import { mergeMap } from 'rxjs';

/**
 * An effect that only does something and dispatches nothing. A failure goes where all uncaught ones go, and ends the
 * handling of that one action. Declare it where effects are declared: in the fields of an effects class.
 */
export function react<C extends ActionCreator>(creator: C, handle: (action: ReturnType<C>) => unknown) {
  const actions$ = inject<Actions<Action>>(Actions);
  const errors = inject(ErrorHandler);
  return createEffect(
    () =>
      actions$.pipe(
        ofType(creator),
        mergeMap(async (action) => {
          try {
            await handle(action);
          } catch (error) {
            errors.handleError(error);
          }
        }),
      ),
    { dispatch: false },
  );
}
