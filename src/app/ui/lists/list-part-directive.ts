import { ChangeDetectorRef, computed, Directive, effect, ElementRef, inject, input, signal } from '@angular/core';
import { DrawingQueue } from './drawing-queue';

/**
 * A stretch of a long list. Its entries belong into the document only while it is near the screen, and come one a
 * frame: drawing many at once would hold up the scrolling. The template asks how many to draw:
 *
 *     <div [appListPart]="part.length" #near="listPart">
 *       @for (entry of part | slice: 0 : near.drawn(); track entry._id) { … }
 *
 * Add the next part when the end of the list is reached (`ListEndComponent`) and the last one `isComplete()`. The browser
 * says when a part is near; one that doesn't know keeps all entries.
 *
 * A page of some ten heavy cards is one part: they come one by one, and all stay. A card that is too heavy for one
 * frame comes in steps (`ListStepDirective`).
 */
@Directive({
  selector: '[appListPart]',
  exportAs: 'listPart',
  host: {
    style: 'content-visibility: auto',
    '[style.min-height.px]': 'height()',
    '(contentvisibilityautostatechange)': 'follow($event)',
  },
})
export class ListPartDirective {
  /** The number of its entries. */
  readonly appListPart = input.required<number>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly changes = inject(ChangeDetectorRef);
  private readonly queue = inject(DrawingQueue);
  private readonly isNear = signal(true);
  private readonly wanted = computed(() => (this.isNear() ? this.appListPart() : 0));
  private readonly reached = signal(0);
  /** Pieces that the drawn entries still lack. */
  private readonly steps = signal<readonly (() => void)[]>([]);
  /** Held while entries are missing: what comes after the part stays in its place. */
  protected readonly height = signal<number | null>(null);

  readonly drawn = computed(() => Math.min(this.reached(), this.wanted()));
  readonly isComplete = computed(() => this.drawn() === this.appListPart() && !this.steps().length);

  constructor() {
    effect((onCleanup) => {
      const drawn = this.drawn();
      const wanted = this.wanted();
      const steps = this.steps();
      if (drawn === wanted && !steps.length) {
        this.reached.set(drawn);
        if (drawn) this.height.set(null);
        return;
      }
      onCleanup(this.queue.add(() => this.drawNext()));
    });
  }

  /** After a search or a new order: the entries from this one on are others, and come one by one again. */
  redrawFrom(index: number): void {
    this.reached.update((count) => Math.min(count, index));
  }

  /** For `ListStepDirective`. Gives the way to take it back. */
  addStep(draw: () => void): () => void {
    this.steps.update((steps) => [...steps, draw]);
    return () => this.dropStep(draw);
  }

  private dropStep(draw: () => void): void {
    if (this.steps().includes(draw)) this.steps.update((steps) => steps.filter((step) => step !== draw));
  }

  private drawNext(): void {
    const step = this.steps().at(0);
    if (step) {
      this.dropStep(step);
      step();
    } else {
      this.reached.set(this.drawn() + 1);
    }
    // Left to itself, Angular would do it in the next frame.
    this.changes.detectChanges();
  }

  protected follow(change: Event): void {
    // Entries may be skipped by themselves, and tell it too.
    if (change.target !== this.element) return;
    const isFar = (change as ContentVisibilityAutoStateChangeEvent).skipped;
    // No height: the whole page is out of sight.
    if (isFar && !this.element.offsetHeight) return;
    if (isFar && this.isComplete()) this.height.set(this.element.offsetHeight);
    this.isNear.set(!isFar);
  }
}
