import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { Subject } from 'rxjs';
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { HttpService } from '@app/core/server/http-service';
import { LoadingService } from '@app/ui/popups/loading-service';
import type { ModalOptions } from '@app/ui/popups/modal-options';
import { PopupService } from '@app/ui/popups/popup-service';
import { until } from '@testing/waiting';
import { AppliedShifts } from '../applying/applied-shifts';
import {
  completeTaskAction,
  resetTalentDashboardStoreAction,
  saveCareNotesAction,
} from '@app/core/store/talent-dashboard-actions';
import { TalentDashboardEffects } from './talent-dashboard-effects';
import { TALENT_DASHBOARD_FEATURE, talentDashboardReducer } from '@app/core/store/talent-dashboard-store';

describe('what the worker does for a patient', () => {
  let replies: Subject<unknown>[];
  let shown: unknown[];
  const httpPutRequest = vi.fn(() => replies[replies.push(new Subject()) - 1]);

  // The effects fetch this code on first use, which a busy machine doesn't do within a wait's time.
  beforeAll(async () => void (await import('../calls/talent-dashboard-service')));
  beforeEach(() => {
    [replies, shown] = [[], []];
    httpPutRequest.mockClear();
    const popups = {
      showModal: ({ message }: ModalOptions) => Promise.resolve(shown.push(message)),
      showPopup: (...texts: string[]) => Promise.resolve(shown.push(texts)),
    };
    TestBed.configureTestingModule({
      providers: [
        provideStore({ [TALENT_DASHBOARD_FEATURE]: talentDashboardReducer }),
        provideEffects(TalentDashboardEffects),
        { provide: HttpService, useValue: { httpPutRequest } },
        { provide: LoadingService, useValue: { during: (work: () => Promise<unknown>) => work() } },
        { provide: PopupService, useValue: popups },
      ],
    });
  });

  it('is sent once at a time, each kind for itself, and can be tried again after a failure', async () => {
    const store = TestBed.inject(Store);
    const task = completeTaskAction({ jobId: 'j', taskId: 't', patientId: 'p' });
    store.dispatch(task);
    store.dispatch(task);
    await until(() => expect(replies).toHaveLength(1));
    store.dispatch(saveCareNotesAction({ jobId: 'j', careNotes: 'Slept well', patientId: 'p' }));
    await until(() => expect(replies).toHaveLength(2));
    expect(httpPutRequest.mock.calls).toEqual([
      ['/api/v2/jobs/j/tasks/complete', { patientId: 'p', taskId: 't' }],
      ['/api/v2/jobs/j/care-notes', { careNotes: 'Slept well', patientId: 'p' }],
    ]);

    replies[0].error(new Error('offline'));
    await until(() => expect(shown).toEqual([['Error', 'Something went wrong, try again']]));
    store.dispatch(task);
    await until(() => expect(replies).toHaveLength(3));
    for (const reply of replies.slice(1)) reply.next({});
    await until(() =>
      expect(shown.slice(1)).toEqual(['Care notes saved successfully', 'Successfully marked task as completed']),
    );
  });

  it('keeps no applications for the next worker', () => {
    const applied = TestBed.inject(AppliedShifts);
    applied.set({ _id: 's' }, true);
    TestBed.inject(Store).dispatch(resetTalentDashboardStoreAction());
    expect(applied.isApplied({ _id: 's' })).toBe(false);
  });
});
