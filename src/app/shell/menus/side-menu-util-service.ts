import { Service } from '@angular/core';
import { businessMenu } from './business-menu-table';
import type { SideMenuItem } from './side-menu-item';
import { workerMenu } from './worker-menu-table';

/** The whole menus of both sides; `checkForValidation` says what one user sees of them. */
@Service()
export class SideMenuUtilService {
  getMenuForCompany(isOldHome: boolean): readonly SideMenuItem[] {
    const [home, ...rest] = businessMenu;
    return isOldHome ? [{ ...home, path: 'old-company-home' }, ...rest] : businessMenu;
  }

  getMenuForRostly(): readonly SideMenuItem[] {
    return workerMenu;
  }
}
