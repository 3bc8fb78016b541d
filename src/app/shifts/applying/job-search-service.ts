import { Service } from '@angular/core';
import type { Shift } from '@app/records/shifts/shift';

/** Searches shifts that are already loaded. */
@Service()
export class JobSearchService {
  /** The shifts of businesses whose name contains the text, in any case. */
  doLocalSearch<T extends Pick<Shift, 'entity'>>(
    answer: { readonly results?: readonly T[] } | null | undefined,
    text: string,
  ): T[] {
    const wanted = text.toLowerCase();
    return (answer?.results ?? []).filter(({ entity }) => entity.name.toLowerCase().includes(wanted));
  }
}
