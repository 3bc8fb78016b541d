/*
 * Draws one offered shift as a card with its facts and the buttons to answer it. The shift and the
 * worker are turned into a view that the template reads and that the buttons emit, so the list
 * around it gets the prepared shift back and does the answering. Declining is offered in every
 * state. Beside it stands one of three things, checked in this order: withdrawing if the shift was
 * applied for, applying if the worker can, and otherwise the training that is needed.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { thisMinute } from '@app/core/time/this-minute';
import type { OfferedShift } from '@app/records/requests/shift-requests';
import type { UserRecord } from '@app/records/users/user-record';
import { AppliedShifts } from '@app/shifts/applying/applied-shifts';
import { ShiftFactsComponent } from '@app/shifts/views/shift-facts-component';
import { ShiftNames } from '@app/shifts/views/shift-names';
import { TalentJobFormatService } from '@app/shifts/views/talent-job-format-service';
import { ListStepDirective } from '@app/ui/lists/list-step-directive';
import { requiredCredential, viewOf } from '../available/available-shift-view';
import { TrainingShiftComponent } from './training-shift-component';

/** A shift to apply for, in the lists beside the home. */
@Component({
  selector: 'app-shift-card',
  imports: [IonButton, ListStepDirective, ShiftFactsComponent, TrainingShiftComponent, TranslatePipe],
  template: `
    @let shift = view();
    <app-shift-facts
      [shift]="shift"
      [worker]="userData()"
      [labels]="{ from: 'From:', unit: 'Unit number:' }"
      [day]="shift.recurringShift.isTrue ? shift.dateRange : shift.shiftStartTimeFormatted"
      [times]="shift.similarTimings ? shift.startTime + ' - ' + shift.endTime : ''"
    >
      @if (!shift.similarTimings) {
        <button times type="button" class="link" (click)="formats.viewRecurringProperties(shift, 'Timings', false)">
          {{ 'HOME_TALENT.View Shift Timings' | translate }}
        </button>
      }
      @if (credential(); as text) {
        <li><i class="fa fa-id-card" aria-hidden="true"></i>{{ text }}</li>
      }
      @if (shift.isRostlyPayAvailable) {
        <li><i class="fa fa-credit-card" aria-hidden="true"></i>{{ 'HOME_TALENT.RostlyPay available' | translate }}</li>
      }
      @if (shift.recurringShift.isTrue && !shift.similarUnitNumbers) {
        <li>
          <i class="fa fa-door-open" aria-hidden="true"></i>
          <button type="button" class="link" (click)="formats.viewRecurringProperties(shift, 'Unit Numbers', true)">
            {{ 'HOME_TALENT.View Unit Number' | translate }}
          </button>
        </li>
      }
    </app-shift-facts>
    <div *appListStep class="actions">
      <ion-button fill="outline" (click)="jobDeclined.emit(shift)">
        {{ 'HOME_TALENT.Decline' | translate }}<span class="visually-hidden"> {{ name() }}</span>
      </ion-button>
      @if (applied.isApplied(shift)) {
        <ion-button color="dark" (click)="jobUnApplied.emit(shift)">
          {{ 'HOME_TALENT.UN APPLY' | translate }}<span class="visually-hidden"> {{ name() }}</span>
        </ion-button>
      } @else if (shift.canApply) {
        <ion-button (click)="jobApplied.emit(shift)">
          {{ 'HOME_TALENT.APPLY' | translate }}<span class="visually-hidden"> {{ name() }}</span>
          <span class="arrow" slot="end"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
        </ion-button>
      } @else {
        <app-training-shift [jobItem]="shift" />
      }
    </div>
  `,
  host: { class: 'card', role: 'article' },
})
export class ShiftCardComponent {
  readonly jobItem = input.required<OfferedShift>();
  readonly userData = input.required<UserRecord>();
  /**
   * Comes from the first entry of the app settings and is undefined while there is none.
   */
  readonly hour24PayAvailableBadge = input<boolean>();
  /**
   * The card changes nothing itself when a button is pressed. Whether it stays, goes or shows
   * another button depends on the list and on the shared record of applications.
   */
  readonly jobApplied = output<OfferedShift>();
  readonly jobUnApplied = output<OfferedShift>();
  readonly jobDeclined = output<OfferedShift>();

  private readonly names = inject(ShiftNames);
  /**
   * Asked before canApply in the template, so a shift that was applied for can be withdrawn even
   * if the worker couldn't apply for it now.
   */
  protected readonly applied = inject(AppliedShifts);
  /**
   * Serves twice: it completes the view below, and it opens the timings or unit numbers of a group
   * whose shifts differ in them.
   */
  protected readonly formats = inject(TalentJobFormatService);
  /**
   * Built in two steps: the view for this worker at this minute, then the properties that the card
   * needs besides, with the badge setting among what goes in. As a computed value it is made anew
   * when the shift, the worker or the setting changes.
   */
  protected readonly view = computed(() => {
    const view = viewOf(this.jobItem(), this.userData(), thisMinute());
    return this.formats.setMissingProperties(view, 0, this.hour24PayAvailableBadge());
  });
  /** Two businesses may want a cook on the same day. */
  protected readonly name = computed(() => `${this.names.of(this.jobItem())}, ${this.jobItem().entity.name}`);
  /**
   * Gives the text of its own row in the facts; without a text the row is left out.
   */
  protected readonly credential = computed(() => requiredCredential(this.jobItem()));
}
