/*
 * Draws a page's toolbar in one of two layouts, chosen by the signed-in user's type or by
 * `isCompany`. For the business layout, `menuSwitch` combines the route's data with an input to
 * tell whether the menu button and the bell stand there, and the pictures come from the `Logos`
 * signals, which are read from storage again when the user in the store changes. Projected content
 * is held in one template that either layout places at its end. Clicks on "Back" and the bell lead
 * to Ionic's `NavController`, directly or through `goBack`.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, effect, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { selectNotificationCount, selectUser } from '@app/core/store/auth-selectors';
import { goBack } from './go-back';
import { Logos } from './logos';
import { MenuButtonComponent } from './menu-button-component';
import { menuSwitch } from './menu-switch';

/**
 * Keyed by the user's type. The worker's entry matters too: with `isCompany` set, a staffer sees
 * the business layout and its bell.
 */
const notificationPages = new Map([
  ['staffer', 'talent-dashboard/notifications'],
  ['employer', 'company-dashboard/notifications'],
]);

/** The toolbar of a page, to be placed above its `ion-content`. Its own content stands at the end. */
@Component({
  selector: 'shared-header',
  imports: [MenuButtonComponent, NgTemplateOutlet],
  template: `
    <ng-template #end><ng-content /></ng-template>
    @if (isBusinessLayout()) {
      <div class="toolbar">
        <div class="side">
          @if (showBackButton()) {
            <button type="button" class="icon-button back" aria-label="Back" (click)="navBack()">
              <i class="fa fa-arrow-left" aria-hidden="true"></i>
            </button>
          }
          @if (menu.shown()) {
            <app-menu-button />
          }
        </div>
        <div class="middle">
          @if (logos.logo(); as source) {
            <img class="logo" [src]="source" alt="logo" />
          }
        </div>
        <div class="side end">
          @if (menu.showsNotifications()) {
            <button
              type="button"
              class="icon-button bell"
              [attr.aria-label]="'Notifications' + (count() === null ? '' : ', ' + count() + ' unread')"
              (click)="openNotification()"
            >
              @if (logos.icon(); as source) {
                <img [src]="source" alt="" width="32" height="32" />
              }
              <span class="count-badge"><i class="fa fa-bell" aria-hidden="true"></i> {{ count() }}</span>
            </button>
          }
          <ng-container [ngTemplateOutlet]="end" />
        </div>
      </div>
    } @else {
      <div class="toolbar" [class.brand]="subTitle()">
        <div class="titled">
          @if (showBackButton()) {
            <button type="button" class="back labelled" (click)="navBack()">
              <i class="fa fa-arrow-left" aria-hidden="true"></i> Back
            </button>
          }
          @if (subTitle(); as title) {
            <h1>{{ title }}</h1>
          }
        </div>
        <ng-container [ngTemplateOutlet]="end" />
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .toolbar {
      display: flex;
      align-items: center;
      padding: var(--ion-safe-area-top, 0) var(--ion-safe-area-right, 0) 0 var(--ion-safe-area-left, 0);
      contain: content;
      background: #fff;
      box-shadow: inset 0 -1px var(--r-line);

      &.brand {
        background: var(--r-brand);
        box-shadow: none;
        color: #fff;
        font-weight: 700;
      }
    }
    .middle,
    .titled {
      flex: 1;
      min-width: 0;
    }
    .side {
      display: flex;
      min-width: min(100px, 50%);
      padding: 0 8px;
    }
    .end {
      justify-content: flex-end;
    }
    .middle {
      display: flex;
      justify-content: center;
      height: 56px;
    }
    .logo {
      // The picture has wide empty edges, which lie over those of the bar.
      height: 100px;
      max-width: none;
      margin: -22px -60px;
      pointer-events: none;
    }
    .back {
      color: var(--r-strong);
      font-weight: 600;
    }
    .labelled {
      display: flex;
      align-items: center;
      gap: 12px;
      justify-self: start;
      min-height: 44px;
      padding: 0 16px;
      background: none;
      font-size: 16px;
    }
    .brand .back {
      color: #fff;
      font-size: 19px;
      font-weight: 700;
    }
    // The title stands in the middle of the bar, or where a long one finds room.
    .titled {
      display: grid;
      grid-template-columns: minmax(max-content, 1fr) minmax(0, auto) minmax(16px, 1fr);
      align-items: center;
      min-height: 56px;
    }
    h1 {
      grid-column: 2;
      padding: 4px 0;
      font-size: 20px;
      line-height: 24px;
      text-align: center;
      text-wrap: balance;
    }
    .bell {
      position: relative;

      .count-badge {
        position: absolute;
        top: -2px;
        right: -6px;
        border: 2px solid #fff;
      }
    }
  `,
  host: { role: 'banner' },
})
export class HeaderComponent {
  readonly showBackButton = input<boolean>();
  /** Where "Back" leads; without it, one step back. */
  readonly backPath = input<string>();
  /** Title of the worker layout. */
  readonly subTitle = input<string>();
  /**
   * Counts only when the route's data doesn't ask for the menu: `false` here can't hide a menu
   * that the route's `showMenu` turns on.
   */
  readonly showMenuOption = input<boolean>();
  /** The business layout, whoever is signed in. */
  readonly isCompany = input<boolean>();
  readonly staffer = input<boolean>();

  private readonly navigation = inject(NavController);
  /**
   * Both signals start as null, and the template leaves the pictures out as long as they are.
   */
  protected readonly logos = inject(Logos);
  private readonly store = inject(Store);

  private readonly user = this.store.selectSignal(selectUser);
  /**
   * Null and 0 differ in the bell's label: null gives "Notifications", 0 gives "Notifications, 0
   * unread".
   */
  protected readonly count = this.store.selectSignal(selectNotificationCount);
  /**
   * An 'employer' gets the business layout and a 'staffer' the worker's, as does a visitor without
   * a user, whose type is undefined. `isCompany` can only switch the business layout on: `false`
   * still leaves the choice to the type.
   */
  protected readonly isBusinessLayout = computed(() => {
    const type = this.user()?.type;
    return Boolean(this.isCompany() || (type && type !== 'staffer'));
  });
  /**
   * Has to stand below `showMenuOption` and `isBusinessLayout`, since fields are set in order and
   * both are handed over here. `menuSwitch` calls `inject`, which works in a field initialiser but
   * not in a later method. In the worker layout the second signal is false, and the side menu's
   * state is left alone.
   */
  protected readonly menu = menuSwitch(this.showMenuOption, this.isBusinessLayout);

  constructor() {
    // Whoever signs in may bring another set of logos.
    effect(() => {
      // The value isn't needed: reading the signal is what makes the effect run again for another
      // user.
      this.user();
      void this.logos.read();
    });
  }

  navBack(): void {
    // A given path opens as a forward navigation, so it becomes a further page instead of a step
    // back through the history.
    const path = this.backPath();
    if (path) void this.navigation.navigateForward(path);
    else goBack(this.navigation);
  }

  openNotification(): void {
    // A user whose type has no entry in the map, or no user at all, leaves the click without
    // effect.
    const page = notificationPages.get(this.user()?.type ?? '');
    if (page) void this.navigation.navigateForward(page);
  }
}
