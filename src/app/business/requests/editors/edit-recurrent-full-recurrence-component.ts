/*
 * A form for changing the rule of a whole recurrence and for choosing whether it is broadcast
 * again. The template is turned into form values, of which an editable copy feeds the fields and
 * the first dates. For saving, the parent calls `payload` with the template as it is by then, and
 * the typed changes are merged into that one.
 */
import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { nowInSeconds } from '@app/core/time/present';
import type { Zone } from '@app/core/time/time';
import { merged } from '@app/core/server/merged';
import type { RecurrentShiftTemplateEdit } from '@app/records/requests/posting-requests';
import type { RecurrentShiftTemplate } from '@app/records/shifts/shift';
import { RecurrenceFieldsComponent } from '../../posting/recurrence/recurrence-fields-component';
import { recurrenceChecks } from '../../posting/recurrence/recurrence-checks';
import { firstDates, recurrenceOf, ruleOf, startingOn, type Recurrence } from '../../posting/recurrence/recurrence';

@Component({
  selector: 'app-edit-recurrent-full-recurrence',
  imports: [RecurrenceFieldsComponent],
  template: `
    <app-recurrence-fields
      dateLabel="Change start date"
      [fields]="fields"
      [zone]="timeZone()"
      [earliest]="earliest()"
    />
    <fieldset>
      <legend class="field-label">Broadcast Type</legend>
      <label class="choice">
        <input type="radio" name="broadcast-type" checked (change)="broadcastType.set('hired')" /> Keep hired contractor
      </label>
      <label class="choice">
        <input type="radio" name="broadcast-type" (change)="broadcastType.set('broadcast')" /> Broadcast again
      </label>
    </fieldset>
  `,
})
export class EditRecurrentFullRecurrenceComponent {
  readonly template = input.required<RecurrentShiftTemplate>();
  readonly timeZone = input.required<Zone>();

  /**
   * Read once, so that the template of the input and the one passed to `payload` are converted as
   * of the same moment and can be compared.
   */
  private readonly openedAt = nowInSeconds();
  /**
   * The later of the two moments: a start at 1000 with the form opened at 1500 gives 1500, a start
   * at 2000 gives 2000.
   */
  protected readonly earliest = computed(() => Math.max(this.template().startDate, this.openedAt));
  private readonly saved = computed(() => this.recurrenceOf(this.template()));
  /**
   * Can be written to by the form, yet starts over from the saved values when the template
   * changes.
   */
  private readonly typed = linkedSignal(() => this.saved());
  readonly fields = form(this.typed, recurrenceChecks);
  readonly dates = computed(() => firstDates(this.typed()));
  protected readonly broadcastType = signal<'hired' | 'broadcast'>('hired');

  /** The rule is replaced as a whole: what wasn't changed here is that of the present one. */
  payload(now: RecurrentShiftTemplate): RecurrentShiftTemplateEdit {
    const present = this.recurrenceOf(now);
    const [saved, typed] = [this.saved(), this.typed()];
    // An untouched date gives way to the present one. Saved 100, typed 100 and present 200 give
    // 200; had 150 been typed, it would be 150.
    const startDate = typed.startDate === saved.startDate ? present.startDate : typed.startDate;
    // Times can be told apart only on the same date.
    const [was, made, is] = [saved, typed, present].map((each) => startingOn(each, startDate, this.timeZone()));
    // The order of the arguments counts: the values the form began with, those typed, and the
    // present ones.
    const recurrence = merged(was, made, is);
    const recurrentShiftTemplate = { ...ruleOf(recurrence), broadcastType: this.broadcastType() };
    return { recurrentShiftTemplate, timeZone: this.timeZone() };
  }

  /**
   * The bare name in the body is the imported function, not this method; the method adds the fixed
   * moment and the zone.
   */
  private recurrenceOf(template: RecurrentShiftTemplate): Recurrence {
    return recurrenceOf(template, this.openedAt, this.timeZone());
  }
}
