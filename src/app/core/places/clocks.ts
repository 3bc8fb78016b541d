import type { Shift } from '@app/records/shifts/shift';
import type { Address, UserRecord } from '@app/records/users/user-record';
import { type Seconds, type Zone, formatTime, zoneNamed } from '../time/time';
import { type Region, plainRegion } from './regions';

/**
 * Whose clock tells a time: that of the shift's place for what happens at a shift, a person's own for what they did on
 * their account, that of the company's town for a document. There is no other, and no default.
 */

/** Where the marketplace is at home, and whoever gives no known address. */
export const HOME_ZONE = 'America/Toronto' as Zone;

const REGION_ZONES = new Map(
  Object.entries({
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
  }),
);

/** Cities whose clocks are not those of their region. */
const CITY_ZONES = new Map(
  Object.entries({
    'El_Paso, Texas': 'America/Denver',
    'Kenora, Ontario': 'America/Winnipeg',
    'Dryden, Ontario': 'America/Winnipeg',
    'Fort_Frances, Ontario': 'America/Winnipeg',
    'Cranbrook, British_Columbia': 'America/Edmonton',
    'Dawson_Creek, British_Columbia': 'America/Dawson_Creek',
    'Fort_St._John, British_Columbia': 'America/Dawson_Creek',
    'Lloydminster, Saskatchewan': 'America/Edmonton',
    'Labrador_City, Newfoundland_and_Labrador': 'America/Halifax',
    // Some records name the city alone.
    'Houston, ': 'America/Chicago',
  }),
);

/** Regions and cities are named as in `Address`: "British_Columbia". An unknown region goes by a zone of the city's name. */
export function zoneOfAddress({ city = '', province }: Partial<Address> = {}): Zone {
  const region = plainRegion(province);
  const known = CITY_ZONES.get(`${city}, ${region}`) ?? REGION_ZONES.get(region);
  // Not looked up here: the browser's first look at a zone takes a slow phone 100 ms of its start.
  return known ? (known as Zone) : (zoneNamed(`America/${city}`) ?? HOME_ZONE);
}

export const getTimezone = (province: Region): Zone => zoneOfAddress({ province: province ?? '' });
export const getTimezoneByCity = (city: string | undefined): Zone => zoneOfAddress({ city });

/** For a business it is the clock of the company's town, whichever site is its default one. */
export function ownZone(user: Pick<UserRecord, 'address' | 'entityId'> | null | undefined): Zone {
  return zoneOfAddress(user?.entityId?.address ?? user?.address);
}

type Timed = Pick<Shift, 'shiftStartTime'> & Partial<Pick<Shift, 'shiftEndTime' | 'timeZone' | 'companyAddress'>>;

export interface ShiftClock {
  readonly zone: Zone;
  /** Also for the shift's day, which is that of its start. */
  readonly start: (pattern: string) => string;
  readonly end: (pattern: string) => string;
}

/** When a shift takes place, by the clock on its wall. */
export function shiftClock({ shiftStartTime, shiftEndTime, timeZone, companyAddress }: Timed): ShiftClock {
  const zone = zoneNamed(timeZone) ?? zoneOfAddress(companyAddress);
  const at = (time: Seconds | undefined) => (pattern: string) => formatTime(time, pattern, zone);
  return { zone, start: at(shiftStartTime), end: at(shiftEndTime) };
}
