/*
 * Draws one booked shift with the buttons that its state allows. The worker's own entry in the
 * shift decides: a started shift offers the clock-out, an unconfirmed one can be declined, and the
 * last button confirms, waits for the client or starts. Confirming, starting and clocking out are
 * only emitted for the host to carry out, while declining, the health questions and the details
 * modal go through services from here.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { RunOnce } from '@app/core/async/run-once';
import { thisMinute } from '@app/core/time/this-minute';
import type { Shift } from '@app/records/shifts/shift';
import type { UserRecord } from '@app/records/users/user-record';
import { TalentCovidAssessmentService } from '@app/shifts/applying/talent-covid-assessment-service';
import { ShiftDecline } from '@app/shifts/booked/shift-decline';
import { clockOutNote } from '@app/shifts/rules/clock-out-note';
import { assignmentOf } from '@app/shifts/rules/worker-shifts';
import { ShiftNames } from '@app/shifts/views/shift-names';
import { ShiftFactsComponent } from '@app/shifts/views/shift-facts-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { clockInTime } from '../../attendance/clock-in/clock-in-rules';
import { isAlayacareShift, isAwaitingClient } from '../available/available-shift-view';

/**
 * Sent when a shift is confirmed or started: the shift with the id of the worker it was drawn for.
 * UpcomingShiftsPage doesn't read it, as its loop already has the shift at hand.
 */
export interface ShiftActionEvent {
  jobItem: Shift;
  userId: string;
}

/** One of the worker's own shifts, with the button that takes it a step further. */
@Component({
  selector: 'app-upcoming-shift-card',
  imports: [IonButton, ShiftFactsComponent, TranslatePipe],
  template: `
    @let shift = jobItem();
    <app-shift-facts
      [shift]="shift"
      [worker]="userData()"
      [hidesPicture]="isVendor()"
      [hidesBusiness]="!!shift.homecareShift?.isTrue"
    >
      @if (shift.homecareShift?.isTrue) {
        <li>
          <i class="fa fa-clipboard-list" aria-hidden="true"></i>
          <button type="button" class="link" (click)="showDetailsModal()">Check shift details</button>
        </li>
      }
      @if (clockOutNote(); as note) {
        <li><i class="fa fa-clock" aria-hidden="true"></i>{{ note }}</li>
      }
    </app-shift-facts>
    <div class="actions">
      @if (initiator() === 'COVID') {
        <ion-button [fill]="entry()?.covidAssessment ? 'outline' : 'solid'" (click)="covidSigned()">
          {{ entry()?.covidAssessment ? 'Completed' : ('COVID_ASSESSMENT.Start Assessment' | translate) }}
        </ion-button>
      } @else if (entry()?.isShiftStarted) {
        <ion-button (click)="endTheTimer.emit()">Clock-out</ion-button>
      } @else {
        @let isConfirmed = entry()?.isConfirmedShift;
        @if (!isConfirmed) {
          <ion-button fill="outline" (click)="declineShift()"
            >Decline Shift<span class="visually-hidden"> {{ name() }}</span></ion-button
          >
        }
        @if (isAwaitingClient()) {
          <ion-button disabled>Awaiting confirmation</ion-button>
        } @else if (isConfirmed) {
          <ion-button [fill]="canStart() ? 'solid' : 'outline'" (click)="startTheShiftOffline.emit(event())">
            Start Shift<span class="visually-hidden"> {{ name() }}</span>
          </ion-button>
        } @else {
          <ion-button (click)="shiftConfirmed.emit(event())"
            >Confirm Shift<span class="visually-hidden"> {{ name() }}</span></ion-button
          >
        }
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    :host(.vendor) {
      border-inline-start: 4px solid var(--r-focus);
    }
  `,
  host: { class: 'card', role: 'article', '[class.vendor]': 'isVendor()' },
})
export class UpcomingShiftCardComponent {
  readonly jobItem = input.required<Shift>();
  readonly userData = input.required<UserRecord>();
  /** "COVID" offers the health questions in place of the shift's buttons. */
  readonly initiator = input<string>();
  /**
   * Left unset it counts as off, and then a press on the assessment button does nothing.
   */
  readonly enableCOVIDPopupInApp = input<boolean>();
  readonly shiftConfirmed = output<ShiftActionEvent>();
  readonly startTheShiftOffline = output<ShiftActionEvent>();
  /**
   * Carries no data. UpcomingShiftsPage answers it by opening the active shifts.
   */
  readonly endTheTimer = output();
  /** Fetches the host's own list again after a decline. */
  readonly reload = input<() => unknown>();

  private readonly names = inject(ShiftNames);
  private readonly decline = inject(ShiftDecline);
  private readonly covid = inject(TalentCovidAssessmentService);
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);

  protected readonly event = computed(() => ({ jobItem: this.jobItem(), userId: this.userData()._id }));
  protected readonly name = computed(() => this.names.of(this.jobItem()));
  /**
   * Linked rather than computed, because covidSigned() writes to it. What was written holds until
   * `jobItem` or `userData` changes; then the entry is taken from the shift again.
   */
  protected readonly entry = linkedSignal(() => assignmentOf(this.jobItem().staffersAndShifts, this.userData()._id));
  /**
   * Inside the callback the bare name is the imported function, as the field is reached only
   * through `this`. A worker without an entry is passed on as an empty object.
   */
  protected readonly clockOutNote = computed(() => clockOutNote(this.entry() ?? {}, this.jobItem()));
  protected readonly isVendor = computed(() => isAlayacareShift(this.jobItem()));
  /**
   * The template asks this before it asks whether the shift is confirmed, so a shift that waits
   * for its client can't be started from here even when the worker has confirmed it.
   */
  protected readonly isAwaitingClient = computed(() => isAwaitingClient(this.jobItem()));
  /**
   * Decides only the look of the start button, solid or outlined. The button can be pressed either
   * way, so whoever handles the event has to judge the time.
   */
  protected readonly canStart = computed(() => 'start' in clockInTime(this.jobItem().shiftStartTime, thisMinute()));

  protected declineShift(): Promise<boolean> {
    // `this.reload()` reads the input and yields the host's function, or undefined. It doesn't
    // fetch anything yet.
    return this.decline.decline(this.jobItem(), { reload: this.reload() });
  }

  protected async covidSigned(): Promise<void> {
    const entry = this.entry();
    // Ends without a message if the worker has no entry, the popup isn't enabled, or
    // hasCovidPassed() answers false.
    if (!entry || !this.enableCOVIDPopupInApp() || !this.covid.hasCovidPassed(entry)) return;
    // The entry read before the wait is the one copied below. A falsy answer leaves it as it was,
    // and the button with it.
    const covid = await this.covid.assess(this.jobItem(), entry);
    // A shift that the device doesn't keep comes back unchanged.
    if (covid) this.entry.set({ ...entry, covidAssessment: true, covid });
  }

  protected showDetailsModal(): Promise<unknown> {
    // The key has no shift id in it, so the cards of a list share it. The run lasts until
    // popups.open() settles.
    return this.runOnce.run('visit-details', async () => {
      // Imported on demand, so the modal's code is loaded with the first press and reused after
      // that.
      const { ShiftDetailsModalComponent: component } = await import('./shift-details-modal-component');
      // The keys must match the modal's input names. The values are read after the import, so they
      // are those of that moment, and later changes of the card's inputs don't reach the modal.
      const componentProps = { jobItem: this.jobItem(), userData: this.userData() };
      await this.popups.open({
        label: 'Shift details',
        component,
        componentProps,
        cssClass: 'shift-details-modal-wrapper',
      });
    });
  }
}
