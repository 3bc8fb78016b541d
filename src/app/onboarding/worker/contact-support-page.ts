/*
 * Shows the support number as a link that opens a text message, and lets the worker return to the
 * onboarding dashboard.
 */
import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { settings } from '@app/core/environment';
import { ONBOARDING_DASHBOARD } from '../step-basics';
import { StepFrameComponent } from '../step-frame-component';

/** Where a worker lands who has used up the attempts at the quiz. */
@Component({
  selector: 'app-contact-support',
  imports: [StepFrameComponent],
  template: `
    <app-step-frame lead="Contact" heading="Support" backPath="" (goOn)="goOn()">
      <p>
        If you're having any issues, please send an SMS to
        <a class="figures" [href]="'sms:' + supportNumber">{{ supportNumber }}</a>
      </p>
    </app-step-frame>
  `,
  styles: `
    a {
      padding-block: 12px;
    }
  `,
})
export class ContactSupportPage {
  private readonly nav = inject(NavController);
  /**
   * Everything but digits is dropped and +1 put in front, so "(555) 010-1234" becomes
   * "+15550101234". The setting must therefore leave out the country code. The same string serves
   * as the link's target and its text.
   */
  protected readonly supportNumber = `+1${settings.opsPhoneNumber.replaceAll(/\D/gu, '')}`;

  protected goOn(): void {
    void this.nav.navigateForward(ONBOARDING_DASHBOARD);
  }
}
