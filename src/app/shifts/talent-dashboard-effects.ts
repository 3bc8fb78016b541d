/*
 * Carries out the side effects of the worker's dashboard. Two effects write to the device when
 * their action passes. The other chains start with a task or care note action, send it to the
 * server and answer with a success or failure action, which in turn opens a popup. Both requests
 * go through `send`, so that they are covered by the loading service in the same way.
 */
import { Service, inject, injectAsync } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Observable, catchError, exhaustMap, from, map, of } from 'rxjs';
import { react } from '../shell/react';
import { LoadingService } from '../shell/loading-service';
import { LocalStorageService } from '../shell/local-storage-service';
import { PopupService } from '../shell/popup-service';
import { StorageKeys } from '../shell/storage-keys';
import * as dashboard from './talent-dashboard-actions';

/** Mirrors the worker's shifts to the device and sends what is done for a patient during a home-care visit. */
@Service({ autoProvided: false })
export class TalentDashboardEffects {
  /**
   * Has to stand above the effects: `createEffect` calls its function at once, while the fields
   * are still being set up, and that function reads `actions$`.
   */
  private readonly actions$ = inject(Actions);
  private readonly storage = inject(LocalStorageService);
  private readonly loading = inject(LoadingService);
  private readonly popups = inject(PopupService);
  /**
   * The service is imported on demand, when a request first asks for it.
   */
  private readonly server = injectAsync(() =>
    import('./talent-dashboard-service').then((m) => m.TalentDashboardService),
  );

  readonly setTalentDashboardStoreAction$ = react(dashboard.setTalentDashboardStoreAction, ({ upcomingShifts }) =>
    this.storage.setTalentUpcomingShifts(upcomingShifts),
  );

  /**
   * The count has a key of its own, apart from the list of shifts.
   */
  readonly setFutureShiftsCountStoreAction$ = react(
    dashboard.setFutureShiftsCountAction,
    ({ futureUpcomingShiftsCount }) =>
      this.storage.setSingleKey(StorageKeys.FUTURE_UPCOMING_SHIFTS_COUNT, futureUpcomingShiftsCount),
  );

  /**
   * While a request is under way, `exhaustMap` drops further task actions, so a double tap sends
   * one request, and a second task tapped meanwhile isn't sent either. `catchError` sits on the
   * inner stream: on the outer one, the first failure would complete the effect and later tasks
   * would go unanswered. A failed import of the service ends up there too, since it happens inside
   * the async call.
   */
  readonly completeTask$ = createEffect(() =>
    this.actions$.pipe(
      ofType(dashboard.completeTaskAction),
      exhaustMap(({ jobId, taskId, patientId }) =>
        this.send(async () => (await this.server()).completeTaskRequest(jobId, taskId, patientId)).pipe(
          map(() => dashboard.completeTaskSuccessAction({ jobId, taskId, patientId })),
          catchError((error: unknown) => of(dashboard.completeTaskFailedAction({ error }))),
        ),
      ),
    ),
  );
  readonly completeTaskSuccess$ = react(dashboard.completeTaskSuccessAction, () =>
    this.tellSuccess('Successfully marked task as completed'),
  );
  /**
   * The action carries the error, but the worker gets the same general text whatever it was.
   */
  readonly completeTaskFailure$ = react(dashboard.completeTaskFailedAction, () => this.tellFailure());

  /**
   * Built like `completeTask$`, but with an `exhaustMap` of its own, so a task being sent doesn't
   * hold up notes. Notes saved while others are still on their way are dropped. The success action
   * hands on the notes as they were sent, not the server's answer.
   */
  readonly saveCareNotes$ = createEffect(() =>
    this.actions$.pipe(
      ofType(dashboard.saveCareNotesAction),
      exhaustMap(({ jobId, careNotes, patientId }) =>
        this.send(async () => (await this.server()).saveCareNotesRequest(jobId, careNotes, patientId)).pipe(
          map(() => dashboard.saveCareNotesSuccessAction({ jobId, careNotes, patientId })),
          catchError((error: unknown) => of(dashboard.saveCareNotesFailedAction({ error }))),
        ),
      ),
    ),
  );
  readonly saveCareNotesSuccess$ = react(dashboard.saveCareNotesSuccessAction, () =>
    this.tellSuccess('Care notes saved successfully'),
  );
  readonly saveCareNotesFailure$ = react(dashboard.saveCareNotesFailedAction, () => this.tellFailure());

  private send(call: () => Promise<unknown>): Observable<unknown> {
    // `call` runs when `send` is called, not on subscription, and subscribing again would give the
    // same result without a new request. That fits `exhaustMap`, which subscribes once and right
    // away.
    return from(this.loading.during(call));
  }

  private tellSuccess(message: string): Promise<void> {
    return this.popups.showModal({
      heading: 'Success',
      message,
      btn: 'Okay',
      rejectBtnText: '',
      navigateRoute: null,
      imgURL: 'assets/images/thumbs-up.png',
    });
  }

  private tellFailure(): Promise<void> {
    return this.popups.showPopup('Error', 'Something went wrong, try again');
  }
}
