import { vi } from 'vitest';
import type { TestMarketplace } from '@marketplace/tests/testing';

/** Time that passes on a phone and at its marketplace alike. It ends with `vi.restoreAllMocks`. */
export class PlayedClock {
  /** Seconds by which the phone's clock is wrong. */
  ahead = 0;
  private waited = 0;
  private readonly real = Date.now.bind(Date);

  constructor(private readonly marketplace: TestMarketplace) {
    vi.spyOn(Date, 'now').mockImplementation(() => this.real() + (this.waited + this.ahead) * 1000);
  }

  readonly later = (seconds: number): Promise<unknown> => {
    this.waited += seconds;
    return this.marketplace.dev('POST /clock', { now: Math.floor(this.real() / 1000) + this.waited });
  };
}
