/** The marketplace's time. It runs on after it was set. */
export class Clock {
  readonly #read: () => number;
  #offset = 0;
  /** Milliseconds, while something is done as if at another time. */
  #stoppedAt: number | undefined;

  /** @param read Milliseconds, as `Date.now` gives them. */
  constructor(read: () => number) {
    this.#read = read;
  }

  ms(): number {
    return this.#stoppedAt ?? this.#read() + this.#offset;
  }

  /** Whole Unix seconds. */
  now(): number {
    return Math.floor(this.ms() / 1000);
  }

  iso(): string {
    return new Date(this.ms()).toISOString();
  }

  set(seconds: number): void {
    this.#offset = seconds * 1000 - this.#read();
  }

  advance(seconds: number): void {
    this.#offset += seconds * 1000;
  }

  /** Does something as if it were another time, which stands still meanwhile. */
  at<T>(seconds: number, act: () => T): T {
    const before = this.#stoppedAt;
    this.#stoppedAt = seconds * 1000;
    try {
      return act();
    } finally {
      this.#stoppedAt = before;
    }
  }
}
