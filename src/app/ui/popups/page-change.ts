import { Service, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EventType, Router } from '@angular/router';
import { BehaviorSubject, EMPTY, filter, firstValueFrom, fromEvent, map, of, race, switchMap, take, timer } from 'rxjs';
import type { Observable } from 'rxjs';

/** A page that only gets other parameters doesn't enter again. */
const ENTERS_WITHIN = 1000;

/** Knows when one page is taking the place of another: what belongs to the old one must not open over the new one. */
@Service()
export class PageChange {
  private readonly isUnderWay = new BehaviorSubject(false);

  constructor() {
    inject(Router)
      .events.pipe(
        filter(({ type }) => type !== EventType.Scroll),
        switchMap(({ type }) => isChanging(type)),
        takeUntilDestroyed(),
      )
      .subscribe(this.isUnderWay);
  }

  async over(): Promise<void> {
    await firstValueFrom(this.isUnderWay.pipe(filter((isUnderWay) => !isUnderWay)));
  }
}

function isChanging(event: EventType): Observable<boolean> {
  switch (event) {
    case EventType.NavigationStart:
      return of(true);
    case EventType.NavigationEnd:
      return race(fromEvent(document, 'ionViewDidEnter', { capture: true }), timer(ENTERS_WITHIN)).pipe(
        take(1),
        map(() => false),
      );
    case EventType.NavigationCancel:
    case EventType.NavigationError:
    case EventType.NavigationSkipped:
      return of(false);
    default:
      return EMPTY;
  }
}
