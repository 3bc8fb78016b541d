import { Service, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { shiftClock } from '@app/core/places/clocks';
import { capitalizeWords } from '@app/core/text/capitalize-words';
import type { Shift } from '@app/records/shifts/shift';

type NamedShift = Pick<Shift, 'skill' | 'shiftStartTime'> & Partial<Pick<Shift, 'timeZone' | 'companyAddress'>>;

/**
 * Tells a shift from the others: "Line Cook, Mon, Dec 28". For the hidden words of a button that stands on each card, and
 * for `about`, the line below a question and its outcome.
 */
@Service()
export class ShiftNames {
  private readonly translate = inject(TranslateService);

  of(shift: NamedShift, day = shiftClock(shift).start('ddd, MMM D')): string {
    const skill = this.translate.instant(`SKILLS.${shift.skill}`) as string;
    return `${capitalizeWords(skill)}, ${day}`;
  }
}
