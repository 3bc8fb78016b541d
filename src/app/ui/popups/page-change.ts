import { Service, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EventType, Router } from '@angular/router';
import { BehaviorSubject, filter, firstValueFrom, fromEvent, map, of, race, switchMap, take, timer } from 'rxjs';

/** A page that only gets other parameters doesn't enter again. */
const ENTERS_WITHIN = 1000;

const { NavigationStart, NavigationEnd, NavigationCancel, NavigationError, NavigationSkipped } = EventType;
const ENDS = [NavigationEnd, NavigationCancel, NavigationError, NavigationSkipped];

/** Knows when one page is taking the place of another: what belongs to the old one must not open over the new one. */
@Service()
export class PageChange {
  private readonly isUnderWay = new BehaviorSubject(false);

  constructor() {
    const entered = () =>
      race(fromEvent(document, 'ionViewDidEnter', { capture: true }), timer(ENTERS_WITHIN)).pipe(take(1));
    inject(Router)
      .events.pipe(
        map(({ type }) => type),
        // Pages that are fetched ahead make events at any time.
        filter((type) => type === NavigationStart || ENDS.includes(type)),
        switchMap((type) => (type === NavigationEnd ? entered().pipe(map(() => false)) : of(type === NavigationStart))),
        takeUntilDestroyed(),
      )
      .subscribe(this.isUnderWay);
  }

  async over(): Promise<void> {
    await firstValueFrom(this.isUnderWay.pipe(filter((isUnderWay) => !isUnderWay)));
  }
}
