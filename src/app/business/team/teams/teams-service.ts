import { Service, inject } from '@angular/core';
import type { Team } from '@app/records/users/team';
import type { UserRecord } from '@app/records/users/user-record';
import { SignedInUser } from '@app/session/signed-in-user';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { idsOf, membersOf, workersAmong } from './team-rules';

/** The teams of the signed-in business. */
@Service()
export class TeamsService {
  private readonly company = inject(CompanyDashboardService);
  private readonly user = inject(SignedInUser).user;

  getTeams(): Promise<Team[]> {
    return this.company.getTeams(this.entityId());
  }

  async getTeam(teamId: string): Promise<Team | null> {
    return (await this.getTeams()).find(({ _id }) => _id === teamId) ?? null;
  }

  /** The workers of the business's own province. */
  async getCandidates(): Promise<UserRecord[]> {
    return workersAmong(await this.company.getStaffers(this.user()?.address?.province ?? ''));
  }

  createTeam(name: string, staffers: string[]): Promise<unknown> {
    return this.company.createTeam({ staffers, entityId: this.entityId(), name });
  }

  /**
   * The server only replaces the whole list, and workers join by code at any time: so the change is made to the
   * members as they are now. Gives the new ids, or null where the change found nothing to do.
   */
  async changeMembers(teamId: string, change: (members: string[]) => string[] | null): Promise<string[] | null> {
    const teamStaffers = change(idsOf(membersOf(await this.getTeam(teamId))));
    if (teamStaffers) await this.company.updateTeam(teamId, { teamStaffers });
    return teamStaffers;
  }

  deleteTeam(teamId: string): Promise<unknown> {
    return this.company.deleteTeam(teamId);
  }

  private entityId(): string {
    return this.user()?.entityId?._id ?? '';
  }
}
