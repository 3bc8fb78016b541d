/*
 * Listens for the request to submit a profile, sends it to the server and turns the outcome into a
 * success or failure action. Two further effects answer those actions with a dialog or an error
 * popup, so the outcome is shown in one place however it was found out.
 */
import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { react } from '@app/core/store/react';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import * as staffer from '../onboarding-staffer-actions';

/**
 * Shared with the dashboard, which asks by this key whether a submission is still running.
 */
export const SUBMISSION = 'submit-for-approval';

/** Hands the finished profile to the back office. */
@Service({ autoProvided: false })
export class ApprovalEffects {
  private readonly store = inject(Store);
  private readonly actions = inject(ActionRunner);
  private readonly server = inject(OnBoardingStafferService);
  private readonly me = inject(SignedInUser);
  private readonly popups = inject(PopupService);

  readonly submitForApproval$ = react(staffer.onBoardingStafferSubmitForApprovalAction, () => {
    // Must be read before the run starts, because the reload replaces the record it is compared
    // with.
    const wasUnderReview = this.me.user()?.isUnderReview;
    const succeed = () => this.store.dispatch(staffer.onBoardingStafferSubmitForApprovalSuccessAction());
    return this.actions.run(SUBMISSION, {
      send: () => this.server.submitForApproval(),
      reload: () => this.me.reload(),
      done: succeed,
      failed: (error) => this.store.dispatch(staffer.onBoardingStafferSubmitForApprovalFailureAction({ error })),
      // When the outcome is unknown, the worker's record has to tell. Only a change from not under
      // review to under review counts as success; a profile that was under review beforehand
      // proves nothing about this request.
      unknown: () => (!wasUnderReview && this.me.user()?.isUnderReview ? succeed() : {}),
    });
  });

  /**
   * The dialog's component is imported on demand, so its code is loaded only once a submission has
   * succeeded.
   */
  readonly submitForApprovalSuccess$ = react(staffer.onBoardingStafferSubmitForApprovalSuccessAction, async () =>
    this.popups.showModal({
      heading: 'Well done!',
      btn: 'Ok',
      navigateRoute: '/talent-dashboard/home',
      component: (await import('./submit-for-approval-success-component')).SubmitForApprovalSuccessComponent,
      specificClass: 'socialSiteModal',
      imgURL: 'assets/images/hands-up.png',
    }),
  );

  readonly submitForApprovalFailure$ = react(staffer.onBoardingStafferSubmitForApprovalFailureAction, () =>
    this.popups.showPopup('Error', 'Something went wrong, try again'),
  );
}
