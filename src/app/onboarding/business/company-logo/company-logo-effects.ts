/*
 * Turns logo actions into uploads and their outcome into further actions. Form data from a page
 * goes straight to the user service, while a pick on a phone first yields a file path and then a
 * second action that uploads it. Both ways meet in `upload`, which reports by a success or a
 * failure action. Success can end the sign-up by dispatching a user update, which
 * `OnboardingCompanyEffects` saves; failure ends in a popup.
 */
import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { type Observable, firstValueFrom } from 'rxjs';
import { selectToken } from '@app/core/store/auth-selectors';
import { react } from '@app/core/store/react';
import { NavigationStep, readNavigationStep } from '@app/records/onboarding/navigation-step';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { ActionRunner, FILE_UNANSWERED } from '@app/ui/page/action-runner';
import { onBoardingCompanyChooseImageFromMobileAction } from '@app/ui/pictures/choose-picture-actions';
import { ImagesService } from '@app/ui/pictures/images-service';
import { PopupService } from '@app/ui/popups/popup-service';
import * as company from '../onboarding-company-actions';
import { TRY_AGAIN } from '../sign-up-rules';

/** Uploads a business's logo, during sign-up and from its profile. */
@Service({ autoProvided: false })
export class CompanyLogoEffects {
  private readonly store = inject(Store);
  private readonly runner = inject(ActionRunner);
  private readonly users = inject(UserService);
  private readonly images = inject(ImagesService);
  private readonly me = inject(SignedInUser);
  private readonly popups = inject(PopupService);
  private readonly token = this.store.selectSignal(selectToken);

  readonly addLogoAction$ = react(company.onBoardingCompanySignupAddLogoAction, ({ credentials }) =>
    this.upload(this.users.addCompanyLogo(credentials)),
  );

  readonly chooseImageFromMobile$ = react(onBoardingCompanyChooseImageFromMobileAction, async ({ sourceType }) => {
    // Rejects when the pick fails or ends without a path, so the dispatch below is skipped and
    // nothing is uploaded.
    const filePath = await firstValueFrom(this.images.choosePicture(sourceType));
    // The token is read after the pick, so one renewed while the user was choosing is the one that
    // goes along.
    this.store.dispatch(company.onBoardingCompanyUploadMobilePictureAction({ filePath, token: this.token() ?? '' }));
  });

  readonly uploadMobilePictureAction$ = react(company.onBoardingCompanyUploadMobilePictureAction, (picked) =>
    this.upload(this.images.uploadPicture(picked.filePath, picked.token)),
  );

  /** The logo ends a sign-up only where it is the last step: nobody gets around the agreement by the profile. */
  readonly addLogoSuccess$ = react(company.onBoardingCompanySignupAddLogoSuccessAction, () => {
    const { isSignupProcessComplete, currentNavStep } = this.me.user() ?? {};
    // At BUSINESS_CONTRACT with the sign-up still open this returns: the logo is stored and the
    // sign-up stays open. A business that is already complete passes at whatever step and has the
    // same two values saved again.
    if (!isSignupProcessComplete && readNavigationStep(currentNavStep) !== NavigationStep.DISPLAY_PICTURE_SIGNUP)
      return;
    const credentials = {
      currentNavStep: NavigationStep.NAVIGATION_NON_AUTHENTICATE_HOME,
      isSignupProcessComplete: true,
    };
    this.store.dispatch(company.onBoardingCompanyUpdateUserAction({ credentials }));
  });

  readonly addLogoFailure$ = react(company.onBoardingCompanySignupAddLogoFailureAction, () =>
    this.popups.showPopup('Error', TRY_AGAIN),
  );

  /**
   * Takes the request unsubscribed; it is subscribed when the runner calls `send`.
   */
  private upload(request: Observable<UserRecord>): Promise<boolean> {
    return this.runner.run('upload-logo', {
      send: () => firstValueFrom(request),
      reload: () => this.me.reload(),
      done: (user) => this.store.dispatch(company.onBoardingCompanySignupAddLogoSuccessAction({ user })),
      failed: (error) => this.store.dispatch(company.onBoardingCompanySignupAddLogoFailureAction({ error })),
      unknown: FILE_UNANSWERED,
    });
  }
}
