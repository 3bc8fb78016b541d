import { Injector, type ProviderToken, inject } from '@angular/core';
import { KeptReply } from './kept-reply';

/**
 * A service whose code is fetched at its first use: `injectLate(() => import('./push').then((m) => m.Push))`. Where the
 * code can't be fetched the caller is told, and the next one fetches it again: Angular's own `injectAsync` keeps the
 * failure, and a button that needs the service would be dead until the app is started anew.
 */
export function injectLate<T>(load: () => Promise<ProviderToken<T>>): () => Promise<T> {
  const injector = inject(Injector);
  const code = new KeptReply(load);
  return async () => injector.get(await code.get());
}
