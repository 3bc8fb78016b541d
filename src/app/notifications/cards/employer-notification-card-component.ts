/*
 * Draws one notification for a business: status chips, sender, text and, where they apply, the
 * shift's facts, the applicant's rating and the buttons. The inputs flow into `flagged`, which
 * adds the flags for the current minute, and from there into `choices`, which decides on chips,
 * rating and buttons. A press does nothing by itself here: `choose` hands the action and the
 * notification to the parent through `chosen`.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { thisMinute } from '@app/core/time/this-minute';
import { OwnClock } from '@app/session/own-clock';
import type { AppSettings } from '@app/records/app-settings';
import type { Notification } from '@app/records/notification';
import { isVaccinated } from '@app/records/users/is-vaccinated';
import type { UserRecord } from '@app/records/users/user-record';
import { PortraitComponent } from '@app/ui/badges/portrait-component';
import { ListStepDirective } from '@app/ui/lists/list-step-directive';
import { MomentPipe } from '@app/ui/pipes/moment-pipe';
import { type NotificationAction, businessChoices } from '../notification-choices';
import { withFlags } from '../notification-flags';
import { getSenderProfilePic } from '../notification-rules';
import type { Chosen } from './chosen';
import { NotificationButtonsComponent } from './notification-buttons-component';
import { NotificationFactsComponent } from './notification-facts-component';
import { NotificationRatingComponent } from './notification-rating-component';
import { NotificationStatusesComponent } from './notification-statuses-component';

/** A business's notification, about a single shift or a group. */
@Component({
  selector: 'app-employer-notification-card',
  imports: [
    ListStepDirective,
    MomentPipe,
    NotificationButtonsComponent,
    NotificationFactsComponent,
    NotificationRatingComponent,
    NotificationStatusesComponent,
    PortraitComponent,
  ],
  template: `
    @let item = flagged();
    @let shown = choices();
    @if (shown.statuses.length) {
      <app-notification-statuses [statuses]="shown.statuses" />
    }
    <header class="card-head">
      <app-portrait [picture]="profileUrl()" [isVaccinated]="item.type !== 'admin' && isVaccinated(item.user)" />
      <h3>{{ item.notificationName }}</h3>
      <p class="secondary figures">{{ item.created | momentPipe: 'hh:mm A' : zone() }}</p>
    </header>
    <p>{{ item.body }}</p>
    @if (item.job; as job) {
      <app-notification-facts
        *appListStep
        [notification]="item"
        [job]="job"
        [reader]="userData()"
        [settings]="settings()"
      />
    }
    @if (shown.showRating && item.user; as worker) {
      <app-notification-rating *appListStep [worker]="worker" [showsBio]="true" />
    }
    @if (shown.buttons.length) {
      <app-notification-buttons *appListStep [buttons]="shown.buttons" (pressed)="choose($event)" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 12px;
      /* Its painting is kept then, while the cards below it are drawn. */
      isolation: isolate;
    }
    header {
      --size: 44px;
      flex-wrap: wrap;
      padding-bottom: 12px;
      border-bottom: 1px solid var(--r-line);
    }
    h3 {
      flex: 1 1 9ch;
      min-width: 0;
      text-transform: uppercase;
    }
  `,
  host: { class: 'card' },
})
export class EmployerNotificationCardComponent {
  readonly notification = input.required<Notification>();
  readonly userData = input.required<UserRecord>();
  /**
   * Optional: the card draws without them and passes undefined on to the facts, where the part
   * that depends on them stays off.
   */
  readonly settings = input<AppSettings>();
  readonly chosen = output<Chosen>();

  /**
   * Used for the time in the card's head. The times among the facts come from the shift's own
   * clock instead.
   */
  protected readonly zone = inject(OwnClock).zone;
  /**
   * Being computed, the result is kept between reads, so the template, `choices` and `choose`
   * share one flagged object until something it reads changes.
   */
  protected readonly flagged = computed(() => withFlags(this.notification(), this.userData(), thisMinute()));
  protected readonly choices = computed(() => businessChoices(this.flagged(), this.userData()));
  /**
   * A template reaches only members of its component, so the imported function needs a field here.
   */
  protected readonly isVaccinated = isVaccinated;
  /**
   * Takes the plain notification, so new flags alone don't make the picture be worked out again.
   */
  protected readonly profileUrl = computed(() => getSenderProfilePic(this.notification(), this.userData()));

  protected choose(action: NotificationAction): void {
    // Sends the flagged copy and not the raw input, since `Chosen` promises the flags to whoever
    // handles the action.
    this.chosen.emit({ action, notification: this.flagged() });
  }
}
