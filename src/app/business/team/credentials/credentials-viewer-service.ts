/*
 * Fetches a worker's approved credentials and opens them in a popup whose component is loaded on
 * demand. The fetch, the import and the popup form one task, run under a key made from the
 * worker's id. A failure in any of the three steps is logged and then told in a popup of its own.
 */
import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { UserService } from '@app/session/user-service';
import { serverErrorText } from '@app/core/errors/error-text';
import { logError } from '@app/core/errors/log-error';
import { PopupService } from '@app/ui/popups/popup-service';
import { RunOnce } from '@app/core/async/run-once';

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
        // The fetch and the import take time. If the user has moved to another page meanwhile, the
        // popup would open over a page that never asked for it, so the task ends here.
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
