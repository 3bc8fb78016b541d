/*
 * Gives the offer list a header with a way back home, a translated heading and the call that
 * fetches open shifts. The pages that use it differ in the heading and in whether they ask for
 * groups only.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { JobService } from '@app/shifts/calls/job-service';
import { HeaderComponent } from '@app/ui/headers/header-component';
import { type FetchOffers, OfferListComponent } from './offer-list-component';

/** A whole page of the shifts open to the worker. */
@Component({
  selector: 'app-open-offers',
  imports: [HeaderComponent, OfferListComponent, TranslatePipe],
  template: `
    <shared-header backPath="/talent-dashboard/home" [showBackButton]="true" />
    <app-offer-list
      [fetch]="fetch"
      [noShifts]="{ text: 'HOME_TALENT.no-shifts' | translate, imageUrl: 'assets/images/sorry.png' }"
    >
      <h1 class="page-title">{{ headingKey() | translate }}</h1>
    </app-offer-list>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class OpenOffersComponent {
  readonly headingKey = input.required<string>();
  /**
   * Stays undefined where a page doesn't set it, and goes to the server call like that.
   */
  readonly groupsOnly = input<boolean>();

  private readonly jobs = inject(JobService);
  /**
   * Reads the input when the list fetches and not when the field is set up, because inputs have no
   * values yet at that point.
   */
  protected readonly fetch: FetchOffers = (workerId) =>
    this.jobs.getPlacesWorkedWithAvailableShiftsV2(workerId, this.groupsOnly());
}
