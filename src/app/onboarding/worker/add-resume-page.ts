/*
 * Shows the resume form inside the step frame and decides where its button leads. A chosen file
 * goes from the form to ResumeUpload, while the signed-in user's record, read as a signal,
 * supplies the resumeUrl without which the worker can't go on. The same record tells a first
 * sign-up from a later return to this page.
 */
import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { FROM_REMAINING_STEPS, NavigationStep } from '@app/records/onboarding/navigation-step';
import { ResumeUpload } from '@app/session/resume-upload';
import { SignedInUser } from '@app/session/signed-in-user';
import { AddResumeFormComponent } from '@app/ui/documents/add-resume-form-component';
import { StepFrameComponent } from '../step-frame-component';
import { onBoardingStafferUpdateUserAction } from './onboarding-staffer-actions';

/** The resume on a page of its own, after the picture. */
@Component({
  selector: 'app-add-resume',
  imports: [AddResumeFormComponent, StepFrameComponent, TranslatePipe],
  template: `
    <app-step-frame
      subTitle="Upload Resume"
      [button]="'ADD_RESUME.submit' | translate"
      [canGoOn]="!!userData()?.resumeUrl"
      [showsTabs]="!!userData()?.isSignupProcessComplete"
      (goOn)="goOn()"
    >
      <app-add-resume-form [userData]="userData()" (fileSubmitted)="resume.send($event)" />
    </app-step-frame>
  `,
})
export class AddResumePage {
  private readonly store = inject(Store);
  private readonly nav = inject(NavController);

  protected readonly resume = inject(ResumeUpload);
  protected readonly userData = inject(SignedInUser).user;

  protected goOn(): Promise<boolean> {
    // The empty object stands in while there is no user, so every check below is false and the
    // worker is led on as in a first sign-up.
    const { isSignupProcessComplete, profile_approved, previousNavStep } = this.userData() ?? {};
    // This has to come before the next check, which also holds for an approved worker and would
    // send them to the get-ready page instead of home.
    if (isSignupProcessComplete && profile_approved) return this.nav.navigateForward('/talent-dashboard/home');
    if (isSignupProcessComplete || previousNavStep === FROM_REMAINING_STEPS) {
      return this.nav.navigateForward('/onboarding-staffer/get-ready');
    }
    // Only a first pass through the steps gets this far, so a later visit never sets the recorded
    // step back to the skills. The page changes without waiting for the update.
    const credentials = { currentNavStep: NavigationStep.STAFFER_SET_SKILLS_RATE };
    this.store.dispatch(onBoardingStafferUpdateUserAction({ credentials }));
    return this.nav.navigateForward('/onboarding-staffer/add-skills-rate');
  }
}
