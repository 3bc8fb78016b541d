import { type Signal, type WritableSignal, computed, effect, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { from } from 'rxjs';
import { selectUser } from '@app/core/store/auth-selectors';
import { LayoutService } from './layout-service';
import type { SideMenuItem } from './side-menu-item';
import type { RequestCounts } from './menu-rules';

export interface SideMenu {
  readonly items: Signal<readonly SideMenuItem[]>;
  /** `path` of the entry whose sub-menu is listed. */
  readonly opened: WritableSignal<string | undefined>;
}

/** The signed-in user's side menu. A business's requests are counted anew whenever the whole menu comes up. */
export function sideMenu(isOldHome: () => boolean = () => false): SideMenu {
  const layoutService = inject(LayoutService);
  const user = inject(Store).selectSignal(selectUser);
  const counts = signal<RequestCounts>({});
  const opened = signal<string | undefined>(undefined);

  const items = computed(() => {
    const signedIn = user();
    return signedIn ? layoutService.setMenuItems(signedIn, isOldHome(), counts()) : [];
  });
  effect((onCleanup) => {
    if (user()?.type !== 'employer' || opened()) return;
    const asked = from(layoutService.fetchRequestCounts()).subscribe((fetched) => counts.set(fetched));
    onCleanup(() => asked.unsubscribe());
  });
  return { items, opened };
}
