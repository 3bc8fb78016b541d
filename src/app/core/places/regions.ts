import type { Address } from '@app/records/users/user-record';

/** Regions are named as in `Address.province`: "British_Columbia". */
export type Region = string | null | undefined;

const SERVED_REGIONS: readonly string[] = [
  'Ontario',
  'British_Columbia',
  'New_York',
  'Texas',
  'Alberta',
  'Saskatchewan',
  'Manitoba',
  'Nova_Scotia',
];

const US_STATES: readonly string[] = (
  'Alabama Alaska Arizona Arkansas California Colorado Connecticut Delaware Florida Georgia Hawaii Idaho Illinois ' +
  'Indiana Iowa Kansas Kentucky Louisiana Maine Maryland Massachusetts Michigan Minnesota Mississippi Missouri ' +
  'Montana Nebraska Nevada New_Hampshire New_Jersey New_Mexico New_York North_Carolina North_Dakota Ohio Oklahoma ' +
  'Oregon Pennsylvania Rhode_Island South_Carolina South_Dakota Tennessee Texas Utah Vermont Virginia Washington ' +
  'West_Virginia Wisconsin Wyoming'
).split(' ');

/** Name of the certificate for serving alcohol. */
const SERVING_CERTIFICATES = new Map<string, string>(
  Object.entries({
    Ontario: 'Smart Serve',
    British_Columbia: 'Serving It Right',
    Quebec: 'Service in Action',
    Texas: 'TABC',
    New_York: 'ATAP',
  }),
);

/** Without accents: some records say "Québec", others "Quebec". */
export function plainRegion(region: Region): string {
  return (region ?? '').normalize('NFD').replace(/\p{M}/gu, '');
}

/** True for those whom the marketplace serves, false for users of any other region. */
export function otherCityUser(address: Pick<Address, 'province'> | null | undefined): boolean {
  return SERVED_REGIONS.includes(address?.province ?? '');
}

export function findCountryFromState(region: Region): 'United States' | 'Canada' {
  return US_STATES.includes(region ?? '') ? 'United States' : 'Canada';
}

/** The picture of the flag. */
export function updateCountryFlag(region: Region): string {
  return findCountryFromState(region) === 'United States' ? 'assets/images/usa-flag.png' : 'assets/images/ca-flag.png';
}

export function formatTitleByRegion(region: Region): string {
  return SERVING_CERTIFICATES.get(plainRegion(region)) ?? 'Smart Serve';
}
