import { inject, Service } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { userInfoAction } from '../../../session/auth-actions';
import type { BusinessEntity, UserRecord } from '../../../session/user-record';
import { UserService } from '../../../session/user-service';
import type { AppSettings } from '../../../shifts/app-settings';
import type { Shift } from '../../../shifts/shift';
import { ShiftApplications } from '../../../shifts/shift-applications';
import { SubSkillService } from '../../../shifts/sub-skill-service';
import { getMissingSubSkills } from '../../../shifts/worker-shifts';
import { serverErrorText } from '../../../shell/error-text';
import { PopupService } from '../../../shell/popup-service';
import { RunOnce } from '../../../shell/run-once';
import type { AvailableShiftView } from './available-shift-view';

export interface ShiftDetailsModalData {
  readonly currentJob: AvailableShiftView;
  readonly userData: UserRecord;
  readonly settings: readonly AppSettings[];
}

/** Also the style class. */
export const SHIFT_DETAILS_MODAL = 'shiftDetailV2Modal';

/** What a worker can do about an offered shift from the list and from its details. */
@Service()
export class ShiftOffersService {
  private readonly applications = inject(ShiftApplications);
  private readonly subSkills = inject(SubSkillService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly nav = inject(NavController);
  private readonly users = inject(UserService);
  private readonly store = inject(Store);

  /** Shows the details to a worker who may apply and tells any other why not. True when the offer was declined there. */
  async openDetails(data: ShiftDetailsModalData): Promise<boolean> {
    const { currentJob, userData } = data;
    const missing = getMissingSubSkills(userData, currentJob);
    if (userData.profile_approved && !missing.length) {
      return (await this.runOnce.run(SHIFT_DETAILS_MODAL, () => this.showDetails(data))) ?? false;
    }
    if (userData.profile_approved) {
      const error = `You do not have the required subskills (${missing.join(', ')}) to work this shift.`;
      this.subSkills.checkSubSkillError({ error }, userData);
    } else if (userData.isSignupProcessComplete) {
      void this.popups.showModal({
        heading: 'Request pending',
        message: 'Your profile is pending approval.',
        btn: 'Dismiss',
        imgURL: 'assets/images/notice.png',
        navigateRoute: null,
      });
    } else {
      await this.nav.navigateForward('/onboarding-staffer/instruction');
    }
    return false;
  }

  /** True when the server has taken note; a refusal is shown. Applications run under the same key: one answer at a time. */
  decline(shift: Shift, worker: UserRecord): Promise<boolean> {
    return this.succeeds(`apply:${shift._id}`, () => this.applications.withdraw(shift, worker, false));
  }

  /** Hides the worker and the business from each other. */
  async blockClient({ creator }: BusinessEntity, { _id }: UserRecord): Promise<boolean> {
    const blockedId = creator?._id ?? '';
    const isBlocked = await this.succeeds(`block:${blockedId}`, () =>
      this.users.blockbyId(_id, { blockedId, type: 'employer' }),
    );
    if (isBlocked) this.store.dispatch(userInfoAction());
    return isBlocked;
  }

  private async succeeds(key: string, action: () => Promise<unknown>): Promise<boolean> {
    const isDone = await this.runOnce.run(key, async () => {
      try {
        await action();
        return true;
      } catch (error) {
        void this.popups.showModal({
          heading: 'Sorry',
          message: serverErrorText(error, 'Something went wrong, please try again later'),
          btn: 'Dismiss',
          imgURL: 'assets/images/sorry1.png',
          navigateRoute: null,
        });
        return false;
      }
    });
    return isDone ?? false;
  }

  private async showDetails(data: ShiftDetailsModalData): Promise<boolean> {
    const { ShiftDetailsV2Component } = await import('./shift-details-v2-component');
    let isDeclined = false;
    await this.popups.showCustomComponentModal(
      {
        component: ShiftDetailsV2Component,
        customComponentParams: data,
        modalId: SHIFT_DETAILS_MODAL,
        cssClass: SHIFT_DETAILS_MODAL,
        backdropDismiss: true,
      },
      undefined,
      () => (isDeclined = true),
    );
    return isDeclined;
  }
}
