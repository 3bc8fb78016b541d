export interface SkillDefinition {
  /** Lower case, as shifts and workers carry it. */
  name: string;
  title?: string;
  /** Canadian dollars per hour. */
  rateCA: number;
  requiredExperience?: string | number;
  requiredCertificates: string[];
  isBOH?: boolean;
  isFOH?: boolean;
  isGeneral?: boolean;
  isAttestationRequired?: boolean;
}

/** Skill definitions by industry name, then by skill key. */
export interface SkillCatalogue {
  industries: Record<string, Record<string, SkillDefinition>>;
  cities: string[];
}

export interface WorkerSkill {
  name: string;
  has: boolean;
  rate?: number;
  experience?: string | number;
}

export interface SubSkillRequest {
  subSkill: string;
}
