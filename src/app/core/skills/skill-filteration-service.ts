/*
 * Answers which kinds of skill a worker holds. Each question becomes a view of the catalogue, by
 * industry or by flag, and the names in that view are compared with the worker's own. Industries
 * and flags are read from the catalogue alone, so the answers are promises that wait for it.
 */
import { Service, inject } from '@angular/core';
import type { SkillDefinition, WorkerSkill } from '@app/records/users/skill-records';
import type { SkillFlag, SkillViewOptions } from './skill-views';
import { SkillsService } from './skills-service';

type NamedSkill = Pick<WorkerSkill, 'name'>;

/** Tests the skills that a worker holds against the catalogue. */
@Service()
export class SkillFilterationService {
  private readonly catalogue = inject(SkillsService);

  doesUserHasHCSkills(skills: readonly NamedSkill[]): Promise<boolean> {
    return this.holdsOneOf(skills, { industriesToInclude: ['Healthcare'] });
  }
  doesUserHasHospitalitySkills(skills: readonly NamedSkill[]): Promise<boolean> {
    return this.holdsOneOf(skills, { industriesToInclude: ['Hospitality'] });
  }
  doesUserHasHCAttestationSkills(skills: readonly NamedSkill[]): Promise<boolean> {
    return this.holdsOneOf(skills, { filters: ['isAttestationRequired'] });
  }
  doesUserHasBOHSkills(skills: readonly NamedSkill[]): Promise<boolean> {
    return this.holdsOneOf(skills, { filters: ['isBOH'] });
  }
  doesUserHasFOHSkills(skills: readonly NamedSkill[]): Promise<boolean> {
    return this.holdsOneOf(skills, { filters: ['isFOH'] });
  }
  doesUserHasGeneralSkills(skills: readonly NamedSkill[]): Promise<boolean> {
    return this.holdsOneOf(skills, { filters: ['isGeneral'] });
  }
  /** Whether pictures of the worker's apparel are needed. */
  doesUserSkillRequireApparel(skills: readonly NamedSkill[]): Promise<boolean> {
    // One of the three flags is enough: a skill with `isFOH` alone already gives true.
    return this.holdsOneOf(skills, { filters: ['isBOH', 'isFOH', 'isGeneral'] });
  }

  /**
   * Keeps the entries passed in and their order. Names have to match exactly, upper and lower case
   * included.
   */
  filterSkills<Skill extends NamedSkill>(skills: readonly Skill[], names: readonly string[]): Skill[] {
    return skills.filter(({ name }) => names.includes(name));
  }

  /**
   * Returns the worker's own entries, not the catalogue's, so whatever else they carry stays with
   * them.
   */
  async getSkillsArray<Skill extends NamedSkill>(skills: readonly Skill[], flag: SkillFlag): Promise<Skill[]> {
    return this.filterSkills(skills, await this.names({ filters: [flag] }));
  }

  /**
   * Covers the whole catalogue of this industry, whoever holds the skills. It needs the full
   * definitions, as a list of names carries no certificates.
   */
  async fetchSkillsWithRequiredCertificates(): Promise<SkillDefinition[]> {
    const skills = await this.catalogue.getListOfAllSkills({ industriesToInclude: ['Healthcare'] });
    return skills.filter(({ requiredCertificates }) => requiredCertificates.length > 0);
  }

  /**
   * No skills give false. A catalogue that can't be read rejects instead of counting as a no.
   */
  private async holdsOneOf(skills: readonly NamedSkill[], view: SkillViewOptions): Promise<boolean> {
    return this.filterSkills(skills, await this.names(view)).length > 0;
  }

  private names({ industriesToInclude, filters }: SkillViewOptions): Promise<string[]> {
    return this.catalogue.getListOfAllSkills({ industriesToInclude, filters, outputFormat: 'names' });
  }
}
