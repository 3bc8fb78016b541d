/*
 * Renders the terms of one card and sends each edit to the injected CardEditor as a partial
 * change. No copy of the card is kept here: template and methods read the editor's signal, so an
 * edit shows once that signal has been updated. Company type and direct hire decide which fields
 * appear, and hiding a field doesn't reset its value in the card. Two edits need more than the
 * value from the event: a team id is turned back into a team, and a credential tick rewrites the
 * list along with what is derived from it.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DropDownComponent } from '@app/ui/pickers/drop-down-component';
import { CompanyType } from '@app/records/users/company-type';
import type { Team } from '@app/records/users/team';
import { tickedCredentials } from '../new-cards';
import { CardEditor } from './card-editor';
import { TickComponent } from './tick-component';
import { UnpaidBreakFieldComponent } from './unpaid-break-field-component';

/** On which terms the shift is posted, and to whom. */
@Component({
  selector: 'app-card-options',
  imports: [DropDownComponent, TickComponent, TranslatePipe, UnpaidBreakFieldComponent],
  template: `
    @if (companyType() === CompanyType.HOSPITALITY && !isDirectHire()) {
      <label>
        <span class="field-label">{{ 'BROADCAST_REQUEST.Purchase Order' | translate }}</span>
        <input
          #order
          class="field"
          placeholder="Add Purchase Order"
          [value]="card().eventName"
          (input)="editor.change({ eventName: order.value })"
        />
      </label>
    }

    <div class="columns">
      @if (!card().setDifferentTime) {
        <app-unpaid-break-field
          [placeholder]="'BROADCAST_REQUEST.Select_Option' | translate"
          [value]="card().unpaidBreak"
          (chosen)="editor.change({ unpaidBreak: $event })"
        />
      }
      <app-drop-down
        [labelText]="'BROADCAST_REQUEST.Transit Allowance' | translate"
        [isEmpty]="!card().travelTime"
        (chosen)="editor.change({ travelTime: $event })"
      >
        <option value="" disabled [selected]="!card().travelTime">
          {{ 'BROADCAST_REQUEST.Select Value' | translate }}
        </option>
        <option value="0" [selected]="card().travelTime === '0'">{{ 'BROADCAST_REQUEST.None' | translate }}</option>
        @for (hours of transitHours; track hours) {
          <option [value]="hours" [selected]="card().travelTime === hours">
            {{ hours }} {{ 'BROADCAST_REQUEST.Hour' | translate }}
          </option>
        }
      </app-drop-down>
    </div>

    <div class="ticks">
      @if (!isDirectHire()) {
        <app-tick
          [heading]="'BROADCAST_REQUEST.Broadcast to Team' | translate"
          [isTicked]="card().broadCastToTeam"
          (changed)="editor.change({ broadCastToTeam: $event })"
        >
          {{ 'BROADCAST_REQUEST.Broadcast to Team' | translate }}
        </app-tick>
      }
      @if (companyType() !== CompanyType.HEALTHCARE) {
        <app-tick
          [heading]="'BROADCAST_REQUEST.Tip Included' | translate"
          [isTicked]="card().isTipIncluded"
          (changed)="editor.change({ isTipIncluded: $event })"
        >
          {{ 'BROADCAST_REQUEST.Tip Included' | translate }}
        </app-tick>
      }
      @if (card().eventType === 'multiple' && !isDirectHire()) {
        <app-tick
          [heading]="'BROADCAST_REQUEST.Individual Shifts' | translate"
          [isTicked]="card().individualShifts"
          (changed)="editor.change({ individualShifts: $event })"
        >
          {{ 'BROADCAST_REQUEST.Create Individual Shifts' | translate }}
        </app-tick>
      }
    </div>

    @if (card().broadCastToTeam && !isDirectHire()) {
      <app-drop-down
        [name]="'BROADCAST_REQUEST.Select Team/s' | translate"
        [isEmpty]="!card().selectedTeam"
        [error]="editor.errorAt('team')"
        (chosen)="selectedTeamChange($event)"
      >
        <option value="" disabled [selected]="!card().selectedTeam">
          {{ 'BROADCAST_REQUEST.Select Team/s' | translate }}
        </option>
        @for (team of teams(); track team._id) {
          <option [value]="team._id" [selected]="team._id === card().selectedTeam?._id">{{ team.name }}</option>
        }
      </app-drop-down>
    }

    @if (card().certificateRequired?.length && !isDirectHire()) {
      <div role="group" [attr.aria-labelledby]="card().key + '-credentials'">
        <span class="field-label" id="{{ card().key }}-credentials">
          {{ 'BROADCAST_REQUEST.Credential Restrictions' | translate }}
        </span>
        <div class="ticks">
          @for (credential of card().certificateRequired; track $index) {
            <app-tick [isTicked]="credential.isRequired" (changed)="certificateRequiredChange($index, $event)">
              {{ credential.type }}
            </app-tick>
          }
        </div>
      </div>
    }
  `,
  styleUrl: './card-section.scss',
  styles: `
    :host > .columns {
      align-items: end;
    }
    @container card (max-width: 299px) {
      .columns {
        grid-template-columns: minmax(0, 1fr);
      }
    }
    .ticks {
      display: flex;
      flex-wrap: wrap;
      gap: 8px 32px;
    }
  `,
})
export class CardOptionsComponent {
  /**
   * A template reaches only members of its class, so the imported enum is repeated here for the
   * comparisons with companyType().
   */
  protected readonly CompanyType = CompanyType;
  /**
   * When left out, the purchase order stays hidden, while the tip tick is shown, since undefined
   * differs from HEALTHCARE.
   */
  readonly companyType = input<string>();
  /**
   * True hides the purchase order, the team tick and list, the individual shifts and the
   * credentials. Break, transit allowance and tip don't depend on it.
   */
  readonly isDirectHire = input(false);
  readonly teams = input.required<readonly Team[]>();

  protected readonly editor = inject(CardEditor);
  /**
   * The signal, not its value: calling card() in a handler gives the state of that moment,
   * including a change made just before.
   */
  protected readonly card = this.editor.card;
  /**
   * '1' to '10' as strings, because the template compares them with travelTime by ===. None is the
   * separate string '0', which is truthy and so doesn't count as an empty choice.
   */
  protected readonly transitHours = Array.from({ length: 10 }, (_, index) => String(index + 1));

  /**
   * The drop-down hands over just an id, while the card holds the whole team. An id that isn't
   * among the teams gives undefined, which the template shows as nothing chosen.
   */
  protected selectedTeamChange(id: string): void {
    this.editor.change({ selectedTeam: this.teams().find(({ _id }) => _id === id) });
  }

  /**
   * The position is the $index of the template's loop. With three credentials, position 1 and
   * true, the second is copied with its tick set, and the other two stay the same objects in a new
   * array. A card without a list passes undefined on.
   */
  protected certificateRequiredChange(position: number, isRequired: boolean): void {
    const certificateRequired = this.card().certificateRequired?.map((credential, index) =>
      index === position ? { ...credential, isRequired } : credential,
    );
    // List and restrictions travel in one change, so they can't get out of step. The restrictions
    // come from the new local list, because card() still holds the old ticks at this point.
    this.editor.change({
      certificateRequired,
      certificateRestrictions: tickedCredentials(certificateRequired),
    });
  }
}
