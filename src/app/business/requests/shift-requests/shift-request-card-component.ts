/*
 * Binds one request to the services it shares with the other cards of the page, and derives the
 * flags that tell what can be done with it. The flags are computed from `jobItem` and the list, so
 * they follow a refreshed request or another list state without being set by hand. Whether a
 * worker is being hired is not kept here but asked of `ApplicantActions`.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { UserRecord } from '@app/records/users/user-record';
import { unitNumberByShift } from '@app/shifts/rules/recurring-shifts';
import { thisMinute } from '@app/core/time/this-minute';
import { ApplicantActions } from '../applicant-actions';
import { RequestNames } from '../request-names';
import type { ListedShiftRequest } from '../requests-contract';
import { ShiftBasicInfoComponent } from '../shift-basic-info-component';
import { ShiftRequestActions } from '../shift-request-actions';
import { ShiftRequestList } from '../shift-request-list';
import { OpenRequestBroadcastJobComponent } from './open-request-broadcast-job-component';
import { OpenRequestDirectHireComponent } from './open-request-direct-hire-component';
import { ShiftRequestCountsComponent } from './shift-request-counts-component';
import { ShiftRequestFactsComponent } from './shift-request-facts-component';
import { ShiftRequestScheduleComponent } from './shift-request-schedule-component';
import { ShiftTagComponent } from './shift-tag-component';

/** One request of a business with its workers, and what the business can do about it. */
@Component({
  selector: 'app-shift-request-card',
  imports: [
    IonButton,
    OpenRequestBroadcastJobComponent,
    OpenRequestDirectHireComponent,
    ShiftBasicInfoComponent,
    ShiftRequestCountsComponent,
    ShiftRequestFactsComponent,
    ShiftRequestScheduleComponent,
    ShiftTagComponent,
    TranslatePipe,
  ],
  templateUrl: './shift-request-card-component.html',
  styleUrl: './shift-request-card-component.scss',
})
export class ShiftRequestCardComponent {
  readonly jobItem = input.required<ListedShiftRequest>();

  protected readonly list = inject(ShiftRequestList);
  protected readonly actions = inject(ShiftRequestActions);
  protected readonly applicants = inject(ApplicantActions);

  private readonly names = inject(RequestNames);
  /** Tells the buttons of one card from those of the next. */
  protected readonly name = computed(() => this.names.of(this.jobItem()));

  protected readonly status = this.list.state;
  protected readonly isOngoingList = computed(() => this.status() === 'ongoing-shifts');
  /**
   * A missing flag counts as false, but `isABroadcastRequest` itself has to be there, or the read
   * throws.
   */
  protected readonly isBroadcast = computed(() => Boolean(this.jobItem().isABroadcastRequest.isTrue));
  protected readonly isTemplateMade = computed(() => Boolean(this.jobItem().recurrentShiftTemplateId));
  /**
   * Both conditions must hold: a business without units has nothing to choose from, and a request
   * made from a recurring template is left out even if there are units.
   */
  protected readonly canChooseUnit = computed(() => this.list.allClientUnits().length > 0 && !this.isTemplateMade());
  protected readonly unitAction = computed(() => (unitNumberByShift(this.jobItem()) ? 'Edit' : 'Add'));
  /**
   * Open for homecare shifts at a single address that have not begun. The comparison is strict, so
   * editing is already off once `thisMinute()` equals the start.
   */
  protected readonly canEditTask = computed(() => {
    const { homecareShift, isMultiAddressShift, shiftStartTime } = this.jobItem();
    return Boolean(homecareShift.isTrue) && !isMultiAddressShift && thisMinute() < shiftStartTime;
  });

  /**
   * An arrow function keeps `this` when it is handed on as a value, where a method would lose it.
   */
  protected readonly isHiring = (worker: UserRecord): boolean => this.applicants.isHiring(this.jobItem(), worker);
}
