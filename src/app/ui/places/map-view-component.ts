/*
 * Draws a map the first time a point is given and from then on only moves it. A new centre from
 * outside and a pin dropped by the user both go through `show`, which keeps one promise of the map
 * for all calls; a failure clears it and offers a retry.
 */
import {
  Component,
  type ElementRef,
  booleanAttribute,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import type { DrawnMap, MapPoint } from '@app/core/places/maps/map-place';
import { MapService } from '@app/core/places/maps/map-service';

/** A map around a pin that people can drag; empty until there is a point to show. */
@Component({
  selector: 'app-map-view',
  template: `
    <div #canvas role="group" aria-label="Map"></div>
    @if (isFailed()) {
      <p role="status">
        The map can’t be shown right now.
        <button type="button" class="link" (click)="show(centre())">Try again</button>
      </p>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      height: 300px;
      border-radius: 16px;
      overflow: hidden;
      background: var(--r-sunk);
    }
    :host(.small) {
      height: 220px;
    }
    p {
      position: absolute;
      inset: 0;
      display: grid;
      place-content: center;
      justify-items: center;
      color: var(--r-text-2);
    }
  `,
  host: { '[class.small]': 'small()' },
})
export class MapViewComponent {
  /** Each new record moves the map, even one of the same point. */
  readonly centre = input<MapPoint | null>(null);
  readonly pinPicture = input<string>();
  readonly small = input(false, { transform: booleanAttribute });
  readonly pinDropped = output<MapPoint>();

  private readonly maps = inject(MapService);
  private readonly canvas = viewChild.required<ElementRef<HTMLElement>>('canvas');
  /**
   * Holds the promise and not the map, so that a second point arriving during the drawing waits
   * for the same map and doesn't start another.
   */
  private map?: Promise<DrawnMap>;
  protected readonly isFailed = signal(false);

  constructor() {
    effect(() => {
      const centre = this.centre();
      // `show` reads further inputs. Untracked, they don't become triggers, and only a new centre
      // runs the effect.
      untracked(() => void this.show(centre));
    });
  }

  protected async show(centre: MapPoint | null): Promise<void> {
    // Without a point nothing is drawn, and a map that is already there stays where it was.
    if (!centre) return;
    this.isFailed.set(false);
    this.map ??= this.maps.drawMap(this.canvas().nativeElement, {
      centre,
      pinPicture: this.pinPicture(),
      onPinDropped: (point) => {
        // Moves the map to the dropped point before the parent hears of it, so the parent may
        // answer with another centre and have the last word.
        void this.show(point);
        this.pinDropped.emit(point);
      },
    });
    try {
      (await this.map).moveTo(centre);
    } catch (error) {
      console.warn('map: ', error);
      // A rejected promise would fail again at each later call. Clearing it lets the next `show`
      // draw anew.
      this.map = undefined;
      this.isFailed.set(true);
    }
  }
}
