/*
 * Runs the request list inside a small host page, with the real store, interceptors and job calls,
 * against a test marketplace that can delay, fail or lose a call. Each test begins with `open`,
 * which sets the address, creates the page the first time, sends Ionic's enter event and waits for
 * the load to end; `list` has no value for the test before that. The tests then compare the list's
 * signals with the calls that the marketplace has seen, or with changes made behind the list's
 * back.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type TestMarketplace, useMarketplace } from '@marketplace/tests/testing';
import { authReducer, initialAuthState } from '@app/core/store/auth-reducer';
import { AUTH_FEATURE } from '@app/core/store/auth-selectors';
import { JobService } from '@app/shifts/calls/job-service';
import type { ShiftRequestItem } from '@app/records/shifts/shift';
import { groupIdOf } from '@app/shifts/rules/recurring-shifts';
import { authInterceptor, baseUrlInterceptor } from '@app/core/server/interceptors';
import { nowInSeconds } from '@app/core/time/present';
import { shiftClock } from '@app/core/places/clocks';
import { until } from '@testing/waiting';
import { PopupService } from '@app/ui/popups/popup-service';
import { formatJobs } from './listed-requests';
import { ShiftRequestList } from './shift-request-list';

const CALL = 'GET /api/v2/jobs/client-shifts';

/**
 * The host element has Ionic's page class, and the tests dispatch Ionic's view events on it by
 * hand, as no router outlet does it here.
 */
@Component({ template: '', providers: [ShiftRequestList], host: { class: 'ion-page' } })
class Page {
  readonly list = inject(ShiftRequestList);
}

describe("a business's requests", () => {
  let marketplace: TestMarketplace;
  let list: ShiftRequestList;
  let page: HTMLElement | undefined;
  const paramMap = new BehaviorSubject(convertToParamMap({}));
  const asked = () => marketplace.seen.filter((call) => call.includes('/client-shifts'));
  // The format has to be that of the `dateSlider` keys, because the tests compare the two as text.
  const dayOf = (item: ShiftRequestItem) => shiftClock(item).start('D MMMM YYYY');
  // Deletes the first request of a date straight through the job calls, so the list learns of it
  // only at its next reload. A date without requests makes the destructuring throw.
  const remove = (date: string) => {
    const [{ _id }] = list.broadcastedJobs().filter((item) => dayOf(item) === date);
    return TestBed.inject(JobService).deleteNonRecurrShift(_id as string);
  };

  beforeEach(async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    marketplace = useMarketplace();
    // Fetched before the test module is set up, because the token is part of the store's initial
    // state.
    const token = await marketplace.token('business@rostly.example');
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        provideHttpClient(withInterceptors([baseUrlInterceptor, authInterceptor])),
        provideStore(
          { [AUTH_FEATURE]: authReducer },
          { initialState: { [AUTH_FEATURE]: { ...initialAuthState, token } } },
        ),
        { provide: PopupService, useValue: {} },
        { provide: ActivatedRoute, useValue: { paramMap, snapshot: { paramMap: paramMap.value } } },
      ],
    });
    // Makes the next `open` create a new component; within one test, later calls reuse the page
    // and so show how it reacts to a changed address.
    page = undefined;
  });

  /** Returns when the list of that address has come, or failed to. */
  async function open(status: string, isRecurrent: string): Promise<void> {
    paramMap.next(convertToParamMap({ status, isRecurrent }));
    if (!page) {
      const fixture = TestBed.createComponent(Page);
      [page, list] = [fixture.nativeElement as HTMLElement, fixture.componentInstance.list];
    }
    page.dispatchEvent(new Event('ionViewWillEnter'));
    TestBed.tick();
    await until(() => expect(list.requests.isLoading()).toBe(false));
  }

  // Takes back globals replaced through `vi.stubGlobal`, so that they don't reach the next test.
  afterEach(() => vi.unstubAllGlobals());

  it.each([
    ['open', 'all', /&isFilled=false&shiftEndTime=gte:\d+$/],
    ['open', 'true', /&isFilled=false&recurring=true&shiftEndTime=gte:\d+$/],
    ['filled', 'false', /&isFilled=true&regular=true&shiftEndTime=gte:\d+$/],
    ['ongoing-shifts', 'true', /\?preset=clientShift&ongoing=true$/],
  ])('asks for what the address %s/%s says', async (state, isRecurrent, query) => {
    await open(state, isRecurrent);
    // Comparing with an array of one also proves that opening the page sends a single request.
    expect(asked()).toEqual([expect.stringMatching(query)]);
    expect(list.requests.value()).toBeDefined();
  });

  it('shows the newest choice, whichever answer comes last', async () => {
    await marketplace.dev('POST /next', { call: CALL, delay: 100 });
    // Each `open` runs up to its first wait without a pause, so the second choice is made while
    // the first load is still under way.
    await Promise.all([open('open', 'all'), open('filled', 'all')]);
    expect(list.broadcastedJobs().map(({ isFilled }) => isFilled)).not.toContain(false);
  });

  it('waits for nothing once the page is left', async () => {
    // Far longer than a test may take: `load` can only end below because leaving the page ends the
    // loading state.
    await marketplace.dev('POST /next', { call: CALL, delay: 60_000 });
    const load = open('open', 'all');
    await until(() => expect(asked()).toHaveLength(1));
    page!.dispatchEvent(new Event('ionViewWillLeave'));
    await load;
    // On a page that was left, a reload sends nothing, so the count stays at one until the page is
    // entered again.
    await list.requests.reload();
    expect(asked()).toHaveLength(1);
    await open('open', 'all');
    expect(list.broadcastedJobs()).not.toEqual([]);
  });

  it('keeps the list that it has when a load fails', async () => {
    await marketplace.dev('POST /next', { call: CALL, status: 500 });
    await open('open', 'all');
    // After a failed first load the value is undefined and not an empty list, which keeps "failed"
    // apart from "nothing there".
    expect([list.requests.hasFailed(), list.requests.value()]).toEqual([true, undefined]);

    await list.requests.reload();
    const before = list.broadcastedJobs();
    await marketplace.dev('POST /next', { call: CALL, lost: 'request' });
    await list.requests.reload();
    expect(list.requests.hasFailed()).toBe(true);
    // Compares by identity: the failed reload must not even replace the array with an equal one.
    expect(list.broadcastedJobs()).toBe(before);
    await list.requests.reload();
    expect(list.requests.hasFailed()).toBe(false);
  });

  it('stays on the chosen date when an earlier one empties, and moves on when the date itself does', async () => {
    await open('open', 'false');
    const dates = list.dateSlider();
    // A shift that is under way, as one always is, can't be deleted.
    const single = dates.filter((date) => {
      const [first, ...others] = list.broadcastedJobs().filter((item) => dayOf(item) === date);
      // Keeps dates with a single request that isn't under way, so that one deletion empties the
      // date.
      return !others.length && !first.isOngoingShift;
    });
    const [earlier, chosen] = single;
    const place = dates.indexOf(chosen);
    await list.handleSliderTabSelection({ selectedItem: chosen });

    await remove(earlier);
    await list.requests.reload();
    // With dates A, B, C and B chosen, B stands at 1; once A is gone, it stands at 0.
    expect([list.lastSelectedDate(), list.lastSelectedDateIndex()]).toEqual([chosen, place - 1]);

    await remove(chosen);
    await list.handleSliderTabSelection({ selectedItem: chosen }, true);
    // Once B is gone as well, C is chosen and stands at 0, which is again `place - 1`.
    expect([list.lastSelectedDate(), list.lastSelectedDateIndex()]).toEqual([dates[place + 1], place - 1]);
    expect(list.selectedDateShifts().map(dayOf)).toContain(dates[place + 1]);
  });

  it("shows a group on each of its dates with that date's shift and the group's workers", async () => {
    await open('open', 'true');
    const group = list.broadcastedJobs().find((item) => item.recurrentShiftTemplateId)!;
    const second = group.jobs![1];
    // The group with the second shift's fields laid over it gives the date on which that shift
    // shows.
    await list.handleSliderTabSelection({ selectedItem: dayOf({ ...group, ...second }) });
    const shown = list.selectedDateShifts().find((item) => groupIdOf(item) === groupIdOf(group))!;
    expect(shown).toMatchObject({
      _id: second._id,
      shiftStartTime: second.shiftStartTime,
      jobs: group.jobs,
      recurrentShiftTemplateId: group.recurrentShiftTemplateId,
    });
    expect(shown.isABroadcastRequest).toBe(group.isABroadcastRequest);
    // The card has the id of its own shift, yet it leads back to the very group entry it was made
    // from.
    expect(list.broadcastedJobs()[list.findJobIndex(shown)]).toBe(group);

    list.change(shown, (entry) => ({ ...entry, jobs: entry.jobs!.map((job) => ({ ...job, unitNumber: 'Bar' })) }));
    expect(list.selectedDateShifts()[0].unitNumber).toBe('Bar');
  });

  it('shows ten at first, keeps what was added through a reload, and finds workers in the whole list', async () => {
    await open('open', 'all');
    const all = list.broadcastedJobs().length;
    expect([list.selectedDateShifts().length, list.canLoadMore()]).toEqual([10, true]);
    list.loadMoreShifts();
    await list.requests.reload();
    // With 25 requests, 20 show and more can be loaded; with 14, all show and nothing is left.
    expect([list.selectedDateShifts().length, list.canLoadMore()]).toEqual([Math.min(all, 20), all > 20]);

    // Searches the raw records as text, so the expected result doesn't depend on the code under
    // test.
    const withAda = list.broadcastedJobs().filter((item) => JSON.stringify(item).includes('"firstName":"Ada"'));
    expect(withAda.length).toBeLessThan(all);
    expect(list.availableStaffers()).toContain('Ada Brook');
    list.handleStafferChange('Ada Brook');
    expect(list.selectedDateShifts()).toEqual(withAda);
    list.handleStafferChange('');
    // Ending the search brings back the page size reached before it, not the first ten.
    expect(list.selectedDateShifts()).toHaveLength(Math.min(all, 20));
  });

  it('leaves out a direct hire that was worked without confirmation', async () => {
    await open('open', 'all');
    const direct = list.broadcastedJobs().find(({ isABroadcastRequest }) => !isABroadcastRequest.isTrue)!;
    // Gives 1 if `formatJobs` keeps the request and 0 if it drops it, for a completed shift with
    // the given two flags.
    const listed = (isTrue: boolean, isConfirmedShift: boolean): number => {
      const staffersAndShifts = [{ ...direct.staffersAndShifts[0], state: 'complete' as const, isConfirmedShift }];
      const isABroadcastRequest = { ...direct.isABroadcastRequest, isTrue };
      return formatJobs([{ ...direct, staffersAndShifts, isABroadcastRequest }], nowInSeconds()).length;
    };
    expect([listed(false, false), listed(false, true), listed(true, false)]).toEqual([0, 1, 1]);
  });
});
