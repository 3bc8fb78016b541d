/*
 * Creates the fixed people and businesses that the rest of the seed works with, and returns them
 * together as one Cast. seedAccounts runs the builders for workers, businesses and colleagues in
 * turn, then gives the first worker and the colleagues a rating history. Where a builder starts
 * from a shared profile it spreads that first, so fields written after it win. Addresses come from
 * the city table plus small offsets in degrees, which keeps people of one city near each other
 * without being in the same spot. The other seed files reuse the same helpers for the accounts
 * they add.
 */
import type { Address } from '../../src/app/records/users/user-record.ts';
import type { WorkerSkill } from '../../src/app/records/users/skill-records.ts';
import type { Market } from '../store/market.ts';
import { newBusiness, newCard, newWorker } from '../rules/new-users.ts';
import { hashPassword } from '../basics/passwords.ts';
import { CITIES } from '../data/places.ts';
import { usualRate } from '../rules/skills.ts';
import type { StoredEntity, StoredUser } from '../store/user-records.ts';

/**
 * Shared by all the accounts that the seed makes, here and in the crowd and earnings seeds. It
 * goes through hashPassword before it is put on a user.
 */
export const PASSWORD = 'Rostly-2027';

/**
 * Keys follow the spelling of the province in the city table, underscore included. A province
 * without an entry keeps its full name with underscores turned into spaces, so "Nova_Scotia" would
 * be written "Nova Scotia".
 */
const SHORT_NAMES: Record<string, string> = { Ontario: 'ON', British_Columbia: 'BC', Texas: 'TX' };

/** The street is written as a map writes it. */
export function addressIn(city: string, street: string, north = 0, east = 0): Address {
  // An unknown city doesn't throw: it takes the first entry of the table, so a misspelt name gives
  // a well-formed address in another city.
  const place = CITIES.find((entry) => entry.city === city) ?? CITIES[0];
  // The list of codes is taken out so that spreading the rest into the address leaves it behind.
  const { codes: _codes, ...rest } = place;
  const region = SHORT_NAMES[place.province] ?? place.province.replaceAll('_', ' ');
  // Four decimals hide the noise of adding fractions: 43.65123 plus 0.004 becomes 43.6552. The
  // same rounded values go into the plain fields and the point below, so the two agree.
  const latitude = Math.round((place.latitude + north) * 10_000) / 10_000;
  const longitude = Math.round((place.longitude + east) * 10_000) / 10_000;
  // The point lists longitude before latitude, as GeoJSON requires; the other way round it would
  // lie somewhere else on the globe. Each address is marked as the default, so a second address
  // for the same user has to override that.
  return {
    ...rest,
    street: `${street}, ${place.city}, ${region} ${place.code}, ${place.country === 'us' ? 'USA' : 'Canada'}`,
    latitude,
    longitude,
    location: { type: 'Point', coordinates: [longitude, latitude] },
    default: true,
  };
}

/**
 * Callers choose only the names. The rate follows from usualRate, so two people with the same
 * skill ask for the same rate.
 */
export const skillsOf = (...names: string[]): WorkerSkill[] =>
  names.map((name) => ({ name, has: true, rate: usualRate(name), experience: 3 }));

/**
 * In seconds, the unit of market.now(); multiply by 1,000 before handing such a time to Date.
 */
const DAY = 86_400;

/** A worker who passes every check before applying. */
export const approvedWorker = (market: Market): Partial<StoredUser> => ({
  profile_approved: true,
  isSignupProcessComplete: true,
  isUnderReview: false,
  hasAccessToApplyOnShifts: true,
  isPlatformServiceFeeAcknowledged: true,
  platformServiceFeeAcknowledgementDate: market.now() - 90 * DAY,
  isQuizSuccessful: true,
  isStafferVerified: true,
  hrPolicy: true,
  policyVersion: 1,
  contractVersion: 3,
  contractSignedLanguage: 'en',
  contract_signed: '2025-03-02T10:00:00-05:00',
  contractSignedDates: [{ contract_signed: '2025-03-02T10:00:00-05:00', contractVersion: 3 }],
  enableNotifications: true,
  paymentMethod: 'e-transfer',
});

/**
 * Pass a non-empty card id or nothing. Without one the card list is empty, there is no default
 * card and hasCreditCard is false. The flag tests for undefined while the list tests for a truthy
 * value, so an empty string would make them disagree.
 */
const businessThatMayPost = (cardId?: string): Partial<StoredUser> => ({
  isSignupProcessComplete: true,
  policyVersion: 1,
  contractVersion: 2,
  contractSignedLanguage: 'en',
  contract_signed: '2025-03-02T10:00:00-05:00',
  contractSignedDates: [{ contract_signed: '2025-03-02T10:00:00-05:00', contractVersion: 2 }],
  customer: { status: '', hasCreditCard: cardId !== undefined },
  currentNavStep: 'navigation.onBoardingComplete',
  hidden: {
    password: hashPassword(PASSWORD),
    pushTokens: [],
    cards: cardId ? [newCard(cardId)] : [],
    defaultCard: cardId,
    isCardExempt: false,
    isAgreementExempt: true,
    ratings: {},
    answers: 0,
  },
});

/**
 * The two records must come from the same newBusiness call: paying takes the invoices' owner from
 * the entity and the card from the user's hidden part.
 */
export interface Company {
  user: StoredUser;
  entity: StoredEntity;
}

/** Who the rest of the seed is about. */
export interface Cast {
  /**
   * The approved worker around whom the wallet, voucher-era invoices and most notifications are
   * built.
   */
  worker: StoredUser;
  nurse: StoredUser;
  /**
   * Still at the personal-information step of signing up, with no skills given.
   */
  newcomer: StoredUser;
  /**
   * Has finished signing up but is under review, so it lacks the approval flags of the other
   * workers.
   */
  pending: StoredUser;
  business: Company;
  homecare: Company;
  /**
   * May post and has a card on file, but one that fails, so work done here stays unpaid.
   */
  declined: Company;
  /**
   * Set up like a business that may post, except that no card is on file.
   */
  nocard: Company;
  /**
   * Stopped at the display picture step, before the state that lets a business post.
   */
  signup: Company;
  /** Approved colleagues in Toronto, Ottawa, Vancouver and Houston. */
  others: StoredUser[];
  /** Businesses in Vancouver and Houston. */
  hotel: Company;
  caterer: Company;
}

/**
 * The password is hashed once and shared by the four. Only worker and nurse spread the approved
 * profile; newcomer and pending spell out their own state, so a flag added to approvedWorker
 * doesn't reach them.
 */
function seedWorkers(market: Market) {
  const password = hashPassword(PASSWORD);
  const approved = approvedWorker(market);
  // The home type is added on top of the built address. The response time is in milliseconds, 20 *
  // 60_000 being twenty minutes, unlike the times in seconds that the market's clock uses.
  const worker = newWorker(market, {
    ...approved,
    email: 'worker@rostly.example',
    firstName: 'Sam',
    lastName: 'Rivers',
    password,
    phoneNumber: '+14165550101',
    address: { ...addressIn('Toronto', '12 Sample Street', 0.004, 0.006), type: 'home' },
    acceptShiftXhoursBefore: 1,
    iWillWorkWithInThisRadius: 50,
    iWillWorkInThisPostalCode: 'M5V 2T6',
    averageShiftResponseTime: 20 * 60_000,
    expertise: 'Hospitality',
    skills: skillsOf('bartender', 'line cook', 'event server', 'dishwasher'),
    subSkills: ['Wine Service'],
    bio: 'Ten years behind bars, all of them serving drinks.',
    username: 'sam-rivers',
    berkeleyFinancialAccount: { id: '', email: 'worker@rostly.example' },
    numOfRecommendations: 3,
  });
  // The explicit undefined for paymentMethod matters: it replaces the e-transfer that the approved
  // profile brings, which leaving the key out would not do.
  const nurse = newWorker(market, {
    ...approved,
    email: 'nurse@rostly.example',
    firstName: 'Nora',
    lastName: 'Field',
    password,
    phoneNumber: '+16135550102',
    address: addressIn('Ottawa', '34 Example Avenue', 0.01, -0.008),
    expertise: 'Healthcare',
    skills: skillsOf('registered nurse', 'personal support worker'),
    subSkills: ['Dementia Care', 'Wound Care', 'Geriatric'],
    badges: ['covid-19-vaccine'],
    rcmpVerification: { verified: true, invitationSent: true },
    policeVerified: true,
    isVSSAndImmunizationAttested: true,
    isAttestationCompleted: true,
    hasPhysicalBadge: true,
    paymentMethod: undefined,
  });
  // Signed an older contract version than the approved workers, 2 against 3, and has no signing
  // date or history.
  const newcomer = newWorker(market, {
    email: 'newcomer@rostly.example',
    firstName: 'Nico',
    lastName: 'Starter',
    password,
    address: addressIn('Toronto', '5 Beginning Lane', 0.02, 0.01),
    expertise: 'Hospitality',
    policyVersion: 1,
    contractVersion: 2,
    contractSignedLanguage: 'en',
    currentNavStep: 'personal-information',
    profileUrl: undefined,
  });
  // Borrows only the signing date and history from the approved profile. Spreading all of it would
  // bring in profile_approved and the right to apply, which contradict being under review.
  const pending = newWorker(market, {
    email: 'pending@rostly.example',
    firstName: 'Pia',
    lastName: 'Waiting',
    password,
    phoneNumber: '+14165550104',
    address: { ...addressIn('Toronto', '8 Queue Road', -0.01, 0.02), type: 'home' },
    expertise: 'Hospitality',
    skills: skillsOf('host', 'cashier', 'bartender'),
    isSignupProcessComplete: true,
    bio: 'Three seasons at the front desk and behind the bar of a lakeside inn.',
    contract_signed: approved.contract_signed,
    contractSignedDates: approved.contractSignedDates,
    isUnderReview: true,
    isQuizSuccessful: true,
    policyVersion: 1,
    contractVersion: 3,
    contractSignedLanguage: 'en',
  });
  return { worker, nurse, newcomer, pending };
}

/**
 * Spread into one colleague's row below, to give that one a text about them and a twelve-minute
 * response time.
 */
const WELL_KNOWN = { about: 'Calm on a busy line, quick with a knife.', averageShiftResponseTime: 12 * 60_000 };

/**
 * Order matters: the money, billing and notification seeds pick colleagues by position, such as
 * Ada at 0, Dev at 3 and Ivy at 8. Add new rows at the end. The optional last element overrides
 * the approved profile, which is how Cleo loses the right to apply.
 */
const OTHERS: [first: string, last: string, city: string, skills: string[], more?: Partial<StoredUser>][] = [
  ['Ada', 'Brook', 'Toronto', ['bartender', 'event server'], { isFullName: false }],
  ['Ben', 'Stone', 'Toronto', ['line cook', 'prep cook'], { badges: ['covid-19-vaccine'], ...WELL_KNOWN }],
  ['Cleo', 'Marsh', 'Toronto', ['bartender', 'host'], { hasAccessToApplyOnShifts: false }],
  [
    'Dev',
    'Hill',
    'Toronto',
    ['dishwasher', 'event porter'],
    { lateArrival: 2, rcmpVerification: { status: 'pending' } },
  ],
  ['Eva', 'Lake', 'Ottawa', ['personal support worker'], { rcmpVerification: { verified: true } }],
  ['Finn', 'Wood', 'Ottawa', ['registered practical nurse', 'registered nurse'], { byPassRCMPVerification: true }],
  ['Gus', 'Shore', 'Vancouver', ['room attendant', 'event server']],
  ['Hana', 'Field', 'Vancouver', ['line cook', 'bartender']],
  ['Ivy', 'Plain', 'Houston', ['catering server', 'catering bartender']],
  ['Jon', 'Creek', 'Houston', ['line cook', 'dishwasher'], { noShows: 1 }],
];

/**
 * The index makes each colleague distinct. Index 5 gets house number 15, a phone number ending in
 * 5, and offsets of 0.01 north and -0.02 east. The offset pairs repeat only after twelve rows, but
 * the phone number has room for a single digit, so an eleventh row would make it one digit too
 * long.
 */
const seedOthers = (market: Market): StoredUser[] =>
  OTHERS.map(([firstName, lastName, city, skills, more], index) =>
    newWorker(market, {
      ...approvedWorker(market),
      email: `${firstName}.${lastName}@rostly.example`.toLowerCase(),
      firstName,
      lastName,
      password: hashPassword(PASSWORD),
      phoneNumber: `+1416555020${index}`,
      address: addressIn(city, `${10 + index} Colleague Street`, 0.01 * (index % 4), -0.01 * (index % 3)),
      skills: skillsOf(...skills),
      ...more,
    }),
  );

/**
 * Each call gives the user's fields first and the entity's second. Businesses that may post start
 * from the shared profile; signup leaves it out.
 */
function seedBusinesses(market: Market) {
  const password = hashPassword(PASSWORD);
  // The second address sets default to false because addressIn marks what it builds as the
  // default, and only the main address should be.
  const business = newBusiness(
    market,
    {
      ...businessThatMayPost('src_good'),
      email: 'business@rostly.example',
      firstName: 'Bella',
      lastName: 'Copper',
      password,
      phoneNumber: '+14165550110',
      address: addressIn('Toronto', '100 Kettle Street'),
      otherAddresses: [{ ...addressIn('Toronto', '200 Terrace Road', 0.01, 0.01), default: false }],
    },
    {
      name: 'The Copper Kettle',
      siteNotes: 'Staff entrance at the back, ring twice.',
      description: 'Restaurant and event hall',
      unitNumber: ['Main hall', 'Terrace'],
      rates: { bartender: { rate: 20, minPrice: 18, maxPrice: 35, allowChange: true } },
    },
  );
  // Patients and tasks have fixed ids, so they stay the same from one seeding to the next. The
  // patients' offsets of up to 0.03 degrees spread them around the office, which sits at the
  // city's own coordinates.
  const homecare = newBusiness(
    market,
    {
      ...businessThatMayPost('src_good_care'),
      email: 'homecare@rostly.example',
      firstName: 'Hugo',
      lastName: 'Maple',
      password,
      phoneNumber: '+16135550111',
      address: addressIn('Ottawa', '7 Care Court'),
      companyType: 'Healthcare',
      secondaryCompanyTypes: [],
    },
    {
      name: 'Maple Door Home Care',
      siteNotes: 'Please wear indoor shoes.',
      enableMutliplePatientSelection: true,
      homecareClient: {
        isTrue: true,
        careNotes: { isRequired: true, noteLength: 50 },
        screening: { isRequired: true, link: 'https://screening.rostly.example/book' },
        patients: [
          { _id: '65f0a1000000000000000101', id: 'P-101', address: addressIn('Ottawa', '21 Willow Way', 0.02, 0.01) },
          { _id: '65f0a1000000000000000102', id: 'P-102', address: addressIn('Ottawa', '48 Birch Bend', -0.02, 0.02) },
          { _id: '65f0a1000000000000000103', id: 'P-103', address: addressIn('Ottawa', '3 Elm End', 0.01, -0.03) },
        ],
        tasks: [
          { _id: '65f0a1000000000000000201', title: 'Morning wash', description: 'Help with washing and dressing' },
          { _id: '65f0a1000000000000000202', title: 'Breakfast', description: 'Prepare a light breakfast' },
          { _id: '65f0a1000000000000000203', title: 'Medication', description: 'Remind of the morning medication' },
        ],
      },
    },
  );
  // Differs from a business in good order by its card id, so shifts can be posted and worked here
  // before the payment fails.
  const declined = newBusiness(
    market,
    {
      ...businessThatMayPost('src_declined'),
      email: 'declined@rostly.example',
      firstName: 'Dora',
      lastName: 'Short',
      password,
      address: addressIn('Toronto', '1 Change Alley', -0.01, -0.01),
    },
    { name: 'Short Change Diner' },
  );
  // Calling the profile without an id is what leaves this business with no card.
  const nocard = newBusiness(
    market,
    {
      ...businessThatMayPost(),
      email: 'nocard@rostly.example',
      firstName: 'Neil',
      lastName: 'Harbour',
      password,
      address: addressIn('Toronto', '60 Pier Place', 0.005, 0.012),
    },
    { name: 'Harbour Bites' },
  );
  // Without the shared profile there is no card, no signing date and no completed sign-up; the
  // contract version is also behind that of the others.
  const signup = newBusiness(
    market,
    {
      email: 'signup@rostly.example',
      firstName: 'Sina',
      lastName: 'Fresh',
      password,
      phoneNumber: '+14165550114',
      address: addressIn('Toronto', '2 Opening Square', 0.015, 0),
      policyVersion: 1,
      contractVersion: 1,
      contractSignedLanguage: 'en',
      currentNavStep: 'navigation.displayPictureSignup',
      profileUrl: undefined,
    },
    { name: 'Fresh Start Bistro' },
  );
  const hotel = newBusiness(
    market,
    {
      ...businessThatMayPost('src_good_hotel'),
      email: 'hotel@rostly.example',
      firstName: 'Hal',
      lastName: 'Pacific',
      password,
      address: addressIn('Vancouver', '500 Seawall Street'),
    },
    { name: 'Seawall Hotel' },
  );
  // The cast's business in the United States, so its address ends in "USA" and uses the short form
  // of Texas.
  const caterer = newBusiness(
    market,
    {
      ...businessThatMayPost('src_good_caterer'),
      email: 'caterer@rostly.example',
      firstName: 'Cass',
      lastName: 'Bayou',
      password,
      address: addressIn('Houston', '900 Bayou Bend'),
    },
    { name: 'Bayou Catering' },
  );
  return { business, homecare, declined, nocard, signup, hotel, caterer };
}

/** Stars from businesses that are no longer here. */
function ratedBefore(worker: StoredUser, stars: number[]): void {
  // Numbered keys keep equal stars apart: two fives are stored as earlier-0 and earlier-1. Any
  // ratings the worker had are replaced, which keeps the map in step with the count and average
  // below.
  worker.hidden.ratings = Object.fromEntries(stars.map((rating, index) => [`earlier-${index}`, rating]));
  worker.numOfRatedUsers = stars.length;
  // Rounded to one decimal: 5, 5, 4 and 5 add up to 19, the mean is 4.75, and 4.8 is stored. The
  // list must not be empty, since dividing by zero would give NaN.
  worker.aggregated_rating = Math.round((stars.reduce((sum, rating) => sum + rating, 0) / stars.length) * 10) / 10;
}

export function seedAccounts(market: Market): Cast {
  const cast = { ...seedWorkers(market), ...seedBusinesses(market), others: seedOthers(market) };
  ratedBefore(cast.worker, [5, 5, 4, 5]);
  // Colleagues get two to five stars by position: the first gets 5 and 4, averaging 4.5; the
  // fourth gets all five, averaging 4.2; the fifth starts again with two.
  for (const [index, worker] of cast.others.entries()) ratedBefore(worker, [5, 4, 4, 5, 3].slice(0, 2 + (index % 4)));
  return cast;
}
