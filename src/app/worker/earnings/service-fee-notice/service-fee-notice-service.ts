import { Service, inject } from '@angular/core';
import type { UserRecord } from '@app/records/users/user-record';
import { PopupService } from '@app/ui/popups/popup-service';

/** Announces the fee that is taken from a worker's payouts. */
@Service()
export class ServiceFeeNoticeService {
  private readonly popups = inject(PopupService);

  /** Returns when the notice has closed. */
  async showPlatformServiceFeeUpdateNotice(staffer: UserRecord, visit?: AbortSignal): Promise<void> {
    const { SERVICE_FEE_NOTICE_MODAL, ServiceFeeUpdateNoticeComponent } =
      await import('./service-fee-update-notice-component');
    await this.popups.open({
      label: 'Important Update',
      component: ServiceFeeUpdateNoticeComponent,
      componentProps: { staffer },
      id: SERVICE_FEE_NOTICE_MODAL,
      backdropDismiss: true,
      visit,
    });
  }
}
