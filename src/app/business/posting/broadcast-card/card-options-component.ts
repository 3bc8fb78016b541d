import { Component, input, output } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';
import { DropDownComponent } from '../../drop-down-component';
import type { Team } from '../../team/team';
import type { BroadcastCardState, CardChanges, CredentialChoice } from '../broadcast-card-state';
import { tickedCredentials } from './starting-values';
import { UnpaidBreakFieldComponent } from './unpaid-break-field-component';

/** On which terms the shift is posted, and to whom. */
@Component({
  selector: 'app-card-options',
  imports: [DropDownComponent, IonCheckbox, TranslatePipe, UnpaidBreakFieldComponent],
  templateUrl: './card-options-component.html',
  styleUrl: './card-section.css',
  styles: `
    .ticks {
      display: flex;
      flex-wrap: wrap;
      gap: 8px 32px;
    }
    .ticks .field-label {
      margin-bottom: 0;
    }
  `,
})
export class CardOptionsComponent {
  readonly card = input.required<BroadcastCardState>();
  readonly companyType = input<string>();
  readonly isDirectHire = input(false);
  readonly teams = input.required<readonly Team[]>();
  readonly changed = output<CardChanges>();

  protected readonly transitHours = Array.from({ length: 10 }, (_, index) => String(index + 1));

  protected selectedTeamChange(id: string): void {
    this.changed.emit({ selectedTeam: this.teams().find(({ _id }) => _id === id) });
  }

  protected certificateRequiredChange(changed: CredentialChoice, isRequired: boolean): void {
    const certificateRequired = this.card().certificateRequired?.map((credential) =>
      credential === changed ? { ...credential, isRequired } : credential,
    );
    this.changed.emit({
      certificateRequired,
      certificateRestrictions: tickedCredentials(certificateRequired ?? []),
    });
  }
}
