/*
 * Frames the rate form as a full page, with a header above and one of two bars below. The
 * signed-in user's record decides which: a finished sign-up gets the tab bar, otherwise a button
 * leads on to the quiz. The form appears only when there is a record, and it is handed that same
 * record.
 */
import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { logError } from '@app/core/errors/log-error';
import { SignedInUser } from '@app/session/signed-in-user';
import { ContractorHeaderComponent } from '@app/ui/headers/contractor-header-component';
import { whileShown } from '@app/ui/page/while-shown';
import { BottomBarComponent } from '@app/notifications/tab-bar/bottom-bar-component';
import { AddSkillsRateFormComponent } from './add-skills-rate-form-component';

/** A page of the settings, and during sign-up the step before the quiz. */
@Component({
  selector: 'app-set-skills-rate',
  imports: [
    AddSkillsRateFormComponent,
    BottomBarComponent,
    ContractorHeaderComponent,
    IonButton,
    IonContent,
    RouterLink,
  ],
  template: `
    @let worker = signedIn.user();
    <app-contractor-header
      subTitle="Set your rates"
      [userData]="worker"
      [showMenuOption]="worker?.isSignupProcessComplete"
    />
    <ion-content>
      @if (worker) {
        <div class="page reading"><shared-add-skills-rate-form [user]="worker" /></div>
      }
    </ion-content>
    @if (worker?.isSignupProcessComplete) {
      <app-bottom-bar />
    } @else {
      <footer class="bottom-bar">
        <ion-button routerLink="/onboarding-staffer/quiz">
          Next <span class="arrow" slot="end"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
        </ion-button>
      </footer>
    }
  `,
  styles: `
    .bottom-bar {
      padding-inline: max(20px, 50% - 280px);
    }
  `,
})
export class SetSkillsRatePage {
  /**
   * While there is no user, `isSignupProcessComplete` reads as undefined, so the header gets no
   * menu option and the bar with 'Next' is shown.
   */
  protected readonly signedIn = inject(SignedInUser);

  constructor() {
    // Fetches the record when the page is shown. A failure is only logged, and the page keeps
    // working with the record it has.
    whileShown(() => this.signedIn.reload().catch(logError));
  }
}
