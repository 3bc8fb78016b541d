import {
  Component,
  DestroyRef,
  type OnInit,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Address, UserRecord } from '@app/records/users/user-record';
import { logError } from '@app/core/errors/log-error';
import { nowInSeconds } from '@app/core/time/time';
import type { UnpaidBreakRule } from '@app/records/app-settings';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import type { Team } from '@app/records/users/team';
import type { BroadcastCardState, CardChanges, SkillRateTable } from '../broadcast-card-state';
import { CardAddressComponent } from './card-address-component';
import { CardDetailsComponent } from './card-details-component';
import { CardEditor } from './card-editor';
import { CardOptionsComponent } from './card-options-component';
import { CardPatientsComponent } from './card-patients-component';
import { CardPositionComponent } from './card-position-component';
import { CardTimesComponent } from './times/card-times-component';
import { NotesBoxComponent } from './notes-box-component';
import { hasBreakRules, type TimeRules, setUnpaidBreakDropdown } from './times/shift-times';
import { startingValues } from './starting-values';

/** The editor of one shift. It hands back a complete new record after each change, the first one when it is created. */
@Component({
  selector: 'shared-broadcast-card',
  imports: [
    CardAddressComponent,
    CardDetailsComponent,
    CardOptionsComponent,
    CardPatientsComponent,
    CardPositionComponent,
    CardTimesComponent,
    NotesBoxComponent,
    TranslatePipe,
  ],
  templateUrl: './broadcast-card-component.html',
  styleUrls: ['./card-section.scss', './broadcast-card-component.scss'],
  providers: [{ provide: CardEditor, useExisting: BroadcastCardComponent }],
  host: { class: 'card' },
})
export class BroadcastCardComponent implements CardEditor, OnInit {
  readonly initialData = input.required<BroadcastCardState>();
  readonly index = input(0);
  readonly isDirectHire = input(false);
  readonly userData = input.required<UserRecord>();
  readonly companyType = input<string>();
  readonly industries = input<readonly string[]>([]);
  readonly defaultRates = input<SkillRateTable>({});
  readonly averageRate = input<number>();
  /** Without it the card offers no sub-skills. */
  readonly subSkills = input<readonly { name: string }[]>();
  readonly teams = input<readonly Team[]>([]);
  readonly allAddressesOfCompany = input<readonly Address[]>([]);
  readonly tz = input.required<string>();

  readonly valueChanges = output<BroadcastCardState>();
  readonly newAddressAdded = output<Address>();
  /** The card has no control that raises it: shifts are deleted in the page's summary. */
  readonly removeShiftFromArray = output<{ index: number }>();

  private readonly settings = inject(TalentDashboardService);
  private readonly destroyRef = inject(DestroyRef);

  /** The host's record; a change shows here before the host has passed it back. */
  readonly card = linkedSignal(() => this.initialData());
  protected readonly entity = computed(() => this.userData().entityId);
  protected readonly isHomeCare = computed(() => Boolean(this.entity()?.homecareClient?.isTrue));
  protected readonly requiredTraining = computed(
    () => this.entity()?.requiredTrainingSubSkills ?? this.entity()?.requiredTrainingSubSkill,
  );
  private readonly breaks = signal<readonly UnpaidBreakRule[]>([]);
  protected readonly rules = computed<TimeRules>(() => ({
    zone: this.tz(),
    breaks: hasBreakRules(this.companyType()) ? this.breaks() : [],
  }));

  ngOnInit(): void {
    this.change(startingValues(this.card(), this.entity(), this.defaultRates(), nowInSeconds(), this.rules()));
    void this.loadBreakRules();
  }

  change(changes: CardChanges): void {
    const card = { ...this.card(), ...changes };
    this.card.set(card);
    this.valueChanges.emit(card);
  }

  /** Without the rules the business chooses the breaks itself. */
  private async loadBreakRules(): Promise<void> {
    try {
      const [settings] = await this.settings.getSettings();
      if (this.destroyRef.destroyed) return;
      this.breaks.set(settings?.unpaidBreakConfigs ?? []);
    } catch (error) {
      logError(error);
      return;
    }
    const { unpaidBreak: chosen, singleDayStartTime, singleDayEndTime } = this.card();
    const unpaidBreak = setUnpaidBreakDropdown(singleDayEndTime, singleDayStartTime, this.rules().breaks);
    if (!chosen && unpaidBreak) this.change({ unpaidBreak });
  }
}
