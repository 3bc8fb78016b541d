import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NothingFoundComponent } from '@app/ui/page/nothing-found-component';
import { PullDownComponent } from '@app/ui/page/pull-down-component';
import { NotificationCardsComponent } from './list/notification-cards-component';
import { NotificationFeed } from './list/notification-feed';
import { NotificationFrameComponent } from './notification-frame-component';

/** The notifications of either side, day by day; with `?id=`, where a tapped push lands, that one alone. */
@Component({
  selector: 'app-notifications',
  imports: [
    IonButton,
    IonContent,
    LoadStateComponent,
    NothingFoundComponent,
    NotificationCardsComponent,
    NotificationFrameComponent,
    PullDownComponent,
    TranslatePipe,
  ],
  template: `
    <app-notification-frame #frame subTitle="Notifications" tab="home">
      <ion-content>
        <app-pull-down [refresh]="() => feed.load.reload()" />
        <div class="page">
          @if (!frame.isWorker()) {
            <h1 class="page-title">{{ 'Notification_Preference.Notifications' | translate }}</h1>
          }
          <app-load-state [of]="feed.load">
            <app-nothing-found>No Notifications Found.</app-nothing-found>
          </app-load-state>
          <app-notification-cards #cards [feed]="feed" [showsDays]="true" />
          @if (feed.canClear() && !cards.hasMore()) {
            <ion-button expand="block" fill="outline" color="danger" (click)="feed.clear()">
              {{ 'NOTIFICATIONS.Clear Previous Notifications' | translate }}
            </ion-button>
          }
        </div>
      </ion-content>
    </app-notification-frame>
  `,
  styles: `
    /* Who goes through the list by keyboard sees its end early, and more is drawn before they get there. */
    ion-content::part(scroll) {
      scroll-padding-bottom: 50%;
    }
    .page {
      max-width: 768px;
    }
  `,
})
export class NotificationsPage {
  private readonly nav = inject(NavController);
  private readonly query = toSignal(inject(ActivatedRoute).queryParamMap);

  protected readonly feed = new NotificationFeed({
    isDrawer: false,
    notificationId: () => this.query()?.get('id') ?? undefined,
    leaveFor: (route) => this.nav.navigateForward(route),
  });
}
