/*
 * Passes a description of the work to pending and returns a resolved promise.
 */
import { Service } from '@angular/core';
import { pending } from '../../shell/pending';

@Service()
export class TalentSyncService {
  sync(_skipCalendar?: boolean): Promise<void> {
    pending('send the worked hours to the server');
    return Promise.resolve();
  }
}
