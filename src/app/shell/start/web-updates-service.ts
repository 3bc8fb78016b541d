import { DestroyRef, Service, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { SwUpdate } from '@angular/service-worker';
import { type Observable, delay, filter, fromEvent, merge, startWith } from 'rxjs';
import { RunOnce } from '@app/core/async/run-once';
import { LiveUpdate } from '@app/core/device/live-update';
import { logError } from '@app/core/errors/log-error';
import { StoredShifts } from '@app/shifts/booked/stored-shifts';
import { KeptDrafts } from '@app/ui/page/draft';
import { Overlays } from '@app/ui/popups/overlays';
import { Touches } from './touches';

const HOME = /^\/(talent|company)-dashboard\/(old-)?home\b/u;
/** When a device that says it is online again really is: a check that fails isn't repeated. */
const CONNECTED_AFTER = 5000;

/**
 * In a browser the service worker goes on serving the version that the app started on. This has it fetch a newer one,
 * and reloads at a moment that costs nothing: before the first touch after a start, or on coming to the home.
 */
@Service()
export class WebUpdatesService {
  private readonly worker = inject(SwUpdate);
  private readonly router = inject(Router);
  private readonly overlays = inject(Overlays);
  private readonly runOnce = inject(RunOnce);
  private readonly stored = inject(StoredShifts);
  private readonly drafts = inject(KeptDrafts);
  private readonly app = inject(LiveUpdate);
  private readonly touches = inject(Touches);
  private readonly life = inject(DestroyRef);
  private isNewerReady = false;

  watch(): void {
    const returns = fromEvent(document, 'visibilitychange').pipe(filter(() => !document.hidden));
    const arrivals = this.router.events.pipe(filter((event) => event instanceof NavigationEnd));

    this.on(merge(returns, arrivals), () => {
      this.touches.isAtRest ||= HOME.test(this.router.url) && !this.isBusy() && !this.holdsTyping();
      void this.reloadIfDue();
    });
    this.on(this.worker.versionUpdates.pipe(filter(({ type }) => type === 'VERSION_READY')), () => {
      this.isNewerReady = true;
      void this.reloadIfDue();
    });
    const reconnections = fromEvent(window, 'online').pipe(delay(CONNECTED_AFTER));
    this.on(merge(returns, reconnections).pipe(startWith(null)), () => {
      this.worker.checkForUpdate().catch(logError);
    });
  }

  private on<T>(events: Observable<T>, act: (event: T) => void): void {
    events.pipe(takeUntilDestroyed(this.life)).subscribe(act);
  }

  /** Also for a page that has been left. */
  private holdsTyping(): boolean {
    return this.touches.holdTyping() || this.drafts.holdUnsaved();
  }

  private isBusy(): boolean {
    return this.overlays.isAnyOpen || this.runOnce.isAnyRunning;
  }

  private async reloadIfDue(): Promise<void> {
    if (!this.isNewerReady) return;
    // Hours on their way into the device's store arrive first.
    await this.stored.read().catch(logError);
    if (this.touches.isAtRest) await this.app.reload();
  }
}
