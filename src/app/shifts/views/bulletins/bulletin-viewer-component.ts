import { Component, DestroyRef, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { UserService } from '@app/session/user-service';
import { LoadingService } from '@app/ui/popups/loading-service';
import { logError } from '@app/core/errors/log-error';
import { PopupService } from '@app/ui/popups/popup-service';
import { RunOnce } from '@app/core/async/run-once';
import { EmbedDOCFilePipe } from '@app/ui/pipes/embed-doc-file-pipe';
import { PdfViewerComponent } from '@app/ui/documents/pdf-viewer-component';
import { VideoPlayerComponent } from '@app/ui/documents/video-player-component';
import { BULLETIN_VIEWER_MODAL } from './bulletin-viewer-service';

/** One bulletin of a business: a document or a video that some workers have to acknowledge. */
@Component({
  selector: 'app-bulletin-viewer',
  imports: [EmbedDOCFilePipe, IonButton, IonCheckbox, PdfViewerComponent, TranslatePipe, VideoPlayerComponent],
  templateUrl: './bulletin-viewer-component.html',
  styleUrl: './bulletin-viewer-component.scss',
})
export class BulletinViewerComponent {
  readonly url = input<string | null>(null);
  readonly title = input<string>();
  readonly isVideo = input(false);
  /** An office document; the local marketplace's files, which no outside viewer reaches, are shown as PDF. */
  readonly isTemplate = input(false);
  readonly isAcknowledgmentRequired = input(false);
  readonly bulletinId = input('');
  readonly entityId = input('');
  readonly skill = input('');
  readonly onBulletinAcknowledgmentSuccess = input<(bulletinId: string) => void>();

  private readonly users = inject(UserService);
  private readonly loading = inject(LoadingService);
  private readonly popups = inject(PopupService);
  private readonly modals = inject(ModalController);
  private readonly runOnce = inject(RunOnce);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly acknowedgment = signal(false);
  protected readonly kind = computed(() => (this.isVideo() ? 'video' : 'document'));

  protected async acknowledgeDocument(): Promise<void> {
    const id = this.bulletinId();
    await this.runOnce.run(`acknowledge:${id}`, async () => {
      try {
        await this.loading.during(() => this.users.acknowledgeBulletin(this.entityId(), id, this.skill()));
      } catch (error) {
        logError(error);
        void this.popups.tell('Error', 'Something went wrong, Please try again later', 'profile');
        return;
      }
      await this.close();
      void this.popups.tell('Success!', 'Bulletin has been acknowledge successfully', 'thumbs-up');
      this.onBulletinAcknowledgmentSuccess()?.(id);
    });
  }

  protected async close(): Promise<void> {
    if (!this.destroyRef.destroyed) await this.modals.dismiss(undefined, undefined, BULLETIN_VIEWER_MODAL);
  }
}
