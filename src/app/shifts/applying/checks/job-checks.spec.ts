/*
 * Runs applications for a shift through the real services against a test marketplace, with only
 * popups, the loading overlay and navigation replaced. Each test sets which headings are refused
 * or left, applies or runs the checks, and then compares the headings shown and the calls the
 * marketplace saw. The setup signs a worker in and picks a shift that triggers no question, and
 * the tests spread over these two whatever they are about. The lists and flags the stubs read are
 * shared by the whole suite and start afresh before each test.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { provideState, provideStore, Store } from '@ngrx/store';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type TestMarketplace, useMarketplace } from '@marketplace/tests/testing';
import { ContractUpdateNoticeService } from '@app/session/contract-update-notice/contract-update-notice-service';
import { LATEST_STAFFER_CONTRACT_VERSION } from '@app/records/onboarding/contract-versions';
import { AttestationAndDeclarationService } from '../../credentials/attestation-and-declaration-service';
import { CertificateService } from '../../credentials/certificate-service';
import { resetAuthStoreAction, setTokenToStoreAction } from '@app/core/store/auth-actions';
import { authReducer } from '@app/core/store/auth-reducer';
import { AUTH_FEATURE, selectUser } from '@app/core/store/auth-selectors';
import type { AppSettings } from '@app/records/app-settings';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { UserService } from '@app/session/user-service';
import { DownloadService } from '@app/ui/documents/download-service';
import { authInterceptor, baseUrlInterceptor } from '@app/core/server/interceptors';
import { LoadingService } from '@app/ui/popups/loading-service';
import type { ModalOptions } from '@app/ui/popups/modal-options';
import { PopupService } from '@app/ui/popups/popup-service';
import { nowInSeconds } from '@app/core/time/present';
import { AppliedShifts } from '../applied-shifts';
import { checkPrompts } from './check-prompt-texts';
import { CheckPrompts } from './check-prompts';
import { JobChecksService } from './job-checks-service';
import { JobService } from '../../calls/job-service';
import type { OfferedShift } from '@app/records/requests/shift-requests';
import { LEFT } from '@app/ui/popups/overlays';
import { TalentApplyService } from '../talent-apply-service';

const DAY = 86_400;
/** Nothing is switched on. */
const usual: AppSettings[] = [{}];

describe('applying for a shift', () => {
  let marketplace: TestMarketplace;
  // Fetched anew before each test; tests change a copy of it, as they do with `shift`.
  let worker: UserRecord;
  let shift: OfferedShift;
  /** Headings in the order shown, each with "(loading)" if the overlay lay above it. */
  let shown: string[];
  // Headings whose modal is answered with "reject"; the others get "accept".
  let refused: string[];
  // Headings whose modal closes because the worker left, which is no answer at all. It wins over
  // `refused`.
  let left: string[];
  let lastMessage: ModalOptions['message'];
  let isLoading: boolean;
  /** What happens while the modal with this heading is open. */
  let meanwhile: Partial<Record<string, () => unknown>>;
  const navigateForward = vi.fn(() => Promise.resolve(true));
  // Rejects, so whoever puts the drawer away has to cope with there being none.
  const dismissDrawer = vi.fn(() => Promise.reject(new Error('no drawer')));
  // The suffix makes a prompt that opens under the overlay fail the comparison of headings, as no
  // test expects it.
  const show = (heading: string | undefined) => shown.push(`${heading}${isLoading ? ' (loading)' : ''}`);
  // The applications that reached the marketplace, as method and address with the query; a refused
  // or lost one may be among them.
  const requests = () => marketplace.seen.filter((call) => call.includes('acceptBroadcastRequest'));

  // The order matters: the stubs must be provided before anything is injected, the token must be
  // in the store before the worker is fetched, and the worker's `_id` is needed to look for
  // shifts.
  beforeEach(async () => {
    [shown, refused, left, isLoading, meanwhile] = [[], [], [], false, {}];
    marketplace = useMarketplace();
    // Why a run ended goes to the console.
    for (const method of ['log', 'error'] as const) vi.spyOn(console, method).mockReturnValue();
    // `tell` and `showModal` are the real methods, borrowed from the prototype. They run with this
    // object as `this`, so they can use only what is defined here, and what they open ends up in
    // `openMessage`.
    const popups = {
      tell: PopupService.prototype.tell,
      showModal: PopupService.prototype.showModal,
      // The heading is noted before `meanwhile` runs, so a test can leave the screen while the
      // modal counts as open, and the modal still closes with an answer afterwards.
      openMessage: async ({ heading = '', message }: ModalOptions) => {
        show(heading);
        lastMessage = message;
        await meanwhile[heading]?.();
        return left.includes(heading) ? { role: LEFT } : { data: refused.includes(heading) ? 'reject' : 'accept' };
      },
      showPopup: (header: string) => Promise.resolve(void show(header)),
      showScreeningPopup: (link: string) => Promise.resolve(void show(link)),
      recurringWarning: () =>
        Promise.resolve(void show('group warning')).then(() => !refused.includes('group warning')),
    };
    // The flag is cleared when the work settles, whether it succeeds or fails, so an error message
    // shown after a failed call carries no suffix.
    const loading = {
      during: async (work: () => Promise<unknown>) => {
        isLoading = true;
        return work().finally(() => (isLoading = false));
      },
    };
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([baseUrlInterceptor, authInterceptor])),
        provideStore(),
        provideState(AUTH_FEATURE, authReducer),
        { provide: PopupService, useValue: popups },
        { provide: LoadingService, useValue: loading },
        { provide: ModalController, useValue: { dismiss: dismissDrawer } },
        { provide: NavController, useValue: { navigateForward } },
      ],
    });
    TestBed.inject(Store).dispatch(setTokenToStoreAction({ token: await marketplace.token('worker@rostly.example') }));
    worker = await TestBed.inject(UserService).getUser();
    const available = await TestBed.inject(JobService).getPlacesWorkedWithAvailableShiftsV2(worker._id);
    // Such a shift passes without a question. With a disclaimer, a recurring group or a required
    // screening of its own, it would add headings that the tests don't expect.
    const open = available?.results.find(
      ({ disclaimer, canApply, recurringShift, entity, subSkills, isABroadcastRequest: { interestedStaffers } }) =>
        canApply &&
        !disclaimer &&
        !recurringShift.isTrue &&
        !entity.homecareClient?.screening?.isRequired &&
        !interestedStaffers.length &&
        !subSkills?.length,
    );
    // Stops here with a clear reason; otherwise each test would fail later on an undefined shift.
    if (!open) throw new Error('The marketplace offers no plain shift');
    shift = open;
  });
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  it('sends one application for two taps and shows it everywhere', async () => {
    // Both calls start before either is awaited, as with a double tap. The second has to be turned
    // away while the first is still under way, hence one request and one popup.
    const taps = [1, 2].map(() => TestBed.inject(TalentApplyService).onJobApply(shift, worker, usual));
    expect(await Promise.all(taps)).toEqual([true, false]);
    expect(requests()).toEqual([`PUT /main/api/jobs/${shift._id}/acceptBroadcastRequest?acceptedRcmpFee=false`]);
    expect(shown).toEqual(['Shift requested']);
    expect(TestBed.inject(AppliedShifts).isApplied(shift)).toBe(true);

    // The checks themselves also know of the application: `EnsureNotAlreadyApplied` tells the
    // worker and throws, and `performChecks` turns that into `canApply: false`.
    expect(await TestBed.inject(JobChecksService).performChecks(shift, usual, worker)).toMatchObject({
      canApply: false,
    });
    expect(shown.at(-1)).toBe('Oops');
    // With `true` as its last argument the decline takes the application back; a later test passes
    // `false` and the shift stays applied for.
    await TestBed.inject(TalentApplyService).onJobDecline(shift, worker, true);
    expect(TestBed.inject(AppliedShifts).isApplied(shift)).toBe(false);
  });

  // Only an old contract and a date gone by together stop the application. One version behind with
  // a date in 2999 still goes through, and so does the latest version with a date in 2020.
  it.each([
    ['an old contract before the date', -1, '2999-01-31', ['Shift requested']],
    ['an old contract after it', -1, '2020-01-31', ['new contract']],
    ['the latest contract after it', 0, '2020-01-31', ['Shift requested']],
  ])('minds the cut-off date with %s', async (_case, behind, contractCutoffDate, expected) => {
    const notices = TestBed.inject(ContractUpdateNoticeService);
    // The notice only leaves its name in `shown`, so its place among the other headings can be
    // compared.
    vi.spyOn(notices, 'show').mockImplementation(() => Promise.resolve(void show('new contract')));
    const signer = { ...worker, contractVersion: LATEST_STAFFER_CONTRACT_VERSION + behind };
    await TestBed.inject(TalentApplyService).onJobApply(shift, signer, [{ contractCutoffDate }]);
    expect(shown).toEqual(expected);
  });

  // The patient goes into the query as `a3`, joined with "?" or, where the link already has a
  // query, with "&". The value must be encoded: left as it is, the "&" in "P 1&2" would cut it
  // short. Without a patient the link stays unchanged.
  it.each([
    ['https://calls.example/book', 'P 1&2', 'https://calls.example/book?a3=P%201%262'],
    ['https://calls.example/book?for=elm', 'P1', 'https://calls.example/book?for=elm&a3=P1'],
    ['https://calls.example/book', undefined, 'https://calls.example/book'],
  ])('offers the screening call at %s about patient %s', async (link, patientId, offered) => {
    const entity = { ...shift.entity, homecareClient: { isTrue: true, screening: { isRequired: true, link } } };
    const visit = { ...shift, entity, homecareShift: { isTrue: true, patientId } };
    await TestBed.inject(TalentApplyService).onJobApply(visit, worker, usual);
    // The link is all that is shown: no "Shift requested" follows it.
    expect(shown).toEqual([offered]);
  });

  it('hands a worker without the badge its file instead of applying', async () => {
    const save = vi.spyOn(TestBed.inject(DownloadService), 'downloadPdf').mockReturnValue();
    const clientSpecificBadge = { isEnabled: true, badgeName: 'Elm badge' };
    const entity = { ...shift.entity, requiresPhysicalBadge: true, clientSpecificBadge };
    // The skill matters, since a badge is asked for only with skills that require one. A nurse
    // would need documents too, but the badge comes before them in `performChecks`, so its heading
    // is the only one.
    const ward = { ...shift, skill: 'registered nurse', entity };
    await expect(TestBed.inject(TalentApplyService).onJobApply(ward, worker, usual)).resolves.toBe(false);
    expect(shown).toEqual(['Elm badge required']);
    expect(save).toHaveBeenCalledWith(expect.stringMatching(/^JVBER/u), 'physicalBadge', undefined);
    expect(requests()).toEqual([]);
  });

  it('leaves a shift applied for when its offer is only passed on', async () => {
    // The mark is on the shift's own record here, not left by an application made in this session.
    const applied = { ...shift, isApplied: true };
    expect(await TestBed.inject(TalentApplyService).onJobDecline(applied, worker, false)).toBe(true);
    expect(TestBed.inject(AppliedShifts).isApplied(applied)).toBe(true);
  });

  it('tells why the server refuses, and that there is no network', async () => {
    // Prepares the marketplace's answer to the next such call. The text of the refusal has to
    // reach the worker as the message, under the heading "Sorry".
    await marketplace.dev('POST /next', {
      call: 'PUT /api/jobs/:jobId/acceptBroadcastRequest',
      status: 409,
      text: 'Full',
    });
    expect(await TestBed.inject(TalentApplyService).onJobApply(shift, worker, usual)).toBe(false);
    expect(lastMessage).toBe('Full');
    // From here on every `fetch` rejects, so there is no status or text to show, and the heading
    // changes to "No answer".
    vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
    expect(await TestBed.inject(TalentApplyService).onJobApply(shift, worker, usual)).toBe(false);
    expect(shown).toEqual(['Sorry', 'No answer']);
    // Neither failure may leave the shift marked as applied for, or the worker could not try
    // again.
    expect(TestBed.inject(AppliedShifts).isApplied(shift)).toBe(false);
  });

  it('fetches the settings that its screen lacks, and sends nothing without them', async () => {
    await marketplace.dev('PATCH /settings', { enableVssAttestation: true });
    // Only one call is lost. The first round therefore ends at "Error" without settings, while the
    // second gets them and reaches the attestation that they switch on.
    await marketplace.dev('POST /next', { call: 'GET /api/settings', lost: 'request' });
    left = ['VSS ATTESTATION'];
    for (const heading of ['Error', 'VSS ATTESTATION']) {
      // The empty list stands for a screen without settings; `usual` would not do, as it holds one
      // entry and counts as known.
      expect(await TestBed.inject(TalentApplyService).onJobApply(shift, worker, [])).toBe(false);
      // `splice(0)` empties the list as it reads it, so each round is compared alone.
      expect(shown.splice(0)).toEqual([heading]);
    }
    expect(requests()).toEqual([]);
  });

  it.each([
    ['goes through', undefined],
    ['has no answer', { lost: 'answer' }],
  ])('asks once for the fee of a police check when the application %s', async (_case, fault) => {
    const { email } = worker;
    // This changes the worker on the server alone; the session learns of it through the `reload`
    // below, which must come before the first application.
    await marketplace.dev('PATCH /user', { email, rcmpVerification: {}, byPassRCMPVerification: false });
    if (fault) await marketplace.dev('POST /next', { call: 'PUT /api/jobs/:jobId/acceptBroadcastRequest', ...fault });
    // Reads the store at each call, because the worker's record is replaced while the test runs.
    const applicant = () => TestBed.inject(Store).selectSignal(selectUser)()!;
    await TestBed.inject(SignedInUser).reload();
    const asked = { ...shift, skill: 'bartender', vunerableCheckRequired: true };
    await TestBed.inject(TalentApplyService).onJobApply(asked, applicant(), usual);
    expect(shown.splice(0)[0]).toBe('RCMP check required');
    // The session is to note the invitation even when the answer was lost, since the worker has
    // agreed to the fee by then. The wait allows for an update that comes after `onJobApply` has
    // ended.
    await vi.waitFor(() => expect(applicant().rcmpVerification).toEqual({ invitationSent: true }));
    // Another `_id`, so that the check for an earlier application doesn't end the run first.
    // `invitationSent` makes `isPoliceCheckDue` false, and no question appears.
    await TestBed.inject(JobChecksService).performChecks({ ...asked, _id: 'another' }, usual, applicant());
    expect(shown).toEqual([]);
  });

  it.each([
    ['taken', [], 1],
    ['left', [checkPrompts.waiver.heading], 0],
  ])('puts the notification drawer away only when the way to another page is %s', async (_case, ignored, count) => {
    left = ignored;
    // The mock is made once for the whole suite, so calls from earlier tests must not count here.
    dismissDrawer.mockClear();
    await TestBed.inject(CheckPrompts).sendOn(checkPrompts.waiver);
    expect(dismissDrawer).toHaveBeenCalledTimes(count);
  });

  // Without an answer, or with a 504, nobody knows whether the application arrived, so the screen
  // reloads once to find out. A 500 with a text is an answer: it is shown and nothing is reloaded.
  it.each([
    [{ lost: 'answer' }, 'No answer', 1],
    [{ lost: 'answer', status: 504 }, 'No answer', 1],
    [{ status: 500, text: 'Out of order' }, 'Sorry', 0],
  ])('invents no outcome after %o', async (fault, heading, reloads) => {
    const reload = vi.fn();
    await marketplace.dev('POST /next', { call: 'PUT /api/jobs/:jobId/acceptBroadcastRequest', ...fault });
    expect(await TestBed.inject(TalentApplyService).onJobApply(shift, worker, usual, { reload })).toBe(false);
    expect(shown).toEqual([heading]);
    expect(reload).toHaveBeenCalledTimes(reloads);
  });

  describe('asks for everything in order', () => {
    // A function, because `shift` and `worker` are set only in `beforeEach`, after this block has
    // been read. The empty `vss` and `rcmpVerification` make the attestation and the police check
    // due, whatever the fetched worker has.
    const everything = (): Parameters<JobChecksService['performChecks']> => [
      {
        ...shift,
        skill: 'bartender',
        disclaimer: 'Stairs',
        vunerableCheckRequired: true,
        recurringShift: { isTrue: true, groupJobId: 'g' },
      },
      [{ enableVssAttestation: true, contractorNeedsToWorkAllShiftsInRecurringWarning: true }],
      { ...worker, vss: undefined, rcmpVerification: undefined, byPassRCMPVerification: false },
    ];
    // Follows the steps of `performChecks`. "Attestation accepted." is no question but the word
    // after a given attestation; the waiver, the badge and the documents show nothing for this
    // worker and skill.
    const order = ['group warning', 'VSS ATTESTATION', 'Attestation accepted.', 'Notice', 'RCMP check required'];

    it('and passes', async () => {
      const result = await TestBed.inject(JobChecksService).performChecks(...everything());
      expect(result).toEqual({ canApply: true, rcmpAccepted: true, profileApproved: true });
      expect(shown).toEqual(order);
      // The next application finds it in the session.
      expect(TestBed.inject(Store).selectSignal(selectUser)()?.vss).toMatchObject({ accepted: true });
    });

    // The second column holds what is still said after the refusal. Refusing "Notice", at index 3,
    // leaves the first four headings and nothing more, while a refused attestation adds a message
    // of its own.
    it.each([
      ['group warning', []],
      ['VSS ATTESTATION', ['VSS Attestation']],
      ['Notice', []],
      ['RCMP check required', []],
    ])('and ends at a refused "%s"', async (question, after) => {
      refused = [question];
      const result = await TestBed.inject(JobChecksService).performChecks(...everything());
      expect(result).toEqual({ canApply: false, rcmpAccepted: false, profileApproved: false });
      expect(shown).toEqual([...order.slice(0, order.indexOf(question) + 1), ...after]);
    });

    // Leaving ends the run like a refusal but without the extra message after the attestation. The
    // group warning is missing because its stub looks only at `refused`.
    it.each(['VSS ATTESTATION', 'Notice', 'RCMP check required'])(
      'and takes a left "%s" for no answer',
      async (question) => {
        left = [question];
        const result = await TestBed.inject(JobChecksService).performChecks(...everything());
        expect(result).toEqual({ canApply: false, rcmpAccepted: false, profileApproved: false });
        expect(shown).toEqual(order.slice(0, order.indexOf(question) + 1));
      },
    );

    // No routes are provided, so the address stays at the root and only the query changes; that is
    // enough to count as leaving.
    const goBack = () => TestBed.inject(Router).navigateByUrl('/?elsewhere');
    const signOut = () => TestBed.inject(Store).dispatch(resetAuthStoreAction());

    it.each([
      ['going back', 'VSS ATTESTATION', goBack],
      ['going back', 'Attestation accepted.', goBack],
      ['going back', 'Notice', goBack],
      ['a sign-out', 'Attestation accepted.', signOut],
    ])('and ends without another word or call after %s at "%s"', async (_case, heading, leave) => {
      // The worker leaves while the modal is open, and the modal then still closes with "reject".
      // That late answer must have no effect: at "Notice" it would otherwise be logged as a
      // rejected disclaimer, which the last expectation rules out.
      [meanwhile, refused] = [{ [heading]: leave }, [heading]];
      const [asked, settings, applicant] = everything();
      // The promise has to settle even though the screen is gone; a caller left waiting could
      // never finish.
      await expect(TestBed.inject(TalentApplyService).onJobApply(asked, applicant, settings)).resolves.toBe(false);
      expect(shown).toEqual(order.slice(0, order.indexOf(heading) + 1));
      expect(marketplace.seen.filter((call) => /disclaimer|acceptBroadcastRequest/u.test(call))).toEqual([]);
    });
  });

  it('leaves an unfinished sign-up to the caller, and holds back a worker under review', async () => {
    // For such a worker `performChecks` returns `canApply: true` with `profileApproved: false`
    // before any check, and it is `onJobApply` that turns this into the way to the sign-up.
    const unfinished = { ...worker, profile_approved: false, isSignupProcessComplete: false };
    expect(await TestBed.inject(TalentApplyService).onJobApply(shift, unfinished, usual)).toBe(false);
    expect(navigateForward).toHaveBeenCalledWith('/onboarding-staffer/instruction');
    expect(shown).toEqual([]);

    // The popup about the review isn't awaited, so the checks go on and the missing waiver is told
    // as well. Even with all checks passed, `canApply` would be false, as it takes the value of
    // `profileApproved`.
    const reviewed = { ...worker, profile_approved: false, hasAccessToApplyOnShifts: false };
    expect(await TestBed.inject(JobChecksService).performChecks(shift, usual, reviewed)).toMatchObject({
      canApply: false,
    });
    expect(shown).toEqual(['Your account is pending approval', 'Please sign the Waiver of Liability']);
    expect(requests()).toEqual([]);
  });

  describe('to work with vulnerable people', () => {
    const UPLOAD = 'Vulnerable Sector Check Required';
    const DECLARE = 'Please complete the Vulnerable Sector Check Declaration';

    // The columns are the days until the declaration expires, the document held and the prompt
    // expected. A missing document always leads to the upload; with one, a declaration lapsed
    // yesterday needs only signing again, but one lapsed 200 days ago leads to the upload too.
    it.each([
      ['a check and a declaration in force', +30, '3 years', undefined],
      ['a receipt and a declaration in force', +30, '8 weeks', undefined],
      ['only a declaration in force', +30, '', UPLOAD],
      ['a declaration lapsed yesterday', -1, '8 weeks', DECLARE],
      ['no declaration', 0, '3 years', DECLARE],
      ['nothing at all', 0, '', UPLOAD],
      ['a declaration lapsed for longer than it may', -200, '3 years', UPLOAD],
    ])('with %s', async (_case, days, held, prompt) => {
      // Zero days stays 0 instead of becoming the present moment, and so stands for a worker who
      // never declared anything.
      const vscDeclarationExpiry = days && nowInSeconds() + days * DAY;
      const attestations = TestBed.inject(AttestationAndDeclarationService);
      vi.spyOn(attestations, 'fetchContractorVSCProperties').mockResolvedValue([{ vscDeclarationExpiry }]);
      // Finds a document only when asked for the very period the case names: "8 weeks" matches the
      // search for a receipt and leaves the one over 3 years empty.
      vi.spyOn(attestations, 'doesContractorHasVSCWithinXYears').mockImplementation((_id, _type, period, unit) =>
        Promise.resolve(held === `${period} ${unit}` ? [{} as never] : []),
      );
      // Sets how long after its end a declaration may simply be signed again. Six months are at
      // most 184 days, so 1 day lies within them and 200 days beyond.
      vi.spyOn(TestBed.inject(CertificateService), 'getAllCertificates').mockResolvedValue({
        'Vulnerable Sector Check': {
          datesRequired: {},
          declarationSigningDuration: [{ showDeclPopupTill: '6 months' }],
        },
      });
      const check = TestBed.inject(JobChecksService).ensureContractorHasValidDocuments(
        { skill: 'registered nurse' },
        worker,
      );
      // A rejection alone would not tell which document is missing, so the heading is compared
      // too.
      await (prompt ? expect(check).rejects.toBeTruthy() : expect(check).resolves.toBeUndefined());
      expect(shown).toEqual(prompt ? [prompt] : []);
    });

    it('ends with a word when the server cannot be asked', async () => {
      vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
      // A nurse's documents have to be looked up on the server, and that call fails here. The
      // error is no `CheckFailure`, so `report` has to tell the worker; a failed check would
      // already have shown its own prompt.
      const nurses = { ...shift, skill: 'registered nurse' };
      expect(await TestBed.inject(JobChecksService).performChecks(nurses, usual, worker)).toMatchObject({
        canApply: false,
      });
      expect(shown).toEqual(['Error']);
    });
  });
});
