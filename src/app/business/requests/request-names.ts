import { Service, inject } from '@angular/core';
import { pluralizeText } from '@app/core/text/texts';
import type { Shift } from '@app/records/shifts/shift';
import { firstToLastDay } from '@app/shifts/rules/recurring-dates';
import { ShiftNames } from '@app/shifts/views/shift-names';
import type { ListedShiftRequest } from './requests-contract';

/** Tells a request from the others. What is done to a group is done to all its days: "Bartender, 4 shifts, Dec 28 to 31". */
@Service()
export class RequestNames {
  private readonly names = inject(ShiftNames);

  /** `shifts`: those of a group that it is about. */
  of(item: ListedShiftRequest, shifts: readonly Shift[] = item.jobs ?? []): string {
    if (shifts.length < 2) return this.names.of({ ...item, ...shifts[0] });
    return this.names.of(item, `${pluralizeText(shifts.length, 'shift')}, ${firstToLastDay(shifts)}`);
  }
}
