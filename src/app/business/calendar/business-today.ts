import { computed, inject } from '@angular/core';
import { SignedInUser } from '@app/session/signed-in-user';
import { dayByDay } from '@app/ui/page/day-by-day';
import { dayOf } from './calendar-days';

/** The day that it is for the business, wherever the device stands. */
export function businessToday() {
  const { zone } = inject(SignedInUser);
  const now = dayByDay(zone);
  return { zone, today: computed(() => dayOf(now(), zone())) };
}
