/*
 * Shows a shift's pay, times, description and patient tasks in a modal. Pay, times and notes come
 * from `formattedJobItem`, the view that viewOf makes of the shift for this worker, while the
 * tasks are read from the shift as it came. Nothing is fetched or changed here, so the content
 * rests on the two inputs and thisMinute() alone.
 */
import { Component, computed, input } from '@angular/core';
import { skillName } from '@app/core/skills/skill-name';
import { thisMinute } from '@app/core/time/this-minute';
import { ownModal } from '@app/ui/popups/own-modal';
import type { ShiftTask } from '@app/records/shifts/home-care';
import type { Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { patientsOf } from '@app/shifts/rules/visit-tasks';
import { BlankIfMissing } from '@app/ui/pictures/blank-if-missing';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import { SanitizeHtmlPipe } from '@app/ui/pipes/sanitize-html-pipe';
import { ModalHeadComponent } from '@app/ui/popups/modal-head-component';
import { ScrollAreaDirective } from '@app/ui/popups/scroll-area-directive';
import { viewOf } from '../available/available-shift-view';

/** A visit in short, for the worker who holds it, with its description and each patient's tasks. */
@Component({
  selector: 'app-shift-details-modal',
  imports: [BlankIfMissing, DollarsPipe, ModalHeadComponent, SanitizeHtmlPipe, ScrollAreaDirective],
  template: `
    @let shift = formattedJobItem();
    <app-modal-head (closed)="closeModal()">
      <img class="picture square" appBlankIfMissing [src]="shift.profilePicture" alt="" width="44" height="44" />
      <h2>{{ skill() }}</h2>
    </app-modal-head>
    <div class="body" appScrollArea>
      <ul class="facts">
        <li>
          <i class="fa fa-dollar-sign" aria-hidden="true"></i>
          <span
            ><b>{{ shift.formattedRate | dollars }}</b> Hourly</span
          >
        </li>
        <li>
          <i class="fa fa-coins" aria-hidden="true"></i>
          <span
            ><b>{{ shift.potentialEarning | dollars }}</b> - {{ shift.durationRequired }}</span
          >
        </li>
        @if (shift.subSkills?.length) {
          <li><i class="fa fa-star" aria-hidden="true"></i>Subskill Required: {{ shift.subSkills?.join(', ') }}</li>
        }
        <li><i class="fa fa-calendar" aria-hidden="true"></i>{{ shift.shiftStartTimeFormatted }}</li>
        <li><i class="fa fa-clock" aria-hidden="true"></i>{{ shift.startTime }} - {{ shift.endTime }}</li>
      </ul>
      @if (shift.shiftNotes) {
        <details class="fold">
          <summary>shift description</summary>
          <div [innerHTML]="shift.shiftNotes | sanitizeHtml"></div>
        </details>
      }
      @if (patients().length) {
        <details class="fold">
          <summary>tasks</summary>
          @for (patient of patients(); track $index) {
            @if (patient.id) {
              <p class="secondary">Patient: {{ patient.id }}</p>
            }
            @for (task of patient.tasks; track $index) {
              <p class="task">
                <b>{{ task.isRequired ? '*' : '' }}{{ task.name || task.title }}</b>
                <span class="secondary">{{ task.description }}</span>
              </p>
            }
          }
        </details>
      }
    </div>
  `,
  styles: `
    h2,
    summary {
      text-transform: capitalize;
    }
    .body {
      flex: 1;
      min-height: 0;
      padding: 0 20px 12px;
      overflow-y: auto;
    }
    .facts {
      margin-bottom: 12px;
    }
    details {
      border-top: 1px solid var(--r-line);
    }
    .task {
      display: grid;
      margin: 4px 0 12px;
    }
  `,
})
export class ShiftDetailsModalComponent {
  /**
   * UpcomingShiftCardComponent.showDetailsModal fills both inputs by name through
   * `componentProps`, so an input and its key there have to be renamed together.
   */
  readonly jobItem = input.required<Shift>();
  /**
   * Required like the shift: reading either input before it is set throws, and `formattedJobItem`
   * reads both.
   */
  readonly userData = input.required<UserRecord>();

  /**
   * ownModal() runs while the component is being built. What it returns is kept and called when
   * the modal's head reports `closed`.
   */
  protected readonly closeModal = ownModal();
  /**
   * Given as a function, because a required input can't be read yet while the fields are being
   * initialized.
   */
  protected readonly skill = skillName(() => this.jobItem().skill);
  /** Figured as a single shift, also where it is one of a group. */
  protected readonly formattedJobItem = computed(() =>
    viewOf({ ...this.jobItem(), recurringShift: { isTrue: false } }, this.userData(), thisMinute()),
  );
  /**
   * Patients without tasks are dropped, so the "tasks" fold is left out when nobody has any: of
   * three patients with two tasks, an empty list and no list, one stays. The template shows the
   * patient line only for an id that isn't empty and tracks by index, so ids may be blank or
   * repeated.
   */
  protected readonly patients = computed<readonly { id: string; tasks?: readonly ShiftTask[] }[]>(() =>
    patientsOf(this.jobItem()).filter(({ tasks }) => tasks?.length),
  );
}
