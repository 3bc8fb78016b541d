/*
 * Checks the account calls from outside, through signed-in callers and their replies. Two tables
 * drive most of it: `ROUTES` lists calls that must answer 200, and `REFUSALS` lists calls with the
 * exact status and answer they must be turned down with. `sender` gives both the same way to call
 * as a named person, filling ids into path and body. A last test sends fields that a worker must
 * not be able to write and compares the whole user record before and after.
 */
import { describe, expect, it } from 'vitest';
import type { UserRecord } from '../../src/app/records/users/user-record.ts';
import { createMarketplace, type Marketplace } from '../marketplace.ts';
import { pdfOf } from '../basics/pdf.ts';
import { type Account, signIn, visitor } from './test-client.ts';

/**
 * Milliseconds, handed on unconverted, unlike the seconds of `NOW` in the test scenes. Months
 * count from 0, so this is 14:00 UTC on 3 May 2027, the day that several bodies below carry as a
 * date.
 */
const NOW = Date.UTC(2027, 4, 3, 14);
const start = () => createMarketplace({ now: () => NOW, seed: 'none' });

/**
 * Apart from `visitor`, who has no account, these are the names that `signIn` takes.
 */
type Who = 'visitor' | 'worker' | 'nurse' | 'newcomer' | 'business' | 'homecare';

/** `:me`, `:entity` and `:worker` stand for ids: the caller's, its company's, the seeded worker's. */
async function sender(marketplace: Marketplace) {
  // Each person is signed in at the first call and then reused, so later calls go out with the
  // same account.
  const accounts = new Map<Who, Account>();
  // Signed in up front because `:worker` must be filled in even when somebody else calls. The map
  // does not hold this account, so the worker's own first call signs in once more.
  const worker = await signIn(marketplace, 'worker');
  return async (who: Who, call: string, body?: object) => {
    // A visitor has no id or company, so call and body go out as written, without any filling in.
    if (who === 'visitor') return visitor(marketplace)(call, body);
    const account = accounts.get(who) ?? (await signIn(marketplace, who));
    accounts.set(who, account);
    // Plain text replacement, so no other word in a call or body may begin with one of the
    // placeholders: ":member" would turn into the caller's id followed by "mber".
    const fill = (text: string) =>
      text.replaceAll(':me', account.id).replaceAll(':entity', account.entity).replaceAll(':worker', worker.id);
    // Going through JSON fills placeholders at any depth, such as `{ userId: ':me' }`. A body must
    // therefore survive JSON unharmed; a missing one stays undefined.
    return account(fill(call), body && (JSON.parse(fill(JSON.stringify(body))) as object));
  };
}

/**
 * Shared by the rows that sign the nurse's attestation and the worker's waiver, each placed after
 * the row that reports the paper as viewed.
 */
const signed = { documentSignedTime: '1', documentCompletedTime: '1' };

/**
 * All rows run in order against one marketplace, so their order counts. The agreement is sent
 * before it is downloaded, and the nurse's sub-skill request is created, then listed, then
 * deleted. `markBlocked` stands last because the token of a blocked account no longer counts. Put
 * a new row after those whose records it needs.
 */
const ROUTES: [who: Who, call: string, body?: object][] = [
  ['visitor', 'POST /auth/local', { email: 'worker@rostly.example', password: 'Rostly-2027' }],
  ['visitor', 'POST /api/appInfo/forgotPassword', { email: 'worker@rostly.example' }],
  ['worker', 'PUT /api/users/:me/password', { oldPassword: 'Rostly-2027', newPassword: 'Rostly-2027' }],
  ['visitor', 'POST /api/pendingEmailAddressVerification/signup', { email: 'a@b.example' }],
  ['worker', 'POST /api/pendingEmailAddressVerification/', { email: 'a@b.example' }],
  ['visitor', 'POST /api/users/ensureEmailNotExists?accountType=employer', { email: 'a@b.example' }],
  ['visitor', 'POST /api/users/ensureCompanyNameNotExists', { companyName: 'Free Name' }],
  ['worker', 'GET /api/users/me'],
  ['worker', 'PUT /api/users/:me', { desktopTokenId: '' }],
  ['worker', 'PUT /api/users/updateRoute/:me', { currentNavStep: 'STAFFER_QUIZ' }],
  ['business', 'POST /api/users/updateUserSignupPendingState/:me', { signupStatePending: 'stafferContract' }],
  ['business', 'POST /api/createUserFromAdmin/checkEmails', { email: 'x', userId: ':me' }],
  ['business', 'POST /api/createUserFromAdmin/checkEmailStatus', { email: 'x' }],
  [
    'worker',
    'POST /api/users/contractSend/all',
    { file: pdfOf('Agreement', []), user: { contract_signed: '2027-05-03', contractVersion: 3 } },
  ],
  ['worker', 'GET /api/users/stafferContract/download/:me'],
  ['worker', 'POST /api/users/token', { token: 'push' }],
  ['worker', 'POST /api/users/rtoken', { token: 'push' }],

  ['worker', 'PUT /api/users/:me/updateSkillsRate', { skill: 'bartender', rate: 25 }],
  ['worker', 'PUT /api/users/:me/updateStafferAvailability', { availability_schedule: [] }],
  ['worker', 'PUT /api/users/:me/updateStafferAddress', { street: '1 Queen Street, Toronto', code: 'M5V 2T6' }],
  ['worker', 'PUT /api/users/username/sam%20r/:me', {}],
  ['worker', 'GET /api/users/verfiyCode/license/agreement/?code=lonestar'],
  ['worker', 'GET /api/quizzes?version=1'],
  ['worker', 'POST /api/appInfo/sendEmailToReferences/:me', [{ companyEmail: 'c@d.example', contactPerson: 'Cy' }]],
  ['worker', 'POST /api/certn/:me', { dob: '1990-05-01' }],
  ['newcomer', 'POST /api/users/submit-for-approval', {}],
  ['worker', 'POST /api/id-verification', {}],
  ['worker', 'POST /api/users/subSkillsRequest/forContractor/', { userId: ':me', subSkills: 'Sushi, Pastry' }],
  ['nurse', 'PUT /api/pendingSubSkills/createRequest/:me', { subSkills: ['Oncology'], created: '2027-05-03' }],
  ['nurse', 'GET /api/pendingSubSkills/getAllRequestsByStafferId/:me?pendingOnly=true'],
  ['nurse', 'DELETE /api/pendingSubSkills/deleteRequest/:me'],
  ['worker', 'POST /api/refferals', { referralId: ':me', contacts: [] }],
  ['worker', 'GET /api/refferals'],
  ['worker', 'GET /api/refferals/active'],

  ['worker', 'GET /api/certificates/certificates-json'],
  ['worker', 'GET /api/certificates/certificates-json?type=Food%20Service%2FSafe%20Certification'],
  ['worker', 'GET /api/certificates/getAllCertificatesByStafferId/:me?showDeleted=true'],
  ['worker', 'GET /api/certificates/getStafferCertificateByType/:me?type=CPR'],
  ['worker', 'GET /api/certificates/getApprovedCertificatesOfStaffer/:me/?isCOVID=true'],
  ['nurse', 'GET /api/certificates/checkRequiredCertificateIsUploaded'],
  ['nurse', 'GET /api/certificates/checkCertificateByExpiryDateRange/:me?type=CPR&period=6&duration=months'],
  ['worker', 'GET /api/attestationsAndDeclarations/:me'],
  [
    'worker',
    'POST /api/attestationsAndDeclarations/:me',
    { type: 'vsc-declaration', certificateType: 'Vulnerable Sector Check' },
  ],
  [
    'worker',
    'POST /api/attestationsAndDeclarations/vsc-request/:me',
    { timeZone: 'America/Ottawa', skills: ['host'], type: 'vsc-request', city: 'Ottawa' },
  ],
  ['nurse', 'POST /api/vssAndImmunizationAttestation', { staffer: ':me', documentViewed: { time: '1' } }],
  ['nurse', 'GET /api/vssAndImmunizationAttestation/:me'],
  ['nurse', 'POST /api/vssAndImmunizationAttestation/:me', { data: {}, ...signed }],
  ['worker', 'POST /api/stafferWaiver', { staffer: ':me', documentViewed: { time: '1' } }],
  ['worker', 'GET /api/stafferWaiver/:me'],
  ['worker', 'PUT /api/stafferWaiver/submit/:me', signed],
  ['worker', 'GET /api/badgeRequests?id=:me'],
  ['worker', 'GET /api/physical-badge/download?skill=host&entityId=undefined'],

  ['business', 'GET /api/settings'],
  ['worker', 'GET /api/settings/maxSupportedStafferContractVersion/3'],
  ['visitor', 'GET /api/industries/getSkillsByJson'],
  ['worker', 'GET /api/industries/subSkill/list'],
  ['business', 'GET /api/geocode/?postalCode=M5V'],
  ['visitor', 'GET /api/appInfo'],
  ['visitor', 'GET /api/live-updates/abc'],
  ['worker', 'GET /api/faqs/staffer'],
  ['worker', 'POST /api/appInfo/testPushNotification/:me', {}],
  ['visitor', 'GET /pages/hrPolicy.html?lang=en-US&policyType=alcohol'],

  ['business', 'PUT /api/entitys/:entity', { siteNotes: 'Knock' }],
  ['business', 'GET /api/teams/allTeams/:entity'],
  ['business', 'GET /api/teams/allTeamMembers/Ontario'],
  ['business', 'PATCH /api/users/sendEmail/:me', { email: 'a@b.example', linkCode: 'FRDY24' }],
  ['worker', 'GET /api/users/list/unblocked/?findListOf=entities&stafferId=:me'],
  ['business', 'POST /api/certificateRequirements', { type: 'N95', issuerCompany: '3M', referenceNumber: ['1860'] }],
  ['business', 'GET /api/certificateRequirements/:entity/requirements'],
  ['business', 'GET /api/certificateRequirements/client/:entity/undefined'],
  ['business', 'GET /api/certificates/getMaskBrands'],
  ['business', 'GET /api/certificates/getMaskModels/3M'],
  ['worker', 'POST /api/users/markBlocked', {}],
];

/**
 * Some calls answer with this text alone and others wrap it in `{ message }`; the rows below keep
 * the two apart.
 */
const notYours = 'You are not allowed to do this';

const REFUSALS: [who: Who, call: string, body: object | undefined, status: number, answer: string | object][] = [
  ['visitor', 'POST /auth/local', { email: 'x', password: 'y' }, 422, { message: 'E-mail or password is wrong' }],
  [
    'visitor',
    'POST /api/users/ensureEmailNotExists?accountType=staffer',
    { email: 'Worker@rostly.example' },
    409,
    'An account with this e-mail address already exists',
  ],
  [
    'visitor',
    'POST /api/users/ensureCompanyNameNotExists',
    { companyName: 'The Copper Kettle ' },
    409,
    'Company with this name already exists',
  ],
  ['business', 'PUT /api/users/:worker', { bio: 'x' }, 403, { message: notYours }],
  ['nurse', 'PUT /api/users/updateRoute/:worker', { currentNavStep: 'x' }, 403, notYours],
  ['nurse', 'PUT /api/users/username/Sam-Rivers/:me', {}, 409, 'This user name is taken'],
  ['newcomer', 'GET /api/users/stafferContract/download/:me', undefined, 404, 'No signed agreement'],
  ['worker', 'GET /api/users/verfiyCode/license/agreement/?code=x', undefined, 404, 'This code is not valid'],
  ['nurse', 'GET /api/certificates/getAllCertificatesByStafferId/:worker', undefined, 403, notYours],
  ['nurse', 'GET /api/attestationsAndDeclarations/:worker', undefined, 403, notYours],
  ['nurse', 'GET /api/notifications/myNotificationsUpdated/:worker', undefined, 403, notYours],
  ['nurse', 'GET /api/jobs/workHistory/:worker?toSkipItems=0', undefined, 403, notYours],
  ['homecare', 'GET /api/teams/allTeams/:worker', undefined, 403, notYours],
  ['worker', 'POST /api/certificates/uploadMultipleCertificates', {}, 422, 'file is missing or not valid'],
  ['business', 'GET /api/geocode/?postalCode=Q1', undefined, 404, 'Not found'],
  ['business', 'GET /api/quizzes?version=1', undefined, 403, notYours],
  ['worker', 'GET /api/teams/allTeamMembers/Ontario', undefined, 403, notYours],
  ['homecare', 'POST /api/users/blockbyId/:me', { blockedId: ':me', type: 'staffer' }, 404, 'Not found'],
  ['visitor', 'GET /api/users/me', undefined, 401, 'Please sign in again'],
];

describe('calls about accounts', () => {
  it('answer', async () => {
    const send = await sender(start());
    // Failures are gathered rather than asserted one by one, so a single run names every call that
    // was refused, with its status and answer.
    const refused: string[] = [];
    for (const [who, call, body] of ROUTES) {
      // The tables leave out the app's prefix. Only the first " /" is replaced, so "GET
      // /api/users/me" becomes "GET /main/api/users/me" and the rest of the path stays as it is.
      const reply = await send(who, call.replace(' /', ' /main/'), body);
      if (reply.status !== 200) refused.push(`${call}: ${reply.status} ${JSON.stringify(reply.body)}`);
    }
    expect(refused).toEqual([]);
  });

  // Each row becomes a test of its own, and the two `%s` put the caller and the call into its
  // title.
  it.each(REFUSALS)('refuse: %s %s', async (who, call, body, status, answer) => {
    // A new marketplace for each row, so unlike the routes above no refusal depends on an earlier
    // row.
    const send = await sender(start());
    expect(await send(who, call.replace(' /', ' /main/'), body)).toEqual({ status, body: answer });
  });

  it('give nobody a field that only the marketplace writes', async () => {
    const send = await sender(start());
    const before = (await send('worker', 'GET /main/api/users/me')).body as UserRecord;
    // A value here proves something only if it differs from what the worker already has; an equal
    // one would hide a write that went through.
    const wishes = {
      email: 'other@rostly.example',
      type: 'employer',
      aggregated_rating: 5,
      badges: ['covid-19-vaccine'],
      hidden: { password: 'x' },
      blocked: [],
      entityId: 'x',
      rcmpVerification: { verified: true },
      approveContractorTaxationFromAdmin: 1,
      enableToStartShiftWithoutLocationCheck: true,
      contract_signed: '2027-05-03',
      uniformPictureBOH: {},
    };
    // `linkedInUrl` is a field the worker may write. It shows that the call was carried out and
    // left out the other fields, rather than being turned down as a whole.
    const after = await send('worker', 'PUT /main/api/users/:me', { ...wishes, linkedInUrl: 'https://sam.example' });
    // Compares the whole record, so a change to any other field fails too, even one not listed
    // among the wishes.
    expect(after.body).toEqual({ ...before, linkedInUrl: 'https://sam.example' });
  });
});
