import { Service, inject } from '@angular/core';
import { PopupService } from '@app/ui/popups/popup-service';
import { RunOnce } from '@app/core/async/run-once';
import { CONTRACT_UPDATE_NOTICE_MODAL, type ContractUpdateNoticeData } from './contract-update-notice-modal';

/** Announces new terms to a worker or a business. */
@Service()
export class ContractUpdateNoticeService {
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);

  /** Returns when the notice has closed. While it is open no other is laid over it. */
  async show(data: ContractUpdateNoticeData, visit?: AbortSignal): Promise<void> {
    await this.runOnce.run(CONTRACT_UPDATE_NOTICE_MODAL, async () => {
      const { ContractUpdateNoticeComponent: component } = await import('./contract-update-notice-component');
      const modalId = CONTRACT_UPDATE_NOTICE_MODAL;
      await this.popups.showCustomComponentModal({ component, customComponentParams: data, modalId, visit });
    });
  }
}
