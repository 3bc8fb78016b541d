/*
 * Saves a PDF on the device and then offers to open it. The address that saving returns travels
 * through the popup's callback to the opening step. Each step reports its own failure, so a file
 * that was saved but can't be opened isn't called a failed save.
 */
import { Service, inject } from '@angular/core';
import { DeviceFiles } from '@app/core/device/device-files';
import { serverErrorText } from '@app/core/errors/error-text';
import { logError } from '@app/core/errors/log-error';
import { PopupService } from '../popups/popup-service';

@Service()
export class DownloadService {
  private readonly files = inject(DeviceFiles);
  private readonly popups = inject(PopupService);

  /** Saves a PDF that came as base64 text; the name comes without its extension. */
  downloadPdf(base64: string, name: string, heading = 'Success'): void {
    // The caller gets no promise and can't wait for the end. "invoice" is saved as "invoice.pdf";
    // without an address in return, no offer follows.
    this.files
      .savePdf(base64, `${name}.pdf`)
      .then((address) => (address ? this.offerToOpen(address, heading) : undefined))
      .catch((error: unknown) => {
        logError(error);
        window.alert(`Error saving file: ${serverErrorText(error)}`);
      });
  }

  private offerToOpen(address: string, heading: string): Promise<void> {
    return this.popups.showModal(
      {
        heading,
        message: 'Download complete!',
        btn: 'Open',
        navigateRoute: null,
        imgURL: 'assets/images/thumbs-up.png',
      },
      () => this.open(address),
    );
  }

  /**
   * Runs from the popup's button and catches its own error.
   */
  private async open(address: string): Promise<void> {
    try {
      await this.files.open(address);
    } catch (error) {
      logError(error);
      await this.popups.showPopup('Error', 'This file cannot be opened on this device.');
    }
  }
}
