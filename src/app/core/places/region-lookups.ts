/*
 * Finds the state and country of a city, the country of a province, and whether an address counts
 * as American. The nested table is turned around once, on load, into a map from city to region
 * that the lookups read. Names must match exactly, with underscores and capitals; an unknown city
 * gives blanks, whereas an unknown province gives Canada.
 */
import type { Address } from '@app/records/users/user-record';
import { findCountryFromState } from './regions';

/**
 * Taken from the function's return type, so a country added there needs its own entry in CITIES
 * before this compiles.
 */
type Country = ReturnType<typeof findCountryFromState>;

/**
 * Both fields are blank for an unknown city; a city listed without its state has a country and a
 * blank state.
 */
export interface CityRegion {
  country: Country | '';
  state: string;
}

/** State → its cities, named as in `Address.city`. A few cities are listed without their state. */
const CITIES: Record<Country, Record<string, string>> = {
  Canada: {
    Alberta: 'Calgary Edmonton',
    'Nova Scotia':
      'Halifax Lunenburg Yarmouth Wolfville Annapolis_Royal New_Glasgow Truro Antigonish Amherst Baddeck Kentville ' +
      'Shelburne Mahone_Bay Tatamagouche Bridgewater Chester Middleton Pictou Parrsboro Digby Dartmouth Greenwood ' +
      'Berwick Port_Hawkesbury Liverpool Argyle Cornwallis_Square',
    Ontario: 'Hamilton Kitchener Mississauga',
    Québec: 'Montreal',
    '': 'Ottawa Quebec Toronto Vancouver Winnipeg',
  },
  'United States': {
    'New Jersey': 'Newark Jersey_City New_Jersey',
    'New York': 'Rochester New_York',
    'New Mexico': 'Albuquerque',
    Georgia: 'Atlanta',
    Texas: 'Austin Dallas El_Paso Fort_Worth Houston San_Antonio',
    Maryland: 'Baltimore',
    Massachusetts: 'Boston',
    'North Carolina': 'Charlotte Raleigh',
    Illinois: 'Chicago',
    Ohio: 'Cleveland Columbus',
    Colorado: 'Colorado_Springs Denver',
    Michigan: 'Detroit',
    California: 'Fresno Long_Beach Los_Angeles Oakland Sacramento San_Diego San_Francisco San_Jose',
    Indiana: 'Indianapolis',
    Florida: 'Jacksonville Miami',
    Missouri: 'Kansas_City',
    Nevada: 'Las_Vegas',
    Kentucky: 'Louisville',
    Tennessee: 'Memphis Nashville',
    Arizona: 'Mesa Phoenix Tucson',
    Wisconsin: 'Milwaukee',
    Minnesota: 'Minneapolis',
    Louisiana: 'New_Orleans',
    Oklahoma: 'Oklahoma_City Tulsa',
    Nebraska: 'Omaha',
    Pennsylvania: 'Philadelphia',
    Oregon: 'Portland',
    Washington: 'Seattle',
    Virginia: 'Virginia_Beach',
    'District of Columbia': 'Washington',
    '': 'Wichita',
  },
};

/**
 * The split at spaces is why city names carry underscores: "Newark Jersey_City New_Jersey" gives
 * three entries, each with the state New Jersey. The key is the city alone, so of two cities with
 * one name the later would win.
 */
const cityRegions = new Map(
  Object.entries(CITIES).flatMap(([country, states]) =>
    Object.entries(states).flatMap(([state, cities]) =>
      cities.split(' ').map((city) => [city, { country, state } as CityRegion] as const),
    ),
  ),
);

/**
 * The state comes with spaces, as in "New Jersey", unlike the underscored names that
 * lookupProvinceCountry takes.
 */
export function lookupCityRegion(city: string | undefined): CityRegion {
  return cityRegions.get(city ?? '') ?? { country: '', state: '' };
}

/** "Canada" for every name but those of the fifty states. */
export function lookupProvinceCountry(province: string | undefined): Country {
  return findCountryFromState(province);
}

/** Who is shown the American form of an agreement. */
export function isAmericanAddress({ city, province }: Partial<Address> = {}): boolean {
  // Either sign is enough: Houston without a province counts by its city, an unlisted city in
  // Texas by its province. An empty address gives a blank country and Canada, so false.
  return [lookupCityRegion(city).country, lookupProvinceCountry(province)].includes('United States');
}
