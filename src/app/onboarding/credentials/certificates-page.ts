/*
 * Shows a worker the list of credentials with those already uploaded, and leads back to the
 * onboarding dashboard. One load brings uploads and requirements together, and the list, the
 * footer count and the next step all read its value. Going on is not blocked by absent uploads:
 * where the loaded needs name required certificates, the worker first sees how approval works,
 * otherwise the page navigates directly.
 */
import { Component, computed, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { RunOnce } from '@app/core/async/run-once';
import { settings } from '@app/core/environment';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import { SignedInUser } from '@app/session/signed-in-user';
import { CertificateListComponent } from '@app/shifts/credentials/list/certificate-list-component';
import { CredentialNeedsService } from '@app/shifts/credentials/list/credential-needs-service';
import { getCertificateAnalytics } from '@app/shifts/credentials/requirement-status';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { recordStep } from '../record-step';
import { ONBOARDING_DASHBOARD } from '../step-basics';
import { StepFrameComponent } from '../step-frame-component';
import { OnboardingCertificates } from '../worker/onboarding-certificates';

@Component({
  selector: 'app-certificates',
  imports: [CertificateListComponent, LoadStateComponent, StepFrameComponent],
  template: `
    @let worker = user();
    <app-step-frame
      heading="Credentials"
      help="certificates"
      [subTitle]="worker?.isSignupProcessComplete ? 'Credentials' : ''"
      [refresh]="() => checklist.reload()"
      (goOn)="nextStep()"
    >
      <app-load-state [of]="checklist" />
      @if (worker && checklist.value(); as held) {
        <app-certificate-list
          [userData]="worker"
          [stafferCertificate]="held.uploads"
          [isHCW]="held.isHCW"
          [isVSCRequired]="held.isVSCRequired"
          [requiredCertificatesBySkill]="held.requiredCertificatesBySkill"
        />
      }
      <span stepFooter class="secondary figures">{{ count() }}</span>
    </app-step-frame>
  `,
})
export class CertificatesPage {
  private readonly certificates = inject(OnboardingCertificates);
  private readonly needs = inject(CredentialNeedsService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly nav = inject(NavController);
  protected readonly user = inject(SignedInUser).user;

  /**
   * Both requests run at the same time, and if one fails the whole load fails, so the list never
   * shows uploads without their requirements. Without a signed-in user the value is null, which
   * leaves the list out and the count empty.
   */
  protected readonly checklist = new Load(async () => {
    const worker = this.user();
    if (!worker) return null;
    const [uploads, needs] = await Promise.all([this.certificates.fetch(worker._id), this.needs.needsOf(worker)]);
    return { uploads, ...needs };
  });
  /**
   * Empty until the checklist has loaded, so no misleading "0/ 0" appears. Afterwards 3 passed out
   * of 5 reads "3/ 5 uploaded". `isHCW` is passed along because it has a part in what is counted.
   */
  protected readonly count = computed(() => {
    const held = this.checklist.value();
    if (!held) return '';
    const { passedCertificates, totalCertificates } = getCertificateAnalytics(held.uploads, held.isHCW);
    return `${passedCertificates}/ ${totalCertificates} uploaded`;
  });

  constructor() {
    recordStep(NavigationStep.STAFFER_CERTIFICATES);
  }

  /**
   * The notice depends on what is required, not on what has been uploaded. A checklist that has
   * not loaded or is null has no length to read and takes the direct way to the dashboard.
   */
  protected async nextStep(): Promise<void> {
    if (this.checklist.value()?.requiredCertificates.length) {
      // The key names this notice for `RunOnce`, which is given the opening of the modal as a
      // function and not a modal already opened.
      await this.runOnce.run('credential-approval', () => this.checkRequiredCerticatesWarning());
    } else {
      await this.nav.navigateBack(ONBOARDING_DASHBOARD);
    }
  }

  /**
   * Resolves with the modal's promise. The way to the dashboard is given as `navigateRoute`, so
   * this branch does no navigation of its own.
   */
  private checkRequiredCerticatesWarning(): Promise<void> {
    // Rewrites only a number that starts with three digits and a hyphen: "555-555-0100" becomes
    // "+1 (555) 555-0100". One in another form is shown as it is set.
    const opsNumber = settings.opsPhoneNumber.replace(/^(\d{3})-/u, '+1 ($1) ');
    return this.popups.showModal({
      heading: 'Credential Approval Process',
      message:
        'If you have uploaded any credentials, our Admins will review them. If everything looks good, we will ' +
        'notify you via SMS. \n If we notice any issues we will alert you and work with you to fix them. If you are ' +
        `missing any certification due to COVID, text us at ${opsNumber} and our onboarding team can help you.`,
      class: true,
      btn: 'Got it',
      navigateRoute: ONBOARDING_DASHBOARD,
    });
  }
}
