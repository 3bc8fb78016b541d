import type { SkillDefinition, WorkerSkill } from '@app/records/users/skill-records';

const RETIRED: readonly string[] = [
  'forklift operator',
  'shipper/receiver',
  'general labour',
  'technical support',
  'warehouse associate',
  'room attendant',
];

/** Whoever is a personal support worker is offered the shifts of a care aide too. */
const COMPANIONS: Readonly<Partial<Record<string, string>>> = { 'PERSONAL SUPPORT WORKER': 'personal care aide' };

export const byName = (one: { name: string }, other: { name: string }): number => (one.name < other.name ? -1 : 1);

/** The catalogue's industries for the word that the expertise page has stored. */
export function industriesOf(expertise: string | null | undefined): string[] {
  const both = ['Healthcare', 'Hospitality'];
  const own = both.filter((industry) => industry.toLowerCase() === expertise?.toLowerCase());
  return own.length ? own : both;
}

/** The skills that are ticked in the picker; one that was chosen before keeps its length of service. */
export function withSelection(
  chosen: readonly WorkerSkill[],
  selection: readonly string[],
  offered: readonly SkillDefinition[],
): WorkerSkill[] {
  const names = selection.flatMap((name) => {
    const companion = COMPANIONS[offered.find((skill) => skill.name === name)?.title ?? ''];
    return [name, ...offered.map((skill) => skill.name).filter((other) => other === companion)];
  });
  const kept = chosen.filter(({ name, rate, experience }) => {
    // Only a saved skill has a rate. A new one whose length is too short is asked for it again.
    const least = offered.find((skill) => skill.name === name)?.requiredExperience ?? 0;
    return rate !== undefined || Number(experience) >= Number(least);
  });
  return [...new Set(names)].map((name) => kept.find((skill) => skill.name === name) ?? { name, has: true });
}

export function lacksExperience(chosen: readonly WorkerSkill[], offered: readonly SkillDefinition[]): boolean {
  return chosen.some(({ name, experience }) => !experience && offered.some((skill) => skill.name === name));
}

/**
 * What is saved, as far as the experience suffices. A new skill begins with the catalogue's rate; one that was saved
 * before keeps its own, and skills of the other industry stay as they are.
 */
export function skillCandidates(chosen: readonly WorkerSkill[], offered: readonly SkillDefinition[]): WorkerSkill[] {
  const submitted = offered.flatMap(({ name, rateCA }) => {
    const skill = chosen.find((other) => other.name === name);
    return skill?.experience
      ? { ...skill, has: true, rate: skill.rate ?? rateCA, experience: Number(skill.experience) }
      : [];
  });
  const others = chosen.filter(
    ({ name }) => !RETIRED.includes(name) && !submitted.some((skill) => skill.name === name),
  );
  return [...others, ...submitted];
}
