/*
 * Offers two routes to one picture, chosen by whether the app runs in its native shell. In the
 * browser, a camera snapshot and a picked file both end in `handleImage`, which wraps the file in
 * a form and emits it to the parent. In the shell, the buttons dispatch a store action that
 * carries just the source, so nothing is emitted. The user's type picks both the action and the
 * browser's layout; without a type the template stays empty.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import type { UserRecord } from '@app/records/users/user-record';
import type { PictureSource } from '@app/core/device/device-camera';
import { deviceReady, isNativeShell } from '@app/core/device/platform';
import { takeFile } from '../documents/take-file';
import { pictureForm } from './picture-form';
import { CameraViewComponent } from './camera-view-component';
import {
  onBoardingCompanyChooseImageFromMobileAction,
  onBoardingStafferChooseImageFromMobileAction,
} from './choose-picture-actions';

/** Takes one picture during sign-up. On a phone the sign-up's store does the rest, and the page around hears nothing. */
@Component({
  selector: 'shared-choose-picture',
  imports: [CameraViewComponent, IonButton, TranslatePipe],
  template: `
    @if (side(); as side) {
      @if (inNativeShell) {
        <ion-button expand="block" (click)="takePhoto('CAMERA')">Take Photo</ion-button>
        <ion-button expand="block" fill="outline" (click)="takePhoto('GALLERY')">Choose Photo</ion-button>
      } @else {
        <app-camera-view #camera [height]="400" (captured)="handleImage($event)" />
        <input #chooser type="file" accept="image/*" hidden (change)="processFile(chooser)" />
        @if (side === 'staffer') {
          <div class="round">
            <button type="button" class="shutter" aria-label="Take a picture" (click)="camera.takeSnapshot()"></button>
            <button type="button" class="icon-button filled" aria-label="Choose a picture" (click)="chooser.click()">
              <i class="fa fa-image" aria-hidden="true"></i>
            </button>
          </div>
        } @else {
          <ion-button expand="block" (click)="camera.takeSnapshot()">
            {{ 'SHARED_IMAGE_COMPONENT.snapshot' | translate }}
          </ion-button>
          <ion-button expand="block" fill="outline" (click)="chooser.click()">
            {{ 'SHARED_IMAGE_COMPONENT.chooseFromSystem' | translate }}
          </ion-button>
        }
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 12px;
    }
    .round {
      display: grid;
      grid-template-columns: 1fr auto 1fr;
      align-items: center;
      gap: 24px;
    }
    .shutter {
      grid-column: 2;
      width: 64px;
      height: 64px;
      border: 4px solid #fff;
      border-radius: 50%;
      background: var(--r-brand);
      box-shadow: 0 0 0 2px var(--r-brand);
    }
  `,
})
export class ChoosePictureComponent {
  /**
   * May arrive late or be null: `side` is then undefined, and the buttons appear once a user with
   * a type comes in.
   */
  readonly user = input<Pick<UserRecord, 'type'> | null>();
  /** Holds the file under "images". */
  readonly formSubmitted = output<FormData>();

  private readonly store = inject(Store);
  /**
   * Read once at creation, so the template doesn't switch between the two routes later.
   */
  protected readonly inNativeShell = isNativeShell();
  protected readonly side = computed(() => this.user()?.type);

  /**
   * The side is read after the wait, so a user that arrives meanwhile still decides the action.
   * Whatever isn't 'employer' gets the staffer's action.
   */
  async takePhoto(sourceType: PictureSource): Promise<void> {
    await deviceReady();
    const action =
      this.side() === 'employer'
        ? onBoardingCompanyChooseImageFromMobileAction
        : onBoardingStafferChooseImageFromMobileAction;
    this.store.dispatch(action({ sourceType }));
  }

  /**
   * When `takeFile` gives no file, nothing is emitted.
   */
  protected processFile(chooser: HTMLInputElement): void {
    const file = takeFile(chooser);
    if (file) this.handleImage(file);
  }

  /**
   * Snapshots come here straight from the camera view, chosen files by way of `processFile`.
   */
  protected handleImage(picture: File): void {
    this.formSubmitted.emit(pictureForm(picture));
  }
}
