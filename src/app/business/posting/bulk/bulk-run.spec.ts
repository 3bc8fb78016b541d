/*
 * Checks that a bulk run stops when the session changes under it. The stubbed store hands out a
 * writable signal as the token, which lets the test switch users in the middle of the run.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { expect, it, vi } from 'vitest';
import type { FileShiftRequest } from '@app/records/requests/posting-requests';
import { JobService } from '@app/shifts/calls/job-service';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { BulkRun } from './bulk-run';

it('posts no further row as the next user, who sees nothing of the run', async () => {
  const token = signal('first');
  // The token changes during the first post, so the loop ends before the second of three rows and
  // the state falls back to null.
  const broadcastRequest = vi.fn(async () => token.set('next'));
  TestBed.configureTestingModule({
    providers: [
      { provide: Store, useValue: { selectSignal: () => token } },
      { provide: JobService, useValue: { broadcastRequest } },
      { provide: LoadingService, useValue: {} },
      { provide: PopupService, useValue: {} },
    ],
  });
  const run = TestBed.inject(BulkRun);
  await run.handleCreatingShift([{}, {}, {}] as FileShiftRequest[]);
  expect(broadcastRequest).toHaveBeenCalledOnce();
  expect(run.state()).toBeNull();
});
