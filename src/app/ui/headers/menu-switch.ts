import { DOCUMENT, DestroyRef, ElementRef, type Signal, computed, effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';

export const SIDE_MENU = 'side-menu';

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
  const document = inject(DOCUMENT);
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const data = toSignal(inject(ActivatedRoute).data);
  const shown = computed(() => Boolean(data()?.['showMenu'] || showMenuOption()));

  const apply = () => {
    if (active()) void menus.enable(shown(), SIDE_MENU);
  };
  effect(apply);

  const onEnter = ({ target }: Event) => {
    if (target instanceof Node && target.contains(host)) apply();
  };
  // The event doesn't bubble, but is seen on its way down.
  document.addEventListener('ionViewWillEnter', onEnter, true);
  inject(DestroyRef).onDestroy(() => document.removeEventListener('ionViewWillEnter', onEnter, true));

  return { shown, showsNotifications: computed(() => Boolean(data()?.['showNotification'])) };
}
