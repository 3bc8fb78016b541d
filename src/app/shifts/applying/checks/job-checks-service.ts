import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { userInfoWithoutLoaderAction } from '@app/core/store/auth-actions';
import type { UserRecord } from '@app/records/users/user-record';
import { serverErrorText } from '@app/core/errors/error-text';
import { logError } from '@app/core/errors/log-error';
import type { AppSettings } from '@app/records/app-settings';
import { AppliedShifts } from '../applied-shifts';
import { AttestationCheck } from './attestation-check';
import { CheckFailure } from './check-failure';
import { checkPrompts, checkQuestions } from './check-prompt-texts';
import { CheckPrompts } from './check-prompts';
import { isBoundToOtherSite, isPoliceCheckDue } from './check-rules';
import { PhysicalBadgeCheck } from './physical-badge-check';
import { RecordCheckDocuments } from './record-check-documents';
import { JobService } from '../../calls/job-service';
import { TalentDashboardService } from '../../calls/talent-dashboard-service';
import type { Shift } from '@app/records/shifts/shift';
import type { DisclaimerLog, OfferedShift } from '@app/records/requests/shift-requests';

export interface JobChecksResult {
  canApply: boolean;
  /** The worker took on the fee of the police check. */
  rcmpAccepted: boolean;
  profileApproved: boolean;
}

const REFUSED: JobChecksResult = { canApply: false, rcmpAccepted: false, profileApproved: false };

/** Whether a worker may apply for a shift, asking and telling what is needed on the way. */
@Service()
export class JobChecksService {
  private readonly jobs = inject(JobService);
  private readonly dashboard = inject(TalentDashboardService);
  private readonly attestation = inject(AttestationCheck);
  private readonly badge = inject(PhysicalBadgeCheck);
  private readonly documents = inject(RecordCheckDocuments);
  private readonly prompts = inject(CheckPrompts);
  private readonly applied = inject(AppliedShifts);
  private readonly store = inject(Store);

  /**
   * What to check by: the screen's settings or, where it opened over a bad line and has none, the server's. Null when
   * the worker has left or been told that they can't be had.
   */
  async settingsFor(known: readonly AppSettings[]): Promise<readonly AppSettings[] | null> {
    if (known.length) return known;
    try {
      return await this.prompts.waitFor(() => this.dashboard.getSettings());
    } catch (error) {
      this.report(error);
      return null;
    }
  }

  /** Rejects after the worker has been told which document is missing. */
  ensureContractorHasValidDocuments(shift: Pick<Shift, 'skill'>, worker: UserRecord): Promise<void> {
    return this.documents.ensureValid(shift, worker);
  }

  /** The same for whoever only has to know whether to go on. */
  async hasValidDocuments(shift: Pick<Shift, 'skill'>, worker: UserRecord): Promise<boolean> {
    try {
      await this.ensureContractorHasValidDocuments(shift, worker);
      return true;
    } catch (error) {
      this.report(error);
      return false;
    }
  }

  /** Never rejects; ends when the worker leaves the screen. */
  async performChecks(
    shift: OfferedShift,
    [settings = {}]: readonly AppSettings[],
    worker: UserRecord,
  ): Promise<JobChecksResult> {
    const profileApproved = Boolean(worker.profile_approved);
    // The caller sends such a worker back to the sign-up.
    if (!profileApproved && !worker.isSignupProcessComplete) return { ...REFUSED, canApply: true };
    if (!profileApproved) void this.underReviewPopup();
    let rcmpAccepted = false;
    try {
      await this.EnsureNotAlreadyApplied(shift);
      await this.ensureRecurringWarning(shift, settings);
      if (settings.enableVssAttestation) await this.attestation.checkVSS(worker);
      await this.ensureDisclaimerAcceptance(shift, worker);
      this.EnsureWaiverOfLiability(worker);
      rcmpAccepted = await this.askForRcmpPermission(shift, worker);
      await this.badge.requestForBadgeIfRequired(worker, shift);
      await this.ensureContractorHasValidDocuments(shift, worker);
    } catch (error) {
      this.report(error);
      return { ...REFUSED, rcmpAccepted };
    }
    // Its own overlay would take away that of the application.
    this.store.dispatch(userInfoWithoutLoaderAction());
    return { canApply: profileApproved, rcmpAccepted, profileApproved };
  }

  underReviewPopup(): Promise<void> {
    return this.prompts.tell(checkPrompts.pendingApproval);
  }

  async EnsureNotAlreadyApplied(shift: OfferedShift): Promise<void> {
    if (!this.applied.isApplied(shift)) return;
    await this.prompts.tellAlreadyApplied();
    throw new CheckFailure('ALREADY_APPLIED');
  }

  async ensureRecurringWarning({ recurringShift }: Shift, settings: AppSettings): Promise<void> {
    const isWarned = recurringShift.isTrue && settings.contractorNeedsToWorkAllShiftsInRecurringWarning;
    if (isWarned && !(await this.prompts.recurringWarning())) {
      throw new CheckFailure('PRESSED_CANCEL_ON_RECURRING_WARNING');
    }
  }

  async ensureDisclaimerAcceptance({ _id, disclaimer, entity }: Shift, worker: UserRecord): Promise<void> {
    if (!disclaimer) return;
    const isAccepted = await this.prompts.ask({ heading: 'Notice', message: disclaimer, yes: 'Confirm', no: 'Reject' });
    const { email, firstName, lastName } = worker;
    const action = isAccepted ? 'accept' : 'reject';
    this.log({ action, jobId: _id, entityId: entity._id, email, firstName, lastName });
    if (!isAccepted) throw new CheckFailure('disclaimer rejected');
  }

  /** The waiver is signed on a page of its own. */
  EnsureWaiverOfLiability({ hasAccessToApplyOnShifts }: UserRecord): void {
    if (hasAccessToApplyOnShifts) return;
    void this.prompts.sendOn(checkPrompts.waiver);
    throw new CheckFailure('WAIVER_LIABILITY_NOT_SIGNED');
  }

  /** Whether the worker takes on the fee of a police check; false when none is due. */
  async askForRcmpPermission(shift: Shift, worker: UserRecord): Promise<boolean> {
    if (!isPoliceCheckDue(shift, worker)) return false;
    if (!(await this.prompts.ask(checkQuestions.policeCheckFee))) throw new CheckFailure('police check fee rejected');
    return true;
  }

  /** Not part of the checks before applying. */
  async Ensure14DaysCheck(shift: Shift, worker: UserRecord): Promise<void> {
    if (!isBoundToOtherSite(shift, worker)) return;
    await this.prompts.tell(checkPrompts.singleSite);
    throw new CheckFailure('14_DAYS_CHECK_FAILED');
  }

  /** Whoever failed a check has seen why. */
  private report(error: unknown): void {
    logError(error);
    if (!(error instanceof CheckFailure)) void this.prompts.tellFailure(serverErrorText(error));
  }

  private log(answer: DisclaimerLog): void {
    this.jobs.logDisclaimer(answer).catch(logError);
  }
}
