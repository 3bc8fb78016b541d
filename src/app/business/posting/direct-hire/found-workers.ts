/*
 * Narrows a list of workers down to those who can be offered a direct hire, and puts them in
 * order. The skill filter has to run before the sorting, because it attaches the matching skill
 * whose rate is sorted by. The 14-day check stands apart and judges one worker against one
 * business and card.
 */
import { not14daysPast } from '@app/core/time/time-checks';
import { CompanyType } from '@app/records/users/company-type';
import type { WorkerSkill } from '@app/records/users/skill-records';
import type { BusinessEntity, UserRecord } from '@app/records/users/user-record';
import type { BroadcastCardState } from '../broadcast-card-state';

export type FoundWorker = UserRecord & { distance?: number; targetted_skill: WorkerSkill; all_other_skills: string };
export type WorkerOrder = 'rate' | 'proximity' | 'rating';

/** A care business gets nobody who worked elsewhere in the 14 days before the shift. */
export function isTooSoon(
  { lastJobCompleted: last }: UserRecord,
  entity: BusinessEntity,
  card: BroadcastCardState,
): boolean {
  // The rule binds only a care business that hasn't had it switched off. For anyone else the last
  // job isn't even looked at.
  const owner = entity.creator;
  if (owner?.companyType !== CompanyType.HEALTHCARE || owner.disable14DayCheckOnClient) return false;
  if (!last || last.byPass || last.companyId === entity._id) return false;
  // A last job that names no company is let through for a single date, but is still measured for
  // several dates.
  if (card.eventType === 'single' && !last.companyId) return false;
  return not14daysPast(card.singleDayStartTime.value ?? 0, last.workedOn ?? 0);
}

/** Those without the skill are left out. */
export function withSkill(workers: readonly UserRecord[], skill: string): FoundWorker[] {
  // An empty list drops a worker, a list of one keeps it. Someone who has server, cook and host
  // and is sought as server gets " / cook / host" as the other skills.
  return workers.flatMap((worker) => {
    const skills = worker.skills ?? [];
    const targetted_skill = skills.find(({ name }) => name === skill);
    const others = skills.filter(({ name, has }) => has && name !== skill).map(({ name }) => ` / ${name}`);
    return targetted_skill ? [{ ...worker, targetted_skill, all_other_skills: others.join('') }] : [];
  });
}

/** Highest rate or rating first, equals in their reverse order; nearest first, those without a distance last. */
export function sortWorkers(workers: readonly FoundWorker[], order: WorkerOrder): FoundWorker[] {
  const ascending = (figure: (worker: FoundWorker) => number) =>
    workers.toSorted((one, other) => figure(one) - figure(other));
  if (order === 'proximity') return ascending(({ distance }) => distance || Number.MAX_VALUE);
  // A missing rate or rating counts as 0 and so ends up behind the positive ones.
  return ascending(
    (worker) => (order === 'rate' ? worker.targetted_skill.rate : worker.aggregated_rating) ?? 0,
  ).reverse();
}
