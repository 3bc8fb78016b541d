import type { Signal } from '@angular/core';
import type { BroadcastCardState, CardChanges } from '../broadcast-card-state';

/**
 * The card as its sections see it. They read it when something happens, not from an input: two taps may come before
 * the screen has caught up with the first.
 */
export abstract class CardEditor {
  abstract readonly card: Signal<BroadcastCardState>;
  abstract change(changes: CardChanges): void;
}
