/*
 * Asks for one of the given teams in a dialog. Cancelling closes it without a value, while
 * submitting turns the selected id back into its team record and closes with that.
 */
import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { Team } from '@app/records/users/team';
import { ownModal } from '@app/ui/popups/own-modal';

/** Closes with the chosen team, or with nothing. */
@Component({
  selector: 'app-previous-hire-add-to-team',
  imports: [IonButton],
  template: `
    <h2>Select Team</h2>
    <select #choice class="field" aria-label="Team">
      <option value="" selected disabled>Select Team*</option>
      @for (team of teams(); track team._id) {
        <option [value]="team._id">{{ team.name }}</option>
      }
    </select>
    <div class="actions">
      <ion-button fill="outline" (click)="close()">CANCEL</ion-button>
      <ion-button (click)="submit(choice)">SUBMIT</ion-button>
    </div>
  `,
  styles: `
    h2 {
      text-align: center;
      text-transform: uppercase;
    }
  `,
  host: { class: 'dialog' },
})
export class PreviousHireAddToTeamComponent {
  readonly teams = input.required<readonly Team[]>();

  protected readonly close = ownModal<Team>();

  protected submit(choice: HTMLSelectElement): void {
    // The placeholder option stands for no team, so submitting before a choice finds nothing: the
    // dialog then stays open and the focus moves to the list.
    const team = this.teams().find(({ _id }) => _id === choice.value);
    if (team) void this.close(team);
    else choice.focus();
  }
}
