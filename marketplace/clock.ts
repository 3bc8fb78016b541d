/** The marketplace's time. It runs on after it was set. */
export class Clock {
  readonly #read: () => number;
  #offset = 0;

  /** @param read Milliseconds, as `Date.now` gives them. */
  constructor(read: () => number) {
    this.#read = read;
  }

  ms(): number {
    return this.#read() + this.#offset;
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

  /** Does something as if it were another time. */
  at(seconds: number, act: () => void): void {
    const offset = this.#offset;
    this.set(seconds);
    try {
      act();
    } finally {
      this.#offset = offset;
    }
  }

  advance(seconds: number): void {
    this.#offset += seconds * 1000;
  }
}
