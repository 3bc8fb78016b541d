/*
 * Lists the worker's shifts that are still open to manual time, one card each. The load fetches
 * and filters them through the service, and a card's event starts the request there with the
 * page's reload, so that the list can be fetched anew afterwards.
 */
import { Component, inject } from '@angular/core';
import { nowInSeconds } from '@app/core/time/present';
import { SignedInUser } from '@app/session/signed-in-user';
import { Load } from '@app/ui/page/load';
import { HoursFrameComponent } from './hours-frame-component';
import { isOpenToManualTime } from './hours-rules';
import { LogHoursCardComponent } from './log-hours-card-component';
import { TalentTrackerService } from './talent-tracker-service';

/** The shifts of the last day, for which a worker may ask to be paid other hours than the tracked ones. */
@Component({
  selector: 'app-log-hours',
  imports: [HoursFrameComponent, LogHoursCardComponent],
  template: `
    <app-hours-frame subTitle="Add manual time" emptyText="No unlogged hours found." [shifts]="shifts">
      @if (userData(); as worker) {
        @for (shift of shifts.value(); track shift._id) {
          <app-log-hours-card
            [jobItem]="shift"
            [userData]="worker"
            (askStartTime)="hours.askStartTime(shift, worker._id, reload)"
          />
        }
      }
    </app-hours-frame>
  `,
})
export class LogHoursPage {
  protected readonly hours = inject(TalentTrackerService);
  protected readonly userData = inject(SignedInUser).user;

  /**
   * The present is read as each shift is tested, so a reload can drop one whose time has run out.
   * An end 24 hours and 29 minutes ago rounds to 24 and is still open, while 24 hours and 30
   * minutes rounds to 25 and is not.
   */
  protected readonly shifts = new Load(() =>
    this.hours.getJobs((shift, worker) => isOpenToManualTime(shift, worker, nowInSeconds())),
  );
  protected readonly reload = (): Promise<void> => this.shifts.reload();
}
