/*
 * Creates a team from a name and a choice of workers. The ticks are kept apart from the loaded
 * candidates, and `chosen` combines the two into the set that the list displays and the request
 * sends. `finish` hands the check, the request and the clearing of the form to the action runner
 * as one action.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { PopupService } from '@app/ui/popups/popup-service';
import { BusinessFrameComponent } from '../../business-frame-component';
import { sorry, success } from '../messages';
import { MemberTicksComponent } from './member-ticks-component';
import { type Ticks, idsOf, membersAfter } from './team-rules';
import { TeamsService } from './teams-service';

@Component({
  selector: 'app-add-team',
  imports: [BusinessFrameComponent, IonButton, IonInput, LoadStateComponent, MemberTicksComponent, TranslatePipe],
  template: `
    <app-business-frame
      column="narrow"
      inCapitals
      [heading]="'TEAMS.Add a new Team' | translate"
      [showBackButton]="true"
    >
      <app-load-state [of]="candidates" [shapes]="2">
        <div class="empty-list">
          <i class="fa fa-frown" aria-hidden="true"></i>
          <strong>No Staffer Found</strong>
        </div>
      </app-load-state>
      @let workers = candidates.value() ?? [];
      @if (workers.length) {
        <ion-input
          fill="outline"
          labelPlacement="floating"
          label="Team Name "
          [value]="name()"
          (ionInput)="name.set($event.detail.value ?? '')"
        />
        <h2>{{ 'TEAMS.Select Team Members' | translate }}</h2>
        @if (isListOpen()) {
          <app-member-ticks [workers]="workers" [ticked]="chosen()" (tick)="tick($event)" />
        } @else {
          <button type="button" class="field" (click)="isListOpen.set(true)">
            <span>{{ 'TEAMS.Select Rostly' | translate }}</span>
            <i class="fa fa-chevron-down" aria-hidden="true"></i>
          </button>
        }
        @if (name()) {
          <p class="team-banner"><img src="assets/images/peoples.png" alt="" width="36" height="36" />{{ name() }}</p>
        }
        <div class="actions">
          <ion-button (click)="finish()">{{ 'TEAMS.Finish' | translate }}</ion-button>
        </div>
      }
    </app-business-frame>
  `,
  styleUrl: './team-pages.scss',
})
export class AddTeamPage {
  private readonly teams = inject(TeamsService);
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);

  protected readonly candidates = new Load(() => this.teams.getCandidates());
  protected readonly name = signal('');
  /**
   * Goes one way: the field opens the list, and nothing on this page closes it again.
   */
  protected readonly isListOpen = signal(false);
  /**
   * Has entries only for workers who were ticked or unticked. No entry means untouched.
   */
  private readonly ticks = signal<Ticks>(new Map());
  /**
   * A new team has no members yet, hence the empty list at the end, and so a worker needs a tick
   * to count. With a ticked, b unticked again and c untouched, the set holds a alone.
   */
  protected readonly chosen = computed(
    () => new Set(membersAfter(this.ticks(), idsOf(this.candidates.value() ?? []), [])),
  );

  /**
   * Copies the map because a signal compares by identity. If the old map were changed and
   * returned, `chosen` wouldn't be computed again and the list would keep its old ticks.
   */
  protected tick([id, isTicked]: [string, boolean]): void {
    this.ticks.update((ticks) => new Map(ticks).set(id, isTicked));
  }

  protected finish(): Promise<boolean> {
    return this.actions.run('create-team', {
      ask: () => this.isComplete(),
      // Reads the name and the set when the request is made, so they must not be cleared before
      // that.
      send: () => this.teams.createTeam(this.name(), [...this.chosen()]),
      // Empties the form, so that the page doesn't still hold the finished team if it stays alive
      // or is used again.
      after: () => {
        this.name.set('');
        this.ticks.set(new Map());
      },
      done: success('Team created successfully', { navigateRoute: 'company-dashboard/teams' }),
      failed: sorry('Unable to create team right now'),
    });
  }

  /**
   * The two complaints don't exclude each other: with no members and no name, the user gets both
   * popups, the second once the first is done.
   */
  private async isComplete(): Promise<boolean> {
    // Both answers are taken before a popup opens, so the result describes the form as it was when
    // the button was pressed.
    const hasMembers = this.chosen().size > 0;
    const hasName = this.name() !== '';
    if (!hasMembers) await this.popups.tell('Select Rostly!', 'Please Select rostly', 'profile');
    if (!hasName) await this.popups.tell('Enter Team Name!', 'Please Enter Team Name', 'profile');
    return hasMembers && hasName;
  }
}
