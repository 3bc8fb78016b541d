/*
 * Stacks the notices, the analytics cards and the upcoming shifts in one scrolling page, and holds
 * no data itself. Pulling down calls doRefresh of the shifts container, reached through its
 * template variable, so that gesture isn't wired to the analytics cards.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { isPhone } from '@app/core/device/platform';
import { PullDownComponent } from '@app/ui/page/pull-down-component';
import { ClientUpcomingShiftsContainerComponent } from '../upcoming/client-upcoming-shifts-container-component';
import { ClientAnalyticsComponent } from './client-analytics-component';
import { HomeNoticesComponent } from './home-notices-component';

/** The business's home on desktops. */
@Component({
  selector: 'app-company-dashboard',
  imports: [
    ClientAnalyticsComponent,
    ClientUpcomingShiftsContainerComponent,
    HomeNoticesComponent,
    IonContent,
    PullDownComponent,
  ],
  template: `
    <ion-content>
      <app-pull-down [refresh]="upcoming.doRefresh" />
      <div class="page">
        <!-- The frame shows the heading, unless the window has been made narrow. -->
        @if (isPhone()) {
          <h1 class="visually-hidden">Home</h1>
        }
        <app-home-notices />
        <app-client-analytics />
        <app-client-upcoming-shifts-container #upcoming />
      </div>
    </ion-content>
  `,
  styles: `
    .page {
      max-width: 1600px;
      padding: 6px 28px 24px;
    }
  `,
})
export class CompanyDashboardPage {
  /**
   * A template reaches only members of its class, so the imported function is held here for the
   * check around the hidden heading.
   */
  protected readonly isPhone = isPhone;
}
