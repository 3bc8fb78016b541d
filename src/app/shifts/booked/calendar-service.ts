import { Service, inject } from '@angular/core';
import { SerialQueue } from '@app/core/async/serial-queue';
import { DeviceCalendar, type DeviceCalendarEvent, isSameEvent } from '@app/core/device/device-calendar';
import type { Shift } from '@app/records/shifts/shift';

/** Mirrors the worker's shifts into the phone's calendar, one event each. Nothing here fails to its caller. */
@Service()
export class CalendarService {
  private readonly calendar = inject(DeviceCalendar);
  /** Two writings side by side would leave every event twice. */
  private readonly queue = new SerialQueue();

  isDevice(): boolean {
    return this.calendar.isPresent;
  }

  /** Events are deleted and written anew, which brings changed notes along. */
  syncShifts(toClear: readonly Shift[], toWrite: readonly Shift[]): Promise<void> {
    return this.inTurn(async () => {
      if (!(await this.checkCalendarPermission())) return;
      await this.deleteEvents([...toClear, ...toWrite]);
      await this.syncUpcomingShiftsInCalendar(toWrite);
    });
  }

  /** Never asks for permission: without it there is no event to delete. */
  removeDeletedShiftsFromCalendar(shifts: readonly Shift[]): Promise<void> {
    return this.inTurn(async () => {
      if (shifts.length && (await this.calendar.hasPermission())) await this.deleteEvents(shifts);
    });
  }

  /** Of shifts that have gone, and of those that now have another time or place. */
  removeOutdatedEvents(before: readonly Shift[], after: readonly Shift[]): Promise<void> {
    const events = after.map(eventOf);
    const outdated = before.filter((shift) => !events.some((event) => isSameEvent(event, eventOf(shift))));
    return this.removeDeletedShiftsFromCalendar(outdated);
  }

  private async inTurn(work: () => Promise<void>): Promise<void> {
    if (this.isDevice()) await this.queue.run(work).catch((error: unknown) => console.error('Syncing error', error));
  }

  private async checkCalendarPermission(): Promise<boolean> {
    return (await this.calendar.hasPermission()) || this.calendar.requestPermission();
  }

  private async deleteEvents(shifts: readonly Shift[]): Promise<void> {
    for (const shift of shifts) {
      await this.calendar
        .deleteEvents(eventOf(shift))
        .catch((error: unknown) => console.error('Error while deleting shift : ', error));
    }
  }

  private async syncUpcomingShiftsInCalendar(shifts: readonly Shift[]): Promise<void> {
    const distinct = shifts.filter((shift, index) => shifts.findIndex(({ _id }) => _id === shift._id) === index);
    try {
      for (const shift of distinct) await this.calendar.createEvent(eventOf(shift));
    } catch (error) {
      console.error('err while syncing event in calendar', error);
    }
  }
}

function eventOf(shift: Shift): DeviceCalendarEvent {
  return {
    title: generateTitleForEvent(shift),
    location: shift.companyAddress.street,
    notes: getNotes(shift),
    start: shift.shiftStartTime,
    end: shift.shiftEndTime,
  };
}

function generateTitleForEvent({ skill }: Shift): string {
  return `Rostly Shift for ${skill}`;
}

function getNotes({ shiftNotes, unitNumber }: Shift): string {
  return (shiftNotes ? `Shift Notes: ${shiftNotes}\n` : '') + (unitNumber ? `Unit Number: ${unitNumber}\n` : '');
}
