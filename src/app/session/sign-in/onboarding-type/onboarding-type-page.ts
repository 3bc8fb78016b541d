import { Component, inject, injectAsync } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type ParamMap } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { logError } from '@app/core/errors/log-error';
import { RostlyRebrandingService } from '@app/ui/headers/rostly-rebranding-service';
import { StorageKeys } from '@app/core/storage/storage-keys';
import { AccountTypeChoice, OnboardingTypeFormComponent } from './onboarding-type-form-component';

/** Codes of a sign-up link; their storage keys are their names in the link. */
const LINK_CODES = [StorageKeys.VOUCHER, StorageKeys.REFERRAL_CODE, StorageKeys.TEAM_CODE];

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
  private readonly storage = inject(LocalStorageService);
  private readonly nav = inject(NavController);
  private readonly analytics = injectAsync(() =>
    import('@app/core/outside/analytics-service').then((m) => m.AnalyticsService),
  );

  constructor() {
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((params) => this.ensureVoucherAndStore(params));
    void inject(RostlyRebrandingService).setLogoBasedOnExpertise();
  }

  protected navBack(): void {
    void this.nav.navigateBack('/auth/login');
  }

  protected onAccountTypeSubmit(choice: AccountTypeChoice): void {
    if (choice === AccountTypeChoice.COMPANY) {
      void this.nav.navigateForward('/onboarding-company/company-information');
      return;
    }
    this.analytics().then((analytics) => analytics.setUserProperty('user_type', 'Work'), logError);
    void this.nav.navigateForward('/onboarding-staffer/expertise');
  }

  /** The sign-up forms and the set-up after them read the codes; an earlier link's stay until replaced. */
  private ensureVoucherAndStore(params: ParamMap): void {
    for (const key of LINK_CODES) {
      const code = params.get(key);
      if (code) this.storage.setSingleKey(key, code);
    }
  }
}
