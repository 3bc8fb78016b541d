/*
 * Keeps records by id, plus named indexes whose keys are worked out by functions handed to the
 * constructor. `add` files a record, `changed` files it again after an edit in place, and `remove`
 * takes it out of both. `by` and `all` give fresh arrays holding the same living records, so a
 * caller may change records while looping. An index knows nothing of an edit until `changed` runs.
 */
import { notFound } from '../basics/refusal.ts';

interface Index<T> {
  keysOf: (record: T) => Iterable<string>;
  found: Map<string, Set<T>>;
  /**
   * The keys each record was last filed under. After an edit in place the old keys can't be worked
   * out from the record any more.
   */
  held: Map<T, string[]>;
}

/**
 * Records by id, with lists by key. The records are the living ones: a call changes them in place
 * and says `changed` when an indexed value moved.
 */
export class Records<T extends { _id: string }, I extends string = never> {
  readonly #records = new Map<string, T>();
  readonly #indexes = new Map<string, Index<T>>();

  constructor(indexes: Record<I, (record: T) => Iterable<string>> = {} as Record<I, never>) {
    for (const [name, keysOf] of Object.entries<(record: T) => Iterable<string>>(indexes)) {
      this.#indexes.set(name, { keysOf, found: new Map(), held: new Map() });
    }
  }

  add(record: T): T {
    this.#records.set(record._id, record);
    this.changed(record);
    return record;
  }

  find(id: string | undefined): T | undefined {
    return id === undefined ? undefined : this.#records.get(id);
  }

  /** The record, or the refusal "Not found". */
  get(id: string | undefined): T {
    return this.find(id) ?? notFound();
  }

  all(): T[] {
    return [...this.#records.values()];
  }

  by(index: I, key: string | undefined): T[] {
    return key === undefined ? [] : [...(this.#indexes.get(index)?.found.get(key) ?? [])];
  }

  changed(record: T): void {
    for (const index of this.#indexes.values()) {
      const keys = [...new Set(index.keysOf(record))];
      const before = index.held.get(record) ?? [];
      // When a shift's workers go from [a, b] to [b, c], a is unfiled here and c is filed below.
      for (const key of before) if (!keys.includes(key)) index.found.get(key)?.delete(record);
      for (const key of keys) {
        const found = index.found.get(key) ?? new Set<T>();
        found.add(record);
        index.found.set(key, found);
      }
      index.held.set(record, keys);
    }
  }

  remove(id: string): void {
    const record = this.#records.get(id);
    if (!record) return;
    for (const index of this.#indexes.values()) {
      for (const key of index.held.get(record) ?? []) index.found.get(key)?.delete(record);
      index.held.delete(record);
    }
    this.#records.delete(id);
  }
}
