import { Component, type ElementRef, computed, input, output, signal, viewChild } from '@angular/core';
import { interval } from 'rxjs';
import { whileShown } from '@app/ui/page/while-shown';

const PICTURES = [1, 2, 3, 4, 5].map((number) => `url(assets/images/slider${number}.png)`);
/** A round of all pictures takes 10 seconds. */
const SECONDS_PER_PICTURE = 2;
/** The first picture stands for 10 seconds before the others come. */
const TURNS_AT_REST = 5;

/** The decorative panel with what the page shows beside it, or below it on phones. */
@Component({
  selector: 'app-slideshow-frame',
  template: `
    <div class="panel" aria-hidden="true" #panel (click)="panelTapped.emit()">
      @for (picture of loaded(); track picture) {
        <div [class.shown]="$index === shown()" [style.background-image]="picture"></div>
      }
    </div>
    <div class="sheet">
      <div class="rising" [class.again]="reloadAnimation()"><ng-content /></div>
    </div>
  `,
  styleUrl: './slideshow-frame-component.scss',
})
export class SlideshowFrameComponent {
  /** Every change replays the entrance of the content. */
  readonly reloadAnimation = input(false);
  readonly panelTapped = output();

  private readonly panel = viewChild.required<ElementRef<HTMLElement>>('panel');
  private readonly turn = signal(0);

  protected readonly shown = computed(() => pictureAt(this.turn()));
  /** A picture is fetched one turn before it is shown. */
  protected readonly loaded = computed(() => PICTURES.slice(0, Math.max(1, this.turn() - TURNS_AT_REST + 3)));

  constructor() {
    whileShown(() =>
      interval(SECONDS_PER_PICTURE * 1000).subscribe(() => {
        // On low screens the panel is hidden and fetches nothing.
        if (this.panel().nativeElement.checkVisibility()) this.turn.update((turn) => turn + 1);
      }),
    );
  }
}

function pictureAt(turn: number): number {
  return turn < TURNS_AT_REST ? 0 : (turn - TURNS_AT_REST + 1) % PICTURES.length;
}
