/*
 * Puts a header and, for workers who have finished signing up, the bottom bar around the shared
 * offer list, and tells that list to fetch the applied shifts. Marking the list as applications
 * makes a withdrawn shift disappear from it.
 */
import { Component, inject } from '@angular/core';
import { SignedInUser } from '@app/session/signed-in-user';
import { JobService } from '@app/shifts/calls/job-service';
import { ContractorHeaderComponent } from '@app/ui/headers/contractor-header-component';
import { BottomBarComponent } from '@app/notifications/tab-bar/bottom-bar-component';
import { leadingToShifts } from '../no-shifts';
import { type FetchOffers, OfferListComponent } from './offer-list-component';

/** The shifts that the worker has applied for and hasn't been answered about. */
@Component({
  selector: 'app-my-applications',
  imports: [BottomBarComponent, ContractorHeaderComponent, OfferListComponent],
  template: `
    <app-contractor-header subTitle="My Applications" [showImg]="true" [userData]="user()" />
    <app-offer-list [fetch]="fetch" [noShifts]="noShifts" [isApplication]="true" />
    @if (user()?.isSignupProcessComplete) {
      <app-bottom-bar />
    }
  `,
})
export class MyApplicationsPage {
  private readonly jobs = inject(JobService);
  protected readonly user = inject(SignedInUser).user;
  /**
   * The empty list offers a button that leads to the available shifts.
   */
  protected readonly noShifts = leadingToShifts('No applications found');
  /**
   * The list passes a worker id to whatever fetches; this call has no use for it and leaves it
   * out.
   */
  protected readonly fetch: FetchOffers = () => this.jobs.getAppliedShifts();
}
