import { Service } from '@angular/core';

const TOUCHES = ['pointerdown', 'keydown', 'wheel', 'input'];

/** What somebody does in the app, from its first moment on: whoever asks comes late. */
@Service()
export class Touches {
  /** Until the next touch. */
  isAtRest = true;
  private readonly typedInto = new Set<Node>();

  listen(): void {
    for (const touch of TOUCHES) {
      document.addEventListener(touch, (event) => this.note(event), { capture: true, passive: true });
    }
  }

  /** Also in a page that is kept behind the one on show. */
  holdTyping(): boolean {
    for (const field of this.typedInto) if (!field.isConnected) this.typedInto.delete(field);
    return this.typedInto.size > 0;
  }

  private note({ type, target }: Event): void {
    this.isAtRest = false;
    if (type === 'input' && target instanceof Node && !this.typedInto.has(target)) {
      this.holdTyping();
      this.typedInto.add(target);
    }
  }
}
