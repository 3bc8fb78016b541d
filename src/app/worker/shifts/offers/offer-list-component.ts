/*
 * Loads the app settings together with a list of shifts and shows one of the load state, the empty
 * state or the cards. The page around it hands in the function that fetches, the content for an
 * empty list and anything to stand above the list. Pulling down and the cards share one reload, so
 * an answer to a shift can refresh the same data as the worker's own gesture.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import type { AvailableShiftsResult } from '@app/records/requests/shift-requests';
import { SignedInUser } from '@app/session/signed-in-user';
import { TalentDashboardService } from '@app/shifts/calls/talent-dashboard-service';
import { Load } from '@app/ui/page/load';
import { LoadStateComponent } from '@app/ui/page/load-state-component';
import { type EmptyStateContent, NoContextFoundComponent } from '@app/ui/page/no-context-found-component';
import { PullDownComponent } from '@app/ui/page/pull-down-component';
import { AvailableShiftsCardsComponent } from './available-shifts-cards-component';

/**
 * May resolve to undefined; the list treats that as a failed load and not as an empty list.
 */
export type FetchOffers = (workerId: string) => Promise<AvailableShiftsResult | undefined>;

/** The body of the three pages that list offered shifts; they differ in what they fetch. */
@Component({
  selector: 'app-offer-list',
  imports: [
    AvailableShiftsCardsComponent,
    IonContent,
    LoadStateComponent,
    NoContextFoundComponent,
    PullDownComponent,
    TranslatePipe,
  ],
  template: `
    <ion-content>
      <app-pull-down [refresh]="reload" />
      <div class="page">
        <ng-content />
        @let loaded = offers.value();
        <app-load-state
          [of]="offers"
          [isEmpty]="!loaded?.results?.length"
          [failed]="'HOME_TALENT.Shifts not loaded' | translate"
        >
          <app-no-context-found [noShiftsData]="noShifts()" />
        </app-load-state>
        @if (loaded && loaded.results.length && user(); as userData) {
          <app-available-shifts-cards
            [availableShiftsData]="loaded.results"
            [begun]="offers.begun()"
            [settings]="loaded.settings"
            [userData]="userData"
            [isApplication]="isApplication()"
            [reload]="reload"
          />
        }
      </div>
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class OfferListComponent {
  readonly fetch = input.required<FetchOffers>();
  readonly noShifts = input.required<EmptyStateContent>();
  readonly isApplication = input(false);

  private readonly dashboard = inject(TalentDashboardService);
  protected readonly user = inject(SignedInUser).user;
  /**
   * An arrow function, since it is handed to other components as a value and still has to find
   * this component. It reads the load only when called, so it may stand above it.
   */
  protected readonly reload = () => this.offers.reload();
  protected readonly offers = new Load(
    async () => {
      // Both requests run side by side, and if either fails the whole load does. Without a
      // signed-in worker the id is an empty string.
      const [settings, reply] = await Promise.all([this.dashboard.getSettings(), this.fetch()(this.user()?._id ?? '')]);
      // A reply without a list becomes an error, so that the worker reads that loading failed. An
      // empty list passes and shows the empty state instead.
      if (!reply?.results) throw new Error('The server sent no list');
      return { settings, results: reply.results };
    },
    // The worker's record check decides which shifts are offered.
    { per: () => this.user()?.vss },
  );
}
