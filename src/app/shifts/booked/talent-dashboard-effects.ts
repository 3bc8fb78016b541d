import { Service, inject, injectAsync } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Observable, catchError, exhaustMap, firstValueFrom, from, map, of } from 'rxjs';
import { react } from '@app/core/store/react';
import { LoadingService } from '@app/ui/popups/loading-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { StorageKeys } from '@app/core/storage/storage-keys';
import { AppliedShifts } from '../applying/applied-shifts';
import * as dashboard from '@app/core/store/talent-dashboard-actions';
import type { TalentDashboardService } from '../calls/talent-dashboard-service';

/** Mirrors the worker's shifts to the device and sends what is done for a patient during a home-care visit. */
@Service({ autoProvided: false })
export class TalentDashboardEffects {
  private readonly actions$ = inject(Actions);
  private readonly storage = inject(LocalStorageService);
  private readonly loading = inject(LoadingService);
  private readonly popups = inject(PopupService);
  private readonly applied = inject(AppliedShifts);
  private readonly server = injectAsync(() =>
    import('../calls/talent-dashboard-service').then((m) => m.TalentDashboardService),
  );

  readonly setTalentDashboardStoreAction$ = react(dashboard.setTalentDashboardStoreAction, ({ upcomingShifts }) =>
    this.storage.setTalentUpcomingShifts(upcomingShifts),
  );

  readonly setFutureShiftsCountStoreAction$ = react(
    dashboard.setFutureShiftsCountAction,
    ({ futureUpcomingShiftsCount }) =>
      this.storage.setSingleKey(StorageKeys.FUTURE_UPCOMING_SHIFTS_COUNT, futureUpcomingShiftsCount),
  );

  /** The next worker on this device has applied for other shifts. */
  readonly resetTalentDashboardStoreAction$ = react(dashboard.resetTalentDashboardStoreAction, () =>
    this.applied.forget(),
  );

  readonly completeTask$ = createEffect(() =>
    this.actions$.pipe(
      ofType(dashboard.completeTaskAction),
      exhaustMap(({ jobId, taskId, patientId }) =>
        this.send((server) => server.completeTaskRequest(jobId, taskId, patientId)).pipe(
          map(() => dashboard.completeTaskSuccessAction({ jobId, taskId, patientId })),
          catchError((error: unknown) => of(dashboard.completeTaskFailedAction({ error }))),
        ),
      ),
    ),
  );
  readonly completeTaskSuccess$ = react(dashboard.completeTaskSuccessAction, () =>
    this.tellSuccess('Successfully marked task as completed'),
  );
  readonly completeTaskFailure$ = react(dashboard.completeTaskFailedAction, () => this.tellFailure());

  readonly saveCareNotes$ = createEffect(() =>
    this.actions$.pipe(
      ofType(dashboard.saveCareNotesAction),
      exhaustMap(({ jobId, careNotes, patientId }) =>
        this.send((server) => server.saveCareNotesRequest(jobId, careNotes, patientId)).pipe(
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

  private send(call: (server: TalentDashboardService) => Observable<unknown>): Observable<unknown> {
    return from(this.loading.during(async () => firstValueFrom(call(await this.server()))));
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
