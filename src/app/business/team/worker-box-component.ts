/*
 * Searches a long list of workers by name and draws the matches bit by bit in a scrolling box. The
 * query narrows the workers, the matches are cut to the parts allowed so far, and reaching the end
 * of the list allows one more part. A new set of matches starts again with one part, scrolled to
 * the top.
 */
import { NgTemplateOutlet, SlicePipe } from '@angular/common';
import {
  Component,
  type ElementRef,
  TemplateRef,
  computed,
  contentChild,
  effect,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
  viewChildren,
} from '@angular/core';
import { SearchFieldComponent } from '@app/ui/forms/search-field-component';
import { inParts } from '@app/ui/lists/in-parts';
import { ListEndComponent } from '@app/ui/lists/list-end-component';
import { ListPartDirective } from '@app/ui/lists/list-part-directive';
import { DataSharingService } from '../data-sharing-service';
import type { Named } from '../worker-names';

const PART = 10;

/** A province's thousands of workers, with a search by name. Its `ng-template` draws one of them. */
@Component({
  selector: 'app-worker-box',
  imports: [ListEndComponent, ListPartDirective, NgTemplateOutlet, SearchFieldComponent, SlicePipe],
  template: `
    <app-search-field [(query)]="query" />
    <div #box class="card" role="group" aria-label="Rostlies">
      @for (part of parts(); track $index) {
        <div [appListPart]="part.length" #near="listPart">
          @for (worker of part | slice: 0 : near.drawn(); track worker._id) {
            <ng-container *ngTemplateOutlet="row(); context: { $implicit: worker }" />
          }
        </div>
      }
      @if (partCount() * partSize < found().length) {
        <app-list-end [delay]="20" (reached)="showMore()" />
      }
      @if (query() && !found().length) {
        <p class="row" role="status">No Staffer Found</p>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    app-search-field {
      margin-bottom: 12px;
    }
    .card {
      max-height: min(400px, 50vh);
      min-height: 56px;
      padding: 0;
      overflow-y: auto;
    }
    p {
      justify-content: center;
    }
  `,
})
export class WorkerBoxComponent<T extends Named & { _id: string }> {
  readonly workers = input.required<readonly T[]>();

  private readonly dataSharingService = inject(DataSharingService);
  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');
  protected readonly row = contentChild.required(TemplateRef);
  private readonly drawnParts = viewChildren(ListPartDirective);

  protected readonly query = signal('');
  protected readonly found = computed(() => this.dataSharingService.searchTeamMembers(this.workers(), this.query()));
  protected readonly partSize = PART;
  /**
   * Falls back to 1 whenever `found` changes, so a new search doesn't draw as many rows as the
   * last one had reached.
   */
  protected readonly partCount = linkedSignal({ source: this.found, computation: () => 1 });
  /**
   * With 25 matches the slice grows from 10 to 20 to 25. At three parts 30 is no longer below 25,
   * so the template drops the list end.
   */
  protected readonly parts = computed(() => inParts(this.found().slice(0, this.partCount() * PART), PART));

  constructor() {
    // An array is truthy even when empty, so `found()` stands here just to make the effect run on
    // new matches.
    effect(() => this.found() && this.box().nativeElement.scrollTo(0, 0));
  }

  protected showMore(): void {
    // Waits until the last part has drawn all its rows; otherwise the end of a half-drawn list
    // would keep asking for more. Without any part, nothing happens.
    if (this.drawnParts().at(-1)?.isComplete()) this.partCount.update((count) => count + 1);
  }
}
