import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store, provideState, provideStore } from '@ngrx/store';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type TestMarketplace, useMarketplace } from '@marketplace/tests/testing';
import { resetAuthStoreAction, setAuthStoreAction } from '@app/core/store/auth-actions';
import { authReducer } from '@app/core/store/auth-reducer';
import { AUTH_FEATURE, selectShiftInProgress } from '@app/core/store/auth-selectors';
import { UserService } from '@app/session/user-service';
import {
  TALENT_DASHBOARD_FEATURE,
  selectFutureUpcomingShiftsCount,
  selectUpcomingShifts,
  talentDashboardReducer,
} from '@app/core/store/talent-dashboard-store';
import { authInterceptor, baseUrlInterceptor } from '@app/core/server/interceptors';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { UtilService } from '../util-service';
import { TalentSyncService } from './talent-sync-service';

let marketplace: TestMarketplace;
const LIST = 'GET /api/jobs/findUpcomingShiftsForLimitedDays/:userId/:province';
const read = <T>(selector: (state: object) => T) => TestBed.inject(Store).selectSignal(selector)();
const stored = () => TestBed.inject(LocalStorageService).getTalentUpcomingShifts();
const sync = () => TestBed.inject(TalentSyncService).sync();

beforeEach(async () => {
  marketplace = useMarketplace();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideHttpClient(withInterceptors([baseUrlInterceptor, authInterceptor])),
      provideStore(),
      provideState(AUTH_FEATURE, authReducer),
      provideState(TALENT_DASHBOARD_FEATURE, talentDashboardReducer),
    ],
  });
  await TestBed.inject(LocalStorageService).logout();
  const token = await marketplace.token('worker@rostly.example');
  TestBed.inject(Store).dispatch(setAuthStoreAction({ token, user: null }));
  const user = await TestBed.inject(UserService).getUser();
  TestBed.inject(Store).dispatch(setAuthStoreAction({ token, user }));
});
afterEach(() => vi.unstubAllGlobals());

it("keeps and publishes the worker's shifts, and counts the later ones as well", async () => {
  await sync();
  const kept = await stored();
  expect(kept.length).toBeGreaterThan(0);
  expect(read(selectUpcomingShifts)).toEqual(kept);
  expect(read(selectFutureUpcomingShiftsCount)).toBeGreaterThan(kept.length);
  expect(read(selectShiftInProgress)).toBe(false);
});

async function clockIn(): Promise<void> {
  await sync();
  const running = (await stored()).map((shift, index) =>
    index > 0
      ? shift
      : {
          ...shift,
          staffersAndShifts: shift.staffersAndShifts.map((entry) => ({
            ...entry,
            isShiftStarted: true,
            tracker: { start: 100, breaks: [], state: 'played' as const },
          })),
        },
  );
  TestBed.inject(LocalStorageService).setTalentUpcomingShifts(running);
}

it('finds the shift that the worker is clocked in to', async () => {
  await clockIn();
  await sync();
  expect(read(selectShiftInProgress)).toBe(true);
  expect((await stored())[0].staffersAndShifts[0].tracker?.start).toBe(100);
});

it('leaves no running shift to the next user after a sign-out in the middle of a pass', async () => {
  await clockIn();
  const user = await TestBed.inject(UserService).getUser();
  vi.spyOn(TestBed.inject(UtilService), 'getUserFromServerOrLocal').mockImplementationOnce(() => {
    TestBed.inject(Store).dispatch(resetAuthStoreAction());
    return Promise.resolve(user);
  });
  await sync();
  expect(read(selectShiftInProgress)).toBeFalsy();
  expect(await TestBed.inject(LocalStorageService).getShiftInProgress()).toBe(false);
});

it('leaves the stored shifts alone when the server fails, and publishes them without a network', async () => {
  await sync();
  const kept = await stored();
  await marketplace.dev('POST /next', { call: LIST, status: 500, text: 'Out of order' });
  await expect(sync()).rejects.toBeTruthy();
  expect(await stored()).toEqual(kept);

  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  marketplace.seen.length = 0;
  await sync();
  expect(read(selectUpcomingShifts)).toEqual(kept);
  expect(marketplace.seen).toEqual([]);
  vi.restoreAllMocks();
});

it('gives an answer that comes after the sign-out to nobody', async () => {
  await marketplace.dev('POST /next', { call: LIST, delay: 50 });
  const pass = sync();
  TestBed.inject(Store).dispatch(resetAuthStoreAction());
  await pass;
  expect(await stored()).toEqual([]);
  expect(read(selectFutureUpcomingShiftsCount)).toBe(0);
});
