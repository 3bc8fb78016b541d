/*
 * Lays up to two marks over the corners of a picture: verified at the top left, vaccinated at the
 * bottom right. It keeps no state; the inputs go straight to the template, and the marks scale
 * with the host within fixed limits.
 */
import { Component, input } from '@angular/core';
import { BlankIfMissing } from '../pictures/blank-if-missing';

/** A worker's picture with its marks. `--size` sets its size, `--rim` its border. */
@Component({
  selector: 'app-portrait',
  imports: [BlankIfMissing],
  template: `
    <img class="picture" appBlankIfMissing [src]="picture()" [alt]="alt()" />
    @if (isVerified()) {
      <img class="verified-mark" src="assets/images/rostly_verified.png" [alt]="verifiedLabel()" />
    }
    @if (isVaccinated()) {
      <img class="vaccinated-mark" src="assets/images/Covid-Badge.svg" alt="Vaccinated" />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      flex: none;
      width: var(--size, 52px);
      height: var(--size, 52px);
    }
    .picture {
      width: 100%;
      height: 100%;
      border: var(--rim, 0);
      background: var(--r-tint);
    }
    .verified-mark,
    .vaccinated-mark {
      position: absolute;
      width: clamp(18px, 36%, 28px);
    }
    .verified-mark {
      inset: -4px auto auto -4px;
    }
    .vaccinated-mark {
      inset: auto -2px -2px auto;
    }
  `,
})
export class PortraitComponent {
  /**
   * Must be bound, but may be undefined for a worker without a picture.
   */
  readonly picture = input.required<string | undefined>();
  /**
   * Left empty, it makes the picture decorative, which suits a place where the name stands beside
   * it.
   */
  readonly alt = input('');
  readonly isVerified = input<boolean>();
  /**
   * Alternative text of the verified mark, used only while that mark is shown.
   */
  readonly verifiedLabel = input('Verified');
  readonly isVaccinated = input<boolean>();
}
