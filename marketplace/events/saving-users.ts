/*
 * Writes profile changes into a stored user, letting through what the sender may decide. saveUser
 * takes the fields that need their own rules out of what was sent, drops the names in NOT_THEIRS
 * from the rest, and hands availability to saveAvailability. For a business acting on a worker's
 * record, hiredWorker checks the right to do so and takeAwayDays makes the one narrow change.
 * Users are changed in place, and saveUser reports the change to the store at the end.
 */
import type { AvailabilityDay, UserRecord, WeeklySchedule } from '../../src/app/records/users/user-record.ts';
import { fullAddress, homeAddress } from '../rules/addresses.ts';
import type { Market } from '../store/market.ts';
import { refuse } from '../basics/refusal.ts';
import type { StoredUser } from '../store/user-records.ts';

/** What the marketplace alone says about a user: approval, results of checks, money terms, counters. */
const NOT_THEIRS = new Set([
  '_id',
  '__v',
  'type',
  'email',
  'hidden',
  'blocked',
  'blocked_list',
  'entityId',
  'ip',
  'username',
  'resetPasswordToken',
  'intercomHash',
  'account',
  'profile_approved',
  'isUnderReview',
  'wallet',
  'customer',
  'commission',
  'is48HourPayBadge',
  'weeklyEmployerInvoice',
  'minimumShiftHours',
  'enableDirectHire',
  'enableManualHoursOnApp',
  'force24HourPayAvailableBadge',
  'disable14DayCheckOnClient',
  'enableToStartShiftWithoutLocationCheck',
  'contractVersion',
  'contract_signed',
  'contractSignedDates',
  'approveContractorTaxationFromAdmin',
  'hasRostlyPayEnabled',
  'rcmpVerification',
  'byPassRCMPVerification',
  'byPassVSCFlow',
  'certnApplicantId',
  'policeVerified',
  'idVerificationStatus',
  'isStafferVerified',
  'isVSSAndImmunizationAttestedByAdmin',
  'isAttestationCompleted',
  'uniformPictureBOH',
  'uniformPictureFOH',
  'uniformPictureGeneral',
  'aggregated_rating',
  'numOfRatedUsers',
  'numOfRecommendations',
  'shifts_completed',
  'noShows',
  'lateArrival',
  'shiftsCanceled',
  'total_earned',
  'hours_worked',
  'averageShiftResponseTime',
  'lastJobCompleted',
  'hoursPurchased',
  'staffersHired',
  'badges',
  'clientBadges',
  'hasPhysicalBadge',
]);

/**
 * Each field may be missing, which leaves the stored value as it is.
 */
export interface Availability {
  availability_schedule?: AvailabilityDay[];
  availability_status?: unknown;
  schedule?: Partial<WeeklySchedule>;
}

/** Hours of the weekly schedule arrive as texts such as "18.30". */
const asNumber = (hour: unknown): unknown =>
  typeof hour === 'string' && hour.trim() && Number.isFinite(Number(hour)) ? Number(hour) : hour;

/** A user is either available on dates or by the week. */
export function saveAvailability(user: StoredUser, sent: Availability): void {
  const { availability_schedule: dates, availability_status: status, schedule } = sent;
  // Read before the dates are handled, so the schedule's other fields survive either branch.
  const weekly = user.schedule ?? { availability: [] };
  if (Array.isArray(dates)) {
    user.availability_schedule = dates;
    // An empty list of dates leaves the weekly hours standing; one date is enough to clear them.
    if (dates.length) user.schedule = { ...weekly, availability: [] };
  }
  if (status !== undefined) user.availability_status = status;
  if (Array.isArray(schedule?.availability)) {
    // "18.30" becomes 18.3, while blank or non-numeric text is stored as sent.
    const availability = schedule.availability.map((day) => ({
      ...day,
      from: asNumber(day['from']),
      to: asNumber(day['to']),
    }));
    // Written last, so if dates and weekly hours arrive together, the weekly hours stay.
    user.schedule = { ...weekly, ...schedule, availability };
  }
}

/** The only other user whose record a business may touch. */
export function hiredWorker(market: Market, business: StoredUser, workerId: string): StoredUser {
  const worker = market.users.find(workerId);
  const isHired = market.entities.find(business.entityId)?.hired.includes(workerId);
  // An unknown worker and one who wasn't hired get the same refusal, so the answer doesn't reveal
  // which ids exist.
  return worker && isHired ? worker : refuse(403, { message: 'You are not allowed to do this' });
}

/** A hired worker's day goes: the business can take days away, never add any. */
export function takeAwayDays(worker: StoredUser, sent: Availability): void {
  // Without a list of dates nothing happens, and a sent status is ignored as well.
  if (!Array.isArray(sent.availability_schedule)) return;
  const kept = new Set(sent.availability_schedule.map(({ date }) => date));
  // Keeps the worker's own entries whose date was sent back. With the 1st, 2nd and 3rd stored and
  // the 2nd, 3rd and 9th sent, the 2nd and 3rd remain; the 9th isn't added, and other changes
  // inside a sent day are ignored.
  worker.availability_schedule = (worker.availability_schedule ?? []).filter(({ date }) => kept.has(date));
  if (sent.availability_status !== undefined) worker.availability_status = sent.availability_status;
}

const hasSignedWaiver = (market: Market, user: StoredUser): boolean =>
  Boolean(market.accounts.waivers.get(user._id)?.signed);

/** Merges the sent fields, each as a whole. */
export function saveUser(market: Market, user: StoredUser, sent: Partial<UserRecord>): void {
  const {
    address,
    otherAddresses,
    availability_schedule,
    availability_status,
    schedule,
    hasAccessToApplyOnShifts,
    isSignupProcessComplete,
    ...rest
  } = sent;
  // Names in NOT_THEIRS are dropped silently; the other fields are still saved.
  Object.assign(user, Object.fromEntries(Object.entries(rest).filter(([name]) => !NOT_THEIRS.has(name))));
  if (address) user.address = (user.type === 'staffer' ? homeAddress : fullAddress)(address, user.address);
  // The address that a business confirms while signing up is its company's too.
  const company = address && !user.isSignupProcessComplete && market.entities.find(user.entityId);
  // This has to come before isSignupProcessComplete is stored below: a save that sends the address
  // and ends the sign-up together must still reach the company.
  if (company) company.address = user.address;
  // The sent list replaces the old one entirely.
  if (Array.isArray(otherAddresses)) user.otherAddresses = otherAddresses.map((other) => fullAddress(other));
  saveAvailability(user, { availability_schedule, availability_status, schedule });
  if (hasAccessToApplyOnShifts !== undefined) {
    // Giving up access needs nothing, but gaining it needs a signed waiver. Without one the field
    // keeps its old value and the rest of the save goes through.
    const isAllowed = !hasAccessToApplyOnShifts || hasSignedWaiver(market, user);
    if (isAllowed) user.hasAccessToApplyOnShifts = hasAccessToApplyOnShifts;
  }
  // A worker's sign-up ends by submitting the profile.
  if (isSignupProcessComplete !== undefined && user.type === 'employer') {
    user.isSignupProcessComplete = isSignupProcessComplete;
  }
  // Stays last, so that the store hears of the user with every field in place.
  market.users.changed(user);
}
