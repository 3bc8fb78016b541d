/*
 * Defines the choices for each auto-hire threshold and maps stored numbers onto them, so that the
 * page can compare by value.
 */
import type { UserRecord } from '@app/records/users/user-record';

export interface AutoHireChoice {
  name: string;
  value: number;
}

export type AutoHireRules = Required<
  Pick<UserRecord, 'minimumRateAutoHire' | 'minimumStafferCountAutoHire' | 'minimumEarningAutoHire'>
>;

const plain = (...values: number[]): AutoHireChoice[] => values.map((value) => ({ name: String(value), value }));

export const ratings = plain(1, 2, 3, 4, 5);
/**
 * A choice with a plus has a value one above its name, and reached() relies on that. Keep the
 * values ascending, as it searches from the end.
 */
export const shifts = [...plain(0, 1, 3, 5), { name: '10+', value: 11 }];
export const earnings = [...plain(0, 100, 300, 500), { name: '1000+', value: 1001 }];

/** The stored numbers as choices: a rating is rounded up, the others down. A rating of 0 is none. */
export function chosenRules(stored: Partial<AutoHireRules> | null): AutoHireRules {
  // The rating is kept within 0 to 5: 3.2 becomes 4, and 7 becomes 5.
  return {
    minimumRateAutoHire: Math.min(5, Math.max(0, Math.ceil(stored?.minimumRateAutoHire ?? 0))),
    minimumStafferCountAutoHire: reached(shifts, stored?.minimumStafferCountAutoHire ?? 0),
    minimumEarningAutoHire: reached(earnings, stored?.minimumEarningAutoHire ?? 0),
  };
}

function reached(choices: readonly AutoHireChoice[], stored: number): number {
  // A plus choice is reached by anything above its name's number: 10.5 gives 11, while 10 falls
  // back to 5. Below the lowest choice the result is 0.
  const isReached = ({ name, value }: AutoHireChoice) => (name.endsWith('+') ? stored > value - 1 : stored >= value);
  return choices.findLast(isReached)?.value ?? 0;
}
