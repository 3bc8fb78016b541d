import { AsyncPipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import type { Observable } from 'rxjs';

@Component({
  selector: 'app-app-update-progress',
  imports: [AsyncPipe, IonProgressBar],
  template: `
    @let part = ((progress() | async) ?? 0) / 100;
    <img src="assets/images/download-dpi.png" alt="" />
    <h2>Downloading updates</h2>
    <p>A new version of the app is available. Please wait while the updates are being downloaded.</p>
    <p class="figures">Download progress {{ round(part * 100) }}%</p>
    <ion-progress-bar [value]="part" aria-label="Download progress" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      justify-items: center;
      gap: 12px;
      padding: 32px 20px;
      background: #fff;
      text-align: center;
      text-wrap: balance;
    }
    img {
      height: 100px;
    }
  `,
})
export class AppUpdateProgressComponent {
  /** 0 to 100. */
  readonly progress = input.required<Observable<number>>();

  protected readonly round = Math.round;
}
