export interface ExperienceOption {
  /** As it is shown. */
  value: string;
  /** Months. */
  name: number;
}

/** The lengths of service that a worker chooses from: by the month up to 23, then by the year up to 15. */
export function getTimePeriodOptions(): ExperienceOption[] {
  const months = range(1, 23).map((n) => ({ value: n === 1 ? '1 month' : `${n} months`, name: n }));
  return [...months, ...range(2, 15).map((n) => ({ value: `${n} years`, name: 12 * n }))];
}

/** Undefined for a length that isn't one of the choices. */
export function fetchExperience(months: number | string | null | undefined): string | undefined {
  return getTimePeriodOptions().find(({ name }) => name === Number(months))?.value;
}

function range(first: number, last: number): number[] {
  return Array.from({ length: last - first + 1 }, (_, index) => first + index);
}
