/*
 * Handles the calls with which a worker fills in a profile, submits it and asks for further
 * sub-skills. Most handlers write straight to the stored user in me, so a value has to be checked
 * before it is assigned. Sub-skills asked for are kept apart in market.accounts.pendingSubSkills
 * under the worker's _id, and me.subSkills is only read to leave out what the worker already has.
 * Flags and statuses on the user decide whether submission and identity checks still have
 * something to do, which makes repeated calls harmless.
 */
import type { ApparelItem, WorkerReference } from '../../../src/app/records/users/user-record.ts';
import { homeAddress } from '../../rules/addresses.ts';
import type { Calls } from '../calls.ts';
import { keepDocument, keepPicture } from '../../store/files.ts';
import type { Market } from '../../store/market.ts';
import { tellFromTeam } from '../../events/notices.ts';
import { QUIZ } from '../../data/quiz-data.ts';
import { checkIsMe, need, needNumber, notFound, refuse } from '../../basics/refusal.ts';
import { type Availability, hiredWorker, saveAvailability, takeAwayDays } from '../../events/saving-users.ts';
import { SUB_SKILLS } from '../../rules/skills.ts';
import { ownRecord } from '../../faces/user-faces.ts';
import type { StoredUser } from '../../store/user-records.ts';

/** Codes of sign-up links that lead to the licence agreement in place of the worker agreement. */
const LICENCE_CODES = new Set(['LONESTAR']);

/** A worker's profile, from sign-up to approval and after it. */
export function profileCalls(calls: Calls): void {
  uploadCalls(calls);
  profileFieldCalls(calls);
  approvalCalls(calls);
  subSkillCalls(calls);
}

/**
 * Brings names into one form for comparing: 'Black Shoes (Required)' becomes 'black shoes'. A
 * missing name becomes an empty string.
 */
const withoutRemark = (name = ''): string =>
  name
    .replace(/\((Required|Optional)\)/i, '')
    .trim()
    .toLowerCase();

export function apparelItem(worker: StoredUser, name: string | undefined): ApparelItem | undefined {
  const { uniformPictureBOH, uniformPictureFOH, uniformPictureGeneral } = worker;
  // The groups are searched in this order and the first match wins. The item returned is the
  // object held in the worker's record, so a caller that changes it changes the profile.
  return [uniformPictureBOH, uniformPictureFOH, uniformPictureGeneral]
    .flatMap((items) => Object.values(items ?? {}))
    .find((item) => withoutRemark(item.name) === withoutRemark(name));
}

function uploadCalls(calls: Calls): void {
  calls.user('main', 'POST /api/users/avatar', ({ market, me, sent }) => {
    me.profileUrl = { url: keepPicture(market, need(sent.files[0], 'images')) };
    return ownRecord(market, me);
  });

  calls.worker('main', 'POST /api/users/resume', ({ market, me, sent }) => {
    const file = need(sent.files[0], 'file');
    const resume = { name: file.name, url: keepDocument(market, file) };
    // Only the first file counts, and a new resume takes the place of the former link.
    me.resumeUrl = resume;
    return resume;
  });

  calls.worker('main', 'POST /api/users/uploadUniformPhoto', ({ market, me, query, sent }) => {
    // The item is looked up before the picture is kept, so an unknown category ends here without
    // storing a file.
    const item = apparelItem(me, query.text('category')) ?? notFound();
    item.url = { url: keepPicture(market, need(sent.files[0], 'images')) };
    // A new photo puts the item back to 'pending', whatever its status was before.
    item.status = 'pending';
  });
}

function profileFieldCalls(calls: Calls): void {
  calls.worker('main', 'PUT /api/users/:me/updateSkillsRate', ({ me, sent }) => {
    const { skill, rate } = sent.record<{ skill: string; rate: number }>();
    // A rate can be set only for a skill the worker already holds; an unknown name is refused, not
    // added.
    const held = me.skills?.find(({ name }) => name === skill) ?? notFound();
    held.rate = needNumber(rate, 'rate');
  });

  calls.user('main', 'PUT /api/users/:userId/updateStafferAvailability', ({ market, me, path, sent }) => {
    const availability = sent.record<Availability>();
    // Workers save their own availability. Any other caller goes through hiredWorker and can only
    // take days away from that worker.
    if (path['userId'] === me._id) saveAvailability(me, availability);
    else takeAwayDays(hiredWorker(market, me, path['userId']), availability);
  });

  calls.worker('main', 'PUT /api/users/:me/updateStafferAddress', ({ market, me, sent }) => {
    me.address = homeAddress(sent.value);
    // The store is told after the assignment, because before it the user would still carry the old
    // address.
    market.users.changed(me);
  });

  calls.worker('main', 'PUT /api/users/username/:name/:me', ({ market, me, path }) => {
    const name = need(path['name'].trim(), 'username');
    // Names are compared without regard to case, and the caller is left out of the search. So
    // 'anna' may become 'Anna', but not while another user is called 'ANNA'.
    const isTaken = market.users
      .all()
      .some((user) => user !== me && user.username?.toLowerCase() === name.toLowerCase());
    if (isTaken) refuse(409, 'This user name is taken');
    me.username = name;
  });

  calls.worker('main', 'POST /api/appInfo/sendEmailToReferences/:me', ({ market, me, sent }) => {
    const references = sent.list<WorkerReference & Record<'companyEmail' | 'contactPerson', string | null>>(
      'references',
    );
    // The saved list replaces the former one as a whole. References without a companyEmail are
    // kept too, but nobody is written to for them.
    me.references = references;
    for (const { companyEmail, contactPerson } of references) {
      if (companyEmail) askReference(market, me, companyEmail, contactPerson ?? '');
    }
  });
}

/** Each person is asked once, however often the worker saves the list. */
function askReference(market: Market, worker: StoredUser, to: string, person: string): void {
  const subject = `${worker.firstName} ${worker.lastName} has named you as a reference`;
  // The mails already sent serve as the memory, with address and subject together marking an
  // earlier request. Changing the wording of the subject would therefore make saved references be
  // asked again.
  if (market.mails.some((mail) => mail.to === to && mail.subject === subject)) return;
  market.mail({ to, subject, text: `Hello ${person}, please tell us about your work with ${worker.firstName}.` });
}

function approvalCalls(calls: Calls): void {
  calls.worker('main', 'GET /api/users/verfiyCode/license/agreement', ({ query }) => {
    // The code is compared in upper case, so 'lonestar' passes as well. A valid code returns
    // nothing, which goes out as an empty object.
    if (!LICENCE_CODES.has(query.text('code')?.toUpperCase() ?? '')) refuse(404, 'This code is not valid');
  });

  calls.worker('main', 'GET /api/quizzes', ({ query }) => (query.number('version', 1) === QUIZ.version ? [QUIZ] : []));

  calls.worker('main', 'POST /api/certn/:me', ({ market, me, sent }) => {
    const { dob = '' } = sent.record<{ dob: string }>();
    // The pattern checks the shape and the comparison checks the date. It is written as a negated
    // 'less than' so that it also catches NaN: '1990-13-01' has the right shape but does not
    // parse, and NaN is less than nothing. Dates in the future are refused by the same test.
    if (!/^\d{4}-\d\d-\d\d$/.test(dob) || !(Date.parse(dob) < market.clock.ms())) {
      refuse(422, 'dob is missing or not valid');
    }
    // An id once given stays, so sending the form again does not start a second applicant.
    me.certnApplicantId ??= market.newId();
  });

  calls.worker('main', 'POST /api/users/submit-for-approval', ({ market, me }) => {
    // A worker under review or already approved gets a quiet success, and the team's notice is not
    // sent again.
    if (me.isUnderReview || me.profile_approved) return;
    me.isSignupProcessComplete = true;
    me.isUnderReview = true;
    tellFromTeam(market, me._id, 'We have received your profile and are reviewing it.', { key: 'signupawaiting' });
  });

  calls.worker('main', 'POST /api/id-verification', ({ market, me }) => {
    // The mail goes out only from 'PENDING'. Setting 'SENT' first means that a second call stops
    // here.
    if (me.idVerificationStatus !== 'PENDING') return;
    me.idVerificationStatus = 'SENT';
    market.mail({
      to: me.email,
      subject: 'Verify your identity',
      text: `Hello ${me.firstName}, please have a photo ID at hand and follow the steps.`,
    });
  });
}

function subSkillCalls(calls: Calls): void {
  // Empty names come from input such as 'a,,b' or a trailing comma. The comparison with the
  // worker's sub-skills is exact, so spelling has to be settled beforehand.
  const isNew = (me: StoredUser, name: string) => name !== '' && !me.subSkills?.includes(name);

  calls.worker('main', 'POST /api/users/subSkillsRequest/forContractor', ({ market, me, sent }) => {
    const { userId, subSkills } = sent.record<{ userId: string; subSkills: string }>();
    checkIsMe(me, userId);
    // Known sub-skills take the spelling of SUB_SKILLS whatever case was typed, and unknown ones
    // stay as typed apart from outer spaces. This lets the Set below recognise duplicates.
    const wanted = need(subSkills, 'subSkills')
      .split(',')
      .map((name) => name.trim())
      .map((name) => SUB_SKILLS.find((known) => known.toLowerCase() === name.toLowerCase()) ?? name);
    const { pendingSubSkills } = market.accounts;
    // This call adds to what is pending: with A pending, asking for A and B leaves A and B, in
    // that order.
    const pending = new Set([...(pendingSubSkills.get(me._id) ?? []), ...wanted.filter((name) => isNew(me, name))]);
    pendingSubSkills.set(me._id, [...pending]);
  });

  calls.worker('main', 'PUT /api/pendingSubSkills/createRequest/:me', ({ market, me, sent }) => {
    const names = need(sent.record<{ subSkills: string[] }>().subSkills, 'subSkills');
    // Unlike the call above, this one replaces the pending list, so names left out of the request
    // are withdrawn.
    market.accounts.pendingSubSkills.set(me._id, [...new Set(names.filter((name) => isNew(me, name)))]);
  });

  calls.worker('main', 'GET /api/pendingSubSkills/getAllRequestsByStafferId/:me', ({ market, me }) => {
    return (market.accounts.pendingSubSkills.get(me._id) ?? []).map((subSkill) => ({ subSkill }));
  });

  calls.worker('main', 'DELETE /api/pendingSubSkills/deleteRequest/:me', ({ market, me }) => {
    market.accounts.pendingSubSkills.delete(me._id);
  });
}
