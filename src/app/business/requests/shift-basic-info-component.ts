import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { unitNumberByShift } from '@app/shifts/rules/recurring-shifts';
import type { ShiftRequestItem } from '@app/records/shifts/shift';
import { TalentJobFormatService } from '@app/shifts/views/talent-job-format-service';
import { MomentPipeUnixPipe } from '@app/ui/pipes/moment-pipe-unix-pipe';
import { skillName } from '@app/core/skills/skill-name';
import { asShift, patientsOf } from './listed-requests';

/** What a business's shift is about: skill, unit, patients, time and rate. */
@Component({
  selector: 'app-shift-basic-info',
  imports: [MomentPipeUnixPipe, TranslatePipe],
  templateUrl: './shift-basic-info-component.html',
  styleUrls: ['./inline-link.scss', './shift-basic-info-component.scss'],
})
export class ShiftBasicInfoComponent {
  readonly jobItem = input.required<ShiftRequestItem>();
  /** In a worker's history: names the day and changes nothing. */
  readonly readOnly = input(false);
  /** The business wants to give the shift a unit number. */
  readonly addUnitNumber = output<void>();

  private readonly formats = inject(TalentJobFormatService);

  protected readonly skill = skillName(() => this.jobItem().skill);
  protected readonly shiftCount = computed(() => this.jobItem().jobs?.length ?? 0);
  protected readonly doesRecurringShiftHasUnitNumber = computed(() =>
    Boolean(unitNumberByShift(this.jobItem()) || this.jobItem().unitNumber),
  );
  protected readonly patientId = computed(() => patientsOf(this.jobItem()).join(', '));

  protected viewRecurringPropertiesOfShift(heading: string, showUnitNumber: boolean): Promise<void> {
    return this.formats.viewRecurringProperties(asShift(this.jobItem()), heading, showUnitNumber);
  }
}
