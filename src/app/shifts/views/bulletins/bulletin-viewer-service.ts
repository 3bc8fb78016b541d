import { Service, inject } from '@angular/core';
import type { Bulletin } from '@app/records/users/user-record';
import { environment } from '@app/core/environment';
import { PopupService } from '@app/ui/popups/popup-service';
import { RunOnce } from '@app/core/async/run-once';
import { safeLink } from '@app/core/text/safe-link';
import { BULLETIN_VIEWER_MODAL } from './bulletin-viewer-modal';

export type ShownBulletin = Pick<Bulletin, '_id' | 'name' | 'type' | 'url' | 'secure_url'>;

export interface BulletinViewing {
  /** Of the business that keeps the bulletin. */
  entityId: string;
  /** The document was built for a skill and is shown by the office viewer. */
  isTemplate?: boolean;
  /** Asks the worker to acknowledge it; without, it is only shown. */
  isAcknowledgmentRequired?: boolean;
  /** The shift's, sent with the acknowledgement. */
  skill?: string;
  onBulletinAcknowledgmentSuccess?: (bulletinId: string) => void;
}

/** Shows one bulletin over whatever is open. */
@Service()
export class BulletinViewerService {
  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);

  /** Returns when the viewer has closed; a second tap meanwhile opens no other. */
  async show({ _id, name, type, url, secure_url }: ShownBulletin, viewing: BulletinViewing): Promise<void> {
    const isVideo = type === 'video-url';
    // The server may leave out the scheme, which is then its own.
    const address = safeLink(isVideo ? url : secure_url, environment.API_BASE_URL);
    await this.runOnce.run(BULLETIN_VIEWER_MODAL, async () => {
      const { BulletinViewerComponent } = await import('./bulletin-viewer-component');
      await this.popups.open({
        label: name,
        component: BulletinViewerComponent,
        componentProps: { ...viewing, url: address, title: name, isVideo, bulletinId: _id },
        id: BULLETIN_VIEWER_MODAL,
        cssClass: 'wideModal show-backdrop sheet',
      });
    });
  }
}
