import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { UserService } from '../../../session/user-service';
import { serverErrorText } from '../../../shell/error-text';
import { logError } from '../../../shell/log-error';
import { PopupService } from '../../../shell/popup-service';
import { RunOnce } from '../../../shell/run-once';

/** Shows a business the approved credentials of a worker. */
@Service()
export class CredentialsViewerService {
  private readonly users = inject(UserService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly router = inject(Router);

  async viewStafferCertificates(workerId: string, isCOVID: boolean): Promise<void> {
    const askedOn = this.router.url;
    await this.runOnce.run(`credentials:${workerId}`, async () => {
      try {
        const approvedCertificates = await this.users.getApprovedCertificatesOfStaffer(workerId, isCOVID);
        const { ViewCertificateModalComponent: component } = await import('./view-certificate-modal-component');
        if (this.router.url !== askedOn) return;
        await this.popups.present({
          label: 'Credentials',
          component,
          componentProps: { approvedCertificates, isCOVID },
          cssClass: 'viewCertificateModal',
          backdropDismiss: true,
        });
      } catch (error) {
        logError(error);
        await this.popups.showPopup('Sorry', serverErrorText(error));
      }
    });
  }
}
