import { Component, inject } from '@angular/core';
import { SignedInUser } from '@app/session/signed-in-user';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { WorkerFrameComponent } from '../../worker-frame-component';
import { isUnverified } from './hours-rules';
import { UnverifiedHoursCardComponent } from './unverified-hours-card-component';
import { TalentTrackerService } from './talent-tracker-service';

/** The worked shifts whose hours the worker hasn't confirmed, the latest first. They are paid once they are. */
@Component({
  selector: 'app-unverified-hours',
  imports: [WorkerFrameComponent, LoadStateComponent, UnverifiedHoursCardComponent, NoContextFoundComponent],
  template: `
    <app-worker-frame subTitle="Unverified Hours" [refresh]="reload">
      <app-load-state [of]="shifts" [shapes]="2">
        <app-no-context-found
          [noShiftsData]="{ text: 'No unverified hours found.', imageUrl: 'assets/images/sorry1.png' }"
        />
      </app-load-state>
      @if (userData(); as worker) {
        @for (shift of shifts.value(); track shift._id) {
          <app-unverified-hours-card
            [jobItem]="shift"
            [userData]="worker"
            (verify)="hours.verify(shift, worker._id, reload)"
          />
        }
      }
    </app-worker-frame>
  `,
})
export class UnverifiedHoursPage {
  protected readonly hours = inject(TalentTrackerService);
  protected readonly userData = inject(SignedInUser).user;

  protected readonly shifts = new Load(async () => (await this.hours.getJobs(isUnverified)).reverse());
  protected readonly reload = (): Promise<void> => this.shifts.reload();
}
