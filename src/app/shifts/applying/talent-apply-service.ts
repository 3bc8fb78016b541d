import { Service, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { injectLate } from '@app/core/async/inject-late';
import { ContractUpdateNoticeService } from '@app/session/contract-update-notice/contract-update-notice-service';
import { LATEST_STAFFER_CONTRACT_VERSION } from '@app/records/onboarding/contract-versions';
import type { UserRecord } from '@app/records/users/user-record';
import { appendQueryParam } from '@app/core/text/append-query-param';
import { serverErrorText } from '@app/core/errors/error-text';
import { PopupService } from '@app/ui/popups/popup-service';
import { path } from '@app/core/server/server-call';
import { nowInSeconds } from '@app/core/time/present';
import { parseIso } from '@app/core/time/time';
import { ownZone } from '@app/core/places/clocks';
import type { AppSettings } from '@app/records/app-settings';
import { AppliedShifts } from './applied-shifts';
import type { Shift } from '@app/records/shifts/shift';
import { ShiftApplications } from './shift-applications';
import type { OfferedShift } from '@app/records/requests/shift-requests';
import { type Action, ActionRunner, type Message } from '@app/ui/page/action-runner';
import { SubSkillService } from './sub-skill-service';
import { storedShiftKey } from '../rules/worker-shifts';

const REFUSAL = 'We encountered an error when processing your request. Please try again later.';

/** The list or modal in which a worker answers an offer. */
export interface OfferScreen {
  /** Fetches the shifts anew when nobody knows whether the answer has arrived. */
  reload?: () => unknown;
  /** Called before the outcome is told. */
  close?: (isDone: boolean) => unknown;
  /** Said when the server refuses without a reason. */
  refusal?: string;
}

const answerKey = (shift: Shift): string => `apply:${storedShiftKey(shift)}`;

/** Applies for broadcast shifts, withdraws applications and passes on offers. */
@Service()
export class TalentApplyService {
  private readonly checks = injectLate(() => import('./checks/job-checks-service').then((m) => m.JobChecksService));
  private readonly applications = inject(ShiftApplications);
  private readonly subSkills = inject(SubSkillService);
  private readonly applied = inject(AppliedShifts);
  private readonly popups = inject(PopupService);
  private readonly notices = inject(ContractUpdateNoticeService);
  private readonly actions = inject(ActionRunner);
  private readonly nav = inject(NavController);

  /** True when the server has taken the application; otherwise the worker has been told why not. */
  onJobApply(
    shift: OfferedShift,
    worker: UserRecord,
    settings: readonly AppSettings[],
    screen: OfferScreen = {},
  ): Promise<boolean> {
    let rcmpAccepted = false;
    return this.answer(shift, worker, screen, {
      ask: async () => {
        const checks = await this.checks();
        const known = await checks.settingsFor(settings);
        if (!known || !this.checkIfLatestContractSigned(worker, known)) return false;
        const result = await checks.performChecks(shift, known, worker);
        rcmpAccepted = result.rcmpAccepted;
        if (worker.profile_approved) return result.canApply;
        if (!worker.isSignupProcessComplete) await this.nav.navigateForward('/onboarding-staffer/instruction');
        return false;
      },
      send: () => this.applications.send(shift, worker, rcmpAccepted),
      after: () => this.applied.set(shift, true),
      done: () => this.tellRequested(shift),
    });
  }

  /** Withdraws an application, or passes on an offer when `shiftUnapplied` is false. True once the server has taken note. */
  onJobDecline(shift: Shift, worker: UserRecord, shiftUnapplied: boolean, screen: OfferScreen = {}): Promise<boolean> {
    return this.answer(shift, worker, screen, {
      send: () => this.applications.withdraw(shift, worker, shiftUnapplied),
      after: () => shiftUnapplied && this.applied.set(shift, false),
    });
  }

  /** Reads a signal, so templates follow it. */
  isAnswering(shift: Shift): boolean {
    return this.actions.isRunning(answerKey(shift));
  }

  /** Once its date has passed, a new agreement must be signed before the worker applies. */
  checkIfLatestContractSigned(worker: UserRecord, settings: readonly AppSettings[]): boolean {
    const cutoff = parseIso(settings[0]?.contractCutoffDate, ownZone(worker));
    const hasSigned = worker.contractVersion === LATEST_STAFFER_CONTRACT_VERSION;
    if (cutoff === null || cutoff >= nowInSeconds() || hasSigned) return true;
    const cutOffDate = settings[0].contractCutoffDate;
    void this.notices.show({ cutOffDate, noticeType: 'staffer', isShiftsBlocked: true, allowClose: true });
    return false;
  }

  /** A known outcome reloads nothing: that would end the worker's search. */
  private answer(shift: Shift, worker: UserRecord, screen: OfferScreen, action: Action<unknown>): Promise<boolean> {
    return this.actions.run(answerKey(shift), {
      ...action,
      after: (result) => {
        action.after?.(result);
        screen.close?.(true);
      },
      failed: (error) => {
        screen.close?.(false);
        return this.handleJobApplyError(error, worker, screen.refusal);
      },
      unknown: () => {
        screen.close?.(false);
        screen.reload?.();
        return {};
      },
    });
  }

  private handleJobApplyError(error: unknown, worker: UserRecord, refusal = REFUSAL): Message | undefined {
    const { isHandled } = this.subSkills.checkSubSkillError(error, worker);
    return isHandled ? undefined : { message: serverErrorText(error, refusal) };
  }

  private tellRequested({ entity, homecareShift }: Shift): Promise<void> {
    const screening = entity.homecareClient?.screening;
    if (screening?.isRequired && screening.link) {
      const patientId = homecareShift.patientId;
      const link = patientId ? appendQueryParam(screening.link, path`a3=${patientId}`) : screening.link;
      return this.popups.showScreeningPopup(link, entity.name);
    }
    const message = 'You have successfully requested this shift! We will send you a notification if you are approved.';
    return this.popups.tell('Shift requested', message, 'clap');
  }
}
