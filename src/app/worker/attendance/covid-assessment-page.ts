/*
 * Lists upcoming shifts whose health questions were open at some time during the present visit.
 * Two sources meet in `shifts`: the upcoming shifts from the store, and a set of ids that grows
 * with each change of the store. Each time the page is shown the settings are read from the device
 * and the set begins anew; until the settings are there, the page shows neither cards nor the
 * empty state.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { selectUser } from '@app/core/store/auth-selectors';
import { selectUpcomingShifts } from '@app/core/store/talent-dashboard-store';
import { nowInSeconds } from '@app/core/time/present';
import { thisMinute } from '@app/core/time/this-minute';
import type { AppSettings } from '@app/records/app-settings';
import { filterUserConfirmedJobs, filterUserUpcomingJobs } from '@app/shifts/rules/worker-shifts';
import { type EmptyStateContent, NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { whileShown } from '@app/ui/page/while-shown';
import { WorkerFrameComponent } from '../worker-frame-component';
import { UpcomingShiftCardComponent } from '../shifts/upcoming/upcoming-shift-card-component';
import { inStartOrder } from './listed-shifts';

/** The confirmed shifts whose health questions are still open. */
@Component({
  selector: 'app-covid-assessment',
  imports: [WorkerFrameComponent, NoContextFoundComponent, UpcomingShiftCardComponent],
  template: `
    <app-worker-frame subTitle="Covid assessment" tab="" [alwaysShowsBar]="true">
      @if (settings() !== undefined && user(); as worker) {
        @for (shift of shifts(); track shift._id) {
          <app-upcoming-shift-card
            [jobItem]="shift"
            [userData]="worker"
            [enableCOVIDPopupInApp]="!!settings()?.enableCOVIDPopupInApp"
            [initiator]="settings() ? 'COVID' : undefined"
          />
        } @empty {
          <app-no-context-found [noShiftsData]="noShifts" />
        }
      }
    </app-worker-frame>
  `,
})
export class CovidAssessmentPage {
  private readonly storage = inject(LocalStorageService);
  private readonly store = inject(Store);

  protected readonly user = this.store.selectSignal(selectUser);
  private readonly stored = this.store.selectSignal(selectUpcomingShifts);
  /** Undefined until read; null where the device holds none. */
  protected readonly settings = signal<AppSettings | null | undefined>(undefined);
  /** A shift that was open during this visit stays, reading "Completed", until the page is entered again. */
  private readonly listedIds = signal<ReadonlySet<string>>(new Set());

  /**
   * The cards come from the store's current shifts and the ids only select among them, so a listed
   * shift shows its latest state and goes once it is no longer upcoming.
   */
  protected readonly shifts = computed(() => {
    const upcoming = filterUserUpcomingJobs(this.stored(), this.user()?._id ?? '', thisMinute());
    return inStartOrder(upcoming.filter(({ _id }) => this.listedIds().has(_id)));
  });

  protected readonly noShifts: EmptyStateContent = { text: 'No shift found', imageUrl: 'assets/images/sorry1.png' };

  constructor() {
    // Null counts as read: the list then appears, but its cards get no initiator and the questions
    // are off.
    whileShown(async () => this.settings.set(await this.storage.getSetiings()));
    whileShown(() => {
      // Must come before the subscription, which gets the store's present value at once and fills
      // the set again.
      this.listedIds.set(new Set());
      return this.store.select(selectUpcomingShifts).subscribe((stored) => {
        const open = filterUserConfirmedJobs(stored, this.user()?._id ?? '', nowInSeconds());
        // Ids are added and never taken out here. With A and B listed, a later change that finds
        // only B open still leaves both.
        this.listedIds.update((ids) => new Set([...ids, ...open.map(({ _id }) => _id)]));
      });
    });
  }
}
