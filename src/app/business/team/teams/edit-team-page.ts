/*
 * Shows one team for editing: its invitation, the workers to tick, and buttons to save or delete.
 * The id in the route decides which team is loaded. The user's changes are kept as a map of ticks
 * laid over the saved member ids, not as a finished list. The ids shown as ticked and the ids sent
 * on saving come from the same calculation, run over different member lists.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { ActionRunner } from '@app/ui/page/action-runner';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { NothingFoundComponent } from '@app/ui/page/nothing-found-component';
import { whileShown } from '@app/ui/page/while-shown';
import { PopupService } from '@app/ui/popups/popup-service';
import { BusinessFrameComponent } from '../../business-frame-component';
import { sorry, success } from '../messages';
import { MemberTicksComponent } from './member-ticks-component';
import { TeamInvitationComponent } from './team-invitation-component';
import { type Ticks, eachOnce, idsOf, membersAfter, membersOf } from './team-rules';
import { TeamsService } from './teams-service';

@Component({
  selector: 'app-edit-team',
  imports: [
    BusinessFrameComponent,
    IonButton,
    LoadStateComponent,
    MemberTicksComponent,
    NothingFoundComponent,
    TeamInvitationComponent,
    TranslatePipe,
  ],
  template: `
    <app-business-frame column="narrow" [showBackButton]="true">
      @let found = team.value();
      <h1 [class]="found ? 'team-banner' : 'visually-hidden'">
        @if (found) {
          <img src="assets/images/peoples.png" alt="" width="36" height="36" />
        }
        {{ found?.name ?? ('TEAMS.title' | translate) }}
      </h1>
      <app-load-state [of]="team">
        <app-nothing-found>{{ 'TEAMS.No Team Found' | translate }}</app-nothing-found>
      </app-load-state>
      @if (found) {
        <app-team-invitation [code]="found.code" />
        <h2>{{ 'TEAMS.Select Team Members' | translate }}</h2>
        <app-load-state [of]="others" [shapes]="0" />
        <app-member-ticks [workers]="candidates()" [ticked]="chosen()" (tick)="tick($event)" />
        <div class="actions">
          <ion-button fill="outline" color="danger" (click)="remove()">
            <img slot="start" src="assets/images/dustbin.png" alt="" width="20" height="20" />
            {{ 'TEAMS.Remove Team' | translate }}
          </ion-button>
          <ion-button (click)="update()">+ {{ 'TEAMS.Update Team' | translate }}</ion-button>
        </div>
      }
    </app-business-frame>
  `,
  styleUrl: './team-pages.scss',
})
export class EditTeamPage {
  private readonly teams = inject(TeamsService);
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly route = inject(ActivatedRoute);
  /**
   * Follows the route instead of reading it once, so a page that is kept for another id moves on
   * to that team. The snapshot gives the signal a value from the start.
   */
  private readonly params = toSignal(this.route.paramMap, { initialValue: this.route.snapshot.paramMap });
  private readonly teamId = computed(() => this.params().get('id') ?? '');

  protected readonly team = new Load(() => this.teams.getTeam(this.teamId()), { per: this.teamId });
  protected readonly others = new Load(() => this.teams.getCandidates());
  /**
   * The team's members lead, and eachOnce keeps the first record of an id, so a worker in both
   * lists appears once, among the members. Members that getCandidates doesn't return stay listed,
   * and the members show before the others have loaded.
   */
  protected readonly candidates = computed(() =>
    eachOnce([...membersOf(this.team.value()), ...(this.others.value() ?? [])]),
  );
  /**
   * Starts over from the loaded team whenever that changes, yet can also be set by hand, as update
   * does after a save.
   */
  private readonly savedMembers = linkedSignal(() => idsOf(membersOf(this.team.value())));
  private readonly ticks = signal<Ticks>(new Map());
  protected readonly chosen = computed(() => new Set(this.ticksOver(this.savedMembers())));

  constructor() {
    whileShown(() => this.ticks.set(new Map()));
  }

  protected tick([id, isTicked]: [string, boolean]): void {
    // The map is copied because a signal that is given the same object again notifies nobody.
    this.ticks.update((ticks) => new Map(ticks).set(id, isTicked));
  }

  protected update(): Promise<boolean> {
    return this.actions.run(`team:${this.teamId()}`, {
      ask: () => this.hasMembers(),
      // The ticks are applied to the ids the server holds now, not to savedMembers. Say a and b
      // were saved, c was ticked, b was unticked and d has joined meanwhile: a, b, d becomes a, c,
      // d.
      send: () => this.teams.changeMembers(this.teamId(), (members) => this.ticksOver(members)),
      after: (members) => {
        // Both steps belong together: with the ticks emptied alone, chosen would fall back to the
        // ids from before the save.
        this.savedMembers.set(members ?? []);
        this.ticks.set(new Map());
      },
      done: success('Team updated Successfully'),
      failed: sorry('Unable to add staffer right now'),
    });
  }

  protected remove(): Promise<boolean> {
    return this.actions.run(`team:${this.teamId()}`, {
      ask: {
        heading: 'Are you sure?',
        message: 'Are you sure you want to delete this team ?',
        yes: 'Yes',
        no: 'No',
        isDestructive: true,
      },
      send: () => this.teams.deleteTeam(this.teamId()),
      done: success('Team deleted successfully!', { navigateRoute: 'company-dashboard/teams' }),
      failed: sorry('Unable to delete right now'),
      reload: () => this.team.reload(),
    });
  }

  private ticksOver(members: readonly string[]): string[] {
    return membersAfter(this.ticks(), idsOf(this.candidates()), members);
  }

  private async hasMembers(): Promise<boolean> {
    // Stops an update that would leave nobody ticked. The count is taken over savedMembers, before
    // the current ids are fetched.
    if (this.chosen().size) return true;
    await this.popups.tell('Sorry!', 'Please select the contractor to add in the team', 'sorry1');
    return false;
  }
}
