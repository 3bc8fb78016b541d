/*
 * Draws one upcoming shift as a card for the list beside the calendar. The job goes through
 * `calendarShift`, and the card takes its status, colour class, names, workers and link from that
 * result, while skill and street come straight from the job. `when` builds on the same result, so
 * the date and hours belong to the shift as prepared there.
 */
import { Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { thisMinute } from '@app/core/time/this-minute';
import type { FormattedClientShift } from '@app/shifts/rules/client-shifts';
import { shiftHours } from '@app/shifts/rules/shift-texts';
import { calendarShift } from './calendar-events';
import { ContractorImageCardComponent } from './contractor-image-card-component';

@Component({
  selector: 'app-upcoming-shift-card',
  imports: [ContractorImageCardComponent, RouterLink],
  template: `
    @let shift = shown();
    <div class="line">
      <h4>
        <span>{{ job().skill }}</span> x{{ job().isABroadcastRequest?.isTrue ? shift.vacancies : 1 }}
      </h4>
      <span class="chip" [class]="shift.className">
        <i class="fa" aria-hidden="true" [class]="shift.icon"></i>{{ shift.jobStatus }}
      </span>
    </div>
    @if (shift.names) {
      <p>{{ shift.names }}</p>
    }
    <p><i class="fa fa-map-marker-alt" aria-hidden="true"></i> {{ job().companyAddress?.street }}</p>
    <div class="line">
      @if (shift.template) {
        <img src="assets/images/repeat.png" alt="Recurring" width="18" height="18" />
      }
      <app-contractor-image-card
        class="list-style"
        [contractorInfo]="shift.hiredStaffers"
        [jobStatus]="shift.jobStatus"
      />
      <a class="icon-button filled" aria-label="Go to the request list" [routerLink]="shift.url">
        <i class="fa fa-arrow-right" aria-hidden="true"></i>
      </a>
    </div>
    <p class="chips">
      <i class="fa fa-calendar" aria-hidden="true"></i><time>{{ when().date }}</time>
      <i class="fa fa-clock" aria-hidden="true"></i><time>{{ when().hours }}</time>
    </p>
  `,
  styleUrl: './shift-facts.scss',
  styles: `
    :host {
      display: grid;
      gap: 2px;
      margin-bottom: 8px;
      padding: 10px 12px;
    }
    .icon-button {
      width: 32px;
      height: 32px;
      font-size: 13px;
    }
    .chips {
      gap: 0 4px;
      color: var(--r-ink);
      font-size: 12px;
      font-weight: 600;
    }
  `,
  host: { class: 'card' },
})
export class UpcomingShiftCardComponent {
  /**
   * The number after the skill depends on the kind of job: the prepared shift's vacancies if
   * `isABroadcastRequest.isTrue` is set, otherwise a fixed 1.
   */
  readonly job = input.required<FormattedClientShift>();

  /**
   * The last argument tells whether the shift has already begun. The comparison is strict, so a
   * start equal to the present minute does not count as begun yet. It holds only while
   * `shiftStartTime` and `thisMinute()` use the same unit.
   */
  protected readonly shown = computed(() =>
    calendarShift(this.job(), this.job().jobStatus, this.job().shiftStartTime < thisMinute()),
  );
  /**
   * Reads from `shown` rather than from the job, because the clock that formats the start exists
   * only on the prepared shift. It is recomputed whenever that shift is.
   */
  protected readonly when = computed(() => {
    const { item, clock } = this.shown();
    return { date: clock.start('MMM DD, YYYY'), hours: shiftHours(item) };
  });
}
