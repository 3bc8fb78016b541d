import { Directive, input } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Subject, debounce, timer } from 'rxjs';

/** Passes on only the last click of a burst: `<ion-button appDebounceClick [debounceTime]="700" (debounceClick)="apply()">`. */
@Directive({ selector: '[appDebounceClick]', host: { '(click)': 'clickEvent($event)' } })
export class DebounceClickDirective {
  /** Milliseconds without a further click. */
  readonly debounceTime = input(500);

  private readonly clicks = new Subject<Event>();
  readonly debounceClick = outputFromObservable(this.clicks.pipe(debounce(() => timer(this.debounceTime()))));

  clickEvent(event: Event): void {
    event.preventDefault();
    event.stopPropagation();
    this.clicks.next(event);
  }
}
