/*
 * Runs what a business does with its requests (hiring, rejecting, raising a rate, editing,
 * deleting) against a test marketplace that answers the app's HTTP calls. The business and worker
 * accounts also call that server directly, to post, apply, confirm or delete behind the app's
 * back. Popups, the loading overlay and the questions are replaced by objects that record texts or
 * give prepared answers. Most tests post a shift or a group with an applicant, run an action, and
 * then compare the calls that the server has seen, the messages shown and the list.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type Account, ok, signIn } from '@marketplace/tests/test-client';
import { type TestMarketplace, useMarketplace } from '@marketplace/tests/testing';
import { authReducer, initialAuthState } from '@app/core/store/auth-reducer';
import { AUTH_FEATURE } from '@app/core/store/auth-selectors';
import type { Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { authInterceptor, baseUrlInterceptor } from '@app/core/server/interceptors';
import { LoadingService } from '@app/ui/popups/loading-service';
import type { ModalOptions } from '@app/ui/popups/modal-options';
import { PopupService } from '@app/ui/popups/popup-service';
import { nowInSeconds } from '@app/core/time/present';
import { addDays, DAY, formatIso, formatTime, HOUR, parseTime, type Seconds, zoneNamed } from '@app/core/time/time';
import type { RecurrentShiftTemplateEdit } from '@app/records/requests/posting-requests';
import { type Question, Questions } from '@app/ui/page/questions';
import type { FieldQuestion } from '@app/ui/popups/field-popup-component';
import { ApplicantActions } from './applicant-actions';
import { ShiftEditors } from './editors/shift-editors';
import { lateFee } from './late-fee';
import { withoutDayOf } from '@app/shifts/rules/hired-day';
import type { ApplicantActionEvent, ListedShiftRequest } from './requests-contract';
import { ShiftRequestActions } from './shift-request-actions';
import { ShiftRequestList } from './shift-request-list';
import { PresentRequests } from './present-requests';
import type { SaveResult } from './editors/editor-messages';
import type { RecurrenceEdit } from './editors/edit-recurrent-shift-modal-component';
import { TORONTO, VANCOUVER } from '@testing/zones';

/**
 * The two ways to post. posted() also tells by this value whether to send and look up a group, so
 * a test picks its kind of request with it.
 */
const SINGLE = 'POST /business/api/jobs/broadcastRequest';
const GROUP = 'POST /business/api/recurringShifts/broadcastRequest';

/**
 * The services are provided on the component, so they share one ShiftRequestList: what the actions
 * reload is what the tests read.
 */
@Component({
  template: '',
  providers: [ShiftRequestList, ApplicantActions, ShiftEditors, ShiftRequestActions],
  host: { class: 'ion-page' },
})
class Page {
  readonly list = inject(ShiftRequestList);
  readonly actions = inject(ShiftRequestActions);
  readonly applicants = inject(ApplicantActions);
}

describe('what a business does with its requests', () => {
  let marketplace: TestMarketplace;
  let business: Account;
  let worker: Account;
  let list: ShiftRequestList;
  let actions: ShiftRequestActions;
  let applicants: ApplicantActions;
  /** "heading: message" of what was shown, with "(loading)" if the overlay lay above it. */
  let shown: string[];
  // Set while the replaced overlay runs its work, and read when a message is recorded.
  let isLoading: boolean;
  // One pair of mocks serves the whole suite, which is why beforeEach has to reset them. ask gives
  // a bare word, askFor an answer with the typed value.
  const questions = { ask: vi.fn(), askFor: vi.fn() };
  const editor = vi.fn();
  // Without an argument the question was left. An empty string is still a yes, with nothing in the
  // field.
  const typed = (value?: string) => (value === undefined ? { answer: 'left' } : { answer: 'yes', value });
  // Matches part of a call, so "rebroadcastShift" counts for single shifts and groups alike.
  const sent = (part: string) => marketplace.seen.filter((call) => call.includes(part)).length;

  beforeEach(async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    marketplace = useMarketplace({ seed: 'none' });
    business = await signIn(marketplace, 'business');
    worker = await signIn(marketplace, 'worker');
    // The store starts with these two, so that the app's services run as the signed-in business.
    const [token, user] = [
      await marketplace.token('business@rostly.example'),
      ok(await business<UserRecord>('GET /main/api/users/me')),
    ];
    shown = [];
    isLoading = false;
    // tell is the real method run on this object, so it ends in the showModal below and the texts
    // are recorded as the business would read them. What the app opens with open goes to the
    // editor mock.
    const popups = {
      tell: PopupService.prototype.tell,
      open: editor,
      showModal: async ({ heading, message }: ModalOptions) =>
        void shown.push(`${heading}: ${message as string}${isLoading ? ' (loading)' : ''}`),
    };
    // The flag falls in finally, so a message told after failed work isn't marked. One told from
    // within the work gets " (loading)" and breaks the comparisons in the tests.
    const during = async (work: () => Promise<unknown>) => {
      isLoading = true;
      try {
        return await work();
      } finally {
        isLoading = false;
      }
    };
    TestBed.configureTestingModule({
      providers: [
        provideRouter([]),
        provideTranslateService({ lang: 'en' }),
        provideHttpClient(withInterceptors([baseUrlInterceptor, authInterceptor])),
        provideStore(
          { [AUTH_FEATURE]: authReducer },
          { initialState: { [AUTH_FEATURE]: { ...initialAuthState, token, user } } },
        ),
        { provide: NavController, useValue: {} },
        { provide: PopupService, useValue: popups },
        { provide: LoadingService, useValue: { during } },
        { provide: Questions, useValue: questions },
      ],
    });
    // Resetting also drops one-time answers that the test before didn't use up. A field question
    // is left by default; ask has no default, so a test that needs a yes or a no has to prepare
    // it.
    questions.askFor.mockReset().mockResolvedValue(typed());
    questions.ask.mockReset();
    ({ list, actions, applicants } = TestBed.createComponent(Page).componentInstance);
    // Runs the effects still pending after the component was created, before the test works with
    // the list.
    TestBed.tick();
  });

  // Takes back the fetch that some tests make fail; the calls of the next test would be lost
  // otherwise.
  afterEach(() => vi.unstubAllGlobals());

  /** Posts a shift, or three in a row, lets the worker apply and shows it in the list. */
  async function posted(call: string, ahead: Seconds = DAY): Promise<ListedShiftRequest> {
    // Starts on a full hour. At 14:25 with two hours ahead this gives 16:00, so the start lies
    // more than one and at most two hours away. The tests about the late fee need it to be under
    // three.
    const start = nowInSeconds() - (nowInSeconds() % HOUR) + ahead;
    const times = { shiftStartTime: start, shiftEndTime: start + 4 * HOUR };
    const job = {
      'isABroadcastRequest.isTrue': true,
      skill: 'bartender',
      rate: 20,
      vacancies: 1,
      timeZone: 'America/Toronto',
      ...times,
    };
    // The day of the start and the two after it, as offsets of 0, 1 and 2 days, written as dates
    // in Toronto like the job's own zone.
    const jobDates = [1, 2, 3].map((days) => formatTime(start + (days - 1) * DAY, 'MM/DD/YYYY', TORONTO));
    const group = { startTime: start, endTime: start + 4 * HOUR, jobDates, job };
    ok(await business(call, call === GROUP ? group : job));
    await list.requests.reload();
    // Looked up afresh after each reload, as the earlier item knows nothing of the applicant. It
    // takes the first of its kind, so a test can post one shift and one group side by side.
    const find = () => list.broadcastedJobs().find(({ recurringShift }) => recurringShift.isTrue === (call === GROUP));
    const item = find() as ListedShiftRequest;
    ok(await worker(`PUT ${pathOf(item)}/acceptBroadcastRequest`, { stafferId: worker.id }));
    await list.requests.reload();
    return find() as ListedShiftRequest;
  }

  // A single shift has a string for its id, a group an object with groupJobId, and the server
  // keeps them under different paths.
  const pathOf = ({ _id }: ListedShiftRequest) =>
    typeof _id === 'string' ? `/main/api/jobs/${_id}` : `/main/api/recurringShifts/${_id.groupJobId}`;

  // Gives a copy that names a template; the listed item stays as it is. Editing or deleting such a
  // group goes through the editor mock, while deleting one without a template asks with askFor.
  const ofTemplate = (group: ListedShiftRequest) =>
    ({ ...group, recurrentShiftTemplateId: { _id: 'template' } }) as ListedShiftRequest;

  // The applicant is taken from the item's own recipients, so the item has to come from the list
  // as it was loaded after the posting.
  function choice(jobItem: ListedShiftRequest): ApplicantActionEvent {
    const staffer = jobItem.isABroadcastRequest.broadcastedStaffer?.find(({ _id }) => _id === worker.id) as UserRecord;
    return { jobItem, staffer, attendantStatus: 'interested', sortBy: 'shifts' };
  }

  it.each([
    ['a shift', SINGLE],
    ['a group', GROUP],
  ])('hires somebody for %s once, however fast the taps', async (_what, call) => {
    const event = choice(await posted(call));
    // All three start before the first has finished. One hire gets through, and the second hire
    // and the rejection are dropped without a message.
    await Promise.all([applicants.hireStaffer(event), applicants.hireStaffer(event), applicants.rejectStaffer(event)]);
    expect([sent('/hire'), sent('reject')]).toEqual([1, 0]);
    // The pattern allows no opening bracket, so it also proves that the message came after the
    // loading overlay had gone.
    expect(shown).toEqual([expect.stringMatching(/^Request Approved: [^(]*$/)]);
    expect(list.broadcastedJobs()[0].staffersAndShifts[0]).toMatchObject({ staffer: worker.id, state: 'accepted' });
  });

  it.each([
    ['frees the day of the shift', 200, 2],
    ['lets the hire stand when the day cannot be freed', 500, 3],
  ])('%s', async (_what, status, daysLeft) => {
    // Today and tomorrow are both free because a start before six in the morning counts for the
    // evening before. At 02:10 the posted shift begins tomorrow at 02:00 and takes today; at 14:10
    // it begins tomorrow at 14:00 and takes tomorrow. Either way one of the three days goes.
    const availability_schedule = [0, 1, 5].map((days) => ({
      date: formatTime(addDays(nowInSeconds(), days, TORONTO), 'MMMM Do YYYY', TORONTO),
    }));
    const call = 'PUT /api/users/:userId/updateStafferAvailability';
    ok(await worker(call.replace('/api', '/main/api').replace(':userId', worker.id), { availability_schedule }));
    const event = choice(await posted(SINGLE));
    // Prepared after the worker has saved the three days, since that uses the same call and has to
    // succeed. The failure then meets the update that follows the hire.
    if (status !== 200) await marketplace.dev('POST /next', { call, status });
    await applicants.hireStaffer(event);
    expect(ok(await worker<UserRecord>('GET /main/api/users/me')).availability_schedule).toHaveLength(daysLeft);
    expect(shown).toEqual([expect.stringContaining('Request Approved')]);
    expect(list.broadcastedJobs()[0].staffersAndShifts).toHaveLength(1);
  });

  it.each([VANCOUVER, zoneNamed('Pacific/Auckland')!])(
    'counts a start at night in %s for the evening before',
    (zone) => {
      const [fourth, fifth] = [{ date: 'March 4th 2025' }, { date: 'March 5th 2025' }];
      // Gives the days that remain free. Parsing the start, writing its date and taking out the
      // day all use the same zone, or the border would move by the hours between two zones.
      const left = (start: string) => {
        const shiftStartTime = parseTime(`2025-03-05 ${start}`, 'YYYY-MM-DD HH:mm', zone) ?? 0;
        return withoutDayOf({ shiftDate: formatIso(shiftStartTime, zone), shiftStartTime }, [fourth, fifth], zone);
      };
      // Six o'clock is the border: at 05:59 on March 5th the shift takes the 4th and leaves the
      // 5th, at 06:00 it is the other way round.
      expect([left('05:59'), left('06:00')]).toEqual([[fifth], [fourth]]);
    },
  );

  it('says why somebody cannot be hired', async () => {
    const item = await posted(SINGLE);
    const event = choice(item);
    const withdraw = { rostlyId: worker.id, shiftUnapplied: true };
    const hired = { staffer: 'w', state: 'accepted', active: true, isConfirmedShift: true } as const;

    // Somebody whose status is pending brings neither a call nor a message, which is why five
    // attempts leave four messages.
    await applicants.hireStaffer({ ...event, attendantStatus: 'pending' });
    // The request has one vacancy, and this other worker fills it.
    await applicants.hireStaffer({ ...event, jobItem: { ...item, staffersAndShifts: [hired] } });
    await applicants.hireStaffer({ ...event, jobItem: { ...item, shiftEndTime: nowInSeconds() - 1 } });
    expect(sent('/hire')).toBe(0);
    // The worker withdraws on the server while the event still says "interested", so the app can't
    // learn of it from the event.
    ok(await worker(`PUT ${pathOf(item)}/unApplyFromShift`, withdraw));
    await applicants.hireStaffer(event);
    // The body is a page and not a sentence for the business, so a fixed text is expected in its
    // place.
    await marketplace.dev('POST /next', { call: 'PUT /api/jobs/:jobId/isStaffer', status: 400, text: '<html></html>' });
    await applicants.hireStaffer(event);
    expect(shown).toEqual([
      'Sorry!: Vacancies are full',
      'Sorry!: Sorry, this shift is no longer available',
      'Sorry: This application was withdrawn',
      'Sorry: The staffer is no longer available in the slot.',
    ]);
  });

  it.each([
    [SINGLE, 'POST /api/v2/jobs', undefined],
    [SINGLE, 'POST /api/v2/jobs', 500],
    [SINGLE, 'POST /api/v2/jobs', 504],
    [GROUP, 'POST /api/v2/recurringShifts', 504],
  ])('looks up whether somebody is hired when the answer gets lost (%s, %s, %s)', async (posting, call, status) => {
    const event = choice(await posted(posting));
    // The server carries out the hire, but its answer is lost, with or without an error status.
    // The message therefore speaks of the connection and not of a refusal, and the list shows the
    // one hire.
    await marketplace.dev('POST /next', { call, lost: 'answer', status });
    await applicants.hireStaffer(event);
    expect(shown).toEqual([expect.stringContaining('check your connection')]);
    expect(list.broadcastedJobs()[0].staffersAndShifts).toHaveLength(1);
  });

  it.each([
    ['hireStaffer', SINGLE],
    ['hireStaffer', GROUP],
    ['rejectStaffer', SINGLE],
  ] as const)('offers nobody again after %s (%s) when the list cannot be reloaded', async (answer, call) => {
    const event = choice(await posted(call));
    // The day is selected while the list can still be loaded, because the test reads
    // selectedDateShifts after the reload has failed.
    await list.handleSliderTabSelection({ selectedItem: list.dateSlider()[0] });
    await marketplace.dev('POST /next', { call: 'GET /api/v2/jobs/client-shifts', lost: 'request' });
    await applicants[answer](event);
    expect(list.requests.hasFailed()).toBe(true);
    const [{ isABroadcastRequest, interestedStaffers }] = list.selectedDateShifts();
    // The old list stays on show when the reload fails, so the applicant has to be struck from it
    // on the spot, among the recipients and in the count. Otherwise the same person could be
    // chosen again.
    expect(isABroadcastRequest.broadcastedTo.filter(({ status }) => status === 'interested')).toEqual([]);
    expect(interestedStaffers).toBe(0);
  });

  it('tells the business what a rejection means', async () => {
    await applicants.rejectStaffer(choice(await posted(SINGLE)));
    expect(shown).toEqual(['Applicant Rejected: This applicant will not be hired for the shift.']);
  });

  it('keeps a rate that the network lost for the next try', async () => {
    const item = await posted(SINGLE);
    questions.askFor.mockResolvedValueOnce(typed('23.5'));
    vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
    // The first try offers 20, takes 23.5 and fails. The second offers the remembered 23.5, but
    // the question is left, which forgets it, so the third offers 20 again.
    for (let tries = 0; tries < 3; tries++) await actions.rebroadcastShiftAndUpdateRate(item);
    const offered = questions.askFor.mock.calls.map(([question]) => (question as FieldQuestion).field);
    expect(offered).toMatchObject([{ value: '20' }, { value: '23.5' }, { value: '20' }]);
  });

  it('says that somebody who applied for a group is booked by now', async () => {
    // Both are posted before the first hire, so the worker has applied for both. They start a day
    // ahead at the same hour, and hiring for the shift leaves the worker booked on the first day
    // of the group.
    const shift = choice(await posted(SINGLE));
    const group = choice(await posted(GROUP));
    await applicants.hireStaffer(shift);
    await applicants.hireStaffer(group);
    expect(shown[1]).toBe('Sorry: Contractor is no longer available at this time');
  });

  it.each([
    ['a shift', SINGLE],
    ['a group', GROUP],
  ])('raises the rate of %s and broadcasts it again', async (_what, call) => {
    const item = await posted(call);
    // Left, empty, unchanged and with a fraction of a cent: two of the four bring a message, and
    // none reaches the server.
    for (const rate of [undefined, '', '20', '25.555']) {
      questions.askFor.mockResolvedValueOnce(typed(rate));
      await actions.rebroadcastShiftAndUpdateRate(item);
    }
    expect(shown).toEqual([
      'Sorry!: Minimum rate allowed is $20.00',
      'Sorry!: Enter the rate in dollars and whole cents',
    ]);
    expect(sent('rebroadcastShift')).toBe(0);
    questions.askFor.mockResolvedValue(typed('22.25'));
    // Two taps at once send one request. 22.25 lies below one and a half times the present 20, so
    // no second question gets in the way.
    await Promise.all([actions.rebroadcastShiftAndUpdateRate(item), actions.rebroadcastShiftAndUpdateRate(item)]);
    expect(sent('rebroadcastShift')).toBe(1);
    expect(shown[2]).toContain('Shift Rebroadcasted');
    const [raised] = list.broadcastedJobs();
    expect(raised).toMatchObject({ rate: 22.25 });
    questions.askFor.mockResolvedValue(typed());
    await actions.rebroadcastShiftAndUpdateRate(raised);
    // The raised rate is now the present one, so it is what the next question offers.
    expect(questions.askFor.mock.lastCall).toMatchObject([{ field: { value: '22.25' } }]);
  });

  it('asks before it sends everybody a rate that looks like a slip', async () => {
    const item = await posted(GROUP);
    questions.askFor.mockResolvedValue(typed('215'));
    // 215 is far above 20, so each round asks. The check at the start of a round shows that
    // neither "no" nor "left" has sent anything by then.
    for (const answer of ['no', 'left', 'yes']) {
      expect(sent('rebroadcastShift')).toBe(0);
      questions.ask.mockResolvedValueOnce(answer);
      await actions.rebroadcastShiftAndUpdateRate(item);
    }
    expect(JSON.stringify(questions.ask.mock.lastCall)).toMatch(/\$215\.00.*\$20\.00/);
    expect(sent('rebroadcastShift')).toBe(1);
  });

  it('deletes a shift, and of a group what was chosen', async () => {
    const shift = await posted(SINGLE);
    // The first answer refuses and the later ones accept, so the same shift is tried twice and
    // deleted once.
    questions.ask.mockResolvedValueOnce('no').mockResolvedValue('yes');
    await actions.deleteShift(shift);
    expect(sent('deleteShift')).toBe(0);
    await actions.deleteShift(shift);
    expect(list.broadcastedJobs()).toEqual([]);

    const group = await posted(GROUP);
    // The same for a group, whose question is about which shifts to delete: leaving it keeps the
    // group in the list.
    questions.askFor.mockResolvedValueOnce(typed()).mockResolvedValue(typed('future'));
    await actions.deleteShift(group);
    expect(list.broadcastedJobs()).toHaveLength(1);
    await actions.deleteShift(group);
    expect(list.broadcastedJobs()).toEqual([]);
    expect(shown.map((text) => text.split(':')[0])).toEqual(['Shift Deleted!', 'Recurring Shift Deleted!']);
  });

  it('names all days of a group, whichever is shown, and those to come before it deletes them', async () => {
    await posted(GROUP);
    await list.handleSliderTabSelection({ selectedItem: list.dateSlider()[1] });
    const [shownDay] = list.selectedDateShifts();
    const asked = async (ask: 'rebroadcastShiftAndUpdateRate' | 'deleteShift', begun: number) => {
      // Moves the first shifts of the group into the past. They lie about one, two and three days
      // ahead, so taking off four days is enough for each of them to have begun.
      const jobs = shownDay.jobs?.map((job, index) =>
        index < begun ? { ...job, shiftStartTime: job.shiftStartTime - 4 * DAY } : job,
      );
      await actions[ask]({ ...shownDay, jobs });
      // Dates such as "Jan 5" become "day", so the patterns hold whenever the test runs. The
      // question is left by default, and the group stays as it is between the calls.
      return (questions.askFor.mock.lastCall as [FieldQuestion])[0].about?.replace(/\w{3} \d+/g, 'day');
    };
    // A new rate names the whole group, even when one of its shifts has begun. "Skills.bartender"
    // is the bare translation key, as the test loads no texts.
    expect(await asked('rebroadcastShiftAndUpdateRate', 1)).toMatch(/^Skills.bartender, 3 shifts, day to/);
    // Deleting names the shifts still to come: three less one gives two, and three less two gives
    // a single day with its weekday. When all three have begun, the whole group is named again.
    expect(await asked('deleteShift', 1)).toMatch(/^Skills.bartender, 2 shifts, day to/);
    expect(await asked('deleteShift', 2)).toMatch(/^Skills.bartender, \w{3}, day$/);
    expect(await asked('deleteShift', 3)).toMatch(/^Skills.bartender, 3 shifts, day to/);
  });

  it('names the fee for somebody who has only just confirmed, and asks all the same without a network', async () => {
    const item = await posted(SINGLE, 2 * HOUR);
    await applicants.hireStaffer(choice(item));
    ok(await worker(`PUT /main/api/jobs/shifts/confirmJob/${item._id as string}/${worker.id}`, {}));
    questions.ask.mockResolvedValue('no');
    // The item dates from before the hire and the confirmation, so the fee can only come from a
    // fresh look at the request.
    await actions.deleteShift(item);
    const about = `Skills.bartender, ${formatTime(item.shiftStartTime, 'ddd, MMM D', TORONTO)}`;
    const [question] = questions.ask.mock.lastCall as [Question];
    expect(question.about).toBe(about);
    expect(String(question.message)).toContain('equivalent to 3 hours of work, plus fee and tax.');
    vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
    // Without a network the fee can't be found out. The question still appears, with its plain
    // message, and the "no" before has kept the shift there to ask about.
    await actions.deleteShift(item);
    expect(questions.ask.mock.lastCall).toMatchObject([{ message: 'Are you sure you want to delete this shift?' }]);
  });

  it('saves the changed days of a group that a colleague has left, and names the others', async () => {
    const item = await posted(GROUP);
    const days = item.jobs ?? [];
    const edit = (...shifts: Shift[]) => {
      // Plays a business that saves at once: opening the editor calls the save function it was
      // given, with the chosen shifts as the result.
      editor.mockImplementation(({ componentProps }: { componentProps: { save: SaveResult<RecurrenceEdit> } }) =>
        componentProps.save({ isFullRecurrence: false, shifts, fee: '', payload: () => ({ jobs: [] }) }, vi.fn()),
      );
      return actions.editShift(ofTemplate(item));
    };
    const chosen = { specificJobs: { [days[0]._id]: true }, cancellationReason: 'Closed' };
    const { groupJobId } = item._id as { groupJobId: string };
    // Deletes the first day directly on the server, as a colleague would, while the item in the
    // test still lists it.
    ok(await business(`POST /main/api/recurringShifts/admin/deleteShift/${groupJobId}?toDelete=specific`, chosen));
    // The only chosen day is gone, so there is nothing to save and no call goes out.
    await edit(days[0]);
    expect(sent('bulkEdit')).toBe(0);
    // The third day still exists and is saved; the first is named in the message as deleted
    // meanwhile.
    await edit(days[0], days[2]);
    expect(sent('bulkEdit')).toBe(1);
    const lost = formatTime(days[0].shiftStartTime, 'ddd, MMM D', TORONTO);
    expect(shown).toEqual([
      'Error: This shift has been deleted',
      `Success: Successfully edit the recurring shifts. Deleted meanwhile: ${lost}`,
    ]);
  });

  it.each([
    ['deleting', 'deleteShift', 'STOP'],
    ['editing', 'bulkEdit', 'Are you sure you want to save these changes?'],
  ] as const)('names what %s costs when somebody confirms while the editor is open', async (doing, call, heading) => {
    // Two hours ahead puts the first shift within the three hours that cost something, while the
    // second is a day later and free of charge.
    const item = ofTemplate(await posted(GROUP, 2 * HOUR));
    const [tonight, tomorrow] = item.jobs ?? [];
    const close = vi.fn();
    // Saves from the editor with the fee that it had named by then, and gives running totals of
    // questions asked, calls sent and editors closed. The totals grow over the test, so each
    // expectation includes the steps before it.
    const save = async (shifts: Shift[], fee = '') => {
      editor.mockImplementation(({ componentProps }: { componentProps: { save: SaveResult<object> } }) =>
        componentProps.save(
          { isFullRecurrence: false, shifts, fee, payload: () => ({ jobs: [] }), cancellationReason: 'Closed' },
          close,
        ),
      );
      await (doing === 'editing' ? actions.editShift(item) : actions.deleteShift(item));
      return [questions.ask.mock.calls.length, sent(call), close.mock.calls.length];
    };
    await applicants.hireStaffer(choice(item));
    // The worker confirms on the server after the item was loaded, so the editor's result still
    // carries an empty fee.
    ok(await worker(`PUT /main/api/jobs/shifts/confirmJob/${tonight._id}/${worker.id}`, {}));

    questions.ask.mockResolvedValue('no');
    // The fee is news to the business, so it is asked. After the "no" nothing is sent and the
    // editor stays open.
    expect(await save([tonight])).toEqual([1, 0, 0]);
    const about = `Skills.bartender, ${formatTime(tonight.shiftStartTime, 'ddd, MMM D', TORONTO)}`;
    const [question] = questions.ask.mock.lastCall as [Question];
    expect(question).toMatchObject({ heading, about });
    expect(String(question.message)).toContain(`As you are ${doing} a shift that will start in the next 3 hours`);
    // Tomorrow's shift costs nothing, so it goes through without a further question.
    expect(await save([tomorrow])).toEqual([1, 1, 1]);
    const named = lateFee(doing, await list.presentShifts(item), nowInSeconds());
    // The editor has already named the very fee that is due now, so the business isn't asked a
    // second time.
    expect(await save([tonight], named)).toEqual([1, 2, 2]);
  });

  it.each([
    ['the penalty notice is left', 'left', 0],
    ['the change is discarded', 'no', 0],
    ['the business proceeds', 'yes', 1],
  ])('sends a changed recurrence only on request: %s', async (_, answer, calls) => {
    const item = ofTemplate(await posted(GROUP));
    // The template id is made up for the test, so the lookup of the present request is made to
    // give the test's own item.
    vi.spyOn(TestBed.inject(PresentRequests), 'find').mockResolvedValue(item);
    // Saves a change to the whole recurrence, with the dates that the question can name in place
    // of single shifts.
    editor.mockImplementation(({ componentProps }: { componentProps: { save: SaveResult<RecurrenceEdit> } }) =>
      componentProps.save(
        { isFullRecurrence: true, dates: ['Tue, Jan 5'], payload: () => ({}) as RecurrentShiftTemplateEdit },
        vi.fn(),
      ),
    );
    questions.ask.mockResolvedValue(answer);
    // Two edits at once, and yet a yes leads to a single call. Leaving the question and discarding
    // the change both send nothing.
    await Promise.all([actions.editShift(item), actions.editShift(item)]);
    expect(sent('recurrentShiftTemplate')).toBe(calls);
  });
});
