/*
 * Draws a percentage as an SVG circle whose dash covers that share of the outline, with projected
 * content in the middle. A single computed value feeds both the arc and the spoken label.
 */
import { Component, computed, input } from '@angular/core';

/**
 * With a stroke of 5 the ring reaches 46 + 2.5 = 48.5 from the centre, within the 50 that the view
 * box allows.
 */
const radius = 46;

/** A ring that fills clockwise around whatever stands inside it; as wide as its place. */
@Component({
  selector: 'app-progress-ring',
  template: `
    <svg viewBox="0 0 100 100" role="img" [attr.aria-label]="label() + ' ' + shown().toFixed() + '%'">
      <circle class="ground" cx="50" cy="50" r="${radius}" />
      @if (shown() > 0) {
        <circle cx="50" cy="50" r="${radius}" pathLength="100" [attr.stroke-dasharray]="shown() + ' 100'" />
      }
    </svg>
    <div class="inside"><ng-content /></div>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      aspect-ratio: 1;
    }
    svg {
      width: 100%;
      transform: rotate(-90deg);
    }
    circle {
      fill: none;
      stroke: var(--r-brand);
      stroke-width: 5;
      stroke-linecap: round;
      transition: stroke-dasharray 0.24s ease-out;
    }
    .ground {
      stroke: #e8ebf2;
    }
    .inside {
      position: absolute;
      inset: 8%;
      display: grid;
      place-content: center;
      justify-items: center;
      text-align: center;
    }
  `,
})
export class ProgressRingComponent {
  readonly percent = input.required<number | null | undefined>();
  readonly label = input('Progress');

  /**
   * Null, undefined and NaN become 0, and 130 becomes 100. As pathLength is 100, a value of 72.6
   * is used directly as the dash "72.6 100", while the label rounds it to 73%. At 0 the arc is
   * left out, since its round caps would still paint a dot.
   */
  protected readonly shown = computed(() => Math.min(100, Math.max(0, this.percent() || 0)));
}
