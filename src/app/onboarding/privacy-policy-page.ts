/*
 * Shows the privacy statement and picks header, back target and buttons by who is looking: a
 * guest, a business, a worker in the sign-up or one who has finished it. On show, it first reads
 * the step that the device has stored and then records itself as the current one, if the worker is
 * still signing up. The step read beforehand decides where "Back" and "Next" lead.
 */
import { Component, computed, inject, resource, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { PrivacyStatementComponent } from '@app/content/privacy/privacy-statement-component';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { NavigationStep, navigationStepRoutes, readNavigationStep } from '@app/records/onboarding/navigation-step';
import { UserType } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { ContractorHeaderComponent } from '@app/ui/headers/contractor-header-component';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { whileShown } from '@app/ui/page/while-shown';
import { BottomBarComponent } from '@app/notifications/tab-bar/bottom-bar-component';
import { isSigningUp, recordStep } from './record-step';
import { ONBOARDING_DASHBOARD } from './step-basics';

/** The privacy statement for whoever asks; for a worker who is signing up it is also a step. */
@Component({
  selector: 'app-privacy-policy',
  imports: [
    BottomBarComponent,
    ContractorHeaderComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    PrivacyStatementComponent,
  ],
  template: `
    @let isAtHome = !isBusiness() && user()?.isSignupProcessComplete;
    @if (isAtHome) {
      <app-contractor-header subTitle="Privacy Policy" [userData]="user()" />
    } @else {
      <shared-header [showBackButton]="true" [backPath]="backPath()" />
    }
    <ion-content>
      <div class="page reading">
        <app-privacy-statement [forWorker]="!isBusiness()" [logo]="logo.value()" />
        @if (isStep()) {
          <p>
            <ion-button (click)="nextStep()">
              Next <span class="arrow" slot="end"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
            </ion-button>
          </p>
        }
      </div>
    </ion-content>
    @if (isAtHome) {
      <app-bottom-bar />
    }
  `,
  styles: `
    p {
      text-align: end;
    }
  `,
})
export class PrivacyPolicyPage {
  private readonly storage = inject(LocalStorageService);
  private readonly nav = inject(NavController);
  /**
   * Undefined until the device has answered, and also when it has no step stored. "Next" then
   * leads to the dashboard.
   */
  private readonly stepBefore = signal<string | undefined>(undefined);

  protected readonly user = inject(SignedInUser).user;
  protected readonly logo = resource({ loader: () => this.storage.getRostlyTextLogo() });
  /**
   * False for a guest too, who therefore reads the worker's wording.
   */
  protected readonly isBusiness = computed(() => this.user()?.type === UserType.EMPLOYER);
  protected readonly isStep = computed(() => isSigningUp(this.user()));
  /** A visitor, and a worker who has a form half filled in, go back to where they came from. */
  protected readonly backPath = computed(() => {
    if (this.isBusiness()) return '/company-dashboard/home';
    // While the stored step is still being read, a signed-in worker gets the fixed path below.
    const goesBack = !this.user() || this.stepBefore() === NavigationStep.STAFFER_PERSONAL_INFORMATION;
    return goesBack ? undefined : '/onboarding-staffer/get-ready';
  });

  constructor() {
    // Asked before this step is written over it.
    whileShown(async () =>
      this.stepBefore.set(readNavigationStep((await this.storage.getLoggedInUserInfo())?.currentNavStep)),
    );
    // The signal itself is handed over, not its value, so whether the worker is signing up is
    // judged anew whenever the page comes on show.
    recordStep(NavigationStep.STAFFER_PRIVACY_POLICY, this.isStep);
  }

  /**
   * Returns to the step that the worker came from, or to the dashboard if that step has no route.
   */
  protected nextStep(): Promise<boolean> {
    const step = this.stepBefore() ?? '';
    // An app reopened here finds this very page as the stored step. Following its route would keep
    // the worker on the page, so it counts as none and the dashboard takes over.
    const before = step === NavigationStep.STAFFER_PRIVACY_POLICY ? undefined : navigationStepRoutes[step];
    return this.nav.navigateBack(before ?? ONBOARDING_DASHBOARD);
  }
}
