/*
 * Lists a worker's past or future shifts in a modal, each with the worker's card below it. The
 * shifts are loaded by worker and direction, reshaped into requests for the basic info component,
 * and drawn in parts as the list directive allows. The card's class comes in as an input and is
 * created through an outlet. From each panel the user can add the worker to a team, which leaves
 * the modal open, or close it with the wish to hire, if the worker is an applicant.
 */
import { NgComponentOutlet, SlicePipe } from '@angular/common';
import { Component, type Type, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import type { Shift, ShiftRequestItem } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { JobService } from '@app/shifts/calls/job-service';
import { ListPartDirective } from '@app/ui/lists/list-part-directive';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { ModalHeadComponent } from '@app/ui/popups/modal-head-component';
import { ownModal } from '@app/ui/popups/own-modal';
import { ShiftBasicInfoComponent } from '../../requests/shift-basic-info-component';
import { AddToTeamService } from '../../team/teams/add-to-team-service';
import type { WorkerCardEntry } from './worker-card-entry';

/**
 * Gives a single shift the shape of a request whose one job is the shift itself. The fixed values
 * stand after the spread, so they win over fields of the same name in the shift; for instance,
 * workers it carries are replaced by an empty list.
 */
const asSingleRequest = (shift: Shift): ShiftRequestItem => ({
  ...shift,
  jobs: [shift],
  isFilled: true,
  isOngoingShift: false,
  completedStaffersCount: 0,
  hiredStaffers: [],
});

/** A worker's past or future shifts with the business. Closes with "hireStaffer" for "Hire again". */
@Component({
  selector: 'app-shift-history-detail',
  imports: [
    IonButton,
    IonContent,
    ListPartDirective,
    LoadStateComponent,
    ModalHeadComponent,
    NgComponentOutlet,
    ShiftBasicInfoComponent,
    SlicePipe,
  ],
  template: `
    @let shifts = contractorPastShifts.value();
    <app-modal-head (closed)="dismiss()">
      <div>
        <h2>{{ history() ? 'Past Shifts with ' : 'Future Shifts with ' }}{{ userData().entityId?.name }}</h2>
        @if (shifts) {
          <p class="secondary">{{ shifts.length }} {{ shifts.length === 1 ? 'Shift' : 'Shifts' }}</p>
        }
      </div>
    </app-modal-head>
    <ion-content>
      <app-load-state [of]="contractorPastShifts" />
      <div class="panels" [appListPart]="shifts?.length ?? 0" #part="listPart">
        @for (shift of shifts ?? [] | slice: 0 : part.drawn(); track shift._id) {
          <section class="card">
            <app-shift-basic-info [jobItem]="shift" [readOnly]="true" />
            <hr />
            <p class="field-label">{{ history() ? 'Completed by' : 'Upcoming' }}:</p>
            <ng-container *ngComponentOutlet="workerCard(); inputs: cardInputs()" />
            <div class="actions">
              <ion-button fill="outline" (click)="addToTeam()">Add to a team</ion-button>
              @if (staffer().status === 'interested') {
                <ion-button (click)="dismiss('hireStaffer')">
                  Hire again
                  <span class="arrow" slot="end"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
                </ion-button>
              }
            </div>
          </section>
        }
      </div>
    </ion-content>
  `,
  styles: `
    ion-content.md {
      --background: var(--ion-background-color);
      --padding-top: 12px;
      --padding-start: 12px;
      --padding-end: 12px;
    }
    .panels {
      padding: 1px;
    }
  `,
})
export class ShiftHistoryDetailComponent {
  readonly userData = input.required<UserRecord>();
  readonly staffer = input.required<WorkerCardEntry>();
  /** Past shifts, or else upcoming ones. */
  readonly history = input.required<boolean>();
  /** The card that opens this modal also stands in it, so it can't be imported here. */
  readonly workerCard = input.required<Type<unknown>>();

  private readonly jobs = inject(JobService);
  private readonly teams = inject(AddToTeamService);
  /**
   * The word passed on closing is the modal's whole answer. ShiftHistoryService compares it with
   * the same literal, so the two must change together; the head closes without a word, which
   * counts as no.
   */
  protected readonly dismiss = ownModal<'hireStaffer'>();

  /**
   * The inputs are read inside the function because required inputs have no value yet while the
   * fields are set up. Until the shifts arrive the value is empty, and the template falls back to
   * an empty list.
   */
  protected readonly contractorPastShifts = new Load(async () =>
    (await this.jobs.getShiftHistoryOfContractor(this.staffer().staffer._id, this.history())).map(asSingleRequest),
  );
  /**
   * The outlet sets inputs by name, and the card's type is unknown here, so the compiler won't
   * notice a renamed input. No shift is passed, which leaves the attendance out, and
   * viewingHistory drops the history section.
   */
  protected readonly cardInputs = computed(() => ({
    staffer: this.staffer(),
    userData: this.userData(),
    viewingHistory: true,
  }));

  /**
   * Concerns the worker, not the shift in whose panel the button stands, so each panel's button
   * does the same.
   */
  protected addToTeam(): Promise<boolean> {
    return this.teams.addToTeam(this.staffer().staffer._id, 'Success');
  }
}
