import { Component, computed, inject } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NotificationService } from '@app/notifications/notification-service';
import { isPhone } from '@app/core/device/platform';
import { NewThemeViewsService } from './new-theme-views-service';
import { currentUrl, viewOf } from '../menus/current-url';
import { NewClientLayoutComponent } from './new-client-layout-component';
import { OldClientLayoutComponent } from './old-client-layout-component';
import { PageFrame } from './page-frame';

/** The frame of the business side: one outlet for its pages, and around it one of two layouts. */
@Component({
  selector: 'app-client-app-layout',
  imports: [IonRouterOutlet, NewClientLayoutComponent, OldClientLayoutComponent],
  template: `
    @if (newLayout()) {
      <app-new-client-layout />
    } @else {
      <app-old-client-layout [isMobileDevice]="isMobileDevice()" />
    }
    <div id="business-page">
      <ion-router-outlet (stackWillChange)="remember($event)" />
    </div>
  `,
  styles: `
    :host(.ion-page) {
      display: grid;
      grid-template: 'pane header' auto 'pane page' minmax(0, 1fr) / auto minmax(0, 1fr);
      justify-content: stretch;
    }
    div {
      grid-area: page;
      position: relative;
    }
  `,
})
export class ClientAppLayoutComponent extends PageFrame {
  private readonly newViews = inject(NewThemeViewsService).newViewsUrl();
  private readonly url = currentUrl();

  protected readonly isMobileDevice = computed(isPhone);
  /**
   * A phone gets the older layout whatever the address. On wider screens the view in the address
   * must be among `newViews`, which is read once, when the frame is created.
   */
  protected readonly newLayout = computed(
    () => !this.isMobileDevice() && this.newViews.includes(viewOf(this.url()).view ?? ''),
  );

  constructor() {
    super();
    // Not awaited, so the frame is drawn before the count arrives.
    void inject(NotificationService).getNotificationCount();
  }
}
