import { Component, computed, inject, input, output } from '@angular/core';
import { isVaccinated } from '@app/records/users/is-vaccinated';
import type { UserRecord } from '@app/records/users/user-record';
import { HomeStafferBadgesComponent } from '@app/ui/badges/home-staffer-badges-component';
import { PortraitComponent } from '@app/ui/badges/portrait-component';
import { SignalsIndicatorsComponent } from '@app/ui/badges/signals-indicators-component';
import { StarRatingComponent } from '@app/ui/badges/star-rating-component';
import { ContactEmailComponent } from './contact-email-component';
import { canViewContractorPhoneNumber } from './contact-visibility';
import { ContractorBulletinsComponent } from './contractor-bulletins-component';
import { ContractorDetailsComponent } from './contractor-details-component';
import { ContractorHistoryComponent } from './contractor-history-component';
import type { AttendedShift } from './shift-attendance';
import { ShiftAttendanceInfoComponent } from './shift-attendance-info-component';
import { ShiftHistoryService } from './shift-history-service';
import type { WorkerCardEntry } from './worker-card-entry';

/** A worker as the business sees one: an applicant, somebody hired, or from its history. */
@Component({
  selector: 'app-shift-detail-container',
  imports: [
    ContactEmailComponent,
    ContractorBulletinsComponent,
    ContractorDetailsComponent,
    ContractorHistoryComponent,
    HomeStafferBadgesComponent,
    PortraitComponent,
    ShiftAttendanceInfoComponent,
    SignalsIndicatorsComponent,
    StarRatingComponent,
  ],
  templateUrl: './shift-detail-container-component.html',
  styleUrl: './shift-detail-container-component.scss',
})
export class ShiftDetailContainerComponent {
  readonly staffer = input.required<WorkerCardEntry>();
  /** The business's user. */
  readonly userData = input.required<UserRecord>();
  /** With a shift the card says where the worker stands on it. */
  readonly jobItem = input<AttendedShift>();
  readonly viewingHistory = input(false);
  /** The business wants to hire the worker after a look at the history. */
  readonly hireContractor = output<void>();

  private readonly shiftHistory = inject(ShiftHistoryService);

  protected readonly worker = computed(() => this.staffer().staffer);
  protected readonly shouldShowPhoneNumber = computed(() => canViewContractorPhoneNumber(this.userData()));
  protected readonly isVaccinated = computed(() => isVaccinated(this.worker()));
  protected readonly isRated = computed(() => {
    const { numOfRatedUsers = 0, aggregated_rating = 0 } = this.worker();
    return numOfRatedUsers > 3 && aggregated_rating > 0;
  });

  protected async viewShiftDetails(history: boolean): Promise<void> {
    const shown = { userData: this.userData(), staffer: this.staffer(), workerCard: ShiftDetailContainerComponent };
    if (await this.shiftHistory.show({ ...shown, history })) this.hireContractor.emit();
  }
}
