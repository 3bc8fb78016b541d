/*
 * Works out what the details of one offered shift show, and turns the worker's presses into
 * outputs for the page around it. Nearly all values are computed from the two inputs, so another
 * shift or a changed worker record brings them up to date without any reset. Applying passes
 * through checks on the worker first, and only then is the shift emitted; sending the application
 * is left to the listener. Popups, the fee notice and the map are opened from here directly.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { path } from '@app/core/server/server-call';
import { skillName } from '@app/core/skills/skill-name';
import { appendQueryParam } from '@app/core/text/append-query-param';
import { thisMinute } from '@app/core/time/this-minute';
import type { OfferedShift } from '@app/records/requests/shift-requests';
import { type Address, type UserRecord, UserType } from '@app/records/users/user-record';
import { AppliedShifts } from '@app/shifts/applying/applied-shifts';
import { formattedRecurrentShiftDates } from '@app/shifts/rules/recurring-shifts';
import { patientsOf } from '@app/shifts/rules/visit-tasks';
import { UtilService } from '@app/shifts/util-service';
import { TalentJobFormatService } from '@app/shifts/views/talent-job-format-service';
import { SanitizeHtmlPipe } from '@app/ui/pipes/sanitize-html-pipe';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import { PopupService } from '@app/ui/popups/popup-service';
import { ServiceFeeNoticeService } from '../../earnings/service-fee-notice/service-fee-notice-service';
import { isAlayacareShift, requiredCredential, viewOf } from '../available/available-shift-view';
import { UnpaidBreakComponent } from '../available/unpaid-break-component';
import { PatientTasksComponent } from '../details/patient-tasks-component';
import { filterOutJobBulletins, isAccepted } from '../details/shift-bulletins';
import { ShiftDaysComponent } from '../details/shift-days-component';
import { ShiftDocumentsComponent } from '../details/shift-documents-component';
import { TrainingShiftComponent } from '../offers/training-shift-component';

/** The body of the shift details page; it tells the page what the worker chose. */
@Component({
  selector: 'app-detail',
  imports: [
    DollarsPipe,
    IonButton,
    NgTemplateOutlet,
    PatientTasksComponent,
    SanitizeHtmlPipe,
    ShiftDaysComponent,
    ShiftDocumentsComponent,
    TrainingShiftComponent,
    TranslatePipe,
    UnpaidBreakComponent,
  ],
  templateUrl: './shift-detail-component.html',
  styleUrl: './shift-detail-component.scss',
})
export class ShiftDetailComponent {
  readonly jobItem = input.required<OfferedShift & { isRostlyPayAvailable?: boolean }>();
  readonly userData = input.required<UserRecord>();
  readonly jobApplied = output<OfferedShift>();
  readonly jobDeclined = output<OfferedShift>();
  readonly jobUnApplied = output<OfferedShift>();

  private readonly popups = inject(PopupService);
  private readonly feeNotice = inject(ServiceFeeNoticeService);
  private readonly util = inject(UtilService);
  private readonly applied = inject(AppliedShifts);
  protected readonly formats = inject(TalentJobFormatService);

  /**
   * The shift made ready for display for this worker at this minute. Applying emits this view, not
   * the bare input.
   */
  protected readonly view = computed(() => viewOf(this.jobItem(), this.userData(), thisMinute()));
  protected readonly skill = skillName(() => this.jobItem().skill);
  protected readonly isApplied = computed(() => this.applied.isApplied(this.view()));
  protected readonly isOutside = computed(() => isAlayacareShift(this.jobItem()));
  protected readonly credential = computed(() => requiredCredential(this.jobItem()));
  protected readonly recurrence = computed(() => formattedRecurrentShiftDates(this.jobItem()));
  protected readonly patients = computed(() => patientsOf(this.jobItem()));
  /**
   * A patient whose task list is missing or empty doesn't count; one task with one patient is
   * enough.
   */
  protected readonly hasTasks = computed(() => this.patients().some(({ tasks }) => tasks?.length));
  /**
   * Puts the bulletins that need acknowledging first. The negation gives those 0 and the others 1,
   * so comparing a needed one with another gives 0 - 1 = -1. Within both groups the order stays as
   * it was, since the sort is stable.
   */
  protected readonly bulletins = computed(() =>
    filterOutJobBulletins(this.jobItem()).sort(
      (one, other) => Number(!one.requires_bulletin_acknowledgment) - Number(!other.requires_bulletin_acknowledgment),
    ),
  );
  /**
   * One bulletin that isn't accepted is enough to make this true. Without bulletins it is false,
   * because every() holds for an empty list.
   */
  protected readonly isBulletinAcknowledgmentRequired = computed(
    () => !this.bulletins().every((bulletin) => isAccepted(bulletin, this.userData())),
  );

  /**
   * The order of the checks matters. A worker who has finished signing up but isn't approved only
   * gets the message, whatever the fee says. One who hasn't finished signing up passes the first
   * check and is judged by the fee alone.
   */
  protected async respondToJob(): Promise<void> {
    const worker = this.userData();
    if (worker.isSignupProcessComplete && !worker.profile_approved) {
      await this.popups.tell('Request pending', 'Your profile is pending approval.', 'notice');
    } else if (worker.isPlatformServiceFeeAcknowledged) {
      this.jobApplied.emit(this.view());
    } else {
      // Nothing is emitted after the notice, even if the worker agrees to the fee there: applying
      // takes another press.
      await this.feeNotice.showPlatformServiceFeeUpdateNotice(worker);
    }
  }

  protected showScreening(): Promise<void> {
    const { entity, homecareShift } = this.jobItem();
    const link = entity.homecareClient?.screening?.link ?? '';
    const patientId = homecareShift.patientId;
    return this.popups.showModal({
      heading: 'Please book a call with us',
      message: `${entity.name} requires a one-on-one call before booking your shift.`,
      btn: 'Book Call',
      rejectBtnText: 'Not Now',
      imgURL: 'assets/images/calender2.png',
      externalNavigationUrl: patientId ? appendQueryParam(link, path`a3=${patientId}`) : link,
    });
  }

  protected showStatPay(): Promise<void> {
    return this.util.showStatPayShifts(this.jobItem(), UserType.STAFFER);
  }

  protected showOnMap({ latitude, longitude }: Partial<Address>): void {
    // Compares with undefined and not for falsiness, because 0 is a real coordinate: a latitude of
    // 0 lies on the equator.
    if (latitude === undefined || longitude === undefined) return;
    this.util.launchAddressOnMap(latitude, longitude, this.jobItem().entity.name);
  }
}
