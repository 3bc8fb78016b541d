/*
 * Gathers a worker's uploads, the skills catalogue and the skill filters into the one object that
 * the checklist judges. The worker's record comes from the caller; the service keeps no results,
 * so each call asks its sources anew. If one of them fails, the whole call fails and no partial
 * answer is given.
 */
import { Service, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { SkillFilterationService } from '@app/core/skills/skill-filteration-service';
import { checkRequiredCertificates } from '@app/core/skills/skill-rules';
import { SkillsService } from '@app/core/skills/skills-service';
import { selectHasContractorByPassVSCFlowEnabled } from '@app/core/store/auth-selectors';
import type { UserRecord } from '@app/records/users/user-record';
import { CertificateService } from '@app/shifts/credentials/certificate-service';
import { getCertificateAnalytics } from '@app/shifts/credentials/requirement-status';
import { apparelGroups, apparelStatus } from '../apparel';
import { OnboardingCertificates } from '../onboarding-certificates';
import type { Requirements } from './checklist';

/** How far a worker is with the credentials and the apparel that their skills ask for. */
@Service()
export class RequirementsService {
  private readonly uploads = inject(OnboardingCertificates);
  private readonly certificates = inject(CertificateService);
  private readonly skills = inject(SkillsService);
  private readonly filters = inject(SkillFilterationService);
  private readonly bypass = inject(Store).selectSignal(selectHasContractorByPassVSCFlowEnabled);

  async of(worker: UserRecord): Promise<Requirements> {
    const skills = worker.skills ?? [];
    // Neither request needs the other's answer, so they run side by side.
    const [uploads, catalogue] = await Promise.all([this.uploads.fetch(worker._id), this.skills.getListOfAllSkills()]);
    // Worked out once for both the status and the question of need, which therefore speak of the
    // same groups.
    const apparel = apparelGroups(worker, catalogue);
    const withPapers = await this.filters.fetchSkillsWithRequiredCertificates();
    // The spread supplies the passed and total certificate counts. Apparel is needed only if some
    // group has an item to list and the worker has hospitality skills; the second question isn't
    // even asked when the first says no.
    return {
      credentials: await this.certificates.checkCertificateStatus(skills, uploads, Boolean(this.bypass())),
      needsCredentials: checkRequiredCertificates(withPapers, worker).requiredCertificatesBySkill.length > 0,
      ...getCertificateAnalytics(uploads, await this.filters.doesUserHasHCSkills(skills)),
      apparel: apparelStatus(apparel),
      // Whoever has nothing to show couldn't ever finish the step.
      needsApparel:
        apparel.some(({ array }) => array.length > 0) && (await this.filters.doesUserHasHospitalitySkills(skills)),
    };
  }
}
