/*
 * Builds the menu for a user's type and carries out what a worker chooses in it. The entries pass
 * through `checkForValidation`, which hides some and adds the request counts. These are fetched
 * separately, so a menu can be made without them and made again once they arrive. A chosen entry
 * opens a sub-menu, signs out or leads to the address that `workerAddress` finds.
 */
import { Service, inject } from '@angular/core';
import { type NavigationExtras, Router } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import { injectLate } from '@app/core/async/inject-late';
import { SignOut } from '@app/session/sign-out';
import type { UserRecord } from '@app/records/users/user-record';
import { SIDE_MENU } from '@app/ui/headers/menu-switch';
import { logError } from '@app/core/errors/log-error';
import { workerAddress } from './menu-address';
import type { SideMenuItem } from './side-menu-item';
import { SideMenuUtilService } from './side-menu-util-service';
import { type RequestCounts, checkForValidation } from './menu-rules';

/**
 * Matched against `path`. `workerAddress` knows none of these, so a sub-menu absent from this list
 * would do nothing when chosen.
 */
const subMenus = ['shifts', 'talent-billing', 'talent-help', 'settings'];

/** Makes the side menu of a user and opens what a worker chooses in it. */
@Service()
export class LayoutService {
  private readonly menu = inject(MenuController);
  private readonly router = inject(Router);
  private readonly signOut = inject(SignOut);
  private readonly sideMenuUtilService = inject(SideMenuUtilService);
  private readonly jobService = injectLate(() => import('@app/shifts/calls/job-service').then((m) => m.JobService));

  /**
   * Every type but `employer` gets the worker's menu, for which `isOldHome` has no effect.
   */
  setMenuItems(user: UserRecord, isOldHome = false, counts: RequestCounts = {}): readonly SideMenuItem[] {
    const items =
      user.type === 'employer'
        ? this.sideMenuUtilService.getMenuForCompany(isOldHome)
        : this.sideMenuUtilService.getMenuForRostly();
    return checkForValidation(items, user, counts);
  }

  /**
   * Does not reject when a request fails: each count catches its own error, so the other still
   * arrives.
   */
  async fetchRequestCounts(): Promise<RequestCounts> {
    const [openRequestCount, filledRequestCount] = await Promise.all([
      this.count(async () => (await this.jobService()).getOpenRequestCount()),
      this.count(async () => (await this.jobService()).getFilledRequestCount()),
    ]);
    return { openRequestCount, filledRequestCount };
  }

  async navigate(item: SideMenuItem, user: UserRecord, openSubMenu: (item: SideMenuItem) => void): Promise<void> {
    if (subMenus.includes(item.path)) return openSubMenu(item);
    if (item.path === 'logout') return this.logout();
    const address = workerAddress(item, user);
    if (!address) return;
    await this.toggleMenuAndNavigate(
      address,
      item.path === 'talent-invoices' ? { queryParams: { showTab: 'invoices' } } : {},
    );
  }

  /**
   * `target` comes without a leading slash. A query belongs in `extras`, since the router would
   * escape a question mark inside the path.
   */
  async toggleMenuAndNavigate(target: string, extras: NavigationExtras = {}): Promise<void> {
    void this.menu.close(SIDE_MENU);
    await this.router.navigate([`/${target}`], extras);
  }

  async logout(): Promise<void> {
    void this.menu.close(SIDE_MENU);
    await this.signOut.signOut();
  }

  private async count(fetch: () => Promise<number>): Promise<number | undefined> {
    try {
      // The `await` is needed: without it a rejected promise would slip past the `catch`. The
      // caller gets `undefined` rather than 0, which would be shown as a real count.
      return await fetch();
    } catch (error) {
      logError(error);
      return undefined;
    }
  }
}
