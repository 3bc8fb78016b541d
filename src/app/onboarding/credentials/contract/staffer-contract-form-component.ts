/*
 * Shows the contract text and turns the worker's choices into a single emitted answer. The proof
 * and policy inputs appear only while the user has no signed dates, and they write to two signals
 * that are read when a button is pressed. Accepting has to pass the completeness rule first,
 * whereas rejecting goes straight out. What happens after the answer is left to the parent.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { RunOnce } from '@app/core/async/run-once';
import { settings } from '@app/core/environment';
import { isAmericanAddress } from '@app/core/places/region-lookups';
import { AgreementDecision } from '@app/records/onboarding/agreement-decision';
import type { UserRecord } from '@app/records/users/user-record';
import { HelpService } from '@app/ui/documents/help-service';
import { goBack } from '@app/ui/headers/go-back';
import { PopupService } from '@app/ui/popups/popup-service';
import { alreadySignedLatestContract, isAgreementComplete, NO_PROOF } from './contract-rules';
import { ContractTextComponent } from './contract-text-component';

/**
 * Emitted for both accepting and rejecting, so a reader must look at the decision before giving
 * the proof any meaning.
 */
export interface ContractAnswer {
  aggrement: AgreementDecision;
  /** The proof of the right to work. */
  eligible: string | undefined;
}

/**
 * These strings are both the radio labels and the values stored and emitted, so rewording one also
 * changes what the completeness rule and the parent receive.
 */
const CANADIAN_PROOFS = ['Canadian Passport', 'Canadian PR Card', 'SIN Card / SIN Number', 'Work Permit Letter'];
const AMERICAN_PROOFS = [
  'US Passport',
  'Permanent Resident Card (Green Card)',
  'Social Security Card',
  'Employment Authorization Document',
];

@Component({
  selector: 'app-staffer-contract-form',
  imports: [ContractTextComponent, IonButton, TranslatePipe],
  template: `
    <app-contract-text />
    <hr />
    @if (!user().contractSignedDates?.length) {
      <p id="proof-notice">
        <b>{{ 'STAFFER_CONTRACT.PARTS.' + (isAmerican() ? 'proof-notice-us' : 'proof-notice') | translate }}</b>
      </p>
      <div role="radiogroup" aria-labelledby="proof-notice">
        @for (proof of proofs(); track proof) {
          <label class="choice"
            ><input type="radio" name="eligible" (change)="eligibleOpt.set(proof)" />{{ proof }}</label
          >
        }
        <label class="choice"><input type="radio" name="eligible" (change)="eligibleOpt.set(noProof)" />None</label>
      </div>
      <hr />
      <label class="policies">
        <input type="radio" name="agreeAll" value="true" (change)="acceptAll.set(true)" />
        <span>
          {{ 'STAFFER_CONTRACT.PARTS.accept-1' | translate }}
          <a [href]="policy('alcohol')" (click)="openLink($event, policy('alcohol'))">{{
            'STAFFER_CONTRACT.PARTS.accept-2' | translate
          }}</a>
          <span aria-hidden="true"> · </span>
          <a [href]="policy('harassment')" (click)="openLink($event, policy('harassment'))">{{
            'STAFFER_CONTRACT.PARTS.accept-2b' | translate
          }}</a>
          {{ 'STAFFER_CONTRACT.PARTS.accept-3' | translate }}
          <a [href]="policy('violence')" (click)="openLink($event, policy('violence'))">{{
            'STAFFER_CONTRACT.PARTS.accept-4' | translate
          }}</a>
          {{ 'STAFFER_CONTRACT.PARTS.accept-5' | translate }}
        </span>
      </label>
    }
    @if (alreadySignedLatestContract()) {
      <ion-button (click)="submit(businessAggrement.ACCEPT)">Next</ion-button>
      <ion-button color="dark" (click)="goBack(nav)">Back</ion-button>
    } @else {
      <ion-button (click)="submit(businessAggrement.ACCEPT)">{{ 'BUSINESS_CONTRACT.accept' | translate }}</ion-button>
      <ion-button color="dark" (click)="submit(businessAggrement.REJECT)">{{
        'BUSINESS_CONTRACT.reject' | translate
      }}</ion-button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 12px;
    }
    hr {
      margin: 12px 0 0;
    }
    .choice {
      gap: 16px;
    }
    .policies {
      display: flex;
      align-items: start;
      gap: 16px;
      margin-bottom: 12px;
    }
    .policies input {
      margin: 2px 0 0;
    }
  `,
  host: { class: 'bars' },
})
export class StafferContractFormComponent {
  readonly user = input.required<UserRecord>();
  readonly formSubmitted = output<ContractAnswer>();

  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly help = inject(HelpService);
  protected readonly nav = inject(NavController);
  protected readonly goBack = goBack;

  /**
   * A template reaches only members of its class, so the imported enum is exposed here for the
   * button handlers.
   */
  protected readonly businessAggrement = AgreementDecision;
  protected readonly isAmerican = computed(() => isAmericanAddress(this.user().address));
  /**
   * Follows the address: a worker in Texas is offered the American list, and a user whose address
   * is not American gets the Canadian one.
   */
  protected readonly proofs = computed(() => (this.isAmerican() ? AMERICAN_PROOFS : CANADIAN_PROOFS));
  protected readonly noProof = NO_PROOF;
  /**
   * Undefined means nothing has been picked yet, which differs from picking "None": that stores
   * NO_PROOF, an answer in its own right.
   */
  protected readonly eligibleOpt = signal<string | undefined>(undefined);
  /**
   * Goes from false to true once; the lone radio button offers no way to clear it.
   */
  protected readonly acceptAll = signal(false);
  /**
   * Inside the arrow function the bare name is the imported rule, not this member, which would
   * need "this".
   */
  protected readonly alreadySignedLatestContract = computed(() => alreadySignedLatestContract(this.user()));

  /**
   * Rejecting skips the completeness check, so a worker can refuse without picking a proof or
   * accepting the policies. An incomplete acceptance emits nothing and shows a popup, leaving the
   * choices as they were for another try.
   */
  protected async submit(aggrement: AgreementDecision): Promise<void> {
    const worker = this.user();
    if (aggrement === AgreementDecision.REJECT || isAgreementComplete(worker, this.eligibleOpt(), this.acceptAll())) {
      // For an approved worker the fixed word replaces the picked proof: with no radio touched,
      // the answer holds 'eligible' rather than undefined.
      this.formSubmitted.emit({ aggrement, eligible: worker.profile_approved ? 'eligible' : this.eligibleOpt() });
    } else {
      await this.runOnce.run('contract-incomplete', () =>
        this.popups.tell('STOP!', 'You missed something on the agreement', 'profile'),
      );
    }
  }

  protected policy(type: 'alcohol' | 'harassment' | 'violence'): string {
    // For 'alcohol' the address ends in "?lang=en-US&policyType=alcohol". The configured base must
    // therefore have no query string of its own.
    return `${settings.hrPolicyUrl}?lang=en-US&policyType=${type}`;
  }

  protected openLink(tap: Event, address: string): void {
    // Without this the browser would also follow the link's href, taking the worker away from the
    // half-filled form.
    tap.preventDefault();
    this.help.openAppBrowserLink(address);
  }
}
