import { computed, signal } from '@angular/core';
import { inParts } from '@app/ui/lists/in-parts';

/** A long list that came in one answer and is drawn as far as it is scrolled to. `app-list-end` calls `more`. */
export class UnfoldingList<T> {
  private readonly reached = signal(1);

  readonly parts = computed(() => inParts(this.entries().slice(0, this.reached() * this.partSize), this.partSize));
  readonly hasMore = computed(() => this.reached() * this.partSize < this.entries().length);

  constructor(
    private readonly entries: () => readonly T[],
    private readonly partSize: number,
  ) {}

  more(): void {
    this.reached.update((parts) => parts + 1);
  }
}
