import { DateTime, IANAZone } from 'luxon';

const PROVINCE_ZONES: Record<string, string> = {
  Ontario: 'America/Toronto',
  Quebec: 'America/Toronto',
  British_Columbia: 'America/Vancouver',
  New_York: 'America/New_York',
  Texas: 'America/Chicago',
  Alberta: 'America/Edmonton',
  Saskatchewan: 'America/Regina',
  Manitoba: 'America/Winnipeg',
  Nova_Scotia: 'America/Halifax',
  New_Brunswick: 'America/Moncton',
  Newfoundland_and_Labrador: 'America/St_Johns',
};

export const provinceZone = (province?: string): string => PROVINCE_ZONES[province ?? ''] ?? 'America/Toronto';

/** The app also sends made-up zones such as "America/Ottawa". */
export const knownZone = (zone?: string, province?: string): string =>
  zone && IANAZone.isValidZone(zone) ? zone : provinceZone(province);

export const inZone = (seconds: number, zone: string): DateTime => DateTime.fromSeconds(seconds, { zone });

export const isoInZone = (seconds: number, zone: string): string =>
  inZone(seconds, zone).toISO({ suppressMilliseconds: true }) ?? '';

/** The start of the day where most of the marketplace's people live. */
export const homeDay = (seconds: number): DateTime => inZone(seconds, PROVINCE_ZONES['Ontario']).startOf('day');

/** Reads a day; undefined when the text does not hold one in that form. */
export function readDay(text: string, format: string, zone: string): DateTime | undefined {
  const day = DateTime.fromFormat(text, format, { zone, locale: 'en' });
  return day.isValid ? day.startOf('day') : undefined;
}

/** The same clock time on another day: a shift keeps its hour when the clocks change. */
export const clockTimeOn = (day: DateTime, time: DateTime): DateTime =>
  day.set({ hour: time.hour, minute: time.minute, second: time.second, millisecond: 0 });

export const calendarDays = (from: DateTime, to: DateTime): number =>
  Math.round(to.startOf('day').diff(from.startOf('day'), 'days').days);

const CANADIAN_HOLIDAYS = ['01-01', '07-01', '09-30', '12-25', '12-26'];
const AMERICAN_HOLIDAYS = ['01-01', '07-04', '11-11', '12-25'];

export function isHoliday(seconds: number, zone: string, country?: string): boolean {
  const days = country === 'us' ? AMERICAN_HOLIDAYS : CANADIAN_HOLIDAYS;
  return days.includes(inZone(seconds, zone).toFormat('MM-dd'));
}
