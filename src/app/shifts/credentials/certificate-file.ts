/** How an upload can be shown. Exactly one flag is set, none without a file. */
export interface CertificateFile {
  url: string;
  isCertificateImage: boolean;
  isCertificatePDF: boolean;
  isCertificateDOC: boolean;
}

export function certificateFile(url: string | null | undefined): CertificateFile {
  const address = secured(url ?? '');
  const extension = address.slice(Math.max(address.lastIndexOf('.'), 0)).toLowerCase();
  const isCertificatePDF = extension === '.pdf';
  const isCertificateDOC = ['.docx', '.doc', '.txt'].includes(extension);
  return {
    // No browser shows these pictures, but the server keeps a copy that all do.
    url: extension === '.heic' ? address.replace(/\.heic$/iu, '.jpg') : address,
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
