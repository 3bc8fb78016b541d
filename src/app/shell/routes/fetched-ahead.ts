import { Service } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { EMPTY, type Observable, catchError, defer, switchMap } from 'rxjs';
import { injectWhenIdle } from '@app/core/async/when-idle';

/** Fetches the pages that must open without a network (`data.isFetchedAhead`), once their side is open and drawn. */
@Service()
export class FetchedAhead implements PreloadingStrategy {
  private readonly whenIdle = injectWhenIdle(5000);

  preload({ data }: Route, load: () => Observable<unknown>): Observable<unknown> {
    if (!data?.['isFetchedAhead'] || !navigator.onLine) return EMPTY;
    // A page that doesn't come now is asked for, and reported, when somebody opens it.
    return defer(this.whenIdle).pipe(
      switchMap(load),
      catchError(() => EMPTY),
    );
  }
}
