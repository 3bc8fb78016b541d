/*
 * Shows a business the agreement that fits its user record and turns a click on accept or reject
 * into one submission for the parent. The user input decides the variant, and the variant decides
 * the title, the body and whether the checkbox appears. The company's name and the checkbox are
 * held here as signals, because the child that edits the name is replaced with the variant while
 * submit still has to read both. Nothing is stored or sent from here: the parent acts on the
 * emitted value.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { nowInSeconds } from '@app/core/time/present';
import { formatIso } from '@app/core/time/time';
import { ownZone } from '@app/core/places/clocks';
import { AgreementDecision } from '@app/records/onboarding/agreement-decision';
import { LATEST_CLIENT_CONTRACT_VERSION } from '@app/records/onboarding/contract-versions';
import type { UserRecord } from '@app/records/users/user-record';
import { draft } from '@app/ui/page/draft';
import type { AcceptedAgreement } from '../onboarding-company-actions';
import { agreementVariantOf } from './agreement-rules';
import { GeneralAgreementComponent } from './general-agreement-component';
import { englishParts } from './general-agreement-en-texts';
import { frenchParts } from './general-agreement-fr-texts';
import { HospitalityTermsComponent } from './hospitality-terms-component';
import { HOSPITALITY_TITLE } from './hospitality-terms-texts';

/**
 * The accepted agreement's fields together with the button that was pressed. The page takes the
 * decision off again and hands the remaining fields to the store action, so a field added here and
 * not to AcceptedAgreement would travel along in that payload too.
 */
export interface BusinessAgreementSubmission extends AcceptedAgreement {
  /**
   * Set for both buttons. The other fields are filled in on a rejection as well, so this is the
   * one to test before using them.
   */
  aggrement: AgreementDecision;
}

/**
 * The name field exists only inside the general agreement, so a hospitality client submits the
 * name that was taken from its record. The checkbox is left out for the American variant, whose
 * agreement has no exclusivity clause, and agreementAccepted then stays at false. The checkbox
 * stands after the agreement because the exclusivity clause speaks of the box below it.
 */
@Component({
  selector: 'app-business-contract-form',
  imports: [GeneralAgreementComponent, HospitalityTermsComponent, IonButton, TranslatePipe],
  template: `
    @let shown = variant();
    <h1 class="page-title">{{ shown === 'hospitality' ? hospitalityTitle : 'General Service Agrement' }}</h1>
    @if (shown === 'hospitality') {
      <app-hospitality-terms class="card" />
    } @else {
      <app-general-agreement
        class="card"
        [variant]="shown"
        [parts]="parts()"
        [user]="user()"
        [(companyName)]="companyName"
      />
    }
    @if (shown !== 'american') {
      <label class="choice">
        <input #agreed type="checkbox" (change)="agreementAccepted.set(agreed.checked)" />
        <b>{{ parts()['terms-agree'] }}</b>
      </label>
    }
    <ion-button (click)="submit(businessAggrement.ACCEPT)">{{ 'BUSINESS_CONTRACT.accept' | translate }}</ion-button>
    <ion-button color="dark" (click)="submit(businessAggrement.REJECT)">
      {{ 'BUSINESS_CONTRACT.reject' | translate }}
    </ion-button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 12px;
    }
    h1 {
      margin-top: 0;
    }
    .choice {
      padding: 12px 0;
    }
  `,
})
export class BusinessContractFormComponent {
  /**
   * Required, so it must be bound when the form is created. The computed values below read it
   * again whenever the parent passes another record.
   */
  readonly user = input.required<UserRecord>();
  readonly formSubmitted = output<BusinessAgreementSubmission>();

  /**
   * A signal, not a plain string: reading it inside parts is what makes the wording follow a
   * change of language while the form is open.
   */
  private readonly language = inject(TranslateService).currentLang;

  /**
   * A template reaches only members of its class, so the imported enum is held here for the two
   * click handlers.
   */
  protected readonly businessAggrement = AgreementDecision;
  protected readonly hospitalityTitle = HOSPITALITY_TITLE;
  /**
   * Gives 'hospitality', 'canadian' or 'american'. The template tests for 'hospitality' first,
   * which narrows the type to the two values that the general agreement accepts.
   */
  protected readonly variant = computed(() => agreementVariantOf(this.user()));
  /**
   * Only the exact code 'fr' selects the French texts; any other value, a regional code such as
   * 'fr-CA' included, gives the English ones. The checkbox label comes from here for the
   * hospitality variant too, although its terms have texts of their own.
   */
  protected readonly parts = computed(() => (this.language() === 'fr' ? frenchParts : englishParts));
  /**
   * Starts from the name of the user's entity, or from an empty string when there is no entity or
   * no name. It is bound two ways to the general agreement, so what is typed there is what submit
   * reads.
   */
  protected readonly companyName = draft(() => this.user().entityId?.name ?? '');
  /**
   * Follows the checkbox and is sent as clientAcceptedContract. It does not hold back either
   * button: accepting with the box empty emits false.
   */
  protected readonly agreementAccepted = signal(false);

  /**
   * Both buttons end here and differ only in the argument. The signals are read at the moment of
   * the click, so the submission carries the variant and the name as they stand on the screen.
   */
  protected submit(aggrement: AgreementDecision): void {
    // The contract number depends on the variant alone: hospitality sends
    // LATEST_CLIENT_CONTRACT_VERSION, while canadian and american both send 1. The signing time is
    // taken at the click and formatted in the user's own zone, not in the zone of the browser.
    this.formSubmitted.emit({
      aggrement,
      variant: this.variant(),
      companyName: this.companyName(),
      clientNewContract: this.variant() === 'hospitality' ? LATEST_CLIENT_CONTRACT_VERSION : 1,
      clientAcceptedContract: this.agreementAccepted(),
      contract_signed: formatIso(nowInSeconds(), ownZone(this.user())),
    });
  }
}
