/*
 * Plays account life against a marketplace through request strings such as 'GET
 * /main/api/users/me': sign-up, company creation, passwords, sign-in links and availability. Each
 * test calls start for a marketplace of its own and then works through calls that build on one
 * another, so their order matters. A visitor without a token is the guest; the token that
 * createUser or auth/local returns makes a second visitor, who acts as the signed-in user. Codes
 * and links travel by mail, and newestMail fetches them through a /__dev route for the next call.
 * Outcomes are mostly read back with me and news rather than taken from the reply to the change.
 */
import { describe, expect, it } from 'vitest';
import type { Notification } from '../../src/app/records/notification.ts';
import type { UserRecord } from '../../src/app/records/users/user-record.ts';
import type { ActiveReferral } from '../../src/app/records/users/referral.ts';
import type { Mail } from '../store/market.ts';
import { createMarketplace, type Marketplace } from '../marketplace.ts';
import { pdfOf } from '../basics/pdf.ts';
import { ok, type Send, signIn, visitor } from './test-client.ts';

/**
 * Months count from zero in Date.UTC, so this is 3 May 2027, 14:00 UTC, in seconds. It is the same
 * moment as the signing time 2027-05-03T10:00:00-04:00 used further down.
 */
const NOW = Date.UTC(2027, 4, 3, 14) / 1000;
const DAY = 86_400;
const PASSWORD = 'New-Word-1';

/**
 * The clock is fixed and is handed over in milliseconds, while the tests calculate in seconds;
 * without the factor of 1000 the marketplace would believe it is January 1970.
 */
const start = () => createMarketplace({ now: () => NOW * 1000, seed: 'none' });

/**
 * Takes the first mail of the list, which relies on the newest coming first. When a code has been
 * requested twice, this is what makes the second read return the later code.
 */
const newestMail = async (marketplace: Marketplace, to: string) =>
  ok(await visitor(marketplace)<Mail[]>(`GET /__dev/mail?to=${to}`))[0];

const me = async (user: Send) => ok(await user<UserRecord>('GET /main/api/users/me'));

const news = async (user: Send, id: string) =>
  ok(await user<{ notifications: Notification[] }>(`GET /main/api/notifications/myNotificationsUpdated/${id}`))
    .notifications;

/**
 * A place as an address search would deliver it, with the parts of the address tagged by type. The
 * accented names and the upper-case country matter: the sign-up test expects Montréal, Québec and
 * CA to be stored as Montreal, Quebec and ca.
 */
const place = {
  formatted_address: '75 Rue Sainte-Catherine, Montréal, QC H2X 1Z4, Canada',
  address_components: [
    { long_name: 'Montréal', short_name: 'Montréal', types: ['locality', 'political'] },
    { long_name: 'Québec', short_name: 'QC', types: ['administrative_area_level_1'] },
    { long_name: 'H2X 1Z4', short_name: 'H2X 1Z4', types: ['postal_code'] },
    { long_name: 'Canada', short_name: 'CA', types: ['country'] },
  ],
  geometry: { location: { lat: 45.51, lng: -73.56 } },
};

/**
 * The form of a worker without a verification code, which the tests add once they have read it
 * from the mail. The business test spreads the same object and overrides what differs, so a change
 * here reaches both kinds of sign-up.
 */
const newWorker = {
  firstName: 'Willa',
  lastName: 'New',
  email: 'willa@new.example',
  password: PASSWORD,
  confirmPassword: PASSWORD,
  type: 'staffer',
  policyVersion: 1,
  contractVersion: 2,
  contractSignedLanguage: 'en',
  expertise: 'Hospitality',
  address: { street: {} },
  sourceOfRostly: null,
};

describe('sign-up', () => {
  it('takes a worker from the code to the approval', async () => {
    const marketplace = start();
    const guest = visitor(marketplace);
    const friend = await signIn(marketplace, 'worker');
    // A single contact is sent where another test sends a list, so the route has to take both. Its
    // code, w1lla, is what later ties the new account to this friend.
    const contact = { displayName: 'Willa', email: newWorker.email, code: 'w1lla', reference: friend.id };
    ok(await friend('POST /main/api/refferals', { referralId: friend.id, contacts: contact }));

    ok(await guest('POST /main/api/users/ensureEmailNotExists?accountType=staffer', { email: newWorker.email }));
    ok(await guest('POST /main/api/pendingEmailAddressVerification/signup', { email: newWorker.email }));
    const { code } = await newestMail(marketplace, newWorker.email);
    // Asking again issues a later code, and the earlier one must stop working from then on.
    ok(await guest('POST /main/api/pendingEmailAddressVerification/signup', { email: newWorker.email }));
    const { code: newer } = await newestMail(marketplace, newWorker.email);
    const account = { ...newWorker, refferalCode: 'w1lla' };
    // Two codes can be equal by chance. In that case the earlier one would be valid, the call
    // would create the account and the steps after it would fail, so the check is left out.
    if (code !== newer) {
      expect(await guest('POST /main/api/users/createUser', { ...account, code })).toEqual({
        status: 422,
        body: 'Invalid verification code',
      });
    }
    // A refused password does not use the code up.
    expect(await guest('POST /main/api/users/createUser', { ...account, code: newer, password: 'weak' })).toEqual({
      status: 422,
      body: { hashedPassword: expect.stringContaining('8 characters') as string },
    });
    // The very code that came with the weak password is accepted here, which proves that the
    // failed attempt left it usable.
    const { token } = ok(
      await guest<{ token: string }>('POST /main/api/users/createUser', { ...account, code: newer }),
    );
    // The code has now been spent. A different address is sent so that the refusal cannot stem
    // from the account that was just created.
    expect(await guest('POST /main/api/users/createUser', { ...account, email: 'x@y.example', code: newer })).toEqual({
      status: 422,
      body: 'Invalid verification code',
    });

    const worker = visitor(marketplace, token);
    const user = await me(worker);
    // A fresh worker starts unapproved and with the sign-up unfinished. The empty street object of
    // the form has become a string, so readers of the record need not handle both shapes.
    expect(user).toMatchObject({
      type: 'staffer',
      address: { street: '' },
      profile_approved: false,
      isSignupProcessComplete: false,
      isQuizSuccessful: false,
      blocked_list: [],
      uniformPictureFOH: { black_shirt: { status: 'not uploaded' } },
    });
    // Searching the serialised record covers nested fields too, and finds a leaked field name as
    // well as the password's own text, whatever the case.
    expect(JSON.stringify(user)).not.toMatch(/password|New-Word/i);
    expect(user).not.toHaveProperty('currentNavStep');
    expect(user).not.toHaveProperty('profileUrl');
    // The referral code sent with the form has turned the friend's invitation into an active
    // referral that names the new account.
    expect(
      ok(await friend<{ referrals: ActiveReferral[] }>('GET /main/api/refferals/active')).referrals,
    ).toContainEqual(expect.objectContaining({ staffer: { _id: user._id, firstName: 'Willa', lastName: 'New' } }));

    // The address contradicts itself on purpose: the place lies in Montréal while the plain fields
    // say Toronto and Ontario. The other fields are ones a worker must not be able to grant
    // themselves at this stage.
    const changes = {
      address: { street: place, city: 'Toronto', province: 'Ontario' },
      profile_approved: true,
      isSignupProcessComplete: true,
      hasAccessToApplyOnShifts: true,
      wallet: 1000,
    };
    const saved = ok(await worker(`PUT /main/api/users/${user._id}`, changes));
    // The place wins over the typed city and province. The approval flags stay false although true
    // was sent, and the call still succeeds: fields that may not be set are passed over instead of
    // failing the whole save.
    expect(saved).toMatchObject({
      address: {
        street: place.formatted_address,
        city: 'Montreal',
        province: 'Quebec',
        code: 'H2X 1Z4',
        country: 'ca',
      },
      profile_approved: false,
      isSignupProcessComplete: false,
    });
    expect(saved).not.toHaveProperty('wallet');
    expect(saved).not.toHaveProperty('hasAccessToApplyOnShifts');

    const signing = {
      file: pdfOf('Agreement', []),
      user: { contract_signed: '2027-05-03T10:00:00-04:00', contractVersion: 3 },
    };
    ok(await worker('POST /main/api/users/contractSend/all', signing));
    // Signing twice sends two mails, yet the later check finds a single entry in
    // contractSignedDates, because toMatchObject compares the length of arrays. A repeated
    // submission therefore must not add a second signature for version 3.
    ok(await worker('POST /main/api/users/contractSend/all', signing));
    const mails = ok(await guest<Mail[]>(`GET /__dev/mail?to=${newWorker.email}`));
    expect(mails.filter(({ subject }) => subject === 'Your signed agreement')).toHaveLength(2);
    ok(await worker(`PUT /main/api/stafferWaiver/submit/${user._id}`, { documentSignedTime: String(NOW * 1000) }));
    // The same field was dropped from the first save. It is accepted now, after the agreement and
    // the waiver have been submitted, so these calls cannot trade places.
    ok(await worker(`PUT /main/api/users/${user._id}`, { hasAccessToApplyOnShifts: true }));
    // Completion is set by this submission and not by the worker's own save, which was ignored
    // earlier. The account is then under review until the approval below ends that.
    ok(await worker('POST /main/api/users/submit-for-approval', {}));
    expect(await me(worker)).toMatchObject({
      contractVersion: 3,
      contractSignedDates: [{ contractVersion: 3 }],
      hasAccessToApplyOnShifts: true,
      isSignupProcessComplete: true,
      isUnderReview: true,
    });

    ok(await guest('POST /__dev/approve', { email: newWorker.email }));
    expect(await me(worker)).toMatchObject({ profile_approved: true, isUnderReview: false });
    // The newest notification comes first: the approval, then the one about waiting. Exactly these
    // two may exist, since a third would change the length of the list.
    expect(await news(worker, user._id)).toMatchObject([
      { type: 'admin', body: expect.stringContaining('approved') as string },
      { type: 'admin', key: 'signupawaiting' },
    ]);
  });

  it("keeps the kind, the suite and a corrected code of a worker's address as they are sent", async () => {
    const worker = await signIn(start(), 'newcomer');
    const save = async (address: object) =>
      ok(await worker<UserRecord>(`PUT /main/api/users/${worker.id}`, { address })).address;
    const flat = { type: 'condo', suiteNumber: '12', code: 'H2X 9Z9' };
    // Here the plain code beats the place: H2X 9Z9 is kept although the place says H2X 1Z4. City
    // and latitude still come from the place, so a worker can correct the postal code without
    // losing the rest.
    expect(await save({ street: place, ...flat })).toMatchObject({ ...flat, city: 'Montreal', latitude: 45.51 });
    // The street is now plain text with no parts to read from. Code, province and latitude are not
    // sent and have to survive from the previous save, while the type changes from condo to home.
    const house = { street: place.formatted_address, type: 'home', suiteNumber: '' };
    expect(await save(house)).toMatchObject({ ...house, code: 'H2X 9Z9', province: 'Quebec', latitude: 45.51 });
  });

  it('invites nobody of a list that it refuses', async () => {
    const worker = await signIn(start(), 'newcomer');
    // The first contact has a displayName and the second has none. The whole list must be checked
    // before anything is stored, or Al would remain invited after the 422.
    const contacts = [{ displayName: 'Al', code: 'a1' }, { code: 'b2' }];
    expect((await worker('POST /main/api/refferals', { referralId: worker.id, contacts })).status).toBe(422);
    expect(ok(await worker('GET /main/api/refferals'))).toEqual({ refferals: [] });
  });

  it('makes a business with its company', async () => {
    const marketplace = start();
    const guest = visitor(marketplace);
    const email = 'owner@newplace.example';
    ok(await guest('POST /main/api/pendingEmailAddressVerification/signup', { email }));
    const { code } = await newestMail(marketplace, email);
    const account = {
      ...newWorker,
      email,
      code,
      type: 'employer',
      phoneNumber: '+14165550000',
      address: { street: place },
      formattedAddress: place.formatted_address,
      companyType: 'Hospitality',
      companyDescription: 'A new place',
      siteNotes: 'Ring twice',
      currentNavStep: 'CONFIRM_ADDRESS',
      contractVersion: 1,
    };
    // Only the company name differs from the call that succeeds next, so the name alone causes
    // this refusal. The body is an object with a numeric code here, not a text as for a wrong
    // verification code. The verification code must also outlive the refusal, because the next
    // call sends it again.
    expect(await guest('POST /main/api/users/createUser', { ...account, companyName: 'the copper kettle' })).toEqual({
      status: 422,
      body: { code: 11000 },
    });
    const { token } = ok(
      await guest<{ token: string }>('POST /main/api/users/createUser', { ...account, companyName: 'New Place' }),
    );
    const business = visitor(marketplace, token);
    const user = await me(business);
    // One call has made two linked records: the user's entityId holds the company, and the
    // company's creator points back to the user. Company fields such as siteNotes were sent flat
    // with the account and end up on the company.
    expect(user).toMatchObject({
      currentNavStep: 'CONFIRM_ADDRESS',
      contractVersion: 1,
      address: { city: 'Montreal', province: 'Quebec' },
      customer: { hasCreditCard: false },
      entityId: { name: 'New Place', siteNotes: 'Ring twice', description: 'A new place', creator: { _id: user._id } },
    });

    expect(ok(await business('POST /main/api/createUserFromAdmin/checkEmailStatus', { email }))).toEqual({
      status: false,
    });
    // The status turns from false to true through this exemption alone, as the same question is
    // asked before and after it.
    ok(await guest('POST /__dev/exempt', { email, agreement: true }));
    expect(ok(await business('POST /main/api/createUserFromAdmin/checkEmailStatus', { email }))).toEqual({
      status: true,
    });

    const contract_signed = '2027-05-03T10:00:00-04:00';
    // The whole user record goes along and still says contractVersion 1. The 2 in
    // clientNewContract must win, and the signing time sits beside the user here, not inside it as
    // for the worker.
    const signing = { file: pdfOf('Agreement', []), user, clientNewContract: 2, contract_signed };
    ok(await business('POST /main/api/users/contractSend/all', signing));
    // Unlike a worker, a business finishes its sign-up with a plain save of this flag, here after
    // it has signed.
    const done = ok(await business(`PUT /main/api/users/${user._id}`, { isSignupProcessComplete: true }));
    expect(done).toMatchObject({ isSignupProcessComplete: true, contractVersion: 2, contract_signed });
  });
});

/**
 * Signs in by address with PASSWORD, so it works just for accounts whose password a test has
 * already set to that. A call that succeeds is thereby also the proof that the reset took effect.
 */
async function signInWith(marketplace: Marketplace, email: string): Promise<Send> {
  const credentials = { email, password: PASSWORD };
  const { token } = ok(await visitor(marketplace)<{ token: string }>('POST /main/auth/local', credentials));
  return visitor(marketplace, token);
}

describe('passwords', () => {
  it('are set anew by a link that works once', async () => {
    const marketplace = start();
    const guest = visitor(marketplace);
    const email = 'worker@rostly.example';
    expect(await guest('POST /main/api/appInfo/forgotPassword', { email: 'nobody@x.example' })).toEqual({
      status: 404,
      body: 'USER_NOT_FOUND',
    });
    ok(await guest('POST /main/api/appInfo/forgotPassword', { email }));
    const [link] = (await newestMail(marketplace, email)).links;
    // The token is cut out of the link's hash route. If the link had another form, token would be
    // undefined and the reset below could not succeed.
    const token = /^#\/auth\/reset-password\/(.+)$/.exec(link)?.[1];
    const reset = { password: PASSWORD, confirmPassword: PASSWORD, token };
    ok(await guest('PUT /main/api/appInfo/resetPassword', reset));
    // Sending the identical request again shows that the first use spent the link.
    expect(await guest('PUT /main/api/appInfo/resetPassword', reset)).toEqual({
      status: 422,
      body: 'This link is no longer valid',
    });
    expect((await guest('POST /main/auth/local', { email, password: 'Rostly-2027' })).status).toBe(422);
    const worker = await signInWith(marketplace, email);
    const { _id } = await me(worker);

    const change = { oldPassword: PASSWORD, newPassword: 'Newer-Word-2' };
    ok(await worker(`PUT /main/api/users/${_id}/password`, change));
    // The change is repeated as it was: PASSWORD was right the first time and is the old password
    // no longer, so the second attempt has to fail.
    expect((await worker(`PUT /main/api/users/${_id}/password`, change)).body).toBe('The old password is wrong');

    // Blocking acts on both ways in: the token already issued stops working with 401, and a new
    // sign-in gets 403 although the password is right.
    ok(await worker('POST /main/api/users/markBlocked', {}));
    expect((await worker('GET /main/api/users/me')).status).toBe(401);
    expect(await guest('POST /main/auth/local', { email, password: 'Newer-Word-2' })).toEqual({
      status: 403,
      body: { message: 'This account is blocked' },
    });
  });

  it('are not needed with a sign-in link, and a business that carries a token sets its own', async () => {
    const marketplace = start();
    const guest = visitor(marketplace);
    const email = 'business@rostly.example';
    const { links } = ok(await guest<Mail>('POST /__dev/login-link', { email }));
    const linkToken = links[0].split('token=')[1];
    // A sign-in link uses the ordinary sign-in route: its token stands in the email field and a
    // fixed word in the password field. The next line sends that word with the real address, where
    // it must not open the account.
    ok(await guest('POST /main/auth/local', { email: linkToken, password: 'link-login' }));
    expect((await guest('POST /main/auth/local', { email, password: 'link-login' })).status).toBe(422);

    // Puts a token straight on the record, without a mail. The reset route has to honour it like a
    // mailed one and remove it from the record afterwards.
    ok(await guest('PATCH /__dev/user', { email, resetPasswordToken: 'first-visit' }));
    const reset = { password: PASSWORD, confirmPassword: PASSWORD, token: 'first-visit' };
    ok(await guest('PUT /main/api/appInfo/resetPassword', reset));
    expect((await me(await signInWith(marketplace, email))).resetPasswordToken).toBe('');
    expect((await guest('PUT /main/api/appInfo/resetPassword', { ...reset, token: '' })).status).toBe(422);
  });
});

describe('availability', () => {
  it('is by date or by the week, and a business that hired the worker can only take days away', async () => {
    const marketplace = start();
    const worker = await signIn(marketplace, 'worker');
    const business = await signIn(marketplace, 'business');
    const path = `/main/api/users/${worker.id}/updateStafferAvailability`;
    // Times arrive as text with a point and are stored as numbers, so 18.30 becomes 18.3. The end,
    // 29.59, lies beyond 24 and is kept as it is instead of being wrapped.
    ok(await worker(`PUT ${path}`, { schedule: { availability: [{ day: 'Monday', from: '18.30', to: '29.59' }] } }));
    expect((await me(worker)).schedule?.availability).toEqual([{ day: 'Monday', from: 18.3, to: 29.59 }]);

    const days = [{ date: 'May 4th 2027' }, { date: 'May 5th 2027' }];
    ok(await worker(`PUT ${path}`, { availability_schedule: days }));
    // Saving dates empties the weekly availability, so the two kinds never stand side by side
    // after this call.
    expect(await me(worker)).toMatchObject({ schedule: { availability: [] }, availability_schedule: days });

    // Of the worker's 4 and 5 May this keeps the 5th, and it adds 9 May and a bio, which a
    // business may not do. The same object is sent before and after the hire, so the hire alone
    // makes the difference.
    const fewer = { availability_schedule: [days[1], { date: 'May 9th 2027' }], availability_status: true, bio: 'x' };
    expect(await business(`PUT /main/api/users/${worker.id}`, fewer)).toEqual({
      status: 403,
      body: { message: 'You are not allowed to do this' },
    });
    // A five-hour shift that starts a day from now. Its acceptance creates the link between
    // business and worker that the second save depends on.
    const offer = {
      staffersAndShifts: [{ staffer: worker.id }],
      skill: 'bartender',
      rate: 20,
      shiftStartTime: NOW + DAY,
      shiftEndTime: NOW + DAY + 18_000,
      timeZone: 'America/Toronto',
    };
    ok(await business('POST /business/api/jobs/createShiftRequest', offer));
    const [offered] = await news(worker, worker.id);
    ok(await worker(`PUT /main/api/jobs/${offered.job?._id}/acceptHireRequest`, { stafferId: worker.id }));
    ok(await business(`PUT /main/api/users/${worker.id}`, fewer));
    // What remains is the overlap of both lists: 4 May was taken away, and 9 May was not the
    // worker's to begin with. The bio is passed over without an error.
    expect(await me(worker)).toMatchObject({
      availability_schedule: [days[1]],
      bio: expect.stringContaining('Ten years') as string,
    });
  });
});
