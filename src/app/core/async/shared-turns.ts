import { SerialQueue } from './serial-queue';

/** A `SerialQueue` for all tabs of the browser. A web view without locks has no tabs. */
export class SharedTurns {
  private readonly queue = new SerialQueue();
  private readonly name: string;

  constructor(name: string) {
    this.name = name;
  }

  run<T>(step: () => Promise<T>): Promise<T> {
    return this.queue.run(async () => ('locks' in navigator ? await navigator.locks.request(this.name, step) : step()));
  }
}
