import { Component } from '@angular/core';
import { OpenOffersComponent } from './open-offers-component';

/** The groups of shifts open to the worker. */
@Component({
  selector: 'app-recurring-shifts',
  imports: [OpenOffersComponent],
  template: `<app-open-offers headingKey="RECURRING_SHIFTS.title" [groupsOnly]="true" />`,
})
export class RecurringShiftsPage {}
