/*
 * Turns sign-up actions into server calls, questions, popups and navigation. Step changes and
 * background saves share one queue and are skipped for users who aren't workers. Address
 * confirmation runs through ActionRunner instead and reports its outcome as a further action,
 * which leads to navigation or a popup. Fetching certificates is left to OnboardingCertificates,
 * which fills the store itself.
 */
import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { RunOnce } from '@app/core/async/run-once';
import { SerialQueue } from '@app/core/async/serial-queue';
import { settings } from '@app/core/environment';
import { blockUserAction } from '@app/core/store/auth-actions';
import { selectUserId } from '@app/core/store/auth-selectors';
import { react } from '@app/core/store/react';
import { UserType } from '@app/records/users/user-record';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Questions } from '@app/ui/page/questions';
import { PopupService } from '@app/ui/popups/popup-service';
import { OnboardingCertificates } from './onboarding-certificates';
import * as staffer from './onboarding-staffer-actions';
import { OnboardingStafferUtilService } from './onboarding-staffer-util-service';

/** What several pages of the worker's sign-up send to the server. A page's own effects lie beside it. */
@Service({ autoProvided: false })
export class OnboardingStafferEffects {
  private readonly store = inject(Store);
  private readonly server = inject(OnBoardingStafferService);
  private readonly actions = inject(ActionRunner);
  private readonly me = inject(SignedInUser);
  private readonly runOnce = inject(RunOnce);
  private readonly popups = inject(PopupService);
  private readonly questions = inject(Questions);
  private readonly certificates = inject(OnboardingCertificates);
  private readonly util = inject(OnboardingStafferUtilService);
  /**
   * inTurn reads this signal twice, when a save is queued and when its turn comes, to notice a
   * change of user in between.
   */
  private readonly userId = this.store.selectSignal(selectUserId);
  /** The step that was reached last must be the one that stays. */
  private readonly saves = new SerialQueue();

  /** The device has the step at once: the app may be closed at any moment. */
  readonly updateUserRoute$ = react(staffer.onBoardingStafferUpdateNavigationStepAction, ({ currentNavStep }) => {
    // Comes before the local change as well, so for somebody who isn't a worker neither the device
    // nor the server gets the step.
    if (!this.isWorker()) return undefined;
    this.me.change({ currentNavStep });
    // Queued after the local change, so a slow or failing request doesn't hold back the step on
    // the device.
    return this.inTurn((userId) => this.server.updateNavigationStep(userId, currentNavStep));
  });

  /**
   * UserChanges can contain currentNavStep too. Going through the same queue keeps an older step
   * in such a save from overtaking a newer one.
   */
  readonly updateUser$ = react(staffer.onBoardingStafferUpdateUserAction, ({ credentials }) =>
    this.isWorker() ? this.inTurn(() => this.me.save(credentials)) : undefined,
  );

  readonly addressConfimation$ = react(staffer.onBoardingStafferAddressConfirmationAction, ({ credentials }) =>
    this.actions.run('confirm-worker-address', {
      // The outcome goes out as an action, and the two effects below do the rest. Code that
      // dispatches the success action itself would therefore also trigger the navigation.
      send: () => this.me.save(credentials),
      done: () => this.store.dispatch(staffer.onBoardingStafferAddressConfirmationSuccessAction()),
      failed: () => this.store.dispatch(staffer.onBoardingStafferAddressConfirmationFailureAction()),
    }),
  );

  readonly addressConfimationSuccess$ = react(staffer.onBoardingStafferAddressConfirmationSuccessAction, () =>
    this.util.ensureSignupCodeAndNavigate(),
  );

  readonly addressConfimationFailure$ = react(staffer.onBoardingStafferAddressConfirmationFailureAction, () =>
    this.popups.showPopup('Error', 'Something went wrong'),
  );

  readonly stafferContractNotEligibleAction$ = react(staffer.onBoardingStafferContractNotEligibleAction, () =>
    this.runOnce.run('not-eligible', async () => {
      const answer = await this.questions.ask({
        heading: 'Sorry',
        message:
          'You need to have the rights to work in Canada/US to be able to get registered on Rostly. If you have none, ' +
          'this account is blocked for good. Contact us at ' +
          `${settings.supportMailbox} when you have the necessary work permits in place.`,
        yes: 'Change answer',
        no: 'Block account',
        imgURL: 'assets/images/sorry1.png',
      });
      // Blocking hangs on the explicit answer 'no', which is the button 'Block account'. With
      // 'yes' or any other result nothing is dispatched. Swapping the two labels without changing
      // this test would block those who want to correct their answer.
      if (answer === 'no') this.store.dispatch(blockUserAction());
    }),
  );

  /**
   * The returned map isn't used here; the store gets it from the action that fetch dispatches.
   */
  readonly fetchCertificatesEffect$ = react(staffer.onBoardingStafferFetchCertificatesAction, ({ stafferId }) =>
    this.certificates.fetch(stafferId),
  );

  /** A business that looks into these pages keeps its own step, and so its own sign-up. */
  private isWorker(): boolean {
    // With no user loaded the optional chain gives undefined, which counts as not a worker.
    return this.me.user()?.type === UserType.STAFFER;
  }

  /** Nothing that still waits goes out for somebody who has signed out. */
  private inTurn(save: (userId: string) => Promise<unknown>): Promise<unknown> {
    // Remembers who asked for the save. If 'u1' queues one and 'u2' is signed in when its turn
    // comes, the comparison is false and save isn't called. A missing id stops it as well, so save
    // receives a real id.
    const userId = this.userId();
    return this.saves.run(async () => userId && userId === this.userId() && save(userId));
  }
}
