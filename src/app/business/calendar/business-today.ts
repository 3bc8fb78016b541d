import { computed, inject } from '@angular/core';
import { dayByDay } from '@app/ui/page/day-by-day';
import { OwnClock } from '@app/session/own-clock';
import { dayOf } from './calendar-days';

/** The day that it is for the business, wherever the device stands. */
export function businessToday() {
  const { zone } = inject(OwnClock);
  const now = dayByDay(zone);
  return { zone, today: computed(() => dayOf(now(), zone())) };
}
