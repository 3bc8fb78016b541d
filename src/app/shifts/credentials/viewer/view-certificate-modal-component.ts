import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';
import { HelpService } from '@app/ui/documents/help-service';
import { PdfViewerComponent } from '@app/ui/documents/pdf-viewer-component';
import { UserService } from '@app/session/user-service';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { ModalCloseComponent } from '@app/ui/popups/modal-close-component';
import { approvedCertificates } from './approved-certificates';

/** The approved credentials of a worker, one at a time. */
@Component({
  selector: 'app-view-certificate-modal',
  imports: [LoadStateComponent, ModalCloseComponent, PdfViewerComponent],
  templateUrl: './view-certificate-modal-component.html',
  styleUrl: './view-certificate-modal-component.scss',
})
export class ViewCertificateModalComponent {
  readonly workerId = input.required<string>();
  /** Which of the worker's credentials are shown. */
  readonly isCOVID = input(false);

  private readonly users = inject(UserService);
  private readonly modals = inject(ModalController);
  private readonly help = inject(HelpService);

  protected readonly approved = new Load(() =>
    this.users.getApprovedCertificatesOfStaffer(this.workerId(), this.isCOVID()),
  );
  protected readonly certificates = computed(() => approvedCertificates(this.approved.value() ?? []));
  protected readonly currentIndex = signal(0);
  protected readonly isPictureBroken = linkedSignal({ source: this.currentIndex, computation: () => false });
  protected readonly failureText = 'Failed to load document. Please click on link to view credential file.';

  protected showPreviousCertificate(): void {
    this.currentIndex.update((index) => index - 1);
  }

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
