import { Service, type WritableSignal, computed, effect, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectToken } from '@app/core/store/auth-selectors';

/** What is being composed. It outlasts its page until it is posted, but not the session. */
@Service()
export class Composed {
  private readonly token = inject(Store).selectSignal(selectToken);
  private readonly ofSession = computed(() => {
    this.token();
    return new Map<string, WritableSignal<unknown>>();
  });

  constructor() {
    // Who signs in again may get the same token: the session before has to be seen to end.
    effect(() => void this.ofSession());
  }

  kept<T>(what: string, initial: T): WritableSignal<T> {
    const kept = this.ofSession();
    if (!kept.has(what)) kept.set(what, signal<unknown>(initial));
    return kept.get(what) as WritableSignal<T>;
  }
}
