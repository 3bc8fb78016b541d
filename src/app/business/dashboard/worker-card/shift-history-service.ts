/*
 * Opens the modal with a worker's shifts and turns the way it was closed into a yes or no. The
 * modal's code is imported at the moment of opening, which also keeps this service free of a fixed
 * import of it.
 */
import { Service, type Type, inject } from '@angular/core';
import { RunOnce } from '@app/core/async/run-once';
import type { UserRecord } from '@app/records/users/user-record';
import { PopupService } from '@app/ui/popups/popup-service';
import type { WorkerCardEntry } from './worker-card-entry';

@Service()
export class ShiftHistoryService {
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);

  /** Lists a worker's shifts with the business. True when it wants to hire the worker again. */
  async show(componentProps: {
    userData: UserRecord;
    staffer: WorkerCardEntry;
    history: boolean;
    workerCard: Type<unknown>;
  }): Promise<boolean> {
    const closed = await this.runOnce.run('shift-history', async () => {
      const { ShiftHistoryDetailComponent: component } = await import('./shift-history-detail-component');
      return this.popups.open({ label: 'Shift history', component, componentProps, cssClass: 'sheet' });
    });
    // A missing result or other data counts as no.
    return closed?.data === 'hireStaffer';
  }
}
