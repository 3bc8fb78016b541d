import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { convertDaysToShortFormat, formatShiftInterval, shiftInformation } from '@app/shifts/rules/recurring-shifts';
import { MomentPipeUnixPipe } from '@app/ui/pipes/moment-pipe-unix-pipe';
import type { ListedShiftRequest } from '../requests-contract';

/** The tab on top of a request's card: what kind of request it is, and its dates. */
@Component({
  selector: 'app-shift-tag',
  imports: [MomentPipeUnixPipe, TranslatePipe],
  templateUrl: './shift-tag-component.html',
  styleUrl: './shift-tag-component.scss',
  host: { '[class.template-made]': 'template()', '[class.training]': 'showTrainingStyle()' },
})
export class ShiftTagComponent {
  readonly jobItem = input.required<ListedShiftRequest>();

  protected readonly showTrainingStyle = computed(() => Boolean(this.jobItem().isTrainingShift));
  protected readonly template = computed(() => this.jobItem().recurrentShiftTemplateId);
  protected readonly isGroup = computed(() => Boolean(this.jobItem().recurringShift?.isTrue));
  protected readonly lastShift = computed(() => (this.isGroup() ? this.jobItem().jobs?.at(-1) : undefined));

  protected readonly shiftInterval = computed(() => {
    const template = this.template();
    return template && formatShiftInterval(template);
  });
  protected readonly shiftIntervalDays = computed(() => convertDaysToShortFormat(this.template()?.days));
  protected readonly shiftInformation = computed(() => shiftInformation(this.jobItem()));
}
