/*
 * Checks the waiver, bulletin, fee and contract notices in a browser page against a test
 * marketplace. The tests that need an account sign in first, which fills the store and empties the
 * log of calls. They then act on the page, make a chosen call fail where a retry matters, and
 * compare what is shown with the logged calls, the session and the server's own record. The
 * buttons that send something are tapped twice, so the call counts also prove that a double tap
 * sends once.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { ModalController } from '@ionic/angular/modal-controller';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store, provideStore } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { page } from 'vitest/browser';
import { type TestMarketplace, useMarketplace } from '@marketplace/tests/testing';
import texts from '../../assets/i18n/en.json';
import { setAuthStoreAction } from '@app/core/store/auth-actions';
import { authReducer } from '@app/core/store/auth-reducer';
import { selectUser } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { BroadcastJobsUtilService } from '@app/shifts/broadcast-jobs-util-service';
import { TalentApplyService } from '@app/shifts/applying/talent-apply-service';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { authInterceptor, baseUrlInterceptor } from '@app/core/server/interceptors';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { nowInSeconds } from '@app/core/time/present';
import { formatTime } from '@app/core/time/time';
import { BulletinViewerService } from '@app/shifts/views/bulletins/bulletin-viewer-service';
import { contractUpdateNotices } from '@app/session/contract-update-notice/contract-update-notices';
import { HelloSignPage } from './waiver/hello-sign-page';
import { TORONTO } from '@testing/zones';
import { ServiceFeeNoticeService } from '@app/worker/earnings/service-fee-notice/service-fee-notice-service';

/**
 * A cutoff that has gone by, so an account without the latest contract is already held back.
 */
const PASSED = '2025-01-31';

describe('what stands between a worker and an application', () => {
  let marketplace: TestMarketplace;
  const back = vi.fn();
  const navigateForward = vi.fn(() => Promise.resolve(true));

  // Reads the session's user afresh at each call. The `!` holds only after signIn.
  const user = () => TestBed.inject(Store).selectSignal(selectUser)()!;
  const calls = (pattern: RegExp) => marketplace.seen.filter((call) => pattern.test(call));
  // Makes the marketplace answer the next matching call with an error. It is used up by that one
  // call, so the retry in the same test succeeds.
  const fault = (call: string) => marketplace.dev('POST /next', { call, status: 500, text: 'Out of order' });
  const shows = (text: string) => expect.element(page.getByText(text)).toBeVisible();
  // Exact, so that a button whose name merely contains the text isn't matched.
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const openModals = () => document.querySelectorAll('ion-modal').length;
  /** As fast as somebody can. */
  const tapTwice = async (name: string) => {
    await expect.element(button(name)).toBeEnabled();
    const element = button(name).element() as HTMLElement;
    // Both clicks happen with no await between them, so the second lands before any answer to the
    // first can arrive.
    element.click();
    element.click();
  };

  // Stores the token first with no user, so that the request for the user can be made as that
  // account, then stores both.
  async function signIn(name: string): Promise<UserRecord> {
    const store = TestBed.inject(Store);
    const token = await marketplace.token(`${name}@rostly.example`);
    store.dispatch(setAuthStoreAction({ token, user: null }));
    store.dispatch(setAuthStoreAction({ token, user: await TestBed.inject(UserService).getUser() }));
    // Empties the log in place, so that the calls counted later are the test's own and not those
    // of signing in.
    marketplace.seen.length = 0;
    return user();
  }

  beforeEach(() => {
    marketplace = useMarketplace();
    // The two navigation mocks are shared by all the tests, so their recorded calls must be
    // cleared before each.
    vi.clearAllMocks();
    vi.spyOn(console, 'error').mockReturnValue();
    // The real interceptors and store reducer are used, while navigation is mocked and the loading
    // service just runs the work it is given.
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ mode: 'md', useSetInputAPI: true, animated: false }),
        provideRouter([]),
        provideHttpClient(withInterceptors([baseUrlInterceptor, authInterceptor])),
        provideStore({ auth: authReducer }),
        provideTranslateService({ lang: 'en' }),
        { provide: NavController, useValue: { back, navigateForward } },
        { provide: LoadingService, useValue: { during: (work: () => Promise<unknown>) => work() } },
      ],
    });
    TestBed.inject(TranslateService).setTranslation('en', texts);
  });
  afterEach(async () => {
    // Popups belong to the document and would outlive their test, upsetting the next count of open
    // modals.
    await TestBed.inject(PopupService).closeAll();
    vi.unstubAllGlobals();
  });

  // Returns a function, not the texts, so that a test can read the lines again after each step.
  async function openWaiver(): Promise<() => string[]> {
    const fixture = TestBed.createComponent(HelloSignPage);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    return () => [...element.querySelectorAll('.line')].map((line) => line.textContent.trim());
  }

  it('calls the waiver signed only when the worker may apply, and sends all again after a failure', async () => {
    await signIn('cleo.marsh');
    const lines = await openWaiver();
    // Polls because the call goes out after the page has opened. The exact list also proves that
    // the waiver was requested once.
    await expect.poll(() => calls(/stafferWaiver/u)).toEqual(['POST /main/api/stafferWaiver']);

    await fault('PUT /api/users/:userId');
    await tapTwice('Sign the document');
    await shows('Out of order');
    // After the failure the signature lines are blank again and just the printed name remains.
    expect(lines()).toEqual(['', '', '', '', 'Cleo Marsh', '']);
    await button('Dismiss').click();

    await tapTwice('Sign the document');
    await shows('Thank you');
    expect(lines()).toEqual(['C M', 'C M', 'C M', 'C M', 'Cleo Marsh', 'Cleo Marsh']);
    // The account's id is replaced with a fixed word, so the paths can be compared as plain text.
    const sent = calls(/PUT/u).map((call) => call.replace(user()._id, 'me'));
    const once = ['PUT /main/api/stafferWaiver/submit/me', 'PUT /main/api/users/me'];
    // The first attempt failed at its second call, yet the retry sends both again and in the same
    // order. Four taps leave two pairs.
    expect(sent).toEqual([...once, ...once]);
    expect((await TestBed.inject(UserService).getUser()).hasAccessToApplyOnShifts).toBe(true);
    expect(back).not.toHaveBeenCalled();
    // Makes the browser report an earlier page, so that dismissing the thanks can be expected to
    // lead back. Before that, back must not have been called.
    vi.spyOn(navigation, 'canGoBack', 'get').mockReturnValue(true);
    await button('Dismiss').click();
    await expect.poll(() => back.mock.calls.length).toBe(1);
  });

  it('shows an earlier signer when that was, on a blank waiver', async () => {
    await signIn('worker');
    const lines = await openWaiver();
    const { documentSigned } = await TestBed.inject(TalentDashboardService).getStafferWaiver(user()._id);
    // The stored time is divided by 1000 for formatTime, and the day is written for Toronto
    // whatever the zone of the machine.
    await shows(formatTime(Number(documentSigned?.time) / 1000, 'MM/DD/YYYY', TORONTO));
    // The first line stays blank although an earlier signing exists, and the empty list shows that
    // opening the page posted nothing.
    expect([lines()[0], calls(/POST/u)]).toEqual(['', []]);
  });

  it('keeps a bulletin open until the server has taken the acknowledgement', async () => {
    await signIn('nurse');
    const acknowledged = vi.fn();
    const bulletin = { _id: 'b1', name: 'Welcome', type: 'video-url', url: 'https://videos.example/a' };
    const viewing = { entityId: 'e1', skill: 'registered nurse', isAcknowledgmentRequired: true };
    // Kept as a promise and awaited only after the second attempt, since the viewer must stay open
    // through the failure.
    const closed = TestBed.inject(BulletinViewerService).show(bulletin, {
      ...viewing,
      onBulletinAcknowledgmentSuccess: acknowledged,
    });
    await shows('Please watch and acknowledge this video before applying to the shift.');
    // The button is locked until the checkbox further down is ticked.
    await expect.element(button('Complete')).toBeDisabled();
    await shows('Failed to load document. Please try again.');
    await button('Dismiss').click();
    await page.getByRole('checkbox').first().click();
    await fault('POST /api/bulletin-acknowledgments');
    await tapTwice('Complete');
    await shows('Something went wrong, Please try again later');
    await button('Dismiss').click();
    expect(acknowledged).not.toHaveBeenCalled();

    await tapTwice('Complete');
    await closed;
    await shows('Bulletin has been acknowledge successfully');
    expect(acknowledged.mock.calls).toEqual([['b1']]);
    // One failed call and one that succeeded, from four taps.
    expect(calls(/acknowledgments/u)).toHaveLength(2);
    const { bulletinsAcknowledgment } = await TestBed.inject(UserService).getUser();
    expect(bulletinsAcknowledgment).toMatchObject([{ bulletin_id: 'b1' }]);
  });

  it('keeps the accepted service fee at the server and in the session', async () => {
    const worker = await signIn('worker');
    const closed = vi.fn();
    // The user is frozen, so code that writes the new date straight onto the session's object
    // would throw instead of passing unnoticed.
    void TestBed.inject(ServiceFeeNoticeService).showPlatformServiceFeeUpdateNotice(Object.freeze(worker)).then(closed);
    await fault('PUT /api/users/:userId');
    await tapTwice('I Accept');
    await shows('Something went wrong, Please try again later');
    await button('Dismiss').click();
    expect(closed).not.toHaveBeenCalled();

    await tapTwice('I Accept');
    await shows('Success!');
    expect(closed).toHaveBeenCalledOnce();
    expect(calls(/PUT/u)).toHaveLength(2);
    // Checks the session and a fresh copy from the server alike, since updating just one of them
    // would bring the notice back or lose the acceptance.
    for (const { platformServiceFeeAcknowledgementDate } of [user(), await TestBed.inject(UserService).getUser()]) {
      // Allows a minute of difference, as the moment of acceptance can't be known exactly.
      expect(Math.abs(platformServiceFeeAcknowledgementDate! - nowInSeconds())).toBeLessThan(60);
    }
  });

  it.each([
    ['worker', 'Professional Addendum', '/talent-dashboard/staffer-contract'],
    ['business', 'Client Addendum', '/company-dashboard/business-contract'],
  ])('announces new terms to a %s once, and leads to them', async (name, addendum, address) => {
    const { email = '' } = await signIn(name);
    // Comes after signIn because it needs the account's e-mail, and marks the business as lacking
    // its agreement.
    if (name === 'business') await marketplace.dev('POST /exempt', { email, agreement: false });
    const maySign = () =>
      name === 'worker'
        ? TestBed.inject(TalentApplyService).checkIfLatestContractSigned({ ...user(), contractVersion: 2 }, [
            { contractCutoffDate: PASSED },
          ])
        : TestBed.inject(BroadcastJobsUtilService).isLatestContractSignedByClient(
            'Hospitality',
            1,
            PASSED,
            true,
            email,
          );
    // Asked twice in a row: both answers are no, and the count of modals below shows that the
    // second didn't open another notice.
    expect([await maySign(), await maySign()]).toEqual([false, false]);
    await shows(`Please accept the new Rostly Terms and ${addendum}`);
    expect(openModals()).toBe(1);
    await button('More Information').click();
    await expect.element(page.getByText(`force on ${PASSED} date.`, { exact: false })).toBeVisible();
    await button('Review and Accept Document').click();
    await expect.poll(openModals).toBe(0);
    // Comparing the whole list of calls proves a single navigation, to the address of this kind of
    // account.
    expect(navigateForward.mock.calls).toEqual([[address]]);
    expect(await TestBed.inject(ModalController).getTop()).toBeUndefined();
  });

  it.each([
    [{ cutOffDate: '2027-05-01' }, 'Important Updates to our platform', 'Conditions on 2027-05-01 date. As part'],
    [{ cutOffDate: '' }, 'Important Updates to our platform', 'Conditions on X date. As part'],
    [{ isShiftsBlocked: true }, 'Please accept the new Rostly Terms and Client Addendum', 'to continue posting shifts'],
  ])('says of new terms with %o: %s', (changes, title, part) => {
    // Each row overrides just what it tests: a given cutoff is printed, a blank one reads "X", and
    // blocked shifts change both the title and the short notice.
    const data = { noticeType: 'client', isShiftsBlocked: false, allowClose: true, ...changes } as const;
    const notices = contractUpdateNotices(data);
    expect([notices.title, notices.shortNotice.includes(part)]).toEqual([title, true]);
    // The `\1` demands that the visible address equals the one in the link, and `$` that the
    // notice ends right after it.
    expect(notices.fullNotice).toMatch(/contact us at <a href="mailto:([^"]+)">\1<\/a>\.$/u);
  });
});
