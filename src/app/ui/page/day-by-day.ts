import { type Signal, signal } from '@angular/core';
import { nowInSeconds } from '@app/core/time/present';
import { type Seconds, addDays, startOfDay, type Zone } from '@app/core/time/time';
import { whileShown } from './while-shown';

/** The time, told anew whenever another day may have begun in the zone, also on a page that is left open overnight. */
export function dayByDay(zone: Signal<Zone>): Signal<Seconds> {
  const now = signal(nowInSeconds());
  whileShown(() => {
    let midnight: ReturnType<typeof setTimeout> | undefined;
    const look = (): void => {
      now.set(nowInSeconds());
      clearTimeout(midnight);
      midnight = setTimeout(look, (startOfDay(addDays(now(), 1, zone()), zone()) - now()) * 1000);
    };
    look();
    // A sleeping device's timers are late.
    document.addEventListener('visibilitychange', look);
    return () => {
      clearTimeout(midnight);
      document.removeEventListener('visibilitychange', look);
    };
  });
  return now.asReadonly();
}
