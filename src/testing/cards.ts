/*
 * Builds the data that tests of posting shifts start from: times, a day's timing, a filled-in card
 * and a business. dayTiming and testCard get their times from timeOption, which reads and writes
 * them in Toronto's zone, so they don't depend on the zone of the machine. Tests pass only what
 * should differ.
 */
import type { UserRecord } from '@app/records/users/user-record';
import type { TimeOption } from '@app/records/shifts/shift-options';
import { formatTime, parseTime } from '@app/core/time/time';
import type { BroadcastCardState, DayTiming } from '@app/business/posting/broadcast-card-state';
import { TORONTO } from './zones';

/** "03/10/2027 10:00 PM" by the clocks of Toronto. */
export function timeOption(text: string): TimeOption & { value: number } {
  // A text that can't be read becomes NaN, so `value` stays a number and nothing is thrown.
  const value = parseTime(text, 'MM/DD/YYYY hh:mm A', TORONTO) ?? NaN;
  return { value, formatted: formatTime(value, 'hh:mm A', TORONTO) };
}

export function dayTiming(start: string, end: string, unpaidBreak: DayTiming['unpaidBreak'] = 'No break'): DayTiming {
  const [startTime, endTime] = [timeOption(start), timeOption(end)];
  // The first ten characters are the date: "03/10/2027 05:00 PM" gives "03/10/2027", so month and
  // day need two digits. A shift past midnight keeps the date of its start.
  return { date: start.slice(0, 10), startTime, endTime, unpaidBreak, startTimeValues: [], endTimeValues: [] };
}

/** A bartender for the evening of March 10, 2027 in Toronto. */
export function testCard(changes: Partial<BroadcastCardState> = {}): BroadcastCardState {
  // `changes` is spread last and so wins, but it replaces whole fields: a new `homecareShift` has
  // to bring its `patients` along.
  return {
    key: 'card',
    show: true,
    selectedSkill: 'bartender',
    rate: { id: 24.5, label: '$24.50' },
    noOfVacancy: 2,
    selectedSubSkills: ['Wine Service'],
    eventType: 'single',
    selectedSingleDate: '03/10/2027',
    singleDayStartTime: timeOption('03/10/2027 05:00 PM'),
    singleDayEndTime: timeOption('03/10/2027 11:30 PM'),
    unpaidBreak: '30 minutes',
    travelTime: '',
    addressType: 'existing',
    selectedCompanyAddress: { street: '100 Kettle Street', province: 'Ontario' },
    homecareShift: { isTrue: false, patients: [] },
    shiftNotes: '',
    eventName: 'PO 7',
    isTipIncluded: false,
    broadCastToTeam: false,
    individualShifts: false,
    isCertificateRequired: false,
    ...changes,
  };
}

/**
 * One object for all who import it. A test that needs other values should spread it into a copy.
 */
export const testBusiness: UserRecord = {
  _id: 'u1',
  type: 'employer',
  firstName: 'Bella',
  lastName: 'Copper',
  commission: 20,
  weeklyEmployerInvoice: true,
  customer: { status: '' },
  entityId: { _id: 'e1', name: 'The Copper Kettle' },
};
