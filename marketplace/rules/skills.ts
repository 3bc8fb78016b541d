/*
 * Holds the catalogue of skills with their rates, experience and papers, and answers lookups by
 * skill name. Two builders fill in what the skills of an industry have in common, the lists are
 * then keyed by name, and the lookups search those keyed objects. Names are matched exactly, in
 * lower case as they stand in the lists.
 */
import type { SkillCatalogue, SkillDefinition } from '../../src/app/records/users/skill-records.ts';
import { VSC, VSC_RECEIPT } from '../data/credential-data.ts';
import { CITIES } from '../data/places.ts';
import { CARE_SPECIALITIES } from '../data/sub-skills-data.ts';

type Group = 'isBOH' | 'isFOH' | 'isGeneral';

/**
 * The group sets exactly one of the three flags. The title gets a capital at the start and after
 * each space or slash: 'busser / bar back' becomes 'Busser / Bar Back'.
 */
const hospitality = (name: string, group: Group, rateCA: number, requiredExperience = 1): SkillDefinition => ({
  name,
  title: name.replace(/(^|[\s/])\p{L}/gu, (letter) => letter.toUpperCase()),
  rateCA,
  requiredExperience,
  requiredCertificates: [],
  isBOH: group === 'isBOH',
  isFOH: group === 'isFOH',
  isGeneral: group === 'isGeneral',
  isAttestationRequired: false,
});

/**
 * Titles are all capitals here, and attestation is required unless the last argument says
 * otherwise. None of the three group flags is set.
 */
const healthcare = (
  name: string,
  rateCA: number,
  requiredCertificates: string[],
  isAttestationRequired = true,
): SkillDefinition => ({
  name,
  title: name.toUpperCase(),
  rateCA,
  requiredExperience: 1,
  requiredCertificates,
  isBOH: false,
  isFOH: false,
  isGeneral: false,
  isAttestationRequired,
});

/** Either of the two will do. */
const RECORD_CHECK = [VSC, VSC_RECEIPT];
/**
 * Skills that name this list share one array, so changing it in place for one nurse would change
 * it for all of them.
 */
const NURSE_PAPERS = ['Nursing License/Certification', ...RECORD_CHECK, 'CPR', 'Immunization Record'];
const CARE_PAPERS = ['PSW Certificate/Documentation', ...RECORD_CHECK, 'CPR'];

/**
 * The last number is the required experience; where it is left out, 1 applies, and 0 asks for
 * none.
 */
const HOSPITALITY: SkillDefinition[] = [
  hospitality('bartender', 'isFOH', 19),
  hospitality('event bartender', 'isFOH', 20),
  hospitality('catering bartender', 'isFOH', 20),
  hospitality('mixologist', 'isFOH', 24, 3),
  hospitality('sommelier', 'isFOH', 28, 3),
  hospitality('restaurant server', 'isFOH', 18),
  hospitality('event server', 'isFOH', 19),
  hospitality('catering server', 'isFOH', 19),
  hospitality('server assistant', 'isFOH', 17.5, 0),
  hospitality('lead server / supervisor', 'isFOH', 25, 3),
  hospitality('host', 'isFOH', 17.5),
  hospitality('busser / bar back', 'isFOH', 17.5, 0),
  hospitality('cashier', 'isFOH', 17.5, 0),
  hospitality('dishwasher', 'isBOH', 18, 0),
  hospitality('prep cook', 'isBOH', 19),
  hospitality('line cook', 'isBOH', 21, 2),
  hospitality('senior line cook', 'isBOH', 24, 4),
  hospitality('sous chef', 'isBOH', 29, 5),
  hospitality('room attendant', 'isGeneral', 18.5, 0),
  hospitality('event porter', 'isGeneral', 18, 0),
];

/**
 * The technologists and the dietary aide switch attestation off and have no record check among
 * their papers.
 */
const HEALTHCARE: SkillDefinition[] = [
  healthcare('nurse practitioner', 62, NURSE_PAPERS),
  healthcare('registered nurse', 46, NURSE_PAPERS),
  healthcare('registered practical nurse', 36, NURSE_PAPERS),
  healthcare('licensed practical nurse', 36, NURSE_PAPERS),
  healthcare('personal support worker', 24, CARE_PAPERS),
  healthcare('personal care aide', 22, CARE_PAPERS),
  healthcare('patient care assistant', 23, CARE_PAPERS),
  healthcare('health care aide', 23, CARE_PAPERS),
  healthcare('unregulated care provider', 22, RECORD_CHECK),
  healthcare('pharmacy technician', 27, RECORD_CHECK),
  healthcare('x-ray technologist', 42, ['CMRITO Registration'], false),
  healthcare('ct technologist', 45, ['CMRITO Registration'], false),
  healthcare('dietary aide', 20, ['Food Service/Safe Certification'], false),
];

/**
 * If two skills had the same name, the later one would replace the earlier without notice, so
 * names must be unique within an industry.
 */
const byName = (skills: SkillDefinition[]) => Object.fromEntries(skills.map((skill) => [skill.name, skill]));

/**
 * Only the first four cities are offered, so the order of `CITIES` matters.
 */
export const SKILLS: SkillCatalogue = {
  industries: { Hospitality: byName(HOSPITALITY), Healthcare: byName(HEALTHCARE) },
  cities: CITIES.slice(0, 4).map(({ city }) => city),
};

/**
 * Industries are tried in the order they are written; an unknown skill gives undefined.
 */
export const industryOf = (skill: string): string | undefined =>
  Object.keys(SKILLS.industries).find((industry) => skill in SKILLS.industries[industry]);

/**
 * 'sous chef' gives 29. 'Sous Chef' is no key, so no industry is found, the chain ends in
 * undefined and 20 is used.
 */
export const usualRate = (skill: string): number => SKILLS.industries[industryOf(skill) ?? '']?.[skill]?.rateCA ?? 20;

/**
 * The spelling here is the one that shifts keep, since posted names are matched to it without
 * regard to case. Among entries that differ only by case, the first would win.
 */
export const SUB_SKILLS = [
  'Dementia Care',
  'Emergency Care',
  'Fine Dining',
  'Forklift',
  'Grill Station',
  'Hoyer Lift',
  'Latte Art',
  'Long-Term Care',
  'Medication Administration',
  'Palliative Care',
  'Pastry',
  'Sushi',
  'Wine Service',
  'Wound Care',
  ...CARE_SPECIALITIES,
];
