/*
 * Lists the teams of the signed-in business, each as a link to its edit page, with a button that
 * leads to adding a new one. One load feeds the whole page: the load state covers waiting and the
 * empty case, the loop draws the teams that arrived, and the frame's refresh runs the same load
 * again.
 */
import { Component, inject } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { BusinessFrameComponent } from '../../business-frame-component';
import { TeamsService } from './teams-service';

@Component({
  selector: 'app-teams',
  imports: [BusinessFrameComponent, IonButton, LoadStateComponent, RouterLink, TranslatePipe],
  template: `
    <app-business-frame
      column="narrow"
      inCapitals
      [heading]="'TEAMS.title' | translate"
      [refresh]="() => teams.reload()"
    >
      <ion-button expand="block" (click)="addTeam()">+ {{ 'TEAMS.Add new team' | translate }}</ion-button>
      <h2>{{ 'TEAMS.Your Teams' | translate }}</h2>
      <app-load-state [of]="teams">
        <strong class="card empty-list">{{ 'TEAMS.No Teams assigned' | translate }}</strong>
      </app-load-state>
      @for (team of teams.value(); track team._id) {
        <a class="card row" [routerLink]="['/company-dashboard/edit-team', team._id]">
          <img src="assets/images/peoples.png" alt="" width="36" height="36" />
          <h3 class="grow">{{ team.name }}</h3>
          <span class="edit">
            <img src="assets/images/edit-pencil.png" alt="" width="18" height="18" />
            {{ 'TEAMS.EDIT' | translate }}
          </span>
        </a>
      }
    </app-business-frame>
  `,
  styles: `
    .row {
      padding-block: 16px;
      text-decoration: none;
    }
    h3 {
      text-transform: capitalize;
      color: var(--r-ink);
    }
    .edit {
      display: flex;
      flex: none;
      align-items: center;
      gap: 6px;
      font-size: 14px;
    }
    h2 {
      margin: 24px 0 12px;
    }
  `,
})
export class TeamsPage {
  private readonly service = inject(TeamsService);
  private readonly router = inject(Router);

  /**
   * The template hands the frame an arrow function that calls reload on this object, not the bare
   * method, which would lose its `this`.
   */
  protected readonly teams = new Load(() => this.service.getTeams());

  /**
   * Navigates by an absolute address, so it works the same wherever the page is mounted. The
   * outcome of the navigation is dropped on purpose with `void`.
   */
  protected addTeam(): void {
    void this.router.navigateByUrl('/company-dashboard/add-team');
  }
}
