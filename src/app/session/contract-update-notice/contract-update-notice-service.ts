import { Service, inject } from '@angular/core';
import { PopupService } from '@app/ui/popups/popup-service';
import { RunOnce } from '@app/core/async/run-once';

export const CONTRACT_UPDATE_NOTICE_MODAL = 'contractUpdateNotice';

export interface ContractUpdateNoticeData {
  /** Shown as the server gives it. */
  cutOffDate?: string;
  noticeType: 'staffer' | 'client';
  /** Nothing can be applied for or posted until the new terms are accepted. */
  isShiftsBlocked: boolean;
  allowClose: boolean;
}

/** Announces new terms to a worker or a business. */
@Service()
export class ContractUpdateNoticeService {
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);

  /** Returns when the notice has closed. While it is open no other is laid over it. */
  async show(data: ContractUpdateNoticeData): Promise<void> {
    await this.runOnce.run(CONTRACT_UPDATE_NOTICE_MODAL, async () => {
      const { ContractUpdateNoticeComponent: component } = await import('./contract-update-notice-component');
      const modalId = CONTRACT_UPDATE_NOTICE_MODAL;
      await this.popups.showCustomComponentModal({ component, customComponentParams: data, modalId });
    });
  }
}
