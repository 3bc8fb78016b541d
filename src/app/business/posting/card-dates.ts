import { formatTime, type Seconds, timeAt, UTC, wallClock, type Zone } from '@app/core/time/time';
import { ownZone, zoneOfAddress } from '@app/core/places/clocks';
import type { UserRecord } from '@app/records/users/user-record';
import type { BroadcastCardState } from './broadcast-card-state';

/** The date of a card at a time: "MM/DD/YYYY". */
export function dateAt(time: Seconds, zone: Zone): string {
  return formatTime(time, 'MM/DD/YYYY', zone);
}

/** "Sat, Jan 2, 2027": nobody takes the day for the month. */
export function dateText(date: string): string {
  return formatTime(midnight(date, UTC), 'ddd, MMM D, YYYY', UTC);
}

function partsOf(date: string): { year: number; month: number; day: number } {
  const [month, day, year] = date.split('/').map(Number);
  return { year, month, day };
}

export function midnight(date: string, zone: Zone): Seconds {
  return timeAt(partsOf(date), zone);
}

/** When clocks show on a date, or some days after it, what they show at `time`. */
export function sameClockOn(date: string, time: Seconds, zone: Zone, daysLater = 0): Seconds {
  const { year, month, day } = partsOf(date);
  const { hour, minute } = wallClock(time, zone);
  return timeAt({ year, month, day: day + daysLater, hour, minute }, zone);
}

/** When clocks in one place show what those in another showed at `time`. */
export function sameReading(time: Seconds, from: Zone, to: Zone): Seconds {
  return timeAt(wallClock(time, from), to);
}

/** A card's dates and times are meant by the clock of its place; without an address that is the business's own. */
export function zoneOfCard(card: Pick<BroadcastCardState, 'selectedCompanyAddress'>, user: UserRecord): Zone {
  return card.selectedCompanyAddress ? zoneOfAddress(card.selectedCompanyAddress) : ownZone(user);
}

/** In the order of the calendar. */
export function sortMultipleDates(dates: readonly string[] = []): string[] {
  const yearFirst = (date: string): string => date.slice(6) + date.slice(0, 5);
  return dates.toSorted((one, other) => yearFirst(one).localeCompare(yearFirst(other)));
}
