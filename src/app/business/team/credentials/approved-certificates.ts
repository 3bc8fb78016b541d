import type { Certificate } from '@app/records/users/certificate';

/** What a business is shown of a credential. Exactly one flag is set, none without a file. */
export interface ApprovedCertificate extends Pick<Certificate, 'type' | 'url'> {
  isCertificateImage: boolean;
  isCertificatePDF: boolean;
  isCertificateDOC: boolean;
}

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
  return certificates.toSorted((one, other) => rankOf(one) - rankOf(other)).map(shown);
}

function shown({ type, url }: Certificate): ApprovedCertificate {
  const address = secured(url ?? '');
  const extension = address.slice(Math.max(address.lastIndexOf('.'), 0));
  const isCertificatePDF = extension === '.pdf';
  const isCertificateDOC = ['.docx', '.doc', '.txt'].includes(extension);
  return {
    type: type ?? '',
    // No browser shows these pictures, but the server keeps a copy that all do.
    url: extension === '.heic' ? address.replace('.heic', '.jpg') : address,
    isCertificatePDF,
    isCertificateDOC,
    isCertificateImage: Boolean(address) && !isCertificatePDF && !isCertificateDOC,
  };
}

/** Some addresses come without a scheme. This device's own servers have no secure one. */
function secured(address: string): string {
  const isLocal = /^(?:http:)?\/\/(?:localhost|127\.0\.0\.1|\[::1\])(?:[:/]|$)/u.test(address);
  return address.replace(/^(?:http:)?(?=\/\/)/u, isLocal ? 'http:' : 'https:');
}
