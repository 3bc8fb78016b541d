/*
 * Checks two things that run at the start of the app: sending hours that wait on the device, and
 * choosing the logo. The first group captures the network callback and plays the device by calling
 * it, with the stored user and the sync replaced by mocks. Its timer tests fake intervals only and
 * move them by hand. The logo group runs a table of stored field, user and given field through the
 * real branding service and reads the result from the page and from storage.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import type { UserRecord } from '@app/records/users/user-record';
import { SkillFilterationService } from '@app/core/skills/skill-filteration-service';
import { TalentSyncService } from '@app/shifts/booked/talent-sync-service';
import { DeviceNetwork } from '@app/core/device/device-network';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { NetworkService } from '@app/core/server/network-service';
import { RostlyRebrandingService } from '@app/ui/headers/rostly-rebranding-service';
import { setTalentDashboardStoreAction } from '@app/core/store/talent-dashboard-actions';
import type { UnsentChanges } from '@app/records/shifts/shift';
import { uiTestProviders } from '@testing/providers';
import { shiftOf } from '@testing/shifts';
import { BackOnline } from './back-online';

const user = (fields: object) => ({ _id: 'u1', ...fields }) as UserRecord;

describe('back online', () => {
  // Filled by the DeviceNetwork stub when watch() runs; calling it stands for the phone reporting
  // a change.
  let change: (isOnline: boolean) => void;
  const sync = vi.fn(() => Promise.resolve());
  const getLoggedInUserInfo = vi.fn<() => Promise<UserRecord | null>>();

  beforeEach(() => {
    // mockClear forgets the calls but keeps the resolving implementation, while mockReset below
    // also drops the user set by the test before.
    sync.mockClear();
    getLoggedInUserInfo.mockReset();
    TestBed.configureTestingModule({
      providers: [
        ...uiTestProviders({}),
        { provide: DeviceNetwork, useValue: { watch: (onChange: typeof change) => (change = onChange) } },
        { provide: LocalStorageService, useValue: { getLoggedInUserInfo } },
        { provide: TalentSyncService, useValue: { sync } },
      ],
    });
    TestBed.inject(BackOnline).watch();
  });

  it.each([
    ['a worker', user({ type: 'staffer' }), 1],
    ['a business', user({ type: 'employer' }), 0],
    ['nobody', null, 0],
  ])('%s signed in: shifts are synced %i times', async (_, stored, times) => {
    getLoggedInUserInfo.mockResolvedValue(stored);
    const network = TestBed.inject(NetworkService);
    change(false);
    expect(network.appNetworkStatus.value).toBe('offline');
    // Going offline mustn't even read the stored user.
    expect(getLoggedInUserInfo).not.toHaveBeenCalled();
    change(true);
    expect(network.appNetworkStatus.value).toBe('online');
    // The sync service is loaded late. Importing the same module here waits for that load, and the
    // timeout after it lets the remaining promise steps finish; without them the cases expecting 0
    // could pass too early.
    await import('@app/shifts/booked/talent-sync-service');
    await new Promise((resolve) => setTimeout(resolve));
    // One expected call gives [[true]], none gives [].
    expect(sync.mock.calls).toEqual(Array(times).fill([true]));
  });

  it('tries again while the connection carries nothing yet', async () => {
    // RxJS timers run on setInterval, so faking it is enough to control the retry, while
    // setTimeout stays real.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    onTestFinished(() => void vi.useRealTimers());
    getLoggedInUserInfo.mockResolvedValue(user({ type: 'staffer' }));
    sync.mockRejectedValueOnce(new Error('Failed to fetch'));
    change(true);
    // The minute interval began in beforeEach on the real clock, so the one fake timer counted is
    // the retry's.
    await expect.poll(() => vi.getTimerCount()).toBe(1);
    expect(sync).toHaveBeenCalledOnce();
    // The first retry waits 1 × 5000 ms.
    vi.advanceTimersByTime(5000);
    await expect.poll(() => sync.mock.calls).toHaveLength(2);
  });

  it('sends waiting hours each minute and on every return, without a word from the device, and none out of sight', async () => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    onTestFinished(() => void vi.useRealTimers());
    getLoggedInUserInfo.mockResolvedValue(user({ type: 'staffer' }));
    // Watches again now that intervals are faked; the minute interval of the first watch can't be
    // moved by hand.
    TestBed.inject(BackOnline).watch();
    const show = (unsent?: UnsentChanges) => {
      const upcomingShifts = [
        shiftOf({ staffersAndShifts: [{ staffer: 'u1', state: 'accepted', active: true, unsent }] }),
      ];
      TestBed.inject(Store).dispatch(setTalentDashboardStoreAction({ upcomingShifts }));
    };
    const wait = () => vi.advanceTimersByTime(60_000);

    // With no unsent work a minute passes without reading the stored user. Adding unsent work then
    // sends nothing by itself; the next tick does.
    show();
    wait();
    show({ end: { end: 1 } });
    expect(getLoggedInUserInfo).not.toHaveBeenCalled();
    // The failure must be caught inside each round, or it would end the stream and no later minute
    // would send anything.
    sync.mockRejectedValueOnce(new Error('Failed to fetch'));
    wait();
    await expect.poll(() => sync.mock.calls).toHaveLength(1);
    // Lets the failed round settle. While it is running, exhaustMap would ignore the next tick.
    await new Promise((resolve) => setTimeout(resolve));
    wait();
    await expect.poll(() => sync.mock.calls).toHaveLength(2);
    await new Promise((resolve) => setTimeout(resolve));

    getLoggedInUserInfo.mockClear();
    // All three triggers are tried out of sight: the visibility event, a minute and the network's
    // return. None may get as far as reading the user.
    const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
    document.dispatchEvent(new Event('visibilitychange'));
    wait();
    change(true);
    expect(getLoggedInUserInfo).not.toHaveBeenCalled();
    hidden.mockRestore();
    document.dispatchEvent(new Event('visibilitychange'));
    // Both watches hear this event, so the count may rise by more than one.
    await expect.poll(() => sync.mock.calls.length).toBeGreaterThan(2);
  });
});

describe('the logos', () => {
  const nurse = [{ name: 'registered nurse', has: true }];
  // Columns: logo, stored field, user, given field. A given field or a stored one decides where no
  // user is passed or the worker has no skills to go by; a nurse's skills beat a stored
  // hospitality. An employer goes by companyType, not by the stored field, and its case matters:
  // Hospitality and hospitality give different logos.
  it.each<[string, string | null, UserRecord | undefined, string | undefined]>([
    ['hospitality-logo', null, undefined, undefined],
    ['healthcare-logo', null, undefined, 'healthcare'],
    ['healthcare-logo', 'Healthcare', user({ type: 'staffer' }), undefined],
    ['healthcare-logo', 'hospitality', user({ type: 'staffer', skills: nurse }), undefined],
    ['hospitality-logo', null, user({ type: 'staffer', skills: [] }), undefined],
    ['hospitality-user-logo', null, user({ type: 'employer', companyType: 'Hospitality' }), undefined],
    ['hospitality-logo', null, user({ type: 'employer', companyType: 'hospitality' }), undefined],
    ['healthcare-logo', null, user({ type: 'employer', companyType: 'Healthcare' }), undefined],
    ['hospitality-logo', 'healthcare', user({ type: 'employer' }), undefined],
  ])('%s for stored field %s, user %o, given field %s', async (logo, stored, who, given) => {
    const setRostlyLogoAndIcon = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        {
          provide: LocalStorageService,
          useValue: { getExpertise: () => Promise.resolve(stored), setRostlyLogoAndIcon },
        },
        { provide: SkillFilterationService, useValue: { doesUserHasHCSkills: () => Promise.resolve(true) } },
      ],
    });
    await TestBed.inject(RostlyRebrandingService).setLogoBasedOnExpertise(who, given);
    const path = `assets/images/${logo}.png`;
    expect(document.documentElement.style.getPropertyValue('--rostly-logo')).toBe(`url("${path}")`);
    // The path is also handed to storage, as the first argument of the last call.
    expect(setRostlyLogoAndIcon.mock.lastCall?.[0]).toBe(path);
  });
});
