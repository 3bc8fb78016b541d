import { computed, inject, linkedSignal, signal, type WritableSignal } from '@angular/core';
import { type Action, ActionRunner } from './action-runner';

let switches = 0;

/**
 * A switch, slider or choice that is saved as it is moved. It shows the new position at once, and goes back and says
 * so when the save fails. Of the moves made during a save, the last one is saved next.
 */
export class SavedSwitch<T = boolean> {
  private readonly actions = inject(ActionRunner);
  private readonly key = `switch:${++switches}`;
  private readonly wanted = signal<{ position: T } | null>(null);
  /** What the server holds, even while the record that says so can't be reloaded. */
  private readonly held: WritableSignal<T>;

  readonly position = computed(() => (this.wanted() ?? { position: this.held() }).position);

  constructor(
    saved: () => T,
    private readonly save: (position: T) => Action<unknown>,
  ) {
    this.held = linkedSignal(saved);
  }

  async set(position: T): Promise<void> {
    if (position === this.position()) return;
    const isSaving = this.wanted() !== null;
    this.wanted.set({ position });
    if (isSaving) return;
    try {
      let sent = position;
      while ((await this.send(sent)) && this.position() !== sent) sent = this.position();
    } finally {
      this.wanted.set(null);
    }
  }

  private send(position: T): Promise<boolean> {
    const action = this.save(position);
    const send = async (): Promise<unknown> => {
      try {
        const result = await action.send();
        this.held.set(position);
        return result;
      } catch (error) {
        // Back before the message, not after it.
        this.wanted.set(null);
        throw error;
      }
    };
    return this.actions.run(this.key, { overlay: false, ...action, send });
  }
}
