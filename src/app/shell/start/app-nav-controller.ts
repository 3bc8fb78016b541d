import { Location } from '@angular/common';
import { Service, inject } from '@angular/core';
import { NavigationCancel, NavigationCancellationCode, Router, UrlSerializer } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';

/**
 * Ionic forgets that a navigation is a root one when a guard turns it elsewhere, or when it overtakes another. The
 * pages that were left, with all that was typed into them, would stay in the document.
 */
@Service({ autoProvided: false })
export class AppNavController extends NavController {
  private readonly routing = inject(Router);

  constructor() {
    super(inject(Platform), inject(Location), inject(UrlSerializer), inject(Router));
  }

  override navigateRoot(...[url, options = {}]: Parameters<NavController['navigateRoot']>): Promise<boolean> {
    const overtaken = this.routing.currentNavigation()?.id;
    const cancels = this.routing.events.subscribe((event) => {
      if (!(event instanceof NavigationCancel)) return;
      if (event.code === NavigationCancellationCode.Redirect || event.id === overtaken) {
        this.setDirection('root', options.animated, options.animationDirection, options.animation);
      }
    });
    return super.navigateRoot(url, options).finally(() => cancels.unsubscribe());
  }
}
