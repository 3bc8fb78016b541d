import { Service, inject } from '@angular/core';
import { RunOnce } from '@app/core/async/run-once';
import { DeviceLocation, type Position } from '@app/core/device/device-location';
import { isNativeShell } from '@app/core/device/platform';
import { logError } from '@app/core/errors/log-error';
import type { TrackerLocation } from '@app/records/requests/tracker-requests';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { JobService } from '../calls/job-service';

/** The worker has been told, and shown the way to the device's settings. */
export class NoPosition extends Error {
  override readonly name = 'NoPosition';
}

/** Asks the device where the worker is, and the server whether that is at a shift; nothing follows them. */
@Service()
export class TalentLocationTrackingService {
  private readonly device = inject(DeviceLocation);
  private readonly jobs = inject(JobService);
  private readonly loading = inject(LoadingService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly user = inject(SignedInUser).user;

  /** Fails, after telling the worker why, when the device gives no position. */
  async getUserLocation(denial?: string): Promise<Position> {
    try {
      return await this.device.getPosition();
    } catch (cause) {
      // Not awaited: the caller's loading overlay lies above the popup until this has failed.
      this.showLocationPermissionDenialPopup(denial).catch(logError);
      throw new NoPosition('Error in getting location', { cause });
    }
  }

  async getTrackerLocation(): Promise<TrackerLocation> {
    return asText(await this.getUserLocation());
  }

  /** The same without a word to the worker where there is none. */
  async findTrackerLocation(): Promise<TrackerLocation> {
    return asText(await this.device.getPosition());
  }

  /**
   * The lenient check, which only the phone app makes: false where the device gives no position. The server is told where
   * the worker is and not waited for: whoever is elsewhere may go on as well. Its limit is 150 m, here and below.
   */
  async checkIfUserIn100meters(jobId: string, operation: string): Promise<boolean> {
    const user = this.user();
    if (!isNativeShell() || !user) return true;
    try {
      const { latitude, longitude } = await this.loading.during(async () => {
        await this.ensureLocationIsEnabled();
        return this.getUserLocation('Please enable location access for rostly');
      });
      this.jobs.ensureLocation(user._id, jobId, { lat: latitude, lng: longitude, operation }).catch(logError);
      return true;
    } catch (error) {
      logError(error);
      return false;
    }
  }

  /** The strict check: gives the position, or fails after telling the worker why. */
  async ensureUserIn100meters(jobId: string, operation: string): Promise<Position> {
    try {
      return await this.loading.during(async () => {
        const user = this.user();
        if (!user) throw new Error("can't determine user's location");
        await this.ensureLocationIsEnabled();
        const position = await this.getUserLocation();
        await this.ensureUserIsOnSite(user, jobId, position, operation);
        return position;
      });
    } catch (error) {
      console.error('error in checking user location', error);
      throw error;
    }
  }

  /** Once at a time: hours that wait for a position are tried again every minute. */
  async showLocationPermissionDenialPopup(message = 'You must enable your location to proceed'): Promise<void> {
    await this.runOnce.run('location-access', async () => {
      await this.popups.tell('Location Access', message, 'sorry1');
      await this.device.openSettings();
    });
  }

  private async ensureLocationIsEnabled(): Promise<void> {
    if (await this.device.isEnabled().catch(logError)) return;
    this.showLocationPermissionDenialPopup().catch(logError);
    throw new NoPosition('Error in getting location settings');
  }

  private async ensureUserIsOnSite(user: UserRecord, jobId: string, at: Position, operation: string): Promise<void> {
    try {
      await this.jobs.ensureLocation(user._id, jobId, { lat: at.latitude, lng: at.longitude, operation });
    } catch (cause) {
      const message = 'You can only start this shift within 150 metres of the location.';
      this.popups.tell('Sorry', message, 'sorry1').catch(logError);
      throw new Error('User is not within 150meters', { cause });
    }
  }
}

function asText({ latitude, longitude }: Position): TrackerLocation {
  return { latitude: String(latitude), longitude: String(longitude) };
}
