import { Service } from '@angular/core';
import { type UseStore, createStore, del, delMany, get, keys, set } from 'idb-keyval';
import { SerialQueue } from '../async/serial-queue';

/**
 * The device's key-value store. Every read and write waits for those issued before it, so that a read sees
 * every earlier write even though nobody waited for that write.
 */
@Service()
export class DeviceStore {
  private readonly store = endingAtOnce(createStore('rostly', 'keyval'));
  private readonly queue = new SerialQueue();

  get<T>(key: string): Promise<T | undefined> {
    return this.queue.run(() => get<T>(key, this.store));
  }

  set(key: string, value: unknown): Promise<void> {
    return this.queue.run(() => set(key, value, this.store));
  }

  remove(key: string): Promise<void> {
    return this.queue.run(() => del(key, this.store));
  }

  /** Removes everything but the values of these keys. */
  clearAllBut(kept: readonly string[]): Promise<void> {
    return this.queue.run(async () => {
      const others = (await keys<string>(this.store)).filter((key) => !kept.includes(key));
      await delMany(others, this.store);
    });
  }
}

/**
 * A transaction left to end by itself waits for the page. Safari freezes a page that is left, and the store would then be
 * closed to every page after it.
 */
function endingAtOnce(store: UseStore): UseStore {
  return (mode, work) =>
    store(mode, (objects) => {
      const result = work(objects);
      objects.transaction.commit();
      return result;
    });
}
