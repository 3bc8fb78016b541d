/*
 * Plays the paperwork around a job through the marketplace's HTTP calls: credentials and other
 * uploads, teams, blocked workers, and the patients, tasks and notes of home care. Each test
 * builds its own marketplace with `start`, signs accounts in and sends calls as them, so no state
 * passes from one test to the next. Forms with a file go through `upload`, everything else through
 * the senders that `signIn` and `visitor` return. Within a test the order of the calls matters,
 * since later expectations rest on what earlier calls left behind.
 */
import { describe, expect, it } from 'vitest';
import type { Team } from '../../src/app/records/users/team.ts';
import type { Certificate } from '../../src/app/records/users/certificate.ts';
import type { HomecareClient, UserRecord } from '../../src/app/records/users/user-record.ts';
import type { CertificateUploadReply, PatientAddedReply } from '../../src/app/records/requests/user-requests.ts';
import type { Shift, ShiftRequestItem } from '../../src/app/records/shifts/shift.ts';
import type { Mail } from '../store/market.ts';
import { createMarketplace, type Marketplace } from '../marketplace.ts';
import { ok, type Reply, type Send, signIn, visitor } from './test-client.ts';
import { news } from './test-scenes.ts';

/**
 * 14:00 UTC is 10:00 in Toronto. The calls take and return times in seconds, hence the division;
 * `start` multiplies by 1000 again because the `now` option is in milliseconds.
 */
const NOW = Date.UTC(2027, 4, 3, 14) / 1000;
const DAY = 86_400;

/**
 * `now` returns the same moment at every call, so time moves only when a test advances the clock
 * through a `/__dev/clock` call. Even with the seed `none` the accounts used here can sign in.
 */
const start = () => createMarketplace({ now: () => NOW * 1000, seed: 'none' });

/** Sends a form with one file, as pages and devices do. */
async function upload(
  marketplace: Marketplace,
  name: string,
  call: string,
  field: string,
  fields: object = {},
): Promise<Reply<CertificateUploadReply>> {
  // Signs in afresh for every upload, so a caller passes just the account's name and needs no
  // token of its own.
  const credentials = { email: `${name}@rostly.example`, password: 'Rostly-2027' };
  const { token } = ok(await visitor(marketplace)<{ token: string }>('POST /main/auth/local', credentials));
  const body = new FormData();
  body.append(field, new File(['content'], 'Scan.PDF', { type: 'application/pdf' }));
  // Form fields are text: `true` arrives as "true" and a time as its digits, so the receiving call
  // has to convert them back.
  for (const [key, value] of Object.entries(fields)) body.append(key, String(value));
  // Only the first two parts are kept, so a raw space in the path would cut it short. Callers
  // therefore encode types that contain spaces.
  const [method, path] = call.split(' ');
  const headers = { Authorization: `Bearer ${token}` };
  // No Content-Type is set by hand: `Request` derives it from the `FormData` together with the
  // boundary between the parts, which a fixed header would lack.
  const response = await marketplace.fetch(new Request(`http://127.0.0.1:4300${path}`, { method, headers, body }));
  const text = await response.text();
  // A success is parsed as JSON whatever its content type; a refusal stays plain text, so that
  // `ok` can quote it in its error.
  return { status: response.status, body: (response.ok ? JSON.parse(text) : text) as CertificateUploadReply };
}

describe('credentials', () => {
  const POST = 'POST /main/api/certificates/uploadMultipleCertificates';

  it('are uploaded, judged, replaced, expire and go', async () => {
    const marketplace = start();
    const worker = await signIn(marketplace, 'worker');
    const dev = visitor(marketplace);
    // The ampersand and the spaces make this type a good probe: in a query it must be encoded, or
    // the value would end after "ID ", while the form's field name carries it as it is.
    const type = 'Government Issued Photo ID & Eligibility';
    const ofType = async () =>
      ok(
        await worker<Certificate[]>(
          `GET /main/api/certificates/getStafferCertificateByType/${worker.id}?type=${encodeURIComponent(type)}`,
        ),
      );
    // The account may hold credentials of this type already. Their number doubles as the index of
    // the one uploaded next: with 2 held before, the new one is at `[2]`. This relies on additions
    // going to the end of the list.
    const before = (await ofType()).length;
    const fields = { type, userApproved: true, province: 'Ontario', expiryDate: NOW + DAY };
    const { certificateResult } = ok(await upload(marketplace, 'worker', POST, `certificates[${type}][0]`, fields));
    const [{ _id, url }] = certificateResult[type];
    expect(url).toMatch(/^\/\/.*\.pdf$/);
    // The address comes without a scheme, so one is put in front. The file is fetched without a
    // token.
    const file = await marketplace.fetch(new Request(`http:${url}`));
    expect(await file.text()).toBe('content');

    ok(
      await dev('POST /__dev/credential', {
        email: 'worker@rostly.example',
        type,
        isApproved: false,
        reason: 'Blurred',
      }),
    );
    // Reads the list again at each use, so every expectation sees the state after the latest call.
    const newest = async () => (await ofType())[before];
    expect(await newest()).toMatchObject({
      _id,
      isApprove: false,
      markCertificateAsRejected: { isRejected: true, reason: 'Blurred' },
    });
    // `certificateId` names the credential to replace. The same `_id` at the same index afterwards
    // shows that the rejected one was renewed in place, with its rejection lifted, and not joined
    // by a second.
    const again = { ...fields, certificateId: _id };
    ok(await upload(marketplace, 'worker', 'PUT /main/api/certificates/update', `certificates[${type}][0]`, again));
    expect(await newest()).toMatchObject({ _id, isExpired: false, markCertificateAsRejected: { isRejected: false } });

    // The expiry sent here is null, yet the date given at the upload, `NOW + DAY`, is still
    // expected below: null leaves the stored date as it is, while the issue date is taken over.
    const dates = { stafferId: worker.id, type, issueDate: NOW - DAY, expiryDate: null };
    ok(await worker(`PUT /main/api/certificates/updateDocumentValidityDate/${_id}`, dates));
    // The credential expires one day after `NOW`, so two days forward put the clock a day past it.
    // Nothing else is sent, so `isExpired` has to follow from the clock alone.
    ok(await dev('POST /__dev/clock', { advance: 2 * DAY }));
    expect(await newest()).toMatchObject({ isExpired: true, issueDate: NOW - DAY, expiryDate: NOW + DAY });

    // Deleting takes the credential out of the list by type but keeps its record, which
    // `showDeleted=true` still returns, marked as deleted.
    ok(await worker(`DELETE /main/api/certificates/deleteCertificate/${worker.id}/${_id}/?isCOVID=false`));
    expect(await ofType()).toHaveLength(before);
    const all = `GET /main/api/certificates/getAllCertificatesByStafferId/${worker.id}?showDeleted=true`;
    expect(ok(await worker<Certificate[]>(all)).find((known) => known._id === _id)).toMatchObject({
      markCertificateAsRejected: { isDeleted: true },
    });
  });

  it('a police check or the proof of having applied for one is enough for a care worker', async () => {
    const marketplace = start();
    const worker = await signIn(marketplace, 'newcomer');
    const skills = [{ name: 'unregulated care provider', has: true }];
    ok(await worker(`PUT /main/api/users/${worker.id}`, { skills }));
    const complete = 'GET /main/api/certificates/checkRequiredCertificateIsUploaded';
    // Checked before the upload as well, so that the success further down can only come from the
    // receipt.
    expect(await worker(complete)).toEqual({ status: 409, body: 'Required credentials are missing' });

    const receipt = 'Receipt of Vulnerable Sector Check';
    // Here the type and the issue date travel in the query and not as form fields. The date lies
    // 20 days back, which the periods below are measured against.
    const call = `${POST}?type=${encodeURIComponent(receipt)}&issueDate=${NOW - 20 * DAY}`;
    ok(await upload(marketplace, 'newcomer', call, 'images'));
    ok(await worker(complete));
    // The type goes in unencoded: `visitor` splits a call at its first space only, and building
    // the `Request` encodes the rest. It would not do for a type with an ampersand.
    const held = async (period: number, duration: string) =>
      ok(
        await worker<Certificate[]>(
          `GET /main/api/certificates/checkCertificateByExpiryDateRange/${worker.id}?type=${receipt}&period=${period}&duration=${duration}`,
        ),
      ).length;
    // Eight weeks are 56 days and cover a receipt issued 20 days ago; two weeks are 14 days and do
    // not.
    expect([await held(8, 'weeks'), await held(2, 'weeks')]).toEqual([1, 0]);

    const state = `/main/api/attestationsAndDeclarations/${worker.id}`;
    expect(ok(await worker(`GET ${state}`))).toEqual([]);
    ok(await worker(`POST ${state}`, { type: 'vsc-declaration', certificateType: 'Vulnerable Sector Check' }));
    // 366 days lead to the same date a year on, as 29 February 2028 lies between.
    expect(ok(await worker(`GET ${state}`))).toEqual([{ vscDeclarationExpiry: NOW + 366 * DAY }]);
  });

  it('are shown to the businesses concerned, approved ones only', async () => {
    const marketplace = start();
    const worker = await signIn(marketplace, 'worker');
    const business = await signIn(marketplace, 'business');
    const seen = `GET /main/api/certificates/getApprovedCertificatesOfStaffer/${worker.id}/?isCOVID=false`;
    // With no shift linking the two yet, the business is refused. The same call succeeds below
    // once the worker has applied, without a hire.
    expect((await business(seen)).status).toBe(403);
    const shift = {
      'isABroadcastRequest.isTrue': true,
      skill: 'bartender',
      rate: 20,
      vacancies: 1,
      shiftStartTime: NOW + DAY,
      shiftEndTime: NOW + DAY + 18_000,
      timeZone: 'America/Toronto',
      homecareShift: { isTrue: false },
    };
    ok(await business('POST /business/api/jobs/broadcastRequest', shift));
    const list = 'GET /main/api/v2/jobs/available-shifts?showRecurringOnly=false&showMyApplications=false';
    // Takes the first shift listed, which is the posted one as long as the marketplace starts
    // without others. An empty list would fail right here with a TypeError.
    const [{ _id }] = ok(await worker<{ results: Shift[] }>(list)).results;
    ok(await worker(`PUT /main/api/jobs/${_id}/acceptBroadcastRequest`, { stafferId: worker.id }));
    const types = ok(await business<Certificate[]>(seen)).map(({ type }) => type);
    expect(types).toContain('Smart Serve Certified');
    expect(types).not.toContain('Food Handler Certified');
  });
});

describe('other uploads', () => {
  it('become the picture, the resume, the photo of apparel and a mail to support', async () => {
    const marketplace = start();
    const worker = await signIn(marketplace, 'newcomer');
    const send = (call: string, field: string, fields?: object) =>
      upload(marketplace, 'newcomer', `POST /main${call}`, field, fields);
    ok(await send('/api/users/avatar', 'images'));
    ok(await send('/api/users/resume', 'file'));
    // The name contains spaces and a slash. Unencoded, the first space would end the path when
    // `upload` splits the call.
    const item = encodeURIComponent('Kitchen Blacks/Whites (Optional)');
    ok(await send(`/api/users/uploadUniformPhoto?category=${item}`, 'images'));
    const user = ok(await worker<UserRecord>('GET /main/api/users/me'));
    expect(user).toMatchObject({
      resumeUrl: { name: 'Scan.PDF' },
      uniformPictureBOH: { kitchen_black_white: { status: 'pending' }, non_slip_shoes: { status: 'not uploaded' } },
    });
    const url = user.profileUrl?.url ?? '';
    // Puts the wanted size into the address as a segment of its own, after the first 46
    // characters. The position is fixed, so a change in the length of what precedes it breaks this
    // line. The expected body is the uploaded text itself: the size is accepted in the address but
    // the file comes back unscaled.
    const sized = `${url.slice(0, 46)}w_300,h_300/${url.slice(46)}`;
    expect(await (await marketplace.fetch(new Request(sized))).text()).toBe('content');

    // The bracketed names spell out a nested object, `details.subject.email` for example, in the
    // flat fields of a form. Only the recipient varies between the two uses.
    const form = (email: string) => ({
      'details[name]': 'Nico',
      'details[subject][name]': 'Other issues',
      'details[subject][email]': email,
      'details[message]': 'Where is my shift?',
    });
    ok(await send('/api/appInfo/sendContactUsEmail', 'file', form('support@rostly.example')));
    const [mail] = ok(await visitor(marketplace)<Mail[]>('GET /__dev/mail?to=support@rostly.example'));
    expect(mail).toMatchObject({ subject: 'Other issues' });
    expect(mail.text).toContain('Where is my shift?');
    // The recipient is part of the form, so the call has to turn down an address other than the
    // support one; otherwise the form could send mail to anybody.
    expect((await send('/api/appInfo/sendContactUsEmail', 'file', form('victim@x.example'))).status).toBe(422);
  });
});

describe('teams and blocks', () => {
  it('a worker joins with the code until the team is gone', async () => {
    const marketplace = start();
    const worker = await signIn(marketplace, 'worker');
    const business = await signIn(marketplace, 'business');
    // Takes the last team of the list as the newest, so it depends on teams being listed in the
    // order of their creation.
    const newest = async () =>
      ok(await business<Team[]>(`GET /main/api/teams/allTeams/${business.entity}`)).slice(-1)[0];
    const ben = await signIn(marketplace, 'ben.stone');
    const team = { name: 'Night crew', staffers: [ben.id], entityId: business.entity };
    ok(await business('POST /main/api/teams/createTeam', team));
    const { _id, code } = await newest();
    // Empties the team again, so that the joining worker is its only member below. Creation names
    // the members `staffers`, the update `teamStaffers`.
    ok(await business(`PATCH /main/api/teams/updateTeam/${_id}`, { teamStaffers: [] }));
    expect(code).toMatch(/^[A-Z0-9]{6}$/);

    // The code is issued in capitals and sent in lower case: joining must not depend on the case.
    const join = () => worker(`PUT /main/api/teams/addUserInATeam/${worker.id}`, { code: code.toLowerCase() });
    ok(await join());
    // Joining again succeeds without effect. The expectation below would catch a duplicate, as
    // `toMatchObject` wants arrays of equal length.
    ok(await join());
    expect((await newest()).staffers).toMatchObject([{ _id: worker.id, firstName: 'Sam' }]);
    const stranger = await signIn(marketplace, 'hotel');
    expect((await stranger(`DELETE /main/api/teams/removeTeam/${_id}`)).status).toBe(403);
    ok(await business(`DELETE /main/api/teams/removeTeam/${_id}`));
    expect(await join()).toEqual({ status: 404, body: 'No team has this code' });
  });

  it('a blocked worker is on the list of the blocked ones and on no other', async () => {
    const marketplace = start();
    const worker = await signIn(marketplace, 'worker');
    const business = await signIn(marketplace, 'business');
    const ids = async (call: string) => ok(await business<UserRecord[]>(call)).map((user) => user._id);
    const unblocked = `GET /main/api/users/list/unblocked/?findListOf=staffers&entityId=${business.entity}`;
    expect(await ids(unblocked)).toContain(worker.id);
    const times = { shiftStartTime: NOW + DAY, shiftEndTime: NOW + DAY + 18_000 };
    ok(await business('POST /business/api/jobs/broadcastRequest', { skill: 'bartender', rate: 20, ...times }));
    // The posting reaches the worker as a notification, which is where the shift's id is read
    // from.
    const shiftId = (await news(worker))[0].job?._id;
    // Applies before being blocked, so that the refused hire below concerns an application that
    // exists.
    ok(await worker(`PUT /main/api/jobs/${shiftId}/acceptBroadcastRequest`, {}));

    const body = { blockedId: worker.id, type: 'staffer' };
    ok(await business(`POST /main/api/users/blockbyId/${business.id}`, body));
    // The block acts on both sides: the business cannot hire the earlier applicant (409) and the
    // worker cannot apply again (403). The notification of the shift disappears from the worker's
    // news too.
    expect((await business(`POST /main/api/v2/jobs/${shiftId}/applicants/${worker.id}/hire`, {})).status).toBe(409);
    expect((await worker(`PUT /main/api/jobs/${shiftId}/acceptBroadcastRequest`, {})).status).toBe(403);
    expect(await news(worker)).toEqual([]);
    expect(await ids(unblocked)).not.toContain(worker.id);
    expect(await ids('GET /main/api/teams/allTeamMembers/Ontario')).not.toContain(worker.id);
    const { blocked_list } = ok(await business<UserRecord>('GET /main/api/users/me'));
    expect(blocked_list?.at(-1)).toMatchObject({ _id: worker.id, firstName: 'Sam', profileUrl: { url: /^http/ } });
    ok(await business(`POST /main/api/users/unblockbyId/${business.id}`, body));
    expect(await ids(unblocked)).toContain(worker.id);
  });
});

/**
 * Reads patients and tasks from the signed-in user's own record, since most changes answer just
 * "success". An account without a home care client yields two empty lists.
 */
async function catalogue(care: Send): Promise<Required<Pick<HomecareClient, 'patients' | 'tasks'>>> {
  const { patients = [], tasks = [] } =
    ok(await care<UserRecord>('GET /main/api/users/me')).entityId?.homecareClient ?? {};
  return { patients, tasks };
}

describe('home care', () => {
  it('keeps patients and tasks of the business itself', async () => {
    const marketplace = start();
    const care = await signIn(marketplace, 'homecare');
    const stranger = await signIn(marketplace, 'business');
    const patients = `/main/api/entitys/${care.entity}/patient`;
    // Only the street line is sent; province, country and, as seen further down, the city "Ottawa"
    // are filled in by the marketplace.
    const sent = { id: 'P-200', address: { street: '9 Pine Path, Ottawa' } };
    const added = ok(await care<PatientAddedReply>(`POST ${patients}`, sent));
    expect(added).toMatchObject({
      msg: 'success',
      patient: { id: 'P-200', address: { province: 'Ontario', country: 'ca' } },
    });
    const { _id } = added.patient;
    // `id` is the business's own number for the patient and may change, here from P-200 to P-201;
    // `_id` stays and is what the addresses use.
    const patient = { ...added.patient, id: 'P-201' };
    expect((await stranger(`PUT ${patients}/${_id}`, { patient })).status).toBe(403);
    expect(ok(await care(`PUT ${patients}/${_id}`, { patient }))).toBe('success');
    expect((await catalogue(care)).patients.at(-1)).toMatchObject({ id: 'P-201', address: { city: 'Ottawa' } });
    expect(ok(await care(`DELETE ${patients}/${_id}`))).toBe('success');

    const tasks = `/main/api/entitys/${care.entity}/tasks`;
    const task = { title: 'Walk', description: 'Half an hour' };
    expect(ok(await care(`POST ${tasks}`, { task }))).toBe('success');
    const [{ _id: taskId }] = (await catalogue(care)).tasks.slice(-1);
    expect(ok(await care(`PUT ${tasks}/${taskId}`, { task: { ...task, title: 'Long walk' } }))).toBe('success');
    expect((await catalogue(care)).tasks.at(-1)).toMatchObject({ _id: taskId, title: 'Long walk' });
    // Deleting a task takes its id from the query, while changing one takes it from the path.
    expect(ok(await care(`DELETE ${tasks}/?taskId=${taskId}`))).toBe('success');
    expect(await catalogue(care)).toMatchObject({ patients: { length: 3 }, tasks: { length: 3 } });
  });

  it('lets the hired worker alone mark tasks and write notes', async () => {
    const marketplace = start();
    const care = await signIn(marketplace, 'homecare');
    const nurse = await signIn(marketplace, 'nurse');
    const { patients, tasks } = await catalogue(care);
    // Naming the nurse in `staffersAndShifts` makes this a request to one worker instead of a
    // broadcast. The visit carries a patient with just one task, the one completed below.
    const visit = {
      staffersAndShifts: [{ staffer: nurse.id }],
      skill: 'registered nurse',
      rate: 46,
      shiftStartTime: NOW + DAY,
      shiftEndTime: NOW + DAY + 18_000,
      timeZone: 'America/Toronto',
      homecareShift: { isTrue: true, patients: [{ ...patients[0], tasks: [tasks[0]] }] },
    };
    ok(await care('POST /business/api/jobs/createShiftRequest', visit));
    const _id = (await news(nurse))[0].job?._id;
    // The patient goes by the business's own `id`, the task by its `_id`; mixing them up would
    // point at nothing.
    const done = { patientId: patients[0].id, taskId: tasks[0]._id };
    const complete = `PUT /main/api/v2/jobs/${_id}/tasks/complete`;
    // An offer alone gives no right to mark tasks. The identical call succeeds once the request
    // has been accepted.
    expect((await nurse(complete, done)).status).toBe(403);
    ok(await nurse(`PUT /main/api/jobs/${_id}/acceptHireRequest`, { stafferId: nurse.id }));
    ok(await nurse(complete, done));

    const notes = `/main/api/v2/jobs/${_id}/care-notes`;
    ok(await nurse(`PUT ${notes}`, { patientId: patients[0].id, careNotes: 'Slept well' }));
    expect(ok(await care(`GET ${notes}`))).toEqual({
      careNotes: [{ patientId: patients[0].id, careNote: 'Slept well' }],
    });
    const list = 'GET /main/api/v2/jobs/client-shifts?preset=calendarShift';
    const [shift] = ok(await care<{ results: ShiftRequestItem[] }>(list)).results;
    expect(shift.homecareShift.patients?.[0]).toMatchObject({ tasks: [{ isCompleted: true }] });
    // Searches the whole shift as text, so the note may not turn up in any field of the list; it
    // is read through the `care-notes` call alone.
    expect(JSON.stringify(shift)).not.toContain('Slept well');
  });
});
