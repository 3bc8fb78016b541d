import { Service, inject } from '@angular/core';
import { SwPush } from '@angular/service-worker';
import { type Observable, filter, map, tap } from 'rxjs';
import { settings } from '../environment';

/** Push messages in a browser. The service worker shows them and handles their taps. */
@Service()
export class BrowserPush {
  private readonly push = inject(SwPush, { optional: true });
  private button: HTMLButtonElement | undefined;

  isAvailable(): boolean {
    return Boolean(settings.webPushKey && this.push?.isEnabled && !location.href.includes('localhost'));
  }

  /** What the server reaches this browser by, now and at every change; "" once the browser has unsubscribed. */
  subscriber(): Observable<string> {
    if (!this.push) throw new Error('The service worker is off');
    return this.push.subscription.pipe(
      tap((subscription) => this.offer(!subscription)),
      filter((subscription, index) => subscription !== null || index > 0),
      map((subscription) => (subscription ? JSON.stringify(subscription) : '')),
    );
  }

  /** Browsers only let a tap ask for the permission, hence a button of its own in the lower left corner. */
  private offer(isOffered: boolean): void {
    this.button?.remove();
    if (!isOffered || Notification.permission === 'denied') return;
    const button = document.createElement('button');
    button.className = 'icon-button filled';
    button.style.cssText = 'position: fixed; bottom: 16px; left: 16px; z-index: 100; box-shadow: var(--r-card)';
    button.ariaLabel = 'Get notifications';
    button.innerHTML = '<i class="fa fa-bell" aria-hidden="true"></i>';
    button.onclick = () =>
      this.push
        ?.requestSubscription({ serverPublicKey: settings.webPushKey })
        .catch((error: unknown) => console.warn('no push subscription: ', error));
    document.body.append(button);
    this.button = button;
  }
}
