/*
 * Shows the portrait, name, rating and signal indicators of the one user record it is given. The
 * portrait is left out while the record has no picture address. A missing or zero rating reads as
 * a plain 0, any other with two decimals, so 4.5 becomes 4.50.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { isVaccinated } from '@app/records/users/is-vaccinated';
import type { UserRecord } from '@app/records/users/user-record';
import { PortraitComponent } from '@app/ui/badges/portrait-component';
import { SignalsIndicatorsComponent } from '@app/ui/badges/signals-indicators-component';

/** Who is signed in, over the worker's side menu. */
@Component({
  selector: 'app-worker-menu-head',
  imports: [DecimalPipe, PortraitComponent, SignalsIndicatorsComponent],
  template: `
    <div class="person">
      @if (user().profileUrl?.url; as source) {
        <app-portrait
          verifiedLabel="Approved"
          [picture]="source"
          [isVerified]="!!user().profile_approved"
          [isVaccinated]="isVaccinated()"
        />
      }
      <div>
        <h2>{{ user().firstName }} {{ user().lastName }}</h2>
        <p class="figures">
          <i class="fa fa-star" aria-hidden="true"></i>
          <span class="visually-hidden">Rating</span>
          {{ user().aggregated_rating ? (user().aggregated_rating | number: '1.2-2') : 0 }}
        </p>
      </div>
    </div>
    <shared-signals-indicators [userData]="user()" [showTotalShifts]="true" />
  `,
  styles: `
    :host {
      --signal-ground: none;
      /* Each as wide as its label, so that most stay on one line. */
      --signal-basis: auto;
      --signal-wrap: nowrap;
      display: block;
      padding: 0 8px 12px 16px;
      border-bottom: 1px solid var(--r-line);
    }
    .person {
      --size: 60px;
      display: flex;
      align-items: center;
      gap: 14px;
      margin-bottom: 8px;
    }
    h2 {
      font-size: 18px;
      line-height: 24px;
    }
    p {
      font-weight: 600;
    }
    .fa {
      margin-inline-end: 4px;
      color: var(--r-brand);
      font-size: 14px;
    }
  `,
})
export class WorkerMenuHeadComponent {
  /**
   * Required, so the parent has to have a record before it draws this component; reading the input
   * unset throws. `profile_approved` may be a number as well as a boolean, hence the `!!` in the
   * template.
   */
  readonly user = input.required<UserRecord>();
  /**
   * Inside the arrow function the bare name is the imported function, not this field, which is
   * reached only through `this`.
   */
  protected readonly isVaccinated = computed(() => isVaccinated(this.user()));
}
