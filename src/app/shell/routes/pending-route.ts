import type { Route } from '@angular/router';

export const MENU_AND_BELL = { showMenu: true, showNotification: true } as const;
export const BELL = { showNotification: true } as const;

/** A page that isn't built yet: its address works and says so, inside the frame of its side. */
export function pendingRoute(path: string, page: string, data: object = {}, rest: Partial<Route> = {}): Route {
  return {
    path,
    loadComponent: () => import('./pending-page').then((m) => m.PendingPage),
    data: { ...data, page },
    ...rest,
  };
}
