/*
 * Lists the accounts on the other side that the caller has not blocked, and adds to or removes
 * from the caller's own blocked list. Both changes go through blockedUser, which checks the user
 * id in the path against the caller and looks up the account named in the body. An account of the
 * caller's own type ends as not found there, before the list is touched.
 */
import type { UserType } from '../src/app/session/user-record.ts';
import type { Calls, UserCall } from './calls.ts';
import { checkIsMe } from './finding-calls.ts';
import { need, notFound, notYours } from './refusal.ts';
import type { StoredUser } from './user-records.ts';

const OTHER_SIDE: Record<UserType, UserType> = { staffer: 'employer', employer: 'staffer' };
const LIST_OF: Record<UserType, string> = { staffer: 'entities', employer: 'staffers' };

/** Workers block businesses, businesses block workers. */
export function blockCalls(calls: Calls): void {
  calls.user('main', 'GET /api/users/list/unblocked', ({ market, me, query }) => {
    if (query.text('findListOf') !== LIST_OF[me.type]) notYours();
    const others = market.users
      .all()
      .filter(({ _id, type }) => type === OTHER_SIDE[me.type] && !me.blocked.includes(_id));
    if (me.type === 'staffer') {
      return others.flatMap(({ _id, entityId }) => {
        // An account whose entity is missing or has no name yields an empty array, which flatMap
        // drops from the answer.
        const name = market.entities.find(entityId)?.name;
        return name ? [{ _id, entityId: { name } }] : [];
      });
    }
    return others.filter(({ profile_approved }) => profile_approved).map(shownWorker);
  });

  calls.user('main', 'POST /api/users/blockbyId/:userId', (call) => {
    const { me } = call;
    const other = blockedUser(call);
    // Blocking the same account twice leaves one entry.
    if (!me.blocked.includes(other._id)) me.blocked = [...me.blocked, other._id];
  });

  calls.user('main', 'POST /api/users/unblockbyId/:userId', (call) => {
    const { me } = call;
    const other = blockedUser(call);
    me.blocked = me.blocked.filter((id) => id !== other._id);
  });
}

const shownWorker = ({ _id, firstName, lastName, profileUrl }: StoredUser) => ({
  _id,
  firstName,
  lastName,
  profileUrl,
});

function blockedUser({ market, me, path, sent }: UserCall): StoredUser {
  checkIsMe(me, path['userId']);
  const other = market.users.get(need(sent.record<{ blockedId: string }>().blockedId, 'blockedId'));
  return other.type === OTHER_SIDE[me.type] ? other : notFound();
}
