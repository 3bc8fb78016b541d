import type { RefresherCustomEvent } from '@ionic/angular';

/** For `(ionRefresh)`: the ring turns until `refresh` is over, however that ends. */
export async function pullDown({ target }: RefresherCustomEvent, refresh: () => unknown): Promise<void> {
  try {
    await refresh();
  } finally {
    await target.complete();
  }
}
