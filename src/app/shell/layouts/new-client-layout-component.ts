/*
 * Builds the side pane and header from the user in the store and the current address. The menu
 * entries follow the user, the marked entry follows both, and the unread count comes from the
 * store. The logo is the one part read from storage, so it arrives later than the rest.
 */
import { Component, computed, effect, inject, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { selectNotificationCount, selectUser } from '@app/core/store/auth-selectors';
import { CompanyType } from '@app/records/users/company-type';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { LayoutService } from '../menus/layout-service';
import { currentEntry } from '../menus/menu-address';
import { ClientHeaderComponent } from './client-header-component';
import { currentUrl } from '../menus/current-url';

/** What stands around a business page of the newer design on desktops: the side pane and the header. */
@Component({
  selector: 'app-new-client-layout',
  imports: [ClientHeaderComponent, RouterLink, TranslatePipe],
  templateUrl: './new-client-layout-component.html',
  styleUrl: './new-client-layout-component.scss',
})
export class NewClientLayoutComponent {
  protected readonly CompanyType = CompanyType;
  private readonly layoutService = inject(LayoutService);
  private readonly storage = inject(LocalStorageService);
  private readonly store = inject(Store);
  private readonly url = currentUrl();

  protected readonly user = this.store.selectSignal(selectUser);
  protected readonly entity = computed(() => this.user()?.entityId);
  private readonly notificationCount = this.store.selectSignal(selectNotificationCount);
  /**
   * A count that has not come yet is taken as 0. With 98 the result is the number 98; from 99 on
   * it is the text "99+".
   */
  protected readonly unread = computed(() => {
    const count = this.notificationCount() ?? 0;
    return count < 99 ? count : '99+';
  });

  /**
   * Shown until storage answers, and kept if storage has no icon.
   */
  protected readonly logo = signal('assets/images/mark.svg');
  /** Signing out is in the header's menu. */
  protected readonly appPages = computed(() => {
    // The entry is found by its exact title, so renaming it in the menu would bring it back into
    // the pane.
    const user = this.user();
    return user ? this.layoutService.setMenuItems(user).filter(({ title }) => title !== 'Logout') : [];
  });
  protected readonly active = computed(() => currentEntry(this.appPages(), (item) => item.navigateUrl, this.url()));
  /**
   * Lives in this component, so the pane is expanded again whenever the frame has swapped layouts
   * in between.
   */
  protected readonly collapsedMenu = signal(false);
  protected readonly toggleIcon = computed(() => (this.collapsedMenu() ? 'fa fa-chevron-right' : 'fa fa-chevron-left'));

  constructor() {
    // Reads the logo again at each change of the user, and not while nobody is signed in.
    effect(() => {
      if (this.user()) void this.readLogo();
    });
  }

  toggleMenu(): void {
    this.collapsedMenu.update((collapsed) => !collapsed);
  }

  private async readLogo(): Promise<void> {
    const logo = await this.storage.getRostlyIcon();
    if (logo) this.logo.set(logo);
  }
}
