/*
 * Registers developer calls that do to an account what an administrator would, from approving a
 * profile to judging uploads. Each one finds its user by the e-mail address in the body before it
 * changes anything, then writes straight to the stored record. Approving a profile and judging an
 * upload also tell the worker about it.
 */
import type { UserRecord } from '../../src/app/records/users/user-record.ts';
import type { DeclareDev, DevCall } from './declare-dev.ts';
import { makeToken } from '../basics/passwords.ts';
import { tellFromTeam } from '../events/notices.ts';
import { apparelItem } from '../calls/accounts/profile-calls.ts';
import { need, notFound } from '../basics/refusal.ts';
import type { StoredUser } from '../store/user-records.ts';

/**
 * Both fields are typed as present, but a request may leave them out: the handlers then take
 * isApproved as true and fill in a reason of their own.
 */
interface Judgement {
  isApproved: boolean;
  reason: string;
}

/** The user that the act names by e-mail address. */
const userOf = ({ market, sent }: DevCall): StoredUser =>
  market.userByEmail(need(sent.record<{ email: string }>().email, 'email')) ?? notFound();

/** Acts of an administrator. */
export function accountActs(dev: DeclareDev): void {
  // Of the three flags, profile_approved is the one that suitableWorkers filters on, so broadcasts
  // can reach the worker from here on.
  dev('POST /approve', '{email}: approves a worker', (call) => {
    const worker = userOf(call);
    worker.profile_approved = true;
    worker.isUnderReview = false;
    worker.isSignupProcessComplete = true;
    const text = 'Your profile is approved. You can apply for shifts now.';
    tellFromTeam(call.market, worker._id, text);
    call.market.mail({ to: worker.email, subject: 'Welcome to Rostly', text: `Hello ${worker.firstName}. ${text}` });
  });

  judging(dev);

  dev('POST /sub-skills', '{email}: approves the sub-skills that a worker asked for', ({ market, ...call }) => {
    const worker = userOf({ market, ...call });
    const pending = market.accounts.pendingSubSkills.get(worker._id) ?? [];
    // The Set keeps a sub-skill from standing twice: a and b with b and c pending give a, b, c.
    // The pending list is deleted afterwards, so a second call adds nothing.
    worker.subSkills = [...new Set([...(worker.subSkills ?? []), ...pending])];
    market.accounts.pendingSubSkills.delete(worker._id);
  });

  dev('POST /tax-number', "{email}: approves a worker's tax number", (call) => {
    userOf(call).approveContractorTaxationFromAdmin = 1;
  });

  dev('POST /exempt', '{email, card, agreement}: a business that needs no card, no agreement', (call) => {
    const { hidden } = userOf(call);
    // Either field may be missing from the body. `??` then keeps the present value, while an
    // explicit false still takes the exemption away.
    const { card, agreement } = call.sent.record<{ card: boolean; agreement: boolean }>();
    hidden.isCardExempt = card ?? hidden.isCardExempt;
    hidden.isAgreementExempt = agreement ?? hidden.isAgreementExempt;
  });

  dev('PATCH /user', '{email, …}: writes any field of a user, such as idVerificationStatus', (call) => {
    // The address only finds the user. It is taken out of the fields, so this call can't change
    // it.
    const { email: _email, ...fields } = call.sent.record<UserRecord>();
    const user = userOf(call);
    Object.assign(user, fields);
    // Comes after the write, because the fields sent may include one that users are looked up by,
    // such as the province in suitableWorkers.
    call.market.users.changed(user);
  });

  // The link is returned as well as mailed, so a test can follow it without reading the mails.
  dev('POST /login-link', '{email}: mails a link that signs in without a password', async (call) => {
    const { _id, email } = userOf(call);
    const links = [`#/auth/login?token=${await makeToken(_id)}`];
    call.market.mail({ to: email, subject: 'Your sign-in link', text: 'Open this link to sign in.', links });
    return { links };
  });
}

function judging(dev: DeclareDev): void {
  dev('POST /credential', '{email, type, isApproved, reason}: judges the newest upload of a type', (call) => {
    const { market } = call;
    const worker = userOf(call);
    const { type, isApproved = true, reason = 'We can’t read it' } = call.sent.record<Judgement & { type: string }>();
    // Searches from the end and skips deleted uploads, so an older upload is judged only when the
    // later ones of its type are deleted.
    const certificate =
      market.accounts.certificates
        .by('staffer', worker._id)
        .findLast((known) => known.type === type && !known.markCertificateAsRejected.isDeleted) ?? notFound();
    certificate.isApprove = isApproved;
    // The whole object is replaced, so an approval also clears the reason of an earlier rejection.
    certificate.markCertificateAsRejected = isApproved
      ? { isRejected: false, isDeleted: false }
      : { isRejected: true, isDeleted: false, reason };
    tellFromTeam(market, worker._id, verdict(certificate.type, isApproved, reason));
  });

  dev('POST /apparel', '{email, name, isApproved, reason}: judges a photo of apparel', (call) => {
    const worker = userOf(call);
    const {
      name,
      isApproved = true,
      reason = 'It does not fit the dress code',
    } = call.sent.record<Judgement & { name: string }>();
    const item = apparelItem(worker, name) ?? notFound();
    item.status = isApproved ? 'pass' : 'fail';
    tellFromTeam(call.market, worker._id, verdict(item.name ?? '', isApproved, reason));
  });
}

/** The word "approved" is kept for the profile as a whole. */
const verdict = (what: string, isApproved: boolean, reason: string): string =>
  isApproved ? `Your upload was accepted: ${what}.` : `Please upload again: ${what}. ${reason}.`;
