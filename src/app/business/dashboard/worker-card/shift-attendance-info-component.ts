/*
 * Tells whether a hired worker has finished, is working or has yet to clock in, and offers help
 * when somebody is late. The state is computed from the shift, the worker's id and the current
 * minute, and the template takes the first case that fits: clock-out, clock-in, then the time
 * until the start. The help button opens a popup with the worker's phone number, if there is one.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { markup } from '@app/core/text/markup';
import { PopupService } from '@app/ui/popups/popup-service';
import { thisMinute } from '@app/core/time/this-minute';
import { fullName } from '../../worker-names';
import { attendanceOn, type AttendedShift } from './shift-attendance';

/** Where a hired worker stands on a shift. */
@Component({
  selector: 'app-shift-attendance-info',
  template: `
    @let state = attendance();
    <h5>Attendance status</h5>
    @if (state.clockOutTime) {
      <p>
        <i class="fa fa-check-circle done" aria-hidden="true"></i>
        <span
          ><b>Completed</b> Clock-out time: <time>{{ state.clockOutTime }}</time></span
        >
      </p>
    } @else if (state.clockInTime) {
      <p>
        <i
          class="fa fa-clock"
          [class.done]="!state.isShiftLate"
          [class.late]="state.isShiftLate"
          aria-hidden="true"
        ></i>
        <span>
          <b>Working</b> Clock-in time: <time>{{ state.clockInTime }}</time>
          {{ state.isShiftLate ? 'late' : 'On time' }}
        </span>
      </p>
    } @else if (state.shiftTimingDescription) {
      <p>
        <i class="fa fa-exclamation-circle" [class.late]="state.isShiftLate" aria-hidden="true"></i>
        <span>
          Not yet clocked in - {{ state.shiftTimingDescription }}
          @if (state.isShiftLate) {
            <button type="button" class="link" (click)="showNotClockedInModal()">
              Get help<span class="visually-hidden"> {{ fullName(staffer()) }}</span>
            </button>
          }
        </span>
      </p>
    }
  `,
  styleUrls: ['./section.scss', '../../requests/inline-link.scss'],
  styles: `
    p {
      display: flex;
      gap: 8px;
      font-size: 14px;
      line-height: 20px;
    }
    .fa {
      line-height: 20px;
    }
    b {
      display: block;
    }
    .done {
      color: var(--r-success);
    }
    .late {
      color: var(--r-warning);
    }
  `,
})
export class ShiftAttendanceInfoComponent {
  readonly jobItem = input.required<AttendedShift>();
  readonly staffer = input.required<UserRecord>();

  protected readonly fullName = fullName;
  private readonly popups = inject(PopupService);

  /**
   * Late has two meanings here. Without a tracker it starts one whole minute after the start, so 2
   * minutes past gives "2 minutes late" and the help button; with a clock-in it takes more than 15
   * whole minutes. A tracker that has neither start nor end yields no times and no description,
   * which leaves just the heading.
   */
  protected readonly attendance = computed(() => attendanceOn(this.jobItem(), this.staffer()._id, thisMinute()));

  protected showNotClockedInModal(): Promise<void> {
    // The number may be missing. The popup then shows the plain explanation without the invitation
    // to call, since there would be nothing to link to.
    const { phoneNumber: phone } = this.staffer();
    const state =
      'The contractor has not yet started their shift. Rostly is attempting to contact this contractor to verify ' +
      'their arrival.';
    const call = 'If you would like to contact them directly, their telephone number is:';
    return this.popups.showModal({
      heading: 'Not Yet Clocked In',
      about: fullName(this.staffer()),
      message: phone ? markup`${state} ${call}<br><a href="tel:${phone}">${phone}</a>` : state,
      btn: 'Go back',
      navigateRoute: null,
      imgURL: null,
      iconClass: 'fa fa-exclamation-circle',
      specificClass: 'not-clocked-in-modal',
      showDismissButton: true,
    });
  }
}
