import type { Signal } from '@angular/core';
import type { CardFault } from '../broadcast-card-check';
import type { BroadcastCardState, CardChanges } from '../broadcast-card-state';

/**
 * The card as its sections see it. They read it when something happens, not from an input: two taps may come before
 * the screen has caught up with the first.
 */
export abstract class CardEditor {
  abstract readonly card: Signal<BroadcastCardState>;
  abstract change(changes: CardChanges): void;
  /** Why the card was refused, for as long as this field is at fault; else empty. */
  abstract errorAt(field: CardFault['field'], row?: number): string;
}
