/*
 * Follows one service through three situations in a row: a session with the server answering, a
 * session with the server failing, and no session. The steps build on each other, as the stored
 * user and the failing mock stay in place.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { afterEach, expect, it, vi } from 'vitest';
import { UserService } from '@app/session/user-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { UtilService } from './util-service';

// The test stores a user, so it ends with a logout.
afterEach(() => TestBed.inject(LocalStorageService).logout());

it('takes the user from the server, without a session from the device', async () => {
  // A signal, so that the session can end halfway without a new setup.
  const token = signal<string | null>('token');
  const getUser = vi.fn().mockResolvedValue({ _id: 'online' });
  TestBed.configureTestingModule({
    providers: [
      { provide: Store, useValue: { selectSignal: () => token } },
      { provide: UserService, useValue: { getUser } },
      { provide: PopupService, useValue: {} },
    ],
  });
  const util = TestBed.inject(UtilService);
  const storage = TestBed.inject(LocalStorageService);
  storage.setLoggedInUserInfo({ _id: 'stored' } as never);

  expect(await util.getUserFromServerOrLocal()).toMatchObject({ _id: 'online' });

  const log = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  getUser.mockRejectedValue(new Error('offline'));
  // With a session, a failed request gives null and not the stored user.
  expect(await util.getUserFromServerOrLocal()).toBeNull();
  expect(log).toHaveBeenCalledWith('error in user/me', expect.any(Error));
  log.mockRestore();

  // `getUser` still fails here, and a failure gave null above, so the stored user shows that the
  // device was asked.
  token.set(null);
  expect(await util.getUserFromServerOrLocal()).toEqual({ _id: 'stored' });
});
