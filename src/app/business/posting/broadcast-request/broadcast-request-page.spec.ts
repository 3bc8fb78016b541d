import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store, provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { page } from 'vitest/browser';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type TestMarketplace, useMarketplace } from '@marketplace/tests/testing';
import { ContractUpdateNoticeService } from '@app/session/contract-update-notice/contract-update-notice-service';
import { setAuthStoreAction } from '@app/core/store/auth-actions';
import { authReducer } from '@app/core/store/auth-reducer';
import type { Address } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { JobService } from '@app/shifts/calls/job-service';
import type { ShiftRequestItem } from '@app/records/shifts/shift';
import type { CheckoutSource } from '@app/ui/checkout/card-checkout';
import { CheckoutService } from '@app/ui/checkout/checkout-service';
import { authInterceptor, baseUrlInterceptor } from '@app/core/server/interceptors';
import { LoadingService } from '@app/ui/popups/loading-service';
import type { ModalOptions } from '@app/ui/popups/modal-options';
import { PopupService } from '@app/ui/popups/popup-service';
import { nowInSeconds } from '@app/core/time/present';
import { addDays } from '@app/core/time/time';
import type { BroadcastCardState } from '../broadcast-card-state';
import { BroadcastCardComponent } from '../broadcast-card/broadcast-card-component';
import { dateAt } from '../card-dates';
import { dayTiming, timeOption } from '@testing/cards';
import { BroadcastRequestPage } from './broadcast-request-page';
import { TORONTO } from '@testing/zones';

/**
 * Counted from the present in Toronto time, so the shifts lie ahead whenever the tests run.
 */
const day = (days: number) => dateAt(addDays(nowInSeconds(), days, TORONTO), TORONTO);
const evening = (date: string): Partial<BroadcastCardState> => ({
  selectedSingleDate: date,
  singleDayStartTime: timeOption(`${date} 05:00 PM`),
  singleDayEndTime: timeOption(`${date} 11:00 PM`),
});

describe('posting shifts', () => {
  let marketplace: TestMarketplace;
  let fixture: ComponentFixture<BroadcastRequestPage>;
  // The messages still open, each with the function that closes it.
  let modals: (ModalOptions & { close: () => void })[];
  // Set when the page prepares the checkout. Calling it plays the part of a customer who has
  // entered a card.
  let enterCard: (source: CheckoutSource) => void;
  const openCheckout = vi.fn();
  const closeCheckout = vi.fn();

  const editors = () => fixture.debugElement.queryAll(By.directive(BroadcastCardComponent));
  // Reads what the page hands to the card, so it shows the state the page holds and not what the
  // card has on screen.
  const cardOf = (index: number) => (editors()[index].componentInstance as BroadcastCardComponent).initialData();
  /** Somebody fills in a card. */
  const fill = async (index: number, changes: Partial<BroadcastCardState>) => {
    // Sends the whole state with the changes laid over it, because the service replaces a card
    // entirely with what it is given.
    editors()[index].triggerEventHandler('valueChanges', { ...cardOf(index), ...changes });
    await fixture.whenStable();
  };
  // No translations are loaded, so a button's name is its translation key, such as
  // BROADCAST_REQUEST.SEND REQUEST.
  const button = (name: string, section = 'BROADCAST_REQUEST') =>
    page.getByRole('button', { name: `${section}.${name}` });
  /** Without its frame the page has no height, and a pointer would find nothing. */
  const tap = async (name: string, index = 0, section?: string) => {
    // Index 1 needs two such buttons, so this waits until the wanted one has been drawn.
    await expect.poll(() => button(name, section).elements().length).toBeGreaterThan(index);
    (button(name, section).elements()[index] as HTMLElement).click();
  };
  // Asks the server for the open shifts, so a test sees what was stored and not what the page
  // believes.
  const posted = async (): Promise<ShiftRequestItem[]> =>
    (await TestBed.inject(JobService).getOpenShiftsRequest('/api/v2/jobs/client-shifts?preset=clientShift')).results;
  // Picks the posting calls out of everything the marketplace has seen.
  const postings = () =>
    marketplace.seen.filter((call) => /broadcastRequest|createMutiple|create-individual/.test(call));
  // Compares the full list of open messages, so a second, unexpected one fails the test. Closing
  // the message lets the waiting action finish, and the wait for aria-busy keeps the next step
  // from falling into an action that is still running.
  const told = async (message: string) => {
    await expect.poll(() => modals.map((modal) => modal.message)).toEqual([message]);
    modals.pop()?.close();
    await expect.poll(() => document.querySelector('[aria-busy=true]')).toBeNull();
  };

  async function open(name: string): Promise<void> {
    // Signs in in two steps: the token goes into the store alone, and the user is fetched after
    // that and stored beside it.
    const token = await marketplace.token(`${name}@rostly.example`);
    const store = TestBed.inject(Store);
    store.dispatch(setAuthStoreAction({ token, user: null }));
    store.dispatch(setAuthStoreAction({ token, user: await TestBed.inject(UserService).getUser() }));
    fixture = TestBed.createComponent(BroadcastRequestPage);
    (fixture.nativeElement as HTMLElement).classList.add('ion-page');
    await loaded();
  }
  // No Ionic outlet surrounds the page here, so the tests send the events for entering and leaving
  // themselves.
  const announce = (type: string) => (fixture.nativeElement as HTMLElement).dispatchEvent(new Event(type));
  async function loaded(): Promise<void> {
    await fixture.whenStable();
    // Either outcome ends the wait, a card or the notice of a failed load, so tests of a failing
    // start can use this too.
    await expect.poll(() => document.querySelector('shared-broadcast-card, app-load-failed')).not.toBeNull();
    await fixture.whenStable();
  }

  beforeEach(() => {
    marketplace = useMarketplace({ seed: 'none' });
    modals = [];
    openCheckout.mockReset();
    closeCheckout.mockReset();
    // The promise's own resolve function becomes close, so whoever awaits showModal is held until
    // the test closes the message.
    const showModal = (options: ModalOptions) => new Promise<void>((close) => void modals.push({ ...options, close }));
    // Resolves at once, unlike showModal, so nothing waits for its close.
    const showPopup = (_heading: string, message: string) =>
      Promise.resolve(void modals.push({ message, close: () => undefined }));
    const prepare = (onCard: typeof enterCard) => {
      enterCard = onCard;
      return { open: openCheckout, close: closeCheckout };
    };
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ mode: 'md', useSetInputAPI: true, animated: false }),
        provideRouter([]),
        provideHttpClient(withInterceptors([baseUrlInterceptor, authInterceptor])),
        provideStore({ auth: authReducer }),
        provideTranslateService({ lang: 'en' }),
        { provide: PopupService, useValue: { showModal, showPopup, tell: PopupService.prototype.tell } },
        { provide: CheckoutService, useValue: { prepare } },
        // The real overlay is fetched at its first use, which takes as long as the machine likes.
        { provide: LoadingService, useValue: { during: (work: () => unknown) => work() } },
      ],
    });
  });
  afterEach(() => vi.unstubAllGlobals());

  it('posts a shift once, however often somebody taps, and then starts anew', async () => {
    await open('business');
    await fill(0, { ...evening(day(1)), noOfVacancy: 3 });
    // Found once and kept, so all three clicks hit the same element whatever the page does to its
    // label.
    const post = button('BROADCAST SHIFT').element() as HTMLElement;
    post.click();
    post.click();
    await expect.poll(() => modals.length).toBe(1);
    expect(modals[0].navigateRoute).toBe('/company-dashboard/shift-requests/open/all');
    // The posting has succeeded but its message is still open, and until that is closed another
    // tap must not post.
    post.click();
    await told('Successfully created the shift');
    expect(postings()).toHaveLength(1);
    expect(await posted()).toMatchObject([{ isABroadcastRequest: { vacancies: 3 } }]);
    // The posted card asked for 3 people. A count of 1 shows that a new card has taken its place.
    await expect.poll(() => cardOf(0).noOfVacancy).toBe(1);
  });

  it('posts several dates with times of their own', async () => {
    await open('business');
    const [first, second] = [day(2), day(3)];
    // The second shift runs past midnight, from 10 PM on day 3 to 6 AM on day 4, so its end falls
    // on a date that was not selected.
    const timings = [
      dayTiming(`${first} 08:00 AM`, `${first} 02:00 PM`),
      dayTiming(`${second} 10:00 PM`, `${day(4)} 06:00 AM`),
    ];
    await fill(0, {
      ...evening(first),
      eventType: 'multiple',
      selectedMultipleDates: [first, second],
      setDifferentTime: true,
      multipleTimingsValues: timings,
    });
    await tap('BROADCAST SHIFT');
    // This is the text of the recurring route. One card with several dates would be told "Shifts
    // request(s) received!" if it went out as individual shifts.
    await told('Successfully created the shift');
    const [group, ...others] = await posted();
    // Both dates belong to one group, not to two separate requests.
    expect(others).toEqual([]);
    expect(group.jobs?.map(({ shiftStartTime, shiftEndTime }) => [shiftStartTime, shiftEndTime])).toEqual(
      timings.map(({ startTime, endTime }) => [startTime.value, endTime.value]),
    );
  });

  it('posts the cards that were not deleted, each checked first', async () => {
    await open('business');
    // A start yesterday is a fault, and adding a shift has to refuse it just as posting does.
    await fill(0, { singleDayStartTime: timeOption(`${day(-1)} 08:00 AM`) });
    await tap('ADD ANOTHER SHIFT');
    await told('Start time cannot be before the current time');
    // The first card is there already, so the button is tapped for the second and third alone.
    for (const [index, vacancies] of [2, 0, 4].entries()) {
      if (index) {
        await tap('ADD ANOTHER SHIFT');
        await expect.poll(() => editors().length).toBe(index + 1);
      }
      // The 0 goes in as 1 for now, because adding the third card checks those before it. The
      // cards hold 2, 1 and 4 here, and the second gets its 0 afterwards.
      await fill(index, { ...evening(day(index + 1)), noOfVacancy: vacancies || 1 });
    }
    await fill(1, { noOfVacancy: 0 });
    await tap('BROADCAST SHIFT');
    await told('Vacancy is not valid');
    // The focus moves to the number field of the second card, the one at fault.
    await expect.poll(() => document.activeElement === page.getByRole('spinbutton').nth(1).element()).toBe(true);
    expect(postings()).toEqual([]);

    // In a click event, detail counts the clicks in a row, so 2 marks the second half of a double
    // tap.
    const halfOfDoubleTap = (detail: number) => new MouseEvent('click', { detail });
    button('DELETE SHIFTS').nth(1).element().dispatchEvent(halfOfDoubleTap(1));
    await expect.poll(() => editors().length).toBe(2);
    // Once the middle card is gone, the second half of the tap lands on the button of another
    // card. It must not delete that one, so 2 and 4 are left to post.
    button('DELETE SHIFTS').last().element().dispatchEvent(halfOfDoubleTap(2));
    await tap('BROADCAST SHIFT');
    await told('Successfully created the shift');
    expect((await posted()).map((shift) => shift.isABroadcastRequest?.vacancies).sort()).toEqual([2, 4]);
  });

  // The first row plants no fault, so the refusal comes from the account itself. In the last row
  // the answer is lost: the shift may have been posted, so the message sends the business to its
  // open requests.
  it.each([
    ['declined', {}, 'Failed to pre-auth'],
    ['business', { status: 500, text: 'Out of order' }, 'Out of order'],
    ['business', { lost: 'answer' }, expect.stringContaining('open requests before you post again')],
  ])('tells %s why the shift was refused and keeps what was typed (%j)', async (name, fault, message) => {
    await open(name);
    await fill(0, { ...evening(day(1)), eventName: 'PO 12' });
    await marketplace.dev('POST /next', { call: 'POST /api/jobs/broadcastRequest', ...fault });
    await tap('BROADCAST SHIFT');
    await told(message as string);
    // A failed posting must leave the card as it was, so the business can try again without typing
    // it anew.
    expect(cardOf(0).eventName).toBe('PO 12');
  });

  it.each([
    ['', 0],
    [', also when the page opened without the settings', 1],
  ])('posts nothing after the cut-off date for a business that owes the new terms%s', async (_case, failures) => {
    const email = 'business@rostly.example';
    // A cutoff long past makes the posting service look up the contract instead of letting the
    // business through.
    await marketplace.dev('PATCH /settings', { contractCutoffDate: '2020-01-31' });
    await marketplace.dev('PATCH /user', { email, contractVersion: 1 });
    await marketplace.dev('POST /exempt', { email, agreement: false });
    const notice = vi.spyOn(TestBed.inject(ContractUpdateNoticeService), 'show').mockResolvedValue();
    // Fails the settings request while the page opens, so the check before posting has to ask for
    // the settings itself.
    if (failures) await marketplace.dev('POST /next', { call: 'GET /api/settings', status: 500 });
    await open('business');
    await fill(0, evening(day(1)));
    await tap('BROADCAST SHIFT');
    await expect
      .poll(() => notice.mock.calls.map(([data]) => data))
      .toMatchObject([{ noticeType: 'client', isShiftsBlocked: true }]);
    // Lets whatever follows the notice finish, so that a late posting would be seen by the next
    // check.
    await fixture.whenStable();
    expect(postings()).toEqual([]);

    await marketplace.dev('POST /exempt', { email, agreement: true });
    // The same card goes out at the second tap, so being held back neither lost it nor blocked the
    // button.
    await tap('BROADCAST SHIFT');
    await told('Successfully created the shift');
  });

  it('posts by itself as soon as a card is on file', async () => {
    await open('nocard');
    await fill(0, evening(day(1)));
    await tap('SEND REQUEST');
    // Without a card on file the button opens the checkout for the user's address instead of
    // posting.
    await expect.poll(() => openCheckout.mock.calls).toEqual([['nocard@rostly.example']]);
    await marketplace.dev('POST /next', { call: 'POST /api/users/checkout', status: 400, text: 'No such token' });
    enterCard({ id: 'src_1' });
    await told('An error occured while adding your card');
    // A 504 leaves open whether the card was saved, so the message differs from that for the plain
    // refusal above.
    await marketplace.dev('POST /next', { call: 'POST /api/users/checkout', status: 504 });
    enterCard({ id: 'src_1' });
    await told(expect.stringContaining('may or may not be on file') as string);
    expect(postings()).toEqual([]);

    // Entered twice, as a repeated callback would do, yet one posting may come of it.
    enterCard({ id: 'src_2' });
    enterCard({ id: 'src_2' });
    await told('Successfully created the shift');
    expect(postings()).toHaveLength(1);
    // The button changes its name once a card is on file.
    await expect.element(button('BROADCAST SHIFT')).toBeVisible();
  });

  it('keeps what was composed when the page is left, until it is posted or somebody signs out', async () => {
    await open('business');
    await fill(0, { ...evening(day(1)), eventName: 'PO 12' });
    announce('ionViewWillLeave');
    // The list of skills fails to load on the return, and the composed card has to survive that
    // too.
    await marketplace.dev('POST /next', { call: 'GET /api/industries/getSkillsByJson', lost: 'request' });
    announce('ionViewWillEnter');
    await loaded();
    expect(cardOf(0)).toMatchObject({ eventName: 'PO 12', ...evening(day(1)) });

    fixture.destroy();
    TestBed.inject(Store).dispatch(setAuthStoreAction({ token: null, user: null }));
    // Runs the pending effects, so they see nobody signed in before the next sign-in replaces that
    // state.
    TestBed.tick();
    await open('business');
    expect(cardOf(0).eventName).toBe('');
  });

  it('posts nothing that was composed before, once it is posted, though the page was left meanwhile', async () => {
    await open('business');
    await fill(0, { ...evening(day(1)), eventName: 'PO 12' });
    await tap('BROADCAST SHIFT');
    // The shift is posted by now, but its message is still open when the page is left.
    await expect.poll(() => modals.length).toBe(1);
    announce('ionViewWillLeave');
    await told('Successfully created the shift');
    announce('ionViewWillEnter');
    await loaded();
    // Closing the message after leaving must still clear the posted card, or it could be posted a
    // second time on return.
    await expect.poll(() => cardOf(0).eventName).toBe('');
  });

  it('leaves alone what is composed after a return to the page while the card was being saved', async () => {
    await open('nocard');
    await fill(0, evening(day(1)));
    // Slows the saving down, so that leaving and returning both happen before the card is on file.
    await marketplace.dev('POST /next', { call: 'POST /api/users/checkout', delay: 600 });
    enterCard({ id: 'src_1' });
    announce('ionViewWillLeave');
    expect(closeCheckout).toHaveBeenCalled();
    announce('ionViewWillEnter');
    await loaded();
    await fill(0, evening(day(2)));
    // The changed button shows that the card did get saved, so the lack of a posting below is not
    // owed to a failed save.
    await expect.element(button('BROADCAST SHIFT')).toBeVisible();
    await expect.poll(() => document.querySelector('[aria-busy=true]')).toBeNull();
    // Neither the first shift nor the one composed after the return goes out by itself.
    expect(postings()).toEqual([]);
  });

  it('offers to load again what it needs, and works without the settings', async () => {
    await marketplace.dev('POST /next', { call: 'GET /api/industries/getSkillsByJson', lost: 'request' });
    await open('business');
    // Without the skills there is nothing to fill in, so no card is drawn.
    expect(editors()).toEqual([]);
    // The second attempt gets the skills but not the settings, which is enough for a card to
    // appear.
    await marketplace.dev('POST /next', { call: 'GET /api/settings', status: 500 });
    await tap('Try again', 0, 'SHARED_BTN_TEXT');
    await expect.poll(() => editors().length).toBe(1);
  });

  it('still offers what it could not load again, and asks for the same credentials', async () => {
    // Takes the place of the marketplace set up before each test, this time with its default seed.
    marketplace = useMarketplace();
    await open('homecare');
    const offered = () => {
      const { teams, subSkills, settings } = editors()[0].componentInstance as BroadcastCardComponent;
      return [teams(), subSkills(), settings()?.unpaidBreakConfigs, cardOf(0).certificateRequired];
    };
    const before = offered();
    // Makes sure that each list holds something, as comparing empty lists later would prove
    // nothing.
    expect(before.every((list) => list?.length)).toBe(true);
    announce('ionViewWillLeave');
    const calls = ['/api/teams/allTeams', '/api/industries/subSkill', '/api/settings', '/api/certificateRequirements'];
    for (const call of calls) await marketplace.dev('POST /next', { call: `GET ${call}`, status: 500 });
    const askedFor = (call: string) => marketplace.seen.filter((each) => each.includes(call)).length;
    announce('ionViewWillEnter');
    // Two calls each, one from opening the page and one from the return, prove that the reload did
    // ask and fail before the lists are compared.
    await expect.poll(() => calls.map(askedFor)).toEqual([2, 2, 2, 2]);
    await fixture.whenStable();
    expect(offered()).toEqual(before);
  });

  it('keeps an address that was saved elsewhere meanwhile when it saves another', async () => {
    await open('business');
    const otherAddresses = [{ street: '9 Laptop Lane' }];
    // Changes the stored user behind the page's back, so the page's own copy lacks this address.
    await marketplace.dev('PATCH /user', { email: 'business@rostly.example', otherAddresses });
    editors()[0].triggerEventHandler('newAddressAdded', { street: '1 Old Mill Road' });
    // Saving the page's stale list would drop the first street. Both are expected, with the one
    // saved elsewhere first.
    await expect
      .poll(async () => (await TestBed.inject(UserService).getUser()).otherAddresses)
      .toMatchObject([{ street: '9 Laptop Lane' }, { street: '1 Old Mill Road' }]);
  });

  it('saves each new address beside those before it, but for one that was refused, which is still offered', async () => {
    await open('business');
    const addresses = () => (editors()[0].componentInstance as BroadcastCardComponent).allAddressesOfCompany();
    const streets = (list: readonly Address[] = []) => list.map(({ street }) => street);
    const before = streets(addresses());
    const others = ['1 Old Mill Road', '2 Old Mill Road', '3 Old Mill Road'];
    // Sent one right after the other without waiting, so the second save must not overwrite the
    // first.
    for (const street of others.slice(0, 2)) editors()[0].triggerEventHandler('newAddressAdded', { street });
    const stored = async () => streets((await TestBed.inject(UserService).getUser()).otherAddresses);
    await expect.poll(stored).toEqual([before[0], ...others.slice(0, 2)]);
    // The refusal carries a blank text, so the message has to be the page's own.
    await marketplace.dev('POST /next', { call: 'PUT /api/users', status: 400, text: ' ' });
    editors()[0].triggerEventHandler('newAddressAdded', { street: others[2] });
    await told('The new address could not be saved');
    // This time no answer comes, so the message says that the address may not have been saved.
    await marketplace.dev('POST /next', { call: 'PUT /api/users', lost: 'request' });
    editors()[0].triggerEventHandler('newAddressAdded', { street: others[2] });
    await told('The new address may not have been saved. You can still choose it for this posting.');
    // The third street appears once although it was tried twice, and the new ones stand before the
    // address that was last at the start.
    expect(streets(addresses())).toEqual([before[0], ...others, before[1]]);

    editors()[0].triggerEventHandler('newAddressAdded', { street: '4 Old Mill Road' });
    // A later save goes through without carrying the refused street along, though that one remains
    // on offer for this posting.
    await expect.poll(stored).toEqual([before[0], ...others.slice(0, 2), '4 Old Mill Road']);
    expect(streets(addresses())).toContain(others[2]);
  });
});
