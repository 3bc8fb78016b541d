/*
 * Draws the card of one worker: picture, name, rating, contact details, badges, attendance,
 * details, bulletins and history. The parent gives it an entry, and most of the children get the
 * user record inside that entry. With a shift it adds the attendance, and outside the history view
 * it adds the history section. From there the user can open a modal of shifts, in which this same
 * card appears again; if that modal ends with a wish to hire, the card tells its parent.
 */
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
  template: `
    @let person = worker();
    <header class="card-head">
      <app-portrait
        [class.verified]="person.isStafferVerified"
        [picture]="staffer().profileImage"
        [isVerified]="person.isStafferVerified"
        [isVaccinated]="isVaccinated()"
      />
      <div>
        <h4 class="card-title">{{ person.firstName }} {{ person.lastName }}</h4>
        @if (isRated()) {
          <p class="rating">
            <app-star-rating [rating]="person.aggregated_rating" [readonly]="true" />
            {{ person.aggregated_rating }} ({{ person.numOfRatedUsers }})
          </p>
        }
        @if (shouldShowPhoneNumber() && (person.phoneNumber || person.email)) {
          <p class="contact">
            @if (person.phoneNumber) {
              <a class="figures" [href]="'tel:' + person.phoneNumber">{{ person.phoneNumber }}</a>
            }
            @if (person.email) {
              <app-contact-email [email]="person.email" />
            }
          </p>
        }
      </div>
    </header>
    @if (person.badges?.length) {
      <shared-home-staffer-badges class="client-view" [userData]="person" [horizontalOnly]="true" />
    }
    <shared-signals-indicators [userData]="person" />
    @if (jobItem(); as shift) {
      <app-shift-attendance-info [jobItem]="shift" [staffer]="person" />
    }
    <app-contractor-details [staffer]="staffer()" [userData]="userData()" />
    <app-contractor-bulletins [staffer]="person" [userData]="userData()" />
    @if (!viewingHistory()) {
      <app-contractor-history
        [staffer]="person"
        [userData]="userData()"
        (viewShiftDetails)="viewShiftDetails($event)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 12px;
      min-width: 0;
    }
    /* Their own shadows' room, for which the card has no use. */
    shared-home-staffer-badges {
      margin: -4px;
    }
    header {
      position: relative;
    }
    h4 {
      text-transform: capitalize;
    }
    .rating,
    .contact {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 8px;
      color: var(--r-text-2);
      font-size: 14px;
      line-height: 20px;
    }
    .contact a {
      margin-block: -12px;
      padding-block: 12px;
    }
    .verified {
      --rim: 2px solid var(--r-focus);
    }
  `,
})
export class ShiftDetailContainerComponent {
  /**
   * The entry around the worker, not the record itself, which is staffer().staffer. The details
   * component and the history modal need the whole entry for its status and distance; the other
   * children get the record.
   */
  readonly staffer = input.required<WorkerCardEntry>();
  /** The business's user. */
  readonly userData = input.required<UserRecord>();
  /** With a shift the card says where the worker stands on it. */
  readonly jobItem = input<AttendedShift>();
  /**
   * True for the cards inside the history modal. They leave out the history section, so a card
   * there can't open the same modal from within itself.
   */
  readonly viewingHistory = input(false);
  /** The business wants to hire the worker after a look at the history. */
  readonly hireContractor = output<void>();

  private readonly shiftHistory = inject(ShiftHistoryService);

  /**
   * Shortcut to the record, read by the template and by the two computed values below that judge
   * the worker.
   */
  protected readonly worker = computed(() => this.staffer().staffer);
  /**
   * Depends on the business's user, not on the worker. Despite the name it governs the email
   * address too, as the template puts both behind this one check.
   */
  protected readonly shouldShowPhoneNumber = computed(() => canViewContractorPhoneNumber(this.userData()));
  protected readonly isVaccinated = computed(() => isVaccinated(this.worker()));
  /**
   * A score appears from the fourth rating on: 4 ratings with 4.5 show "4.5 (4)", while 3 ratings
   * with the same score show nothing. Missing numbers count as 0 and hide it as well.
   */
  protected readonly isRated = computed(() => {
    const { numOfRatedUsers = 0, aggregated_rating = 0 } = this.worker();
    return numOfRatedUsers > 3 && aggregated_rating > 0;
  });

  /**
   * Answers both links of the history section: true lists the past shifts, false the future ones.
   * It waits until the modal has closed.
   */
  protected async viewShiftDetails(history: boolean): Promise<void> {
    // The card hands over its own class because the modal draws it around each shift. An import in
    // the modal would close a circle: card, service, modal, card.
    const shown = { userData: this.userData(), staffer: this.staffer(), workerCard: ShiftDetailContainerComponent };
    // The parent hears of it only when show gives true, that is after "Hire again". Closing the
    // modal in another way emits nothing.
    if (await this.shiftHistory.show({ ...shown, history })) this.hireContractor.emit();
  }
}
