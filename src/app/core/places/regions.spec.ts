import { describe, expect, it } from 'vitest';
import { findCountryFromState, formatTitleByRegion, getTimezone, getTimezoneByCity } from './regions';

describe('regions', () => {
  it.each([
    ['Québec', 'America/Toronto'],
    ['Nova_Scotia', 'America/Halifax'],
    ['Saskatchewan', 'America/Regina'],
    ['', 'America/Toronto'],
    [undefined, 'America/Toronto'],
  ])('takes the zone of %s to be %s', (region, zone) => {
    expect(getTimezone(region)).toBe(zone);
  });

  it.each([
    ['Houston', undefined, 'America/Chicago'],
    ['Mississauga', 'Ontario', 'America/Toronto'],
    ['Vancouver', undefined, 'America/Vancouver'],
    ['Ottawa', 'Ontario', 'America/Toronto'],
    ['Calgary', 'Alberta', 'America/Edmonton'],
    ['Dallas', 'Texas', 'America/Chicago'],
    [undefined, 'British_Columbia', 'America/Vancouver'],
  ])('finds a zone that exists for %s in %s', (city, region, zone) => {
    expect(getTimezoneByCity(city, region)).toBe(zone);
  });

  it('tells countries and certificates by region', () => {
    expect(['Saskatchewan', '', 'Washington'].map(findCountryFromState)).toEqual(['Canada', 'Canada', 'United States']);
    expect(['Québec', 'Texas', 'Manitoba'].map(formatTitleByRegion)).toEqual([
      'Service in Action',
      'TABC',
      'Smart Serve',
    ]);
  });
});
