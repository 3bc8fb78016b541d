import { Component, inject } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { TeamsService } from './teams-service';

@Component({
  selector: 'app-teams',
  imports: [
    HeaderComponent,
    IonButton,
    IonContent,
    IonHeader,
    IonRefresher,
    IonRefresherContent,
    LoadStateComponent,
    RouterLink,
    TranslatePipe,
  ],
  template: `
    <ion-header class="ion-no-border"><shared-header /></ion-header>
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="teams.refresh($event)"><ion-refresher-content /></ion-refresher>
      <div class="page narrow">
        <h1 class="page-title capitals">{{ 'TEAMS.title' | translate }}</h1>
        <ion-button expand="block" (click)="addTeam()">+ {{ 'TEAMS.Add new team' | translate }}</ion-button>
        <h2>{{ 'TEAMS.Your Teams' | translate }}</h2>
        <app-load-state [of]="teams">
          <strong class="card empty-list">{{ 'TEAMS.No Teams assigned' | translate }}</strong>
        </app-load-state>
        @for (team of teams.value(); track team._id) {
          <a class="card row" [routerLink]="['/company-dashboard/edit-team', team._id]">
            <img src="assets/images/peoples.png" alt="" width="36" height="36" />
            <h3 class="grow name">{{ team.name }}</h3>
            <span class="edit">
              <img src="assets/images/edit-pencil.png" alt="" width="18" height="18" />
              {{ 'TEAMS.EDIT' | translate }}
            </span>
          </a>
        }
      </div>
    </ion-content>
  `,
  styleUrl: '../../business-page.scss',
  styles: `
    .row {
      padding: 16px;
      text-decoration: none;
    }
    h3 {
      color: var(--r-ink);
    }
    .edit {
      display: flex;
      flex: none;
      align-items: center;
      gap: 6px;
      font-size: 14px;
    }
  `,
})
export class TeamsPage {
  private readonly service = inject(TeamsService);
  private readonly router = inject(Router);

  protected readonly teams = new Load(() => this.service.getTeams());

  protected addTeam(): void {
    void this.router.navigateByUrl('/company-dashboard/add-team');
  }
}
