/*
 * Shows a card that links to the page for adding referrals, with a button that puts the card away.
 * The stored answer is read when the component is made and then kept in a signal that the template
 * follows; the button changes both the storage and the signal. The card needs two things at once:
 * an answer that it isn't hidden, and a signed-in worker whose profile is approved.
 */
import { Component, inject, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { SignedInUser } from '@app/session/signed-in-user';

/** Leads to the referrals until the worker has sent it away, and then never again on this device. */
@Component({
  selector: 'app-referral-banner',
  imports: [RouterLink],
  template: `
    @if (!isHidden() && user()?.profile_approved) {
      <div class="card">
        <a routerLink="/talent-dashboard/add-referrals">
          <i class="fa fa-users" aria-hidden="true"></i>
          Refer your friends and earn money
        </a>
        <button type="button" class="icon-button" aria-label="Hide referrals" (click)="hide()">
          <i class="fa fa-times" aria-hidden="true"></i>
        </button>
      </div>
    }
  `,
  styles: `
    .card {
      display: flex;
      align-items: center;
      margin-bottom: 24px;
      padding: 4px 4px 4px 16px;
      font-size: 14px;
    }
    a {
      display: flex;
      flex: 1;
      align-items: center;
      gap: 12px;
      min-height: 44px;
    }
    .icon-button {
      color: var(--r-text-3);
      font-size: 14px;
    }
  `,
})
export class ReferralBannerComponent {
  private readonly storage = inject(LocalStorageService);
  protected readonly user = inject(SignedInUser).user;
  /**
   * Hidden until the storage has answered, so that the card doesn't flash up for a worker who has
   * sent it away.
   */
  protected readonly isHidden = signal(true);

  constructor() {
    void this.storage.getRemoveReferralBannerPopup().then((isHidden) => this.isHidden.set(isHidden));
  }

  protected hide(): void {
    this.storage.setRemoveReferralBannerPopup(true);
    this.isHidden.set(true);
  }
}
