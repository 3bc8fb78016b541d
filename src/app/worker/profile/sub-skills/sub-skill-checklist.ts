/*
 * Turns a worker's approved sub skills and pending requests into one checklist. The fixed list of
 * names decides what appears and in which order; an approved or pending name that isn't in it gets
 * no item.
 */
import type { SubSkillRequest } from '@app/records/users/skill-records';

/**
 * The title is for display only. The name keeps the stored spelling and is the one to compare and
 * to send.
 */
export interface SubSkillChecklistItem {
  title: string;
  name: string;
  isChecked: boolean;
  /** Approved: it can't be unticked. */
  isDisabled: boolean;
}

/** Spelled as on shifts and in workers' records. */
const NAMES: readonly string[] = [
  'Acute care',
  'Addictions',
  'Anesthesiology',
  'Cardiology',
  'Charge',
  'Chronic Care',
  'Community Health',
  'Critical Care',
  'Dermatology',
  'Diabetes',
  'Emergency/ER',
  'Enterostomal Therapy (ET)',
  'Gastroenterology',
  'General Medicine',
  'Geriatric',
  'Gerontology',
  'Hematology',
  'ICU',
  'Medical/Surgery',
  'Neonatal',
  'Nephrology',
  'Neurology',
  'Respirology',
  'NICU',
  'Obstetrics',
  'Oncology',
  'Orthopedic',
  'Otorhinolaryngology',
  'Palliative',
  'Pediatric',
  'Perinatal',
  'Plastic surgery',
  'Postpartum',
  'Preoperative',
  'Psychiatric/Mental Health',
  'Radiology',
  'Rehabilitation',
  'Reconstituter',
  'Rheumatology',
  'Surgery',
  'OR',
  'Transplant',
  'Trauma',
  'Urology',
  'Vaccinator',
  'L&D (Labour & Delivery)',
  'Hemodialysis',
  'Carestream DRX Revolution',
  'GE OEC 9800/9900',
  'Canon Aquillion 64',
  'Canon Aquillion Prime',
  'Canon Aquillion One Vision',
  'Canon Aquillion One Prismc',
  'POINT CLICK CARE (PCC)',
];

export function subSkillChecklist(
  approved: readonly string[],
  pending: readonly SubSkillRequest[],
): SubSkillChecklistItem[] {
  return NAMES.map((name) => {
    // Compared letter by letter, capitals included: an approved "icu" would not lock "ICU".
    const isDisabled = approved.includes(name);
    // Approval implies a tick, so a locked item is never empty. With "ICU" approved and "OR"
    // pending, both are ticked, but only "OR" can be unticked.
    const isChecked = isDisabled || pending.some(({ subSkill }) => subSkill === name);
    return { title: name.toUpperCase(), name, isChecked, isDisabled };
  });
}
