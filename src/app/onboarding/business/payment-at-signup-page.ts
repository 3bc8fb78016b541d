/*
 * Offers to put a card on file during sign-up or to go on without one. Accepting opens a checkout
 * that was prepared along with the page; the source it yields goes to `addCard`, which stores the
 * card and then takes the same way on as a refusal. Going on dispatches a single action with the
 * next step and its route, so the save and the navigation happen in `OnboardingCompanyEffects`.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { serverErrorText } from '@app/core/errors/error-text';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import type { CheckoutSource } from '@app/ui/checkout/card-checkout';
import { CheckoutService } from '@app/ui/checkout/checkout-service';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { ActionRunner } from '@app/ui/page/action-runner';
import { whileShown } from '@app/ui/page/while-shown';
import { PopupService } from '@app/ui/popups/popup-service';
import { LogoutButtonComponent } from '../logout-button-component';
import { onBoardingCompanyUpdateUserAction } from './onboarding-company-actions';

/** A card at sign-up, for the businesses whose stored step asks for one. */
@Component({
  selector: 'app-payment-at-signup',
  imports: [HeaderComponent, IonButton, IonContent, LogoutButtonComponent, TranslatePipe],
  template: `
    <shared-header><app-logout-button /></shared-header>
    <ion-content>
      <div class="page">
        <h1 class="page-title capitals">{{ 'PAYMENT_AT_SIGNUP.title' | translate }}</h1>
        <p class="secondary">{{ 'PAYMENT_AT_SIGNUP.paymentDetailRequiredwarning' | translate }}</p>
        <div class="foot">
          <p class="card secondary">{{ 'PAYMENT_AT_SIGNUP.creditCardWarning' | translate }}</p>
          <ion-button (click)="openCheckout()">{{ 'PAYMENT_AT_SIGNUP.accept' | translate }}</ion-button>
          <ion-button color="dark" (click)="goOn()">{{ 'PAYMENT_AT_SIGNUP.reject' | translate }}</ion-button>
        </div>
      </div>
    </ion-content>
  `,
  styleUrl: './step-page.scss',
})
export class PaymentAtSignupPage {
  private readonly store = inject(Store);
  private readonly actions = inject(ActionRunner);
  private readonly users = inject(UserService);
  private readonly popups = inject(PopupService);
  private readonly signedIn = inject(SignedInUser);
  private readonly user = this.signedIn.user;
  /**
   * Prepared once, as the page is made, so the callback is in place before the button can open the
   * checkout.
   */
  private readonly checkout = inject(CheckoutService).prepare((source) => void this.addCard(source));

  constructor() {
    // The outer function opens nothing; it only hands back the one that closes the checkout.
    whileShown(() => () => void this.checkout.close());
  }

  protected async openCheckout(): Promise<void> {
    await this.checkout.open(this.user()?.email ?? '');
  }

  /**
   * The effect navigates only after the step is saved, so a failed save leaves the user here with
   * a popup. The step matters later as well: `addLogoSuccess$` ends an open sign-up only at
   * DISPLAY_PICTURE_SIGNUP, so another value here would leave it open after the upload.
   */
  protected goOn(): void {
    const credentials = { currentNavStep: NavigationStep.DISPLAY_PICTURE_SIGNUP };
    const redirectLink = '/onboarding-company/add-company-logo';
    this.store.dispatch(onBoardingCompanyUpdateUserAction({ credentials, redirectLink }));
  }

  private addCard(source: CheckoutSource): Promise<boolean> {
    const { _id = '', email = '' } = this.user() ?? {};
    return this.actions.run('add-card', {
      // `_id` comes first and `id` steps in when it is missing or empty: a source with only `id:
      // 'c1'` sends `c1`.
      send: () => this.users.userCreditCardAdd(_id, { id: source._id || source.id, email }),
      // Refreshes the record from which `unknown` reads `hasCreditCard`.
      reload: () => this.signedIn.reload(),
      done: () => this.goOn(),
      // Without an answer the user's record tells whether the card is on file now.
      unknown: () => (this.user()?.customer?.hasCreditCard ? this.goOn() : {}),
      failed: (error) => this.popups.showPopup('Error', serverErrorText(error)),
    });
  }
}
