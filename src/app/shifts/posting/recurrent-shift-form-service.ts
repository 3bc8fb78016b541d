import { Service } from '@angular/core';
import { formatTime } from '@app/core/time/time';
import type { RecurrentShiftTemplate } from '@app/records/shifts/shift';
import type { ShiftOption, TimeOption } from '@app/records/shifts/shift-options';

type Chosen<T> = Readonly<Record<string, T | null | undefined>>;

/**
 * Finds what a recurring-shift form holds in its option lists, which are made anew for each date. Forms are given
 * as their values; every answer is a position, -1 when the list has no such entry.
 */
@Service()
export class RecurrentShiftFormService {
  fetchInitalTimingIndex(
    template: Pick<RecurrentShiftTemplate, 'startTime' | 'endTime'>,
    startList: readonly TimeOption[],
    endList: readonly TimeOption[],
  ): [startIndex: number, endIndex: number] {
    return [
      startList.findIndex(({ value }) => value === template.startTime),
      endList.findIndex(({ value }) => value === template.endTime),
    ];
  }

  /** The chosen clock time on another day; `date` is that day in the zone, "MM/DD/YYYY". */
  updateTimingDropdownIndexByDate(
    list: readonly TimeOption[],
    form: { readonly recurrentShiftTemplate: Chosen<TimeOption> },
    zone: string,
    date: string,
    controlName: 'startTime' | 'endTime',
  ): number {
    const formatted = form.recurrentShiftTemplate[controlName]?.formatted;
    return list.findIndex(
      (entry) => entry.formatted === formatted && formatTime(entry.value, 'MM/DD/YYYY', zone) === date,
    );
  }

  fetchTimingIndex(list: readonly TimeOption[], form: Chosen<TimeOption>, controlName: string): number {
    return list.findIndex(({ formatted }) => formatted === form[controlName]?.formatted);
  }

  fetchUnpaidBreakIndex(options: readonly ShiftOption[], form: Chosen<ShiftOption>, controlName: string): number {
    return options.findIndex(({ value }) => value === form[controlName]?.value);
  }

  fetchTravelAllowanceIndex(options: readonly ShiftOption[], form: Chosen<ShiftOption>, controlName: string): number {
    return this.fetchUnpaidBreakIndex(options, form, controlName);
  }
}
