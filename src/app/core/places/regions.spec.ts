/*
 * Checks the country and the certificate name found for a region, fallbacks included.
 */
import { describe, expect, it } from 'vitest';
import { findCountryFromState, formatTitleByRegion } from './regions';

describe('regions', () => {
  it('tells countries and certificates by region', () => {
    expect(['Saskatchewan', '', 'Washington'].map(findCountryFromState)).toEqual(['Canada', 'Canada', 'United States']);
    // Québec finds the entry written without the accent; Manitoba has no entry and gets the
    // default.
    expect(['Québec', 'Texas', 'Manitoba'].map(formatTitleByRegion)).toEqual([
      'Service in Action',
      'TABC',
      'Smart Serve',
    ]);
  });
});
