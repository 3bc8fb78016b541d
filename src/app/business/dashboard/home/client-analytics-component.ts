/*
 * Loads the client's card data and shows it as a grid of cards. The cards field runs the request
 * and turns the answer into texts with analyticsCards; the template reads its value for the cards
 * and isWaiting for four placeholders of fixed height. The load state is given 0 shapes, as the
 * placeholders here fill that part.
 */
import { Component, inject } from '@angular/core';
import { SignedInUser } from '@app/session/signed-in-user';
import { CompanyDashboardService } from '@app/shifts/calls/company-dashboard-service';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { OwnClock } from '@app/session/own-clock';
import { businessToday } from '../../calendar/business-today';
import { AnalyticsCardComponent } from './analytics-card-component';
import { analyticsCards } from './analytics-cards';

@Component({
  selector: 'app-client-analytics',
  imports: [AnalyticsCardComponent, LoadStateComponent],
  template: `
    <p class="caption">Last 30 days</p>
    <app-load-state [of]="cards" [shapes]="0" />
    <div class="four">
      @for (card of cards.value(); track $index) {
        <app-analytics-card [cardData]="card" />
      }
      @for (shape of cards.isWaiting() ? [1, 2, 3, 4] : []; track shape) {
        <div class="card loading-card" aria-hidden="true"><i></i><i></i><i></i></div>
      }
    </div>
  `,
  styles: `
    p {
      margin-bottom: 6px;
      text-align: end;
    }
    .four {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(260px, 100%), 1fr));
      gap: 12px;
    }
    .loading-card {
      height: 204px;
      margin: 0;
    }
    @media (min-width: 1100px) {
      .four {
        grid-template-columns: 4fr 4fr 3fr 3fr;
      }
    }
  `,
})
export class ClientAnalyticsComponent {
  private readonly company = inject(CompanyDashboardService);
  private readonly user = inject(SignedInUser).user;
  private readonly zone = inject(OwnClock).zone;

  readonly cards = new Load(
    async () => {
      // Read inside the load, so a later run uses the user and zone of that moment. Without an
      // entity the request goes out with an empty id.
      const entityId = this.user()?.entityId?._id ?? '';
      return analyticsCards(await this.company.getClientDashboardCardsData(entityId, this.zone()));
    },
    { also: businessToday().today },
  );
}
