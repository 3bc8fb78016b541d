import { InjectionToken, type Signal, computed, effect, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import { whileShown } from '../page/while-shown';

export const SIDE_MENU = 'side-menu';

/** True within the worker's frame. The sign-up and the shared pages stand outside it, where there is no menu to open. */
export const IN_WORKER_FRAME = new InjectionToken<boolean>('IN_WORKER_FRAME', { factory: () => false });

export interface MenuSwitch {
  /** Whether the page has the side menu: its route says so, else the host does. */
  readonly shown: Signal<boolean>;
  readonly showsNotifications: Signal<boolean>;
}

/**
 * Enables or disables the side menu to match the page that a header stands in, as long as `active` holds. Pages
 * behind the current one stay alive, so that it is set again whenever the page comes back.
 */
export function menuSwitch(showMenuOption: Signal<boolean | undefined>, active: Signal<boolean>): MenuSwitch {
  const menus = inject(MenuController);
  const data = toSignal(inject(ActivatedRoute).data);
  const shown = computed(() => Boolean(data()?.['showMenu'] || showMenuOption()));

  const visit = signal<AbortSignal | undefined>(undefined);
  whileShown((current) => visit.set(current));
  effect(() => {
    if (visit()?.aborted === false && active()) void menus.enable(shown(), SIDE_MENU);
  });

  return { shown, showsNotifications: computed(() => Boolean(data()?.['showNotification'])) };
}
