import { Component, inject } from '@angular/core';
import { nowInSeconds } from '@app/core/time/time';
import { SignedInUser } from '@app/session/signed-in-user';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { WorkerFrameComponent } from '../../worker-frame-component';
import { isOpenToManualTime } from './hours-rules';
import { LogHoursCardComponent } from './log-hours-card-component';
import { TalentTrackerService } from './talent-tracker-service';

/** The shifts of the last day, for which a worker may ask to be paid other hours than the tracked ones. */
@Component({
  selector: 'app-log-hours',
  imports: [WorkerFrameComponent, LoadStateComponent, LogHoursCardComponent, NoContextFoundComponent],
  template: `
    <app-worker-frame subTitle="Add manual time" [refresh]="reload">
      <app-load-state [of]="shifts" [shapes]="2">
        <app-no-context-found
          [noShiftsData]="{ text: 'No unlogged hours found.', imageUrl: 'assets/images/sorry1.png' }"
        />
      </app-load-state>
      @if (userData(); as worker) {
        @for (shift of shifts.value(); track shift._id) {
          <app-log-hours-card
            [jobItem]="shift"
            [userData]="worker"
            (askStartTime)="hours.askStartTime(shift, worker._id, reload)"
          />
        }
      }
    </app-worker-frame>
  `,
})
export class LogHoursPage {
  protected readonly hours = inject(TalentTrackerService);
  protected readonly userData = inject(SignedInUser).user;

  protected readonly shifts = new Load(() =>
    this.hours.getJobs((shift, worker) => isOpenToManualTime(shift, worker, nowInSeconds())),
  );
  protected readonly reload = (): Promise<void> => this.shifts.reload();
}
