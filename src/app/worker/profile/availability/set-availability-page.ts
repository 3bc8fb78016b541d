/*
 * Shows a card for each day and a bar that switches between dated and recurring days. The mode,
 * the current day and the zone form one calendar, from which the rows are computed. The cards'
 * events go to the service, which keeps the changes, so they come back to the page through its
 * entries.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { whileShown } from '@app/ui/page/while-shown';
import { SharedToggleBarComponent } from '@app/ui/pickers/shared-toggle-bar-component';
import { thisMinute } from '@app/core/time/this-minute';
import { isSameDay } from '@app/core/time/time';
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

  /**
   * Counts as changed only on another day in the worker's zone: 22:00 to 22:01 leaves the rows
   * alone, 22:00 to 07:00 the next morning rebuilds them.
   */
  private readonly now = computed(thisMinute, { equal: (one, other) => isSameDay(one, other, this.days.zone()) });
  protected readonly modes = { leftText: 'Non Recurring', rightText: 'Recurring' };
  /** The bar opens on its left half, and only a change of its input moves it. */
  protected readonly isDrawn = signal(false);
  /**
   * The bar may set it freely, but it follows the service again once the stored mode changes.
   */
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
    whileShown(() => {
      // Turns the bar's input from false to true after the first drawing if the mode is weekly, as
      // it wouldn't move for a value that was there from the start.
      this.isDrawn.set(true);
      // Each showing begins with the stored mode, not with the half that was last looked at.
      this.isWeekly.set(this.days.isWeekly());
      // Sends slider moves still in their pause now, without waiting for the timer.
      return () => this.days.flush();
    });
  }
}
