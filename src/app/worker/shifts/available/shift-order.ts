import type { Located } from '../../../shifts/available-shifts';
import type { OfferedShift } from '../../../shifts/shift-requests';
import { ONLY_TRAINING_SHIFTS, SORT_KEYS, type ShiftFilterOption, type ShiftSortOption } from './shift-choices';

export type ListedShift = OfferedShift & Located;

/** Equal shifts keep their order; those without a value, such as an unknown distance, come last either way. */
export function sortShifts(shifts: readonly ListedShift[], { degree, sort }: ShiftSortOption): ListedShift[] {
  const direction = sort === 'asc' ? 1 : -1;
  const valueOf = (shift: ListedShift): number => {
    const value = Number.parseFloat(String(shift[SORT_KEYS[degree]]));
    return Number.isFinite(value) ? value * direction : Infinity;
  };
  return shifts
    .map((shift) => ({ shift, value: valueOf(shift) }))
    .sort((one, other) => (one.value === other.value ? 0 : one.value - other.value))
    .map(({ shift }) => shift);
}

export function filterShifts(
  shifts: readonly ListedShift[],
  { isRecurring }: ShiftFilterOption,
  sort: ShiftSortOption,
): readonly ListedShift[] {
  const isTrainingOnly = sort === ONLY_TRAINING_SHIFTS;
  return shifts.filter(
    (shift) =>
      (isRecurring === undefined || Boolean(shift.recurringShift?.isTrue) === isRecurring) &&
      (!isTrainingOnly || shift.isTrainingShift),
  );
}
