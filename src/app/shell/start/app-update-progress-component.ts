/*
 * Shows how far a download has come. The async pipe subscribes to a stream of percentages and the
 * template divides each by 100 for the bar, so 37 fills 0.37 of it; before the first value it
 * shows 0.
 */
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
    img {
      height: 100px;
    }
  `,
  host: { class: 'dialog centred' },
})
export class AppUpdateProgressComponent {
  /** 0 to 100. */
  readonly progress = input.required<Observable<number>>();

  /**
   * Templates can't reach the global Math.
   */
  protected readonly round = Math.round;
}
