/*
 * Checks which time zone is chosen for an address, for a user and for a shift. The cases follow
 * the order of fallbacks: a city with its own entry, then its region, then a zone of the city's
 * name, and last the home zone.
 */
import { expect, it } from 'vitest';
import { timeAt } from '../time/time';
import { getTimezone, getTimezoneByCity, ownZone, shiftClock, zoneOfAddress } from './clocks';
import { VANCOUVER } from '@testing/zones';

// Kenora and El Paso differ from their regions, so the city entry has to win. Mississauga comes
// without a region and has no zone of its name, which leaves Toronto.
it.each([
  ['Toronto', 'Québec', 'America/Toronto'],
  ['Calgary', 'Alberta', 'America/Edmonton'],
  ['Kenora', 'Ontario', 'America/Winnipeg'],
  ['Dallas', 'Texas', 'America/Chicago'],
  ['El_Paso', 'Texas', 'America/Denver'],
  ['Moncton', 'New_Brunswick', 'America/Moncton'],
  ['Gander', 'Newfoundland_and_Labrador', 'America/St_Johns'],
  ['Houston', undefined, 'America/Chicago'],
  ['Mississauga', undefined, 'America/Toronto'],
  [undefined, 'British_Columbia', 'America/Vancouver'],
  [undefined, undefined, 'America/Toronto'],
])('clocks in %s, %s are those of %s', (city, province, zone) => {
  expect(zoneOfAddress({ city, province })).toBe(zone);
  // Rows that lack a part also go through the shorthand for the other part; the last row runs
  // both.
  if (!province) expect(getTimezoneByCity(city)).toBe(zone);
  if (!city) expect(getTimezone(province)).toBe(zone);
});

it("tells a business's own times by its town, whichever site is the default one", () => {
  const [ontario, columbia] = ['Ontario', 'British_Columbia'].map((province) => ({ street: '', province }));
  const entityId = { _id: 'e', name: '', address: columbia };
  expect([ownZone({ address: ontario }), ownZone({ address: ontario, entityId })]).toEqual([
    'America/Toronto',
    VANCOUVER,
  ]);
});

it('tells start, end and day of a shift by one clock, also where its zone has no such name', () => {
  // Hour 30 of December 31 is 6 am on January 1, so the shift crosses midnight and the year.
  const [shiftStartTime, shiftEndTime] = [22, 30].map((hour) =>
    timeAt({ year: 2026, month: 12, day: 31, hour }, VANCOUVER),
  );
  const companyAddress = { street: '', province: 'British_Columbia' };
  // The second place names a zone that doesn't exist and must fall back to the company's address.
  for (const place of [{ timeZone: VANCOUVER }, { timeZone: 'America/Kelowna', companyAddress }, { companyAddress }]) {
    const { start, end } = shiftClock({ shiftStartTime, shiftEndTime, ...place });
    expect([start('MMM D, h a'), end('MMM D, h a')]).toEqual(['Dec 31, 10 pm', 'Jan 1, 6 am']);
  }
});
