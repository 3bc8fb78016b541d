import { Service, computed, inject } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import type { AppSettings } from '@app/records/app-settings';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { SignedInUser } from '@app/session/signed-in-user';
import type { Team } from '@app/records/users/team';
import type { UserRecord } from '@app/records/users/user-record';
import type { SkillRateTable } from './broadcast-card-state';
import { BroadcastCommonMethodsService } from './broadcast-common-methods-service';

export interface PostingSetup {
  /** The skills of the business's industries. */
  allSkills: string[];
  /** Those skills that it hasn't excluded; there is at least one. */
  industries: string[];
  defaultRates: SkillRateTable;
  subSkills: string[];
  teams: Team[];
  settings?: AppSettings;
}

/** What every way of posting offers to choose from. */
@Service()
export class PostingSetupService {
  private readonly common = inject(BroadcastCommonMethodsService);
  private readonly dashboard = inject(CompanyDashboardService);
  private readonly me = inject(SignedInUser);

  readonly user = this.me.user;
  /** The main address first. */
  readonly addresses = computed(() => {
    const { address, otherAddresses = [] } = this.user() ?? {};
    return [...(address ? [address] : []), ...otherAddresses];
  });

  /** By the business's record as it is now: a colleague may have chosen another default site. */
  async load(shown?: PostingSetup): Promise<PostingSetup> {
    return this.loadFor(await this.me.latest(), shown);
  }

  /** Fails without skills or rates; whatever else can't be loaded stays as it is shown. */
  async loadFor(user: UserRecord, shown?: PostingSetup): Promise<PostingSetup> {
    const { companyType = '', secondaryCompanyTypes = [], entityId: entity } = user;
    const [skills, defaultRates, teams, subSkills, settings] = await Promise.all([
      this.common.fetchSkillsAndCities(companyType, secondaryCompanyTypes),
      this.common.fetchSkillsWithRates(entity?.rates, companyType, secondaryCompanyTypes),
      this.common.getTeams(entity?._id ?? ''),
      this.common.fetchSubSkills(),
      this.dashboard.getAllSettings().catch(logError),
    ]);
    const allSkills = [...new Set(skills?.[0])].sort();
    const industries = allSkills.filter((skill) => !entity?.excludedSkills?.includes(skill));
    if (!industries.length || !defaultRates) throw new Error('There are no skills to post');
    return {
      allSkills,
      industries,
      defaultRates,
      subSkills: subSkills ?? shown?.subSkills ?? [],
      teams: teams ?? shown?.teams ?? [],
      settings: settings?.[0] ?? shown?.settings,
    };
  }
}
