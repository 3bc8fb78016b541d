import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { ModalController } from '@ionic/angular/modal-controller';
import { pending } from '@app/core/pending';
import { NOTIFICATION_DRAWER, type DrawerResult } from '@app/ui/popups/notification-drawer';

/** The worker's notification drawer; opened by the tab bar. */
@Component({
  selector: 'app-notification-list',
  imports: [IonContent, IonHeader, IonToolbar],
  template: `
    <ion-header class="ion-no-border">
      <ion-toolbar>
        <button type="button" class="close" (click)="drawerVisibility()">
          <i class="fa fa-chevron-down" aria-hidden="true"></i>
          <span class="visually-hidden">Close </span>
          <h1>Notifications</h1>
        </button>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <div class="empty-list">
        <strong>Not built yet</strong>
        <img src="assets/images/incomplete.png" alt="" width="50" height="50" />
      </div>
    </ion-content>
  `,
  styles: `
    .close {
      display: flex;
      align-items: center;
      gap: 24px;
      width: 100%;
      min-height: 56px;
      padding: 0 24px;
      background: none;
      text-align: start;
    }
  `,
})
export class NotificationListComponent {
  readonly isOpen = input(false);
  readonly loadNotificationFromDrawer = input(false);

  private readonly modals = inject(ModalController);

  constructor() {
    pending('list the notifications');
  }

  drawerVisibility(redirectPath?: string): void {
    const result: DrawerResult = { isOpen: false, redirectPath };
    void this.modals.dismiss(result, undefined, NOTIFICATION_DRAWER);
  }
}
