/*
 * Hosts the choice between worker and company and opens the first onboarding step of the chosen
 * side. On creation it also keeps the codes from the link that led here and sets the logo. The
 * form emits a choice, onAccountTypeSubmit turns it into a route, and the worker's way is reported
 * to analytics besides.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { injectLate } from '@app/core/async/inject-late';
import { logError } from '@app/core/errors/log-error';
import { RostlyRebrandingService } from '@app/ui/headers/rostly-rebranding-service';
import { keepLinkCodes } from '../../link-codes';
import { AccountTypeChoice, OnboardingTypeFormComponent } from './onboarding-type-form-component';

@Component({
  selector: 'app-onboarding',
  imports: [IonContent, OnboardingTypeFormComponent],
  template: `
    <ion-content>
      <div class="column">
        <button type="button" class="link back" (click)="navBack()">
          <i class="fa fa-arrow-left" aria-hidden="true"></i> Back
        </button>
        <app-onboarding-form (formSubmitted)="onAccountTypeSubmit($event)" />
      </div>
    </ion-content>
  `,
  styleUrl: '../entry-page.scss',
  styles: `
    .column {
      max-width: 808px;
    }
    .back {
      margin: 0;
    }
    .fa {
      margin-inline-end: 8px;
    }
  `,
})
export class OnboardingTypePage {
  private readonly nav = inject(NavController);
  /**
   * The dynamic import keeps analytics out of this page's own imports. The service is fetched when
   * a worker tile is chosen, not when the page opens.
   */
  private readonly analytics = injectLate(() =>
    import('@app/core/outside/analytics-service').then((m) => m.AnalyticsService),
  );

  constructor() {
    keepLinkCodes();
    void inject(RostlyRebrandingService).setLogoBasedOnExpertise();
  }

  protected navBack(): void {
    void this.nav.navigateBack('/auth/login');
  }

  protected onAccountTypeSubmit(choice: AccountTypeChoice): void {
    // A company returns early, so the user property below is set for workers alone.
    if (choice === AccountTypeChoice.COMPANY) {
      void this.nav.navigateForward('/onboarding-company/company-information');
      return;
    }
    // Not awaited: the navigation starts at once, however long the import takes. A failed load
    // goes to logError and doesn't keep the worker on this page.
    this.analytics().then((analytics) => analytics.setUserProperty('user_type', 'Work'), logError);
    void this.nav.navigateForward('/onboarding-staffer/expertise');
  }
}
