import { Component, ElementRef, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { selectUser } from '@app/core/store/auth-selectors';
import { AppliedShifts } from '@app/shifts/applying/applied-shifts';
import { formattedRecurrentShiftDates } from '@app/shifts/rules/recurring-shifts';
import { patientsOf } from '@app/shifts/rules/visit-tasks';
import { skillName } from '@app/core/skills/skill-name';
import { ownModal } from '@app/ui/popups/own-modal';
import { TalentApplyService } from '@app/shifts/applying/talent-apply-service';
import { TalentJobFormatService } from '@app/shifts/views/talent-job-format-service';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import { RemoveUnderscoreWithSpacePipe } from '@app/ui/pipes/remove-underscore-with-space-pipe';
import { ModalCloseComponent } from '@app/ui/popups/modal-close-component';
import { isAlayacareShift } from '../available/available-shift-view';
import { onResize } from './on-resize';
import { PatientAreasComponent } from './patient-areas-component';
import { PatientTasksComponent } from './patient-tasks-component';
import { filterOutJobBulletins, isAccepted } from './shift-bulletins';
import { ShiftDaysComponent } from './shift-days-component';
import { ShiftDocumentsComponent } from './shift-documents-component';
import { ShiftNotesComponent } from './shift-notes-component';
import { DECLINED, type ShiftDetailsModalData } from './shift-details-modal';
import { TrainingShiftComponent } from '../offers/training-shift-component';
import { UnpaidBreakComponent } from '../available/unpaid-break-component';

/** An offered shift, or a group of them, before the worker applies. */
@Component({
  selector: 'app-shift-details-v2',
  imports: [
    DollarsPipe,
    IonButton,
    IonContent,
    IonSpinner,
    ModalCloseComponent,
    PatientAreasComponent,
    PatientTasksComponent,
    RemoveUnderscoreWithSpacePipe,
    ShiftDaysComponent,
    ShiftDocumentsComponent,
    ShiftNotesComponent,
    TrainingShiftComponent,
    TranslatePipe,
    UnpaidBreakComponent,
  ],
  templateUrl: './shift-details-v2-component.html',
  styleUrl: './shift-details-v2-component.scss',
})
export class ShiftDetailsV2Component {
  readonly data = input.required<ShiftDetailsModalData>();

  private readonly applications = inject(TalentApplyService);
  private readonly formats = inject(TalentJobFormatService);
  private readonly applied = inject(AppliedShifts);
  private readonly user = inject(Store).selectSignal(selectUser);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /** This modal and no other: a tap outside may have closed it, and another shift may be open by now. */
  protected readonly close = ownModal<typeof DECLINED>();

  protected readonly groupJob = computed(() => this.data().currentJob);
  /** The session's record knows of documents acknowledged meanwhile. */
  protected readonly worker = computed(() => this.user() ?? this.data().userData);
  protected readonly skill = skillName(() => this.groupJob().skill);
  protected readonly isApproved = computed(() => Boolean(this.worker().profile_approved));
  protected readonly alreadyApplied = computed(() => this.applied.isApplied(this.groupJob()));
  protected readonly isAlayacare = computed(() => isAlayacareShift(this.groupJob()));
  protected readonly isGroup = computed(() => Boolean(this.groupJob().recurringShift.isTrue));
  protected readonly recurrentDates = computed(() => formattedRecurrentShiftDates(this.groupJob()));
  protected readonly patients = computed(() => patientsOf(this.groupJob()));

  protected readonly jobBulletins = computed(() => filterOutJobBulletins(this.groupJob()));
  protected readonly canApply = computed(() => this.jobBulletins().every((item) => isAccepted(item, this.worker())));

  protected readonly isAnswering = computed(() => this.applications.isAnswering(this.groupJob()));
  protected readonly isScrolledToEnd = signal(true);

  constructor() {
    onResize('.details', () => void this.followScroll());
  }

  protected async followScroll(): Promise<void> {
    const content = await this.element.querySelector('ion-content')?.getScrollElement();
    if (content) this.isScrolledToEnd.set(content.scrollHeight - content.scrollTop - content.clientHeight <= 1);
  }

  protected viewTimings(): void {
    void this.formats.viewRecurringProperties(this.groupJob(), 'Timings', false);
  }

  protected async applyForShift(): Promise<void> {
    if (this.isAnswering()) return;
    const { settings, reload } = this.data();
    await this.applications.onJobApply(this.groupJob(), this.worker(), settings, { reload, close: () => this.close() });
    // Also when the checks held the application back.
    void this.close();
  }

  /** Withdraws the application; without `isUnapply` the worker also passes on the offer. */
  protected onJobDecline(isUnapply: boolean): Promise<boolean> {
    return this.applications.onJobDecline(this.groupJob(), this.worker(), isUnapply, {
      reload: this.data().reload,
      close: (isDone) => this.close(isDone && !isUnapply ? DECLINED : undefined),
    });
  }
}
