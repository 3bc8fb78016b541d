/*
 * Draws the side menu and, on the views in `viewsWithoutToolbar`, a header above the page. Each
 * new address makes `toolbarInjector` run again; its result decides whether the header stands
 * there and supplies the route it reads. An entry chosen in the menu reaches `navigate`, which
 * opens a sub-menu, signs out or changes the page.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, Injector, computed, inject, input } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { SIDE_MENU } from '@app/ui/headers/menu-switch';
import { LayoutService } from '../menus/layout-service';
import { sideMenu } from '../menus/side-menu';
import type { SideMenuItem } from '../menus/side-menu-item';
import { SideMenuComponent } from '../menus/side-menu-component';
import { currentUrl, viewOf } from '../menus/current-url';
import { viewsWithoutToolbar } from './views-without-toolbar';

/** What stands around a business page on phones, and on desktops around pages of the older design. */
@Component({
  selector: 'app-old-client-layout',
  imports: [NgComponentOutlet, SideMenuComponent],
  template: `
    <app-side-menu
      contentId="business-page"
      [items]="appPages.items()"
      [addressOf]="addressOf"
      [(opened)]="appPages.opened"
      (choose)="navigate($event)"
    />
    @if (toolbarInjector(); as injector) {
      <div class="toolbar">
        <ng-container *ngComponentOutlet="header; injector: injector; inputs: { showMenuOption: true }" />
      </div>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .toolbar {
      grid-area: header;
    }
  `,
})
export class OldClientLayoutComponent {
  readonly isMobileDevice = input(false);

  private readonly layoutService = inject(LayoutService);
  private readonly menu = inject(MenuController);
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);
  private readonly url = currentUrl();

  protected readonly header = HeaderComponent;
  protected readonly appPages = sideMenu(this.isMobileDevice);
  protected readonly addressOf = (item: SideMenuItem) => item.navigateUrl;

  /** The toolbar stands outside the page, but reads its menu button and bell from the page's route. */
  protected readonly toolbarInjector = computed(() => {
    // `viewOf` leaves a query on its segment: "/company-dashboard/home?from=mail" would give
    // "home?from=mail" and miss the list. Cut first, it gives "home".
    const { view = '' } = viewOf(this.url().replace(/[?#].*$/, ''));
    if (!viewsWithoutToolbar.includes(view)) return undefined;
    // The walk itself reads no signal. It is repeated because `url` is read above, which changes
    // only once a navigation has ended.
    let route = this.router.routerState.root;
    while (route.firstChild) route = route.firstChild;
    return Injector.create({ parent: this.injector, providers: [{ provide: ActivatedRoute, useValue: route }] });
  });

  async navigate(item: SideMenuItem): Promise<void> {
    // Has to come first: parents in the business menu have a `navigateUrl` too and would open a
    // page instead of their list.
    if (item.subMenu) return this.appPages.opened.set(item.path);
    // Any entry with neither sub-menu nor address ends here, so one added without `navigateUrl`
    // would sign the user out.
    if (!item.navigateUrl) return this.layoutService.logout();
    void this.menu.close(SIDE_MENU);
    await this.router.navigateByUrl(item.navigateUrl);
  }
}
