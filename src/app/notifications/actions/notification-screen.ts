import type { Notification } from '@app/records/notification';

/** The page or drawer in which a notification is answered. */
export interface NotificationScreen {
  /** The drawer has a few pictures and headings of its own. */
  readonly isDrawer: boolean;
  readonly reload: () => Promise<void>;
  /** Shows what is known to have changed, whether or not a fresh list comes. */
  readonly change: (change: (notification: Notification) => Notification) => void;
  readonly leaveFor: (route: string) => unknown;
}
