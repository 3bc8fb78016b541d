import type { SkillDefinition } from '@app/records/users/skill-records';
import type { ApparelItem, ApparelStatus, UserRecord } from '@app/records/users/user-record';
import { RequirementStatus } from '@app/shifts/credentials/requirement-status';

/** An item as it is listed. Its `name` stays the record's own: the server finds the item by it. */
export interface ListedApparel extends ApparelItem {
  label: string;
  /** Whether the step waits for a photo of it. */
  decides: boolean;
}

export interface ApparelGroup {
  type: string;
  /** Required items first. */
  array: ListedApparel[];
}

const KITCHEN_CLOTHES = 'kitchen_black_white';

const GROUPS = [
  { type: 'Back of house', flag: 'isBOH', field: 'uniformPictureBOH', ids: [KITCHEN_CLOTHES, 'non_slip_shoes'] },
  {
    type: 'Front of house',
    flag: 'isFOH',
    field: 'uniformPictureFOH',
    ids: ['black_shirt', 'black_pants', 'black_shoes'],
  },
  { type: 'General', flag: 'isGeneral', field: 'uniformPictureGeneral', ids: ['safety_shoes'] },
] as const;

export type ApparelRecord = Pick<UserRecord, 'skills' | (typeof GROUPS)[number]['field']>;

/** The groups that the worker's skills ask for, by the catalogue of all skills. */
export function apparelGroups(worker: ApparelRecord, catalogue: readonly SkillDefinition[]): ApparelGroup[] {
  const held = catalogue.filter(({ name }) => worker.skills?.some((skill) => skill.has && skill.name === name));
  return GROUPS.flatMap(({ type, flag, field, ids }) => {
    const skills = held.filter((skill) => skill[flag]);
    if (!skills.length) return [];
    const onlyWashesDishes = skills.every(({ name }) => name === 'dishwasher');
    const array = Object.entries(worker[field] ?? {})
      .sort(([, one], [, other]) => Number(other.required) - Number(one.required))
      .map(([id, item]): ListedApparel => {
        const label = item.name ?? '';
        return onlyWashesDishes && id === KITCHEN_CLOTHES
          ? { ...item, label: label.replace('(Required)', '(Optional)'), required: false, decides: false }
          : { ...item, label, decides: ids.some((deciding) => deciding === id) };
      });
    return { type, array };
  });
}

const decidingStates = (groups: readonly ApparelGroup[]): ApparelStatus[] =>
  groups.flatMap(({ array }) => array.filter(({ decides }) => decides).map(({ status }) => status));

/** A photo that waits for review counts; so does having nothing to show. */
export function isApparelComplete(groups: readonly ApparelGroup[]): boolean {
  return decidingStates(groups).every((status) => status === 'pending' || status === 'pass');
}

/** For the mark on a checklist; "not uploaded" too where nothing is asked for. */
export function apparelStatus(groups: readonly ApparelGroup[]): RequirementStatus {
  const states = decidingStates(groups);
  if (states.every((status) => status === 'not uploaded')) return RequirementStatus.notuploaded;
  if (states.includes('not uploaded')) return RequirementStatus.missing;
  if (states.includes('fail')) return RequirementStatus.fail;
  return states.includes('pending') ? RequirementStatus.pending : RequirementStatus.pass;
}

/** Documents aren't taken where a picture is expected. */
export function checkDocumentExtension(fileName: string): boolean {
  return /\.(?:pdf|doc)/iu.test(fileName);
}
