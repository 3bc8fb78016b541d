import type { UserRecord } from '@app/records/users/user-record';
import type { SkillCatalogue, SkillDefinition } from '@app/records/users/skill-records';

/** Skill names are lower case throughout. */

const NURSING_SKILLS: readonly string[] = [
  'nurse practitioner',
  'registered nurse',
  'licensed practical nurse',
  'registered practical nurse',
];

const VULNERABLE_SECTOR_SKILLS: readonly string[] = [
  ...NURSING_SKILLS,
  'personal support worker',
  'personal care aide',
  'patient care assistant',
  'health care aide',
  'pharmacy technician',
  'unregulated care provider',
];

const BADGE_SKILLS: readonly string[] = [
  'personal care aide',
  'personal support worker',
  'unregulated care provider',
  'registered nurse',
  'registered practical nurse',
];

const LICENSED_SKILLS: readonly string[] = [...NURSING_SKILLS, 'x-ray technologist', 'ct technologist'];

export function isHCNursingSkill(name: string): boolean {
  return NURSING_SKILLS.includes(name);
}

/** Whether the skill asks for a police check for work with vulnerable people. */
export function isVSCRequired(name: string): boolean {
  return VULNERABLE_SECTOR_SKILLS.includes(name);
}

export function doesSkillRequirePhysicalBadge(name: string): boolean {
  return BADGE_SKILLS.includes(name);
}

export function checkNursingSkills(skills: readonly { readonly name: string }[] | null | undefined): boolean {
  return (skills ?? []).some(({ name }) => LICENSED_SKILLS.includes(name));
}

/** The first industry, in the catalogue's order, that has a skill of the name. */
export function industryOfSkill(catalogue: SkillCatalogue, name: string): string | undefined {
  return Object.keys(catalogue.industries).find((industry) =>
    Object.values(catalogue.industries[industry]).some((skill) => skill.name === name),
  );
}

/** "personal support worker" is PSW, "x-ray technologist" XRT; a name of one word stays as it is. */
export function getSkillAbbreviation(name: string): string {
  return /\W/u.test(name) ? (name.match(/\b[a-z\d]/giu) ?? []).join('').toUpperCase() : name;
}

export interface RequiredCertificates {
  /** Names of the credentials. */
  readonly requiredCertificatesBySkill: string[];
  /** Names of the skills that ask for them. */
  readonly requiredCertificates: string[];
}

export function checkRequiredCertificates(
  catalogueSkills: readonly Pick<SkillDefinition, 'name' | 'requiredCertificates'>[],
  user: Pick<UserRecord, 'skills'>,
): RequiredCertificates {
  const held = catalogueSkills.filter(({ name }) => user.skills?.some((skill) => skill.name === name));
  return {
    requiredCertificatesBySkill: held.flatMap((skill) => skill.requiredCertificates),
    requiredCertificates: held.map(({ name }) => name),
  };
}
