/*
 * Shows the region notice and has the contract checked while the component is shown. The notice
 * follows the user in the store. The check first waits for the settings, then runs for each user
 * that the store gives out, and passes the visit's signal on to the broadcast service. Its outcome
 * isn't used here; failures are logged.
 */
import { Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, from, mergeMap, switchMap } from 'rxjs';
import { logError } from '@app/core/errors/log-error';
import { otherCityUser } from '@app/core/places/regions';
import { selectUser } from '@app/core/store/auth-selectors';
import type { AppSettings } from '@app/records/app-settings';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { BroadcastJobsUtilService } from '@app/shifts/broadcast-jobs-util-service';
import { whileShown } from '@app/ui/page/while-shown';
import { RemoveUnderscoreWithSpacePipe } from '@app/ui/pipes/remove-underscore-with-space-pipe';

/** What both homes tell a business: that its region isn't served yet, and that the agreement has changed. */
@Component({
  selector: 'app-home-notices',
  imports: [RemoveUnderscoreWithSpacePipe, TranslatePipe],
  template: `
    @if (isUnserved()) {
      <p class="card">
        <i class="fa fa-info-circle" aria-hidden="true"></i>
        {{ 'HOME_TALENT.City not served' | translate: { city: user()?.address?.city | removeUnderscoreWithSpace } }}
      </p>
    }
  `,
  styles: `
    .card {
      background: var(--r-info-ground);
      text-align: center;
    }
    .fa {
      color: var(--r-focus);
    }
  `,
})
export class HomeNoticesComponent {
  private readonly store = inject(Store);
  private readonly company = inject(CompanyDashboardService);
  private readonly broadcasts = inject(BroadcastJobsUtilService);

  protected readonly user = this.store.selectSignal(selectUser);
  /**
   * Needs a finished sign-up, so no notice appears while the user is missing or still signing up.
   */
  protected readonly isUnserved = computed(
    () => this.user()?.isSignupProcessComplete && !otherCityUser(this.user()?.address),
  );

  /**
   * An empty settings list is dropped first, since checkContract takes its first entry apart and
   * would throw on undefined. When the store emits another user, mergeMap lets a running check
   * finish beside the new one.
   */
  constructor() {
    whileShown((visit) =>
      from(this.company.getAllSettings())
        .pipe(
          filter((settings) => settings.length > 0),
          switchMap(([settings]) =>
            this.store.select(selectUser).pipe(mergeMap(() => this.checkContract(settings, visit))),
          ),
        )
        .subscribe({ error: logError }),
    );
  }

  /**
   * Catches the failures of the contract call itself: an error that got out would end the stream,
   * and later changes of the user would go unchecked.
   */
  private async checkContract({ contractCutoffDate }: AppSettings, visit: AbortSignal): Promise<void> {
    const { isSignupProcessComplete, companyType, contractVersion, email = '' } = this.user() ?? {};
    if (!isSignupProcessComplete) return;
    await this.broadcasts
      .isLatestContractSignedByClient(companyType, contractVersion, contractCutoffDate, false, email, visit)
      .catch(logError);
  }
}
