/*
 * Keeps a table with the status and route of the profile steps, navigates by it and tells which
 * steps apply to a worker. updateCompletionStatus replaces the table in memory and then hands the
 * new one to storage, while jumpToState reads its routes. allBoardingSteps picks its list by
 * expertise, worked out from the skills passed in or else read from storage. Nothing here loads a
 * stored table back, so a new instance starts with blank statuses.
 */
import { Service, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { injectLate } from '@app/core/async/inject-late';
import type { WorkerSkill } from '@app/records/users/skill-records';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import type { ModalOptions } from '@app/ui/popups/modal-options';
import { ONBOARDING_DASHBOARD } from '../step-basics';
import { stepHelpTexts } from './onboarding-step-texts';

export type ProfileStep =
  'personalInfo' | 'professionalInfo' | 'skills' | 'reference' | 'certificates' | 'uploadApparel';
/** Empty: not visited since the app started. */
export type ProfileStepStatus = '' | 'incomplete' | 'complete';
/**
 * Record demands an entry for each member of ProfileStep, so a step added to the union won't
 * compile until blankTable has its route.
 */
type OnboardingStepTable = Record<ProfileStep, { status: ProfileStepStatus; route: string }>;

const blankTable: OnboardingStepTable = {
  personalInfo: { status: '', route: 'onboarding-staffer/personal-information' },
  professionalInfo: { status: '', route: 'onboarding-staffer/professional-information' },
  skills: { status: '', route: 'onboarding-staffer/skills-and-experience' },
  reference: { status: '', route: 'onboarding-staffer/add-reference' },
  certificates: { status: '', route: 'onboarding-staffer/certificates' },
  uploadApparel: { status: '', route: 'onboarding-staffer/upload-equipment' },
};

/** The steps of a worker's profile: where they are, how far they got, what they ask for. */
@Service()
export class OnBoardingStepService {
  private readonly storage = inject(LocalStorageService);
  private readonly nav = inject(NavController);
  /**
   * The dynamic import lets a bundler split the skill filter into a chunk of its own; checkSkill
   * is its one user here.
   */
  private readonly skillFilters = injectLate(() =>
    import('@app/core/skills/skill-filteration-service').then((m) => m.SkillFilterationService),
  );
  private table = blankTable;

  jumpToState(step: ProfileStep): Promise<boolean> {
    return this.nav.navigateForward(this.table[step].route);
  }

  async checkSkill(skills: readonly Pick<WorkerSkill, 'name'>[]): Promise<'healthcare' | 'hospitality'> {
    const filters = await this.skillFilters();
    return (await filters.doesUserHasHCSkills(skills)) ? 'healthcare' : 'hospitality';
  }

  /** What the question mark of a step shows. */
  stepDetails(key: string): ModalOptions | undefined {
    const text = stepHelpTexts[key];
    return text && { ...text, imgURL: '', btn: 'Dismiss', navigateRoute: '' };
  }

  /** The steps that apply to the worker; none when that can't be found out. */
  async allBoardingSteps(skills?: readonly Pick<WorkerSkill, 'name'>[]): Promise<ProfileStep[]> {
    // Both lookups are awaited inside the try, so a failure of either ends in the empty list. An
    // empty skills array still counts as given and goes to checkSkill; stored expertise is read
    // only when the argument is left out.
    try {
      const expertise = skills ? await this.checkSkill(skills) : await this.storage.getExpertise();
      const steps: ProfileStep[] = ['personalInfo', 'professionalInfo', 'skills', 'reference', 'certificates'];
      return expertise === 'hospitality' ? [...steps, 'uploadApparel'] : steps;
    } catch (error) {
      console.error('error while fetching on boarding steps list: ', error);
      return [];
    }
  }

  updateCompletionStatus(step: ProfileStep, status: ProfileStepStatus, returns = false): void {
    // Copies the table and the changed row, since the first table is the shared blankTable.
    // ('skills', 'complete') gives skills a new status, keeps its route and leaves the other rows
    // as they are.
    this.table = { ...this.table, [step]: { ...this.table[step], status } };
    // Navigation starts without being awaited, so the table is handed to storage without waiting
    // for the page change. For uploadApparel `returns` has no effect.
    if (returns && step !== 'uploadApparel') void this.nav.navigateForward(ONBOARDING_DASHBOARD);
    this.storage.setCompletionStatusOfOnboarding(this.table);
  }
}
