/*
 * Shows one notification with its statuses, shift facts, rating and buttons, and hands the pressed
 * action to whoever opened it as the result of closing. What it offers comes from `choices`, which
 * needs to know whether the user can apply. That is settled by the shift's own rule or, for some
 * groups, by the answer held in `isTrained`, and is ruled out by an earlier application. That
 * answer is fetched separately, so the buttons may change after the popup has opened.
 */
import { Component, computed, inject, input } from '@angular/core';
import { skillName } from '@app/core/skills/skill-name';
import { ownModal } from '@app/ui/popups/own-modal';
import { OwnClock } from '@app/session/own-clock';
import type { AppSettings } from '@app/records/app-settings';
import type { UserRecord } from '@app/records/users/user-record';
import { JobService } from '@app/shifts/calls/job-service';
import { mayApply } from '@app/shifts/rules/offered-shifts';
import { Load } from '@app/ui/page/load';
import { MomentPipe } from '@app/ui/pipes/moment-pipe';
import { ModalHeadComponent } from '@app/ui/popups/modal-head-component';
import { ScrollAreaDirective } from '@app/ui/popups/scroll-area-directive';
import { NotificationButtonsComponent } from '../cards/notification-buttons-component';
import { NotificationFactsComponent } from '../cards/notification-facts-component';
import { NotificationRatingComponent } from '../cards/notification-rating-component';
import { NotificationStatusesComponent } from '../cards/notification-statuses-component';
import { type NotificationAction, popupChoices } from '../notification-choices';
import type { FlaggedNotification } from '../notification-flags';

/** One notification in full. It does nothing itself: it closes with the action of the pressed button. */
@Component({
  selector: 'app-notification-popup',
  imports: [
    ModalHeadComponent,
    MomentPipe,
    NotificationButtonsComponent,
    NotificationFactsComponent,
    NotificationRatingComponent,
    NotificationStatusesComponent,
    ScrollAreaDirective,
  ],
  template: `
    @let item = notify();
    @let shown = choices();
    <app-modal-head (closed)="close()">
      <h2>{{ item.created | momentPipe: 'MMM DD, YYYY' : zone() }}</h2>
    </app-modal-head>
    <div class="text" appScrollArea>
      @if (shown.statuses.length) {
        <app-notification-statuses [statuses]="shown.statuses" />
      }
      <p class="body">{{ item.body }}</p>
      @if (item.job; as job) {
        <h3>{{ skill() }}</h3>
        @if (job.subSkills?.length) {
          <p class="secondary">Subskill required: {{ job.subSkills?.join(', ') }}</p>
        }
        <app-notification-facts
          [notification]="item"
          [job]="job"
          [reader]="user()"
          [settings]="settings()"
          [inPopup]="true"
        />
      }
      @if (shown.showRating && item.user; as worker) {
        <app-notification-rating [worker]="worker" />
      }
    </div>
    @if (shown.buttons.length) {
      <app-notification-buttons [buttons]="shown.buttons" (pressed)="close($event)" />
    }
  `,
  styleUrl: './details-modal.scss',
})
export class NotificationPopupComponent {
  readonly notify = input.required<FlaggedNotification>();
  readonly user = input.required<UserRecord>();
  readonly settings = input<AppSettings>();

  /** This very modal: a second tap must not close the drawer under it. */
  protected readonly close = ownModal<NotificationAction>();
  private readonly jobs = inject(JobService);
  /** Asked only for a group that is open to none but those who have worked there. */
  private readonly isTrained = new Load(async () => {
    const { job, groupJobId } = this.notify();
    // The same `mayApply` test stands in `choices`. Where it passes, the answer is already yes
    // there and a request would add nothing; without a shift or a group there is nothing to ask
    // about.
    if (!job || !groupJobId || mayApply(job, [])) return false;
    // A reply without `canApply` counts as no.
    return Boolean((await this.jobs.isTrainingRequired(this.user()._id, job)).canApply);
  });

  protected readonly zone = inject(OwnClock).zone;
  /**
   * Read through a function because `notify` has no value yet at this point. A notification
   * without a shift gives an empty text.
   */
  protected readonly skill = skillName(() => this.notify().job?.skill ?? '');
  protected readonly choices = computed(() => {
    const { job } = this.notify();
    const user = this.user();
    // Either way in is enough, but an earlier application overrules both: an open shift not yet
    // applied for gives true, the same shift once applied for gives false. While `isTrained` has
    // no value, only the shift's own rule counts.
    const canApply =
      job && (mayApply(job, []) || this.isTrained.value()) && !this.jobs.isApplied(user._id, job).isApplied;
    // Without a shift `canApply` is undefined, which is turned into a plain false here.
    return popupChoices(this.notify(), user, Boolean(canApply));
  });
}
