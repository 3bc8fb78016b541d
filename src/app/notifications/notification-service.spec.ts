import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { describe, expect, it, vi } from 'vitest';
import { resetAuthStoreAction } from '@app/core/store/auth-actions';
import { selectNotificationCount } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import type { ShiftAssignment } from '@app/records/shifts/shift';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { uiTestProviders } from '@testing/providers';
import type { Notification } from '@app/records/notification';
import { getJobState, getName, isJobAccpted, isQuotaFilled, isNotifiedShiftConfirmed } from './notification-rules';
import { NotificationService } from './notification-service';

const worker = { _id: 'w1', type: 'staffer', firstName: 'Ann', lastName: 'Lee' } as UserRecord;
const business = { _id: 'b1', type: 'employer', firstName: 'Bella', lastName: 'Copper' } as UserRecord;

/** News about a shift with one place, whose worker has come as far as the assignment says. */
const news = (assignment: Partial<ShiftAssignment>, more: Partial<Notification> = {}, entity = {}) =>
  ({
    type: 'confirm shift',
    body: '',
    user: worker,
    job: {
      entity,
      isABroadcastRequest: { isTrue: true, vacancies: 1, broadcastedTo: [] },
      staffersAndShifts: [{ staffer: 'w1', ...assignment }],
    },
    ...more,
  }) as Notification;

describe('the notification service', () => {
  const service = () => {
    TestBed.configureTestingModule({ providers: [...uiTestProviders({ type: 'employer' }), provideHttpClient()] });
    return TestBed.inject(NotificationService);
  };

  it('tells a shift to confirm from a confirmed one, which takes the place', () => {
    const [open, done] = [news({ state: 'accepted' }), news({ state: 'accepted', isConfirmedShift: true })];
    const answers = (item: Notification) => [
      isQuotaFilled(item),
      isNotifiedShiftConfirmed(item, worker),
      isJobAccpted(item, worker),
    ];
    expect(answers(open)).toEqual([false, false, true]);
    expect(answers(done)).toEqual([true, true, false]);
    expect(answers({ ...open, user: business })).toEqual([false, true, true]);
    expect(answers({ type: 'admin', body: '' } as Notification)).toEqual([undefined, true, false]);
    expect(getJobState(open)).toBe('offer');
  });

  it('names the other side', () => {
    const entity = { name: 'The Copper Kettle', creator: { _id: 'b1' } };
    expect(getName(news({}, { type: 'admin' }), worker)).toBe('Team Rostly');
    expect(getName(news({}, {}, entity), worker)).toBe('The Copper Kettle');
    expect(getName(news({}, {}, entity), business)).toBe('Ann L.');
    expect(getName(news({}), worker)).toBe('Ann L.');
  });

  it('keeps a dispute from the next user of the device', () => {
    const notifications = service();
    notifications.disputeToFileData = { notificationId: 'n1', jobId: 's1', skill: 'bartender', staffer: worker };
    TestBed.inject(Store).dispatch(resetAuthStoreAction());
    expect(notifications.disputeToFileData).toBeUndefined();
  });

  it('gives a late count of unread notifications to nobody else', async () => {
    const notifications = service();
    const storage = TestBed.inject(LocalStorageService);
    const count = TestBed.inject(Store).selectSignal(selectNotificationCount);
    const before = count();
    storage.setLoggedInUserInfo(worker);
    vi.stubGlobal('fetch', () => {
      storage.setLoggedInUserInfo(business);
      return Promise.resolve(Response.json({ count: 77 }));
    });
    await notifications.getNotificationCount();
    expect(count()).toBe(before);
    await notifications.getNotificationCount();
    expect(count()).toBe(77);
    vi.unstubAllGlobals();
    await storage.logout();
  });
});
