/*
 * Shows a worker's certificates of one type as slides and reports what the worker wants done with
 * them. The certificates come in through an input and are never changed here: adding, deleting and
 * editing a date leave as outputs for the parent to carry out. `slides` derives the order and the
 * file of each certificate, and follows the input by itself. Only the reason of a rejection and
 * the way back to the upload pages are handled in the class.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { RunOnce } from '@app/core/async/run-once';
import { safeLink } from '@app/core/text/safe-link';
import { credentialDay } from '@app/shifts/credentials/certificate-dates';
import type { Certificate, CertificateDateKey, CertificateDateRule } from '@app/records/users/certificate';
import type { UserRecord } from '@app/records/users/user-record';
import { certificateFile } from '@app/shifts/credentials/certificate-file';
import { HelpService } from '@app/ui/documents/help-service';
import { PdfViewerComponent } from '@app/ui/documents/pdf-viewer-component';
import { PopupService } from '@app/ui/popups/popup-service';

export interface CertificateRequest {
  isReplaced: boolean;
  certificateId?: string;
}

export interface DateEdit {
  certificate: Certificate;
  selectedDateType: CertificateDateKey;
}

/**
 * Gives 1 or 0 so that two certificates can be subtracted: with `one` approved and `other`
 * rejected, 1 - 0 is positive and `other` moves to the front.
 */
const isRejected = ({ markCertificateAsRejected }: Certificate): number => Number(markCertificateAsRejected.isRejected);

/** A worker's files of one type of credential, side by side, the rejected ones first. */
@Component({
  selector: 'app-view-certificates',
  imports: [IonButton, PdfViewerComponent],
  templateUrl: './view-certificates-component.html',
  styleUrl: './view-certificates-component.scss',
})
export class ViewCertificatesComponent {
  readonly userData = input.required<UserRecord>();
  readonly certificates = input.required<readonly Certificate[]>();
  readonly dateSpecifications = input<readonly CertificateDateRule[]>([]);
  readonly addCertificate = output<CertificateRequest>();
  readonly editCertificateDate = output<DateEdit>();
  readonly deleteCertificate = output<Certificate>();

  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly nav = inject(NavController);
  protected readonly help = inject(HelpService);

  protected readonly dateLabels = { issueDate: 'Issue Date: ', expiryDate: 'Expiry Date: ' };
  /**
   * `toSorted` copies, so the parent's read-only array keeps its order, and certificates that are
   * equally rejected stay in the order they came. `isOnTheWeb` is undefined, not false, when
   * `safeLink` yields nothing.
   */
  protected readonly slides = computed(() =>
    this.certificates()
      .toSorted((one, other) => isRejected(other) - isRejected(one))
      .map((certificate) => {
        const file = certificateFile(certificate.url);
        return { certificate, file, isOnTheWeb: safeLink(file.url)?.startsWith('http') };
      }),
  );

  protected readonly day = credentialDay;

  /**
   * A missing or empty reason shows as a dash.
   */
  protected showReasonOfRejection({ markCertificateAsRejected: { reason } }: Certificate): void {
    void this.runOnce.run('rejection-reason', () =>
      this.popups.showModal({
        heading: 'This document has not been approved',
        message: reason ? `Reason for rejection: \n${reason}` : '-',
        btn: 'Reupload',
        rejectBtnText: 'Ok',
        imgURL: 'assets/images/notice.png',
      }),
    );
  }

  /**
   * Someone who is still signing up has to return to the certificates step of the onboarding, not
   * to the dashboard.
   */
  protected navigateToUpload(): void {
    const isSignedUp = this.userData().isSignupProcessComplete;
    void this.nav.navigateBack(isSignedUp ? '/talent-dashboard/home' : '/onboarding-staffer/certificates');
  }
}
