import { Component } from '@angular/core';
import { OpenOffersComponent } from './open-offers-component';

/** All shifts open to the worker. */
@Component({
  selector: 'app-available-shifts',
  imports: [OpenOffersComponent],
  template: `<app-open-offers headingKey="HOME_TALENT.AVAILABLE SHIFTS" />`,
})
export class AvailableShiftsPage {}
