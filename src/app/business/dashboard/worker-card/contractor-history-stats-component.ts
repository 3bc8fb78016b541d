import { Component, computed, inject, input, output } from '@angular/core';
import { formatTime } from '@app/core/time/time';
import { JobService } from '@app/shifts/calls/job-service';
import { TalentJobFormatService } from '@app/shifts/views/talent-job-format-service';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';

/** A worker's shifts, training and units with the business, in figures. */
@Component({
  selector: 'app-contractor-history-stats',
  imports: [LoadStateComponent],
  templateUrl: './contractor-history-stats-component.html',
  styleUrls: ['./section.scss', '../../requests/inline-link.scss', './contractor-history-stats-component.scss'],
})
export class ContractorHistoryStatsComponent {
  readonly workerId = input.required<string>();
  /** True for the past shifts, false for the future ones. */
  readonly viewShiftDetails = output<boolean>();

  private readonly jobs = inject(JobService);
  private readonly formats = inject(TalentJobFormatService);

  protected readonly history = new Load(() => this.jobs.fetchContractorHistoryWithClient(this.workerId()), {
    per: this.workerId,
  });
  protected readonly trainingComplete = computed(
    () => formatTime(this.history.value()?.trainingComplete || null, 'DD/MM/YYYY') || 'N/A',
  );

  protected async viewUnitNumbers(): Promise<void> {
    const units = this.history.value()?.unitsWorked ?? [];
    if (units.length) await this.formats.viewRecurringProperties(undefined, 'Unit Numbers', true, units);
  }
}
