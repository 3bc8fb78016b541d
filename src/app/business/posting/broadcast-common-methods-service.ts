import { Service, inject } from '@angular/core';
import type { Address, CompanyTask, EntityRate, Patient, UserRecord } from '@app/records/users/user-record';
import { UserService } from '@app/session/user-service';
import { BroadcastJobsUtilService } from '@app/shifts/broadcast-jobs-util-service';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import type { TimeOption } from '@app/records/shifts/shift-options';
import { SkillsService } from '@app/core/skills/skills-service';
import { logError } from '@app/core/errors/log-error';
import type { Seconds, Zone } from '@app/core/time/time';
import type { Team } from '@app/records/users/team';
import type { RateOption, SkillRateTable } from './broadcast-card-state';
import { getDefaultCompanyAddress } from './company-addresses';
import { getRates } from './rate-options';

const HIGHEST_RATE = 100;

/** What the forms for new shifts ask before they can be filled. What can't be loaded is reported and undefined. */
@Service()
export class BroadcastCommonMethodsService {
  private readonly skills = inject(SkillsService);
  private readonly util = inject(BroadcastJobsUtilService);
  private readonly dashboard = inject(CompanyDashboardService);
  private readonly users = inject(UserService);

  /** The skills of a business's industries, and the first of them. */
  fetchSkillsAndCities(
    companyType: string,
    secondaryCompanyTypes: readonly string[],
  ): Promise<[names: string[], first: string] | undefined> {
    return orNothing(async () => {
      const industriesToInclude = [companyType, ...secondaryCompanyTypes];
      const names = await this.skills.getListOfAllSkills({ industriesToInclude, outputFormat: 'names' });
      if (!names.length) throw new Error(`No skills for ${industriesToInclude.join(', ')}`);
      return [names, names[0]];
    });
  }

  /** The catalogue's rates, with those agreed with the business in their place. */
  fetchSkillsWithRates(
    ownRates: Readonly<Record<string, EntityRate>> | undefined,
    companyType: string,
    secondaryCompanyTypes: readonly string[],
  ): Promise<SkillRateTable | undefined> {
    return orNothing(async () => {
      const industriesToInclude = [companyType, ...secondaryCompanyTypes];
      const table = await this.skills.getListOfAllSkills({ industriesToInclude, outputFormat: 'manual_rates' });
      const skills = Object.entries(table).map(([skill, catalogue]) => {
        const own = ownRates?.[skill];
        if (!own) return [skill, catalogue];
        const { rate = catalogue.rate, allowChange = true } = own;
        // A bound of 0 is none.
        const minPrice = own.minPrice || own.rate || 20;
        const maxPrice = own.maxPrice || 100;
        return [skill, { ...catalogue, rate, minPrice, maxPrice, allowChange }];
      });
      return Object.fromEntries(skills) as SkillRateTable;
    });
  }

  /** The rates from the catalogue's upwards, whether another may be chosen, and the preselected one as plain text. */
  getRates(table: SkillRateTable, skill: string): [rates: RateOption[], allowChange: boolean, preselected: string] {
    const start = table[skill]?.defaultRate ?? table[skill]?.rate ?? HIGHEST_RATE;
    const { options, allowRateChange, preselected } = getRates(table, skill, { start, end: HIGHEST_RATE });
    return [options, allowRateChange, String(preselected.id)];
  }

  /** What the skill is paid around the business's default address. */
  fetchExpectedRates(addresses: readonly Address[], skill: string): Promise<number | undefined> {
    return orNothing(async () => {
      const address = getDefaultCompanyAddress(addresses);
      if (!address) throw new Error('No address to ask the expected rate for');
      return (await this.util.getExpectedRates(skill, address)).averageRate;
    });
  }

  fetchSubSkills(): Promise<string[] | undefined> {
    return orNothing(async () => (await this.users.getSubSkills()).map(({ name }) => name).sort());
  }

  async setDefaultSubSkills(required: readonly string[] | null | undefined, skill: string): Promise<string[]> {
    return required ? this.util.requiredTrainingSubSkill(required, skill, []) : [];
  }

  /** Whether a card must be on file before the business may post. */
  async checkForCreditCard(user: UserRecord): Promise<boolean> {
    if (user.customer?.hasCreditCard || user.customer?.status) return false;
    return !(user.type === 'employer' && user.email && (await this.hasCCRequiredForTheShift(user)));
  }

  /** True for a business that is exempt: it needs no card on file. */
  async hasCCRequiredForTheShift({ email = '', _id }: UserRecord): Promise<boolean> {
    return (await orNothing(() => this.users.isUserExistInWhiteList(email, _id))) ?? false;
  }

  getTeams(entityId: string): Promise<Team[] | undefined> {
    return orNothing(() => this.dashboard.getTeams(entityId));
  }

  /** The times of both days, without the line that parts a day from the next. */
  getStartandEndTimeForDay(start: Seconds, end: Seconds, zone: Zone): [start: TimeOption[], end: TimeOption[]] {
    const timesOf = (day: Seconds) =>
      this.util.generatedStepArray(zone, day).filter(({ value }) => value !== undefined);
    return [timesOf(start), timesOf(end)];
  }

  assignHomeCareProperties({ entityId }: UserRecord): [isHomeCare: true, tasks: CompanyTask[], patients: Patient[]] {
    const { tasks = [], patients = [] } = entityId?.homecareClient ?? {};
    return [true, [...tasks], [...patients]];
  }
}

async function orNothing<T>(load: () => Promise<T>): Promise<T | undefined> {
  try {
    return await load();
  } catch (error) {
    logError(error);
    return undefined;
  }
}
