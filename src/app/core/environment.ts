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
  supportMailbox: string;
  operationsMailbox: string;
  onboardingMailbox: string;
  /** Named in legal notices. */
  noticeContactMailbox: string;
  /** Party to the agreements that people sign in the app. */
  operatingCompanyName: string;
  /** Businesses whose name contains one of these, in capitals, see workers' phone numbers and e-mail addresses. */
  contactVisibleBusinessNames: readonly string[];
  /** Where workers of Toronto apply for a record check, and the code by which they are known there. */
  policeRecordCheckPageUrl: string;
  vscOrganisationCode: string;
  /** The maker's community pages. */
  socialPages: { facebook: string; instagram: string };
  /** Which documents may be shown in a frame (no hosts: those of any host), and the viewer for office files. */
  embeddedDocuments: { officeViewer: string; schemes: readonly string[]; hosts: readonly string[] };
}

declare const ngDevMode: boolean | undefined;
/** Address of the local marketplace, given by the build (`define` in angular.json). */
declare const MARKETPLACE: string;

/** Put your own server's addresses here. Changed at run time only by `ConfigService` (demo mode). */
export const environment: Environment = {
  production: typeof ngDevMode !== 'undefined' && !ngDevMode,
  name: 'Rostly',
  STRIPE_API_KEY: '',
  INTERCOM_KEY: '',
  API_BASE_URL: `${MARKETPLACE}/main`,
  API_BASE_URL_COMPANIES: `${MARKETPLACE}/business`,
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
  demoServer: `${MARKETPLACE}/demo`,
  demoStripeKey: '',
  webAppHost: '',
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
  supportMailbox: 'support@rostly.example',
  operationsMailbox: 'operations@rostly.example',
  onboardingMailbox: 'onboarding@rostly.example',
  noticeContactMailbox: 'support@rostly.example',
  operatingCompanyName: 'Rostly Inc.',
  contactVisibleBusinessNames: ['THE COPPER KETTLE'],
  policeRecordCheckPageUrl: 'https://police.example/record-checks',
  vscOrganisationCode: '000000ROSTLYX000',
  socialPages: { facebook: 'https://rostly.example/facebook', instagram: 'https://rostly.example/instagram' },
  embeddedDocuments: { officeViewer: 'https://view.officeapps.live.com/op/embed.aspx', schemes: ['https:'], hosts: [] },
};
