/*
 * Shows the wallet balance of the signed-in business and turns a voucher code into credit. The
 * balance is computed from the signed-in user and not from a request of its own, so it changes
 * when that record does. Redeeming goes through the action runner, which clears the field after
 * the reply and reloads the user, and that brings the new balance onto the page.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { dollars } from '@app/core/money/money';
import { recordLoad } from '@app/session/record-load';
import { SignedInUser } from '@app/session/signed-in-user';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { ActionRunner } from '@app/ui/page/action-runner';
import { PopupService } from '@app/ui/popups/popup-service';
import { BusinessFrameComponent } from '../business-frame-component';
import { isAmericanBusiness } from './invoice-rules';

/** The credit that pays the business's coming invoices, and the place to redeem a voucher into it. */
@Component({
  selector: 'app-wallet',
  imports: [BusinessFrameComponent, IonButton],
  template: `
    <app-business-frame inCapitals heading="Credit Notes" [refresh]="() => record.reload()">
      <dl class="card">
        <dt class="secondary">Available</dt>
        <dd class="figures">{{ balance() }}</dd>
      </dl>
      <div class="card">
        <h2 class="card-title" id="voucher-heading">Enter Voucher Code To Redeem</h2>
        <div class="actions">
          <input
            #typed
            class="field"
            placeholder="Enter voucher here"
            autocomplete="off"
            autocapitalize="characters"
            aria-labelledby="voucher-heading"
            [value]="code()"
            (input)="code.set(typed.value)"
            (keydown.enter)="redeem()"
          />
          <ion-button (click)="redeem()">Redeem</ion-button>
        </div>
      </div>
    </app-business-frame>
  `,
  styles: `
    dl {
      padding-block: 32px;
      text-align: center;
    }
    dd {
      font-size: 40px;
      line-height: 48px;
      font-weight: 700;
    }
    .actions > .field {
      flex: 8 1 240px;
    }
  `,
})
export class BusinessWalletPage {
  private readonly actions = inject(ActionRunner);
  private readonly calls = inject(CompanyDashboardService);
  private readonly popups = inject(PopupService);
  private readonly signedIn = inject(SignedInUser);

  protected readonly record = recordLoad();
  protected readonly code = signal('');
  /**
   * Address and wallet are both undefined while there is no user, so the two helpers have to
   * accept that.
   */
  protected readonly balance = computed(() => {
    const { address, wallet } = this.signedIn.user() ?? {};
    return `${isAmericanBusiness(address) ? 'US' : 'CA'}${dollars(wallet)}`;
  });

  protected redeem(): Promise<boolean> {
    // The field's autocapitalize steers on-screen keyboards only; a code that is pasted or typed
    // on a hardware keyboard can still arrive in lower case.
    const code = this.code().toUpperCase();
    const { _id = '', address, wallet = 0 } = this.signedIn.user() ?? {};
    // Texan cities such as Houston have no zone named after them, so the whole province goes by
    // Chicago.
    const timeZone = `America/${address?.province === 'Texas' ? 'Chicago' : address?.city}`;
    return this.actions.run('redeem-voucher', {
      // An empty field gets a popup of its own, and answering false ends the run before anything
      // is sent.
      ask: async () => {
        if (!code) await this.popups.tell('Error!', 'Write Code to Redeem', 'incomplete');
        return Boolean(code);
      },
      // The wallet goes along as this page last knew it, with 0 standing in for a missing one.
      send: () => this.calls.redeemCode(code, wallet, timeZone, _id),
      after: () => this.code.set(''),
      // The reply isn't used to work out the new balance; it comes from fetching the user again.
      reload: () => this.signedIn.reload(),
      done: { heading: 'Congratulations!', message: 'You redeem your code', imgURL: 'assets/images/thumbs-up.png' },
      failed: () => ({
        heading: 'Error!',
        message: 'Sorry, Voucher already used',
        imgURL: 'assets/images/sorry1.png',
      }),
    });
  }
}
