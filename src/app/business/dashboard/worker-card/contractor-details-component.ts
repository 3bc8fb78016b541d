import { Component, computed, inject, input } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { removeExtraDecimalsPlaces } from '@app/core/money/money';
import { CredentialsViewerService } from '../../team/credentials/credentials-viewer-service';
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
  protected readonly policeCheck = computed(() => {
    const { rcmpVerification, byPassRCMPVerification } = this.staffer().staffer;
    const { verified, status }: { verified?: boolean; status?: string } = rcmpVerification ?? {};
    const isVerified = Boolean(verified || byPassRCMPVerification);
    const isPending = status === 'pending' && !byPassRCMPVerification;
    return { isVerified, isPending, isMissing: !isVerified && !isPending };
  });
  /** Of applicants and of those hired from among them. */
  protected readonly showsCredentials = computed(() => ['interested', 'hired'].includes(this.staffer().status ?? ''));
  protected readonly showsCovidCredential = computed(
    () => this.showsCredentials() && this.userData().companyType !== 'Hospitality',
  );

  protected viewStafferCertificates(isCOVID: boolean): Promise<void> {
    return this.credentials.viewStafferCertificates(this.staffer().staffer._id, isCOVID);
  }
}
