/*
 * Joins the worker's side menu to the page outlet. The user in the store drives it: the menu's
 * addresses, its head and the reading of the logo all wait for one. A chosen entry goes through
 * `navigate` to the layout service, which can answer with a path that opens part of the menu
 * instead.
 */
import { Component, effect, inject, signal } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { MenuController } from '@ionic/angular/menu-controller';
import { Store } from '@ngrx/store';
import { selectUser } from '@app/core/store/auth-selectors';
import { IN_WORKER_FRAME, SIDE_MENU } from '@app/ui/headers/menu-switch';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { LayoutService } from '../menus/layout-service';
import { workerAddress } from '../menus/menu-address';
import { sideMenu } from '../menus/side-menu';
import type { SideMenuItem } from '../menus/side-menu-item';
import { SideMenuComponent } from '../menus/side-menu-component';
import { PageFrame } from './page-frame';
import { WorkerMenuHeadComponent } from './worker-menu-head-component';

/** The frame of the worker's side: the side menu and the outlet for its pages. */
@Component({
  selector: 'app-contractor-app-layout',
  imports: [IonRouterOutlet, SideMenuComponent, WorkerMenuHeadComponent],
  providers: [{ provide: IN_WORKER_FRAME, useValue: true }],
  template: `
    <app-side-menu
      #sideMenu
      contentId="worker-page"
      [items]="sideMenu.wasOpened() ? appPages.items() : []"
      [addressOf]="addressOf"
      [(opened)]="appPages.opened"
      (choose)="navigate($event)"
    >
      <button type="button" class="icon-button" aria-label="Close menu" (click)="closeMenu()">
        <i class="fa fa-times" aria-hidden="true"></i>
      </button>
      @if (sideMenu.wasOpened() && user(); as user) {
        <app-worker-menu-head [user]="user" />
      }
      <p menu-foot class="caption">
        All rights reserved -
        @if (textLogo(); as source) {
          <img [src]="source" alt="Rostly" height="17" />
        }
      </p>
    </app-side-menu>
    <div id="worker-page">
      <ion-router-outlet (stackWillChange)="remember($event)" />
    </div>
  `,
  styles: `
    #worker-page {
      position: relative;
      flex: 1;
    }
    .icon-button {
      align-self: flex-end;
      margin: 4px 4px -4px 0;
    }
    .caption {
      display: flex;
      align-items: center;
      gap: 6px;
      margin: 0 16px;
      padding: 14px 0;
      border-top: 1px solid var(--r-line);
    }
  `,
})
export class ContractorAppLayoutComponent extends PageFrame {
  private readonly layoutService = inject(LayoutService);
  private readonly menu = inject(MenuController);
  private readonly storage = inject(LocalStorageService);

  protected readonly user = inject(Store).selectSignal(selectUser);
  /**
   * Null until storage has answered; the template draws no image before that.
   */
  protected readonly textLogo = signal<string | null>(null);
  /**
   * The template reads its items only once the menu has been opened, so they are not built for a
   * menu that nobody looks at.
   */
  protected readonly appPages = sideMenu();
  /**
   * An arrow function, because the template passes it on as a value and a plain method would lose
   * `this`. It reads the user at each call, and gives undefined when nobody is signed in.
   */
  protected readonly addressOf = (item: SideMenuItem) => {
    const user = this.user();
    return user ? workerAddress(item, user) : undefined;
  };

  constructor() {
    super();
    // Runs again whenever the user in the store changes, so the logo is also read when the sign-in
    // comes after the frame was created.
    effect(() => {
      if (this.user()) void this.setRostlyLogo();
    });
  }

  closeMenu(): void {
    void this.menu.close(SIDE_MENU);
  }

  async navigate(item: SideMenuItem): Promise<void> {
    const user = this.user();
    // The callback receives an entry and makes its path the opened one, through the same signal
    // that the side menu is bound to. Without a user the choice is ignored.
    if (user) await this.layoutService.navigate(item, user, ({ path }) => this.appPages.opened.set(path));
  }

  private async setRostlyLogo(): Promise<void> {
    this.textLogo.set(await this.storage.getRostlyTextLogo());
  }
}
