import { Component, output } from '@angular/core';

export const AccountTypeChoice = { TALENT: 'talent', COMPANY: 'company' } as const;
export type AccountTypeChoice = (typeof AccountTypeChoice)[keyof typeof AccountTypeChoice];

@Component({
  selector: 'app-onboarding-form',
  template: `
    <h1 class="page-title">Welcome to <span>Rostly</span></h1>
    <p>Join the fastest-growing staffing marketplace in Canada.</p>
    <h2>How can we help you?</h2>
    <div class="tiles">
      @for (tile of tiles; track tile.choice) {
        <button type="button" [style.background-image]="tile.picture" (click)="formSubmitted.emit(tile.choice)">
          <span class="text">
            <span
              >I'm a <b>{{ tile.name }}</b></span
            >
            <span class="pill-button">
              {{ tile.action }}
              <span class="arrow"><i class="fa fa-arrow-right" aria-hidden="true"></i></span>
            </span>
          </span>
        </button>
      }
    </div>
  `,
  styleUrl: './onboarding-type-form-component.scss',
})
export class OnboardingTypeFormComponent {
  readonly formSubmitted = output<AccountTypeChoice>();

  protected readonly tiles = [
    {
      choice: AccountTypeChoice.TALENT,
      name: 'worker',
      action: 'See available shifts and sign up',
      picture: 'url(assets/images/account-type-worker.jpg)',
    },
    {
      choice: AccountTypeChoice.COMPANY,
      name: 'company',
      action: 'Find workers and sign up',
      picture: 'url(assets/images/account-type-business.jpg)',
    },
  ];
}
