import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { selectToken } from '@app/core/store/auth-selectors';

/** The tabs of a browser share one device store, and with it one session. */
const channel = new BroadcastChannel('session');

/** After a session has begun or ended here. */
export function tellOtherTabs(): void {
  channel.postMessage(null);
}

/** A tab whose session has been ended or replaced would mix two users' shifts: it starts anew. */
export function followOtherTabs(restart = (): void => location.reload()): void {
  const storage = inject(LocalStorageService);
  const token = inject(Store).selectSignal(selectToken);
  channel.onmessage = async () => {
    if ((await storage.getLoggedInUserToken()) !== token()) restart();
  };
}
