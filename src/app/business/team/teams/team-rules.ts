import { settings } from '@app/core/environment';
import { type UserRecord, UserType } from '@app/records/users/user-record';

/** By worker id: true for a tick that the business set, false for one that it took away. */
export type Ticks = ReadonlyMap<string, boolean>;

export const workersAmong = (users: readonly UserRecord[]): UserRecord[] =>
  users.filter(({ type }) => type === UserType.STAFFER);

/** A deleted account stays behind in a team as null. */
export const membersOf = (team?: { staffers?: readonly (UserRecord | null)[] } | null): UserRecord[] =>
  (team?.staffers ?? []).filter((member) => member !== null);

export const idsOf = (workers: readonly { _id: string }[]): string[] => workers.map(({ _id }) => _id);

export function eachOnce(workers: readonly UserRecord[]): UserRecord[] {
  const met = new Set<string>();
  return workers.filter(({ _id }) => !met.has(_id) && met.add(_id));
}

/** The team once the ticks are saved, in the order listed. Only a tick taken away costs a member their place. */
export function membersAfter(ticks: Ticks, listed: readonly string[], members: readonly string[]): string[] {
  const isMember = new Set(members);
  return [...new Set([...listed, ...members])].filter((id) => ticks.get(id) ?? isMember.has(id));
}

export function teamJoinLink(code: string): string {
  const app = settings.webAppUrl || location.origin + location.pathname;
  return `${app}#/talent-dashboard/add-as-team?teamCode=${code}`;
}
