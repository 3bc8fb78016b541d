/*
 * Lists the accounts that the caller may still block, and blocks or unblocks one of them. Both
 * changes find the other account through blockedUser, which accepts only the opposite type.
 * Blocking also clears the open dealings between the two through forget, while unblocking just
 * takes the id off the list and restores nothing that was cleared.
 */
import type { UserType } from '../../../src/app/records/users/user-record.ts';
import { dropOffers } from '../../events/broadcast-events.ts';
import type { Calls, UserCall } from '../calls.ts';
import type { Market } from '../../store/market.ts';
import { checkIsMe, need, notFound, notYours } from '../../basics/refusal.ts';
import { assignmentOf, recipientOf } from '../../rules/shift-rules.ts';
import type { StoredUser } from '../../store/user-records.ts';

const OTHER_SIDE: Record<UserType, UserType> = { staffer: 'employer', employer: 'staffer' };
const LIST_OF: Record<UserType, string> = { staffer: 'entities', employer: 'staffers' };

/** Workers block businesses, businesses block workers. */
export function blockCalls(calls: Calls): void {
  calls.user('main', 'GET /api/users/list/unblocked', ({ market, me, query }) => {
    if (query.text('findListOf') !== LIST_OF[me.type]) notYours();
    checkIsMe(me, query.text('stafferId'));
    // A business is known by its entity here, so the entity's id is wrapped as the _id that
    // checkIsMe takes.
    checkIsMe({ _id: me.entityId ?? '' }, query.text('entityId'));
    const others = market.users
      .all()
      .filter(({ _id, type }) => type === OTHER_SIDE[me.type] && !me.blocked.includes(_id));
    if (me.type === 'staffer') {
      return others.flatMap(({ _id, entityId }) => {
        const name = market.entities.find(entityId)?.name;
        return name ? [{ _id, entityId: { name } }] : [];
      });
    }
    return others.filter(({ profile_approved }) => profile_approved).map(shownWorker);
  });

  calls.user('main', 'POST /api/users/blockbyId/:me', (call) => {
    const { market, me } = call;
    const other = blockedUser(call);
    if (!me.blocked.includes(other._id)) me.blocked = [...me.blocked, other._id];
    // forget wants the business first and the worker second, whichever of them is the caller.
    if (me.type === 'staffer') forget(market, other, me);
    else forget(market, me, other);
  });

  calls.user('main', 'POST /api/users/unblockbyId/:me', (call) => {
    const { me } = call;
    const other = blockedUser(call);
    me.blocked = me.blocked.filter((id) => id !== other._id);
  });
}

/** Offers and applications between the two end; what is booked stays. */
function forget(market: Market, { entityId }: StoredUser, worker: StoredUser): void {
  const { _id } = worker;
  const shifts = market.shifts.by('entity', entityId);
  dropOffers(market, shifts, worker);
  for (const shift of shifts) {
    // A shift on which the worker has an assignment is left as it is, and so is one where the
    // worker's recipient entry is rejected, which keeps that entry on record.
    if (assignmentOf(shift, _id) || recipientOf(shift, _id)?.status === 'rejected') continue;
    shift.recipients = shift.recipients.filter(({ staffer }) => staffer !== _id);
    shift.interested = shift.interested.filter((id) => id !== _id);
    // Reported after both lists are replaced, and only for shifts that got this far.
    market.shifts.changed(shift);
  }
}

const shownWorker = ({ _id, firstName, lastName, profileUrl }: StoredUser) => ({
  _id,
  firstName,
  lastName,
  profileUrl,
});

function blockedUser({ market, me, sent }: UserCall): StoredUser {
  const other = market.users.get(need(sent.record<{ blockedId: string }>().blockedId, 'blockedId'));
  return other.type === OTHER_SIDE[me.type] ? other : notFound();
}
