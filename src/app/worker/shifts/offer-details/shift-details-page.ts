/*
 * Takes the chosen shift from the store and the worker from the session, shows them in the details
 * body, and passes the worker's answers on to the service that applies and declines. Each time the
 * page is shown, it first makes sure that there is a shift, then shows an approved worker the fee
 * notice if it is still open, and at last records the home as the current navigation step. Going
 * home is also its way to reload, since it fetches no shift itself.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { selectAvailableShift } from '@app/core/store/auth-selectors';
import { onBoardingStafferUpdateNavigationStepAction } from '@app/onboarding/worker/onboarding-staffer-actions';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import type { OfferedShift } from '@app/records/requests/shift-requests';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { TalentApplyService } from '@app/shifts/applying/talent-apply-service';
import { TRY_LATER } from '@app/shifts/booked/shift-answers';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { Load } from '@app/ui/page/load';
import { whileShown } from '@app/ui/page/while-shown';
import { BottomBarComponent } from '@app/notifications/tab-bar/bottom-bar-component';
import { ServiceFeeNoticeService } from '../../earnings/service-fee-notice/service-fee-notice-service';
import { ShiftDetailComponent } from './shift-detail-component';

const HOME = '/talent-dashboard/home';

/** One offered shift in full. Whoever opens the page puts the shift into the store first. */
@Component({
  selector: 'page-shift-details',
  imports: [BottomBarComponent, HeaderComponent, IonContent, ShiftDetailComponent],
  template: `
    @let worker = userData();
    <shared-header subTitle="Shift details" [showBackButton]="true" [backPath]="backPath" />
    <ion-content>
      @if (worker && jobItem(); as shift) {
        <app-detail
          class="page reading"
          [jobItem]="shift"
          [userData]="worker"
          (jobApplied)="onJobApply($event, worker)"
          (jobUnApplied)="onJobDecline($event, worker, true)"
          (jobDeclined)="onJobDecline($event, worker, false)"
        />
      }
    </ion-content>
    @if (worker?.isSignupProcessComplete) {
      <app-bottom-bar />
    }
  `,
})
export class ShiftDetailsPage {
  private readonly store = inject(Store);
  private readonly nav = inject(NavController);
  private readonly dashboard = inject(TalentDashboardService);
  private readonly applications = inject(TalentApplyService);
  /**
   * Used on arrival only; the details body asks for the same notice itself when the worker
   * applies.
   */
  private readonly feeNotice = inject(ServiceFeeNoticeService);
  /** Only the checks before applying read them: the shift shows without. */
  private readonly settings = new Load(() => this.dashboard.getSettings());
  /** This page has no shift of its own to fetch: after a lost answer the home shows how it stands. */
  private readonly screen = { reload: () => this.nav.navigateBack(HOME) };

  protected readonly backPath = HOME;
  protected readonly userData = inject(SignedInUser).user;
  /**
   * Follows the store, so the body shows another shift as soon as one is selected there.
   */
  protected readonly jobItem = this.store.selectSignal(selectAvailableShift);

  constructor() {
    // Runs the arrival checks for a visit and gives them a signal that tells when that visit is
    // over.
    whileShown((visit) => this.arrive(visit));
  }

  protected onJobApply(shift: OfferedShift, worker: UserRecord): Promise<boolean> {
    // Settings that haven't come count as an empty list, so a slow or failed fetch doesn't keep
    // the worker from answering.
    return this.applications.onJobApply(shift, worker, this.settings.value() ?? [], this.screen);
  }

  protected async onJobDecline(shift: OfferedShift, worker: UserRecord, isUnapply: boolean): Promise<void> {
    // Adds the text for a refused answer to the way back home that applying uses as well.
    const isDone = await this.applications.onJobDecline(shift, worker, isUnapply, {
      ...this.screen,
      refusal: TRY_LATER.message,
    });
    // A declined shift has nothing more to offer here, so the worker goes home. After a withdrawal
    // the page stays, and so it does when the answer didn't go through.
    if (isDone && !isUnapply) await this.nav.navigateBack(HOME);
  }

  private async arrive(visit: AbortSignal): Promise<void> {
    const worker = this.userData();
    if (!worker) return;
    // Without a shift there is nothing to show. The worker is sent home as a new root, and neither
    // the notice nor the navigation step follows.
    if (!this.jobItem()) return void this.nav.navigateRoot(HOME);
    if (worker.profile_approved && !worker.isPlatformServiceFeeAcknowledged) {
      // Waits for the notice before going on, and hands it the visit's signal.
      await this.feeNotice.showPlatformServiceFeeUpdateNotice(worker, visit);
    }
    const currentNavStep = NavigationStep.STAFFER_HOME;
    // The worker may have left while the notice was open. Without this check, a visit that is over
    // would still change the navigation step.
    if (!visit.aborted) this.store.dispatch(onBoardingStafferUpdateNavigationStepAction({ currentNavStep }));
  }
}
