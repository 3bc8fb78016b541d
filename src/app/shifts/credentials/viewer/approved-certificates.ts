import type { Certificate } from '@app/records/users/certificate';
import { type CertificateFile, certificateFile } from '../certificate-file';

/** What a business is shown of a credential. */
export type ApprovedCertificate = CertificateFile & Pick<Certificate, 'type'>;

const ORDER: readonly string[] = [
  'Food Handler Certified',
  'Smart Serve Certified',
  'CPR',
  'Immunization Record',
  'Current Flu Vaccination',
  'TB Testing',
  'Vulnerable Sector Check',
  'N95',
  'Nursing License/Certification',
  'Other',
  'Food Service/Safe Certification',
  'Healthcare Aid Certification/Diploma',
  'OPSWA Membership',
  'COVID-19 Vaccination',
  'CPI',
];

const rankOf = ({ type }: Pick<Certificate, 'type'>): number => {
  const rank = ORDER.indexOf(type);
  return rank < 0 ? ORDER.length : rank;
};

/** In the order in which businesses look for them; types without a place come last, as the server sent them. */
export function approvedCertificates(certificates: readonly Certificate[]): ApprovedCertificate[] {
  return certificates
    .toSorted((one, other) => rankOf(one) - rankOf(other))
    .map(({ type, url }) => ({ type: type ?? '', ...certificateFile(url) }));
}
