/*
 * Shows the privacy statement with two answers below it and stores the codes of the link that led
 * here. Accepting goes forward to the choice of account type, with this page left on the stack to
 * come back to; rejecting makes the login page the new root, so there is no way back to the
 * statement. Storing happens on construction, before either button can be pressed.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { keepLinkCodes } from '@app/session/link-codes';
import { PrivacyStatementComponent } from './privacy-statement-component';

/** Where a sign-up link may begin: the statement, to be accepted before choosing an account. */
@Component({
  selector: 'app-privacy-aggrement',
  imports: [IonButton, IonContent, PrivacyStatementComponent, TranslatePipe],
  template: `
    <ion-content>
      <div class="page reading">
        <app-privacy-statement logo="assets/images/logo.png" />
        <div class="answers">
          <ion-button id="accept-btn" (click)="nav.navigateForward('/auth/onboarding-type')">
            {{ 'PRIVACY_AGGREMENT.accept' | translate }}
          </ion-button>
          <ion-button color="dark" (click)="nav.navigateRoot('/auth/login')">
            {{ 'PRIVACY_AGGREMENT.reject' | translate }}
          </ion-button>
        </div>
      </div>
    </ion-content>
  `,
  styles: `
    .answers {
      display: grid;
      gap: 12px;
    }
  `,
})
export class PrivacyAggrementPage {
  /**
   * Protected rather than private, since the template calls it directly and Angular templates
   * can't reach private members.
   */
  protected readonly nav = inject(NavController);

  constructor() {
    // Has to run while the page is being opened: both buttons navigate to fixed paths that carry
    // no codes along, so whatever the link brought must be kept before the user moves on.
    keepLinkCodes();
  }
}
