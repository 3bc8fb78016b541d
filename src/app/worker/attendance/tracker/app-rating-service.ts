/*
 * Opens the rating dialog for a signed-in worker and saves the answer to their user record. The
 * checks run from the record and the platform to the stored settings, and the dialog's code is
 * loaded only once all have passed.
 */
import { Service, inject } from '@angular/core';
import { isDesktop } from '@app/core/device/platform';
import { logError } from '@app/core/errors/log-error';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { nowInSeconds } from '@app/core/time/present';
import { SignedInUser } from '@app/session/signed-in-user';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import type { AppRating } from '@app/ui/popups/rate-app-modal-component';

/** Asks a worker who has just finished a shift how they like the app, until they have said so once. */
@Service()
export class AppRatingService {
  private readonly loading = inject(LoadingService);
  private readonly popups = inject(PopupService);
  private readonly signedIn = inject(SignedInUser);
  private readonly storage = inject(LocalStorageService);

  async rateApp(): Promise<void> {
    const worker = this.signedIn.user();
    if (!worker || worker.appRating?.isRated || isDesktop()) return;
    // Missing settings count as switched off, so nobody is asked then.
    if (!(await this.storage.getSetiings())?.enableAppRating) return;
    const { RateAppModalComponent: component } = await import('@app/ui/popups/rate-app-modal-component');
    const { data } = await this.popups.open<AppRating>({ label: 'Rating', component, cssClass: 'forgotPassModal' });
    // A dialog closed without data saves nothing. A failed save is logged and doesn't reach the
    // caller.
    if (data) await this.loading.during(() => this.addRating(data)).catch(logError);
  }

  private addRating({ rated, rating, review }: AppRating): Promise<void> {
    // The dialog decides whether this counts as rated; unless it does, the worker can be asked
    // again.
    const appRating = { isRated: rated, rating, feedback: review, ratingDate: nowInSeconds() };
    return this.signedIn.save({ appRating });
  }
}
