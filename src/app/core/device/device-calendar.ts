/*
 * Writes events to the phone's calendar and finds them again for deletion, through a plugin that
 * is imported when a method first needs it. Callers deal in seconds and the plugin in
 * milliseconds, so times are converted on the way in and out. No id is kept after creation: an
 * event is recognised later by its title, place and times.
 */
import type { Seconds } from '../time/time';
import { deviceAdapter } from './device-adapter';

export interface DeviceCalendarEvent {
  title: string;
  location: string;
  notes: string;
  start: Seconds;
  end: Seconds;
}

export interface DeviceCalendar {
  /** False in a browser, which has no calendar to write to. */
  readonly isPresent: boolean;
  /** Whether the app may read and write it. */
  hasPermission(): Promise<boolean>;
  requestPermission(): Promise<boolean>;
  createEvent(event: DeviceCalendarEvent): Promise<void>;
  /** Deletes the events that are the same as this one, and no other. */
  deleteEvents(event: DeviceCalendarEvent): Promise<void>;
}

type EventIdentity = Omit<DeviceCalendarEvent, 'notes'>;

/** The notes play no part. */
export function isSameEvent(one: EventIdentity, other: EventIdentity): boolean {
  // Strict equality on all four fields: a time that is off by one second makes it another event.
  return (['title', 'location', 'start', 'end'] as const).every((field) => one[field] === other[field]);
}

const plugin = () => import('@ebarooni/capacitor-calendar');

const native: DeviceCalendar = {
  isPresent: true,
  async hasPermission() {
    const { CapacitorCalendar, CalendarPermissionScope } = await plugin();
    const scopes = [CalendarPermissionScope.READ_CALENDAR, CalendarPermissionScope.WRITE_CALENDAR];
    const states = await Promise.all(scopes.map((scope) => CapacitorCalendar.checkPermission({ scope })));
    // Reading alone is not enough; one scope that isn't granted makes the answer false.
    return states.every(({ result }) => result === 'granted');
  },
  async requestPermission() {
    const { CapacitorCalendar } = await plugin();
    return (await CapacitorCalendar.requestFullCalendarAccess()).result === 'granted';
  },
  async createEvent({ title, location, notes, start, end }) {
    const { CapacitorCalendar } = await plugin();
    // A start of 1800 seconds goes out as 1800000 milliseconds.
    const times = { startDate: start * 1000, endDate: end * 1000 };
    await CapacitorCalendar.createEvent({ title, location, description: notes, ...times });
  },
  async deleteEvents(event) {
    // The plugin deletes by its own ids only.
    const { CapacitorCalendar } = await plugin();
    // The range only narrows the search: other events may lie in it, so each one listed is
    // compared before it is deleted.
    const { result } = await CapacitorCalendar.listEventsInRange({ from: event.start * 1000, to: event.end * 1000 });
    for (const { id, title, location, startDate, endDate } of result) {
      // Brings the listed event into the app's form, 1800000 back to 1800, and a missing place to
      // an empty text, so that it matches an event created without one.
      const listed = { title, location: location ?? '', start: startDate / 1000, end: endDate / 1000 };
      if (isSameEvent(listed, event)) await CapacitorCalendar.deleteEvent({ id });
    }
  },
};

const browser: DeviceCalendar = {
  isPresent: false,
  hasPermission: () => Promise.resolve(false),
  requestPermission: () => Promise.resolve(false),
  // Fails rather than passing in silence, so callers should look at `isPresent` first.
  createEvent: () => Promise.reject(new Error('A browser has no calendar')),
  deleteEvents: () => Promise.reject(new Error('A browser has no calendar')),
};

export const DeviceCalendar = deviceAdapter('DeviceCalendar', native, browser);
