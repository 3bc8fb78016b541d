/*
 * Offers two buttons that set the shared view and a third that only reports its click, since no
 * date is known here and the parent must move it. The host has no box of its own, so the buttons
 * line up as items of the surrounding flex row.
 */
import { Component, model, output } from '@angular/core';

/** Month or list, and the way back to today: for the head of a calendar. */
@Component({
  selector: 'app-calendar-views',
  template: `
    <button type="button" class="pill" [attr.aria-pressed]="view() === 'month'" (click)="view.set('month')">
      month
    </button>
    <button type="button" class="pill" [attr.aria-pressed]="view() === 'week'" (click)="view.set('week')">list</button>
    <button type="button" class="pill today" (click)="today.emit()">today</button>
  `,
  styles: `
    :host {
      display: contents;
    }
    .pill {
      text-transform: capitalize;
    }
    [aria-pressed='true'] {
      background: var(--r-dark);
      color: #fff;
    }
    .today {
      margin-inline-start: 12px;
    }
  `,
})
export class CalendarViewsComponent {
  readonly view = model.required<'month' | 'week'>();
  readonly today = output();
}
