import { Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { RunOnce } from '@app/core/async/run-once';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { serverMarkup } from '@app/core/text/markup';
import { nowInSeconds } from '@app/core/time/present';
import { formatTime } from '@app/core/time/time';
import { HOME_ZONE } from '@app/core/places/clocks';
import { ownModal } from '@app/ui/popups/own-modal';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { whileShown } from '@app/ui/page/while-shown';
import { SanitizeHtmlPipe } from '@app/ui/pipes/sanitize-html-pipe';
import type { DrawerResult } from '@app/ui/popups/notification-drawer';
import { PopupService } from '@app/ui/popups/popup-service';
import { NotificationCardsComponent } from './list/notification-cards-component';
import { NotificationFeed } from './list/notification-feed';

/** The worker's notification drawer; opened by the tab bar, which also does what follows its closing. */
@Component({
  selector: 'app-notification-list',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    IonHeader,
    IonToolbar,
    LoadStateComponent,
    NoContextFoundComponent,
    NotificationCardsComponent,
    SanitizeHtmlPipe,
    TranslatePipe,
  ],
  template: `
    <ion-header class="ion-no-border">
      <ion-toolbar>
        <button type="button" class="close" (click)="drawerVisibility()">
          <i class="fa fa-chevron-down" aria-hidden="true"></i>
          <span class="visually-hidden">Close </span>
          <div>
            @if (logo(); as source) {
              <img [src]="source" alt="" height="20" />
            }
            <h1>Notifications</h1>
          </div>
        </button>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <div class="page reading">
        @if (message(); as text) {
          <section class="card of-the-day">
            <p class="date">{{ currentDate }}</p>
            <h2 class="card-title">Message of the day</h2>
            <div class="message" [innerHTML]="text | sanitizeHtml"></div>
            <ion-button size="small" fill="outline" (click)="showMessage(text)"
              >See details<span class="visually-hidden"> Message of the day</span></ion-button
            >
          </section>
        }
        <app-load-state [of]="feed.load"><app-no-context-found [noShiftsData]="nothing" /></app-load-state>
        <app-notification-cards [feed]="feed" />
      </div>
    </ion-content>
    @if (feed.canClear()) {
      <ion-footer class="ion-no-border">
        <ion-button fill="clear" (click)="feed.clear()">{{
          'NOTIFICATIONS.Clear Previous Notifications' | translate
        }}</ion-button>
      </ion-footer>
    }
  `,
  styles: `
    ion-header {
      border-bottom: 1px solid var(--r-line);
    }
    .close {
      display: flex;
      align-items: center;
      gap: 20px;
      width: 100%;
      min-height: 66px;
      padding: 8px 24px;
      background: none;
      text-align: start;
    }
    img {
      display: block;
      height: 20px;
      margin-bottom: 4px;
    }
    h1 {
      font-size: 20px;
      line-height: 26px;
    }
    :host > ion-content {
      --background: var(--ion-background-color);
    }
    .of-the-day {
      background: var(--r-dark);
      color: #dfe3ec;
    }
    .date {
      font-size: 13px;
    }
    h2 {
      margin: 2px 0;
      color: #fff;
    }
    .message {
      display: -webkit-box;
      margin-bottom: 12px;
      overflow: hidden;
      font-size: 15px;
      line-height: 22px;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 3;
    }
    ion-footer {
      display: grid;
      padding: 10px 16px calc(10px + var(--ion-safe-area-bottom, 0px));
      border-top: 1px solid var(--r-line);
      background: #fff;
    }
  `,
})
export class NotificationListComponent {
  private readonly dismiss = ownModal();
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly notificationId = inject(Router).routerState.snapshot.root.queryParamMap.get('id') ?? undefined;
  private isOpen = true;

  protected readonly feed = new NotificationFeed({
    isDrawer: true,
    notificationId: () => this.notificationId,
    leaveFor: (route) => this.drawerVisibility(route),
  });
  protected readonly logo = signal<string | null>(null);
  protected readonly currentDate = formatTime(nowInSeconds(), 'MMM DD, YYYY', HOME_ZONE);
  protected readonly message = computed(() => {
    const user = this.feed.reader();
    return user?.type === 'staffer' && user.profile_approved ? this.feed.settings()?.messageOfDay : undefined;
  });
  protected readonly nothing = { text: 'No notification found', imageUrl: 'assets/images/sorry1.png' };

  constructor() {
    const storage = inject(LocalStorageService);
    whileShown(async () => this.logo.set(await storage.getRostlyTextLogo()));
  }

  protected drawerVisibility(redirectPath?: string): void {
    if (!this.isOpen) return;
    this.isOpen = false;
    const result: DrawerResult = { isOpen: false, redirectPath };
    void this.dismiss(result);
  }

  protected async showMessage(message: string): Promise<void> {
    const heading = 'Rostly: Message of the day';
    await this.runOnce.run(heading, () =>
      this.popups.showModal({ heading, message: serverMarkup(message), btn: 'Ok' }),
    );
  }
}
