import { computed, inject } from '@angular/core';
import { getTimezone } from '@app/core/places/regions';
import { SignedInUser } from '@app/session/signed-in-user';
import { dayByDay } from '@app/ui/page/day-by-day';
import { dayOf } from './calendar-days';

/** The day that it is for the business, wherever the device stands. */
export function businessToday() {
  const { user } = inject(SignedInUser);
  const zone = computed(() => getTimezone(user()?.address?.province));
  const now = dayByDay(zone);
  return { zone, today: computed(() => dayOf(now(), zone())) };
}
