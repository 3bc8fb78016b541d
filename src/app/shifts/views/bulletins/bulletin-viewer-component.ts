import { Component, DestroyRef, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { ModalController } from '@ionic/angular/modal-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { UserService } from '@app/session/user-service';
import { EmbedDOCFilePipe } from '@app/ui/pipes/embed-doc-file-pipe';
import { PdfViewerComponent } from '@app/ui/documents/pdf-viewer-component';
import { VideoPlayerComponent } from '@app/ui/documents/video-player-component';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner } from '@app/ui/page/action-runner';
import { ModalHeadComponent } from '@app/ui/popups/modal-head-component';
import { BULLETIN_VIEWER_MODAL } from './bulletin-viewer-modal';

/** One bulletin of a business: a document or a video that some workers have to acknowledge. */
@Component({
  selector: 'app-bulletin-viewer',
  imports: [
    EmbedDOCFilePipe,
    IonButton,
    IonCheckbox,
    ModalHeadComponent,
    PdfViewerComponent,
    TranslatePipe,
    VideoPlayerComponent,
  ],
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
  private readonly signedIn = inject(SignedInUser);
  private readonly actions = inject(ActionRunner);
  private readonly modals = inject(ModalController);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly acknowedgment = signal(false);
  protected readonly kind = computed(() => (this.isVideo() ? 'video' : 'document'));

  protected async acknowledgeDocument(): Promise<void> {
    const id = this.bulletinId();
    await this.actions.run(`acknowledge:${id}`, {
      send: () => this.users.acknowledgeBulletin(this.entityId(), id, this.skill()),
      after: () => {
        this.onBulletinAcknowledgmentSuccess()?.(id);
        return this.close();
      },
      reload: () => this.signedIn.reload(),
      done: {
        heading: 'Success!',
        message: 'Bulletin has been acknowledge successfully',
        imgURL: 'assets/images/thumbs-up.png',
      },
      failed: () => ({
        heading: 'Error',
        message: 'Something went wrong, Please try again later',
        imgURL: 'assets/images/profile.png',
      }),
    });
  }

  protected async close(): Promise<void> {
    if (!this.destroyRef.destroyed) await this.modals.dismiss(undefined, undefined, BULLETIN_VIEWER_MODAL);
  }
}
