import type { FaqEntry } from '@app/records/faq-entry';
import { faqSections } from './faq-texts';

/** Its answers are lists of duties; no view shows it. */
export const JOB_DESCRIPTION = 'Job Description';

const french = new Map(faqSections.flatMap(({ entries }) => entries.flatMap(({ ques, ans }) => [ques, ans])));

/** An entry that the app doesn't know yet stays English. */
export const bilingual = (english: string) => [english, french.get(english) ?? english] as const;

export function getStoredFAQs(): FaqEntry[] {
  return faqSections.flatMap(({ type, section, entries }) =>
    entries.map(({ ques, ans }, index) => ({ type, section, ques: ques[0], ans: ans[0], orderNo: index + 1 })),
  );
}
