/*
 * Lets the user pick a team and then adds the worker to that team's member list. The two steps
 * share `teamId`: the pick fills it and the request reads it. Without a pick, `ask` answers false.
 */
import { Service, inject } from '@angular/core';
import { logError } from '@app/core/errors/log-error';
import type { Team } from '@app/records/users/team';
import { ActionRunner } from '@app/ui/page/action-runner';
import { LoadingService } from '@app/ui/popups/loading-service';
import { PopupService } from '@app/ui/popups/popup-service';
import { sorry, success } from '../messages';
import { TeamsService } from './teams-service';

const UNABLE = 'Unable to add staffer right now';

/** Lets the business pick one of its teams and adds a worker to it. */
@Service()
export class AddToTeamService {
  private readonly teams = inject(TeamsService);
  private readonly actions = inject(ActionRunner);
  private readonly popups = inject(PopupService);
  private readonly loading = inject(LoadingService);

  addToTeam(workerId: string, heading = 'Success!'): Promise<boolean> {
    let teamId = '';
    return this.actions.run('add-to-team', {
      ask: async () => (teamId = (await this.pickTeam())?._id ?? '') !== '',
      // Decides on the ids handed in here, not on those of the team as picked. Null stands for no
      // change: with a and b in the team, adding b gives null, and adding c gives a, b, c.
      send: () => this.teams.changeMembers(teamId, (ids) => (ids.includes(workerId) ? null : [...ids, workerId])),
      // No members here means that nothing was changed, which is told as a worker already in the
      // team and not as a success.
      done: (members) =>
        members
          ? success('Team updated Successfully', { heading })
          : this.popups.tell('Sorry!', 'Contractor already exist in the team', 'sorry1'),
      failed: sorry(UNABLE),
    });
  }

  /**
   * Handles its own failures: they are logged, told and turned into undefined, the same answer as
   * for a business without teams.
   */
  private async pickTeam(): Promise<Team | undefined> {
    try {
      const teams = await this.loading.during(() => this.teams.getTeams());
      // The `await` keeps a failure of the picker, such as an import that doesn't load, inside
      // this `try`. A bare return would let it past the `catch`.
      if (teams.length) return await this.openPicker(teams);
      await this.popups.tell('Sorry!', 'No team found', 'sorry1');
    } catch (error) {
      logError(error);
      await this.popups.tell('Sorry!', UNABLE, 'sorry1');
    }
    return undefined;
  }

  private async openPicker(teams: Team[]): Promise<Team | undefined> {
    const { PreviousHireAddToTeamComponent: component } = await import('./previous-hire-add-to-team-component');
    const look = { label: 'Select Team', cssClass: 'forgotPassModal', backdropDismiss: true };
    return (await this.popups.open<Team>({ ...look, component, componentProps: { teams } })).data;
  }
}
