import { inject, Service } from '@angular/core';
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

  async viewStafferCertificates(workerId: string, isCOVID: boolean): Promise<void> {
    await this.runOnce.run(`credentials:${workerId}`, async () => {
      try {
        const approvedCertificates = await this.users.getApprovedCertificatesOfStaffer(workerId, isCOVID);
        const { ViewCertificateModalComponent: component } = await import('./view-certificate-modal-component');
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
