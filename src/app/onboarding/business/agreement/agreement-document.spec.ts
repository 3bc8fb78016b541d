/*
 * Checks the agreement's content by its number of entries for each kind of business, and by the
 * wording of the places that are filled in. The expected lengths tell the three variants apart
 * without repeating their text.
 */
import { expect, it } from 'vitest';
import { formatIso, UTC } from '@app/core/time/time';
import type { Address } from '@app/records/users/user-record';
import { buildClientAgreementContent } from './agreement-document';
import { agreementVariantOf } from './agreement-rules';

/**
 * The number of content entries in each variant, breaks included; a paragraph added to the texts
 * changes them.
 */
const [HOSPITALITY, CANADIAN, AMERICAN] = [356, 193, 141];
const business = (companyType: string, city?: string, province?: string) => ({
  _id: '603f2a80aaaaaaaaaaaaaaaa',
  companyType,
  address: city === undefined ? undefined : ({ city, province } as Address),
});

// The two numbers differ where city and province point to different countries: Hamilton, Ohio
// gives the Canadian document by itself and the American one when the page's variant is passed.
// `constructor` as a city is also a name that plain objects inherit, and it must not upset the
// lookup.
it.each([
  [business('Hospitality'), HOSPITALITY, HOSPITALITY],
  [business('Hospitality', 'Houston', 'Texas'), HOSPITALITY, HOSPITALITY],
  [business('hospitality', 'Toronto', 'Ontario'), CANADIAN, CANADIAN],
  [business('Healthcare'), CANADIAN, CANADIAN],
  [business('Healthcare', 'constructor', 'Manitoba'), CANADIAN, CANADIAN],
  [business('Healthcare', 'Waco', 'Texas'), AMERICAN, AMERICAN],
  [business('Healthcare', 'Hamilton', 'Ohio'), CANADIAN, AMERICAN],
  [business('Healthcare', 'Washington', 'District_of_Columbia'), CANADIAN, AMERICAN],
])('gives %j a whole document, and the one on its screen when told', (user, alone, asShown) => {
  expect(buildClientAgreementContent(user, 'Elm House')).toHaveLength(alone);
  expect(buildClientAgreementContent(user, 'Elm House', agreementVariantOf(user))).toHaveLength(asShown);
});

it('names the company, its state, the day on the device and where it was signed from', () => {
  // Half past eleven at night on the device. West of Greenwich it is already the 23rd in UTC, so a
  // date formatted in UTC would miss the expected 22nd there.
  const contract_signed = formatIso(new Date(2027, 2, 22, 23, 30).getTime() / 1000, UTC);
  const user = { ...business('Healthcare', 'Albany', 'New_York'), contract_signed, ip: '192.0.2.7' };
  // `$&` has a special meaning in the replacement text of `String.replace`; the name must come
  // through unchanged.
  const content = buildClientAgreementContent(user, 'Elm $& Oak');
  expect(content[2]).toMatch(/22nd day of March , 2027 .* Elm \$& Oak .* laws of New York\.$/);
  expect(content.at(-1)).toBe('Contract was signed on 2027/3/22 from 192.0.2.7 IP address');
  // Without a signing date the day comes from the id, and it is the 2nd or the 3rd depending on
  // the zone. The line is third from the end because two breaks close the Canadian variant.
  expect(buildClientAgreementContent(business('Hotel'), '').at(-3)).toMatch(/2021\/3\/[23] from undetected IP/);
});
