import type { Bulletin, UserRecord } from '@app/records/users/user-record';
import type { Shift } from '@app/records/shifts/shift';

/** Those of the business's bulletins that concern the shift. A bulletin that names no skills concerns all. */
export function filterOutJobBulletins({
  entity,
  skill,
  subSkills = [],
}: Pick<Shift, 'entity' | 'skill' | 'subSkills'>): Bulletin[] {
  return (entity.bulletins ?? []).filter(
    (bulletin) =>
      (!bulletin.skills?.length || bulletin.skills.includes(skill)) &&
      (!bulletin.subSkills?.length || bulletin.subSkills.some((name) => subSkills.includes(name))),
  );
}

export function isAccepted(bulletin: Bulletin, worker: Pick<UserRecord, 'bulletinsAcknowledgment'>): boolean {
  return (
    !bulletin.requires_bulletin_acknowledgment ||
    (worker.bulletinsAcknowledgment ?? []).some(({ bulletin_id }) => bulletin_id === bulletin._id)
  );
}
