/** Values of a shift's unpaid break; `EMPTY` stands in forms where nothing is chosen yet. */
export const UnpaidBreak = {
  FIFTEEN_MINUTES: '15 minutes',
  THIRTY_MINUTES: '30 minutes',
  FORTY_FIVE_MINUTES: '45 minutes',
  ONE_HOUR: '1 hour',
  TWO_HOUR: '2 hour',
  NO_BREAK: 'No break',
  EMPTY: '',
} as const;

export interface ShiftOption<T extends string = string> {
  readonly label: string;
  readonly value: T;
}

/** An entry of the quarter-hour time lists; the divider between two days has no `value`. */
export interface TimeOption {
  /** Unix seconds. */
  readonly value?: number;
  /** "hh:mm A". */
  readonly formatted: string;
}

export function availableUnpaidBreakOptions(): ShiftOption<
  Exclude<(typeof UnpaidBreak)[keyof typeof UnpaidBreak], ''>
>[] {
  return [
    { label: 'No Break', value: UnpaidBreak.NO_BREAK },
    { label: '15 Minutes', value: UnpaidBreak.FIFTEEN_MINUTES },
    { label: '30 Minutes', value: UnpaidBreak.THIRTY_MINUTES },
    { label: '45 Minutes', value: UnpaidBreak.FORTY_FIVE_MINUTES },
    { label: '60 Minutes', value: UnpaidBreak.ONE_HOUR },
    { label: '120 Minutes', value: UnpaidBreak.TWO_HOUR },
  ];
}

/** Values are hours. */
export function availableTransitAllowanceOptions(): ShiftOption[] {
  const hours = Array.from({ length: 10 }, (_, index) => String(index + 1));
  return [{ label: 'None', value: '0' }, ...hours.map((value) => ({ label: `${value} Hour`, value }))];
}
