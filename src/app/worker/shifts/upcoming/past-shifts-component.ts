/*
 * Loads the worker's employment history page by page and shows the completed shifts in it as
 * cards. PagedLoad asks getWorkHistory for the shifts after a `skip`, and each comes back with a
 * mark for completed and, where it has one, its invoice. The cards are drawn from `completed`,
 * while paging follows `history`, which also holds the shifts that aren't shown.
 */
import { Component, computed, inject, input } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import type { UserRecord } from '@app/records/users/user-record';
import { JobService } from '@app/shifts/calls/job-service';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { assignmentOf } from '@app/shifts/rules/worker-shifts';
import { LoadMoreComponent } from '@app/ui/page/load-more-component';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { PagedLoad } from '@app/ui/page/paged-load';
import { leadingToShifts } from '../no-shifts';
import { WorkHistoryCardComponent } from './work-history-card-component';

/** The shifts that the worker has completed, ten at a time. */
@Component({
  selector: 'app-past-shifts',
  imports: [LoadMoreComponent, LoadStateComponent, NoContextFoundComponent, WorkHistoryCardComponent],
  template: `
    <app-load-state [of]="history" [isEmpty]="!completed().length && !history.hasMore()">
      <app-no-context-found [noShiftsData]="noShifts" />
    </app-load-state>
    <div class="card-grid">
      @for (past of completed(); track past.shift._id) {
        <app-work-history-card [jobItem]="past.shift" [invoice]="past.invoice" [user]="user()" />
      }
    </div>
    <app-load-more [of]="history" [delay]="2000" />
  `,
})
export class PastShiftsComponent {
  readonly user = input.required<UserRecord>();

  private readonly jobs = inject(JobService);
  private readonly dashboard = inject(TalentDashboardService);

  /**
   * Public, because UpcomingShiftsPage calls history.reload() when the page is pulled down.
   */
  readonly history = new PagedLoad(({ skip }) => this.getWorkHistory(skip), { keyOf: ({ shift }) => shift._id });
  protected readonly noShifts = leadingToShifts('You have no previous shifts');
  /**
   * A page may bring no completed shift at all, so an empty list here doesn't mean the end. The
   * template therefore also waits for history.hasMore() to be false before it says there are none.
   */
  protected readonly completed = computed(() => this.history.value()?.filter(({ isCompleted }) => isCompleted) ?? []);

  /** All of the server's page counts for the next `skip`, listed or not. */
  private async getWorkHistory(skip: number) {
    const { _id } = this.user();
    const { count, jobs } = await this.jobs.getEmploymentHistory(_id, skip);
    // The invoices of a page are fetched side by side, and Promise.all keeps the order of `jobs`.
    const items = await Promise.all(
      jobs.map(async (shift) => {
        const entry = assignmentOf(shift.staffersAndShifts, _id);
        // Both conditions count: an entry that is complete but was never started isn't listed, nor
        // is a shift without an entry for this worker.
        const isCompleted = Boolean(entry?.isShiftStarted) && entry?.state === 'complete';
        // Without its invoice a shift shows the estimate.
        const invoices = isCompleted ? await this.dashboard.fetchSingleInvoice(shift._id, _id).catch(logError) : [];
        // After a failed fetch `invoices` is what logError returned, hence the `?.`. One lost
        // invoice doesn't fail the page.
        return { shift, isCompleted, invoice: invoices?.at(0) };
      }),
    );
    // With skip 20, 10 jobs and a count of 35, 30 < 35 means there is more. An empty page ends the
    // list whatever the count says, as the same skip would otherwise be asked for again.
    return { items, hasMore: jobs.length > 0 && skip + jobs.length < count };
  }
}
