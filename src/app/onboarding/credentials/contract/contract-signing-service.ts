/*
 * Carries out what follows when a worker accepts the contract. The kind of acceptance decides the
 * way: a mere passing only records the next step, while a signing makes the PDF, has it mailed,
 * puts the signature on the user record and navigates. One signature object serves both the mail
 * and the record, so time and version agree in both.
 */
import { Service, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { nowInSeconds } from '@app/core/time/present';
import { formatIso } from '@app/core/time/time';
import { OwnClock } from '@app/session/own-clock';
import { LATEST_STAFFER_CONTRACT_VERSION } from '@app/records/onboarding/contract-versions';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import type { ContractSignature, UserRecord } from '@app/records/users/user-record';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner } from '@app/ui/page/action-runner';
import { ONBOARDING_DASHBOARD, STEP_FAILED } from '../../step-basics';
import { onBoardingStafferUpdateUserAction } from '../../worker/onboarding-staffer-actions';
import { acceptanceOf } from './contract-rules';
import { StafferUtilService } from './staffer-util-service';

/** Has an accepted contract mailed and recorded, and leads on. */
@Service()
export class ContractSigningService {
  private readonly actions = inject(ActionRunner);
  private readonly documents = inject(StafferUtilService);
  private readonly server = inject(OnBoardingStafferService);
  private readonly signedIn = inject(SignedInUser);
  private readonly zone = inject(OwnClock).zone;
  private readonly store = inject(Store);
  private readonly nav = inject(NavController);

  /**
   * Expects the worker as it was before this acceptance, because `acceptanceOf` and the earlier
   * signatures are read from it. A worker who has signed and finished sign-up counts as 'account'
   * and signs again; one who has signed but is still in sign-up only passes.
   */
  async accept(worker: UserRecord & { jobs?: unknown }): Promise<void> {
    const acceptance = acceptanceOf(worker);
    if (acceptance === 'passing') return this.pass();

    // The version stored here is what `alreadySignedLatestContract` later compares with the latest
    // one, so a newer contract makes this signature count as outdated.
    const signature: ContractSignature = {
      contract_signed: formatIso(nowInSeconds(), this.zone()),
      contractVersion: LATEST_STAFFER_CONTRACT_VERSION,
    };
    const hasAccount = acceptance === 'account';
    // A shallow copy, so the signature and the removal of `jobs` below touch only what is mailed
    // and not the worker passed in.
    const user = { ...worker, ...signature };
    if (hasAccount) delete user.jobs;

    await this.actions.run('sign-contract', {
      // The PDF is made first. If that fails, the mail request is not made and the action fails as
      // a whole.
      send: async () => this.server.sendContractToEmail({ user, file: await this.documents.contractPdf() }),
      after: () => {
        // Builds a new list with this signature at the end and keeps the earlier ones; a worker
        // without any starts with a list of one.
        const contractSignedDates = [...(worker.contractSignedDates ?? []), signature];
        // False during sign-up, and spreading false adds nothing, so `currentNavStep` then stays
        // as it was.
        const step = hasAccount && { currentNavStep: NavigationStep.NAVIGATION_NON_AUTHENTICATE_HOME };
        this.signedIn.change({ ...signature, contractSignedDates, ...step });
      },
      reload: () => this.signedIn.reload(),
      // A worker with an account goes to the home page, one still signing up goes back to the
      // dashboard for the remaining steps.
      done: async () =>
        void (await this.nav.navigateBack(hasAccount ? '/talent-dashboard/home' : ONBOARDING_DASHBOARD)),
      failed: STEP_FAILED,
    });
  }

  /**
   * Nothing is mailed or signed again: the earlier signature stands, and only the step is moved on
   * before returning to the dashboard.
   */
  private async pass(): Promise<void> {
    const credentials = { currentNavStep: NavigationStep.STAFFER_PROFESSIONAL_INFORMATION };
    this.store.dispatch(onBoardingStafferUpdateUserAction({ credentials }));
    await this.nav.navigateBack(ONBOARDING_DASHBOARD);
  }
}
