/*
 * Flattens the catalogue's industries into one list of skills, narrows it by industry and flag,
 * and hands it over in the shape asked for. The format in the options also decides the return
 * type, so callers need no cast.
 */
import type { SkillCatalogue, SkillDefinition } from '@app/records/users/skill-records';

export type SkillFlag = 'isBOH' | 'isFOH' | 'isGeneral' | 'isAttestationRequired';

/** Dollars per hour. */
interface ManualRate {
  rate: number;
  allowChange: boolean;
  defaultRate: number;
}

/** What the catalogue can be read as; the records are keyed by skill name. */
export interface SkillViews {
  rates: Record<string, number>;
  manual_rates: Record<string, ManualRate>;
  experience: Record<string, SkillDefinition['requiredExperience']>;
  /** In the order of their characters' codes. */
  names: string[];
  default: SkillDefinition[];
}

export interface SkillViewOptions<Format extends keyof SkillViews = 'default'> {
  /** All when missing. */
  industriesToInclude?: readonly string[];
  /** A skill with one of these flags stays. */
  filters?: readonly SkillFlag[];
  outputFormat?: Format;
}

export function viewSkills<Format extends keyof SkillViews = 'default'>(
  { industries }: SkillCatalogue,
  { industriesToInclude, filters, outputFormat }: SkillViewOptions<Format>,
): SkillViews[Format] {
  // An industry that the catalogue lacks adds nothing. Only a missing option means all: an empty
  // list of industries or of flags leaves no skill.
  const skills = (industriesToInclude ?? Object.keys(industries))
    .flatMap((industry) => Object.values(industries[industry] ?? {}))
    .filter((skill) => !filters || filters.some((flag) => skill[flag]));
  return shapes[outputFormat ?? ('default' as Format)](skills);
}

/**
 * Where two industries have a skill of the same name, the later one wins here, while `names` and
 * `default` keep both.
 */
const byName = <T>(skills: SkillDefinition[], read: (skill: SkillDefinition) => T): Record<string, T> =>
  Object.fromEntries(skills.map((skill) => [skill.name, read(skill)]));

const shapes: { readonly [Format in keyof SkillViews]: (skills: SkillDefinition[]) => SkillViews[Format] } = {
  rates: (skills) => byName(skills, ({ rateCA }) => rateCA),
  manual_rates: (skills) => byName(skills, ({ rateCA }) => ({ rate: rateCA, allowChange: true, defaultRate: rateCA })),
  experience: (skills) => byName(skills, ({ requiredExperience }) => requiredExperience),
  // `map` has made a new list, so sorting in place doesn't touch the one passed in.
  names: (skills) => skills.map(({ name }) => name).sort(),
  // These are the catalogue's own objects: changing one changes the catalogue.
  default: (skills) => skills,
};
