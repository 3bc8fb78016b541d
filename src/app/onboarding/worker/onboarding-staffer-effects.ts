import { Service, inject } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { concatMap } from 'rxjs';
import { selectUserId } from '@app/core/store/auth-selectors';
import { logError } from '@app/core/errors/log-error';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';
import { onBoardingStafferUpdateNavigationStepAction } from './onboarding-staffer-actions';

/** What the worker's sign-up sends to the server. */
@Service({ autoProvided: false })
export class OnboardingStafferEffects {
  private readonly actions$ = inject(Actions);
  private readonly server = inject(OnBoardingStafferService);
  private readonly userId = inject(Store).selectSignal(selectUserId);

  /** One after another: the step that was reached last must be the one that stays. */
  readonly updateUserRoute$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(onBoardingStafferUpdateNavigationStepAction),
        concatMap(async ({ currentNavStep }) => {
          const userId = this.userId();
          if (!userId) return;
          try {
            await this.server.updateNavigationStep(userId, currentNavStep);
          } catch (error) {
            logError(error);
          }
        }),
      ),
    { dispatch: false },
  );
}
