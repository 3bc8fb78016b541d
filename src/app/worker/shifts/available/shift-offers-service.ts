import { inject, Service } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { BusinessEntity, UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import type { Shift } from '@app/records/shifts/shift';
import { SubSkillService } from '@app/shifts/applying/sub-skill-service';
import { TalentApplyService } from '@app/shifts/applying/talent-apply-service';
import { getMissingSubSkills } from '@app/shifts/rules/worker-shifts';
import { PopupService } from '@app/ui/popups/popup-service';
import { RunOnce } from '@app/core/async/run-once';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Questions } from '@app/ui/page/questions';
import { DECLINED, SHIFT_DETAILS_MODAL, type ShiftDetailsModalData } from '../details/shift-details-modal';

const REFUSAL = 'Something went wrong, please try again later';

/** What a worker can do about an offered shift from the list and from its details. */
@Service()
export class ShiftOffersService {
  private readonly applications = inject(TalentApplyService);
  private readonly subSkills = inject(SubSkillService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly nav = inject(NavController);
  private readonly users = inject(UserService);
  private readonly signedIn = inject(SignedInUser);
  private readonly actions = inject(ActionRunner);
  private readonly questions = inject(Questions);

  /** Shows the details to a worker who may apply and tells any other why not. True when the offer was declined there. */
  async openDetails(data: ShiftDetailsModalData): Promise<boolean> {
    return (await this.runOnce.run(SHIFT_DETAILS_MODAL, () => this.showOrRefuse(data))) ?? false;
  }

  /** True when the server has taken note; a refusal is shown. */
  decline(shift: Shift, worker: UserRecord, reload: () => unknown): Promise<boolean> {
    return this.applications.onJobDecline(shift, worker, false, { reload, refusal: REFUSAL });
  }

  /** Hides the worker and the business from each other. True when the server has taken note; a refusal is shown. */
  blockClient({ creator, name }: BusinessEntity, { _id }: UserRecord, reload: () => unknown): Promise<boolean> {
    const blockedId = creator?._id ?? '';
    return this.actions.run(`block:${blockedId}`, {
      send: () => this.users.blockbyId(_id, { blockedId, type: 'employer' }),
      reload: () => this.signedIn.reload(),
      done: () => this.tellBlocked(name),
      failed: { message: REFUSAL },
      unknown: () => {
        reload();
        return {};
      },
    });
  }

  private async tellBlocked(name: string): Promise<void> {
    const answer = await this.questions.ask({
      heading: 'Blocked!',
      message: `You no longer see the shifts of ${name}. You can undo this under "Blocked Clients".`,
      yes: 'Dismiss',
      no: 'Blocked Clients',
      imgURL: 'assets/images/alert.png',
    });
    if (answer === 'no') await this.nav.navigateForward('/talent-dashboard/ignore-clients');
  }

  private async showOrRefuse(data: ShiftDetailsModalData): Promise<boolean> {
    const { currentJob, userData } = data;
    const missing = getMissingSubSkills(userData, currentJob);
    if (userData.profile_approved && !missing.length) return this.showDetails(data);
    if (userData.profile_approved) {
      const error = `You do not have the required subskills (${missing.join(', ')}) to work this shift.`;
      this.subSkills.checkSubSkillError({ error }, userData);
    } else if (userData.isSignupProcessComplete) {
      await this.popups.tell('Request pending', 'Your profile is pending approval.', 'notice');
    } else {
      await this.nav.navigateForward('/onboarding-staffer/instruction');
    }
    return false;
  }

  private async showDetails(data: ShiftDetailsModalData): Promise<boolean> {
    const { ShiftDetailsV2Component } = await import('../details/shift-details-v2-component');
    const close = await this.popups.open({
      label: data.currentJob.entity.name,
      component: ShiftDetailsV2Component,
      componentProps: { data },
      id: SHIFT_DETAILS_MODAL,
      cssClass: SHIFT_DETAILS_MODAL,
      backdropDismiss: true,
    });
    return close.data === DECLINED;
  }
}
