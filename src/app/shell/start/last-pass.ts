import { type Provider, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom } from 'rxjs';
import { injectLate } from '@app/core/async/inject-late';
import { logError } from '@app/core/errors/log-error';
import { selectUserId } from '@app/core/store/auth-selectors';
import { hasUnsentWork } from '@app/records/shifts/unsent-work';
import { BEFORE_SIGN_OUT } from '@app/session/sign-out';
import { StoredShifts } from '@app/shifts/booked/stored-shifts';
import { LoadingService } from '@app/ui/popups/loading-service';

/** A worker who signs out first sends the hours that the server hasn't got; the rest is set aside for them. */
export function provideLastPass(): Provider {
  return {
    provide: BEFORE_SIGN_OUT,
    useFactory: () => {
      const loading = inject(LoadingService);
      const stored = inject(StoredShifts);
      const userId = inject(Store).selectSignal(selectUserId);
      const talentSync = injectLate(() =>
        import('@app/shifts/booked/talent-sync-service').then((m) => m.TalentSyncService),
      );
      return async (): Promise<void> => {
        const worker = userId();
        if (!worker || !(await stored.read()).some((shift) => hasUnsentWork(shift, worker))) return;
        // The sign-out hides it: a pass that outlasts the session must not close somebody else's.
        await firstValueFrom(loading.showLoading()).catch(logError);
        await (await talentSync()).sync(true);
      };
    },
  };
}
