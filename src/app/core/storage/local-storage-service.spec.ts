/*
 * Checks what the device keeps through quick writes, a sign-out and the return of a worker's
 * hours. The tests go through the service to the store itself, and only the last one makes reading
 * fail.
 */
import { TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';
import type { UserRecord } from '@app/records/users/user-record';
import type { Shift } from '@app/records/shifts/shift';
import { DeviceStore } from './device-store';
import { LocalStorageService } from './local-storage-service';
import { FILTER_OUT_CLIENTS } from './storage-keys';

const user = { _id: 'w1', type: 'staffer', currentNavStep: 'STAFFER_QUIZ' } as UserRecord;

describe('LocalStorageService', () => {
  const storage = () => TestBed.inject(LocalStorageService);

  it('reads what was written just before, though nobody waited for the write', async () => {
    // Neither write is awaited. The store's queue runs the read after both, so the second value
    // counts.
    storage().setLoggedInUserInfo({ ...user, currentNavStep: 'STAFFER_SKILLS' });
    storage().setLoggedInUserInfo(user);
    expect((await storage().getLoggedInUserInfo())?.currentNavStep).toBe('STAFFER_QUIZ');
  });

  it('forgets everything at sign-out but worked hours not yet sent and a banner sent away', async () => {
    const worked = {
      _id: 's1',
      staffersAndShifts: [{ staffer: 'w1', unsent: { start: 100 }, tracker: { start: 100, end: 200, breaks: [] } }],
    } as unknown as Shift;
    // A shift without `staffersAndShifts` must neither stop the sign-out nor be set aside with the
    // worked one.
    const ofAnOlderVersion = { _id: 's0', shiftStartTime: 1 } as Shift;
    storage().setLoggedInUserToken('secret');
    storage().setLoggedInUserInfo(user);
    storage().setLanguage('fr');
    storage().setShiftInProgress(true);
    storage().setRemoveReferralBannerPopup(true);
    await storage().setTalentUpcomingShifts([ofAnOlderVersion, worked]);
    localStorage.setItem(FILTER_OUT_CLIENTS, '[{"_id":"e1"}]');
    document.documentElement.style.setProperty('--rostly-logo', 'url(x)');

    await storage().logout();

    expect(await storage().getLoggedInUserToken()).toBeNull();
    expect(await storage().getLoggedInUserInfo()).toBeNull();
    expect(await storage().getLanguage()).toBeNull();
    expect(await storage().getShiftInProgress()).toBe(false);
    expect(await storage().getRemoveReferralBannerPopup()).toBe(true);
    // Sign-out leaves this flag alone, so without this line it would stay set in the store.
    storage().setRemoveReferralBannerPopup(false);
    expect(await storage().getTalentUpcomingShifts()).toEqual([]);
    // This list lives in `localStorage`, which clearing the device store doesn't reach.
    expect(localStorage.getItem(FILTER_OUT_CLIENTS)).toBe('[]');
    expect(document.documentElement.style.getPropertyValue('--rostly-logo')).toBe('');

    // Hours are set aside under their owner's id: anybody else gets false, and the hours stay for
    // the owner.
    expect(await storage().takeBackUnsentWork('somebody else')).toBe(false);
    expect(await storage().takeBackUnsentWork('w1')).toBe(true);
    expect(await storage().getTalentUpcomingShifts()).toEqual([worked]);
    // Giving them back has also taken them out of what was set aside, so they can't come back
    // twice.
    expect(await storage().takeBackUnsentWork('w1')).toBe(false);
  });

  it('takes no shifts that it cannot read for none', async () => {
    const shifts = [{ _id: 's1' }] as Shift[];
    await storage().setTalentUpcomingShifts(shifts);
    // Only reading fails. Removing still works, and the sign-out below needs it to end the
    // session.
    const failing = vi.spyOn(TestBed.inject(DeviceStore), 'get').mockRejectedValue(new Error('The store is closed'));
    // An empty list in place of the error would let a sign-out go on and clear the hours.
    await expect(storage().getTalentUpcomingShifts()).rejects.toThrow();
    // Fails at its first read, before anything is cleared, and then removes just the token and the
    // user.
    await storage().logout();
    failing.mockRestore();
    expect(await storage().getTalentUpcomingShifts()).toEqual(shifts);
    expect(await storage().getLoggedInUserToken()).toBeNull();
  });
});
