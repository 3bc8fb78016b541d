/*
 * Reduces the staffing of a request to one status, which then picks the class names of its
 * calendar entry.
 */
import type { ShiftRequestItem } from '@app/records/shifts/shift';

export type CalendarJobStatus = 'open' | 'partial' | 'filled' | 'completed' | 'ongoing';

const STYLES: Readonly<Record<CalendarJobStatus, string>> = {
  open: 'open-shift-event',
  partial: 'partial-shift-event',
  filled: 'filledEvent filled-shift-event',
  completed: 'completedEvent completed-shift-event',
  ongoing: 'completedEvent completed-shift-event',
};

/**
 * The order of the checks sets the precedence: ongoing, completed, partial. Two hired, none
 * completed and isFilled true falls through to "filled"; with nobody hired, isOngoing and the
 * completed count are ignored.
 */
export function evaluateJobStatus(
  shift: Partial<Pick<ShiftRequestItem, 'hiredStaffers' | 'completedStaffersCount' | 'isFilled'>>,
  isOngoing = false,
): CalendarJobStatus {
  if (shift.hiredStaffers?.length) {
    if (isOngoing) {
      return 'ongoing';
    }
    if ((shift.completedStaffersCount ?? 0) > 0) {
      return 'completed';
    }
    if (!shift.isFilled) {
      return 'partial';
    }
  }
  return shift.isFilled ? 'filled' : 'open';
}

/** Class names of a calendar event or card. */
export function eventStyleByJobStatus(status: CalendarJobStatus, isPast: boolean): string {
  // Ongoing shares its classes with completed but is not disabled when past.
  return isPast && status !== 'ongoing' ? `${STYLES[status]} disabled` : STYLES[status];
}
