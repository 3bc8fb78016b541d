/*
 * Lists the facts about a worker that matter for hiring, leaving out the lines that do not apply.
 * The figures come from the worker's record, while distance, status and earlier work in the unit
 * come from the entry around it. The status decides whether credentials can be opened at all, and
 * the company type of `userData` whether the COVID-19 line joins them. Both credential buttons end
 * in the same viewer call.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { CompanyType } from '@app/records/users/company-type';
import { removeExtraDecimalsPlaces } from '@app/core/money/money';
import { DollarsPipe } from '@app/ui/pipes/dollars-pipe';
import { CredentialsViewerService } from '@app/shifts/credentials/viewer/credentials-viewer-service';
import { policeCheckOf } from '../../team/police-check';
import { fullName } from '../../worker-names';
import type { WorkerCardEntry } from './worker-card-entry';

/** What a business weighs before it hires: distance, experience, police check, credentials. */
@Component({
  selector: 'app-contractor-details',
  imports: [DollarsPipe],
  template: `
    @let worker = staffer().staffer;
    <h5>Contractor Details</h5>
    <ul>
      @if (staffer().hasContractorWorkedInUnit) {
        <li><i class="fa fa-door-open" aria-hidden="true"></i>Already worked in unit</li>
      }
      @if (distance()) {
        <li><i class="fa fa-map-marker-alt" aria-hidden="true"></i>{{ distance() }}</li>
      }
      <li><i class="fa fa-thumbs-up" aria-hidden="true"></i>{{ worker.numOfRecommendations || 0 }} recommendations</li>
      <li><i class="fa fa-briefcase" aria-hidden="true"></i>{{ worker.shifts_completed || 0 }} shifts completed</li>
      <li><i class="fa fa-coins" aria-hidden="true"></i>{{ earnings() | dollars }} earned</li>
      @if (showsCovidCredential()) {
        <li>
          <i class="fa fa-syringe" aria-hidden="true"></i>
          <button type="button" class="link" (click)="viewStafferCertificates(true)">
            View COVID-19 credential<span class="visually-hidden"> {{ fullName(worker) }}</span>
          </button>
        </li>
      }
      @let check = policeCheck();
      <li class="police-check">
        <span class="chip" role="img" [class]="check.tone" [attr.aria-label]="'RCMP Verified: ' + check.name">
          <i class="fa" [class]="check.icon"></i>RCMP Verified: {{ check.word }}
        </span>
      </li>
      @if (showsCredentials()) {
        <li>
          <i class="fa fa-id-card" aria-hidden="true"></i>
          <button type="button" class="link" (click)="viewStafferCertificates(false)">
            View Credentials<span class="visually-hidden"> {{ fullName(worker) }}</span>
          </button>
        </li>
      }
    </ul>
  `,
  styleUrls: ['./section.scss', '../../requests/inline-link.scss'],
  styles: `
    li {
      display: flex;
      align-items: baseline;
      gap: 8px;
      font-size: 14px;
      line-height: 22px;
    }
    .police-check {
      grid-column: 1 / -1;
      margin-block: 4px;

      .chip {
        font-size: 14px;
        line-height: 20px;
      }
      .fa {
        width: auto;
        color: inherit;
        font-size: 18px;
      }
    }
    ul {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(min(220px, 100%), 1fr));
    }
    @media (max-width: 767px) {
      ul {
        grid-template-columns: repeat(auto-fill, minmax(min(14ch, 100%), 1fr));
        gap: 0 8px;
      }
      li {
        gap: 6px;
        font-size: 13px;
      }
    }
  `,
})
export class ContractorDetailsComponent {
  /**
   * The entry wraps the worker's record in a field of the same name, hence `staffer().staffer` for
   * the person and `staffer()` for what concerns this shift.
   */
  readonly staffer = input.required<WorkerCardEntry>();
  readonly userData = input.required<UserRecord>();

  /**
   * A template can reach only members of its class, so the imported function is repeated as a
   * field. It names the worker in hidden text, which tells the buttons of several cards apart for
   * screen readers.
   */
  protected readonly fullName = fullName;
  private readonly credentials = inject(CredentialsViewerService);

  /**
   * Chooses between two figures the entry already carries and converts nothing itself. With
   * `isProvinceNY` set and `distanceInMiles` 5 the text is '5 MI away'; without it, `distanceInKm`
   * 8 gives '8 KM away'.
   */
  protected readonly distance = computed(() => {
    const { distanceFromShift, isProvinceNY, distanceInMiles, distanceInKm } = this.staffer();
    // Serves only as a test and is not printed. A missing distance and a distance of 0 both make
    // the template leave the line out.
    if (!distanceFromShift) return '';
    return isProvinceNY ? `${distanceInMiles} MI away` : `${distanceInKm} KM away`;
  });
  /**
   * A missing total and a total of 0 both become '0', so the line still shows an amount after the
   * dollars pipe.
   */
  protected readonly earnings = computed(() => {
    const earned = this.staffer().staffer.total_earned;
    return earned ? removeExtraDecimalsPlaces(earned) : '0';
  });
  /**
   * The template reads this once into `check` and takes tone, icon and wording from that one
   * result. Screen readers get `name` through the label, while the visible text uses `word`.
   */
  protected readonly policeCheck = computed(() => policeCheckOf(this.staffer().staffer));
  /** Of applicants and of those hired from among them. */
  protected readonly showsCredentials = computed(() => ['interested', 'hired'].includes(this.staffer().status ?? ''));
  /**
   * Narrower than `showsCredentials`, on which it builds: a hospitality business sees the general
   * credentials line for an applicant but not this one, and for a worker with another status both
   * are missing. A company type that is not set counts as something other than hospitality.
   */
  protected readonly showsCovidCredential = computed(
    () => this.showsCredentials() && this.userData().companyType !== CompanyType.HOSPITALITY,
  );

  /**
   * Called with true from the COVID-19 line and with false from the general one. It passes the
   * `_id` of the worker's own record, taken from inside the entry.
   */
  protected viewStafferCertificates(isCOVID: boolean): Promise<void> {
    return this.credentials.viewStafferCertificates(this.staffer().staffer._id, isCOVID);
  }
}
