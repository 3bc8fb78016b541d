/*
 * Lists the worker's completed shifts whose hours lack a confirmation, one card each. The load
 * filters them through the service, and a card's event starts the verification there with the
 * page's reload.
 */
import { Component, inject } from '@angular/core';
import { SignedInUser } from '@app/session/signed-in-user';
import { Load } from '@app/ui/page/load';
import { HoursFrameComponent } from './hours-frame-component';
import { isUnverified } from './hours-rules';
import { UnverifiedHoursCardComponent } from './unverified-hours-card-component';
import { TalentTrackerService } from './talent-tracker-service';

/** The worked shifts whose hours the worker hasn't confirmed, the latest first. They are paid once they are. */
@Component({
  selector: 'app-unverified-hours',
  imports: [HoursFrameComponent, UnverifiedHoursCardComponent],
  template: `
    <app-hours-frame subTitle="Unverified Hours" emptyText="No unverified hours found." [shifts]="shifts">
      @if (userData(); as worker) {
        @for (shift of shifts.value(); track shift._id) {
          <app-unverified-hours-card
            [jobItem]="shift"
            [userData]="worker"
            (verify)="hours.verify(shift, worker._id, reload)"
          />
        }
      }
    </app-hours-frame>
  `,
})
export class UnverifiedHoursPage {
  protected readonly hours = inject(TalentTrackerService);
  protected readonly userData = inject(SignedInUser).user;

  /**
   * The service returns the earliest first, so the list is turned round. Reversing in place is
   * harmless, since the sorting has already built a new array.
   */
  protected readonly shifts = new Load(async () => (await this.hours.getJobs(isUnverified)).reverse());
  /**
   * An arrow function, because the template hands it over as a value and it must still find this
   * page's load.
   */
  protected readonly reload = (): Promise<void> => this.shifts.reload();
}
