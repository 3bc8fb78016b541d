import { signal } from '@angular/core';
import { KeptReply } from '@app/core/async/kept-reply';

/**
 * The code of a `@defer` block, fetched ahead of it. A block whose own fetching fails once stays away until the app is
 * started anew; this is fetched again at the next call. The block waits `when` it is here.
 */
export class LateBlock {
  private readonly code: KeptReply<unknown>;
  private readonly hasCome = signal(false);

  readonly isHere = this.hasCome.asReadonly();

  constructor(load: () => Promise<unknown>) {
    this.code = new KeptReply(load);
  }

  async fetch(): Promise<void> {
    await this.code.get();
    this.hasCome.set(true);
  }
}
