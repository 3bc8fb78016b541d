import { Service, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { defer, firstValueFrom, type Observable } from 'rxjs';
import { injectLate } from '@app/core/async/inject-late';
import { logError } from '@app/core/errors/log-error';
import { SerialQueue } from '@app/core/async/serial-queue';

export type LoadingHandle = HTMLIonLoadingElement | undefined;

/**
 * The one loading overlay of the app. Callers share it and the first `hideLoading` closes it for all of them, so it
 * shows that something is under way but guards no button. Hide it before waiting for a modal: it lies above modals.
 */
@Service()
export class LoadingService {
  private readonly controller = injectLate(() =>
    import('@ionic/angular/loading-controller').then((m) => m.LoadingController),
  );
  private readonly texts = inject(TranslateService);
  private overlay: LoadingHandle;
  private displayed = false;
  /** Opening and closing run one after another: an overlay that is still opening can be closed, never forgotten. */
  private readonly queue = new SerialQueue();

  get isDisplayed(): boolean {
    return this.displayed;
  }

  showLoading(): Observable<LoadingHandle> {
    return defer(async () => {
      if (!this.displayed) {
        this.displayed = true;
        await this.queue.run(() => this.open());
      }
      return this.overlay;
    });
  }

  /** The handle says whose work has ended; there is only one overlay to close. */
  async hideLoading(_handle?: LoadingHandle): Promise<void> {
    this.displayed = false;
    await this.queue.run(async () => {
      const overlay = this.overlay;
      this.overlay = undefined;
      await overlay?.dismiss();
    });
  }

  /**
   * Runs the work behind the overlay and gives it back however the work ends. The work doesn't wait for the overlay:
   * without a network there may be none, and on a phone that was put away it opens only when somebody looks again.
   */
  async during<T>(work: () => Promise<T>): Promise<T> {
    const opening = firstValueFrom(this.showLoading()).catch(logError);
    try {
      return await work();
    } finally {
      await this.hideLoading(await opening);
    }
  }

  private async open(): Promise<void> {
    try {
      const controller = await this.controller();
      const label = this.texts.instant('LOAD.waiting') as string;
      this.overlay = await controller.create({
        cssClass: 'custom-loader',
        spinner: null,
        animated: false,
        htmlAttributes: { 'aria-label': label },
      });
      await this.overlay.present();
    } catch (error) {
      this.displayed = false;
      throw error;
    }
  }
}
