import { computed, signal } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import { Load, type LoadOptions } from './load';
import { whileShown } from './while-shown';

/** Where the next part begins: after so many entries received, or after so many parts. */
export interface Place {
  skip: number;
  page: number;
}

/** Plain entries where the server doesn't say whether more follow. */
export type Part<T> = readonly T[] | { items: readonly T[]; hasMore: boolean };

export interface PagedLoadOptions<T> extends LoadOptions {
  /** Tells an entry that comes a second time. */
  keyOf: (entry: T) => unknown;
  /** A shorter part is the last one. Without it only an empty one is. */
  pageSize?: number;
}

interface Received<T> extends Place {
  items: readonly T[];
  hasMore: boolean;
}

/**
 * A load in parts: one request at a time, entries that come twice are dropped, and a reload begins with the first
 * part again and drops late answers. Who comes back to the list finds it as long as it was. `app-load-state` stands
 * above it, `app-load-more` below it.
 */
export class PagedLoad<T> {
  private readonly received: Load<Received<T>>;
  private readonly further = signal<'idle' | 'loading' | 'failed'>('idle');
  private isShown = false;
  private turn = 0;

  /** Undefined until the first answer. */
  readonly value = computed(() => this.received.value()?.items);
  readonly begun = computed(() => this.received.begun());
  readonly isWaiting = computed(() => this.received.isWaiting());
  readonly hasFailed = computed(() => this.received.hasFailed());
  readonly isLoading = computed(() => this.received.isLoading() || this.further() === 'loading');
  readonly hasMore = computed(() => this.received.value()?.hasMore ?? false);
  readonly moreHasFailed = computed(() => this.further() === 'failed');

  constructor(
    private readonly fetch: (place: Place) => Promise<Part<T>>,
    private readonly options: PagedLoadOptions<T>,
  ) {
    this.received = new Load(async (shown) => {
      this.dropFurther();
      const { turn } = this;
      let received: Received<T> = { skip: 0, page: 0, items: [], hasMore: true };
      do {
        const { skip, page } = received;
        received = this.joined(received, await fetch({ skip, page }));
      } while (turn === this.turn && received.hasMore && received.page < (shown?.page ?? 1));
      return received;
    }, options);
    whileShown(() => {
      this.isShown = true;
      return () => {
        this.isShown = false;
        this.dropFurther();
      };
    });
  }

  /** Adds the next part, unless a request is under way. Never fails. */
  async more(): Promise<void> {
    const { skip = 0, page = 0 } = this.received.value() ?? {};
    if (!this.isShown || !this.hasMore() || this.isLoading()) return;
    const turn = this.turn;
    this.further.set('loading');
    try {
      const part = await this.fetch({ skip, page });
      if (turn !== this.turn) return;
      this.received.update((before) => this.joined(before, part));
      this.further.set('idle');
    } catch (error) {
      logError(error);
      if (turn === this.turn) this.further.set('failed');
    }
  }

  reload(): Promise<void> {
    return this.received.reload();
  }

  /** Puts a changed copy in the place of what is shown. */
  update(change: (items: readonly T[]) => readonly T[]): void {
    this.received.update((received) => ({ ...received, items: change(received.items) }));
  }

  private dropFurther(): void {
    this.turn++;
    this.further.set('idle');
  }

  private joined(before: Received<T>, part: Part<T>): Received<T> {
    const { keyOf, pageSize = 1 } = this.options;
    const { items, hasMore } = 'items' in part ? part : { items: part, hasMore: part.length >= pageSize };
    const known = new Set(before.items.map(keyOf));
    const added = items.filter((entry) => !known.has(keyOf(entry)) && known.add(keyOf(entry)));
    return { items: [...before.items, ...added], skip: before.skip + items.length, page: before.page + 1, hasMore };
  }
}
