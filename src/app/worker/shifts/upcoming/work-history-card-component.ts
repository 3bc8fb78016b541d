/*
 * Draws a completed shift with its pay, hours and stars, sends a new rating and opens the invoice.
 * The figures are gathered in `facts` from the shift, the invoice and the worker's own entry. Both
 * actions run through ActionRunner under a key with the shift's id. A rating shows before it is
 * sent and is taken back if the sending doesn't succeed.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { skillName } from '@app/core/skills/skill-name';
import { formatSpan } from '@app/core/time/time';
import { shiftClock } from '@app/core/places/clocks';
import { thisMinute } from '@app/core/time/this-minute';
import type { StafferInvoice } from '@app/records/money/staffer-invoice';
import type { Shift } from '@app/records/shifts/shift';
import { getProfilePic } from '@app/records/users/profile-picture';
import type { UserRecord } from '@app/records/users/user-record';
import { TRY_LATER } from '@app/shifts/booked/shift-answers';
import { JobService } from '@app/shifts/calls/job-service';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { rateFor } from '@app/records/shifts/rates';
import { getcalculatedPotentialEarning, paidRate } from '@app/shifts/rules/shift-earnings';
import { getJobDuration } from '@app/shifts/rules/shift-texts';
import { totalTimeWorked } from '@app/shifts/rules/worked-time';
import { assignmentOf } from '@app/shifts/rules/worker-shifts';
import { ShiftNames } from '@app/shifts/views/shift-names';
import { ActionRunner } from '@app/ui/page/action-runner';
import { BlankIfMissing } from '@app/ui/pictures/blank-if-missing';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import { InvoiceDetailService } from '../../earnings/invoice-detail/invoice-detail-service';
import { RateCompanyCardComponent } from './rate-company-card-component';

/** A shift that the worker has completed: what it earned, how long it took, and their stars for the business. */
@Component({
  selector: 'app-work-history-card',
  imports: [BlankIfMissing, DollarsPipe, RateCompanyCardComponent],
  template: `
    @let shift = jobItem();
    @let shown = facts();
    <header class="card-head">
      <img class="picture square" appBlankIfMissing [src]="shown.picture" alt="" width="44" height="44" />
      <div>
        <h2>{{ shift.entity?.name }}</h2>
        <p class="secondary">{{ skill() }}</p>
      </div>
      <img src="assets/images/clap.png" alt="" width="36" height="36" />
    </header>
    <ul class="facts">
      <li>
        <i class="fa fa-calendar" aria-hidden="true"></i><b>Completed {{ shown.day }}</b>
      </li>
      <li>
        <i class="fa fa-dollar-sign" aria-hidden="true"></i>
        <span>
          <b>Earned {{ shown.earned | dollars }}</b> - {{ shown.rate | dollars }} per hour x
          {{ shown.duration }}
        </span>
      </li>
      <li><i class="fa fa-clock" aria-hidden="true"></i>Time tracked: {{ shown.tracked }}</li>
      <li>
        <i class="fa fa-file-alt" aria-hidden="true"></i>
        <button type="button" class="link" (click)="showDetails()">
          See full details<span class="visually-hidden"> {{ name() }}</span>
        </button>
      </li>
    </ul>
    <app-rate-company-card [name]="name()" [isRated]="isRated()" (rateNow)="rateNow($event)" />
  `,
  styles: `
    header p {
      text-transform: capitalize;
    }
    header > div {
      flex: 1;
    }
  `,
  host: { class: 'card', role: 'article' },
})
export class WorkHistoryCardComponent {
  readonly jobItem = input.required<Shift>();
  /**
   * Undefined where PastShiftsComponent found no invoice or couldn't fetch it; `earned` is then
   * calculated from the shift.
   */
  readonly invoice = input<StafferInvoice>();
  readonly user = input.required<UserRecord>();

  private readonly actions = inject(ActionRunner);
  private readonly jobs = inject(JobService);
  private readonly dashboard = inject(TalentDashboardService);
  private readonly details = inject(InvoiceDetailService);
  private readonly names = inject(ShiftNames);
  /**
   * Both the tracked time and the stored rating are read from this entry, so they belong to the
   * worker in `user` and not to others on the same shift.
   */
  private readonly entry = computed(() => assignmentOf(this.jobItem().staffersAndShifts, this.user()._id));

  protected readonly skill = skillName(() => this.jobItem().skill);
  protected readonly name = computed(() => this.names.of(this.jobItem()));
  /**
   * Starts with the stored rating and is overwritten by rateNow(). If any step of the path is
   * missing it is undefined, which counts as not rated. When the shift or the user changes, the
   * stored rating applies again.
   */
  protected readonly isRated = linkedSignal(() => this.entry()?.comments?.entity?.rating);
  protected readonly facts = computed(() => {
    const shift = this.jobItem();
    // `earned` takes the invoice's amount even if it is 0, as `??` passes over only null and
    // undefined. `duration` spans the shift's own start and end while `tracked` comes from the
    // worker's entry, so the two can differ, and rate times duration needn't give the invoiced
    // sum.
    return {
      picture: getProfilePic(shift.entity.creator?.profileUrl),
      day: shiftClock(shift).start('MMM DD'),
      earned: this.invoice()?.shiftAmount ?? getcalculatedPotentialEarning(shift),
      rate: paidRate(rateFor('staffer', shift), shift.isStatPay),
      duration: getJobDuration(shift.shiftStartTime, shift.shiftEndTime),
      tracked: formatSpan(totalTimeWorked(this.entry(), thisMinute()), 'hh:mm:ss'),
    };
  });

  /** Giving the same stars again does no harm, so after any failure they can be sent anew. */
  protected async rateNow(rating: number): Promise<void> {
    const { _id } = this.jobItem();
    // A second press while the first rating is on its way ends here, because the next line has
    // already set it.
    if (this.isRated()) return;
    // Set ahead of the call, so the stars turn read-only at once and not only when the server has
    // answered.
    this.isRated.set(rating);
    const isSent = await this.actions.run(`rate-business:${_id}`, {
      about: this.name(),
      send: () => this.jobs.rateCompanyInJob(_id, rating),
    });
    // Going back to undefined brings the choosable stars back. The child's own `rating` still
    // holds the choice, so one press on its button sends it again.
    if (!isSent) this.isRated.set(undefined);
  }

  protected showDetails(): Promise<boolean> {
    // Shift and user are read once, so the invoice that arrives is shown with the shift it was
    // fetched for, even if the inputs have changed meanwhile.
    const job = this.jobItem();
    const user = this.user();
    return this.actions.run(`shift-invoice:${job._id}`, {
      about: this.name(),
      // Fetched anew instead of taken from the `invoice` input, which may be missing after a
      // failed load.
      send: () => this.dashboard.fetchSingleInvoice(job._id, user._id),
      // The answer is a list of which the first is shown. An empty list makes `currentInvoice`
      // undefined.
      done: ([currentInvoice]) => this.details.fullDetailModal({ job, user, currentInvoice }),
      failed: TRY_LATER,
      unknown: TRY_LATER,
    });
  }
}
