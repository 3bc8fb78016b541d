import { computed, inject } from '@angular/core';
import { OwnClock } from '@app/session/own-clock';
import { thisMinute } from '@app/core/time/this-minute';
import { dayOf } from './calendar-days';

/** The day that it is for the business, wherever the device stands. */
export function businessToday() {
  const { zone } = inject(OwnClock);
  return { zone, today: computed(() => dayOf(thisMinute(), zone())) };
}
