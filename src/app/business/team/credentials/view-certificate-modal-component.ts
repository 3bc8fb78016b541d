/*
 * Sorts and reshapes the credentials it is given, and keeps an index into the result for the one
 * on show. Two methods move that index by one, and a changed index also clears the failure mark,
 * so a picture that didn't load leaves no trace on the next.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { HelpService } from '@app/ui/documents/help-service';
import type { Certificate } from '@app/records/users/certificate';
import { PdfViewerComponent } from '@app/ui/documents/pdf-viewer-component';
import { approvedCertificates } from './approved-certificates';

/** The approved credentials of a worker, one at a time. */
@Component({
  selector: 'app-view-certificate-modal',
  imports: [PdfViewerComponent],
  templateUrl: './view-certificate-modal-component.html',
  styleUrl: './view-certificate-modal-component.scss',
})
export class ViewCertificateModalComponent {
  readonly approvedCertificates = input<readonly Certificate[]>([]);
  /** Which credentials the list holds. */
  readonly isCOVID = input(false);

  private readonly modals = inject(ModalController);
  private readonly help = inject(HelpService);

  /**
   * The index counts in this sorted list, not in the input, whose order can differ.
   */
  protected readonly certificates = computed(() => approvedCertificates(this.approvedCertificates()));
  protected readonly currentIndex = signal(0);
  /** The picture on show didn't load. */
  protected readonly hasFailed = linkedSignal({ source: this.currentIndex, computation: () => false });
  protected readonly failureText = 'Failed to load document. Please click on link to view credential file.';

  /**
   * Needs an index above 0. The step checks no bounds, and at -1 the list has no entry.
   */
  protected showPreviousCertificate(): void {
    this.currentIndex.update((index) => index - 1);
  }

  /**
   * Needs a later credential: in a list of three, 2 is the last index that holds one.
   */
  protected showNextCertificate(): void {
    this.currentIndex.update((index) => index + 1);
  }

  protected terminateCertificatePopup(): void {
    void this.modals.dismiss();
  }

  protected openLink(url: string): void {
    this.help.openAppBrowserLink(url);
  }
}
