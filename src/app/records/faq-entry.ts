import type { UserType } from './users/user-record.ts';

export interface FaqEntry {
  type: UserType;
  /** English, and the translation key. */
  ques: string;
  /** In "Job Description" a list of duties joined by "|". */
  ans: string;
  section: string;
  orderNo: number;
}
