import { type Actions, createEffect, ofType } from '@ngrx/effects';
import type { ActionCreator } from '@ngrx/store';
import { mergeMap } from 'rxjs';

/**
 * An effect that only does something and dispatches nothing. A failure is reported and ends the handling of that one
 * action.
 */
export function react<C extends ActionCreator>(
  actions$: Actions,
  creator: C,
  handle: (action: ReturnType<C>) => unknown,
) {
  return createEffect(
    () =>
      actions$.pipe(
        ofType(creator),
        mergeMap(async (action) => {
          try {
            await handle(action as ReturnType<C>);
          } catch (error) {
            console.error('error: ', error);
          }
        }),
      ),
    { dispatch: false },
  );
}
