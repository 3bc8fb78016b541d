import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { HeaderComponent } from '@app/ui/headers/header-component';

/** A drawing of a camera's view that shows how a document should be photographed. Its buttons are part of the drawing. */
@Component({
  selector: 'app-image-picker',
  imports: [HeaderComponent, IonContent],
  template: `
    <shared-header [showBackButton]="true" />
    <ion-content>
      <div class="view">
        <img src="assets/images/profile.png" alt="A card that lies straight, with all four corners in the picture" />
        <h1>Make sure the entire document is legible</h1>
      </div>
    </ion-content>
    <div class="camera" aria-hidden="true"><i class="fa fa-image"></i><span class="shutter"></span></div>
  `,
  styles: `
    ion-content {
      --background: var(--r-dark);
    }
    .view {
      display: grid;
      place-content: center;
      justify-items: center;
      gap: 24px;
      min-height: 100%;
      padding: 16px;
    }
    img {
      width: 280px;
      height: 220px;
      border: 2px dashed #fff;
      border-radius: 24px;
      object-fit: cover;
      object-position: bottom;
    }
    h1 {
      padding: 6px 14px;
      border-radius: 16px;
      background: var(--r-strong);
      color: #fff;
      font-size: 14px;
      line-height: 20px;
      font-weight: 600;
      text-align: center;
    }
    .camera {
      display: grid;
      grid-template-columns: 1fr auto 1fr;
      align-items: center;
      padding: 16px 16px calc(16px + var(--ion-safe-area-bottom, 0px));
      background: var(--r-ink);
      color: #fff;
      font-size: 28px;
    }
    .shutter {
      width: 68px;
      height: 68px;
      padding: 4px;
      border: 4px solid var(--r-field);
      border-radius: 50%;
      background: #fff content-box;
    }
  `,
})
export class ImagePickerPage {}
