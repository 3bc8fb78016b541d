import type { EmptyStateContent } from '@app/ui/page/no-context-found-component';
import type { Shift } from '@app/records/shifts/shift';

/** Without the deleted ones, the earliest start first. */
export function inStartOrder(shifts: readonly Shift[]): Shift[] {
  return shifts.filter(({ isDeleted }) => !isDeleted).sort((one, other) => one.shiftStartTime - other.shiftStartTime);
}

/** An empty list that leads to the shifts on offer. */
export const TO_AVAILABLE_SHIFTS: Omit<EmptyStateContent, 'text'> = {
  imageUrl: 'assets/images/alarm.png',
  buttonText: 'See available shifts',
  navigateRoute: 'talent-dashboard/home',
};
