/*
 * Registers the calls for signing in, signing up and keeping one's own account, and hands the
 * registry on to the contract, profile and referral calls. Signing in and signing up both end in a
 * token made from the user's id. A forgotten password goes through market.accounts.resetTokens:
 * one call stores a token and mails it in a link, the other exchanges it for a new password. The
 * password hash is kept as a promise under user.hidden, so code that compares it has to await it
 * first.
 */
import type { LoginCredentials, UserRecord } from '../../../src/app/records/users/user-record.ts';
import type { Calls } from '../calls.ts';
import { contractCalls } from './contract-calls.ts';
import { mailCode } from '../../events/email-codes.ts';
import type { Market } from '../../store/market.ts';
import { hashPassword, makeToken, readToken } from '../../basics/passwords.ts';
import { profileCalls } from './profile-calls.ts';
import { referralCalls } from './referral-calls.ts';
import { need, refuse } from '../../basics/refusal.ts';
import { type Availability, hiredWorker, saveUser, takeAwayDays } from '../../events/saving-users.ts';
import {
  createUser,
  EMAIL_TAKEN,
  isCompanyNameTaken,
  isStrongPassword,
  type NewAccount,
  WEAK_PASSWORD,
} from '../../events/sign-up.ts';
import { ownRecord, workerForBusiness } from '../../faces/user-faces.ts';
import type { StoredUser } from '../../store/user-records.ts';

/** Goes as password beside the token of a login link; the app has the same setting. */
const LINK_PASSWORD = 'link-login';

/** Sign-in, codes, the account itself. */
export function accountCalls(calls: Calls): void {
  signInCalls(calls);
  signUpCalls(calls);
  ownAccountCalls(calls);
  contractCalls(calls);
  profileCalls(calls);
  referralCalls(calls);
}

/**
 * Finds the user for a pair of credentials, or gives undefined. With the link password, the email
 * field carries a token instead of an address, and the user comes from what readToken makes of it.
 */
async function whoSignsIn(market: Market, { email = '', password = '' }: Partial<LoginCredentials>) {
  if (password === LINK_PASSWORD) return market.users.find(await readToken(`Bearer ${email}`));
  const user = market.userByEmail(email);
  // Both sides are promises and need their await; without it two different promise objects would
  // be compared and no password would match.
  return user && (await user.hidden.password) === (await hashPassword(password)) ? user : undefined;
}

/**
 * Shared by the reset and the change of a password, so both keep to the same strength rule. A weak
 * password is refused before the old hash is replaced.
 */
function setPassword(user: StoredUser, password: unknown): void {
  if (!isStrongPassword(password)) refuse(422, WEAK_PASSWORD);
  user.hidden.password = hashPassword(password);
}

function signInCalls(calls: Calls): void {
  calls.visitor('main', 'POST /auth/local', async ({ market, sent }) => {
    const user = await whoSignsIn(market, sent.record<LoginCredentials>());
    // An unknown address and a wrong password get the same answer, as whoSignsIn gives undefined
    // for both.
    if (!user) refuse(422, { message: 'E-mail or password is wrong' });
    // Comes after the password check, so the block is told only to someone who has signed in
    // correctly.
    if (user.hidden.isBlocked) refuse(403, { message: 'This account is blocked' });
    return { token: await makeToken(user._id) };
  });

  calls.visitor('main', 'POST /api/appInfo/forgotPassword', ({ market, sent }) => {
    const user = market.userByEmail(sent.record<{ email: string }>().email ?? '');
    if (!user) refuse(404, 'USER_NOT_FOUND');
    const token = crypto.randomUUID();
    // The token leads back to the user's id. Asking again adds another token, and the earlier ones
    // hold until a reset succeeds.
    market.accounts.resetTokens.set(token, user._id);
    market.mail({
      to: user.email,
      subject: 'Set a new password',
      text: `Hello ${user.firstName}, open this link to set a new password.`,
      links: [`#/auth/reset-password/${token}`],
    });
  });

  calls.visitor('main', 'PUT /api/appInfo/resetPassword', ({ market, sent }) => {
    const { password, confirmPassword, token } = sent.record();
    const { resetTokens } = market.accounts;
    // Tokens from the forgotten-password call are tried first, then the one kept on the user
    // record. The test for a filled resetPasswordToken matters: without it, a request with no
    // token would match a user who has none.
    const user =
      market.users.find(resetTokens.get(String(token))) ??
      market.users.all().find(({ resetPasswordToken }) => resetPasswordToken && resetPasswordToken === token);
    if (!user) refuse(422, 'This link is no longer valid');
    if (password !== confirmPassword) refuse(422, 'Passwords must match');
    setPassword(user, password);
    // A successful reset ends every token of this user, so links from earlier mails stop working
    // as well. Deleting entries of a Map while looping over it is allowed.
    for (const [known, owner] of resetTokens) if (owner === user._id) resetTokens.delete(known);
    if (user.resetPasswordToken) user.resetPasswordToken = '';
  });

  calls.user('main', 'PUT /api/users/:me/password', async ({ me, sent }) => {
    const { oldPassword, newPassword } = sent.record<{ oldPassword: string; newPassword: string }>();
    // A missing old password is hashed as empty text, so it fails the comparison like a wrong one.
    if ((await me.hidden.password) !== (await hashPassword(oldPassword ?? ''))) {
      refuse(422, 'The old password is wrong');
    }
    setPassword(me, newPassword);
  });
}

function signUpCalls(calls: Calls): void {
  calls.visitor('main', 'POST /api/pendingEmailAddressVerification/signup', ({ market, sent }) =>
    mailCode(market, need(sent.record<{ email: string }>().email, 'email')),
  );

  calls.user('main', 'POST /api/pendingEmailAddressVerification', ({ market, sent }) =>
    mailCode(market, need(sent.record<{ email: string }>().email, 'email')),
  );

  // Workers and businesses sign in at the same place, so an address serves one account of either kind.
  calls.visitor('main', 'POST /api/users/ensureEmailNotExists', ({ market, sent }) => {
    if (market.userByEmail(need(sent.record<{ email: string }>().email, 'email'))) refuse(409, EMAIL_TAKEN);
  });

  calls.visitor('main', 'POST /api/users/ensureCompanyNameNotExists', ({ market, sent }) => {
    const name = need(sent.record<{ companyName: string }>().companyName, 'companyName');
    if (isCompanyNameTaken(market, name)) refuse(409, 'Company with this name already exists');
  });

  calls.visitor('main', 'POST /api/users/createUser', async ({ market, sent }) => ({
    token: await makeToken(createUser(market, sent.record<NewAccount>())._id),
  }));
}

function ownAccountCalls(calls: Calls): void {
  calls.user('main', 'GET /api/users/me', ({ market, me }) => ownRecord(market, me));

  calls.user('main', 'PUT /api/users/:userId', ({ market, me, path, sent }) => {
    // One route serves two purposes. With the caller's own id it saves the record; with another id
    // it is a business changing a worker, where the body is read as availability and passed to
    // takeAwayDays.
    if (path['userId'] === me._id) {
      saveUser(market, me, sent.record<UserRecord>());
      return ownRecord(market, me);
    }
    const worker = hiredWorker(market, me, path['userId']);
    takeAwayDays(worker, sent.record<Availability>());
    return workerForBusiness(worker, market.entities.find(me.entityId));
  });

  calls.user('main', 'PUT /api/users/updateRoute/:me', ({ me, sent }) => {
    me.currentNavStep = need(sent.record<UserRecord>().currentNavStep, 'currentNavStep');
  });

  calls.worker('main', 'POST /api/users/markBlocked', ({ me }) => {
    // From now on the password sign-in above answers this account with 403.
    me.hidden.isBlocked = true;
  });

  calls.user('main', 'POST /api/users/token', ({ me, sent }) => {
    const token = need(sent.record<{ token: string }>().token, 'token');
    // A known token is taken out and put at the end, so it is never held twice: a, b and then a
    // again gives b, a.
    me.hidden.pushTokens = [...me.hidden.pushTokens.filter((known) => known !== token), token];
  });

  calls.user('main', 'POST /api/users/rtoken', ({ me, sent }) => {
    const { token } = sent.record<{ token: string }>();
    me.hidden.pushTokens = me.hidden.pushTokens.filter((known) => known !== token);
  });
}
