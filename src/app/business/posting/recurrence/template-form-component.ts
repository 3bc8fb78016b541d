import { Component, computed, effect, inject, input, linkedSignal, output, signal, untracked } from '@angular/core';
import { FormField, apply, disabled, form, min, required, validate } from '@angular/forms/signals';
import { nowInSeconds } from '@app/core/time/present';
import { zoneOfAddress } from '@app/core/places/clocks';
import type { RecurrentShiftTemplateRequest } from '@app/records/requests/posting-requests';
import type { ShiftTask } from '@app/records/shifts/home-care';
import { availableTransitAllowanceOptions, availableUnpaidBreakOptions } from '@app/records/shifts/shift-options';
import type { Address, UserRecord } from '@app/records/users/user-record';
import { ShiftHeaderComponent } from '@app/shifts/views/shift-header-component';
import { FormErrorsComponent } from '@app/ui/forms/form-errors-component';
import { FormSubmitButtonComponent } from '@app/ui/forms/form-submit-button-component';
import { FormTextareaComponent } from '@app/ui/forms/form-textarea-component';
import { FormCheck } from '@app/ui/page/form-check';
import { SearchableSelectComponent } from '@app/ui/pickers/searchable-select-component';
import { type PatientChoice, ShiftPatientV2Component } from '../../requests/home-care/shift-patient-v2-component';
import { ShiftTasksComponent } from '../../requests/home-care/shift-tasks-component';
import { TickComponent } from '../broadcast-card/tick-component';
import { BroadcastCommonMethodsService } from '../broadcast-common-methods-service';
import { getDefaultCompanyAddress } from '../company-addresses';
import { isWithoutPatient } from '../../requests/home-care/visits';
import { Composed } from '../composed';
import { OptionFieldComponent } from '../option-field-component';
import type { PostingSetup } from '../posting-setup-service';
import { NO_COUNT } from '../rate-options';
import { newRecurrence, onOtherClocks, ruleOf } from './recurrence';
import { recurrenceChecks } from './recurrence-checks';
import { RecurrenceFieldsComponent } from './recurrence-fields-component';

export const COMPOSED_TEMPLATE = 'template';

interface ComposedTemplate {
  typed: ReturnType<TemplateFormComponent['defaults']>;
  site: Address;
  patient: PatientChoice | null;
  tasks: ShiftTask[];
  selectedSubSkills: string[];
}

/**
 * The job and the repetition of a new template. It starts from what was composed before, else from its first inputs:
 * later ones wipe no typing.
 */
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
  private readonly kept = inject(Composed).kept<ComposedTemplate | null>(COMPOSED_TEMPLATE, null);
  private readonly begun = this.kept();
  private readonly typed = linkedSignal(() => untracked(() => this.begun?.typed ?? this.defaults()));

  protected readonly isWithoutPatient = isWithoutPatient;
  protected readonly openedAt = nowInSeconds();
  protected readonly allowances = availableTransitAllowanceOptions();
  protected readonly breaks = availableUnpaidBreakOptions();
  private readonly site = linkedSignal(() => untracked(() => this.begun?.site ?? this.defaultSite()));
  protected readonly patient = signal<PatientChoice | null>(this.begun?.patient ?? null);
  protected readonly address = computed(() => (this.patient()?.id && this.patient()?.address) || this.site());
  protected readonly zone = computed(() => zoneOfAddress(this.address()));
  protected readonly tasks = signal<ShiftTask[]>(this.begun?.tasks ?? []);
  protected readonly selectedSubSkills = signal<string[]>(this.begun?.selectedSubSkills ?? []);
  protected readonly homeCare = computed(() => this.user().entityId?.homecareClient);
  protected readonly teams = computed(() => this.setup().teams.map(({ _id, name }) => ({ label: name, value: _id })));
  /** An emptied skill leaves the rates of the one before. */
  private readonly ratedSkill = linkedSignal(() => untracked(this.typed).skill);
  private readonly rates = computed(() => this.common.getRates(this.setup().defaultRates, this.ratedSkill()));
  protected readonly rateOptions = computed(() =>
    this.rates()[0].map(({ id, label }) => ({ label, value: String(id) })),
  );
  protected readonly fields = form(this.typed, (path) => {
    required(path.skill);
    required(path.vacancies);
    min(path.vacancies, 1);
    validate(path.vacancies, ({ value }) =>
      Number.isInteger(value()) ? null : { kind: 'message', message: NO_COUNT },
    );
    required(path.rate);
    disabled(path.rate, () => !this.rates()[1]);
    apply(path.recurrence, recurrenceChecks);
    required(path.team, { message: 'Please select team' });
    disabled(path.team, ({ valueOf }) => !valueOf(path.broadcastToTeam));
  });

  constructor() {
    effect(() => {
      const [typed, site, patient] = [this.typed(), this.site(), this.patient()];
      this.kept.set({ typed, site, patient, tasks: this.tasks(), selectedSubSkills: this.selectedSubSkills() });
    });
  }

  protected chooseSkill([skill = '']: string[]): void {
    if (skill) this.ratedSkill.set(skill);
    const [, , preselected] = this.rates();
    this.typed.update((typed) => ({ ...typed, skill, rate: skill ? preselected : typed.rate }));
  }

  protected choosePatient(patient: PatientChoice): void {
    const from = this.zone();
    this.patient.set(patient);
    this.typed.update((typed) => ({ ...typed, recurrence: onOtherClocks(typed.recurrence, from, this.zone()) }));
  }

  protected handleTeamChange(broadcastToTeam: boolean): void {
    this.typed.update((typed) => ({ ...typed, broadcastToTeam, team: '' }));
  }

  protected submit(): void {
    if (!this.check.passes(this.fields)) return;
    if (isWithoutPatient(this.patient())) return this.check.showFirstFault();
    const { recurrence, team, unpaidBreak, ...job } = this.typed();
    const { id, address } = this.patient() ?? {};
    const patient = id && address ? { id, address } : null;
    this.completed.emit({
      ...job,
      selectedSubSkills: this.selectedSubSkills(),
      companyAddress: this.address(),
      unpaidBreak: this.breaks.find(({ value }) => value === unpaidBreak)?.value ?? '',
      recurrentShiftTemplate: ruleOf(recurrence),
      homecareShift: { isTrue: Boolean(patient ?? this.tasks().length), tasks: this.tasks(), patient },
      team: this.setup().teams.find(({ _id }) => _id === team) ?? null,
      timeZone: this.zone(),
    });
  }

  private defaultSite(): Address {
    const { address: main = { street: '' }, otherAddresses = [] } = this.user();
    return getDefaultCompanyAddress([...otherAddresses, main]) ?? main;
  }

  private defaults() {
    const { industries, defaultRates } = this.setup();
    const [, , rate] = this.common.getRates(defaultRates, industries[0]);
    return {
      skill: industries[0],
      vacancies: 1,
      rate,
      travelTime: '',
      unpaidBreak: '',
      recurrence: newRecurrence(nowInSeconds(), this.zone()),
      broadcastToTeam: false,
      team: '',
      shiftNotes: '',
      disclaimer: this.user().entityId?.disclaimer ?? '',
    };
  }
}
