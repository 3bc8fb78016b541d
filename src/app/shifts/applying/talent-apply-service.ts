import { Service, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { ContractUpdateNoticeService } from '@app/session/contract-update-notice/contract-update-notice-service';
import { LATEST_STAFFER_CONTRACT_VERSION } from '@app/records/onboarding/contract-versions';
import type { UserRecord } from '@app/records/users/user-record';
import { appendQueryParam } from '@app/core/text/append-query-param';
import { serverErrorText } from '@app/core/errors/error-text';
import { logError } from '@app/core/errors/log-error';
import { PopupService } from '@app/ui/popups/popup-service';
import { RunOnce } from '@app/core/async/run-once';
import { path } from '@app/core/server/server-call';
import { nowInSeconds, parseIso } from '@app/core/time/time';
import type { AppSettings } from '@app/records/app-settings';
import { AppliedShifts } from './applied-shifts';
import { JobChecksService } from './checks/job-checks-service';
import type { Shift } from '@app/records/shifts/shift';
import { ShiftApplications } from './shift-applications';
import type { OfferedShift } from '@app/records/requests/shift-requests';
import { SubSkillService } from './sub-skill-service';
import { storedShiftKey } from '../rules/worker-shifts';

const REFUSAL = 'We encountered an error when processing your request. Please try again later.';

/** Applies for broadcast shifts, withdraws applications and passes on offers. */
@Service()
export class TalentApplyService {
  private readonly checks = inject(JobChecksService);
  private readonly applications = inject(ShiftApplications);
  private readonly subSkills = inject(SubSkillService);
  private readonly applied = inject(AppliedShifts);
  private readonly popups = inject(PopupService);
  private readonly notices = inject(ContractUpdateNoticeService);
  private readonly runOnce = inject(RunOnce);
  private readonly nav = inject(NavController);

  /** True when the application was sent. Rejects when the checks don't let the worker apply or the server refuses. */
  async onJobApply(shift: OfferedShift, worker: UserRecord, settings: readonly AppSettings[]): Promise<boolean> {
    return (
      (await this.runOnce.run(`apply:${storedShiftKey(shift)}`, () => this.apply(shift, worker, settings))) ?? false
    );
  }

  private async apply(shift: OfferedShift, worker: UserRecord, settings: readonly AppSettings[]): Promise<boolean> {
    if (!this.checkIfLatestContractSigned(worker, settings)) return false;
    const result = await this.checks.performChecks(shift, settings, worker);
    if (!worker.profile_approved && !worker.isSignupProcessComplete) {
      await this.nav.navigateForward('/onboarding-staffer/instruction');
      return false;
    }
    if (!result.canApply || !worker.profile_approved) {
      console.log('failed to met requirements!', result);
      throw new Error('Failed to met requirements!');
    }
    await this.applyOnJob(shift, result.rcmpAccepted, worker);
    this.updateJobAppliedStatus(shift, true);
    return true;
  }

  /** Once its date has passed, a new agreement must be signed before the worker applies. */
  checkIfLatestContractSigned({ contractVersion }: UserRecord, settings: readonly AppSettings[]): boolean {
    const cutoff = parseIso(settings[0]?.contractCutoffDate);
    if (cutoff === null || cutoff >= nowInSeconds() || contractVersion === LATEST_STAFFER_CONTRACT_VERSION) return true;
    const cutOffDate = settings[0].contractCutoffDate;
    void this.notices.show({ cutOffDate, noticeType: 'staffer', isShiftsBlocked: true, allowClose: true });
    return false;
  }

  async applyOnJob(shift: Shift, rcmpAccepted: boolean, worker: UserRecord): Promise<void> {
    try {
      await this.applications.send(shift, worker, rcmpAccepted);
    } catch (error) {
      console.error('Error while applyOnJob: ', error);
      this.handleJobApplyError(error, worker);
      throw error;
    }
    void this.tellRequested(shift);
  }

  /**
   * Withdraws an application, or passes on an offer when `shiftUnapplied` is false. True once the server has taken
   * note; a refusal is shown, with the server's reason or the given sentence.
   */
  async onJobDecline(shift: Shift, worker: UserRecord, shiftUnapplied: boolean, refusal?: string): Promise<boolean> {
    const isDone = await this.runOnce.run(`apply:${storedShiftKey(shift)}`, async () => {
      try {
        await this.applications.withdraw(shift, worker, shiftUnapplied);
        if (shiftUnapplied) this.updateJobAppliedStatus(shift, false);
        return true;
      } catch (error) {
        logError(error);
        this.handleJobApplyError(error, worker, refusal);
        return false;
      }
    });
    return isDone ?? false;
  }

  handleJobApplyError(error: unknown, worker: UserRecord, refusal = REFUSAL): void {
    if (this.subSkills.checkSubSkillError(error, worker).isHandled) return;
    void this.popups.tell('Sorry', serverErrorText(error, refusal), 'sorry1');
  }

  updateJobAppliedStatus(shift: Shift, isApplied: boolean): void {
    this.applied.set(shift, isApplied);
  }

  private tellRequested({ entity, homecareShift }: Shift): Promise<void> {
    const screening = entity.homecareClient?.screening;
    if (screening?.isRequired && screening.link) {
      const patientId = homecareShift?.patientId;
      const link = patientId ? appendQueryParam(screening.link, path`a3=${patientId}`) : screening.link;
      return this.popups.showScreeningPopup(link, entity.name);
    }
    const message = 'You have successfully requested this shift! We will send you a notification if you are approved.';
    return this.popups.tell('Shift requested', message, 'clap');
  }
}
