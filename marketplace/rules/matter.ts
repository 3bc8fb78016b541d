import { inZone } from '../basics/dates.ts';
import type { Market } from '../store/market.ts';
import { refuse } from '../basics/refusal.ts';
import type { StoredShift } from '../store/shift-records.ts';
import { shiftsOfGroup } from './shift-rules.ts';
import type { StoredUser } from '../store/user-records.ts';

/**
 * The shifts an act is about. Only an act on a whole group names the group: its shifts then give
 * one notification together.
 */
export interface Matter {
  shifts: StoredShift[];
  group?: string;
}

export const matterOfShift = (market: Market, id: string | undefined): Matter => ({ shifts: [market.shifts.get(id)] });

/** The whole group, at least one shift long. */
export function matterOfGroup(market: Market, group: string | undefined): Matter & { group: string } {
  const { _id } = market.groups.get(group);
  const shifts = shiftsOfGroup(market, _id);
  if (!shifts.length) refuse(409, 'Sorry, this shift is no longer available');
  return { shifts, group: _id };
}

export const businessOf = (market: Market, shift: StoredShift): StoredUser =>
  market.users.get(market.entities.get(shift.entity).creator);

/** By the clock of the shift's place. */
export const momentAt = ({ timeZone }: StoredShift, time: number): string =>
  inZone(time, timeZone).toFormat('LLL d, h:mm a');

const dayOf = (shift: StoredShift): string => momentAt(shift, shift.shiftStartTime);

export const about = ({ shifts }: Matter): string =>
  shifts.length > 1 ? `${shifts.length} shifts from ${dayOf(shifts[0])}` : `the shift on ${dayOf(shifts[0])}`;

/** "a bartender", "an event server". */
export const one = (skill: string): string => `${/^[aeiou]/i.test(skill) ? 'an' : 'a'} ${skill}`;

/** What a notification about the matter points at. */
export const subject = ({ shifts, group }: Matter, worker: string) => ({ worker, shift: shifts[0]._id, group });

export const shortName = ({ firstName, lastName, isFullName }: StoredUser): string =>
  `${firstName} ${isFullName ? lastName : `${lastName.charAt(0)}.`}`;
