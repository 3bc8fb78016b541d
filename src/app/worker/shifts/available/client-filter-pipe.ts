import { Pipe, type PipeTransform } from '@angular/core';
import type { Shift } from '@app/records/shifts/shift';
import { hiddenClients, withoutHiddenClients } from './client-filter-list';

/** Leaves out the shifts of hidden businesses. It runs again for a new list only, not when a business gets hidden. */
@Pipe({ name: 'clientFilter' })
export class ClientFilterPipe implements PipeTransform {
  transform<S extends Pick<Shift, 'entity'>>(shifts: readonly S[], storageKey: string): S[] {
    return withoutHiddenClients(shifts, hiddenClients(storageKey));
  }
}
