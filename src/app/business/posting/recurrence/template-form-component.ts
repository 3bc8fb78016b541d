/*
 * Holds the form for a recurring shift and turns it into the request that the page posts. The
 * user, setup and rates make up the ground, from which a fresh template is computed; the draft in
 * typed starts from that and is reconciled through templateNow. The form fields write into typed,
 * and so do the handlers for changes that touch several values at once. The place follows from the
 * draft, and the zone from the place, so choosing a patient can change both. On submit the checks
 * run first, then the draft is reshaped and emitted.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { FormField, apply, disabled, form, min, required, validate } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { isSame } from '@app/core/server/merged';
import { thisMinute } from '@app/core/time/this-minute';
import { zoneOfAddress } from '@app/core/places/clocks';
import type { RecurrentShiftTemplateRequest } from '@app/records/requests/posting-requests';
import { availableTransitAllowanceOptions, availableUnpaidBreakOptions } from '@app/records/shifts/shift-options';
import type { UserRecord } from '@app/records/users/user-record';
import { ShiftHeaderComponent } from '@app/shifts/views/shift-header-component';
import { FormErrorsComponent } from '@app/ui/forms/form-errors-component';
import { FormSubmitButtonComponent } from '@app/ui/forms/form-submit-button-component';
import { FormTextareaComponent } from '@app/ui/forms/form-textarea-component';
import { keptDraft } from '@app/ui/page/draft';
import { FormCheck } from '@app/ui/page/form-check';
import { SearchableSelectComponent } from '@app/ui/pickers/searchable-select-component';
import { type PatientChoice, ShiftPatientV2Component } from '../../requests/home-care/shift-patient-v2-component';
import { ShiftTasksComponent } from '../../requests/home-care/shift-tasks-component';
import { TickComponent } from '../broadcast-card/tick-component';
import { BroadcastCommonMethodsService } from '../broadcast-common-methods-service';
import { isWithoutPatient } from '../../requests/home-care/visits';
import { OptionFieldComponent } from '../option-field-component';
import type { PostingSetup } from '../posting-setup-service';
import { NO_COUNT } from '../rate-options';
import {
  type ComposedTemplate,
  type TemplateGround,
  at,
  freshTemplate,
  placeOf,
  templateNow,
} from './composed-template';
import { ruleOf } from './recurrence';
import { recurrenceChecks } from './recurrence-checks';
import { RecurrenceFieldsComponent } from './recurrence-fields-component';

/** The job and the repetition of a new template, at the business's default site. */
@Component({
  selector: 'app-template-form',
  imports: [
    FormErrorsComponent,
    FormField,
    FormSubmitButtonComponent,
    FormTextareaComponent,
    OptionFieldComponent,
    RecurrenceFieldsComponent,
    SearchableSelectComponent,
    ShiftHeaderComponent,
    ShiftPatientV2Component,
    ShiftTasksComponent,
    TickComponent,
    TranslatePipe,
  ],
  templateUrl: './template-form-component.html',
  styleUrl: '../../shift-editor.scss',
})
export class TemplateFormComponent {
  readonly setup = input.required<PostingSetup>();
  readonly user = input.required<UserRecord>();
  readonly completed = output<RecurrentShiftTemplateRequest>();

  private readonly common = inject(BroadcastCommonMethodsService);
  private readonly check = new FormCheck();
  private readonly ground = computed<TemplateGround>(() => ({
    user: this.user(),
    setup: this.setup(),
    ratesOf: (skill) => this.common.getRates(this.setup().defaultRates, skill),
  }));
  /**
   * Comparing by content keeps a recomputed template that came out the same from counting as a
   * change to the draft.
   */
  private readonly fresh = computed(() => freshTemplate(this.ground(), thisMinute()), { equal: isSame });
  protected readonly typed = keptDraft('template', this.fresh, (was, made, now) =>
    templateNow(was, made, now, this.ground()),
  );

  protected readonly isWithoutPatient = isWithoutPatient;
  protected readonly thisMinute = thisMinute;
  protected readonly allowances = availableTransitAllowanceOptions();
  protected readonly breaks = availableUnpaidBreakOptions();
  protected readonly address = computed(() => placeOf(this.typed()));
  protected readonly zone = computed(() => zoneOfAddress(this.address()));
  protected readonly homeCare = computed(() => this.user().entityId?.homecareClient);
  protected readonly teams = computed(() => this.setup().teams.map(({ _id, name }) => ({ label: name, value: _id })));
  /** An emptied skill leaves the rates of the one before. */
  private readonly ratedSkill = linkedSignal<string, string>({
    // Emptying the skill after 'cook' leaves 'cook' here, so the rate list does not collapse while
    // another skill is being searched for.
    source: () => this.typed().skill,
    computation: (skill, before) => skill || (before?.value ?? ''),
  });
  private readonly rates = computed(() => this.ground().ratesOf(this.ratedSkill()));
  /**
   * The draft keeps its rate as text, so the numeric ids are converted to match it.
   */
  protected readonly rateOptions = computed(() =>
    this.rates()[0].map(({ id, label }) => ({ label, value: String(id) })),
  );
  protected readonly fields = form(this.typed, (path) => {
    required(path.skill);
    required(path.vacancies);
    min(path.vacancies, 1);
    // The minimum alone would let 1.5 through.
    validate(path.vacancies, ({ value }) =>
      Number.isInteger(value()) ? null : { kind: 'message', message: NO_COUNT },
    );
    required(path.rate);
    // The second entry tells whether the business may change the rate for this skill.
    disabled(path.rate, () => !this.rates()[1]);
    apply(path.recurrence, recurrenceChecks);
    required(path.team, { message: 'Please select team' });
    // A disabled field is not validated, so a team is required only while broadcasting to a team
    // is ticked.
    disabled(path.team, ({ valueOf }) => !valueOf(path.broadcastToTeam));
  });

  /**
   * Called by the page after posting, so that the kept draft does not bring the posted shift back.
   */
  startAnew(): void {
    this.typed.set(this.fresh());
  }

  protected change(changes: Partial<ComposedTemplate>): void {
    this.typed.update((typed) => ({ ...typed, ...changes }));
  }

  /**
   * A new skill brings its preselected rate along. An emptied one leaves the rate alone, in step
   * with ratedSkill, which still offers the former skill's rates.
   */
  protected chooseSkill([skill = '']: string[]): void {
    const [, , rate] = this.ground().ratesOf(skill);
    this.change(skill ? { skill, rate } : { skill });
  }

  /**
   * The times are converted while the draft still has its former patient, because at reads the old
   * zone from there; the new patient is put in last. A 7 AM start stays 7 AM on the clocks of the
   * new place.
   */
  protected choosePatient(patient: PatientChoice): void {
    this.typed.update((typed) => ({ ...at(zoneOfAddress(placeOf({ ...typed, patient })), typed), patient }));
  }

  /**
   * The team is cleared both ways, so no earlier choice is sent once the tick is removed.
   */
  protected handleTeamChange(broadcastToTeam: boolean): void {
    this.change({ broadcastToTeam, team: '' });
  }

  protected submit(): void {
    if (!this.check.passes(this.fields)) return;
    // The site is taken out of the rest because the request carries the place as companyAddress
    // instead, which is the patient's address when there is one.
    const { recurrence, team, unpaidBreak, patient: visited, site: _site, tasks, ...job } = this.typed();
    if (isWithoutPatient(visited)) return this.check.showFirstFault();
    const { id, address } = visited ?? {};
    // Both parts are needed: a patient whose id was emptied is sent as null.
    const patient = id && address ? { id, address } : null;
    // Home care applies with a patient or with at least one task: no patient and two tasks give
    // true, neither gives false. The team goes out as its whole record, looked up by id, or as
    // null.
    this.completed.emit({
      ...job,
      companyAddress: this.address(),
      unpaidBreak: this.breaks.find(({ value }) => value === unpaidBreak)?.value ?? '',
      recurrentShiftTemplate: ruleOf(recurrence),
      homecareShift: { isTrue: Boolean(patient ?? tasks.length), tasks, patient },
      team: this.setup().teams.find(({ _id }) => _id === team) ?? null,
      timeZone: this.zone(),
    });
  }
}
