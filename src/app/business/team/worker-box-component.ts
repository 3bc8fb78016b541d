import { NgTemplateOutlet, SlicePipe } from '@angular/common';
import {
  Component,
  ElementRef,
  TemplateRef,
  computed,
  contentChild,
  effect,
  inject,
  input,
  linkedSignal,
  viewChildren,
} from '@angular/core';
import { inParts } from '@app/ui/lists/in-parts';
import { ListEndComponent } from '@app/ui/lists/list-end-component';
import { ListPartDirective } from '@app/ui/lists/list-part-directive';

const PART = 10;

/** A scrolling box for a province's thousands of workers. Its `ng-template` draws one of them. */
@Component({
  selector: 'app-worker-box',
  imports: [ListEndComponent, ListPartDirective, NgTemplateOutlet, SlicePipe],
  template: `
    @for (part of parts(); track $index) {
      <div [appListPart]="part.length" #near="listPart">
        @for (worker of part | slice: 0 : near.drawn(); track worker._id) {
          <ng-container *ngTemplateOutlet="row(); context: { $implicit: worker }" />
        }
      </div>
    }
    @if (partCount() * partSize < workers().length) {
      <app-list-end [delay]="20" (reached)="showMore()" />
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
      max-height: min(400px, 50vh);
      min-height: 56px;
      padding: 0;
      overflow-y: auto;
    }
  `,
  host: { class: 'card', role: 'group' },
})
export class WorkerBoxComponent<T extends { _id: string }> {
  readonly workers = input.required<readonly T[]>();

  protected readonly row = contentChild.required(TemplateRef);
  private readonly drawnParts = viewChildren(ListPartDirective);

  protected readonly partSize = PART;
  protected readonly partCount = linkedSignal({ source: this.workers, computation: () => 1 });
  protected readonly parts = computed(() => inParts(this.workers().slice(0, this.partCount() * PART), PART));

  constructor() {
    const box = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect(() => this.workers() && box.scrollTo(0, 0));
  }

  protected showMore(): void {
    if (this.drawnParts().at(-1)?.isComplete()) this.partCount.update((count) => count + 1);
  }
}
