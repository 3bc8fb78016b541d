import { inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import type { Action, ActionCreator } from '@ngrx/store';
import { mergeMap } from 'rxjs';
import { logError } from '../errors/log-error';

/**
 * An effect that only does something and dispatches nothing. A failure is reported and ends the handling of that one
 * action. Declare it where effects are declared: in the fields of an effects class.
 */
export function react<C extends ActionCreator>(creator: C, handle: (action: ReturnType<C>) => unknown) {
  const actions$ = inject<Actions<Action>>(Actions);
  return createEffect(
    () =>
      actions$.pipe(
        ofType(creator),
        mergeMap(async (action) => {
          try {
            await handle(action);
          } catch (error) {
            logError(error);
          }
        }),
      ),
    { dispatch: false },
  );
}
