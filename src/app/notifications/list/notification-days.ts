import { type Seconds, endOfDay, formatTime, startOfDay, type Zone } from '@app/core/time/time';
import type { Notification } from '@app/records/notification';

export interface DayEntry {
  notification: Notification;
  /** On the first of each day: "Today", "Yesterday" or the date. */
  day?: string;
}

/** Day by day by the reader's clock; a day stands where its first notification stood. */
export function groupedByDay(list: readonly Notification[], now: Seconds, zone: Zone): DayEntry[] {
  const today = startOfDay(now, zone);
  const names = new Map([
    [today, 'Today'],
    [startOfDay(today - 1, zone), 'Yesterday'],
  ]);
  const days = new Map<Seconds, Notification[]>();
  let [from, to] = [0, -1];
  for (const notification of list) {
    const time = Math.floor(Date.parse(notification.created) / 1000);
    // Work with zones is slow, and neighbours mostly share their day.
    if (time < from || time > to) [from, to] = [startOfDay(time, zone), endOfDay(time, zone)];
    const entries = days.get(from) ?? [];
    entries.push(notification);
    days.set(from, entries);
  }
  return [...days].flatMap(([start, [first, ...others]]) => [
    { notification: first, day: names.get(start) ?? formatTime(start, 'MMM DD, YYYY', zone) },
    ...others.map((notification) => ({ notification })),
  ]);
}
