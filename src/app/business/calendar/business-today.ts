import { computed, inject, signal } from '@angular/core';
import { getTimezone } from '@app/core/places/regions';
import { nowInSeconds } from '@app/core/time/time';
import { SignedInUser } from '@app/session/signed-in-user';
import { whileShown } from '@app/ui/page/while-shown';
import { dayOf } from './calendar-days';

/** The day that it is for the business at each entry of the page, wherever the device stands. */
export function businessToday() {
  const { user } = inject(SignedInUser);
  const now = signal(nowInSeconds());
  const zone = computed(() => getTimezone(user()?.address?.province));
  whileShown(() => now.set(nowInSeconds()));
  return { zone, today: computed(() => dayOf(now(), zone())) };
}
