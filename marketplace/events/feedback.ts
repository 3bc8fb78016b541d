/*
 * Records what businesses and workers say about each other after a shift. Ratings go onto the
 * assignment's comments, and a worker's also feed the average on the profile; a dispute is stored
 * on the assignment, logged and mailed.
 */
import type { Market } from '../store/market.ts';
import { businessOf } from '../rules/matter.ts';
import { refuse } from '../basics/refusal.ts';
import type { StoredShift } from '../store/shift-records.ts';
import { assignmentOf } from '../rules/shift-rules.ts';
import type { StoredEntity, StoredUser } from '../store/user-records.ts';

/**
 * 4.5, 0 and a missing rating are all refused.
 */
export function checkStars(rating: number): void {
  if (!Number.isInteger(rating) || rating < 1 || rating > 5) refuse(422, 'rating is missing or not valid');
}

/** The worker's stars are the mean of what each business gave last. */
export function rateWorker(entity: StoredEntity, worker: StoredUser, shifts: StoredShift[], rating: number): void {
  checkStars(rating);
  const entries = shifts.map((shift) => assignmentOf(shift, worker._id)).filter((entry) => entry?.state === 'complete');
  // One completed shift among those given is enough; the others get no rating.
  if (!entries.length) refuse(409, 'This worker has not completed the shift');
  // The spread keeps the worker's own rating of the business, which sits beside this one under
  // `entity`.
  for (const entry of entries) if (entry) entry.comments = { ...entry.comments, staffer: { rating } };
  // One slot per business: a second rating replaces its first, so numOfRatedUsers counts
  // businesses, not shifts.
  worker.hidden.ratings[entity._id] = rating;
  const given = Object.values(worker.hidden.ratings);
  worker.numOfRatedUsers = given.length;
  // Rounded to one decimal: 5, 4 and 4 give 4.333, times ten and rounded 43, so 4.3.
  worker.aggregated_rating = Math.round((given.reduce((sum, stars) => sum + stars, 0) / given.length) * 10) / 10;
}

export function rateBusiness(shift: StoredShift, worker: StoredUser, rating: number): void {
  checkStars(rating);
  const entry = assignmentOf(shift, worker._id);
  if (entry?.state !== 'complete') refuse(409, 'You have not completed this shift');
  entry.comments = { ...entry.comments, entity: { rating } };
}

/** A business disputes a worker's shift; support gets a mail. */
export function fileDispute(market: Market, shift: StoredShift, worker: string, message: string): void {
  const entry = assignmentOf(shift, worker) ?? refuse(422, 'worker is missing or not valid');
  // A later dispute about the same assignment overwrites this one.
  entry.dispute = { message, created: market.clock.iso() };
  market.logs.push({ kind: 'dispute', worker, shift: shift._id, entity: shift.entity });
  market.mail({
    to: 'support@rostly.example',
    subject: `Dispute about shift ${shift._id}`,
    text: `${businessOf(market, shift).email}: ${message}`,
  });
}
