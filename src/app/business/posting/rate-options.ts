import { dollars } from '@app/core/money/money';
import type { RateOption, SkillRateDefaults, SkillRateTable } from './broadcast-card-state';

/** Dollars per hour. */
const STEP = 0.5;
const LOWEST = 20;
const HIGHEST = 100;
/** Posted better than their default rate: at the sixth entry of the list. */
const RAISED_SKILLS = new Set(['catering bartender', 'catering server', 'event bartender', 'event server']);
const RAISED_POSITION = 5;

/** Dollars and whole cents. */
export const isAmount = (rate: number): boolean =>
  rate > 0 && Number.isFinite(rate) && Number(rate.toFixed(2)) === rate;
export const NO_AMOUNT = 'Enter the rate in dollars and whole cents';

/** Of vacancies. */
export const isCount = (number: number): boolean => Number.isInteger(number) && number >= 1;
export const NO_COUNT = 'Enter valid number of vacancies';

export interface RateBounds {
  start: number;
  end: number;
}

export interface SkillRates {
  /** Never empty. */
  options: RateOption[];
  preselected: RateOption;
  allowRateChange: boolean;
}

function rateOption(rate: number): RateOption {
  return { id: rate, label: dollars(rate) };
}

function agreedBounds(rates: SkillRateDefaults | undefined): RateBounds {
  return { start: rates?.minPrice || rates?.defaultRate || LOWEST, end: rates?.maxPrice || HIGHEST };
}

/**
 * What a skill may be posted at: half-dollar steps between the bounds, with the business's own rate among them. Where
 * the bounds leave nothing, the own rate alone.
 */
export function getRates(
  table: SkillRateTable,
  skill: string,
  { start, end }: RateBounds = agreedBounds(table[skill]),
): SkillRates {
  const own = table[skill]?.rate;
  const steps = Array.from({ length: Math.max(0, Math.floor((end - start) / STEP) + 1) }, (_, index) =>
    Number((start + index * STEP).toFixed(2)),
  );
  const rates = steps.flatMap((step) => (own && own > step - STEP && own < step ? [own, step] : [step]));
  const options = (rates.length ? rates : [own || start]).map(rateOption);
  const preselected =
    (RAISED_SKILLS.has(skill) ? options[RAISED_POSITION] : undefined) ??
    options.find(({ id }) => id === own) ??
    options[0];
  return { options, preselected, allowRateChange: table[skill]?.allowChange ?? true };
}

/** One that was chosen earlier, for as long as it is offered. */
export function rateNow(table: SkillRateTable, skill: string, chosen: RateOption): RateOption {
  const { options, preselected, allowRateChange } = getRates(table, skill);
  return (allowRateChange && options.find(({ id }) => id === chosen.id)) || preselected;
}
