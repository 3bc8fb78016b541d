/*
 * Opens the modal with a worker's approved credentials, loading its component at the time of the
 * call so that its code needn't come with this service.
 */
import { inject, Service } from '@angular/core';
import { PopupService } from '@app/ui/popups/popup-service';
import { RunOnce } from '@app/core/async/run-once';

/** Shows a business the approved credentials of a worker. */
@Service()
export class CredentialsViewerService {
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);

  async viewStafferCertificates(workerId: string, isCOVID: boolean): Promise<void> {
    // The key holds the worker alone, so calls with and without `isCOVID` share it.
    await this.runOnce.run(`credentials:${workerId}`, async () => {
      const { ViewCertificateModalComponent: component } = await import('./view-certificate-modal-component');
      await this.popups.present({
        label: 'Credentials',
        component,
        componentProps: { workerId, isCOVID },
        cssClass: 'viewCertificateModal',
        backdropDismiss: true,
      });
    });
  }
}
