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
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-height: 100%;
      background: var(--r-brand);
    }
    .panel {
      position: relative;
      flex: none;
      height: min(352px, 42vh);
      margin-top: var(--ion-safe-area-top, 0px);
    }
    .panel > div {
      position: absolute;
      inset: 0;
      background: left top / cover no-repeat;
      opacity: 0;
      transition: opacity 0.4s ease-out;
    }
    .panel > .shown {
      opacity: 1;
    }
    .sheet {
      display: flex;
      flex: 1;
      justify-content: center;
      padding: 16px 24px calc(16px + var(--ion-safe-area-bottom, 0px));
      border-radius: 24px 24px 0 0;
      background: #fff;
    }
    .rising {
      display: flex;
      flex: 1;
      flex-direction: column;
      max-width: 400px;
      animation: rise 1s ease-out;
    }
    .rising.again {
      animation-name: rise-again;
    }
    @keyframes rise {
      from {
        opacity: 0;
        transform: translateY(32px);
      }
    }
    @keyframes rise-again {
      from {
        opacity: 0;
        transform: translateY(32px);
      }
    }
    @media (min-width: 768px) {
      :host {
        flex-direction: row;
      }
      .panel {
        flex: 1;
        height: auto;
      }
      .sheet {
        border-radius: 0;
      }
      .rising {
        justify-content: center;
      }
    }
    @media (max-height: 619px) {
      .panel {
        display: none;
      }
      .sheet {
        border-radius: 0;
      }
    }
  `,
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
        // On low screens the panel is hidden and fetches nothing; older iPhones can't tell.
        if (this.panel().nativeElement.checkVisibility?.() ?? true) this.turn.update((turn) => turn + 1);
      }),
    );
  }
}

function pictureAt(turn: number): number {
  return turn < TURNS_AT_REST ? 0 : (turn - TURNS_AT_REST + 1) % PICTURES.length;
}
