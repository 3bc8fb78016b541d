/*
 * Creates accounts for workers and businesses. createUser checks the mailed code, the address and
 * the password, builds the part both kinds share, and branches to createBusiness or createWorker.
 * Only after the account exists is the code used up and the referral marked, so a refused attempt
 * costs the user neither.
 */
import type { UserRecord } from '../../src/app/records/users/user-record.ts';
import { fullAddress } from '../rules/addresses.ts';
import { isGoodCode, useUpCode } from './email-codes.ts';
import type { Market } from '../store/market.ts';
import { newBusiness, newWorker } from '../rules/new-users.ts';
import { hashPassword } from '../basics/passwords.ts';
import { need, refuse } from '../basics/refusal.ts';
import type { StoredUser } from '../store/user-records.ts';

export const WEAK_PASSWORD = 'Password must be 8 characters long, having alphabets, numbers and special characters';
export const EMAIL_TAKEN = 'An account with this e-mail address already exists';

/** How a unique index of the database answers. */
const DUPLICATE_KEY = 11000;

/**
 * Goes inside square brackets of the pattern below: the hyphen is escaped so that it doesn't form
 * a range, and ^ isn't first, where it would negate the set.
 */
const SPECIAL = '!#$%&()*+\\-=?@^_{}|~';
/**
 * The lookaheads ask for a letter, a digit and a special character; the rest allows no other
 * characters, so a space or an accented letter fails at any length.
 */
const PASSWORD = new RegExp(`^(?=.*[A-Za-z])(?=.*\\d)(?=.*[${SPECIAL}])[A-Za-z\\d${SPECIAL}]{8,}$`);

/**
 * Also narrows the type, which lets createUser pass the password on as a string.
 */
export const isStrongPassword = (password: unknown): password is string =>
  typeof password === 'string' && PASSWORD.test(password);

/** What both sign-up forms send; the business form fills the lower half too. */
export interface NewAccount extends Pick<
  UserRecord,
  | 'firstName'
  | 'lastName'
  | 'type'
  | 'phoneNumber'
  | 'policyVersion'
  | 'contractVersion'
  | 'contractSignedLanguage'
  | 'expertise'
  | 'signupCode'
  | 'refferalCode'
  | 'sourceOfRostly'
  | 'companyType'
  | 'currentNavStep'
> {
  email: string;
  password: string;
  code: string;
  address: object;
  formattedAddress: string;
  companyName: string;
  companyDescription: string;
  siteNotes: string;
}

export function isCompanyNameTaken(market: Market, name: string): boolean {
  // Spaces at the ends and letter case don't count: ' Blue Door ' clashes with 'blue door'.
  const wanted = name.trim().toLowerCase();
  return market.entities.all().some((entity) => entity.name.trim().toLowerCase() === wanted);
}

/** The invitation that brought the new user here. */
function registerReferral(market: Market, user: StoredUser): void {
  const referral = market.accounts.referrals.all().find(({ code }) => code === user.refferalCode);
  // An unknown or already used invitation is passed over without an error; the first user to
  // register with it stays recorded.
  if (!referral || referral.registered) return;
  referral.status = 'Registered';
  referral.registered = user._id;
}

export function createUser(market: Market, sent: Partial<NewAccount>): StoredUser {
  const email = need(sent.email, 'email').trim();
  // Checked before the lookup below, so only somebody with a valid code learns whether the address
  // has an account.
  if (!isGoodCode(market, email, sent.code)) refuse(422, 'Invalid verification code');
  if (market.userByEmail(email)) refuse(422, { email: EMAIL_TAKEN });
  if (!isStrongPassword(sent.password)) refuse(422, { hashedPassword: WEAK_PASSWORD });

  const account = {
    _id: market.newId(),
    email,
    password: hashPassword(sent.password),
    firstName: need(sent.firstName, 'firstName'),
    lastName: need(sent.lastName, 'lastName'),
    phoneNumber: sent.phoneNumber,
    address: fullAddress({ ...sent.address, formattedAddress: sent.formattedAddress }),
    policyVersion: sent.policyVersion,
    contractVersion: sent.contractVersion,
    contractSignedLanguage: sent.contractSignedLanguage,
    refferalCode: sent.refferalCode,
  };
  // Any type other than 'employer', even a missing one, makes a worker.
  const user = sent.type === 'employer' ? createBusiness(market, account, sent) : createWorker(market, account, sent);
  // createBusiness can still refuse, for instance over a taken name; the code then stays good for
  // another try until it expires.
  useUpCode(market, email);
  registerReferral(market, user);
  return user;
}

/**
 * Follows the parameter of newWorker, so a change there shows up here as a type error.
 */
type Account = Parameters<typeof newWorker>[1];

function createWorker(market: Market, account: Account, sent: Partial<NewAccount>): StoredUser {
  const { expertise, signupCode, sourceOfRostly } = sent;
  return newWorker(market, { ...account, expertise, signupCode, sourceOfRostly, profileUrl: undefined });
}

function createBusiness(market: Market, account: Account, sent: Partial<NewAccount>): StoredUser {
  const name = need(sent.companyName, 'companyName').trim();
  // Refuses with the code of a duplicate key rather than a message.
  if (isCompanyNameTaken(market, name)) refuse(422, { code: DUPLICATE_KEY });
  // Made up front because the user's record and the company's both need it.
  const entityId = market.newId();
  const { companyType, currentNavStep, siteNotes = '', companyDescription: description = '' } = sent;
  return newBusiness(
    market,
    // Its logo is the last step. The marketplace listens on this machine only, so that is where everybody signs from.
    { ...account, entityId, companyType, currentNavStep, profileUrl: undefined, ip: '127.0.0.1' },
    { _id: entityId, name, siteNotes, description },
  ).user;
}
