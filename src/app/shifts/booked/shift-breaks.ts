/*
 * Turns a press on pause or resume into a stored change of the worker's entry. Both methods hand
 * their step to `change`, which fixes the time, saves on the device and then asks for a sync.
 */
import { Service, inject } from '@angular/core';
import { ActionRunner } from '@app/ui/page/action-runner';
import { TalentDashboardUtilService } from './talent-dashboard-util-service';
import { TalentSyncService } from './talent-sync-service';
import { pressed } from './press-times';
import { paused, resumed } from './tracker-changes';

/** Pause and resume. They are stored, then shown, then sent, and never wait for the network. */
@Service()
export class ShiftBreaks {
  private readonly actions = inject(ActionRunner);
  private readonly shifts = inject(TalentDashboardUtilService);
  private readonly talentSync = inject(TalentSyncService);

  pauseTracker(shiftId: string, worker: string): Promise<boolean> {
    return this.change(
      shiftId,
      worker,
      paused,
      "Your break couldn't be saved on this device, so the clock still runs.",
    );
  }

  resumeTracker(shiftId: string, worker: string): Promise<boolean> {
    return this.change(
      shiftId,
      worker,
      resumed,
      "This couldn't be saved on this device, so you are still on your break.",
    );
  }

  private change(shiftId: string, worker: string, step: typeof paused, failure: string): Promise<boolean> {
    // Made before the action runs, so that the change bears the time of the press and not that of
    // the saving.
    const change = pressed(step);
    return this.actions.run(`break:${shiftId}`, {
      overlay: false,
      // This step writes to the device's storage, so `failed` speaks of a failed saving, not of
      // the network.
      send: () => this.shifts.saveShiftInLocalStorage(shiftId, worker, change),
      after: () => this.talentSync.syncSoon(),
      failed: () => ({ message: `${failure} Please try again.` }),
    });
  }
}
