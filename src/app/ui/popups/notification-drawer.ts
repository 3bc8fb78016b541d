/** Id of the modal that holds the worker's notification drawer. */
export const NOTIFICATION_DRAWER = 'notification-list-modal';

/** How the drawer was closed, and the page that the worker is to see then. */
export interface DrawerResult {
  isOpen: boolean;
  redirectPath?: string;
}

/** Dismisses the drawer for a popup that leads elsewhere itself: the tab bar opens no page then. */
export const DRAWER_PUT_AWAY: DrawerResult = { isOpen: true };
