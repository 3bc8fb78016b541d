/*
 * Offers a worker two kinds of work and turns the tap on a card into both the stored choice and
 * the move to the next page. One word from the template's list serves as image name, label and
 * stored value: 'healthcare' shows assets/images/healthcare-worker.png and reaches action()
 * unchanged. A new word therefore needs a picture of the same pattern. There is no separate
 * confirmation, since action() stores and navigates in one go.
 */
import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { LocalStorageService } from '@app/core/storage/local-storage-service';
import { NavigationStep } from '@app/records/onboarding/navigation-step';
import { SignedInUser } from '@app/session/signed-in-user';
import { recordStep } from '../record-step';
import { ONBOARDING_DASHBOARD } from '../step-basics';
import { StepFrameComponent } from '../step-frame-component';

/** Where a worker's sign-up begins. */
@Component({
  selector: 'app-expertise',
  imports: [StepFrameComponent],
  template: `
    <app-step-frame lead="What type of worker" heading="are you?" backPath="/auth/onboarding-type" button="">
      @for (expertise of ['healthcare', 'hospitality']; track expertise) {
        @if (!$first) {
          <p class="secondary">or</p>
        }
        <button type="button" class="card" (click)="action(expertise)">
          <img [src]="'assets/images/' + expertise + '-worker.png'" alt="" width="88" height="88" />
          <span
            >I'm a <b>{{ expertise }}</b> worker</span
          >
          <span class="select">Select <i class="fa fa-arrow-right" aria-hidden="true"></i></span>
        </button>
      }
    </app-step-frame>
  `,
  styles: `
    p {
      text-align: center;
    }
    .card {
      display: grid;
      grid-template-columns: auto 1fr;
      gap: 12px 20px;
      align-items: center;
      justify-items: start;
      margin: 0;
      padding: 20px;
      background: var(--r-tint);
      font-size: 17px;
      text-align: start;
    }
    img {
      grid-row: span 2;
    }
    .select {
      display: flex;
      align-items: center;
      gap: 12px;
      min-height: 44px;
      padding: 0 22px;
      border-radius: 22px;
      background: var(--r-strong);
      color: #fff;
      font-size: 16px;
      font-weight: 650;
    }
    .card:hover .select {
      background: var(--r-press);
    }
  `,
})
export class ExpertisePage {
  private readonly storage = inject(LocalStorageService);
  private readonly nav = inject(NavController);
  /**
   * Kept as something to call, not as a value, so action() sees who is signed in at the moment of
   * the tap and not at the moment the page was built.
   */
  private readonly user = inject(SignedInUser).user;

  constructor() {
    // The constructor runs once for a page instance. Ionic keeps a page alive while later ones lie
    // on top of it, so coming back to it does not make this call again.
    recordStep(NavigationStep.STAFFER_EXPERTISE);
  }

  /**
   * The type admits any string, but the template passes only the two words of its list.
   */
  protected action(expertise: string): void {
    // Stored before the navigation starts, so the choice is handed over before the next page is
    // asked for.
    this.storage.setExpertise(expertise);
    // The account form would send a signed-in worker back here.
    void this.nav.navigateForward(this.user() ? ONBOARDING_DASHBOARD : '/onboarding-staffer/contractor-information');
  }
}
