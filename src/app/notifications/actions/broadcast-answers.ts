/*
 * Opens a broadcast offer for a worker, applies for it or takes the application back. The calls
 * work on what `offerOf` makes of the occasion, so a single shift and a group take the same path.
 * Opening hands the shift to the details page through the store, whereas applying and withdrawing
 * go through TalentApplyService and end with a reload of the screen.
 */
import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { setAvailableShiftAction } from '@app/core/store/auth-actions';
import { nowInSeconds } from '@app/core/time/present';
import { AppliedShifts } from '@app/shifts/applying/applied-shifts';
import { SubSkillService } from '@app/shifts/applying/sub-skill-service';
import { TalentApplyService } from '@app/shifts/applying/talent-apply-service';
import { TRY_LATER } from '@app/shifts/booked/shift-answers';
import { JobService } from '@app/shifts/calls/job-service';
import { formatAvailableShift } from '@app/shifts/rules/available-shifts';
import { getMissingSubSkills } from '@app/shifts/rules/worker-shifts';
import { WorkerMilestones } from '@app/shifts/worker-milestones';
import { ActionRunner } from '@app/ui/page/action-runner';
import { type Occasion, offerOf } from './notification-subject';

/** Applying for a broadcast shift or group, and taking that back. */
@Service()
export class BroadcastAnswers {
  private readonly actions = inject(ActionRunner);
  private readonly applied = inject(AppliedShifts);
  private readonly applying = inject(TalentApplyService);
  private readonly jobs = inject(JobService);
  private readonly milestones = inject(WorkerMilestones);
  private readonly storage = inject(LocalStorageService);
  private readonly store = inject(Store);
  private readonly subSkills = inject(SubSkillService);

  /** Workers apply on the shift's own page, or ask there for the training that the business wants them to have. */
  async openDetails(occasion: Occasion): Promise<void> {
    const { reader, screen } = occasion;
    const offer = offerOf(occasion);
    // Checked before the server is asked: with a skill missing, the worker gets the explanation
    // and the page stays closed.
    const missing = getMissingSubSkills(reader, offer);
    if (missing.length) {
      const error = `You do not have the required subskills (${missing.join(', ')}) to work this shift.`;
      // The text is passed under `error`, the field in which an HttpErrorResponse carries its
      // body.
      this.subSkills.checkSubSkillError({ error }, reader);
      return;
    }
    await this.actions.run(`open-offer:${offer._id}`, {
      // Despite its name the call doesn't answer yes or no: its reply is the shift that the
      // details page will show.
      send: () => this.jobs.isTrainingRequired(reader._id, offer),
      // The store has to be filled before the screen leaves, since the route carries no id that
      // would tell the page which shift is meant.
      after: (offered) => {
        const availableShift = formatAvailableShift(offered, reader, nowInSeconds());
        this.store.dispatch(setAvailableShiftAction({ availableShift }));
        screen.leaveFor('/talent-dashboard/shift-details');
      },
      failed: TRY_LATER,
      unknown: TRY_LATER,
      overlay: Boolean(offer.trainingRequired),
    });
  }

  async apply(occasion: Occasion): Promise<void> {
    const { job, reader, screen } = occasion;
    // There may be no stored settings; the call then gets an empty list, not a list with an empty
    // entry.
    const settings = await this.storage.getSetiings();
    await this.applying.onJobApply(offerOf(occasion), reader, settings ? [settings] : [], {
      refusal: 'Something went wrong while applying.',
      // Only a finished application counts as a milestone, but the screen reloads either way.
      // Nobody waits for that reload, so `apply` can resolve before it ends.
      close: (isDone) => {
        if (isDone) this.milestones.countApplication(job.skill);
        void screen.reload();
      },
    });
  }

  async withdraw(occasion: Occasion): Promise<void> {
    const { notification, reader, screen } = occasion;
    // For a single shift there are no `jobs`, so nothing is marked here.
    const isWithdrawn = await this.applying.onJobDecline(offerOf(occasion), reader, true);
    // Any shift of a group may stand for it in the lists.
    if (isWithdrawn) for (const shift of notification.groupJobId?.jobs ?? []) this.applied.set(shift, false);
    // Runs after the marks are set, and also when the withdrawal failed.
    await screen.reload();
  }
}
