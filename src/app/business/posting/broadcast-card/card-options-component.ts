import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DropDownComponent } from '@app/ui/pickers/drop-down-component';
import { CompanyType } from '@app/records/users/company-type';
import type { Team } from '@app/records/users/team';
import { CardEditor } from './card-editor';
import { tickedCredentials } from './starting-values';
import { TickComponent } from './tick-component';
import { UnpaidBreakFieldComponent } from './unpaid-break-field-component';

/** On which terms the shift is posted, and to whom. */
@Component({
  selector: 'app-card-options',
  imports: [DropDownComponent, TickComponent, TranslatePipe, UnpaidBreakFieldComponent],
  templateUrl: './card-options-component.html',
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
  protected readonly CompanyType = CompanyType;
  readonly companyType = input<string>();
  readonly isDirectHire = input(false);
  readonly teams = input.required<readonly Team[]>();

  protected readonly editor = inject(CardEditor);
  protected readonly card = this.editor.card;
  protected readonly transitHours = Array.from({ length: 10 }, (_, index) => String(index + 1));

  protected selectedTeamChange(id: string): void {
    this.editor.change({ selectedTeam: this.teams().find(({ _id }) => _id === id) });
  }

  protected certificateRequiredChange(position: number, isRequired: boolean): void {
    const certificateRequired = this.card().certificateRequired?.map((credential, index) =>
      index === position ? { ...credential, isRequired } : credential,
    );
    this.editor.change({
      certificateRequired,
      certificateRestrictions: tickedCredentials(certificateRequired ?? []),
    });
  }
}
