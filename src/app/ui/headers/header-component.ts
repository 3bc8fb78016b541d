import { Component, computed, effect, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { selectNotificationCount, selectUser } from '@app/core/store/auth-selectors';
import { goBack } from './go-back';
import { Logos } from './logos';
import { MenuButtonComponent } from './menu-button-component';
import { menuSwitch } from './menu-switch';

const notificationPages = new Map<string, string>(
  Object.entries({
    staffer: 'talent-dashboard/notifications',
    employer: 'company-dashboard/notifications',
  }),
);

/** The toolbar of a page, to be placed above its `ion-content`. */
@Component({
  selector: 'shared-header',
  imports: [MenuButtonComponent],
  templateUrl: './header-component.html',
  styleUrl: './header-component.scss',
  host: { role: 'banner' },
})
export class HeaderComponent {
  readonly showBackButton = input<boolean>();
  /** Where "Back" leads; without it, one step back. */
  readonly backPath = input<string>();
  /** Title of the worker layout. */
  readonly subTitle = input<string>();
  readonly showMenuOption = input<boolean>();
  /** The business layout, whoever is signed in. */
  readonly isCompany = input<boolean>();
  readonly staffer = input<boolean>();

  private readonly navigation = inject(NavController);
  protected readonly logos = inject(Logos);
  private readonly store = inject(Store);

  private readonly user = this.store.selectSignal(selectUser);
  protected readonly count = this.store.selectSignal(selectNotificationCount);
  protected readonly isBusinessLayout = computed(() => {
    const type = this.user()?.type;
    return Boolean(this.isCompany() || (type && type !== 'staffer'));
  });
  protected readonly menu = menuSwitch(this.showMenuOption, this.isBusinessLayout);

  constructor() {
    // Whoever signs in may bring another set of logos.
    effect(() => {
      this.user();
      void this.logos.read();
    });
  }

  navBack(): void {
    const path = this.backPath();
    if (path) void this.navigation.navigateForward(path);
    else goBack(this.navigation);
  }

  openNotification(): void {
    const page = notificationPages.get(this.user()?.type ?? '');
    if (page) void this.navigation.navigateForward(page);
  }
}
