/*
 * Shows the title of the period around a date and moves that date one period back or on. The
 * parent owns the view and shares the date through a two-way binding, so a click on an arrow
 * changes the parent's date, and the title is then computed anew from it.
 */
import { Component, computed, input, model } from '@angular/core';
import { type CalendarView, type Day, calendarTitle, stepped } from './calendar-days';

/** The title of a calendar with its arrows; other controls stand between them. */
@Component({
  selector: 'app-calendar-head',
  template: `
    <h3 aria-live="polite">{{ title() }}</h3>
    <ng-content />
    <button type="button" class="icon-button" [attr.aria-label]="'Previous ' + view()" (click)="step(-1)">
      <i class="fa fa-chevron-left" aria-hidden="true"></i>
    </button>
    <button type="button" class="icon-button" [attr.aria-label]="'Next ' + view()" (click)="step(1)">
      <i class="fa fa-chevron-right" aria-hidden="true"></i>
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      justify-content: flex-end;
      align-items: center;
      gap: 4px;
      padding: 0 4px 0 16px;
    }
    h3 {
      flex: 1 0 auto;
    }
    .icon-button {
      font-size: 14px;
    }
  `,
})
export class CalendarHeadComponent {
  readonly date = model.required<Day>();
  readonly view = input.required<CalendarView>();

  protected readonly title = computed(() => calendarTitle(this.date(), this.view()));

  protected step(steps: number): void {
    // In the week view a step adds or takes 7 days, so the weekday stays the same; in the day view
    // it is 1.
    this.date.update((date) => stepped(date, this.view(), steps));
  }
}
