import type { NotificationAction } from '../notification-choices';
import type { FlaggedNotification } from '../notification-flags';

/** What a card tells its list when a button was pressed. */
export interface Chosen {
  action: NotificationAction;
  notification: FlaggedNotification;
}
