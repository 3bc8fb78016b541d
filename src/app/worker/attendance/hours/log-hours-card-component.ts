/*
 * Shows one past shift with its hours and a button to ask for others. The worker's own entry is
 * looked up among the shift's assignments, and both the time shown and the choice between button
 * and notice follow from it. A click is only passed up; the parent runs the request.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { thisMinute } from '@app/core/time/this-minute';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import type { Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { assignmentOf } from '@app/shifts/rules/worker-shifts';
import { ShiftNames } from '@app/shifts/views/shift-names';
import { HoursCardComponent } from './hours-card-component';
import { getTrackedTime } from './hours-rules';

/**
 * A stafferRate that is missing or 0 gives way to the shift's rate. Confirmed hours replace the
 * button with a notice, so no further request starts from this card.
 */
@Component({
  selector: 'app-log-hours-card',
  imports: [DollarsPipe, HoursCardComponent, IonButton, TranslatePipe],
  template: `
    <app-hours-card
      [shift]="jobItem()"
      [rate]="(jobItem().stafferRate || jobItem().rate | dollars) + '/' + ('CLOCK_IN_OUT.hour' | translate)"
      [trackedLabel]="('WORK_HISTORY.time-tracked' | translate) + ' :'"
      [timeTracked]="timeTracked()"
    >
      <div class="actions">
        @if (entry()?.tracker?.hasLoggedHoursConfirm) {
          <p class="secondary">You have already verified your hours.</p>
        } @else {
          <ion-button (click)="askStartTime.emit()">
            {{ (entry()?.manualHoursLogged ? 'LOG_HOURS.edit-time' : 'LOG_HOURS.add-time') | translate
            }}<span class="visually-hidden"> {{ names.of(jobItem()) }}</span>
          </ion-button>
        }
      </div>
    </app-hours-card>
  `,
})
export class LogHoursCardComponent {
  readonly jobItem = input.required<Shift>();
  readonly userData = input.required<UserRecord>();
  readonly askStartTime = output();

  protected readonly names = inject(ShiftNames);

  protected readonly entry = computed(() => assignmentOf(this.jobItem().staffersAndShifts, this.userData()._id));
  /**
   * Hours asked for but not confirmed are shown before the tracked ones. Reading thisMinute inside
   * the computed passes on a current time.
   */
  protected readonly timeTracked = computed(() => getTrackedTime(this.entry(), 'h:mm', thisMinute()));
}
