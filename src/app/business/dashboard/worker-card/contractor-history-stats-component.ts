/*
 * Fetches one worker's history with the business and lists it as four figures. A single Load holds
 * the answer: the template, the training date and the unit list all read from it, and nothing is
 * listed until it has a value. Clicks on the shift counts go to the parent, while the unit numbers
 * open from here.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { formatTime } from '@app/core/time/time';
import { OwnClock } from '@app/session/own-clock';
import { JobService } from '@app/shifts/calls/job-service';
import { TalentJobFormatService } from '@app/shifts/views/talent-job-format-service';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';

/** A worker's shifts, training and units with the business, in figures. */
@Component({
  selector: 'app-contractor-history-stats',
  imports: [LoadStateComponent],
  template: `
    <app-load-state [of]="history" [shapes]="1" />
    @if (history.value(); as stats) {
      @let units = stats.unitsWorked?.length;
      <ul>
        <li>
          @if (stats.shifts_worked) {
            <button type="button" class="link" (click)="viewShiftDetails.emit(true)">
              <span>{{ stats.shifts_worked }} {{ stats.shifts_worked < 2 ? 'Shift' : 'Shifts' }}</span> See Details
            </button>
          } @else {
            0 Shifts
          }
        </li>
        <li>Training complete: {{ trainingComplete() }}</li>
        <li>
          @if (units) {
            {{ units }} {{ units === 1 ? 'Unit' : 'Units' }} :
            <button type="button" class="link" (click)="viewUnitNumbers()">See Details</button>
          } @else {
            N/A Unit
          }
        </li>
        <li>
          @if (stats.futureShifts) {
            <button type="button" class="link" (click)="viewShiftDetails.emit(false)">
              <span>{{ stats.futureShifts }} Future {{ stats.futureShifts < 2 ? 'Shift' : 'Shifts' }}:</span> See
              Details
            </button>
          } @else {
            0 Future Shifts
          }
        </li>
      </ul>
    }
  `,
  styleUrl: './section.scss',
  styles: `
    li {
      font-size: 14px;
      line-height: 44px;
    }
    .link span {
      color: var(--r-ink);
      font-weight: 400;
    }
  `,
})
export class ContractorHistoryStatsComponent {
  readonly workerId = input.required<string>();
  /** True for the past shifts, false for the future ones. */
  readonly viewShiftDetails = output<boolean>();

  private readonly jobs = inject(JobService);
  private readonly formats = inject(TalentJobFormatService);
  private readonly zone = inject(OwnClock).zone;

  /**
   * Required inputs can't be read while the fields are being set up, so the id is read inside the
   * function and the signal itself, not its value, is handed over as per.
   */
  protected readonly history = new Load(() => this.jobs.fetchContractorHistoryWithClient(this.workerId()), {
    per: this.workerId,
  });
  /**
   * A missing or zero time is passed as null, and an empty result turns into N/A. The date follows
   * the zone of the user's own clock, not that of a shift.
   */
  protected readonly trainingComplete = computed(
    () => formatTime(this.history.value()?.trainingComplete || null, 'DD/MM/YYYY', this.zone()) || 'N/A',
  );

  /**
   * The template offers the button only when there are units. The length check keeps the same rule
   * here, so a missing or empty list opens nothing.
   */
  protected async viewUnitNumbers(): Promise<void> {
    const units = this.history.value()?.unitsWorked ?? [];
    if (units.length) await this.formats.viewRecurringProperties(undefined, 'Unit Numbers', true, units);
  }
}
