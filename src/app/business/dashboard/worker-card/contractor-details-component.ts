import { Component, computed, inject, input } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { CompanyType } from '@app/records/users/company-type';
import { removeExtraDecimalsPlaces } from '@app/core/money/money';
import { CredentialsViewerService } from '@app/shifts/credentials/viewer/credentials-viewer-service';
import { policeCheckOf } from '../../team/police-check';
import type { WorkerCardEntry } from './worker-card-entry';

/** What a business weighs before it hires: distance, experience, police check, credentials. */
@Component({
  selector: 'app-contractor-details',
  templateUrl: './contractor-details-component.html',
  styleUrls: ['./section.scss', '../../requests/inline-link.scss', './contractor-details-component.scss'],
})
export class ContractorDetailsComponent {
  readonly staffer = input.required<WorkerCardEntry>();
  readonly userData = input.required<UserRecord>();

  private readonly credentials = inject(CredentialsViewerService);

  protected readonly distance = computed(() => {
    const { distanceFromShift, isProvinceNY, distanceInMiles, distanceInKm } = this.staffer();
    if (!distanceFromShift) return '';
    return isProvinceNY ? `${distanceInMiles} MI away` : `${distanceInKm} KM away`;
  });
  protected readonly earnings = computed(() => {
    const earned = this.staffer().staffer.total_earned;
    return earned ? removeExtraDecimalsPlaces(earned) : '0';
  });
  protected readonly policeCheck = computed(() => policeCheckOf(this.staffer().staffer));
  /** Of applicants and of those hired from among them. */
  protected readonly showsCredentials = computed(() => ['interested', 'hired'].includes(this.staffer().status ?? ''));
  protected readonly showsCovidCredential = computed(
    () => this.showsCredentials() && this.userData().companyType !== CompanyType.HOSPITALITY,
  );

  protected viewStafferCertificates(isCOVID: boolean): Promise<void> {
    return this.credentials.viewStafferCertificates(this.staffer().staffer._id, isCOVID);
  }
}
