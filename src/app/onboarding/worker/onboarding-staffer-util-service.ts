import { Service, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { logError } from '@app/core/errors/log-error';
import { SkillsService } from '@app/core/skills/skills-service';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { OnBoardingStafferService } from '@app/session/on-boarding-staffer-service';

interface SkillEntry {
  name: string;
  /** Months. */
  experience?: number | string;
  has?: boolean;
}

/** Decisions of the worker's sign-up that need the server. */
@Service()
export class OnboardingStafferUtilService {
  private readonly server = inject(OnBoardingStafferService);
  private readonly storage = inject(LocalStorageService);
  private readonly skills = inject(SkillsService);
  private readonly nav = inject(NavController);

  /** The skills with enough experience, as copies. Where a length or the catalogue's minimum is missing, `has` decides. */
  async verifyStafferWithExperience<Skill extends SkillEntry>(skills: readonly Skill[]): Promise<Skill[]> {
    const minimums = await this.skills.getListOfAllSkills({ outputFormat: 'experience' });
    return skills
      .map((skill) => {
        const surplus = Number(skill.experience ?? NaN) - Number(minimums[skill.name] ?? NaN);
        return { ...skill, has: Number.isNaN(surplus) ? skill.has : surplus >= 0 };
      })
      .filter(({ has }) => has);
  }

  /** A valid sign-up code leads to the US terms of use, anything else to the contract. */
  async ensureSignupCodeAndNavigate(): Promise<void> {
    const code = await this.storage.getSignupCode();
    const isValid = code && (await this.server.verfiyCode(code).then(() => true, logError));
    await this.nav.navigateForward(`/onboarding-staffer/${isValid ? 'license-agreement' : 'staffer-contract'}`);
  }
}
