import { Service, inject, signal, untracked } from '@angular/core';
import { DoubleTaps } from './double-taps';

/**
 * Keeps a second tap from saving, sending or paying twice. The key names the action and its record, for example
 * `hire:${shift._id}:${worker._id}`.
 */
@Service()
export class RunOnce {
  private readonly taps = inject(DoubleTaps);
  private readonly keys = signal<ReadonlySet<string>>(new Set());

  /** Runs the action unless one of the same key is under way; then it does nothing and gives undefined. */
  async run<T>(key: string, action: () => Promise<T>): Promise<T | undefined> {
    if (untracked(this.keys).has(key)) {
      return undefined;
    }
    this.taps.acted();
    this.keys.update((keys) => new Set(keys).add(key));
    try {
      return await action();
    } finally {
      this.keys.update((keys) => new Set([...keys].filter((other) => other !== key)));
    }
  }

  /** Reads a signal, so templates follow it: `[disabled]="runOnce.running('save')"`. */
  running(key: string): boolean {
    return this.keys().has(key);
  }

  get isAnyRunning(): boolean {
    return this.keys().size > 0;
  }
}
