/*
 * Finds a new build, asks the server how important it is and downloads it. A critical build gets a
 * progress popup and a reload once it is there; any other is downloaded unseen and not reloaded
 * here. The build found and the progress live in fields, which the download step reads and feeds,
 * so checks must not overlap.
 */
import { Service, inject } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import { type LiveBuild, LiveUpdate } from '@app/core/device/live-update';
import { HttpPromiseService } from '@app/core/server/http-promise-service';
import { logError } from '@app/core/errors/log-error';
import { PopupService } from '@app/ui/popups/popup-service';
import { path } from '@app/core/server/server-call';

interface BuildImportance {
  isCritical: boolean;
  buildId: string;
}

/**
 * Session storage outlives a reload of the page, which a field of this class does not.
 */
const RELOADED_FOR = 'reloadedForBuild';

/** Replaces the installed app's web content. The server says which builds the user has to wait for. */
@Service()
export class AppUpdatesService {
  private readonly updates = inject(LiveUpdate);
  private readonly http = inject(HttpPromiseService);
  private readonly popups = inject(PopupService);
  private readonly progress = new BehaviorSubject(0);
  private build: LiveBuild | null = null;
  private checking: Promise<void> | undefined;

  /** One check at a time, however often the user leaves and returns. */
  check(): Promise<void> {
    return (this.checking ??= this.update()
      .catch((error: unknown) => console.error('error in downlodaing updates', error))
      .finally(() => (this.checking = undefined)));
  }

  async checkBuildImportance(buildId: string): Promise<BuildImportance> {
    const reply = await this.http.httpGetRequest<Partial<BuildImportance>>(path`/api/live-updates/${buildId}`);
    // The reply is spread last, so it overrides the default; a reply without isCritical counts as
    // not critical.
    return { buildId, isCritical: false, ...reply };
  }

  /** Whether the update is there to be run. */
  async downloadUpdates(): Promise<boolean> {
    if (!this.build) return false;
    try {
      await this.build.download((percent) => this.progress.next(percent));
      return true;
    } catch (error) {
      console.error('error in downlodaing updates', error);
      return false;
    }
  }

  private async update(): Promise<void> {
    this.build = await this.updates.findBuild();
    // A build that is still offered after the app reloaded for it doesn't start: never reload in circles.
    if (!this.build || this.build.id === sessionStorage.getItem(RELOADED_FOR)) return;
    const { id } = this.build;
    // When the server can't tell, the download still goes on, but without a popup or a reload.
    const { isCritical } = await this.checkBuildImportance(id).catch(() => ({ isCritical: false }));
    // The subject keeps its last value: after an earlier download that ended at 100, a new popup
    // would open with a full bar.
    this.progress.next(0);
    // Not awaited, so the download needn't wait for the popup to load and open.
    const screen = isCritical ? this.showProgress(this.progress) : undefined;
    try {
      if ((await this.downloadUpdates()) && isCritical) {
        // Written before the reload, because nothing after it is sure to run in this page.
        sessionStorage.setItem(RELOADED_FOR, id);
        await this.updates.reload();
      }
    } finally {
      // Runs after a failed download too. Waiting for the screen first also closes a popup that
      // was still opening when the download ended.
      await (await screen)?.dismiss();
    }
  }

  private async showProgress(progress: Observable<number>): Promise<HTMLIonModalElement | undefined> {
    try {
      const { AppUpdateProgressComponent } = await import('./app-update-progress-component');
      return await this.popups.present({
        label: 'Downloading updates',
        component: AppUpdateProgressComponent,
        componentProps: { progress },
      });
    } catch (error) {
      logError(error);
      return undefined;
    }
  }
}
