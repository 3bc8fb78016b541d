import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { UserRecord } from '@app/records/users/user-record';
import { JobService } from '@app/shifts/calls/job-service';
import type { WorkerHistoryStats } from '@app/records/requests/shift-requests';
import { TalentJobFormatService } from '@app/shifts/views/talent-job-format-service';
import { serverErrorText } from '@app/core/errors/error-text';
import { logError } from '@app/core/errors/log-error';
import { pending } from '@app/core/pending';
import { PopupService } from '@app/ui/popups/popup-service';
import { RunOnce } from '@app/core/async/run-once';
import { formatTime } from '@app/core/time/time';

/** What a worker has done for the business so far, on request. */
@Component({
  selector: 'app-contractor-history',
  imports: [IonButton],
  templateUrl: './contractor-history-component.html',
  styleUrls: ['./section.scss', '../../requests/inline-link.scss', './contractor-history-component.scss'],
})
export class ContractorHistoryComponent {
  readonly staffer = input.required<UserRecord>();
  readonly userData = input.required<UserRecord>();
  readonly hireContractor = output<void>();

  private readonly jobs = inject(JobService);
  private readonly formats = inject(TalentJobFormatService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);

  /** Missing until the business asks for it. */
  protected readonly shiftHistoryStats = signal<Partial<WorkerHistoryStats> | undefined>(undefined);
  protected readonly trainingComplete = computed(
    () => formatTime(this.shiftHistoryStats()?.trainingComplete || null, 'DD/MM/YYYY') || 'N/A',
  );

  protected async loadContractorHistory(workerId: string): Promise<void> {
    await this.runOnce.run(`history:${workerId}`, async () => {
      try {
        this.shiftHistoryStats.set(await this.jobs.fetchContractorHistoryWithClient(workerId));
      } catch (error) {
        logError(error);
        await this.popups.showPopup('Sorry', serverErrorText(error));
      }
    });
  }

  /** From the list of shifts the business can hire the worker again. */
  protected async viewShiftDetails(_past: boolean): Promise<void> {
    pending("list a worker's shifts with the business");
    await this.popups.tell('Not built yet', "A worker's shifts can't be listed yet.", 'incomplete');
  }

  protected async viewUnitNumbers(): Promise<void> {
    const units = this.shiftHistoryStats()?.unitsWorked ?? [];
    if (units.length) await this.formats.viewRecurringProperties(undefined, 'Unit Numbers', true, units);
  }

  hireStaffer(): void {
    this.hireContractor.emit();
  }
}
