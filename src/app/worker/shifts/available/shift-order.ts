import type { UserRecord } from '@app/records/users/user-record';
import { locateShift } from '@app/shifts/rules/available-shifts';
import type { OfferedShift } from '@app/records/requests/shift-requests';
import { ONLY_TRAINING_SHIFTS, SORT_KEYS, type ShiftFilterOption, type ShiftSortOption } from './shift-choices';

/** Equal shifts keep their order; those without a value, such as an unknown distance, come last either way. */
export function sortShifts(
  shifts: readonly OfferedShift[],
  { degree, sort }: Pick<ShiftSortOption, 'degree' | 'sort'>,
  worker?: Pick<UserRecord, 'address'>,
): OfferedShift[] {
  const direction = sort === 'asc' ? 1 : -1;
  const key = SORT_KEYS[degree];
  const valueOf = (shift: OfferedShift): number => {
    const value = key === 'proximity' ? Number.parseFloat(String(locateShift(shift, worker).proximity)) : shift[key];
    return Number.isFinite(value) ? value * direction : Infinity;
  };
  return shifts
    .map((shift) => ({ shift, value: valueOf(shift) }))
    .sort((one, other) => (one.value === other.value ? 0 : one.value - other.value))
    .map(({ shift }) => shift);
}

export function applyFilters(
  shifts: readonly OfferedShift[],
  { isRecurring }: ShiftFilterOption,
  sort: ShiftSortOption,
): readonly OfferedShift[] {
  const isTrainingOnly = sort === ONLY_TRAINING_SHIFTS;
  return shifts.filter(
    (shift) =>
      (isRecurring === undefined || Boolean(shift.recurringShift.isTrue) === isRecurring) &&
      (!isTrainingOnly || shift.isTrainingShift),
  );
}
