/*
 * Offers the recurring-shift rules through injection: each field is the plain function of the same
 * name from the rules module, with nothing added, so a change in behaviour belongs there.
 */
import { Service } from '@angular/core';
import * as rules from '../rules/recurring-shifts';

/** Groups and describes recurring shifts for lists and tags. */
@Service()
export class RecurrentShiftService {
  readonly unitNumberByShift = rules.unitNumberByShift;
  readonly groupJobsByDate = rules.groupJobsByDate;
  readonly sortKeysByDates = rules.sortKeysByDates;
  readonly formatShiftInterval = rules.formatShiftInterval;
  readonly addNumberSuffix = rules.addNumberSuffix;
  readonly convertDaysToShortFormat = rules.convertDaysToShortFormat;
  readonly shiftInformation = rules.shiftInformation;
  readonly formatIndividualShiftProperties = rules.formatIndividualShiftProperties;
}
