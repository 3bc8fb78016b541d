import { Service } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { EMPTY, type Observable, catchError } from 'rxjs';

/** Fetches the pages that must open without a network (`data.isFetchedAhead`), as soon as their side is open. */
@Service()
export class FetchedAhead implements PreloadingStrategy {
  preload({ data }: Route, load: () => Observable<unknown>): Observable<unknown> {
    // A page that doesn't come now is asked for, and reported, when somebody opens it.
    return data?.['isFetchedAhead'] && navigator.onLine ? load().pipe(catchError(() => EMPTY)) : EMPTY;
  }
}
