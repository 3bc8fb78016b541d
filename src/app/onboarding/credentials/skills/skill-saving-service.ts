/*
 * Saves the chosen skills for the signed-in user and then reacts to how many passed the experience
 * check. The action runner drives it: the choice is read, checked and saved, the caller receives
 * the saved lists, and the outcome either completes the step or explains that the worker doesn't
 * qualify. Sub skills are kept only along with at least one skill that passed.
 */
import { Service, inject } from '@angular/core';
import { settings } from '@app/core/environment';
import { AnalyticsService } from '@app/core/outside/analytics-service';
import { industryOfSkill } from '@app/core/skills/skill-rules';
import { SkillsService } from '@app/core/skills/skills-service';
import { openSafeLink } from '@app/core/text/safe-link';
import type { WorkerSkill } from '@app/records/users/skill-records';
import { SignedInUser } from '@app/session/signed-in-user';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Questions } from '@app/ui/page/questions';
import { STEP_FAILED } from '../../step-basics';
import { OnBoardingStepService } from '../../worker/on-boarding-step-service';
import { OnboardingStafferUtilService } from '../../worker/onboarding-staffer-util-service';

/**
 * Used both for what the page offers to save and for what was saved.
 */
interface ChosenSkills {
  skills: WorkerSkill[];
  subSkills: string[];
}

/** Saves the skills for which a worker has enough experience. Where there is none, the saved ones are cleared. */
@Service()
export class SkillSavingService {
  private readonly actions = inject(ActionRunner);
  private readonly questions = inject(Questions);
  private readonly util = inject(OnboardingStafferUtilService);
  private readonly steps = inject(OnBoardingStepService);
  private readonly signedIn = inject(SignedInUser);
  private readonly catalogue = inject(SkillsService);
  private readonly analytics = inject(AnalyticsService);

  /** `onSaved` is given what the server holds now. */
  async save(chosen: () => ChosenSkills, onSaved: (saved: ChosenSkills) => void): Promise<void> {
    const workerId = this.signedIn.user()?._id ?? '';
    await this.actions.run('save-skills', {
      send: async () => {
        // Declared outside the inner callback so that it can be filled there and returned to the
        // runner afterwards. It begins empty, and these empty lists are what gets saved if no
        // skill passes.
        const saved: ChosenSkills = { skills: [], subSkills: [] };
        await this.signedIn.save(async () => {
          // Called here and not earlier, so the choice is read at the moment of saving.
          const { skills, subSkills } = chosen();
          saved.skills = await this.util.verifyStafferWithExperience(skills);
          if (saved.skills.length) saved.subSkills = subSkills;
          return saved;
        });
        return saved;
      },
      after: onSaved,
      // An empty list is no failure of the request: it was saved, and the worker is told why
      // nothing remains.
      done: ({ skills }) => (skills.length ? this.complete(workerId, skills[0]) : this.tellNotQualified()),
      failed: STEP_FAILED,
    });
  }

  /**
   * The first saved skill alone decides which industry is reported.
   */
  private async complete(workerId: string, { name }: WorkerSkill): Promise<void> {
    // Comes before the catalogue is awaited, so the step is marked even if that request fails.
    this.steps.updateCompletionStatus('skills', 'complete', true);
    const industry = industryOfSkill(await this.catalogue.getAllSkills(), name);
    this.analytics.setUserId(workerId);
    this.analytics.trackEvent('platform_applied', 'User Flow', '1 Apply Platform', 'app', industry);
  }

  private async tellNotQualified(): Promise<void> {
    const answer = await this.questions.ask({
      heading: ' ',
      message: "You don't have enough experience to qualify, please select another skill.",
      imgURL: 'assets/images/alert.png',
      yes: 'Select another skill',
      no: 'Get Help',
    });
    // Keeps digits and plus signs, so "+1 (23) 45" becomes "+12345". Other answers just leave the
    // worker on the page.
    if (answer === 'no') openSafeLink(`sms:${settings.supportPhone.replace(/[^+\d]/gu, '')}`);
  }
}
