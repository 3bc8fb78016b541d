import type { Certificate, CertificatesByType } from '../onboarding/credentials/certificate';

export function removeDeleted(uploads: readonly Certificate[]): Certificate[] {
  return uploads.filter(({ markCertificateAsRejected }) => !markCertificateAsRejected?.isDeleted);
}

/** The same credentials, each list with the number of its uploads that were refused. */
export function checkRejectedCertificates(credentials: CertificatesByType): CertificatesByType {
  return Object.fromEntries(
    Object.entries(credentials).map(([name, uploads]) => {
      const rejectedFound = removeDeleted(uploads).filter(
        (upload) => upload.markCertificateAsRejected?.isRejected,
      ).length;
      return [name, Object.assign([...uploads], { rejectedFound })];
    }),
  );
}
