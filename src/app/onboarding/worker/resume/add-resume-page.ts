/*
 * Lets the worker upload a resume and then chooses the next page from how far the sign-up has
 * come. The form hands the file to ResumeUpload, and the button is enabled only once the user
 * record has a resumeUrl. goOn then reads the same record to tell a finished sign-up, a visit from
 * the remaining steps and a first pass apart.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { FROM_REMAINING_STEPS, NavigationStep } from '@app/records/onboarding/navigation-step';
import { ResumeUpload } from '@app/session/resume-upload';
import { SignedInUser } from '@app/session/signed-in-user';
import { AddResumeFormComponent } from '@app/ui/documents/add-resume-form-component';
import { ContractorHeaderComponent } from '@app/ui/headers/contractor-header-component';
import { onBoardingStafferUpdateUserAction } from '../onboarding-staffer-actions';
import { BottomBarComponent } from '@app/notifications/tab-bar/bottom-bar-component';

/** The resume on a page of its own, after the picture. */
@Component({
  selector: 'app-add-resume',
  imports: [
    AddResumeFormComponent,
    ContractorHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    BottomBarComponent,
    TranslatePipe,
  ],
  template: `
    <ion-header class="ion-no-border">
      <app-contractor-header subTitle="Upload Resume" [userData]="userData()" [showMenuOption]="true" />
    </ion-header>
    <ion-content>
      <div class="page">
        <app-add-resume-form [userData]="userData()" (fileSubmitted)="resume.send($event)" />
        <ion-button [disabled]="!userData()?.resumeUrl" (click)="goOn()">
          {{ 'ADD_RESUME.submit' | translate }}
          <span class="arrow" slot="end"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
        </ion-button>
      </div>
    </ion-content>
    @if (userData()?.isSignupProcessComplete) {
      <ion-footer class="ion-no-border"><app-bottom-bar /></ion-footer>
    }
  `,
  styleUrl: '../../column.scss',
})
export class AddResumePage {
  private readonly store = inject(Store);
  private readonly nav = inject(NavController);

  protected readonly resume = inject(ResumeUpload);
  protected readonly userData = inject(SignedInUser).user;

  /**
   * An approved worker with a finished sign-up goes home. A finished but unapproved one, or one
   * who came from the remaining steps, goes to get-ready. Everyone else is in the first pass and
   * goes on to the skill rates.
   */
  protected goOn(): Promise<boolean> {
    // Without a user record all three are undefined, which falls through to the first pass.
    const { isSignupProcessComplete, profile_approved, previousNavStep } = this.userData() ?? {};
    if (isSignupProcessComplete && profile_approved) return this.nav.navigateForward('/talent-dashboard/home');
    if (isSignupProcessComplete || previousNavStep === FROM_REMAINING_STEPS) {
      return this.nav.navigateForward('/onboarding-staffer/get-ready');
    }
    // Only this path moves currentNavStep; the returns above leave the recorded step as it is.
    const credentials = { currentNavStep: NavigationStep.STAFFER_SET_SKILLS_RATE };
    this.store.dispatch(onBoardingStafferUpdateUserAction({ credentials }));
    return this.nav.navigateForward('/onboarding-staffer/add-skills-rate');
  }
}
