import { type WritableSignal, computed, signal } from '@angular/core';
import { isSame } from '@app/core/server/merged';
import { thisMinute } from '@app/core/time/this-minute';
import { keptDraft } from '@app/ui/page/draft';
import type { BroadcastCardState } from './broadcast-card-state';
import { type ComposingGround, cardNow } from './card-now';
import { firstCard, newKey } from './new-cards';

type Cards = readonly BroadcastCardState[];

/** Of a card that nobody has touched. The next one gets an editor of its own. */
const firstKey = signal(newKey());

export interface ComposedCards {
  /** Undefined until the ground is there. */
  cards: WritableSignal<Cards | undefined>;
  /** One fresh card in the place of all others. */
  startAnew: () => void;
}

/**
 * The shifts that a page composes, until they are posted. Each is laid over a card that is fresh at this moment: what
 * nobody has touched is never an hour old. Call it while the page is being constructed.
 */
export function composedCards(name: string, ground: () => ComposingGround | null | undefined): ComposedCards {
  const fresh = computed<Cards | undefined>(
    () => {
      const present = ground();
      return present ? [firstCard(present, thisMinute(), firstKey())] : undefined;
    },
    { equal: isSame },
  );
  const cards = keptDraft(name, fresh, (was, made, now) => {
    const present = ground();
    return present && was && now ? made?.map((card) => cardNow(was[0], card, now[0], present)) : made;
  });
  const startAnew = (): void => {
    firstKey.set(newKey());
    cards.set(fresh());
  };
  return { cards, startAnew };
}
