/*
 * Shows a bulletin in one of three viewers and, where asked, collects the worker's
 * acknowledgement. The inputs are filled by whoever opens the modal, and the template picks the
 * viewer from isTemplate, isVideo and the address. Ticking the checkbox sets a signal that enables
 * the button; the button sends the acknowledgement through the action runner, which is given the
 * steps for success, reloading and failure. On success the opener's callback runs first and then
 * the modal closes itself.
 */
import { Component, DestroyRef, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';
import { UserService } from '@app/session/user-service';
import { EmbedDOCFilePipe } from '@app/ui/pipes/embed-doc-file-pipe';
import { PdfViewerComponent } from '@app/ui/documents/pdf-viewer-component';
import { VideoPlayerComponent } from '@app/ui/documents/video-player-component';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner } from '@app/ui/page/action-runner';
import { ModalHeadComponent } from '@app/ui/popups/modal-head-component';
import { ownModal } from '@app/ui/popups/own-modal';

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
  template: `
    <app-modal-head (closed)="close()">
      <h2>{{ title() }}</h2>
    </app-modal-head>
    @if (isAcknowledgmentRequired()) {
      <p class="request">{{ 'BULLETINS.Please acknowledge ' + kind() | translate }}</p>
    }
    <div class="document">
      @if (isTemplate() && (url() | embedDOCFile); as address) {
        <object type="text/html" [data]="address" [attr.aria-label]="title()">
          <embed type="text/html" [src]="address" />
        </object>
      } @else if (isVideo() && !isTemplate()) {
        <app-video-player [url]="url()" />
      } @else {
        <app-pdf-viewer [url]="url()" />
      }
    </div>
    @if (isAcknowledgmentRequired()) {
      <div class="bottom-bar">
        <ion-checkbox
          labelPlacement="end"
          justify="start"
          [checked]="acknowedgment()"
          (ionChange)="acknowedgment.set($event.detail.checked)"
          >{{ 'BULLETINS.I acknowledge ' + kind() | translate }}</ion-checkbox
        >
        <ion-button [disabled]="!acknowedgment()" (click)="acknowledgeDocument()">{{
          'BULLETINS.Complete' | translate
        }}</ion-button>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      > .request {
        padding: 0 20px 12px;
        color: var(--r-text-2);
      }
      > .document {
        flex: 1;
        min-height: 240px;
        border-block: 1px solid var(--r-line);

        object,
        embed {
          display: block;
          width: 100%;
          height: 100%;
        }
      }
      > .bottom-bar {
        flex-wrap: wrap;

        ion-checkbox {
          flex: 999 1 300px;
        }
        ion-button {
          flex: 1 0 160px;
        }
      }
    }
  `,
})
export class BulletinViewerComponent {
  readonly url = input<string | null>(null);
  readonly title = input<string>();
  /**
   * Counts only when isTemplate is false: a template whose address comes out empty falls through
   * to the PDF viewer, even if this is true.
   */
  readonly isVideo = input(false);
  /** An office document; the local marketplace's files, which no outside viewer reaches, are shown as PDF. */
  readonly isTemplate = input(false);
  /**
   * Governs both the request above the document and the bar with the checkbox below it; when
   * false, the modal is for reading alone.
   */
  readonly isAcknowledgmentRequired = input(false);
  readonly bulletinId = input('');
  readonly entityId = input('');
  readonly skill = input('');
  /**
   * A plain function passed as an input rather than an output, so that it can travel with the
   * other component properties when the modal is opened. It may be absent.
   */
  readonly onBulletinAcknowledgmentSuccess = input<(bulletinId: string) => void>();

  private readonly users = inject(UserService);
  private readonly signedIn = inject(SignedInUser);
  private readonly actions = inject(ActionRunner);
  private readonly dismiss = ownModal();
  private readonly destroyRef = inject(DestroyRef);

  /**
   * Starts unticked for each viewer that opens, which keeps the button disabled until the worker
   * ticks the box.
   */
  protected readonly acknowedgment = signal(false);
  /**
   * Completes the translation keys: a video gives 'BULLETINS.Please acknowledge video', anything
   * else ends in 'document'. A change to these words needs matching keys in the translations.
   */
  protected readonly kind = computed(() => (this.isVideo() ? 'video' : 'document'));

  protected async acknowledgeDocument(): Promise<void> {
    // Read once, so that the action's key, the request and the callback all name the same
    // bulletin.
    const id = this.bulletinId();
    await this.actions.run(`acknowledge:${id}`, {
      send: () => this.users.acknowledgeBulletin(this.entityId(), id, this.skill()),
      after: () => {
        // Called before closing, while this component and its inputs still exist.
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
    // The worker may have closed the modal while the request was under way. Once the component is
    // destroyed there is nothing left to dismiss, so the call is skipped.
    if (!this.destroyRef.destroyed) await this.dismiss();
  }
}
