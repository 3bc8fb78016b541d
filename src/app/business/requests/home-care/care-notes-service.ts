/*
 * Fetches the care notes of one visit, fits them to its patients with replaceEncryptedCareNotes
 * and shows them in a popup. isFetching lets a view follow the run for a given shift.
 */
import { Service, inject } from '@angular/core';
import { RunOnce } from '@app/core/async/run-once';
import { logError } from '@app/core/errors/log-error';
import type { Shift } from '@app/records/shifts/shift';
import { replaceEncryptedCareNotes } from '@app/records/shifts/shift-lists';
import { JobService } from '@app/shifts/calls/job-service';
import { PopupService } from '@app/ui/popups/popup-service';

/** Shows a business the care notes of a visit: lists of shifts only say that there are some. */
@Service()
export class CareNotesService {
  private readonly jobs = inject(JobService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);

  isFetching(shiftId: string): boolean {
    // Must be the same key that viewCareNotes runs under, or the state would never show. It holds
    // the shift id, so each shift has a state of its own.
    return this.runOnce.running(`care-notes:${shiftId}`);
  }

  async viewCareNotes({ _id, homecareShift }: Shift): Promise<void> {
    // Covers the request, the loading of the component and the popup alike. An error is logged and
    // told, not passed on, so callers don't see it.
    try {
      await this.runOnce.run(`care-notes:${_id}`, async () => {
        const { careNotes } = await this.jobs.viewCareNotesV2(_id);
        const data = replaceEncryptedCareNotes(careNotes, homecareShift.patients);
        const { ShiftCarenotesComponent: component } = await import('./shift-carenotes-component');
        await this.popups.present({ label: 'Care Notes', component, componentProps: { data } });
      });
    } catch (error) {
      logError(error);
      await this.popups.tell('Error', 'Something went wrong!, Please try again later', 'sorry1');
    }
  }
}
