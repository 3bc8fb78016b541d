import { Service } from '@angular/core';
import { applyCalendarFilters, applyShiftFilters } from '../rules/shift-filters';

/** Filter switches as query fragments of the business's shift lists. */
@Service()
export class FilterMappingService {
  readonly applyShiftFilters = applyShiftFilters;
  readonly applyCalendarFilters = applyCalendarFilters;
}
