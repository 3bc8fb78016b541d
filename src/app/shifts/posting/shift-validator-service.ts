import { Service } from '@angular/core';
import type { AbstractControl, ValidatorFn } from '@angular/forms';
import { formatTime, nowInSeconds, parseIso, type Seconds } from '@app/core/time/time';
import type { RecurringShiftGroup } from '@app/records/shifts/shift';
import type { TimeOption } from '@app/records/shifts/shift-options';
import { type TimeControl, timeError } from '../rules/time-errors';

const DATE = 'MM/DD/YYYY';
const TEAM_MISSING = { message: 'Please select team' };

/** Checks for the controls of shift forms. A time or date is right while it is empty or stands in no form. */
@Service()
export class ShiftValidatorService {
  /** For the controls `broadcastToTeam` and `team` of one form. */
  selectedTeamValidator(): ValidatorFn {
    return ({ parent }) => (parent?.get('broadcastToTeam')?.value && !parent.get('team')?.value ? TEAM_MISSING : null);
  }

  requiredTeamValidator(): ValidatorFn {
    return ({ value, parent }: AbstractControl<{ value?: object } | null>) =>
      value && parent?.get('broadcastToTeam') && !Object.keys(value.value ?? {}).length ? TEAM_MISSING : null;
  }

  validateStartTime(_zone: string, which: TimeControl): ValidatorFn {
    return timeValidator(which, nowInSeconds);
  }

  /** Leaves the present out. */
  validateTime(which: TimeControl): ValidatorFn {
    return timeValidator(which, () => null);
  }

  /** A shift of a group may move to no day that another one has. */
  validateShiftDate(group: RecurringShiftGroup, zone: string): ValidatorFn {
    const ownDay = formatTime(group.recurrentShiftTemplateId?.startDate, DATE, zone);
    const days = new Set(group.jobs?.map(({ shiftDate }) => formatTime(parseIso(shiftDate), DATE, 'UTC')));
    return ({ value, parent }: AbstractControl<string | null>) =>
      value && parent && value !== parent.get('startDate')?.value && value !== ownDay && days.has(value)
        ? { message: 'Not allowed to edit date as it already exists' }
        : null;
  }
}

function timeValidator(which: TimeControl, now: () => Seconds | null): ValidatorFn {
  return ({ value, parent }: AbstractControl<TimeOption | null>) => {
    const own = readTime(value);
    if (!parent || own === null) return null;
    const startControl = parent.get('startTime');
    const start = which === 'startTime' ? own : (readTime(startControl?.value) ?? own);
    const end = which === 'endTime' ? own : (readTime(parent.get('endTime')?.value) ?? own);
    const message = timeError(which, start, end, now());
    if (message) return { message };
    // What is said about the start must follow the new end.
    if (which === 'endTime') startControl?.updateValueAndValidity({ onlySelf: true });
    return null;
  };
}

/** An option's time is a number or digits. */
function readTime(option: unknown): Seconds | null {
  const value = (option as TimeOption | null | undefined)?.value;
  return value === undefined ? null : Number(value);
}
