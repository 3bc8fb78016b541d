/*
 * Plays another tab by posting to the "session" channel that followOtherTabs listens to. The store
 * of this tab holds the token "mine": while storage gives the same token nothing may happen, and
 * when it gives "theirs" the restart must be called.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { expect, it, vi } from 'vitest';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { until } from '@testing/waiting';
import { followOtherTabs } from './other-tabs';

it('starts anew when another tab has signed somebody else in, not for news that change nothing here', async () => {
  TestBed.configureTestingModule({
    providers: [{ provide: Store, useValue: { selectSignal: () => () => 'mine', dispatch: vi.fn() } }],
  });
  const restart = vi.fn();
  TestBed.runInInjectionContext(() => followOtherTabs(restart));
  const storage = TestBed.inject(LocalStorageService);
  const reading = vi.spyOn(storage, 'getLoggedInUserToken');
  // A channel object doesn't receive its own messages, so the test posts through a second one.
  const otherTab = new BroadcastChannel('session');

  reading.mockResolvedValue('mine');
  // The message carries no data; what changed is learnt by reading the token from storage.
  otherTab.postMessage(null);
  await until(() => expect(reading).toHaveBeenCalled());
  expect(restart).not.toHaveBeenCalled();
  reading.mockResolvedValue('theirs');
  otherTab.postMessage(null);
  await until(() => expect(restart).toHaveBeenCalled());
  otherTab.close();
});
