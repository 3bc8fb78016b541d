import { Service, inject } from '@angular/core';
import { DeviceLocation, type Position } from '@app/core/device/device-location';
import { PopupService } from '@app/ui/popups/popup-service';

/** Asks the device where the worker is; nothing follows them. */
@Service()
export class TalentLocationTrackingService {
  private readonly device = inject(DeviceLocation);
  private readonly popups = inject(PopupService);

  /** Fails, after telling the worker why, when the device gives no position. */
  async getUserLocation(): Promise<Position> {
    try {
      return await this.device.getPosition();
    } catch (cause) {
      // Not awaited: the caller's loading overlay lies above the popup until this has failed.
      void this.showLocationPermissionDenialPopup();
      throw new Error('Error in getting location', { cause });
    }
  }

  async showLocationPermissionDenialPopup(message = 'You must enable your location to proceed'): Promise<void> {
    await this.popups.tell('Location Access', message, 'sorry1');
    await this.device.openSettings();
  }
}
