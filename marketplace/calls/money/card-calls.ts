/*
 * Keeps a business's payment cards on its own stored user and answers with them as a card list. A
 * card comes in either directly or out of a checkout, and both ways end in keepCard, which builds
 * the card from its id alone and sees to the default. The list and the choice of a default then
 * work on the same hidden record.
 */
import type { CardListReply, CheckoutToken } from '../../../src/app/records/requests/user-requests.ts';
import type { Calls } from '../calls.ts';
import { hash32 } from '../../basics/ids.ts';
import { newCard } from '../../rules/new-users.ts';
import { need, notFound } from '../../basics/refusal.ts';
import type { StoredUser } from '../../store/user-records.ts';

/** The checkout hands over nothing but the id. The local one's tell brand and digits: "src_mastercard_4444_…". */
function cardOf(id: string): ReturnType<typeof newCard> {
  // "src_mastercard_4444_x" gives mastercard and 4444. An id of another shape leaves both
  // undefined: the digits then come from its hash, where a remainder of 42 becomes "0042", and the
  // brand falls to Visa.
  const [, kind, digits] = /^src_([a-z]+)_(\d{4})/.exec(id) ?? [];
  const last4 = digits ?? String(hash32(id) % 10_000).padStart(4, '0');
  return { ...newCard(id), last4, brand: kind === 'mastercard' ? 'Mastercard' : 'Visa' };
}

function keepCard(user: StoredUser, source: string | undefined): void {
  const id = need(source, 'token');
  const { hidden } = user;
  // Sending the same id again adds no second entry.
  if (!hidden.cards.some((card) => card.id === id)) hidden.cards.push(cardOf(id));
  // The first card becomes the default; later ones leave the choice as it is.
  hidden.defaultCard ??= id;
  // The order of the spread matters: the empty status gives way to one already there, while
  // hasCreditCard wins over the old value.
  user.customer = { status: '', ...user.customer, hasCreditCard: true };
}

/** The cards a business pays with. */
export function cardCalls(calls: Calls): void {
  calls.business('main', 'GET /api/users/cardList/:me', ({ me }): CardListReply => {
    const data = me.hidden.cards.map(({ id, ...card }) => ({ id, card }));
    return { cards: { sources: { data }, default_source: me.hidden.defaultCard ?? null } };
  });

  calls.business('main', 'PUT /api/users/addCard/:me', ({ me, sent }) => {
    keepCard(me, sent.record<{ token: string }>().token);
  });

  calls.business('main', 'POST /api/users/checkout/all/:me', ({ me, sent }) => {
    keepCard(me, sent.record<{ token: CheckoutToken }>().token?.id);
  });

  calls.business('main', 'POST /api/users/setDefaultCard/:me', ({ me, sent }) => {
    const { cardId } = sent.record<{ cardId: string }>();
    // The id has to be among the user's own cards. For any other, notFound ends the call before
    // the assignment, so the old default stays.
    me.hidden.defaultCard = me.hidden.cards.find(({ id }) => id === cardId)?.id ?? notFound();
  });
}
