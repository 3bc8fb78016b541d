/*
 * Lets a business state which credential its workers need and, for masks, which brand and models.
 * One load brings the saved requirement and the brands; the brand drives a second load for its
 * models, and the ticked models follow from both. On saving, the page checks the entries, fetches
 * the requirement once more to merge in models saved meanwhile, sends the result and puts the
 * reply into the first load. Since colleagues may edit the same requirement, ticks are merged with
 * newer saved ones instead of overwriting them.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import type { CredentialRequirement } from '@app/records/shifts/shift';
import { SignedInUser } from '@app/session/signed-in-user';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { CertificateService } from '@app/shifts/credentials/certificate-service';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { merged } from '@app/core/server/merged';
import { draft } from '@app/ui/page/draft';
import { BusinessFrameComponent } from '../business-frame-component';
import { sorry, success } from './messages';

/**
 * Compared with both the chosen certificate and the type of the saved requirement, so it has to
 * equal the name used in the certificate list.
 */
const MASK = 'N95';

/** States a credential that workers on the business's shifts must hold; for masks also the brand and its models. */
@Component({
  selector: 'app-certificate-requirement',
  imports: [BusinessFrameComponent, IonButton, IonSelect, IonSelectOption, LoadStateComponent, TranslatePipe],
  template: `
    <app-business-frame column="narrow" [heading]="'CREDENTIAL_REQUIREMENT.title' | translate">
      <app-load-state [of]="saved" [shapes]="1" />
      @if (saved.value(); as loaded) {
        <div class="card fields">
          <div>
            <span class="field-label" aria-hidden="true">Select Certificate</span>
            <ion-select
              fill="outline"
              aria-label="Select Certificate"
              placeholder="Select Certificate"
              [interfaceOptions]="{ cssClass: 'references-select' }"
              [value]="selectedCertificate() || null"
              (ionChange)="chooseCertificate($event.detail.value)"
            >
              @for (name of certificateList; track name) {
                <ion-select-option [value]="name">{{ name }}</ion-select-option>
              }
            </ion-select>
          </div>
          @if (isMask()) {
            <div>
              <span class="field-label">{{ 'CREDENTIAL_REQUIREMENT.N95 Fit' | translate }}</span>
              <ion-select
                fill="outline"
                aria-label="N95 Brand"
                [placeholder]="brand() || 'Select N95 Brand'"
                [value]="brand() || null"
                (ionChange)="brand.set($event.detail.value)"
              >
                @for (name of loaded.brands; track name) {
                  <ion-select-option [value]="name">{{ name }}</ion-select-option>
                }
              </ion-select>
            </div>
            <app-load-state [of]="masks" [shapes]="0" />
            <ion-select
              fill="outline"
              aria-label="N95 Model"
              placeholder="Select N95 Model"
              [multiple]="true"
              [disabled]="!masks.value()"
              [value]="models()"
              (ionChange)="models.set($event.detail.value)"
            >
              @for (name of masks.value()?.offered; track name) {
                <ion-select-option [value]="name">{{ name }}</ion-select-option>
              }
            </ion-select>
          }
        </div>
        <div class="actions">
          <ion-button (click)="setCertificateRequirement()">
            {{ isMask() ? 'Set N95 mask availability' : 'Set certificate requirement' }}
          </ion-button>
        </div>
      }
    </app-business-frame>
  `,
})
export class CertificateRequirementPage {
  private readonly company = inject(CompanyDashboardService);
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly user = inject(SignedInUser).user;

  protected readonly certificateList = inject(CertificateService).getAllCertificatesByName();
  /**
   * Starts empty even when a requirement is saved. The template turns the empty text into null,
   * which lets the placeholder show.
   */
  protected readonly selectedCertificate = signal('');
  protected readonly isMask = computed(() => this.selectedCertificate() === MASK);

  /**
   * Both requests run side by side, and if either fails the whole load fails. The form is drawn
   * once there is a value.
   */
  protected readonly saved = new Load(async () => {
    const [requirement, brands] = await Promise.all([this.requirementFor(), this.company.getMaskBrand()]);
    return { requirement, brands };
  });
  /**
   * Starts from the saved brand if the saved requirement is for masks. An issuer saved with any
   * other credential is no mask brand, so it gives an empty text here.
   */
  protected readonly brand = draft(() => {
    const requirement = this.saved.value()?.requirement;
    return (requirement?.type === MASK && requirement.issuerCompany) || '';
  });
  /**
   * Tied to the brand, so another brand brings other models. With no brand the value is null,
   * which keeps the model select disabled.
   */
  protected readonly masks = new Load(() => this.loadMaskModels(this.brand()), { per: this.brand });
  /** Another brand has other models. The same brand's may be asked for again while somebody ticks them. */
  protected readonly models = linkedSignal<{ brand: string; saved: string[] }, string[]>({
    // The brand is part of the source so that the computation can tell a switch of brand from a
    // fresh answer for the same one.
    source: () => ({ brand: this.brand(), saved: this.masks.value()?.saved ?? [] }),
    // For the same brand, merged gets the earlier saved models as the base, then the current
    // ticks, then the newly saved models, so a second answer does not wipe out ticks. On the first
    // run or after a change of brand there is nothing to keep, and the saved models are taken as
    // they are.
    computation: ({ brand, saved }, before) =>
      before?.source.brand === brand ? merged(before.source.saved, before.value, saved) : saved,
  });

  protected chooseCertificate(name: string): void {
    this.selectedCertificate.set(name);
    // When the saved requirement is for masks, the brand stays, so going to another certificate
    // and back keeps it. Otherwise the brand has to be picked afresh.
    if (this.saved.value()?.requirement?.type !== MASK) this.brand.set('');
  }

  protected setCertificateRequirement(): Promise<boolean> {
    return this.actions.run('credential-requirement', {
      ask: () => this.isComplete(),
      // The arguments are worked out before the call, so for masks the latest saved models are
      // fetched first. If that fetch fails, nothing is set.
      send: async () =>
        this.company.setCertificateRequirement({
          entityId: this.entityId(),
          type: this.selectedCertificate(),
          // Shift cards print the brand and the models of any requirement that has them.
          issuerCompany: this.isMask() ? this.brand() : '',
          referenceNumber: this.isMask() ? await this.modelsNow() : [],
        }),
      // Replaces the requirement alone and keeps the loaded brands, so the form stays up without
      // another load.
      after: ({ result }) => this.saved.update((saved) => ({ ...saved, requirement: result })),
      done: success('Credential Requirement set successfully'),
      // Clearing the brand also resets the models, because their source then has another brand.
      failed: () => {
        this.brand.set('');
        return sorry('Unable to set requirement right now');
      },
    });
  }

  private async isComplete(): Promise<boolean> {
    // The two messages cannot compete: a mask is itself a selected certificate, so the first is
    // empty whenever the second applies. Just the models are checked, not the brand.
    let missing = this.selectedCertificate() ? '' : 'Please select a certificate';
    if (this.isMask() && !this.models().length) missing = 'Please select brand and model';
    // Waits for the popup before the answer goes back to the action.
    if (missing) await this.popups.tell('Sorry!', missing, 'sorry1');
    return !missing;
  }

  /** With what a colleague has ticked meanwhile. */
  private async modelsNow(): Promise<string[]> {
    // Asks anew for the chosen brand instead of using the loaded copy, which may be out of date by
    // now. No requirement, or one without models, counts as an empty list.
    const { referenceNumber = [] } = (await this.requirementFor(this.brand())) ?? {};
    // The base is what was saved when the models were loaded. Against it merged can tell this
    // user's changes from a colleague's: with A as the base, ticks A and B, and A and C saved
    // since, B is the user's addition and C the colleague's.
    return merged(this.masks.value()?.saved ?? [], this.models(), referenceNumber);
  }

  private async loadMaskModels(brand: string): Promise<{ offered: string[]; saved: string[] } | null> {
    // Ends before any request, as there are no models to ask for without a brand.
    if (!brand) return null;
    // Brings together the models that exist for the brand and those already required, so the
    // select can show its options and its ticks from one answer.
    const [offered, requirement] = await Promise.all([this.company.getMaskModels(brand), this.requirementFor(brand)]);
    return { offered, saved: requirement?.referenceNumber ?? [] };
  }

  /** Without a brand: the one saved last. */
  private async requirementFor(brand?: string): Promise<CredentialRequirement | null> {
    const reply = await this.company.getCertificateRequirementOfClient(this.entityId(), brand);
    // An array in reply is taken to mean that there is no requirement, so callers have just null
    // or one record to deal with.
    return Array.isArray(reply) ? null : reply;
  }

  private entityId(): string {
    return this.user()?.entityId?._id ?? '';
  }
}
