/*
 * Forms the root of the app: banners for offline and demo mode above the outlet that shows the
 * pages. Both banners follow signals made from service streams, so a change of network or server
 * address redraws them without further calls. The constructor also starts the services and
 * listeners that work for as long as the app runs.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { followOtherTabs } from './session/other-tabs';
import { SignOut } from './session/sign-out';
import { closeModalsOnBack } from './shell/start/back-button';
import { ConfigService } from './core/config-service';
import { DeviceStart } from './shell/start/device-start';
import { fetchAhead } from './shell/start/fetch-ahead';
import { PageHeading } from './shell/start/page-heading';
import { NetworkService } from './core/server/network-service';
import { RunOnce } from './core/async/run-once';

@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet],
  template: `
    <ion-app>
      @if (!isOnline()) {
        <div class="banner" role="status">ROSTLY is running in offline mode!</div>
      }
      @if (showDemoBanner()) {
        <div class="banner demo" role="status">
          <button type="button" (click)="exitDemoMode()">Exit Demo</button>
          ROSTLY is running in Demo mode!
          <button type="button" (click)="hideDemoBanner()">Hide</button>
        </div>
      }
      <ion-router-outlet />
    </ion-app>
  `,
  styles: `
    .demo {
      justify-content: space-between;
      gap: 8px;
    }
    /* Below the banners instead of over them. */
    ion-router-outlet {
      position: relative;
      flex: 1;
    }
  `,
})
export class AppComponent {
  private readonly config = inject(ConfigService);
  private readonly runOnce = inject(RunOnce);
  private readonly signOut = inject(SignOut);
  /**
   * With requireSync the stream must give a value on subscription, or toSignal throws; in return
   * the signal is never undefined at first.
   */
  private readonly apiUrl = toSignal(this.config.apiUrl$, { requireSync: true });
  private readonly status = toSignal(inject(NetworkService).appNetworkStatus, { requireSync: true });

  protected readonly isOnline = computed(() => this.status() === 'online');
  /** Comes back whenever demo mode is switched on again. */
  protected readonly showDemoBanner = linkedSignal(() => Boolean(this.apiUrl()) && this.config.isDemoMode());

  /**
   * The helpers are called here because a constructor runs in an injection context, where `inject`
   * works.
   */
  constructor() {
    inject(DeviceStart).begin();
    // The result isn't used: injecting the service is what creates it.
    inject(PageHeading);
    closeModalsOnBack();
    followOtherTabs();
    fetchAhead();
  }

  protected hideDemoBanner(): void {
    // This value holds until a signal read in the computation changes, such as apiUrl; then the
    // banner's state is worked out anew.
    this.showDemoBanner.set(false);
  }

  protected async exitDemoMode(): Promise<void> {
    await this.runOnce.run('exit demo mode', async () => {
      // The message waits for the sign-out to finish and is skipped if that fails.
      await this.signOut.signOut();
      window.alert('Exiting Demo Mode');
    });
  }
}
