/*
 * Shows one past shift with its tracked time and, where possible, a button to verify it. The
 * worker's entry decides what stands at the foot, and a click is passed up for the parent to act
 * on.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { thisMinute } from '@app/core/time/this-minute';
import type { Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { assignmentOf } from '@app/shifts/rules/worker-shifts';
import { ShiftNames } from '@app/shifts/views/shift-names';
import { HoursCardComponent } from './hours-card-component';
import { getTrackedTime } from './hours-rules';

/**
 * A manual request comes first: while the entry carries one, a notice takes the button's place
 * even if there is a tracker. With neither request nor tracker the foot stays empty.
 */
@Component({
  selector: 'app-unverified-hours-card',
  imports: [HoursCardComponent, IonButton],
  template: `
    <app-hours-card [shift]="jobItem()" trackedLabel="Time tracked:" [timeTracked]="timeTracked()">
      @if (entry()?.manualHoursLogged) {
        <div class="actions">
          <p class="secondary">These hours are being reviewed.</p>
        </div>
      } @else if (entry()?.tracker) {
        <div class="actions">
          <ion-button (click)="verify.emit()"
            >Verify hours<span class="visually-hidden"> {{ names.of(jobItem()) }}</span></ion-button
          >
        </div>
      }
    </app-hours-card>
  `,
})
export class UnverifiedHoursCardComponent {
  readonly jobItem = input.required<Shift>();
  readonly userData = input.required<UserRecord>();
  readonly verify = output();

  protected readonly names = inject(ShiftNames);

  protected readonly entry = computed(() => assignmentOf(this.jobItem().staffersAndShifts, this.userData()._id));
  /**
   * Shown to the second, unlike the card for manual time. Without a tracker or requested hours it
   * reads "0".
   */
  protected readonly timeTracked = computed(() => getTrackedTime(this.entry(), 'hh:mm:ss', thisMinute()));
}
