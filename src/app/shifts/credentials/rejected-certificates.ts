import type { Certificate, CertificatesByType } from '@app/records/users/certificate';

export function removeDeleted(uploads: readonly Certificate[]): Certificate[] {
  return uploads.filter(({ markCertificateAsRejected }) => !markCertificateAsRejected?.isDeleted);
}

/** How many of the uploads were refused and still stand. */
export function countRejected(uploads: readonly Certificate[]): number {
  return removeDeleted(uploads).filter(({ markCertificateAsRejected }) => markCertificateAsRejected?.isRejected).length;
}

/** The same credentials, each list with the number of its uploads that were refused. */
export function checkRejectedCertificates(credentials: CertificatesByType): CertificatesByType {
  return Object.fromEntries(
    Object.entries(credentials).map(([name, uploads]) => [
      name,
      Object.assign([...uploads], { rejectedFound: countRejected(uploads) }),
    ]),
  );
}
