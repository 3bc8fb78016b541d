/*
 * Gets one picture and closes its modal with it, in a shape that tells the opener which way the
 * picture came. In the native shell `takePicture` closes with a file path and its source; in the
 * browser a snapshot closes with `fd` and a chosen file with `formData`. A staffer in the shell
 * has no buttons, because `ngOnInit` starts the camera.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import type { UserType } from '@app/records/users/user-record';
import { CameraViewComponent } from './camera-view-component';
import type { PictureSource } from '@app/core/device/device-camera';
import { deviceReady, isNativeShell } from '@app/core/device/platform';
import { ownModal } from '@app/ui/popups/own-modal';
import { takeFile } from '../documents/take-file';
import { ImagesService } from './images-service';
import { pictureForm } from './picture-form';

/** Each way to a picture has its own result; forms hold the file under "images". */
export type ChosenPicture =
  | { filePath: string; sourceType: PictureSource }
  /** A snapshot of the browser's camera. */
  | { fd: FormData }
  /** A file chosen in the browser. */
  | { formData: FormData };

/** In the phone app a worker gets the camera at once, and sees nothing of the modal. */
@Component({
  selector: 'shared-choose-picture-modal',
  imports: [CameraViewComponent, IonButton, TranslatePipe],
  template: `
    @if (!isApp) {
      <app-camera-view #camera [height]="250" (captured)="useSnapshot($event)" />
      <ion-button expand="block" (click)="camera.takeSnapshot()">
        {{ 'SHARED_IMAGE_COMPONENT.snapshot' | translate }}
      </ion-button>
      @if (selectImage()) {
        <input #chooser type="file" accept="image/*" hidden (change)="useFile(chooser)" />
        <ion-button expand="block" fill="outline" (click)="chooser.click()">
          {{ 'SHARED_IMAGE_COMPONENT.chooseFromSystem' | translate }}
        </ion-button>
      }
    } @else if (type() !== 'staffer') {
      <ion-button expand="block" (click)="takePicture('GALLERY')">Choose Photo</ion-button>
    }
  `,
  host: { class: 'dialog' },
})
export class ChoosePictureModalComponent implements OnInit {
  /**
   * Matters in the browser alone; the shell's part of the template doesn't read it.
   */
  readonly selectImage = input(false);
  readonly type = input<UserType>();

  private readonly images = inject(ImagesService);
  private readonly close = ownModal<ChosenPicture>();
  protected readonly isApp = isNativeShell();

  /**
   * `type` is read here and not in the constructor, where the input would not be set yet.
   */
  ngOnInit(): void {
    if (this.isApp && this.type() === 'staffer') void deviceReady().then(() => this.takePicture('CAMERA'));
  }

  /**
   * An observable that completes without a value makes `firstValueFrom` reject, so that too ends
   * in the catch.
   */
  protected async takePicture(sourceType: PictureSource): Promise<void> {
    try {
      void this.close({ filePath: await firstValueFrom(this.images.choosePicture(sourceType)), sourceType });
    } catch (error) {
      console.warn('no picture taken: ', error);
      // A staffer has nothing on the screen to try again with, so a failed camera closes the modal
      // without a result. After a failed gallery choice it stays open, its button ready for
      // another try.
      if (sourceType === 'CAMERA') void this.close();
    }
  }

  protected useSnapshot(picture: File): void {
    void this.close({ fd: pictureForm(picture) });
  }

  /**
   * Without a file the modal stays open.
   */
  protected useFile(chooser: HTMLInputElement): void {
    const file = takeFile(chooser);
    if (file) void this.close({ formData: pictureForm(file) });
  }
}
