import { computed, inject, signal } from '@angular/core';
import { getTimezone } from '@app/core/places/regions';
import { nowInSeconds } from '@app/core/time/time';
import { SignedInUser } from '@app/session/signed-in-user';
import { whileShown } from '@app/ui/page/while-shown';
import { dayOf, dayStart } from './calendar-days';

/** The day that it is for the business, wherever the device stands. A page left open overnight learns of the next. */
export function businessToday() {
  const { user } = inject(SignedInUser);
  const now = signal(nowInSeconds());
  const zone = computed(() => getTimezone(user()?.address?.province));
  const today = computed(() => dayOf(now(), zone()));
  whileShown(() => {
    let midnight: ReturnType<typeof setTimeout> | undefined;
    const look = (): void => {
      now.set(nowInSeconds());
      clearTimeout(midnight);
      midnight = setTimeout(look, (dayStart(today() + 1, zone()) - now()) * 1000);
    };
    look();
    // A sleeping computer's timers are late.
    document.addEventListener('visibilitychange', look);
    return () => {
      clearTimeout(midnight);
      document.removeEventListener('visibilitychange', look);
    };
  });
  return { zone, today };
}
