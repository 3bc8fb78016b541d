/*
 * Brings a chosen file, a photo on the device and a snapshot into one shape: an origin and a
 * read() that yields the file. Nothing is sent here; the parent receives the upload through the
 * output and calls read() when it wants the content. The origin has to be right, since parents
 * pick their checks and server calls by it. For a credential on iOS the camera button is left out
 * and the file button becomes the main one.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { RunOnce } from '@app/core/async/run-once';
import { DeviceFiles } from '@app/core/device/device-files';
import { isIos } from '@app/core/device/platform';
import { UserType } from '@app/records/users/user-record';
import { takeFile } from '@app/ui/documents/take-file';
import { ChoosePictureModalComponent, type ChosenPicture } from '@app/ui/pictures/choose-picture-modal-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { checkValidityAndConvertFileType } from './file-formatting';
import type { Upload } from './upload';

/** The two ways to a file: the camera and the device's files. */
@Component({
  selector: 'app-upload-controls',
  imports: [IonButton],
  template: `
    @if (!(isIOS && isCredential())) {
      <ion-button (click)="takePhoto()"
        ><i class="fa fa-camera" slot="start" aria-hidden="true"></i>Take photo</ion-button
      >
    }
    @if (!isIOS) {
      <span class="secondary">Or</span>
    }
    <input #chooser type="file" hidden (change)="uploadFile(chooser)" />
    <ion-button [fill]="isIOS && isCredential() ? 'solid' : 'outline'" (click)="chooser.click()">
      <i class="fa fa-file" slot="start" aria-hidden="true"></i>Upload file
    </ion-button>
  `,
  styles: `
    :host {
      display: grid;
      gap: 12px;
      padding: 24px 16px;
      text-align: center;
    }
  `,
  host: { class: 'card' },
})
export class UploadControlsComponent {
  readonly isCredential = input(false);
  readonly chosen = output<Upload>();

  private readonly popups = inject(PopupService);
  private readonly runOnce = inject(RunOnce);
  private readonly files = inject(DeviceFiles);
  protected readonly isIOS = isIos();

  protected uploadFile(chooser: HTMLInputElement): void {
    const picked = takeFile(chooser);
    // No file picked and an unusable one both end without an event. "badge.ai" with content goes
    // on as "badge.pdf", while an empty "badge.ai" gives null.
    const file = picked && checkValidityAndConvertFileType(picked);
    if (file) this.chosen.emit({ origin: 'file', read: () => Promise.resolve(file) });
  }

  protected async takePhoto(): Promise<void> {
    const closed = await this.runOnce.run('take-photo', () =>
      this.popups.open<ChosenPicture>({
        label: 'Take photo',
        component: ChoosePictureModalComponent,
        componentProps: { selectImage: false, type: UserType.STAFFER },
        cssClass: 'uploadImgModal',
        backdropDismiss: true,
      }),
    );
    const picture = closed?.data;
    // Closing the modal without a picture leaves no data, and the controls stay as they were.
    if (!picture) return;
    if ('filePath' in picture) {
      // Hands over a way to read the photo, not the photo, so the device is asked only when the
      // parent gets to sending.
      this.chosen.emit({ origin: 'device', read: () => this.readPhoto(picture.filePath) });
      return;
    }
    // Without a path, the picture sits in a form under one of two property names. In both, the
    // image is the entry "images".
    const snapshot = ('fd' in picture ? picture.fd : picture.formData).get('images');
    // A form entry can also be text or missing. The test lets only a real file through and gives
    // it the type that read() promises.
    if (snapshot instanceof File) this.chosen.emit({ origin: 'snapshot', read: () => Promise.resolve(snapshot) });
  }

  private async readPhoto(address: string): Promise<File> {
    // The random part makes it unlikely that two photos share a name, and the ending and type both
    // mark the content as JPEG.
    return new File([await this.files.read(address)], `avatar${Math.random()}.jpeg`, { type: 'image/jpeg' });
  }
}
