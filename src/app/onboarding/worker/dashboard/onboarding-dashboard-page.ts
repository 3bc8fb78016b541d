/*
 * Shows the onboarding steps with their markers and progress, and starts the submission. Flags
 * from the store and requirements loaded from services meet in one computed checklist, which is
 * rebuilt when either changes. A submission first has the server check the required credentials,
 * and only then dispatches the action that ApprovalEffects carries out.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { RouterLink } from '@angular/router';
import { Store, createSelector } from '@ngrx/store';
import { userHasPassedOnboardingIntroStepsAction } from '@app/core/store/auth-actions';
import * as auth from '@app/core/store/auth-selectors';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import { UserService } from '@app/session/user-service';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { LogoutButtonComponent } from '../../logout-button-component';
import { recordStep } from '../../record-step';
import { StepFrameComponent } from '../../step-frame-component';
import { onBoardingStafferSubmitForApprovalAction } from '../onboarding-staffer-actions';
import { SUBMISSION } from './approval-effects';
import { checklist } from './checklist';
import { RequirementsService } from './requirements-service';

/**
 * The keys must match those of FinishedSteps, because the result is passed to checklist() as it
 * is.
 */
const selectFinishedSteps = createSelector({
  personal: auth.selectHasCompletedPersonalInformation,
  contract: auth.selectHasCompletedContractorAgreement,
  professional: auth.selectHasCompletedProfessionalInformation,
  skills: auth.selectHasCompletedSkills,
  references: auth.selectHasCompletedReferences,
  backgroundCheck: auth.selectHasCompletedBackgroundCheck,
  quiz: auth.selectHasCompletedQuiz,
  quizIsLocked: auth.selectHasAvailedAllQuizAttempts,
});

/** All that a profile needs before it can be submitted, in any order. */
@Component({
  selector: 'app-onboarding-dashboard',
  imports: [LoadStateComponent, LogoutButtonComponent, RouterLink, StepFrameComponent],
  templateUrl: './onboarding-dashboard-page.html',
  styleUrl: './onboarding-dashboard-page.scss',
})
export class OnboardingDashboardPage {
  private readonly store = inject(Store);
  private readonly actions = inject(ActionRunner);
  private readonly users = inject(UserService);
  private readonly asked = inject(RequirementsService);
  private readonly finished = this.store.selectSignal(selectFinishedSteps);

  protected readonly user = this.store.selectSignal(auth.selectUser);
  /**
   * Without a user there is nothing to ask for, and the load gives undefined.
   */
  protected readonly requirements = new Load(async () => {
    const worker = this.user();
    return worker && this.asked.of(worker);
  });
  /**
   * Undefined as long as the requirements are, so the progress below reads 0 until they have
   * arrived.
   */
  protected readonly checklist = computed(() => {
    const requirements = this.requirements.value();
    return requirements && checklist(this.finished(), requirements);
  });
  /**
   * Rounded to whole percent: 8 of 9 steps show as 89.
   */
  protected readonly percentage = computed(() => Math.round(100 * (this.checklist()?.stepsCompleted ?? 0)));
  /** The step waits for it, though another page takes it. */
  protected readonly lacksOnlyPicture = computed(() => {
    // True only if resume and bio are there and the picture isn't; with two of them missing, the
    // picture isn't the only thing to point out.
    const { resumeUrl, bio, profileUrl } = this.user() ?? {};
    return Boolean(resumeUrl && bio && !profileUrl);
  });
  protected readonly markers = {
    arrow: { icon: 'fa-arrow-right', label: 'To do' },
    tick: { icon: 'fa-check', label: 'Done' },
    cross: { icon: 'fa-times', label: 'Not passed' },
    clock: { icon: 'fa-clock', label: 'In review' },
  };

  /**
   * The effect loads the requirements at first and again whenever the user in the store changes.
   * Reading user() outside untracked() is what makes it follow the record; the reload stands
   * inside, so that signals read while loading can't set off the effect again.
   */
  constructor() {
    this.store.dispatch(userHasPassedOnboardingIntroStepsAction());
    recordStep(NavigationStep.STAFFER_ONBOARDING_DASHBOARD);
    // A step's reload of the worker may answer only after its page was left.
    effect(() => this.user() && untracked(() => void this.requirements.reload()));
  }

  protected async submitForApproval(): Promise<void> {
    // The check below runs under a key of its own, so a submission already under way has to be
    // asked about separately. Without this, another press could send the profile a second time.
    if (this.actions.isRunning(SUBMISSION)) return;
    await this.actions.run('check-required-credentials', {
      send: () => this.users.checkRequiredCertificateIsUploaded(),
      // Only hands over: sending the profile and showing the outcome belong to the effects behind
      // this action.
      done: () => this.store.dispatch(onBoardingStafferSubmitForApprovalAction()),
      failed: () => ({
        heading: 'Invalid Credential',
        message: 'Please upload valid credential',
        imgURL: 'assets/images/notice.png',
      }),
      unknown: { message: 'We got no answer from Rostly. Please check your connection and try again.' },
    });
  }
}
