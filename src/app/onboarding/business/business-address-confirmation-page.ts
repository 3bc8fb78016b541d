/*
 * Shows the signed-in user's address on a map and turns the submitted place into a store action.
 * On submit, `confirm` first looks up the whitelist status of the user's e-mail, and that answer
 * decides which onboarding step goes out with the address. The action is dispatched after a
 * successful lookup; otherwise an alert appears and nothing reaches the store.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import type { AddressChange } from '@app/records/requests/user-requests';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import type { SentAddress } from '@app/ui/places/address-entry';
import { AddressMapComponent } from '@app/ui/places/address-map-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { LogoutButtonComponent } from '../logout-button-component';
import { onBoardingCompanyAddressConfimationAction } from './onboarding-company-actions';
import { TRY_AGAIN, skipsAgreement } from './sign-up-rules';

/** A new business checks its address on the map. */
@Component({
  selector: 'app-address-confirmation',
  imports: [AddressMapComponent, HeaderComponent, IonContent, LogoutButtonComponent],
  template: `
    <shared-header><app-logout-button /></shared-header>
    <ion-content>
      <div class="page"><shared-address-map [address]="user()?.address" (formSubmitted)="confirm($event)" /></div>
    </ion-content>
  `,
  styleUrl: './step-page.scss',
})
export class BusinessAddressConfirmationPage {
  private readonly store = inject(Store);
  private readonly actions = inject(ActionRunner);
  private readonly users = inject(UserService);
  private readonly popups = inject(PopupService);
  protected readonly user = inject(SignedInUser).user;

  protected confirm(place: SentAddress['street']): Promise<boolean> {
    // Read once at the start, so the lookup and the later choice of step use the same e-mail even
    // if the user signal changes in between.
    const email = this.user()?.email ?? '';
    const tellFailure = () => this.popups.showPopup('Error', TRY_AGAIN);
    return this.actions.run('check-whitelist', {
      // `firstValueFrom` settles on the first value and rejects if the stream ends without one.
      send: () => firstValueFrom(this.users.checkEmailWhiteListStatus(email)),
      done: ({ status }) => {
        const { DISPLAY_PICTURE_SIGNUP, BUSINESS_CONTRACT } = NavigationStep;
        // The contract step is passed over when `skipsAgreement` holds for this e-mail and status;
        // otherwise `BUSINESS_CONTRACT` comes next.
        const currentNavStep = skipsAgreement(email, status) ? DISPLAY_PICTURE_SIGNUP : BUSINESS_CONTRACT;
        // The server reads a street's text or a whole place in the address's stead.
        const credentials = { address: place as AddressChange, currentNavStep };
        this.store.dispatch(onBoardingCompanyAddressConfimationAction({ credentials }));
      },
      failed: tellFailure,
      unknown: tellFailure,
      overlay: false,
    });
  }
}
