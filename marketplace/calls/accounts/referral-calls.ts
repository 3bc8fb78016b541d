/*
 * Lets a worker invite friends, send an invitation again and follow what became of it. Each
 * invitation is a record in market.accounts.referrals, found through the staffer who sent it.
 * Inviting stores the record first and then mails from it, and resending mails from the same
 * record. The view of active friends follows the record's registered id to a user and counts that
 * user's completed shifts.
 */
import type { ActiveReferral, FriendReferral, ReferralContact } from '../../../src/app/records/users/referral.ts';
import type { StoredReferral } from '../../store/account-records.ts';
import type { Calls } from '../calls.ts';
import type { Market } from '../../store/market.ts';
import { checkIsMe, need, notYours } from '../../basics/refusal.ts';
import { assignmentOf } from '../../rules/shift-rules.ts';
import { industryOf } from '../../rules/skills.ts';
import type { StoredUser } from '../../store/user-records.ts';

/** Friends invited by a worker. */
export function referralCalls(calls: Calls): void {
  calls.worker('main', 'POST /api/refferals', ({ market, me, sent }) => {
    const { referralId, contacts = [] } = sent.record<{
      referralId: string;
      contacts: ReferralContact | ReferralContact[];
    }>();
    checkIsMe(me, referralId);
    // Codes this worker has already used are passed over silently, so sending a whole contact list
    // again invites only the new people.
    const known = new Set(market.accounts.referrals.by('staffer', me._id).map(({ code }) => code));
    // One contact or a list may arrive. Wrapping and flattening turns both into a list: c gives
    // [c], and [c, d] stays [c, d].
    const added = [contacts].flat().filter(({ code }) => !known.has(code));
    // All contacts are checked before the first is invited, so one without a name or code refuses
    // the request with nothing stored or mailed.
    for (const { displayName, code } of added) {
      need(displayName, 'displayName');
      need(code, 'code');
    }
    for (const contact of added) invite(market, me, contact);
  });

  calls.worker('main', 'POST /api/refferals/resendInvite/:invitationId', ({ market, me, path }) => {
    const referral = market.accounts.referrals.get(path['invitationId']);
    // The id comes from the path and could name anybody's referral, so the owner is compared
    // before the mail goes out.
    if (referral.staffer !== me._id) notYours();
    mailInvitation(market, me, referral);
  });

  calls.worker('main', 'GET /api/refferals', ({ market, me }) => ({
    refferals: market.accounts.referrals.by('staffer', me._id).map(referralFace),
  }));

  calls.worker('main', 'GET /api/refferals/active', ({ market, me }) => ({
    referrals: market.accounts.referrals.by('staffer', me._id).flatMap((referral) => activeFace(market, referral)),
  }));
}

function invite(market: Market, worker: StoredUser, contact: ReferralContact): void {
  const { displayName, email, phoneNumber, code } = contact;
  const referral = market.accounts.referrals.add({
    _id: market.newId(),
    staffer: worker._id,
    displayName,
    email,
    phoneNumber,
    code,
    status: 'Invite sent',
  });
  mailInvitation(market, worker, referral);
}

/** Who left only a phone number gets a text message. */
function mailInvitation(market: Market, worker: StoredUser, { displayName, email, phoneNumber, code }: StoredReferral) {
  // The code is encoded because it sits in a query value: 'a&b' would otherwise end at the
  // ampersand.
  market.mail({
    to: email ?? phoneNumber ?? '',
    subject: `${worker.firstName} invites you to Rostly`,
    text: `Hello ${displayName}, ${worker.firstName} works with Rostly and thinks that you would like it too.`,
    links: [`#/auth/onboarding-type?refferalCode=${encodeURIComponent(code)}`],
  });
}

const referralFace = ({ _id, displayName, email, phoneNumber, status }: StoredReferral): FriendReferral => ({
  _id,
  displayName,
  email,
  phoneNumber,
  status,
});

/**
 * Gives a list of one or none, so that flatMap drops friends who have not registered as workers.
 */
function activeFace(market: Market, referral: StoredReferral): ActiveReferral[] {
  const friend = market.users.find(referral.registered);
  if (friend?.type !== 'staffer') return [];
  // A shift counts once this friend's own assignment on it is complete. Skills repeat, one for
  // each shift: five shifts with three in healthcare give jobsHC 3 and jobsNonHC 2.
  const skills = market.shifts
    .by('worker', friend._id)
    .filter((shift) => assignmentOf(shift, friend._id)?.state === 'complete')
    .map(({ skill }) => skill);
  const jobsHC = skills.filter((skill) => industryOf(skill) === 'Healthcare').length;
  const { _id, firstName, lastName } = friend;
  return [
    {
      staffer: { _id, firstName, lastName },
      jobsHC,
      jobsNonHC: skills.length - jobsHC,
      referral: referralFace(referral),
    },
  ];
}
