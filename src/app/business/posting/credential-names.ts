/** Which credential a card's flag asks for; one of them goes by two names. */
const CREDENTIAL_NAMES = [
  ['foodHandlerCertification', 'Food Handler Certified'],
  ['smartServerCertification', 'Smart Serve Certified'],
  ['CFVCertificate', 'Current Flu Vaccination'],
  ['IRCertificate', 'Immunization Record'],
  ['CPRCertification', 'CPR'],
  ['VSCCertificate', 'VSC'],
  ['TBTCertificate', 'TB testing'],
  ['VSCCertificate', 'Vulnerable Sector Check'],
  ['N95Certificate', 'N95'],
  ['otherCertificate', 'Other'],
  ['FSCertificate', 'Food Service Certification'],
  ['foodSafe', 'Food Safe'],
  ['license', 'License/Certification'],
  ['OPSWACertification', 'OPSWA'],
  ['HACDCertification', 'Healthcare Aid Certification/Diploma'],
  ['COVID_19_VACCINATION', 'COVID-19 Vaccination'],
] as const;

/**
 * The keys come from the table itself, so a flag can't be asked for here without a name there. A
 * missing flag counts as false.
 */
export type CredentialFlags = Partial<Record<(typeof CREDENTIAL_NAMES)[number][0], boolean>>;

/**
 * Names come in the order of the table. A flag listed twice yields both names: VSCCertificate
 * alone gives 'VSC' and 'Vulnerable Sector Check'.
 */
export function getSerchByValues(flags: CredentialFlags): string[] {
  return CREDENTIAL_NAMES.filter(([flag]) => flags[flag]).map(([, name]) => name);
}
