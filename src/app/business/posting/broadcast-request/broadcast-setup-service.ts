import { Service, inject } from '@angular/core';
import { UserService } from '@app/session/user-service';
import type { AppSettings } from '@app/records/app-settings';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { logError } from '@app/core/errors/log-error';
import { SignedInUser } from '@app/session/signed-in-user';
import type { Team } from '@app/records/users/team';
import type { CredentialChoice, SkillRateTable } from '../broadcast-card-state';
import { BroadcastCommonMethodsService } from '../broadcast-common-methods-service';

/** What the page offers to choose from. */
export interface BroadcastSetup {
  /** Skills, not industries: the names of those that the business may post. There is at least one. */
  industries: string[];
  defaultRates: SkillRateTable;
  /** What the server trains this business's nurses in. */
  initialSubSkills: string[];
  subSkills: { name: string }[];
  teams: Team[];
  certificateRequired: CredentialChoice[];
  /** A card must be put on file first. */
  hasCCRequired: boolean;
  settings?: AppSettings;
}

@Service()
export class BroadcastSetupService {
  private readonly common = inject(BroadcastCommonMethodsService);
  private readonly dashboard = inject(CompanyDashboardService);
  private readonly users = inject(UserService);
  private readonly me = inject(SignedInUser);

  /** Fails when there is nothing to post; whatever else can't be loaded is left out. */
  async load(): Promise<BroadcastSetup> {
    // A colleague may have chosen another default site, or corrected a patient's address.
    const user = await this.me.latest();
    const { companyType = '', secondaryCompanyTypes = [], entityId: entity } = user;
    const entityId = entity?._id ?? '';
    const [skills, defaultRates, certificateRequired, teams, subSkills, hasCCRequired, settings] = await Promise.all([
      this.common.fetchSkillsAndCities(companyType, secondaryCompanyTypes),
      this.common.fetchSkillsWithRates(entity?.rates, companyType, secondaryCompanyTypes),
      this.loadCertificateRequired(entityId),
      this.common.getTeams(entityId),
      this.users.getSubSkills().catch(logError),
      this.common.checkForCreditCard(user),
      this.dashboard.getAllSettings().catch(logError),
    ]);
    const industries = [...new Set(skills?.[0])].filter((skill) => !entity?.excludedSkills?.includes(skill));
    if (!industries.length || !defaultRates) throw new Error('There are no skills to post');
    const [initialSkill] = industries;
    const required = entity?.requiredTrainingSubSkills ?? entity?.requiredTrainingSubSkill;
    return {
      industries,
      defaultRates,
      initialSubSkills: await this.common.setDefaultSubSkills(required, initialSkill),
      subSkills: subSkills ?? [],
      teams: teams ?? [],
      certificateRequired: certificateRequired ?? [],
      hasCCRequired,
      settings: settings?.[0],
    };
  }

  /** The credentials that the business asks for, all ticked; nothing when they can't be loaded. */
  async loadCertificateRequired(entityId: string): Promise<CredentialChoice[] | undefined> {
    const requirements = await this.dashboard.getEntityCertificateRequirements(entityId).catch(logError);
    return requirements?.map((requirement) => ({ ...requirement, isRequired: true }));
  }
}
