/*
 * Connects the picture actions to the server and to the worker's recorded step. A browser form is
 * uploaded directly; on a phone, one action picks the file and dispatches a second that uploads
 * it. Both ways meet in upload, which handles reloading and failure alike, and differ in what
 * follows success: the form leads to the skills step, the phone's file to the resume step.
 */
import { Service, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { selectToken } from '@app/core/store/auth-selectors';
import { react } from '@app/core/store/react';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import type { UserRecord } from '@app/records/users/user-record';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner, FILE_UNANSWERED } from '@app/ui/page/action-runner';
import { onBoardingStafferChooseImageFromMobileAction } from '@app/ui/pictures/choose-picture-actions';
import { ImagesService } from '@app/ui/pictures/images-service';
import { PopupService } from '@app/ui/popups/popup-service';
import * as staffer from '../onboarding-staffer-actions';

/** Uploads a worker's picture, from a browser's form or from the phone's camera or gallery. */
@Service({ autoProvided: false })
export class PictureEffects {
  private readonly store = inject(Store);
  private readonly actions = inject(ActionRunner);
  private readonly server = inject(OnBoardingStafferService);
  private readonly images = inject(ImagesService);
  private readonly me = inject(SignedInUser);
  private readonly popups = inject(PopupService);
  private readonly nav = inject(NavController);
  /**
   * A signal, so the token is the one held when a picture has been picked, not when the service
   * was made.
   */
  private readonly token = this.store.selectSignal(selectToken);

  readonly addProfileImageAction$ = react(staffer.onBoardingStafferAddProfileImageAction, ({ credentials }) => {
    // Not awaited: the worker moves on to the next page while the upload is still running.
    void this.nav.navigateForward('/onboarding-staffer/professional-information');
    return this.upload(
      () => this.server.addProfilePicture(credentials),
      (user) => this.store.dispatch(staffer.onBoardingStafferAddProfileImageSuccessAction({ user })),
    );
  });

  /**
   * Recording the step hangs on the success action, so it happens only once an upload has returned
   * a user.
   */
  readonly addProfileImageSuccessAction$ = react(staffer.onBoardingStafferAddProfileImageSuccessAction, () =>
    this.reach(NavigationStep.STAFFER_SKILLS),
  );

  readonly addProfileImageFailureAction$ = react(staffer.onBoardingStafferAddProfileImageFailureAction, () =>
    this.popups.showPopup('Error', 'Something went wrong, please try again'),
  );

  /**
   * Choosing and uploading are separate actions. If the chooser's stream fails or ends without a
   * value, firstValueFrom rejects and the upload action isn't dispatched.
   */
  readonly stafferChooseImageFromMobileAction$ = react(onBoardingStafferChooseImageFromMobileAction, async (asked) => {
    const filePath = await firstValueFrom(this.images.choosePicture(asked.sourceType));
    this.store.dispatch(staffer.onBoardingStafferUploadMobilePictureAction({ filePath, token: this.token() ?? '' }));
  });

  /**
   * Records its step directly and skips the success action, which would record STAFFER_SKILLS
   * instead.
   */
  readonly uploadMobilePictureAction$ = react(staffer.onBoardingStafferUploadMobilePictureAction, (picked) =>
    this.upload(
      () => firstValueFrom(this.images.uploadPicture(picked.filePath, picked.token)),
      () => this.reach(NavigationStep.STAFFER_RESUME_UPLOAD),
    ),
  );

  /**
   * Both ways run under the same action name. The caller supplies the request and what follows it;
   * a failure becomes the failure action, whose reaction shows the popup.
   */
  private upload(send: () => Promise<UserRecord>, done: (user: UserRecord) => void): Promise<boolean> {
    return this.actions.run('upload-worker-picture', {
      send,
      reload: () => this.me.reload(),
      done,
      failed: (error) => this.store.dispatch(staffer.onBoardingStafferAddProfileImageFailureAction({ error })),
      unknown: FILE_UNANSWERED,
    });
  }

  /**
   * Navigates nowhere itself: it dispatches an update of the user that carries only the step.
   */
  private reach(currentNavStep: NavigationStep): void {
    this.store.dispatch(staffer.onBoardingStafferUpdateUserAction({ credentials: { currentNavStep } }));
  }
}
