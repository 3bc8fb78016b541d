/*
 * Holds the record of one shift and shares it with the sections of its template. They inject
 * CardEditor, which resolves to this component, read card() and send their edits to change(). That
 * method merges the edit, adjusts the times if the place lies in another zone, stores the record
 * and emits it. When the host passes a record back through initialData, the linked signal takes it
 * over. The rules for the times and the fault derive from the same signals, so they follow each
 * edit.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Address, UserRecord } from '@app/records/users/user-record';
import { nowInSeconds } from '@app/core/time/present';
import type { AppSettings } from '@app/records/app-settings';
import type { Team } from '@app/records/users/team';
import { type CardFault, findCardFault } from '../broadcast-card-check';
import type { BroadcastCardState, CardChanges, SkillRateTable } from '../broadcast-card-state';
import { CardAddressComponent } from './card-address-component';
import { CardDetailsComponent } from './card-details-component';
import { CardEditor } from './card-editor';
import { CardOptionsComponent } from './card-options-component';
import { CardPatientsComponent } from './card-patients-component';
import { CardPositionComponent } from './card-position-component';
import { CardTimesComponent } from './times/card-times-component';
import { NotesBoxComponent } from './notes-box-component';
import { breakRules, type TimeRules, timesOnOtherClocks } from './times/shift-times';
import { zoneOfCard } from '../card-dates';

/** The editor of one shift. It hands back a complete new record after each change. */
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
  template: `
    <div class="sections">
      <app-card-position
        [industries]="industries()"
        [defaultRates]="defaultRates()"
        [averageRate]="averageRate()"
        [requiredTraining]="requiredTraining()"
        [isDirectHire]="isDirectHire()"
      />
      @if (isHomeCare() && entity(); as entity) {
        <app-card-patients [entity]="entity" [addresses]="allAddressesOfCompany()" />
      }
      <app-card-details [entity]="entity()" [isHomeCare]="isHomeCare()" [subSkills]="subSkills()" />
      <app-card-times [rules]="rules()" />
      <app-notes-box
        [labelText]="'BROADCAST_REQUEST.Add Shift Notes' | translate"
        [notes]="card().shiftNotes"
        (changed)="change({ shiftNotes: $event })"
      />
      <app-card-options [companyType]="companyType()" [isDirectHire]="isDirectHire()" [teams]="teams()" />
      @if (!isHomeCare()) {
        <app-card-address
          [index]="index()"
          [addresses]="allAddressesOfCompany()"
          [entity]="entity()"
          [companyType]="companyType()"
          (newAddressAdded)="newAddressAdded.emit($event)"
        />
      }
    </div>
  `,
  styleUrl: './card-section.scss',
  styles: `
    :host {
      display: block;
      container: card / inline-size;
    }
    .sections {
      display: grid;
      gap: 20px;
    }
    @media (min-width: 768px) {
      :host {
        padding: 24px;
      }
    }
  `,
  providers: [{ provide: CardEditor, useExisting: BroadcastCardComponent }],
  host: { class: 'card' },
})
export class BroadcastCardComponent implements CardEditor {
  readonly initialData = input.required<BroadcastCardState>();
  readonly index = input(0);
  readonly isDirectHire = input(false);
  readonly userData = input.required<UserRecord>();
  readonly companyType = input<string>();
  /** The skills to choose from. */
  readonly industries = input<readonly string[]>([]);
  readonly defaultRates = input<SkillRateTable>({});
  readonly averageRate = input<number>();
  /** Without it the card offers no sub-skills. */
  readonly subSkills = input<readonly string[]>();
  readonly teams = input<readonly Team[]>([]);
  readonly allAddressesOfCompany = input<readonly Address[]>([]);
  readonly settings = input<AppSettings>();
  /** It could not be posted: the field at fault says why. */
  readonly isRefused = input(false);

  readonly valueChanges = output<BroadcastCardState>();
  readonly newAddressAdded = output<Address>();
  /** The card has no control that raises it: shifts are deleted in the page's summary. */
  readonly removeShiftFromArray = output<{ index: number }>();

  /** The host's record; a change shows here before the host has passed it back. */
  readonly card = linkedSignal(() => this.initialData());
  protected readonly entity = computed(() => this.userData().entityId);
  /**
   * Decides which section asks for the place: the patients for home care, the list of addresses
   * otherwise. Without a business it is false.
   */
  protected readonly isHomeCare = computed(() => Boolean(this.entity()?.homecareClient?.isTrue));
  /**
   * An empty list in the first field counts as an answer; the second is read only when the first
   * is null or undefined.
   */
  protected readonly requiredTraining = computed(
    () => this.entity()?.requiredTrainingSubSkills ?? this.entity()?.requiredTrainingSubSkill,
  );
  protected readonly rules = computed<TimeRules>(() => ({
    zone: zoneOfCard(this.card(), this.userData()),
    breaks: breakRules(this.settings(), this.companyType()),
  }));
  /**
   * Stays null until the host marks the card as refused, so a card being filled in shows no
   * errors. After that each edit checks the record again, and the message moves on to the next
   * fault or disappears.
   */
  private readonly fault = computed(() =>
    this.isRefused() ? findCardFault(this.card(), nowInSeconds(), this.userData().minimumShiftHours) : null,
  );

  change(changes: CardChanges): void {
    const before = this.card();
    // Both zones are needed because an edit may move the shift, such as from a Toronto address to
    // one in Vancouver.
    const [from, to] = [before, { ...before, ...changes }].map((card) => zoneOfCard(card, this.userData()));
    // The adjusted times come last and so win over `changes`. They are worked out from the record
    // before the edit: 07:00 AM in Toronto becomes 07:00 AM in Vancouver, which is another
    // instant. For equal zones no times may come back here, or an edit of the times themselves
    // would be undone.
    const card = { ...before, ...changes, ...timesOnOtherClocks(before, from, to) };
    // Stored before it is emitted, so a second edit in the same turn builds on this record and not
    // on the older one the host still holds.
    this.card.set(card);
    this.valueChanges.emit(card);
  }

  /**
   * Gives '' when the field is not at fault, so templates can use the result as a condition. A
   * fault without a row counts as row 0; one on the third day shows only for row 2.
   */
  errorAt(field: CardFault['field'], row = 0): string {
    const fault = this.fault();
    return fault?.field === field && (fault.row ?? 0) === row ? fault.message : '';
  }
}
