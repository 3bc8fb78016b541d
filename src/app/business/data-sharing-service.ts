import { Service, effect, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectToken } from '@app/core/store/auth-selectors';
import type { Shift, ShiftRequestItem } from '@app/records/shifts/shift';
import { fullName, type Named } from './worker-names';

/** What a business's pages hand to one another. */
@Service()
export class DataSharingService {
  /** The shift that was chosen for editing, or a list of which the first counts. A sign-out empties it. */
  jobItem?: Shift | ShiftRequestItem | Shift[];

  constructor() {
    const token = inject(Store).selectSignal(selectToken);
    effect(() => {
      if (!token()) this.jobItem = undefined;
    });
  }

  /** The workers in whose whole name the query occurs, whatever its case. */
  searchTeamMembers<T extends Named>(workers: readonly T[], query: string): T[] {
    const wanted = query.toLowerCase().trim();
    return workers.filter((worker) => fullName(worker).toLowerCase().includes(wanted));
  }
}
