/*
 * Says which dates go with each credential and lists mask models. `DATES` is the table to edit;
 * `CREDENTIAL_RULES` is built from it once, when the module loads, so a new credential needs no
 * second entry.
 */
import type { CertificateSpecification } from '../../src/app/records/users/certificate.ts';

/**
 * These three names are also keys in the table below, so a changed spelling reaches the table by
 * itself.
 */
export const COVID_CREDENTIAL = 'COVID-19 Vaccination';
export const VSC = 'Vulnerable Sector Check';
export const VSC_RECEIPT = 'Receipt of Vulnerable Sector Check';

type Dates = CertificateSpecification['datesRequired'];

/**
 * Makes a new object on each call, with the given text as its single validity period.
 */
const issuedWithin = (validity: string): Dates => ({
  issueDate: { key: 'issueDate', displayName: 'issue date', validationPeriod: [{ validity }] },
});
/**
 * One object shared by the entries that use it: changing it in place would change all of them.
 */
const expires: Dates = {
  expiryDate: { key: 'expiryDate', displayName: 'expiry date', validationPeriod: [{ validity: '' }] },
};

/** The dates each credential is uploaded with. */
const DATES: Record<string, Dates> = {
  [COVID_CREDENTIAL]: {},
  'CMRTO Registration': expires,
  'CMRITO Registration': expires,
  CPR: expires,
  'Current Flu Vaccination': issuedWithin('12 months'),
  'Government Issued Photo ID & Eligibility': expires,
  'Immunization Record': {},
  'Nursing License/Certification': expires,
  'Medical Lab Certificate': {},
  N95: issuedWithin('2 years'),
  'Nursing Specialization': {},
  Other: {},
  'TB Testing': issuedWithin('12 months'),
  [VSC]: issuedWithin('6 months'),
  [VSC_RECEIPT]: issuedWithin('8 weeks'),
  'Professional Liability Protection': expires,
  'Food Service/Safe Certification': { ...issuedWithin('5 years'), ...expires },
  CPI: issuedWithin('12 months'),
  'PSW Certificate/Documentation': {},
  'OPSWA Membership': expires,
  'Food Handler Certified': expires,
  'Smart Serve Certified': {},
};

/**
 * The sector check alone also gets a signing duration for its declaration. A name absent from
 * `DATES` is absent here too.
 */
export const CREDENTIAL_RULES: Record<string, CertificateSpecification> = Object.fromEntries(
  Object.entries(DATES).map(([name, datesRequired]) => [
    name,
    name === VSC
      ? { datesRequired, declarationSigningDuration: [{ showDeclPopupTill: '6 months' }] }
      : { datesRequired },
  ]),
);

/** Models by brand. */
export const MASKS: Record<string, string[]> = {
  '3M': ['1860', '1860S', '1870+', '8210'],
  Honeywell: ['DC365', 'H910 Plus'],
  'Kimberly-Clark': ['46727', '46827'],
  Moldex: ['1511', '1512', '2200'],
};
