/*
 * Builds the starting record of a worker or a business and adds it to the market's stores. Both
 * builders lay three layers over each other: the fields that every user has, the defaults of their
 * kind, and the caller's data, which comes last and so wins. The password never travels with that
 * last layer; it goes under `hidden` alone. A business gets its user first and its company second,
 * because the company copies the user's id and address.
 */
import type { ApparelItem, ApparelItems } from '../../src/app/records/users/user-record.ts';
import { initialsPicture } from '../store/files.ts';
import { namedId } from '../basics/ids.ts';
import type { Market } from '../store/market.ts';
import { hashPassword } from '../basics/passwords.ts';
import type { HiddenUserData, StoredEntity, StoredUser } from '../store/user-records.ts';

interface NewUser {
  email: string;
  firstName: string;
  lastName: string;
  /**
   * Plain text is hashed on the way in; a promise is kept as it stands, so it must resolve to a
   * hash.
   */
  password: Promise<string> | string;
}

const hidden = (password: Promise<string> | string): HiddenUserData => ({
  password: typeof password === 'string' ? hashPassword(password) : password,
  pushTokens: [],
  cards: [],
  isCardExempt: false,
  isAgreementExempt: false,
  ratings: {},
  answers: 0,
});

/**
 * Each key becomes the item's id: `safety_shoes` gives a required item with the status 'not
 * uploaded'.
 */
const apparel = (items: Record<string, string>): ApparelItems =>
  Object.fromEntries(
    Object.entries(items).map(([id, name]): [string, ApparelItem] => [
      id,
      { name, required: true, status: 'not uploaded' },
    ]),
  );

/** Joined before any clock that a test may set, so that ids stay the same from day to day. */
const JOINED = Date.UTC(2025, 2, 1) / 1000;

/**
 * The id comes from the lower-cased email and a fixed time, so another spelling of the same
 * address gives the same id. The email itself is kept as written. `JOINED` is 1 March 2025 in
 * seconds, as `Date.UTC` counts months from 0.
 */
const common = (market: Market, { email, firstName, lastName, password }: NewUser) => ({
  _id: namedId(email.toLowerCase(), JOINED),
  email,
  firstName,
  lastName,
  profileUrl: { url: initialsPicture(market, firstName, lastName) },
  account: { deactivate: false },
  blocked: [],
  isSignupProcessComplete: false,
  contractSignedDates: [],
  hidden: hidden(password),
});

export function newWorker(market: Market, data: NewUser & Partial<StoredUser>): StoredUser {
  // Without this, the closing spread would put the password on the user record beside `hidden`.
  // That spread also lets a key given as undefined replace its default.
  const { password: _password, ...rest } = data;
  return market.users.add({
    ...common(market, data),
    type: 'staffer',
    isFullName: true,
    skills: [],
    subSkills: [],
    references: [],
    quizzes: [],
    availability_schedule: [],
    schedule: { availability: [] },
    badges: [],
    bulletinsAcknowledgment: [],
    isQuizSuccessful: false,
    profile_approved: false,
    byPassRCMPVerification: false,
    idVerificationStatus: 'NOT_REQUIRED',
    shifts_completed: 0,
    noShows: 0,
    lateArrival: 0,
    shiftsCanceled: 0,
    aggregated_rating: 0,
    numOfRatedUsers: 0,
    numOfRecommendations: 0,
    total_earned: 0,
    hours_worked: 0,
    uniformPictureBOH: apparel({
      kitchen_black_white: 'Kitchen Blacks/Whites (Required)',
      non_slip_shoes: 'Non-slip Shoes (Required)',
    }),
    uniformPictureFOH: apparel({
      black_shirt: 'Black Shirt (Required)',
      black_pants: 'Black Pants (Required)',
      black_shoes: 'Black Shoes (Required)',
    }),
    uniformPictureGeneral: apparel({ safety_shoes: 'Safety Shoes (Required)' }),
    ...rest,
  });
}

/** A business is known by its company, not by its owner: "CK" for The Copper Kettle. */
function logoOf(market: Market, name: string): string {
  // Only words that begin with a letter or digit count, so "Salt & Pepper" gives Salt and Pepper.
  // With one word the second stays empty, and with none `match` gives null and both do.
  const [first = '', second = ''] = name.replace(/^the\s+/i, '').match(/[\p{L}\p{N}]\S*/gu) ?? [];
  return initialsPicture(market, first, second);
}

/** A business user together with its company. */
export function newBusiness(
  market: Market,
  data: NewUser & Partial<StoredUser>,
  company: Partial<StoredEntity> & { name: string },
): { user: StoredUser; entity: StoredEntity } {
  const { password: _password, ...rest } = data;
  // Made before either record, since the user needs the company's id and the company needs the
  // user's. The prefix keeps it apart from the user's own id, which comes from the same email.
  const entityId = namedId(`company of ${data.email.toLowerCase()}`, JOINED);
  const user = market.users.add({
    ...common(market, data),
    type: 'employer',
    profileUrl: { url: logoOf(market, company.name) },
    entityId,
    resetPasswordToken: '',
    companyType: 'Hospitality',
    secondaryCompanyTypes: [],
    otherAddresses: [],
    customer: { status: '', hasCreditCard: false },
    wallet: 0,
    is48HourPayBadge: false,
    commission: 15,
    weeklyEmployerInvoice: false,
    hoursPurchased: 0,
    staffersHired: 0,
    minimumShiftHours: 4,
    enableDirectHire: true,
    enableManualHoursOnApp: true,
    enableAutoHire: false,
    force24HourPayAvailableBadge: false,
    disable14DayCheckOnClient: false,
    ...rest,
  });
  // The address is read from the stored user, so one given with the user's data serves the company
  // too, unless `company` brings its own.
  const entity = market.entities.add({
    _id: entityId,
    creator: user._id,
    hired: [],
    email: data.email,
    phoneNumber: data.phoneNumber,
    contactPerson: `${data.firstName} ${data.lastName}`,
    description: '',
    siteNotes: '',
    address: user.address,
    rates: {},
    unitNumber: [],
    excludedSkills: [],
    excludedSubSkills: [],
    requiredTrainingSubSkills: [],
    requiredTrainingSubSkill: [],
    disclaimer: '',
    bulletins: [],
    isCovidAffected: false,
    switchOffLocationTracking: false,
    requiresPhysicalBadge: false,
    clientSpecificBadge: { isEnabled: false, badgeName: '' },
    enableMutliplePatientSelection: false,
    homecareClient: { isTrue: false, patients: [], tasks: [] },
    ...company,
  });
  return { user, entity };
}

/**
 * Cards differ by their id alone.
 */
export const newCard = (id: string) => ({ id, last4: '4242', exp_month: 12, exp_year: 2031, brand: 'Visa' });
