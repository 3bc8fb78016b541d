import type { QuizAttempt } from './quiz.ts';
import type { WorkerSkill } from './skill-records.ts';

/** A worker or a business. */
export const UserType = { STAFFER: 'staffer', EMPLOYER: 'employer' } as const;
export type UserType = (typeof UserType)[keyof typeof UserType];

interface GeoPoint {
  type: 'Point';
  /** Longitude first. */
  coordinates: [number, number];
}

export interface Address {
  /** The whole formatted address. */
  street: string;
  city?: string;
  /** Region name, each blank written as "_": "British_Columbia". */
  province?: string;
  code?: string;
  country?: string;
  latitude?: number;
  longitude?: number;
  location?: GeoPoint;
  default?: boolean;
  type?: string;
  suiteNumber?: string;
}

export interface Picture {
  url: string;
}

export interface Patient {
  _id: string;
  /** The patient number the business typed; shifts, tasks and notes refer to it. */
  id: string;
  address: Address;
}

export interface CompanyTask {
  _id: string;
  title: string;
  description: string;
}

export interface HomecareClient {
  isTrue: boolean;
  patients?: Patient[];
  tasks?: CompanyTask[];
  /** `noteLength` is the least length in characters; 0 or missing means 50. */
  careNotes?: { isRequired: boolean; noteLength?: number };
  screening?: { isRequired: boolean; link?: string };
}

export interface Bulletin {
  _id: string;
  name: string;
  /** "video-url" for a video, anything else is a document. */
  type: string;
  url?: string;
  secure_url?: string;
  requires_bulletin_acknowledgment?: boolean;
  is_template?: boolean;
  skills?: string[];
  subSkills?: string[];
  /** Set by the worker's screens only. */
  is_acknowledged?: boolean;
}

interface BulletinAcknowledgment {
  bulletin_id: string;
  /** Unix seconds. */
  acknowledgment_date: number;
}

export interface Customer {
  /** Falsy: card payments are enabled. */
  status?: string | boolean | null;
  hasCreditCard?: boolean;
}

/** The business user behind a company, as it travels inside `BusinessEntity`. */
export interface EntityCreator {
  _id: string;
  email?: string;
  profileUrl?: Picture;
  address?: Partial<Address>;
  companyType?: string;
  customer?: Customer;
  force24HourPayAvailableBadge?: boolean;
  disable14DayCheckOnClient?: boolean;
}

export interface EntityRate {
  rate?: number;
  minPrice?: number;
  maxPrice?: number;
  allowChange?: boolean;
}

export interface BusinessEntity {
  _id: string;
  name: string;
  email?: string;
  phoneNumber?: string;
  contactPerson?: string;
  description?: string;
  siteNotes?: string;
  address?: Address;
  creator?: EntityCreator;
  /** By skill name. */
  rates?: Record<string, EntityRate>;
  unitNumber?: string[];
  excludedSkills?: string[];
  excludedSubSkills?: string[];
  requiredTrainingSubSkills?: string[];
  requiredTrainingSubSkill?: string[];
  disclaimer?: string;
  bulletins?: Bulletin[];
  isCovidAffected?: boolean;
  switchOffLocationTracking?: boolean;
  requiresPhysicalBadge?: boolean;
  clientSpecificBadge?: { isEnabled: boolean; badgeName?: string };
  enableMutliplePatientSelection?: boolean;
  homecareClient?: HomecareClient;
}

/** Device facts, written from a phone only. */
export interface AppInfo {
  appVersion: string;
  appBuild: string;
  appName: string;
  appPackage: string;
  isIOS: boolean;
  isAndroid: boolean;
  isIPad: boolean;
  ionicDeployInfo: string;
  deviceName: string;
  deviceVersion: string;
  deviceManufacturer: string;
  deviceUUID: string;
}

export interface ContractSignature {
  /** ISO time with the zone's offset. */
  contract_signed: string;
  contractVersion: number;
}

export interface WorkerReference {
  name?: string;
  email?: string;
  phoneNumber?: string;
  isWorkHistory?: boolean;
  startDate?: string | number;
  endDate?: string | number;
  [field: string]: unknown;
}

export type ApparelStatus = 'not uploaded' | 'pending' | 'pass' | 'fail';

export interface ApparelItem {
  name?: string;
  required: boolean;
  status: ApparelStatus;
  url?: Picture;
}

/** By item id, such as `non_slip_shoes`. */
export type ApparelItems = Record<string, ApparelItem>;

type IdVerificationStatus = 'NOT_REQUIRED' | 'PENDING' | 'SENT' | 'PASSED' | 'FAILED';

export interface AvailabilityDay {
  /** "MMMM Do YYYY". */
  date: string;
  [field: string]: unknown;
}

export interface WeeklySchedule {
  availability: Record<string, unknown>[];
  status?: unknown;
}

export interface BlockedParty {
  _id: string;
  entityId?: { name: string };
  firstName?: string;
  lastName?: string;
  profileUrl?: Picture;
}

interface UserIdentity {
  _id: string;
  __v?: number;
  type: UserType;
  firstName: string;
  lastName: string;
  email?: string;
  /** "+1" and ten digits. */
  phoneNumber?: string;
  address?: Address;
  profileUrl?: Picture;
  intercomHash?: string;
  /** Browser push subscription; "" when unsubscribed. */
  desktopTokenId?: string;
  blocked_list?: BlockedParty[];
  account?: { deactivate: boolean };
  currentNavStep?: string;
  isSignupProcessComplete?: boolean;
  policyVersion?: number;
  contractVersion?: number;
  contractSignedLanguage?: string;
  contract_signed?: string;
  /** Where the account was made from; only the server writes it. */
  ip?: string;
  contractSignedDates?: ContractSignature[];
  refferalCode?: string;
}

interface WorkerFields {
  /** Shows the whole last name to businesses. */
  isFullName?: boolean;
  username?: string;
  previousNavStep?: string;
  /** Some older records hold 1 for true. */
  profile_approved?: boolean | number;
  isUnderReview?: boolean;
  hrPolicy?: boolean;
  expertise?: string;
  signupCode?: string;
  sourceOfRostly?: { option?: string; referredBy?: string };

  skills?: WorkerSkill[];
  subSkills?: string[];
  references?: WorkerReference[];
  resumeUrl?: string | { name: string; url?: string };
  linkedInUrl?: string;
  bio?: string;
  about?: string;
  quizzes?: QuizAttempt[];
  isQuizSuccessful?: boolean;
  uniformPictureBOH?: ApparelItems;
  uniformPictureFOH?: ApparelItems;
  uniformPictureGeneral?: ApparelItems;
  badges?: string[];
  clientBadges?: string[];
  hasPhysicalBadge?: boolean;
  isStafferVerified?: boolean;

  shifts_completed?: number;
  noShows?: number;
  lateArrival?: number;
  shiftsCanceled?: number;
  aggregated_rating?: number;
  numOfRatedUsers?: number;
  numOfRecommendations?: number;
  total_earned?: number;
  /** Hours. */
  hours_worked?: number;

  /** `submitted_on`: an ISO time. */
  vss?: { accepted?: boolean; submitted_on?: string | number };
  rcmpVerification?: { verified?: boolean; invitationSent?: boolean; status?: string };
  byPassRCMPVerification?: boolean;
  /** Exempt from the Vulnerable Sector Check and its receipt. */
  byPassVSCFlow?: boolean;
  certnApplicantId?: string;
  policeVerified?: boolean;
  idVerificationStatus?: IdVerificationStatus;
  isVSSAndImmunizationAttested?: boolean;
  isVSSAndImmunizationAttestedByAdmin?: boolean;
  isAttestationCompleted?: boolean;
  hasAccessToApplyOnShifts?: boolean;
  /** `workedOn`: Unix seconds. */
  lastJobCompleted?: { byPass?: boolean; companyId?: string; workedOn?: number };
  bulletinsAcknowledgment?: BulletinAcknowledgment[];
  /** Unix seconds. */
  platformServiceFeeAcknowledgementDate?: number;
  isPlatformServiceFeeAcknowledged?: boolean;
  enableToStartShiftWithoutLocationCheck?: boolean;

  availability_schedule?: AvailabilityDay[];
  availability_status?: unknown;
  schedule?: WeeklySchedule;
  /** Dollars per hour. */
  iWillNotWorkForShiftsBelow?: number;
  /** Kilometres. */
  iWillWorkWithInThisRadius?: number;
  iWillWorkInThisPostalCode?: string;
  /** Hours. */
  acceptShiftXhoursBefore?: number;
  /** Milliseconds. */
  averageShiftResponseTime?: number;
  willingToWorkDoubles?: boolean;
  isSyncToCalendar?: boolean;
  enableNotifications?: boolean;
  enableSMS?: boolean;
  enablePublicProfile?: boolean;
  appRating?: { isRated?: boolean; rating?: number; feedback?: string; ratingDate?: number };

  paymentMethod?: string;
  berkeleyFinancialAccount?: { id?: string; email?: string };
  rostlyPayImmediate?: boolean;
  consentForRostlyPayImmediate?: boolean;
  hasRostlyPayEnabled?: boolean;
  enableContractorTaxFromApp?: boolean;
  /** 1 once the tax number is approved. */
  approveContractorTaxationFromAdmin?: number | boolean;
  HSTNumber?: string;
}

interface BusinessFields {
  entityId?: BusinessEntity;
  resetPasswordToken?: string;
  companyType?: string;
  secondaryCompanyTypes?: string[];
  otherAddresses?: Address[];
  customer?: Customer;
  wallet?: number;
  is48HourPayBadge?: boolean;
  /** Percent. */
  commission?: number;
  weeklyEmployerInvoice?: boolean;
  /** Seconds. */
  hoursPurchased?: number;
  staffersHired?: number;
  /** Hours. */
  minimumShiftHours?: number;
  enableDirectHire?: boolean;
  enableManualHoursOnApp?: boolean;
  enableAutoHire?: boolean;
  minimumRateAutoHire?: number;
  minimumStafferCountAutoHire?: number;
  minimumEarningAutoHire?: number;
  force24HourPayAvailableBadge?: boolean;
  disable14DayCheckOnClient?: boolean;
}

/** One shape for both kinds of user; nested in other records it arrives with fewer fields. */
export interface UserRecord extends UserIdentity, WorkerFields, BusinessFields, Partial<AppInfo> {}

/** Sign-in by link sends the link's token as `email`. */
export interface LoginCredentials {
  email: string;
  password: string;
}
