/*
 * Gathers a company's shifts into requests and decides which of them a query or a count takes in.
 * Deleted shifts are dropped and the rest sorted by start before grouping; the helpers that look
 * at the first or last shift rely on that order and on a request never being empty. Filters then
 * judge a request as a whole.
 */
import type { Market } from '../store/market.ts';
import type { StoredShift } from '../store/shift-records.ts';
import { byStart, isFilled, isHired, isOngoing, isOver } from './shift-rules.ts';
import type { Query } from '../basics/wire.ts';

/** A business's request: one shift, or a group by its shifts that are not over. */
export type Request = StoredShift[];

const TWO_HOURS = 2 * 3600;

/**
 * The end of the shift that starts last.
 */
const endOf = (request: Request): number => request[request.length - 1].shiftEndTime;
const isGroup = ([shift]: Request): boolean => Boolean(shift.group);
const isFull = (request: Request): boolean => request.every(isFilled);
const hasHired = (request: Request): boolean => request.some(({ assignments }) => assignments.some(isHired));

/**
 * One finished assignment is enough, even if other shifts are still to come.
 */
const isCompleted = (request: Request): boolean =>
  request.some(({ assignments }) => assignments.some(({ state }) => state === 'complete'));

/**
 * `filter` makes a new array, so sorting leaves the store's list as it was.
 */
export const standing = (market: Market, entity: string): StoredShift[] =>
  market.shifts
    .by('entity', entity)
    .filter(({ isDeleted }) => !isDeleted)
    .sort(byStart);

/** Single shifts one by one, groups as one, by start. */
export function requestsOf(market: Market, entity: string): Request[] {
  const now = market.now();
  const requests = new Map<string, Request>();
  for (const shift of standing(market, entity)) {
    const key = shift.group ?? shift._id;
    const request = requests.get(key);
    // While the first shift kept is over, the next one replaces it. Of three with the first over,
    // two remain; if all are over, the last stands alone.
    if (!request || isOver(request[0], now)) requests.set(key, [shift]);
    else request.push(shift);
  }
  // A replaced entry keeps its old place in the map, so the order has to be made again.
  return [...requests.values()].sort(([a], [b]) => byStart(a, b));
}

/** Open or filled requests that ended less than two hours ago, or are to come. */
export const requestCount = (market: Market, entity: string, filled: boolean): number =>
  requestsOf(market, entity).filter(
    (request) => isFull(request) === filled && endOf(request) >= market.now() - TWO_HOURS,
  ).length;

/** Of the open ones, `1` keeps those with somebody hired, `0` and `-1` those with nobody. */
function passesPartial(request: Request, partial: string | undefined, onlyOpen: boolean): boolean {
  if (partial === undefined) return true;
  // Full requests are not split by `partial`: they pass unless only open ones are wanted.
  if (isFull(request)) return !onlyOpen;
  return hasHired(request) === (partial === '1');
}

export function requestFilter(market: Market, query: Query): (request: Request) => boolean {
  const now = market.now();
  // Without a range `to` is undefined and the test is skipped; otherwise one shift that overlaps
  // it is enough.
  const [from, to] = (query.text('time-range') ?? '').split(',').map(Number);
  // "gte:1700000000" is read as 1700000000; when missing, 0 lets every end pass.
  const endsFrom = Number(query.text('shiftEndTime')?.replace('gte:', '') ?? 0);
  const filled = query.flag('isFilled');
  const regular = query.flag('regular');
  const recurring = query.flag('recurring');
  // With neither flag both kinds pass. One flag alone settles both: `recurring` true leaves out
  // singles, and `regular` false does the same.
  const [wantsGroups, wantsSingles] = [recurring ?? !regular, regular ?? !recurring];
  return (request) =>
    (!to || request.some((shift) => shift.shiftStartTime <= to && shift.shiftEndTime >= from)) &&
    endOf(request) >= endsFrom &&
    (!query.flag('ongoing') || request.some((shift) => isOngoing(shift, now))) &&
    (filled === undefined || isFull(request) === filled) &&
    (isGroup(request) ? wantsGroups : wantsSingles) &&
    !(query.flag('completed') === false && isCompleted(request)) &&
    passesPartial(request, query.text('partial'), filled === false);
}
