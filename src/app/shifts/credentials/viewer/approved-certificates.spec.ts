/*
 * Checks the order of the credentials that a business sees, and the address and kind worked out
 * for each file. The file rules are tested through `approvedCertificates`, not on their own.
 */
import { expect, it } from 'vitest';
import type { Certificate } from '@app/records/users/certificate';
import { approvedCertificates } from './approved-certificates';

const certificate = (type: string, url: string | undefined) => ({ type, url }) as Certificate;

// CPR, N95 and CPI rank 2, 7 and 14. The other two have no place and share rank 15, so the stable
// sort keeps them as they came.
it('puts credentials in the order in which businesses look for them', () => {
  const types = ['PSW Certificate/Documentation', 'CPI', 'N95', 'Medical Lab Certificate', 'CPR'];
  expect(approvedCertificates(types.map((type) => certificate(type, '/a.png'))).map(({ type }) => type)).toEqual([
    'CPR',
    'N95',
    'CPI',
    'PSW Certificate/Documentation',
    'Medical Lab Certificate',
  ]);
});

it.each([
  ['http://files.example/a.pdf', 'https://files.example/a.pdf', 'isCertificatePDF'],
  ['//files.example/a.docx', 'https://files.example/a.docx', 'isCertificateDOC'],
  ['https://files.example/a.png?from=http://b', 'https://files.example/a.png?from=http://b', 'isCertificateImage'],
  ['http://127.0.0.1:4300/a.PDF', 'http://127.0.0.1:4300/a.PDF', 'isCertificatePDF'],
  ['https://files.example/a.heic', 'https://files.example/a.jpg', 'isCertificateImage'],
  [undefined, '', undefined],
])('shows %s as %s, %s', (url, address, kind) => {
  const [{ type: _type, url: shown, ...kinds }] = approvedCertificates([certificate('CPR', url)]);
  expect(shown).toBe(address);
  // Collects the names of the flags that are set, so a second flag on the same file fails the test
  // too.
  expect(Object.entries(kinds).flatMap(([name, isSet]) => (isSet ? name : []))).toEqual(kind ? [kind] : []);
});
