import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectUserId } from '@app/core/store/auth-selectors';
import type { CertificatesByType } from '@app/records/users/certificate';
import { UserService } from '@app/session/user-service';
import { checkRejectedCertificates, removeDeleted } from '@app/shifts/credentials/rejected-certificates';
import { onBoardingStafferCertificatesFetchedAction } from './onboarding-staffer-actions';

/** The worker's credentials by type, for a page that waits for them. */
@Service()
export class OnboardingCertificates {
  private readonly users = inject(UserService);
  private readonly store = inject(Store);
  private readonly userId = this.store.selectSignal(selectUserId);

  /** Without the deleted ones. The store keeps them too, unless their worker has signed out meanwhile. */
  async fetch(stafferId: string): Promise<CertificatesByType> {
    const byType: CertificatesByType = {};
    for (const upload of removeDeleted(await this.users.fetchStafferCertificates(stafferId))) {
      (byType[upload.type] ??= []).push(upload);
    }
    const certificates = checkRejectedCertificates(byType);
    if (this.userId() === stafferId) this.store.dispatch(onBoardingStafferCertificatesFetchedAction({ certificates }));
    return certificates;
  }
}
