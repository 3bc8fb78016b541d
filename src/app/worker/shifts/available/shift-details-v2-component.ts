import { DecimalPipe } from '@angular/common';
import { Component, DestroyRef, ElementRef, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { ModalController } from '@ionic/angular/modal-controller';
import { Store } from '@ngrx/store';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { selectUser } from '../../../session/auth-selectors';
import { AppliedShifts } from '../../../shifts/applied-shifts';
import { formattedRecurrentShiftDates, templateOf } from '../../../shifts/recurring-shifts';
import { TalentApplyService } from '../../../shifts/talent-apply-service';
import { TalentJobFormatService } from '../../../shifts/talent-job-format-service';
import { checkIfJobsHasSimilarTimings, isAlayacareShift } from './available-shift-view';
import { onResize } from './on-resize';
import { PatientAreasComponent } from './patient-areas-component';
import { PatientTasksComponent } from './patient-tasks-component';
import { filterOutJobBulletins, isAccepted } from './shift-bulletins';
import { ShiftDocumentsComponent } from './shift-documents-component';
import { ShiftNotesComponent } from './shift-notes-component';
import { SHIFT_DETAILS_MODAL, type ShiftDetailsModalData } from './shift-offers-service';
import { skillName } from '../../../shifts/skill-name';

type Answer = 'apply' | 'unapply' | 'decline';

/** An offered shift, or a group of them, before the worker applies. It closes with "reject" after a decline. */
@Component({
  selector: 'app-shift-details-v2',
  imports: [
    DecimalPipe,
    IonButton,
    IonContent,
    IonSpinner,
    PatientAreasComponent,
    PatientTasksComponent,
    ShiftDocumentsComponent,
    ShiftNotesComponent,
    TranslatePipe,
  ],
  templateUrl: './shift-details-v2-component.html',
  styleUrl: './shift-details-v2-component.scss',
})
export class ShiftDetailsV2Component {
  readonly data = input.required<ShiftDetailsModalData>();

  private readonly modals = inject(ModalController);
  private readonly applications = inject(TalentApplyService);
  private readonly formats = inject(TalentJobFormatService);
  private readonly translator = inject(TranslateService);
  private readonly applied = inject(AppliedShifts);
  private readonly user = inject(Store).selectSignal(selectUser);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly shift = computed(() => this.data().currentJob);
  /** The session's record knows of documents acknowledged meanwhile. */
  protected readonly worker = computed(() => this.user() ?? this.data().userData);
  protected readonly skill = skillName(() => this.shift().skill);
  protected readonly isApproved = computed(() => Boolean(this.worker().profile_approved));
  protected readonly isApplied = computed(() => this.applied.isApplied(this.shift()));
  protected readonly isAlayacare = computed(() => isAlayacareShift(this.shift()));
  protected readonly template = computed(() => templateOf(this.shift()));
  protected readonly similarTimings = computed(() => checkIfJobsHasSimilarTimings(this.shift()));
  protected readonly dates = computed(() => {
    const template = this.template();
    if (template) return formattedRecurrentShiftDates(template);
    return this.shift().recurringShift?.isTrue ? this.shift().dateRange : this.shift().shiftStartTimeFormatted;
  });
  protected readonly patients = computed(() => this.shift().homecareShift?.patients ?? []);

  protected readonly jobBulletins = computed(() => filterOutJobBulletins(this.shift()));
  protected readonly canApply = computed(() => this.jobBulletins().every((item) => isAccepted(item, this.worker())));

  protected readonly running = signal<Answer | null>(null);
  protected readonly isScrolledToEnd = signal(true);

  constructor() {
    onResize('.details', () => void this.followScroll());
  }

  protected async followScroll(): Promise<void> {
    const content = await this.element.querySelector('ion-content')?.getScrollElement();
    if (content) this.isScrolledToEnd.set(content.scrollHeight - content.scrollTop - content.clientHeight <= 1);
  }

  protected viewTimings(): void {
    const heading = this.translator.instant('RECURRING_SHIFTS.Timings') as string;
    void this.formats.viewRecurringProperties(this.shift(), heading, false);
  }

  protected applyForShift(): Promise<void> {
    return this.answer('apply', async () => {
      try {
        await this.applications.onJobApply(this.shift(), this.worker(), this.data().settings);
      } catch (error) {
        console.error('Error while applying for shift: ', error);
      }
      this.close();
    });
  }

  protected unapply(): Promise<void> {
    return this.answer('unapply', async () => {
      await this.applications.onJobDecline(this.shift(), this.worker(), true);
      this.close();
    });
  }

  protected decline(): Promise<void> {
    return this.answer('decline', async () => {
      const isDeclined = await this.applications.onJobDecline(this.shift(), this.worker(), false);
      this.close(isDeclined ? 'reject' : undefined);
    });
  }

  protected close(result?: 'reject'): void {
    // A tap outside may have closed it meanwhile, and another shift may be open under the same id.
    if (!this.destroyRef.destroyed) void this.modals.dismiss(result, undefined, SHIFT_DETAILS_MODAL);
  }

  private async answer(answer: Answer, action: () => Promise<void>): Promise<void> {
    if (this.running()) return;
    this.running.set(answer);
    try {
      await action();
    } finally {
      this.running.set(null);
    }
  }
}
