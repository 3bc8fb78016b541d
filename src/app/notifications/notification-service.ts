import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { setNotificationCountAction } from '../session/auth-actions';
import { HttpPromiseService } from '../shell/http-promise-service';
import { LocalStorageService } from '../shell/local-storage-service';
import { path } from '../shell/server-call';

@Service()
export class NotificationService {
  private readonly api = inject(HttpPromiseService);
  private readonly storage = inject(LocalStorageService);
  private readonly store = inject(Store);

  /** Brings the count of unread notifications up to date; when that fails it stays as it was. */
  async getNotificationCount(): Promise<void> {
    const user = await this.storage.getLoggedInUserInfo();
    if (!user) return;
    try {
      const reply = await this.api.httpGetRequest<{ count?: number }>(
        path`/api/notifications/myNotificationCount/${user._id}`,
      );
      if (reply.count !== undefined) {
        this.store.dispatch(setNotificationCountAction({ notificationCount: reply.count }));
      }
    } catch (error) {
      console.error('err', error);
    }
  }
}
