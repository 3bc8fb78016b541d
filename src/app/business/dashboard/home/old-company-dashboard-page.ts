import { Component, computed, inject, linkedSignal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { formatDuration } from '@app/core/time/time';
import { NotificationService } from '@app/notifications/notification-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { whileShown } from '@app/ui/page/while-shown';
import { MissingRatingCardComponent } from '../ratings/missing-rating-card-component';
import { MissingRatingsService } from '../ratings/missing-ratings-service';
import { HomeNoticesComponent } from './home-notices-component';

const CARDS_AT_A_TIME = 2;

/** The business's home on phones and tablets. */
@Component({
  selector: 'app-old-company-dashboard',
  imports: [HomeNoticesComponent, IonButton, IonContent, LoadStateComponent, MissingRatingCardComponent, TranslatePipe],
  providers: [MissingRatingsService],
  templateUrl: './old-company-dashboard-page.html',
  styleUrl: './old-company-dashboard-page.scss',
})
export class OldCompanyDashboardPage {
  protected readonly ratings = inject(MissingRatingsService);
  protected readonly user = inject(SignedInUser).user;

  protected readonly purchasedTime = computed(() => formatDuration((this.user()?.hoursPurchased ?? 0) * 1000));
  protected readonly ending = linkedSignal({ source: this.ratings.shifts.value, computation: () => CARDS_AT_A_TIME });

  constructor() {
    const notifications = inject(NotificationService);
    whileShown(() => void notifications.getNotificationCount());
  }

  protected loadMore(): void {
    this.ending.update((ending) => ending + CARDS_AT_A_TIME);
  }
}
