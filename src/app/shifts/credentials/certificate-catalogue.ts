import { formatTitleByRegion } from '@app/core/places/regions';

/** A credential is known everywhere by its name, letter for letter. */
export interface CatalogueEntry {
  name: string;
  /** Shown in place of the name. */
  displayName?: string;
  isRequired: boolean;
}

const entry = (name: string, displayName?: string): CatalogueEntry => ({
  name,
  ...(displayName && { displayName }),
  isRequired: false,
});

export const VULNERABLE_SECTOR_CHECK = 'Vulnerable Sector Check';
const SERVING_CERTIFICATE = 'Smart Serve Certified';
/** Proof that a check was applied for. */
export const VULNERABLE_SECTOR_CHECK_RECEIPT = 'Receipt of Vulnerable Sector Check';

export const covidCertificates: readonly CatalogueEntry[] = [entry('COVID-19 Vaccination')];

export const healthcareCertificates: readonly CatalogueEntry[] = [
  entry('CMRTO Registration'),
  entry('CMRITO Registration'),
  entry('CPR'),
  entry('Current Flu Vaccination'),
  entry('Government Issued Photo ID & Eligibility'),
  entry('Immunization Record'),
  entry('Nursing License/Certification', 'Nursing License / Certification'),
  entry('Medical Lab Certificate'),
  entry('N95'),
  entry('Nursing Specialization'),
  entry('Other', 'Additional Credential'),
  entry('TB Testing'),
  entry(VULNERABLE_SECTOR_CHECK),
  entry('Professional Liability Protection'),
];

export const dietaryaideCertificates: readonly CatalogueEntry[] = [
  entry('Food Service/Safe Certification', 'Food Service / Safe Certification'),
];

export const pswCertificates: readonly CatalogueEntry[] = [
  entry('CPI'),
  entry('PSW Certificate/Documentation', 'PSW Certificate / Documentation'),
  entry('OPSWA Membership', 'OPSWA'),
];

export const otherCertificates: readonly CatalogueEntry[] = [
  entry('Food Handler Certified'),
  entry(SERVING_CERTIFICATE),
];

/** What workers read: each region has a certificate of its own for serving alcohol. */
export function credentialTitle(name: string, region: string | undefined, displayName = name): string {
  return name === SERVING_CERTIFICATE ? formatTitleByRegion(region) : displayName;
}
