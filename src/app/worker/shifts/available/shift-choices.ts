export interface ShiftSortOption {
  readonly id: number;
  readonly value: string;
  /** What is compared, by its place in `SORT_KEYS`. */
  readonly degree: number;
  readonly sort: 'asc' | 'desc';
}

export interface ShiftFilterOption {
  readonly id: number;
  readonly value: string;
  /** Keeps single shifts (false) or groups (true); both when it is missing. */
  readonly isRecurring?: boolean;
}

export const SORT_KEYS = ['shiftStartTime', 'rate', 'proximity'] as const;

export const ONLY_TRAINING_SHIFTS: ShiftSortOption = { id: 5, value: 'Only training shifts', degree: 0, sort: 'asc' };

export const SORT_OPTIONS: readonly ShiftSortOption[] = [
  { id: 0, value: 'Soonest', degree: 0, sort: 'asc' },
  { id: 1, value: 'Hourly rate low to high', degree: 1, sort: 'asc' },
  { id: 2, value: 'Hourly rate high to low', degree: 1, sort: 'desc' },
  { id: 3, value: 'Distance near to far', degree: 2, sort: 'asc' },
  { id: 4, value: 'Distance far to near', degree: 2, sort: 'desc' },
  ONLY_TRAINING_SHIFTS,
];

export const FILTER_OPTIONS: readonly ShiftFilterOption[] = [
  { id: 0, value: 'All' },
  { id: 1, value: 'Single', isRecurring: false },
  { id: 2, value: 'Line', isRecurring: true },
];
