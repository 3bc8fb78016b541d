import { isVaccinated } from '@app/records/users/is-vaccinated';
import { CompanyType } from '@app/records/users/company-type';
import type { UserRecord } from '@app/records/users/user-record';
import { doesSkillRequirePhysicalBadge, isVSCRequired } from '@app/core/skills/skill-rules';
import { not12monthsPassed, not14daysPast } from '@app/core/time/time-checks';
import { parseIso, type Seconds, UTC } from '@app/core/time/time';
import type { Shift } from '@app/records/shifts/shift';

/** An attestation lasts 11 months. */
export function isAttestationInForce({ vss }: Pick<UserRecord, 'vss'>, now: Seconds): boolean {
  // Older records hold an ISO time.
  const submitted = Number(vss?.submitted_on) || parseIso(String(vss?.submitted_on), UTC);
  return Boolean(vss?.accepted && submitted && not12monthsPassed(submitted, now));
}

/** Skills that need the check for work with vulnerable people show it among the worker's credentials instead. */
export function isPoliceCheckDue(
  { vunerableCheckRequired, skill }: Pick<Shift, 'vunerableCheckRequired' | 'skill'>,
  { rcmpVerification, byPassRCMPVerification }: Pick<UserRecord, 'rcmpVerification' | 'byPassRCMPVerification'>,
): boolean {
  const isSettled = rcmpVerification?.verified || rcmpVerification?.invitationSent || byPassRCMPVerification;
  return Boolean(vunerableCheckRequired) && !isVSCRequired(skill) && !isSettled;
}

/** A business with a badge of its own takes no other. */
export function lacksBadge(
  { skill, entity }: Pick<Shift, 'skill' | 'entity'>,
  { hasPhysicalBadge, clientBadges }: Pick<UserRecord, 'hasPhysicalBadge' | 'clientBadges'>,
): boolean {
  if (!entity.requiresPhysicalBadge || !doesSkillRequirePhysicalBadge(skill)) return false;
  return entity.clientSpecificBadge?.isEnabled
    ? !clientBadges?.includes(entity.clientSpecificBadge.badgeName ?? '')
    : !hasPhysicalBadge;
}

/** Some health-care sites take nobody who worked elsewhere within 14 days of the shift. */
export function isBoundToOtherSite(
  { entity, shiftStartTime }: Pick<Shift, 'entity' | 'shiftStartTime'>,
  worker: Pick<UserRecord, 'lastJobCompleted' | 'badges'>,
): boolean {
  const last = worker.lastJobCompleted;
  if (!last || last.byPass || last.companyId === entity._id) return false;
  return (
    entity.creator?.companyType === CompanyType.HEALTHCARE &&
    !entity.creator.disable14DayCheckOnClient &&
    !isVaccinated(worker) &&
    not14daysPast(shiftStartTime, last.workedOn ?? 0)
  );
}

export type Declaration = 'in force' | 'lapsed' | 'lapsed long ago';
export type DocumentsOutcome = 'pass' | 'upload' | 'declare';

/** `holdsDocument`: a record check of the last 3 years, or the receipt of one of the last 8 weeks. */
export function documentsOutcome(declaration: Declaration, holdsDocument: boolean): DocumentsOutcome {
  if (!holdsDocument || declaration === 'lapsed long ago') return 'upload';
  return declaration === 'in force' ? 'pass' : 'declare';
}
