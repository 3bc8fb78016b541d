import { Component, inject } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { JobService } from '@app/shifts/calls/job-service';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { type FetchOffers, OfferListComponent } from './offer-list-component';

/** The groups of shifts open to the worker. */
@Component({
  selector: 'app-recurring-shifts',
  imports: [HeaderComponent, IonHeader, OfferListComponent, TranslatePipe],
  template: `
    <ion-header class="ion-no-border"
      ><shared-header backPath="/talent-dashboard/home" [showBackButton]="true"
    /></ion-header>
    <app-offer-list
      [fetch]="fetch"
      [noShifts]="{ text: 'HOME_TALENT.no-shifts' | translate, imageUrl: 'assets/images/sorry.png' }"
    >
      <h1 class="page-title">{{ 'RECURRING_SHIFTS.title' | translate }}</h1>
    </app-offer-list>
  `,
})
export class RecurringShiftsPage {
  private readonly jobs = inject(JobService);
  protected readonly fetch: FetchOffers = (workerId) => this.jobs.getPlacesWorkedWithAvailableShiftsV2(workerId, true);
}
