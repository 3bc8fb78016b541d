/** The build's settings. An empty key switches its outside service off. */
export interface Environment {
  production: boolean;
  name: string;
  /** Publishable key of the card vendor's hosted checkout; empty: the local stand-in form. */
  STRIPE_API_KEY: string;
  /** Application key of the support chat. */
  INTERCOM_KEY: string;
  API_BASE_URL: string;
  API_BASE_URL_COMPANIES: string;
  /** Channel of the live-update service. */
  APPFLOW_CHANNEL: string;
  SENTRY_RELEASE: string;
  firebase: {
    apiKey: string;
    authDomain: string;
    databaseURL: string;
    projectId: string;
    storageBucket: string;
    messagingSenderId: string;
    appId: string;
    measurementId: string;
  };
}

/** What the maker's services and stores know the app by. */
export interface Settings {
  /** One address, used as main and business address while demo mode is on. */
  demoServer: string;
  demoStripeKey: string;
  /** Host of the maker's web app: there the console stays silent. */
  webAppHost: string;
  /** Where links in invitations open the web app: "https://app.example/www/"; empty: where it runs now. */
  webAppUrl: string;
  /** Where the maker's hosting serves the same web app. */
  cloudHost: string;
  /** What the server expects as password beside the token of a login link. */
  loginLinkPassword: string;
  /** Address that takes reports of faults as JSON; empty: they stay in the console. */
  errorReports: string;
  liveUpdateAppId: string;
  playStoreId: string;
  appStoreId: string;
  /** Key of the map and places provider; empty: the local stand-in. */
  mapsKey: string;
  /** The service that pushes to browsers: what it knows the app by, its script, and the app's label in its domain. */
  webPushAppId: string;
  webPushScript: string;
  webPushSubdomain: string;
  supportPhone: string;
  supportMailbox: string;
  operationsMailbox: string;
  /** Takes text messages from workers; ten digits with dashes. */
  opsPhoneNumber: string;
  onboardingMailbox: string;
  privacyMailbox: string;
  /** Where care workers report a change in their criminal record, and the law's list of offences. */
  disclosureMailbox: string;
  criminalRecordsScheduleUrl: string;
  /** Support's texting numbers by region; "Other" serves all the rest. */
  phoneNumbers: ReadonlyMap<string, string>;
  /** Named in legal notices. */
  noticeContactMailbox: string;
  /** Party to the agreements that people sign in the app. */
  operatingCompanyName: string;
  /** The maker's web site, and its privacy policy there. */
  publicSiteUrl: string;
  privacyPolicyUrl: string;
  /** The page of workplace policies that a worker accepts with the contract. */
  hrPolicyUrl: string;
  /** The operating company's, without its name. */
  postalAddress: string;
  /** Ids of the businesses that see workers' phone numbers and e-mail addresses. */
  contactVisibleBusinessIds: readonly string[];
  /** Where workers of Toronto apply for a record check, and the code by which they are known there. */
  policeRecordCheckPageUrl: string;
  vscOrganisationCode: string;
  /** Businesses with an e-mail address at one of these sign their agreement outside the app. */
  clientEmailDomains: readonly string[];
  /** The maker's community pages. */
  socialPages: { twitter: string; facebook: string; instagram: string };
  /** Which documents may be shown in a frame (no hosts: those of any host), and the viewer for office files. */
  embeddedDocuments: { officeViewer: string; schemes: readonly string[]; hosts: readonly string[] };
}

declare const ngDevMode: boolean | undefined;
/** The two bases of the server's addresses, given by the build: `define` in angular.json. */
declare const MAIN_SERVER: string;
declare const BUSINESS_SERVER: string;
const server = String(MAIN_SERVER).replace(/\/main$/u, '');

/** Changed at run time only by `ConfigService` (demo mode). */
export const environment: Environment = {
  production: typeof ngDevMode !== 'undefined' && !ngDevMode,
  name: 'Production',
  STRIPE_API_KEY: '',
  INTERCOM_KEY: '',
  API_BASE_URL: MAIN_SERVER,
  API_BASE_URL_COMPANIES: BUSINESS_SERVER,
  APPFLOW_CHANNEL: 'Production',
  SENTRY_RELEASE: 'testing',
  firebase: {
    apiKey: '',
    authDomain: '',
    databaseURL: '',
    projectId: '',
    storageBucket: '',
    messagingSenderId: '',
    appId: '',
    measurementId: '',
  },
};

export const settings: Settings = {
  demoServer: `${server}/demo`,
  demoStripeKey: '',
  webAppHost: '',
  webAppUrl: '',
  cloudHost: '',
  loginLinkPassword: 'link-login',
  errorReports: '',
  liveUpdateAppId: '',
  playStoreId: '',
  appStoreId: '',
  mapsKey: '',
  webPushAppId: '',
  webPushScript: 'https://push.example/sdk.js',
  webPushSubdomain: 'rostly',
  supportPhone: '+1 416 555 0100',
  supportMailbox: 'support@rostly.example',
  opsPhoneNumber: '416-555-0199',
  operationsMailbox: 'operations@rostly.example',
  onboardingMailbox: 'onboarding@rostly.example',
  privacyMailbox: 'privacy@rostly.example',
  disclosureMailbox: 'support@rostly.example',
  criminalRecordsScheduleUrl: 'https://laws.example/criminal-records-act/schedule-1',
  phoneNumbers: new Map([
    ['Ontario', '+14165550100'],
    ['British_Columbia', '+16045550100'],
    ['New_York', '+12125550100'],
    ['Quebec', '+15145550100'],
    ['Texas', '+17135550100'],
    ['Alberta', '+14035550100'],
    ['Nova_Scotia', '+14165550100'],
    ['Other', '+14165550100'],
  ]),
  noticeContactMailbox: 'support@rostly.example',
  operatingCompanyName: 'Rostly Inc.',
  publicSiteUrl: 'https://rostly.example',
  privacyPolicyUrl: 'https://rostly.example/privacy-policy',
  hrPolicyUrl: `${MAIN_SERVER}/pages/hrPolicy.html`,
  postalAddress: '1 Example Street, Toronto, ON M5V 0A1',
  contactVisibleBusinessIds: ['67c24e005b1033103d820e1e'],
  policeRecordCheckPageUrl: 'https://police.example/record-checks',
  vscOrganisationCode: '000000ROSTLYX000',
  clientEmailDomains: ['maplecare.example', 'northstarhotels.example', 'lakesideliving.example', 'bigtable.example'],
  socialPages: {
    twitter: 'https://rostly.example/twitter',
    facebook: 'https://rostly.example/facebook',
    instagram: 'https://rostly.example/instagram',
  },
  embeddedDocuments: { officeViewer: 'https://view.officeapps.live.com/op/embed.aspx', schemes: ['https:'], hosts: [] },
};
