/*
 * Combines the certificates that a worker's skills require with two flags, healthcare work and
 * record check, into one object for the checklist.
 */
import { Service, inject } from '@angular/core';
import { SkillFilterationService } from '@app/core/skills/skill-filteration-service';
import { checkRequiredCertificates, isVSCRequired, type RequiredCertificates } from '@app/core/skills/skill-rules';
import type { UserRecord } from '@app/records/users/user-record';

export interface CredentialNeeds extends RequiredCertificates {
  isHCW: boolean;
  isVSCRequired: boolean;
}

/** What a worker's skills ask for, as `app-certificate-list` takes it. */
@Service()
export class CredentialNeedsService {
  private readonly catalogue = inject(SkillFilterationService);

  /**
   * The default stands in for undefined skills, not for null. With an empty list `isVSCRequired`
   * is false.
   */
  async needsOf({ skills = [] }: Pick<UserRecord, 'skills'>): Promise<CredentialNeeds> {
    // One skill that needs the record check is enough to set the flag.
    return {
      ...checkRequiredCertificates(await this.catalogue.fetchSkillsWithRequiredCertificates(), { skills }),
      isHCW: await this.catalogue.doesUserHasHCSkills(skills),
      isVSCRequired: skills.some(({ name }) => isVSCRequired(name)),
    };
  }
}
