/*
 * Prepares a group's shifts as lines of date, start and end, with unit numbers if wanted, and
 * shows them in a modal with one dismiss button. There are two sources: a group gives the lines
 * with times, and a bare list of units is used when no group is passed. The two computed lists
 * feed the same list element but are never both filled, so the modal shows one kind of line at a
 * time.
 */
import { Component, computed, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { RecurringShiftGroup, Shift } from '@app/records/shifts/shift';
import { optimizeTime } from '../rules/shift-texts';
import { shiftClock } from '@app/core/places/clocks';
import { ownModal } from '@app/ui/popups/own-modal';

/** Lists when the shifts of a group take place and, if asked, their units; or the units alone. */
@Component({
  selector: 'shared-recurring-shifts-timing-modal',
  imports: [IonButton, TranslatePipe],
  template: `
    @if (heading()) {
      <h2>{{ 'RECURRING_SHIFTS.' + heading() | translate }}</h2>
    }
    <ul>
      @for (job of jobs(); track $index) {
        <li>
          <p class="figures">
            {{ job.date }}: <b>{{ job.start }} - {{ job.end }}</b>
          </p>
          @if (showUnitNumber()) {
            <p class="secondary">
              {{ 'RECURRING_SHIFTS.Unit Number' | translate }}:&nbsp;{{
                job.unitNumber || ('RECURRING_SHIFTS.Not Assigned' | translate)
              }}
            </p>
          }
        </li>
      }
      @for (unit of units(); track $index) {
        <li>
          {{ 'RECURRING_SHIFTS.Unit Number' | translate }}:&nbsp;{{
            unit || ('RECURRING_SHIFTS.Not Assigned' | translate)
          }}
        </li>
      }
    </ul>
    <ion-button (click)="submit()">{{ 'RECURRING_SHIFTS.Dismiss' | translate }}</ion-button>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      padding: 24px 20px 20px;
    }
    h2 {
      text-align: center;
    }
    ul {
      min-height: 0;
      margin: 8px 0 20px;
      padding: 0;
      overflow-y: auto;
      list-style: none;
    }
    :host > ul {
      flex-shrink: 1;
    }
    li {
      padding: 10px 0;
      border-bottom: 1px solid var(--r-line);
      text-align: center;
    }
    .figures {
      white-space: normal;
    }
    b {
      display: inline-block;
      font-weight: 650;
    }
  `,
})
export class RecurringShiftsTimingModalComponent {
  /**
   * Null and undefined both mean that there is no group. A group with an empty jobs list still
   * counts as one, and the units stay hidden.
   */
  readonly jobItem = input<Pick<Shift | RecurringShiftGroup, 'jobs'> | null>();
  /**
   * The last part of a translation key under 'RECURRING_SHIFTS.', not finished text; while empty,
   * no heading is drawn.
   */
  readonly heading = input('');
  readonly showUnitNumber = input(false);
  /** Listed when there is no group. */
  readonly unitNumber = input<readonly string[]>();

  protected readonly submit = ownModal();

  protected readonly jobs = computed(() =>
    (this.jobItem()?.jobs ?? []).map((job) => {
      // Taken per job, so each line is shown in the zone of its own shift rather than one zone for
      // the group.
      const { zone, start } = shiftClock(job);
      // "9:00am" on the hour, else "09:30am".
      const [from, until] = [job.shiftStartTime, job.shiftEndTime].map((time) =>
        optimizeTime(time, zone).replace(' ', ''),
      );
      // There is a single date per line, so a shift that runs past midnight shows no second one
      // for its end.
      return { date: start('MMM DD, YYYY'), start: from, end: until, unitNumber: job.unitNumber };
    }),
  );
  /**
   * Needs both a missing group and showUnitNumber. With ['12', ''] the template lists 12 and then
   * 'Not Assigned', because an empty entry keeps its line.
   */
  protected readonly units = computed(() =>
    !this.jobItem() && this.showUnitNumber() ? (this.unitNumber() ?? []) : [],
  );
}
