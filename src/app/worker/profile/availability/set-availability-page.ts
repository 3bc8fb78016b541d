import { Component, computed, effect, inject, linkedSignal, signal } from '@angular/core';
import { nowInSeconds } from '@app/core/time/time';
import { SignedInUser } from '@app/session/signed-in-user';
import { UtilService } from '@app/shifts/util-service';
import { whileShown } from '@app/ui/page/while-shown';
import { SharedToggleBarComponent } from '@app/ui/pickers/shared-toggle-bar-component';
import { WorkerFrameComponent } from '../../worker-frame-component';
import { availabilityRows } from './availability-rules';
import { AvailabilityService } from './availability-service';
import { SetAvailabilityCardComponent } from './set-availability-card-component';

@Component({
  selector: 'app-set-availability',
  imports: [SetAvailabilityCardComponent, SharedToggleBarComponent, WorkerFrameComponent],
  template: `
    <app-worker-frame subTitle="Set your Availability">
      <app-shared-toggle-bar
        [data]="modes"
        [availabilityView]="true"
        [isWeeklyEnabled]="isDrawn() && isWeekly()"
        (toggleBar)="isWeekly.set($event === true)"
      />
      @for (row of scheduleDates(); track row.date) {
        <app-set-availability-card
          [schedule]="row"
          [calendar]="calendar()"
          (setNewTime)="days.setNewTime($event, isWeekly())"
          (toggleAvailability)="days.toggleAvailability($event, isWeekly())"
        />
      }
    </app-worker-frame>
  `,
  styles: `
    app-shared-toggle-bar {
      display: block;
      margin-bottom: 16px;
    }
  `,
})
export class SetAvailabilityPage {
  protected readonly days = inject(AvailabilityService);

  private readonly user = inject(SignedInUser).user;
  /** Told anew with each record: one comes when the app returns to the foreground, maybe on another day. */
  private readonly now = linkedSignal({ source: this.user, computation: () => nowInSeconds() });
  protected readonly modes = { leftText: 'Non Recurring', rightText: 'Recurring' };
  /** The bar opens on its left half, and only a change of its input moves it. */
  protected readonly isDrawn = signal(false);
  protected readonly isWeekly = linkedSignal(this.days.isWeekly);
  protected readonly calendar = computed(() => ({
    isWeekly: this.isWeekly(),
    now: this.now(),
    zone: this.days.zone(),
  }));
  protected readonly scheduleDates = computed(() =>
    availabilityRows(this.days.entries(this.calendar()), this.calendar()),
  );

  constructor() {
    const util = inject(UtilService);
    // Other screens ask whether the worker is available "today" in the app's own zone.
    effect(() => this.user() && util.setTimeZone(this.user()?.address?.province));
    whileShown(() => {
      this.isDrawn.set(true);
      this.now.set(nowInSeconds());
      this.isWeekly.set(this.days.isWeekly());
      return () => this.days.flush();
    });
  }
}
