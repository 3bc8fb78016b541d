/*
 * Shows up to three cards above the shifts: unconfirmed shifts, direct offers, and a shift in
 * progress. The first count comes from the server, the other two are worked out from the list the
 * parent passes in. A new list also makes an effect ask the server again, so that both sources
 * follow the same change. A count of zero leaves its card out.
 */
import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import type { UserRecord } from '@app/records/users/user-record';
import { JobService } from '@app/shifts/calls/job-service';
import type { Shift } from '@app/records/shifts/shift';
import { hasStafferStartedAJob, isStafferConfirmedShift } from '@app/shifts/rules/worker-shifts';
import { NoticeCardComponent } from '@app/ui/page/notice-card-component';
import { Load } from '@app/ui/page/load';

/** Some servers mark a turned-down offer on the shift itself. */
type UpcomingShift = Shift & { readonly status?: string };

/** What waits for the worker: shifts to confirm, direct offers to answer, a shift that runs. */
@Component({
  selector: 'app-home-upcoming-shifts',
  imports: [NoticeCardComponent, TranslatePipe],
  template: `
    @if (pendingConfirmationCount(); as count) {
      <app-notice-card [button]="'HOME_TALENT.Confirm your shifts' | translate" (act)="navigateToUpcoming()">
        {{ 'HOME_TALENT.You have' | translate }} <b>{{ count }}</b>&nbsp;{{
          (count > 1 ? 'HOME_TALENT.unconfirmed shifts' : 'HOME_TALENT.unconfirmed shift') | translate
        }}
      </app-notice-card>
    }
    @if (pendingDirectHireConfirmationCount(); as count) {
      <app-notice-card [button]="'HOME_TALENT.View shift details' | translate" (act)="navigateToUpcoming()">
        {{ 'HOME_TALENT.You have' | translate }} <b>{{ count }}</b>&nbsp;{{
          (count > 1 ? 'HOME_TALENT.direct hire requests' : 'HOME_TALENT.direct hire request') | translate
        }}
      </app-notice-card>
    }
    @if (trackerInProgress()) {
      <app-notice-card [button]="'HOME_TALENT.View shift tracker' | translate" (act)="navigateTracker()">
        {{ 'HOME_TALENT.Your shift is in progress' | translate }}
      </app-notice-card>
    }
  `,
  styles: `
    app-notice-card:last-of-type {
      margin-bottom: 24px;
    }
  `,
})
export class HomeUpcomingShiftsComponent {
  readonly userData = input<UserRecord | null>();
  readonly upcomingShiftsData = input<readonly UpcomingShift[]>([]);

  private readonly jobs = inject(JobService);
  private readonly router = inject(Router);
  /**
   * Without a user the server isn't asked, and the null is read as a count of 0.
   */
  private readonly unconfirmed = new Load(async () =>
    this.userData() ? this.jobs.getPendingConfirmationCount() : null,
  );

  /** As the server counts them. */
  protected readonly pendingConfirmationCount = computed(() => this.unconfirmed.value()?.pendingConfirmationCount ?? 0);
  /**
   * A shift counts when it is unconfirmed, no broadcast and not rejected; a missing status passes.
   * Of one confirmed shift, one broadcast and one open direct offer, only the last counts, and the
   * card uses the singular text.
   */
  protected readonly pendingDirectHireConfirmationCount = computed(
    () =>
      this.upcomingShiftsData().filter(
        (shift) =>
          !isStafferConfirmedShift(shift, this.userData()) &&
          !shift.isABroadcastRequest.isTrue &&
          shift.status !== 'rejected',
      ).length,
  );
  /**
   * Holds a number in spite of its name. The template only asks whether it is zero, so two running
   * shifts still give one card.
   */
  protected readonly trackerInProgress = computed(
    () =>
      this.upcomingShiftsData().filter(({ staffersAndShifts }) =>
        hasStafferStartedAJob(this.userData()?._id ?? '', staffersAndShifts),
      ).length,
  );

  constructor() {
    effect(() => {
      // Read only to tie the effect to the list; without this line it would run once and the
      // server's count would go stale.
      this.upcomingShiftsData();
      // Signals read during the reload, such as userData, must not become dependencies, or the
      // load's own changes could set it off again.
      untracked(() => void this.unconfirmed.reload());
    });
  }

  navigateToUpcoming(): void {
    void this.router.navigateByUrl('talent-dashboard/upcoming-shifts');
  }
  navigateTracker(): void {
    void this.router.navigateByUrl('talent-dashboard/active-shifts');
  }
}
